"""A casino that never closes: an organ with a secret, a vibraphone that knows it, brass at the door."""
song = Song("F dorian", 116,
    "i7 | IV7 | i7 | IV7 | i7 | IV7 | i7 | IV7",
    "IIImaj7 | VII | IV7 | IV7 | IIImaj7 | VII | bVImaj7 | V7",
    "i7 | IV7 | i7 | IV7 | i7 | IV7 | i7 | IV7", swing=.12, grid=4, swell={1: .94, 9: 1, 17: .96, 24: 1.05})

riff = "8 . 8 7 - 5 7 - | 8 - . 6 - 8 - . | 8 . 8 7 - 5 3 - | 4 - - - . . 3:4 5 | 8 . 8 7 - 5 7 - | 8 - . 10 - 8 - . | 12 . 10 8 - 7 5 - | 6 - 8 - 4 - - ."
song.melody("organ", riff, octave=4, pan=-.1, short=.8)
song.melody("brass", "10 - - 9 7 - - - | 11 - - 9 7 - - - | 10 - - 8 6 - - - | . . 4 6 8 10 - - | 12 - - 10 9 - - - | 11 - - 9 7 - - - | 12 - 10 - 8 - 10 - | 11 - 9 - #7 - 5 -",
    at=9, octave=3, pan=.15, short=.85, under="brass")
song.melody("vibraphone", ". 10 8 7 8 - 5 - | . 10 8 6 8 - - . | . 12 10 8 10 - 7 - | 11 - 10 8 6 - - . | 12 - 10 12 - 14 - 12 | 13 - 10 13 - 11 - 10 | 8 10 7 8 5 7 3 5 | 4 6 8 10 8 - - .", at=17, octave=4, pan=.2, short=1.2)
song.melody("organ", riff, at=17, octave=4, level=-7, pan=-.3, short=.7)
song.melody("brass", ". . . . . . 8! . | .", at=7, octave=4, level=-4, pan=.2, short=.6, leads=False)
song.chords("clean guitar", "...*..*....*..o.", center=64, level=-7, pan=-.45, short=.5, strum=.004)
song.chords("electric piano", "*-----..", center=58, level=-8, pan=.35)
song.bass("bass guitar", "1..1..7.8..5..>. | 1..1....1..75.>.", level=0, short=.85)
song.drums("""
    kick        x.....x...x.....
    snare       ....x..o.o..x..o
    hat         x.x.x.x.x.x.x.x."""
    , fill="""
    kick        x.....x...x.....
    snare       ....x..o.xx.xxXX
    open hat    x...............""", level=-4)
