"""A bolero on the veranda: a small guitar sighs, a muted trumpet agrees, bongos keep the moths away."""
song = Song("D minor", 96,
    "i | i | iv7 | iv7 | iih7 | V7 | i | I7",
    "iv7 | VII7 | IIImaj7 | VImaj7 | iih7 | V7 | i | V7", swell={1: .92, 9: 1.04, 16: .95})

song.melody("mandolin", "5 - - 6 5 - 3 - | 8 - - 7 5 - - . | 6 - - 7 6 - 4 - | 8 - - 6 4 - - . | 4 - 5 6 8 - 9 - | #7 - - 9 5 - - . | 8 - 5 3 5 - - - | #10 - 8 - 7 - 5 -",
    octave=4, pan=-.15, short=1, under="nylon guitar")
song.melody("muted trumpet", "11 - - 10 8 - - 6 | 9 - - 8 7 - - - | 10 - - 9 7 - - 5 | 8 - - 6 5 - - - | 6 - 8 9 11 - 9 - | 9 - 11 - #7 - 5 - | 8 - - 5 3 - - - | .", at=9, octave=4, pan=.15)
song.melody("mandolin", "9:10 9:8 #7 5 #7 9 11 9", at=16, octave=4, level=-1, pan=-.15, short=1)
song.melody("mandolin", ". . . . . 8 10 12 | . | . . . . . 10 9 7 | .", at=9, octave=4, level=-7, pan=-.3, leads=False, short=1)
song.chords("nylon guitar", "a.cbdbcb", center=57, level=-5, pan=.3, short=1.5)
song.chords("slow strings", "*-------", "9-16", center=63, level=-10, short=1, room=.6)
song.bass("double bass", "1---5-1- | 1---5->-", level=-2)
song.drums("high bongo x.xox.xo\nlow bongo ......x.\nmaracas x.xxx.xx", level=-13, pan=.3)
