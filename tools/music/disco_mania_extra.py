"""The floor empties, the beat stays: one guitar, one bass, and everybody waits for the next ball."""
song = Song("D minor", 118, "i7 | i7 | iv7 | iv7 | VI | VII | i7 | i7", swell={1: .94, 8: 1.05})

song.melody("clean guitar", "8 . 8 7 - 5 . . | . . . . 3 4 5 . | 8 . 8 6 - 4 . . | . . . . 4 5 6 . | 10 . 10 8 - 6 . . | 11 . 11 9 - 7 . . | 12 - 10 - 8 - 7 - | 8 . . 8 . . . .", octave=4, pan=-.2, short=.7)
song.chords("muted guitar", "..*.*o.*..*.*o.*", center=64, level=-3, pan=.4, short=.4)
song.chords("electric piano", "*..*..*. | ........", center=60, level=-8, pan=-.35)
song.bass("slap bass", "1..81..8 | 1..8.588", lowest=33, level=0, short=.6)
song.drums("""
    kick        x...x...x...x...
    stick       ....x..o....x.o.
    hat         xoxoxoxoxoxoxoxo""", level=-5)
