"""Market day in Oaxaca: four pairs of hands on one marimba, a clarinet that sells balloons."""
song = Song("F major", 112,
    "I | V7 | V7 | I | I | V7 | V7 | I | IV | I | V7 | I | IV | I | V7 | I",
    "vi | III7 | III7 | vi | ii | vi | III7 | vi | IV | I | V7 | I | IV | I | V7 | V7",
    "I | V7 | V7 | I | I | V7 | V7 | I | IV | I | V7 | I | IV | I | V7 | I", beats=2, swell={1: .96, 17: .9, 25: 1, 33: 1.05})

stall = """5 - 3 5 - 8 | 7 - 6 5 - 4 | 4 - 2 4 - 7 | 8 - 7 5 - - | 5 - 8 10 - 8 | 9 - 8 7 - 5 | 11 - 9 7 - 9 | 8 - - - . .
    8 - 9 8 - 6 | 5 - 6 5 - 3 | 4 5 6 7 8 9 | 10 - 9 8 - - | 11 - 10 8 - 6 | 10 - 8 5 - 3 | 2 - 4 7 - 9 | 8 - 5 8 - ."""
for bar in 1, 33:
    song.melody("marimba", stall, at=bar, octave=4, pan=-.15, short=1, under="marimba")
song.melody("clarinet", """6 - - 8 - 10 | 9 - 8 7 - #5 | 7 - - 9 - 7 | 8 - 6 3 - - | 9 - - 11 - 9 | 8 - 10 6 - 8 | 7 - #5 7 - 9 | 6 - - - - .
    8 - - 6 - 8 | 10 - - 8 - 5 | 9 - - 7 - 9 | 8 - 10 12 - - | 11 - 13 11 - 8 | 10 - 12 10 - 8 | 9 - 11 9 - 7 | 5 - 6 7 - 9""", at=17, octave=4, pan=.15)
song.melody("clarinet", "3 - - - - - | 4 - - - - - | 2 - - - - - | 3 - - - - - | 5 - - - - - | 4 - - - - - | 7 - - - - - | 8 - - - - -",
    "6 - - - - - | 5 - - - - - | 7 - - - - - | 8 - - - - - | 8 - - - - - | 8 - - - - - | 7 - - - - - | 8 - - 8 - .", at=33, octave=4, level=-7, pan=.3)
song.chords("marimba", "abcdcb", "17-32", center=58, level=-6, pan=-.2, short=1)
song.chords("nylon guitar", "*.**.*", center=60, level=-8, pan=.4, short=.7, strum=.009)
song.bass("double bass", "1--5-- | 1-5v--", level=-2, short=.85)
song.drums("guiro x.ox.o\nblock x..... | ...x.x", level=-15, pan=.25)
song.drums("shaker xoxxox", "9-48", level=-18, pan=-.3)
