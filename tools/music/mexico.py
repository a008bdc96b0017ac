"""A son from Jalisco: trumpets in thirds, violins that plead, and guitars that can't agree whether to count to three or to two."""
song = Song("G major", 198,
    "I | I | V7 | V7 | V7 | V7 | I | I | I7 | IV | IV | I | V7 | V7 | I | I",
    "IV | IV | I | I | V7 | V7 | I | I7 | IV | IV | I | VI7 | II7 | V7 | I | V7",
    "I | I | V7 | V7 | V7 | V7 | I | I | I7 | IV | IV | I | V7 | V7 | I | I", beats=3, swell={1: 1, 17: .86, 31: .95, 33: 1.06})

call = """. 5 5 5 6 7 | 8 - - 5 - - | 7 - 8 9 - 8 | 7 - - 5 - - | . 5 5 5 6 7 | 9 - - 7 - - | 8 - 9 10 - 9 | 8 - - . . .
    . 8 8 8 9 10 | 11 - - 8 - - | 11 - 10 9 - 8 | 10 - - 8 - - | 9 - 8 7 - 6 | 5 - 7 9 - 7 | 8 - 5 8 - 10 | 8! . . 8! . ."""
for bar in 1, 33:
    song.melody("trumpet", call, at=bar, octave=4, pan=-.2, short=.8, under="trumpet")
song.melody("violin", """6 - - - 7 8 | 8 - - 6 - - | 5 - - - 6 7 | 8 - - 5 - - | 4 - - - 5 6 | 7 - - 5 - - | 5 - 6 5 - 4 | 3 - - - . .
    6 - - - 7 8 | 11 - - 10 - 9 | 8 - - - 9 8 | 10 - - #8 - - | 9 - - - 8 6 | 7 - - 9 - - | 8 - - 5 - - | .""", at=17, octave=5, pan=.25, under="violin")
song.melody("muted trumpet", ". . . 8 9 10 | 12 - 10 8 - .", at=19, octave=4, level=-5, pan=-.3, short=.8)
song.melody("trumpet", "9! . 9! . 9! .", at=32, octave=4, level=-2, pan=-.2, short=.7, under="trumpet")
song.melody("strings", "5 - - | 5 - - | 4 - - | 4 - - | 4 - - | 4 - - | 5 - - | 5 - - | b7 - - | 6 - - | 6 - - | 5 - - | 4 - - | 7 - - | 8 - - | 8 . .", at=33, octave=5, level=-8, pan=.3)
song.chords("ukulele", "*.o*.o | *.*.*o", center=67, level=-5, pan=.4, short=.7, strum=.011)
song.chords("nylon guitar", "*..*.. | *.*.*.", center=57, level=-7, pan=-.4, short=.7, strum=.014)
song.bass("double bass", "1..5.. | 1.5.v.", level=-1, short=.8)
song.drums("maracas x.ox.o | x.x.xo\nclap ...... | ....x.", level=-15, pan=.2)
