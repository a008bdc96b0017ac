"""The horn's morning call, thrown as lightning: brass from one cloud to the next, drums underneath."""
song = Song("C major", 124, "I | bVII | IV | I | vi | bVI | bVII | V", swell={1: .96, 8: 1.08})

song.melody("trumpet", "5 . 5:5 8 - - 9 - | 9 - 8 - b7 - - . | 8 . 8:8 11 - 10 8 | 10 - 8 - 5 - - . | 10 . 10:10 8 - 10 - | b10 - 8 - b6 - - . | b7 - 9 - 11 - 9 - | 9! . 9! . 9! . . .", octave=4, pan=-.15, room=.6, short=.85, under="horn")
song.chords("strings", "*.***.**", center=60, level=-3, pan=.3, short=.45)
song.chords("voices", "*-------", center=64, level=-8, short=1, room=.8)
song.bass("cello", "1.11.11.", lowest=36, level=0, short=.5)
song.melody("taiko", "1 . . 1 1 . 1 . |" * 8, octave=2, level=-3, room=.5, leads=False)
song.drums("""
    kick    x..x..x.
    snare   ..o.x.oo"""
    , fill="""
    kick    x...x...
    snare   x.xxxxxX""", kit="orchestra", level=-7, room=.5)
song.drums("crash X....... | ........", level=-13, room=.6)
