"""The dead have put on their hats: a waltz among marigolds, for violin, marimba and two trumpets who were there last year."""
song = Song("G minor", 170,
    "i | i | V7 | V7 | V7 | V7 | i | i | I7 | iv | iv | i | V7 | V7 | i | i",
    "VI | III | VII7 | III | iv | i | V7 | V7 | VI | III | VII7 | III | iv | i | V7 | i", beats=3, swell={1: .94, 17: 1, 32: 1.04})

song.melody("violin", """5 - - - 3 5 | 8 - - 5 - - | #7 - - - 5 #7 | 9 - - 11 - - | 11 - - - 9 11 | 12 - 11 9 - #7 | 8 - - 10 - 9 | 8 - - - - .
    #10 - - 12 - #10 | 11 - - 8 - - | 13 - 12 11 - 8 | 10 - - 8 - 5 | 11 - 10 9 - #7 | 5 - 6 #7 - 9 | 8 - - 5 - 3 | 1 - - - . .""", octave=4, pan=-.15, under="violin")
song.melody("trumpet", """10 - - 8 - 6 | 7 - - 5 - - | 9 - - 7 - 9 | 10 - - - - . | 11 - - 10 - 8 | 10 - - 8 - - | 9 - - #7 - 9 | 5 - - - - .
    10 - - 8 - 6 | 7 - 8 9 - 10 | 11 - - 9 - 7 | 10 - 12 10 - - | 11 - 12 11 - 8 | 10 - 12 10 - 8 | 9 - 11 9 - #7 | 8 . . 8! . .""", at=17, octave=4, pan=.15, short=.88, under="trumpet")
song.chords("marimba", "abcdcb", center=60, level=-4, pan=.3, short=1)
song.chords("nylon guitar", "..*.*.", center=58, level=-5, pan=-.35, short=.6, strum=.01)
song.bass("double bass", "1..... | v.....", level=-1)
song.drums("castanets ..x.xo | ..x.x.\nshaker x.....", level=-15, pan=.3)
