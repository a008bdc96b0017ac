"""The swing doors never rest: a piano that was tuned before the flood, a banjo, and boots on the boards."""
song = Song("C major", 186,
    "I | I | IV | I | II7 | II7 | V7 | V7 | I | I | IV | #ivo7 | I/5 | VI7 | II7 V7 | I",
    "IV | IV | I | I | V7 | V7 | I | I7 | IV | #ivo7 | I/5 | VI7 | II7 | V7 | I | V7", swing=.12, swell={1: 1, 17: .92, 25: 1, 32: 1.05})

rag = "5 #4 5 8 - 10 - 8 | 5 #4 5 8 - 5 - 3 | 6 5 6 8 - 11 - 8"
song.melody("honky-tonk", rag, "10 8 5 3 5 - - - | 6 #5 6 9 - 8 - 6 | #4 6 8 6 9 - - - | 7 #6 7 9 - 11 - 9 | 7 5 7 9 5 - - -",
    rag, "b10 8 6 8 b10 - - - | 10 8 5 8 - 10 - 8 | 10 9 #8 10 - 6 - - | 9 6 8 9 7 - 9 - | 8! - 5 - 8! - - .", octave=5, pan=-.15, short=.85)
song.melody("banjo", """8 6 4 8 6 4 8 6 | 11 8 6 11 8 6 10 8 | 10 8 5 10 8 5 9 8 | 8 5 3 8 5 3 5 6 | 9 7 5 9 7 5 9 7 | 11 9 7 11 9 7 10 9 | 10 8 5 10 8 5 9 10 | b7 5 3 b7 5 3 5 8
    8 6 4 8 6 4 8 6 | 8 6 #4 8 6 #4 b10 8 | 10 8 5 10 8 5 10 8 | 10 #8 6 10 #8 6 #8 10 | 9 8 6 9 8 #4 6 8 | 9 7 5 9 7 5 7 9 | 8 5 3 5 8 - - - | .""", at=17, octave=4, pan=.3)
song.melody("honky-tonk", "12 - - - - - . . | . . 11 10 9 - 8 -", at=19, octave=4, level=-6, pan=-.15, leads=False)
song.melody("honky-tonk", "5 6 7 8 9 10 #10 11", at=32, octave=4, level=-1, pan=-.15)
song.chords("honky-tonk", "..*...*.", center=59, level=-5, pan=-.15, short=.6)
song.chords("banjo", "..*...*o", "1-16", center=64, level=-8, pan=.3, short=.7, strum=.008)
song.bass("double bass", "1...v... | 1...5.>.", level=-1, short=.8)
song.drums("""
    kick        x...x...
    stick       ..x...x.
    castanets   x.oox.oo"""
    , fill="""
    kick        x...x.x.
    stick       ..xxx.X.""", level=-11, pan=.2)
