"""She lays! The climb in a tumble: recorder over fiddle, a tuba for the goose."""
song = Song("G mixolydian", 168, "I | I | VII | I | IV | I | VII | I | I | I | VII | I | IV | I | v | I", beats=2, swell={1: .95, 9: 1, 16: 1.06})

song.melody("recorder", "8 9 10 8 9 10 | 12 - 10 8 - 5 | 7 8 9 11 - 9 | 10 - 8 5 - - | 11 10 8 6 8 11 | 10 - 8 5 - 8 | 9 11 9 7 9 11 | 8 - 10 12 - .",
    "8 9 10 8 9 10 | 12 - 10 8 - 10 | 11 9 7 9 11 9 | 10 - 12 10 - 8 | 13 - 11 8 - 11 | 12 - 10 8 - 10 | 9 7 5 7 9 11 | 8 - - 8 - .", octave=4, pan=-.1, short=.8)
song.melody("fiddle", "3 - - - - - | 5 - - - - - | 4 - - - - - | 3 - - - - - | 6 - - - - - | 5 - - - - - | 4 - - - - - | 5 - - - - -", at=9, octave=4, level=-4, pan=.25)
song.chords("steel guitar", "*.**.*", center=60, level=-4, pan=.35, short=.6, strum=.008)
song.bass("tuba", "1--5--", lowest=31, level=0, short=.6)
song.drums("tambourine XooXoo\nlow tom x..x..", level=-9)
