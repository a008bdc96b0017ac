"""Eight oars and a wind from behind: the bay's melody in a hurry, timbales for the strokes."""
song = Song("A major", 138, "I | I | IV | V | vi | IV | ii7 | V7", swell={1: .95, 8: 1.07})

song.melody("flute", "5 5 8 5 9 - 8 - | 10 - 8 - 5 - - . | 8 8 11 8 13 - 11 - | 9 - 7 - 5 - - . | 8 8 10 8 13 - 10 - | 11 - 10 - 8 - - . | 9 - 8 - 6 - 8 - | 9 11 9 7 5 6 7 -", octave=4, pan=.1, short=.85, under="flute")
song.melody("alto sax", "3 - - - | 5 - - - | 6 - - - | 5 - - - | 6 - - - | 8 - - - | 6 - - - | 7 - - -", octave=4, level=-5, pan=-.2)
song.chords("muted guitar", "*.**.**.", center=64, level=-5, pan=-.4, short=.5)
song.chords("electric piano", "..*..*..", center=60, level=-6, pan=.35, short=.6)
song.bass("bass guitar", "1.1.5.5. | 1.1.5.>.", level=0, short=.7)
song.drums("""
    kick        x...x...
    snare       ..x...x.
    low timbale .......x
    timbale     ...x..x.
    shaker      xoxoxoxo"""
    , fill="""
    kick        x...x...
    timbale     x.xxxxxX""", level=-4)
