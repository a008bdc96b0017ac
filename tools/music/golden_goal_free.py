"""Extra time: the whole stand sings, the drums answer, and nobody looks at the clock."""
song = Song("D major", 140, "I | V7 | I | VI7 | ii | V7 | I | V7 | I | V7 | I | VI7 | ii | V7 | I | V7", beats=2, grid=4, swing=.06, swell={1: .96, 9: 1, 16: 1.08})

stand = "5 5 - 5 6 - 5 - | 9 - - 7 5 - . . | 8 8 - 8 10 - 8 - | 10 - - #8 6 - . . | 9 9 - 8 6 - 8 - | 9 - 7 - 5 - 7 - | 8 - 10 - 12 - 10 -"
song.melody("voices", stand, "9 - - 7 9 - . .", octave=4, pan=.1)
song.melody("voices", stand, "9! . 9! . 9! . . .", at=9, octave=4, pan=.1, under="trumpet")
song.melody("trumpet", ". . . . 5! 5 5! . | .", at=2, octave=4, level=-4, pan=-.2, leads=False, short=.6)
song.chords("ukulele", "*.o**.*o | o*.**.*.", center=67, level=-3, pan=.4, short=.6, strum=.005)
song.bass("bass guitar", "1..15..5 | 1..15.>.", level=0, short=.8)
song.drums("""
    surdo       ....X...
    short surdo x.......
    snare       xooxooxo
    tambourine  XooxXoox
    agogo       x.x..x.."""
    , fill="""
    surdo       x.x.X...
    snare       X..X..X.
    timbale     ....xxxX""", level=-1)
