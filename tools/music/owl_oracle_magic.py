"""The glass clouds over: the oracle's chords climb by themselves."""
song = Song("B minor", 92, "i | VImaj7 | iih7 | V7 | VImaj7 | VII7 | iih7 | V7", beats=3, swell={1: .88, 8: 1.1})

song.melody("glockenspiel", "5 - 8 | 6 - 10 | 9 - 11 | #7 - 9 | 10 - 13 | 11 - 14 | 13 - 11 | 9 - #7", octave=5, level=-2, pan=.2, room=.8, short=2)
song.melody("flute", "5 - - | 6 - - | 6 - - | #7 - - | 8 - - | 9 - - | 8 - - | 9 - -", octave=4, level=-3, pan=-.2, room=.8, short=1)
song.chords("harp", "abcdef | abcdef", center=60, level=0, pan=-.3, short=2.4, room=.6)
song.chords("halo", "*-----", center=62, level=-6, short=1, room=.8)
song.bass("double bass", "1-----", level=-3, short=1)
song.drums("triangle x..... | ...o..", level=-18, room=.8)
