"""The gates open: horns over the sand, drums from below, a choir in the upper rows."""
song = Song("D minor", 96,
    "i | VI | VII | i | i | iv | V | V",
    "VI | VII | III | VI | iv | i/5 | V7 | V", swell={1: .95, 8: 1.04, 9: .92, 16: 1.06})

song.melody("trumpet", "5 - - 5 8 - - - | 10 - - 9 8 - 6 - | 9 - - 8 7 - 9 - | 8 - - - . . 5 5:5 | 8 - - 9 10 - - - | 11 - - 10 8 - 6 - | 9 - - #7 5 - #7 9 | 9 - - - . . . .", octave=4, pan=-.15, under="horn", room=.6)
song.melody("strings", "10 - - - 8 - 9 10 | 11 - - - 9 - 7 - | 12 - - 11 10 - 9 - | 8 - - 6 10 - - - | 11 - 10 - 8 - 6 - | 10 - - 8 5 - - - | 9 - - 11 9 - #7 - | 9 - - - . . . .", at=9, octave=4, pan=.15, room=.6)
song.melody("trumpet", ". . . . 5 - 5:5 5", at=16, octave=4, level=-1, pan=-.15, short=.7, room=.6)
song.melody("horn", "3 - - 3 | 4 - - 2 | 5 - - 3 | 3 - - 1 | 4 - - 4 | 3 - - 1 | 2 - - 4 | 2 - - -", at=9, octave=4, level=-4, pan=-.3, room=.6)
song.chords("voices", "*-------", "9-16", center=62, level=-8, short=1, room=.7)
song.chords("strings", "*.***.**", center=55, level=-5, pan=.25, short=.5)
song.bass("cello", "1..11.1. | 1..11.5.", lowest=38, level=-2, short=.6)
song.melody("taiko", "1 . . 1 1 . 1 . |" * 16, octave=2, level=-5, room=.4, leads=False)
song.drums("""
    kick    x..x..x.
    snare   ..o.x.oo"""
    , fill="""
    kick    x...x...
    snare   x.xxxxxX""", kit="orchestra", level=-8, room=.4)
song.drums("crash X....... | ........ | ........ | ........", level=-13, room=.5)
