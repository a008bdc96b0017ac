"""Saturday, midnight: the bass jumps octaves, the strings sweep down from the mirror ball, brass on the stairs."""
song = Song("D minor", 118,
    "i7 | i7 | iv7 | iv7 | VI | VII | i7 | i7",
    "VImaj7 | VII | v7 | i7 | VImaj7 | VII | iih7 | V7",
    "i7 | i7 | iv7 | iv7 | VI | VII | i7 | i7", swell={1: .95, 9: 1, 17: 1.06})

sweep = "8 - - 7 - 5 - - | . . . 3:4 5 - 7 - | 8 - - 6 - 4 - - | . . . 4:5 6 - 8 - | 10 - - 8 - 6 - - | 11 - - 9 - 7 - - | 12 - - - 10 - 8 - | ."
song.melody("strings", sweep, octave=4, pan=.1)
song.melody("strings", sweep, at=17, octave=5, pan=.1, under="strings")
song.melody("brass", "8! . 8! . . 7 8! .", at=8, octave=4, level=-2, pan=-.2, short=.6, under="brass")
song.melody("brass", "3 . 3 5 - 6 5 3 | 4 . 4 6 - 7 6 4 | 5 . 5 7 - 9 7 5 | 8 - - - . . . .",
    "3 . 3 5 - 6 5 3 | 4 . 4 6 - 7 6 4 | 6 . 6 8 - 9 8 6 | #7 - - 9 - - 11 -", at=9, octave=4, pan=-.2, short=.8, under="brass")
song.melody("brass", "8! . 8! . . 7 8! .", at=24, octave=4, level=-2, pan=-.2, short=.6, under="brass")
song.chords("slow strings", "*-------", "9-16", center=67, level=-8, pan=.2, short=1)
song.chords("muted guitar", "..*.o.*o..*.o.**", center=64, level=-6, pan=-.45, short=.5)
song.chords("electric piano", "*..*..*. | ...*..*.", center=60, level=-7, pan=.35)
song.bass("bass guitar", "18181818 | 18181588", lowest=33, level=-0, short=.7)
song.drums("""
    kick        x...x...x...x...
    clap        ....x.......x...
    open hat    ..x...x...x...x.
    hat         x..ox..ox..ox..o"""
    , fill="""
    kick        x...x...x...x...
    snare       ....x...x.xxxxXX
    open hat    ..x...x.........""", level=-4)
song.drums("tambourine ..x...x...x...xo", "9-24", level=-15, pan=.4)
