"""Orbit, third shift: machines hum in a bright key, somebody whistles through the radio, Earth goes by."""
song = Song("E lydian", 104,
    "I | II | I | II | vi | II | iii | II",
    "vi | V | I | II | vi | iii | II | II", swell={1: .92, 9: 1, 13: 1.06, 16: .96})

song.melody("whistle", "5 - - - 3 - 5 - | 6 - - - 4 - . . | 8 - - 7 5 - 3 - | 4 - 2 - 6 - - . | 10 - - 8 6 - 8 - | 9 - - - 6 - 4 - | 7 - 5 - 3 - 5 - | 6 - - - - - . .", octave=5, pan=-.1, room=.8)
song.melody("square", "8 - 10 - 13 - 12 10 | 12 - - 9 7 - - . | 8 - 10 - 12 - 10 8 | 9 - - 11 13 - - . | 13 - 12 10 8 - - . | 12 - 10 - 7 - - . | 11 - 9 - 6 - 9 - | 4 - 6 - 9 - 11 -", at=9, octave=4, level=-2, pan=.15, room=.7)
song.chords("electric piano", "abcdabcdabcdcbdc", center=64, level=-4, pan=.35, short=1.2, room=.5)
song.chords("muted guitar", "a.a.b.a.a.c.b.a.", center=55, level=-7, pan=-.4, short=.5)
song.chords("halo", "*-------", center=64, level=-8, short=1, room=.7)
song.bass("synth bass", "1..1..1. | 1..1..5.", level=-1, short=.8)
song.drums("""
    kick        x.....x.x.......
    clap        ....x.......x...
    hat         x.o.x.o.x.o.x.oo"""
    , fill="""
    kick        x.....x.x.......
    high tom    ........x.x.....
    low tom     ............x.xx""", kit="808", level=-6)
