"""Window seat, blue all the way down: horns with their jackets open, strings like long clouds, a bossa on the engines."""
song = Song("D major", 132,
    "Imaj7 | IVmaj7 | Imaj7 | IVmaj7 | iii7 | vi7 | ii7 | V7sus4",
    "bVIImaj7 | IVmaj7 | bVIImaj7 | IVmaj7 | ii7 | iii7 | IVmaj7 | V7sus4", swell={1: .94, 9: 1, 15: 1.07, 16: 1})

song.melody("horn", "5 - - 7 - - 5 - | 8 - - 10 - - 8 - | 12 - - 10 - - 9 - | 10 - - - 8 - . . | 9 - - 7 - - 9 - | 8 - - 10 - - 8 - | 6 - - 8 - - 9 - | 9 - - - 5 - . .", octave=3, pan=-.1, room=.5)
song.melody("flute", "5 - - 7 - - 5 - | 8 - - 10 - - 8 - | 12 - - 10 - - 9 - | 10 - - - 8 - . . | 9 - - 7 - - 9 - | 8 - - 10 - - 8 - | 6 - - 8 - - 9 - | 9 - - - 5 - . .", octave=4, level=-2, pan=.1, room=.5)
song.melody("strings", "13 - - - 11 - 9 - | 10 - - - 8 - - . | 9 - 11 - 13 - 11 - | 10 - 8 - 6 - - . | 11 - - 9 8 - 6 - | 9 - - 7 5 - 7 - | 8 - 10 - 11 - 10 - | 9 - - - 11 - 9 -", at=9, octave=4, pan=.1, room=.6)
song.melody("vibraphone", ". . . . . 8 10 12 | .", at=4, octave=4, level=-5, pan=.3, leads=False, short=1.5)
song.melody("vibraphone", ". . . . . 10 8 6 | . | . . . . . 10 8 6 | .", at=10, octave=4, level=-5, pan=.3, leads=False, short=1.5)
song.chords("nylon guitar", "*..*..*. | ..*..*..", center=59, level=-3, pan=-.35, strum=.007)
song.chords("electric piano", "*-------", center=62, level=-6, pan=.3, short=1)
song.bass("double bass", "1--55--1 | 1--55->-", level=-1)
song.drums("""
    kick    x..xx..x
    stick   x..x..x. | ..x..x..
    hat     xoxoxoxo"""
    , fill="""
    kick    x..xx..x
    snare   ..o.x.xx""", level=-7)
song.drums("shaker xoxoxoxo", level=-18, pan=.3)
