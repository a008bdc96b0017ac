"""Feathers, stairs, a spotlight: a mambo with all the brass the stage can carry."""
song = Song("C minor", 184,
    "i | iv7 | V7 | i | i | iv7 | V7 | i",
    "i | iv7 | V7 | i | i | iv7 | V7 | i",
    "VI7 | V7 | i | i | iv7 | i | V7 | V7",
    "i | iv7 | V7 | i | i | iv7 | V7 | i", swell={1: .92, 9: 1, 17: .92, 25: 1.06})

mambo = "5 . 5 . 8 . 5 . | 6 . 6 . 8 - 6 4 | 5 . #7 . 9 - #7 5 | 8! . . 8! . . . . | 10 . 10 . 8 . 5 . | 11 . 11 . 10 - 8 6 | 9 . #7 . 5 - #7 9 | 8! . . 8! . . . ."
song.melody("alto sax", mambo, octave=4, pan=-.2, short=.7)
song.melody("trumpet", mambo, at=9, octave=4, pan=.1, short=.7, under="trumpet")
song.melody("trombone", "1 - - - - - - - | 4 - - - 6 - - - | 5 - - - 4 - - - | 3 - - - . . . . | 5 - - - - - - - | 6 - - - 4 - - - | 4 - - - 2 - - - | 3 . . 3! . . . .", at=9, octave=3, level=-5, pan=-.2)
song.melody("alto sax", "10 - - - 8 - 6 - | 9 - - - #7 - 5 - | 8 - 10 - 12 - 10 8 | 5 - - - . . . . | 11 - - 10 8 - 6 - | 10 - - 8 5 - 3 - | 5 #7 9 11 9 #7 5 #7 | 9 - - - - - . .", at=17, octave=4, pan=-.2)
song.melody("trumpet", mambo, at=25, octave=4, pan=.1, short=.7, under="trumpet")
song.melody("alto sax", "8 - - - | 8 - 6 - | 4 - 5 - | 5 . . . | 8 - - - | 8 - 6 - | #7 - 5 - | 5 . . .", at=25, octave=4, level=-5, pan=-.25)
song.chords("piano", "a.cb.c.b | .c.b.cab", center=67, level=-2, pan=.3, short=.8)
song.bass("bass guitar", "1..5..8. | 1..5..>.", level=0, short=.8)
song.drums("""
    conga       ......xx
    slap conga  ..x.....
    cowbell     x.xxx.xx
    timbale     ...o..o.
    kick        ...x...."""
    , fill="""
    timbale     x.xxx.xX
    cowbell     x...x...""", level=-4)
