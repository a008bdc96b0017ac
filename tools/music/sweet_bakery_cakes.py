"""First slice: the bakery's tune as a waltz, on celesta, with a clarinet that closes its eyes."""
song = Song("F major", 152, "I | vi | ii7 | V7 | I | VI7 | ii7 | V7 | IV | V7 | iii7 | vi | ii7 | V7 | I | V7", beats=3, swell={1: .94, 9: 1.02, 16: .96})

song.melody("celesta", "8 7 8 5 - 3 | 6 5 6 3 - 1 | 4 3 4 6 - 8 | 7 - 6 5 - - | 8 7 8 10 - 8 | #8 - 10 6 - - | 9 - 8 6 - 9 | 11 - 9 7 - .", octave=4, pan=-.1, short=1.5)
song.melody("clarinet", "8 - - 6 - 11 | 9 - - 7 - 5 | 7 - - 9 - 7 | 8 - - 6 - 3 | 4 - - 6 - 8 | 9 - - 7 - 5 | 8 - - 10 - 8 | 9 - - 7 - .", at=9, octave=4, pan=.1)
song.melody("celesta", ". . . 13 11 8 | .", at=9, octave=4, level=-5, pan=-.3, short=1.5, leads=False)
song.chords("pizzicato", "..*.*.", center=62, level=0, pan=.3, short=.6)
song.chords("harp", "a.c.b.", "9-16", center=60, level=-4, pan=-.3, short=1.6)
song.bass("bassoon", "1-....", lowest=36, level=-1, short=.8)
song.drums("triangle x..... | ......", level=-18, pan=.2)
