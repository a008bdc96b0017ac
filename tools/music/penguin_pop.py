"""Penguins on a slope: a bassoon waddles, a celesta slides past, sleigh bells can't stop laughing."""
song = Song("G major", 112,
    "I | vi | ii7 | V7 | I | IV | ii7 V7 | I",
    "IV | iv6 | I | VI7 | II7 | V7 | iii7 VI7 | ii7 V7", swing=.24, swell={1: .94, 9: 1.02, 16: .96})

song.melody("bassoon", "1 . 3 . 5 . 3 . | 6 - - 5 3 - . . | 2 . 4 . 6 . 4 . | 7 - - 5 2 - . . | 1 . 3 . 5 . 8 . | 6 - 8 6 4 - . . | 6 . 4 . 7 . 5 . | 8 - - - 1 . . .", octave=3, pan=-.2, short=.8)
song.melody("celesta", ". . . . . . 10 12 | .", at=2, octave=4, level=-3, pan=.25, short=1.5, leads=False)
song.melody("celesta", ". . . . . 9 11 14", at=4, octave=4, level=-3, pan=.25, short=1.5, leads=False)
song.melody("celesta", "11 . 13 11 8 - - . | 11 . b13 11 8 - - . | 10 . 12 10 8 - - . | 10 . #8 . 6 - - . | 9 . #11 9 6 - - . | 9 . 11 9 7 - - . | 7 . 9 . #8 . 10 . | 9 . 11 . 7 . 5 .", at=9, octave=5, pan=.2, short=1.5)
song.melody("bassoon", ". . . . . . 6 4 | . . . . . . b6 4 | . . . . . . 5 3 | . . . . . . 6 5 | . . . . . . #4 2 | . . . . . . 4 2 | .", at=9, octave=3, level=-2, pan=-.2, short=.7)
song.chords("pizzicato", "..*...*.", center=62, level=-4, pan=.3, short=.6)
song.chords("strings", "*-------", "9-16", center=64, level=-12, pan=-.3, short=1)
song.chords("vibraphone", "a.b.c.b.", "9-16", center=62, level=-10, pan=-.4, short=1.3)
song.bass("double bass", "1...v... | 1...5.>.", lowest=36, level=0, short=.8)
song.drums("sleigh bells x.o.x.oo", level=-12, pan=.1, room=.4)
song.drums("kick x...x...\nclap ..o...o.", kit="brushes", level=-11)
