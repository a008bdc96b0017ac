"""Three fruits in a row, please: the stall's tune on marimba alone, with congas under the counter."""
song = Song("F major", 132, "I | IV | V7 | I | vi | IV | ii7 | V7", swing=.06, swell={1: .94, 8: 1.06})

song.melody("marimba", "5 5 8 5 10 - 8 - | 6 6 8 6 11 - 8 - | 7 7 9 7 11 - 9 - | 10 - 8 - 5 - . . | 8 8 10 8 13 - 10 - | 11 11 8 11 13 - 11 - | 9 11 9 8 6 - 8 - | 7 - 9 - 11 - 7 -", octave=4, pan=-.1, short=1, under="marimba")
song.melody("steel drums", ". . . . . . 12 . | .", at=2, octave=4, level=-6, pan=.35, leads=False)
song.bass("bass guitar", "1..5..8. | 1..5..>.", level=0, short=.7)
song.drums("""
    kick        x...x...
    conga       ...xx.xx
    slap conga  ..x...o.
    shaker      xoxoxoxo"""
    , fill="""
    kick        x...x...
    conga       x.xxx.xx
    timbale     ....x.xX""", level=-4)
