"""The crowd stands: the horns' call at a run, over drums that have smelled the sand."""
song = Song("D minor", 132, "i | VI | VII | i | iv | i/5 | V | V", swell={1: .96, 8: 1.08})

song.melody("trumpet", "5 - 5 8 - 8 9 - | 10 - 9 8 10 - - . | 9 - 8 7 9 - 11 - | 10 - 9 - 8 - - . | 11 - 11 10 8 - 6 - | 10 - 9 8 5 - 8 - | 9 - #7 - 5 - #7 - | 9! . 9! . 9! . . .", octave=4, pan=-.15, under="horn", room=.5, short=.85)
song.chords("strings", "*.***.**", center=57, level=-3, pan=.25, short=.45)
song.chords("voices", "*-------", center=62, level=-9, short=1, room=.7)
song.bass("cello", "11.11.1. | 11.11.5.", lowest=38, level=0, short=.5)
song.melody("taiko", "1 . 1 1 . 1 1 . |" * 8, octave=2, level=-3, room=.4, leads=False)
song.drums("""
    kick    x...x.x.
    snare   x.oox.oo"""
    , fill="""
    kick    x...x...
    snare   x.xxxxxX""", kit="orchestra", level=-7, room=.4)
song.drums("crash X....... | ........ | ........ | ........", level=-13, room=.5)
