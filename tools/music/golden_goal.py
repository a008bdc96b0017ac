"""Ninety thousand people and one drum section: a samba for the golden goal, trumpets first, then everybody."""
song = Song("D major", 128,
    "I | I | V7 | V7 | ii | V7 | I | I7 | IV | iv | I | VI7 | ii | V7 | I | V7",
    "I | I | V7 | V7 | ii | V7 | I | I7 | IV | iv | I | VI7 | ii | V7 | I | V7", beats=2, grid=4, swing=.08, swell={1: .94, 17: 1.04})

goal = "5 5 - 5 6 - 5 - | 8 - - - . . . . | 7 7 - 7 8 - 7 - | 9 - - - . . . . | 9 9 - 8 6 - 8 - | 9 - 7 - 5 - 7 - | 8 - 5 - 3 - 5 - | 8 - - - b7 - . . | 6 6 - 8 11 - 10 - | b6 - 8 - 11 - . . | 10 10 - 8 5 - 8 - | 10 - #8 - 6 - . . | 9 9 - 8 6 - 4 - | 5 - 7 - 9 - 11 - | 8 - - 8 - - 8 -"
song.melody("trumpet", goal, "9 - 7 - 5 - . .", octave=4, pan=-.1, short=.85)
song.melody("trumpet", goal, "9! . 9! . 9! . . .", at=17, octave=4, pan=-.1, short=.85, under="trumpet")
song.melody("voices", goal, "9! . 9! . 9! . . .", at=17, octave=4, level=-2, pan=.15)
song.melody("trombone", ". | 3 - 5 - 8 - 5 - | . | 4 - 5 - 7 - 5 - | .", octave=3, level=-3, pan=.25, short=.8, leads=False)
song.chords("ukulele", "*.o**.*o | o*.**.*.", center=67, level=-3, pan=.4, short=.6, strum=.005)
song.bass("bass guitar", "1..15..5 | 1..15.>.", level=-1, short=.8)
song.drums("""
    surdo       ....X...
    short surdo x.......
    snare       xooxooxo
    tambourine  XooxXoox"""
    , fill="""
    surdo       x.x.X...
    snare       X..X..X.
    timbale     ....xxxX""", level=-2)
song.drums("agogo x.x..x..\nlow agogo ...x..xx | .x..x..x\ncuica ..o..x.. | ........", "9-32", level=-11, pan=-.3)
song.drums("stick x.x.xx.x | .x.xx.x.", level=-13, pan=.3)
