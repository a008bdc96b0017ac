"""The market after dark: the stall's tune on one guitar, and a clarinet from an upper window."""
song = Song("F major", 92, "I | V7 | V7 | I | IV | I | V7 | I | vi | III7 | III7 | vi | IV | I | V7 | I", beats=2, swing=.05, swell={1: .94, 9: 1.02, 16: .96})

song.melody("nylon guitar", "5 - 3 5 - 8 | 7 - 6 5 - 4 | 4 - 2 4 - 7 | 8 - 7 5 - - | 11 - 10 8 - 6 | 10 - 8 5 - 3 | 2 - 4 7 - 9 | 8 - 5 8 - .", octave=4, pan=-.1, short=1.4, room=.5)
song.melody("clarinet", "6 - - 8 - 10 | 9 - 8 7 - #5 | 7 - - 9 - 7 | 8 - 6 3 - - | 6 - - 8 - 11 | 10 - - 8 - 5 | 9 - - 7 - 5 | 8 - - - - .", at=9, octave=4, pan=.2, room=.7)
song.chords("nylon guitar", "..*..*", center=57, level=-6, pan=.3, short=.9, strum=.012)
song.bass("double bass", "1--5-- | 1-----", level=-2, short=.9)
song.drums("shaker xooxoo", level=-20, pan=-.3)
song.drums("claves ...... | ...x.x", level=-20, pan=.3, room=.6)
