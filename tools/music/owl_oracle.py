"""An owl closes one eye: slow three-four in a tower, a clarinet asks, a cello knows, glass answers."""
song = Song("B minor", 92,
    "i | VImaj7 | iih7 | V7 | i | iv7 | VII7 | IIImaj7 | VImaj7 | iv7 | i/5 | V7 | iih7 | V7 | i | V7",
    "VImaj7 | VII7 | IIImaj7 | VImaj7 | iih7 | V7 | i | V7", beats=3, swell={1: .9, 9: 1, 13: .95, 17: 1.06, 24: .95})

song.melody("clarinet", "5 - 3 | 8 - 6 | 9 - 8 | #7 - - | 10 - 8 | 11 - 10 | 9 - 7 | 10 - - | 13 - 12 | 11 - 8 | 10 - 8 | 9 - #7 | 8 - 6 | 5 - 4 | 3 - 5 | #7 - -", octave=3, pan=-.1, room=.6)
song.melody("cello", "10 - 8 | 9 - 7 | 10 - 7 | 8 - 6 | 6 - 8 | 9 - #7 | 8 - 5 | #7 - -", at=17, octave=3, pan=.1, room=.6)
song.melody("celesta", ". 12 10 | . | . 13 11 | . | . 12 10 | . | . 11 9 | .", at=9, octave=4, level=-5, pan=.35, room=.7, leads=False, short=1.5)
song.melody("flute", "12 - - | 11 - - | 12 - - | 10 - - | 11 - - | 9 - - | 10 - - | 9 - -", at=17, octave=4, level=-4, pan=-.25, room=.8)
song.chords("harp", "abcdcb", center=58, level=-3, pan=.3, short=2, room=.5)
song.chords("halo", "*-----", center=62, level=-9, short=1, room=.7)
song.bass("double bass", "1-----", level=-2, short=1)
song.drums("triangle x..... | ...... | ...... | ......", level=-20, pan=-.3, room=.7)
