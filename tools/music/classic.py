"""Saint John's night in the north-east of Brazil: a baião for accordion, triangle and drum, and two fifes that come down the road."""
song = Song("G major", 106,
    "I7 | I7 | I7 | I7 | IV7 | I7 | V7 | I7 | I7 | I7 | I7 | I7 | IV7 | I7 | V7 | I",
    "I | II | I | II | IV | I | V7 | I | I | II | I | II | IV | I | V7 | V7", beats=2, grid=4, swing=.1, swell={1: 1, 17: .92, 25: 1, 32: 1.05})

song.melody("accordion", "5 5 6 b7 - 6 5 3 | 5 - 3 1 - . . . | 5 5 6 b7 - 8 b7 6 | 5 - - - . . . . | 6 6 8 9 - 8 6 4 | 5 - 3 1 - . . . | 5 6 5 4 - 3 2 7, | 1 - - - . . . .",
    "8 8 9 10 - 9 8 5 | b7 - 5 3 - . . . | 8 8 9 10 - 11 10 9 | 8 - - - . . . . | 8 8 9 b10 - 9 8 6 | 5 - 3 5 - 8 - . | 9 8 7 6 5 4 2 7, | 1 - 5 - 8 - . .", octave=4, pan=-.1, short=.8, under="accordion")
fifes = "8 - 5 8 - 10 - 8 | 9 - 6 9 - #11 - 9 | 10 - 8 10 - 12 - 10 | #11 - 9 6 - - - . | 11 - 8 11 - 13 - 11 | 12 - 10 8 - - - ."
song.melody("flute", fifes, "11 9 7 5 7 9 11 9 | 8 - - - . . . .", fifes, "12 11 9 7 5 4 5 7 | 9 - - - . . . .", at=17, octave=4, pan=.2, short=.8, under="flute")
song.melody("accordion", ". . 8 7 6 5 3 2 | .", at=24, octave=4, level=-3, pan=-.2, leads=False)
song.melody("accordion", ". . . . 5 5 6 7", at=32, octave=4, level=-2, pan=-.1, short=.8, leads=False)
song.chords("accordion", "..*..*.o", center=60, level=-8, pan=-.3, short=.5)
song.chords("ukulele", "*.o**.o*", center=64, level=-8, pan=.4, short=.6, strum=.006)
song.bass("bass guitar", "1..1..5. | 1..1..>.", level=-1, short=.8)
song.drums("""
    kick            X..x..o.
    stick           ....x..x
    short triangle  x.xox.xo
    triangle        ..x...x."""
    , fill="""
    kick            X..x..xx
    snare           ..x.xxxx
    triangle        x...x...""", level=-6, pan=.1)
song.drums("shaker xoxoxoxo\nagogo x..x..x.\nlow agogo ......xx", "17-32", level=-15, pan=-.3)
