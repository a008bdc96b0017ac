"""Torches along the passage: an oboe reads what is written on the walls, strings answer in one voice, hands on a clay drum."""
song = Song("D hijaz", 100,
    "I | I | II | I | I | iv | vii | I",
    "iv | I | vii | I | II | iv | vii | II", swell={1: .92, 9: 1, 16: 1.04})

song.melody("oboe", "5 - 5 6 5 - 4 3 | 3 - 4 2 1 - - . | 4 - 4 5 6 - 5 4 | 5 - - - - . . . | 8 - 8 9 8 - 7 6 | 6 - 7 6 4 - - . | 4 - 3 2 4 - 2 7, | 1 - - - - . . .", octave=4, pan=-.1, room=.7)
song.melody("strings", "8 - - 7 6 - 4 - | 5 - 6 5 3 - - . | 9 - 8 7 9 - 7 - | 8 - - - - 5 6 7 | 9 - 11 9 6 - 9 - | 8 - 9 8 6 - 4 - | 4 - 5 6 7 - 9 - | 9 - - - 6 - 4 2", at=9, octave=4, pan=.15, room=.6)
song.melody("oboe", ". . . . . 8:9 8 7 | .", at=10, octave=4, level=-5, pan=-.2, room=.7, leads=False)
song.melody("nylon guitar", ". . . . . 5:6 5 4 | . | . | . . . . 8 7:6 5 4", at=1, octave=4, level=-5, pan=.3, leads=False)
song.chords("nylon guitar", "a..ab.cb", center=55, level=-4, pan=.3, short=1.3)
song.chords("strings", "*-------", "1-8", center=57, level=-10, short=1, room=.6)
song.bass("cello", "1--11-5-", lowest=38, level=-4, short=.8)
song.drums("low conga x..xx...\nslap conga ..x...x.\nhigh bongo .o.o.ooo", level=-5, pan=-.1, room=.4)
song.drums("tambourine ....x..o\nshort triangle ..o...o.", "9-16", level=-15, pan=.3)
