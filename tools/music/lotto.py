"""Live from studio two: a choir in matching jackets, an organ, a vibraphone that already knows the numbers."""
song = Song("C major", 126,
    "Imaj7 | vi7 | ii7 | V7 | iii7 | VI7 | ii7 | V7",
    "IVmaj7 | bVII7 | Imaj7 | VI7 | II7 | II7 | ii7 | V7", swell={1: .95, 9: 1, 16: 1.04})

song.melody("voices", "5 . 5 . 7 - 5 . | 5 . 6 . 8 - - . | 6 . 6 . 8 - 6 . | 7 . 5 . 9 - - . | 9 . 7 . 9 - 7 . | #8 . 10 . 6 - - . | 9 . 8 . 6 - 4 . | 5 - - - . . . .", octave=4, pan=-.1, short=.9, under="voices")
song.melody("vibraphone", "10 - 8 - 11 - 10 - | 11 - 9 - b7 - - . | 10 - 8 - 12 - 10 - | 10 - #8 - 6 - - . | 9 - #11 - 13 - #11 - | 9 - 8 - 6 - - . | 11 - 9 - 8 - 6 - | 7 - 9 - 11 - 9 -", at=9, octave=4, pan=.15, short=1.2)
song.melody("organ", ". . . . 9 11 12 14", at=8, octave=4, level=-3, pan=.25, short=.8, leads=False)
song.melody("flute", ". . . . . 12 10 8 | .", at=2, octave=5, level=-7, pan=.3, leads=False)
song.chords("nylon guitar", "*..*..*. | ..*.*..*", center=58, level=-3, pan=-.35, short=.9, strum=.007)
song.chords("organ", "..*..... | ....*...", center=64, level=-7, pan=.35, short=.6)
song.bass("double bass", "1--55--1 | 1--55->-", level=-1)
song.drums("""
    kick    x..xx..x
    stick   x..x..x.
    hat     xoxoxoxo"""
    , fill="""
    kick    x..xx..x
    stick   x..x..x.
    snare   ....x.xx""", level=-7)
