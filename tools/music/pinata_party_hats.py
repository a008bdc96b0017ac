"""Which hat? The cumbia on tiptoe: a bassoon looks left and right, a guiro scratches its head."""
song = Song("A minor", 96, "i | i | V7 | V7 | V7 | V7 | i | i", swing=.12, swell={1: .92, 8: 1.04})

song.melody("bassoon", "8 . 8 5 - 8 10 - | 8 . 8 5 - - . . | #7 . #7 5 - #7 9 - | 11 - 9 - #7 - . . | 9 . 9 #7 - 9 11 - | 9 . 9 #7 - - . . | 8 . 10 12 - 10 8 - | 5 . . 8! . . . .", octave=2, pan=-.1, short=.55)
song.melody("pizzicato", ". . . . . . 10 12 | .", at=2, octave=4, level=-3, pan=.3, short=.6, leads=False)
song.melody("pizzicato", ". . . . . . 9 11 | .", at=6, octave=4, level=-3, pan=.3, short=.6, leads=False)
song.chords("pizzicato", "..*...*.", center=64, level=-2, pan=.35, short=.5)
song.bass("double bass", "1...5.5. | 1...5.>.", level=0, short=.7)
song.drums("guiro x...x.xx | x.......\nblock ....x... | ..x.x...\nshaker ..x...x.", level=-11, pan=.2)
