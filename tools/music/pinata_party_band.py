"""The band on the square takes requests: accordion and trumpet throw the tune at each other."""
song = Song("C major", 112, "I | V7 | V7 | I | IV | I | V7 | I", swing=.05, swell={1: .95, 8: 1.05})

song.melody("accordion", "5 . 5 8 - 10 8 - | 9 . 9 7 - - . . | . . . . . . . . | . . . . . . . . | 8 . 8 11 - 13 11 - | 10 . 10 8 - - . . | . . . . . . . . | 8! . 8! . 8! . . .", octave=4, pan=-.25, short=.8, under="accordion")
song.melody("trumpet", "7 . 7 9 - 11 9 - | 10 . 10 8 - - . . | . | . | 9 . 9 7 - 9 11 - | 10! . 10! . 10! . . .", at=3, octave=4, pan=.25, short=.8, under="trumpet")
song.chords("nylon guitar", "..*...*.", center=60, level=-4, pan=.4, short=.5, strum=.008)
song.bass("bass guitar", "1...5.5. | 1...5.>.", level=0, short=.8)
song.drums("kick x...x...\nconga ..x...xx\nguiro x.xxx.xx\ncowbell x...x...", level=-6)
