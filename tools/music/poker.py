"""The back room at two: a saxophone that has seen every bluff, a piano, a bass, smoke."""
song = Song("C minor", 98,
    "i7 | i7 | iv7 | i7 | iv7 | iv7 | i7 | i7",
    "VImaj7 | V7 | i7 | i7 | iih7 | V7 | i7 | iih7 V7", swing=.32, swell={1: .92, 9: 1.04, 16: .94})

song.melody("alto sax", ". 5 8 7 - 5 3 - | 5 - - - . . . . | . 5 8 10 - 8 6 - | 8 - - 7 5 - - . | . 8 11 10 - 8 6 8 | 11 - 10 8 6 - 4 - | 5 - - 7 8 - - . | .",
    "12 - - 10 8 - 6 - | 11 - - 9 #7 - 5 - | 10 - 8 - 7 - 5 - | 8 - - - . . . . | . 8 9 11 - 9 8 6 | #7 - - 9 5 - - . | 8 - 7 5 3 - 5 - | 6 - 4 - #7 - 5 -", octave=4, pan=-.1, room=.5)
song.melody("piano", ". . . . . 10 8 7", at=2, octave=4, level=-4, pan=.25)
song.melody("piano", "10:9 8 7 8 5 - 3 5 | 12 - 10 8 7 5:3 1 -", at=7, octave=4, level=-4, pan=.25, leads=False)
song.melody("piano", ". 10 12 10 7 8 5 .", at=12, octave=4, level=-4, pan=.25, leads=False)
song.chords("piano", "..*..*.. | .*....*. | ...*..*. | *..*....", center=58, level=-5, pan=.25, short=.8)
song.bass("double bass", "1.3.5.>. | 1.5.3.>.", level=0)
song.drums("""
    ride    x.xxx.xx
    pedal   ..x...x.
    clap    ..o...o.
    snare   .......o | ...o...."""
    , fill="""
    ride    x.xxx...
    snare   ..o.oxxx""", kit="brushes", level=-8, pan=.1)
