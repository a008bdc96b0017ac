"""Forty clocks, forty opinions: a xylophone insists, a bassoon is late, a bell settles it."""
song = Song("C major", 120,
    "I | I | ii7 | V7 | I | VI7 | ii7 V7 | I",
    "vi | III7 | vi | II7 | V7 | I | ii7 | V7", swell={1: .94, 9: .98, 16: 1.04})

song.melody("xylophone", "5 . 3 . 5 . 3 . | 8 . 5 . 8 - - . | 6 . 4 . 6 . 4 . | 9 . 7 . 5 - - . | 10 . 8 . 10 . 8 . | 12 . 10 . #8 - - . | 9 . 11 . 9 . 7 . | 8 - - - 8 . . .", octave=5, level=-1, pan=-.15, short=1)
song.melody("bassoon", ". 5 . 3 . 5 . 3 | . 8 . 5 . . . . | . 6 . 4 . 6 . 4 | . 7 . 5 . . . . | . 5 . 3 . 5 . 8 | . 6 . 3 . . . . | . 6 . 4 . 7 . 5 | . . . . 1 . . .", octave=3, level=-1, pan=.2, short=.7)
song.melody("clarinet", "6 - - 7 8 - 6 - | 7 - - #5 3 - - . | 8 - - 9 10 - 8 - | 9 - - 8 #4 - 6 - | 5 - 7 - 9 - 11 - | 10 - 8 - 5 - . . | 6 . 8 . 9 . 6 . | 5! . 5! . 5! 5 5 5", at=9, octave=4, pan=.1)
song.melody("xylophone", ". . . . . 10 8 6 | . | . . . . . 10 8 6 | .", at=9, octave=5, level=-6, pan=-.3, leads=False)
song.melody("bells", "5 - - - 5 - - -", at=8, octave=4, level=-6, pan=.3, room=.7)
song.chords("pizzicato", "..*...*. | ..*..**.", center=60, level=-3, pan=-.3, short=.5)
song.chords("celesta", "a.b.c.b.", "9-16", center=79, level=-9, pan=.4, short=1.2)
song.bass("double bass", "1...5...", lowest=36, level=1, short=.8)
song.drums("block x...x...\nlow block ..x...x.\nstick ...o...o", level=-9)
song.drums("kick x...x...\nclap ..x...x.", "5-16", kit="brushes", level=-11)
