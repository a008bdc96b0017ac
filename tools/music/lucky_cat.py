"""A shop full of waving paws: a shamisen haggles, a bamboo whistle giggles, the till goes ping."""
song = Song("F major", 110,
    "Iadd9 | Iadd9 | vi7 | vi7 | IVadd9 | I/3 | ii7 V | I",
    "vi7 | iii7 | IVadd9 | I | vi7 | iii7 | ii7 | Vsus4", swing=.1, swell={1: .95, 9: 1, 16: 1.03})

song.melody("shamisen", "5 5 6 8 6 - 5 - | 3 - 5 - 2 - - . | 6 6 8 9 8 - 6 - | 5 - 6 - 3 - - . | 8 8 9 10 8 - 6 - | 5 - 8 - 3 - 5 - | 6 - 8 - 9 - 5 - | 8 - - 8 . . . .", octave=4, pan=-.15, short=1.2)
song.melody("whistle", "10 - - 9 8 - 6 - | 5 - - 6 5 - - . | 6 - - 8 6 - 5 - | 3 - - 5 8 - - . | 10 - 12 10 8 - 10 - | 9 - 10 9 5 - - . | 6 - 8 9 6 - 8 - | 9 - - - 5 - - -", at=9, octave=5, level=-1, pan=.15, room=.6)
song.melody("shamisen", ". . . . . 8 9 10 | .", at=10, octave=4, level=-3, pan=-.2, leads=False)
song.melody("music box", ". . . . . . 12 15 | .", at=2, octave=4, level=-6, pan=.4, room=.6, leads=False)
song.chords("koto", "a.cb.cd.", center=62, level=-5, pan=.3, short=1.5)
song.chords("marimba", "..*...*. | ..*..**.", center=62, level=-6, pan=-.35, short=1)
song.bass("bass guitar", "1..15... | 1..15.>.", level=-1, short=.8)
song.melody("taiko", "1 . . 1 . . 1 . |" * 16, octave=2, level=-9, leads=False)
song.drums("""
    block       x.x..x.x
    kick        x...x...
    clap        ..x...x.
    short triangle  ....x..."""
    , fill="""
    block       x.xxx.xx
    clap        ..x.x.xx""", level=-8, pan=.1)
