"""Between two laps: the same guitar with its feet up, a bass that wipes its hands, spanners."""
song = Song("E minor", 92, "i7 | i7 | VII | VII | VI | VI | V7 | V7", swing=.26, swell={1: .95, 8: 1.02})

song.melody("clean guitar", "8 8 5 8 - 7 8 - | 10 - 8 - 5 - - . | 9 9 7 9 - 8 9 - | 11 - 9 - 7 - - . | 10 10 8 10 - 9 10 - | 13 - 10 - 8 - - . | 11 - 9 - #7 - 5 - | 9 - - - . . . .", octave=3, pan=-.15, room=.5)
song.melody("organ", ". . . . . 10 8 . | .", at=2, octave=4, level=-6, pan=.25, leads=False, short=.5)
song.melody("organ", ". . . . . 13 12 . | .", at=6, octave=4, level=-6, pan=.25, leads=False, short=.5)
song.chords("organ", "..*...*.", center=60, level=-8, pan=.3, short=.4)
song.bass("slap bass", "1..1.58. | 1..1.5>.", level=1, short=.6)
song.drums("""
    kick        x.....x.
    snare       ..x...x.
    hat         xxxxxxxx""", kit="room", level=-6)
song.drums("agogo ....x..x\nlow agogo x.......\nblock ...x....", level=-11, pan=.35)
