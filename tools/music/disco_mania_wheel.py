"""The wheel of the mirror ball: the strings' sweep in broad daylight, brass and a cowbell that means it."""
song = Song("F major", 122, "I | I | vi7 | vi7 | IV | V | I | V7", swell={1: .96, 8: 1.06})

song.melody("strings", "10 - - 9 - 8 - - | . . . 5:6 8 - 10 - | 8 - - 7 - 6 - - | . . . 5:6 8 - 10 - | 11 - - - 8 - 6 - | 12 - - 11 - 9 - - | 10 - - - 12 - 10 - | 9 - - - - - . .", octave=4, pan=.1, under="strings")
song.melody("brass", "8! . . 8! . . . . | . | 8! . . 8! . . . . | . | 8! . . 8! . . 8 . | 9! . . 9! . . 9 . | 10! . 10! . . 8 10! . | 11! . 11! . 9 . 7 .", octave=4, level=-3, pan=-.2, short=.6, under="brass")
song.chords("muted guitar", "..*.*o.*..*.*o.*", center=64, level=-6, pan=-.45, short=.45)
song.chords("piano", "*..*..*.", center=62, level=-7, pan=.35, short=.7)
song.bass("bass guitar", "18181818 | 18181588", lowest=33, level=0, short=.7)
song.drums("""
    kick        x...x...x...x...
    clap        ....x.......x...
    open hat    ..x...x...x...x.
    cowbell     x...x...x...x..."""
    , fill="""
    kick        x...x...x...x...
    snare       ....x...x.xxxxXX
    cowbell     x...x...x.x.x.x.""", level=-4)
