"""The rope bridge holds! The hat's theme at a run, marimba underfoot, trumpets on the other side."""
song = Song("F major", 144, "I | bVII | IV | I | vi | ii7 | V7 | I V7", swell={1: .96, 8: 1.08})

song.melody("trumpet", "5 - 5:5 8 - - 9 - | 9 - 9:9 11 - 9 - . | 8 - 8:8 11 - - 8 - | 10 - 8 - 5 - - . | 10 - 10:10 13 - 12 10 | 11 - 9 - 6 - - . | 9 - 7 - 9 - 11 - | 10! . 8! . 7! . . .", octave=4, pan=-.1, short=.8, under="trumpet", room=.4)
song.chords("marimba", "acbcacbc", center=64, level=-2, pan=.3, short=1)
song.chords("strings", "*.***.**", center=58, level=-4, pan=-.3, short=.45)
song.bass("cello", "1.11.15. | 1.11.15.", lowest=36, level=0, short=.55)
song.drums("""
    kick        x..x..x.
    conga       ..x.x.xx
    shaker      xoxoxoxo"""
    , fill="""
    kick        x...x...
    low tom     x.xxxxxX""", level=-4)
