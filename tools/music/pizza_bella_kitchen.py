"""Behind the swing door: the tarantella on tiptoe, pots for drums, and a bassoon who tastes everything."""
song = Song("A minor", 138, "i | i | V7 | i | i | i | V7 | i | III | VII7 | III | VII7 | iv | i | V7 | i", beats=2, swell={1: .92, 9: 1, 16: 1.04})

song.melody("bassoon", """8 #7 8 9 8 9 | 10 - 8 5 - - | 9 8 9 11 10 9 | 10 - - 8 - - | 8 #7 8 9 8 9 | 10 - 12 10 - 8 | 9 11 9 #7 9 #7 | 8 - - 8 - .
    10 9 10 12 - 10 | 11 10 9 11 - 9 | 10 9 10 12 - 10 | 9 8 7 9 - - | 11 10 11 13 - 11 | 12 11 10 8 - 10 | 9 10 9 #7 8 9 | 8 - - 8! - .""", octave=2, pan=-.1, short=.6)
song.melody("xylophone", ". . . . 10:10 8 | . | . . . . 9:9 7 | .", at=2, octave=5, level=-8, pan=.4, leads=False)
song.chords("pizzicato", "a.cb.c", center=64, level=0, pan=.3, short=.5)
song.chords("nylon guitar", "..*..*", "9-16", center=57, level=-7, pan=-.35, short=.5, strum=.008)
song.bass("double bass", "1--5--", level=0, short=.6)
song.drums("block x..o.o | x.ox.o\nlow block ...x..\ncowbell ......  | .....x", level=-10, pan=-.2)
song.drums("shaker xooxoo", level=-17, pan=.2)
