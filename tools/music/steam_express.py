"""The express is late and doesn't care: brushes for wheels, a harmonica on the last platform, a fiddle at every window."""
song = Song("G major", 156,
    "I | I | IV | I | I | I | V7 | V7 | I | I7 | IV | iv | I | V7 | I | I",
    "IV | IV | I | I | II7 | II7 | V7 | V7", swing=.1, swell={1: .96, 9: 1.02, 17: .95, 24: 1.05})

song.melody("harmonica", "5 - 5 6 5 - 3 - | 1 - 3 - 5 - - . | 6 - 6 8 6 - 4 - | 5 - - - - . . . | 5 - 5 6 8 - 6 5 | 3 - 5 - 8 - - . | 9 - 8 7 5 - 4 - | 2 - - - - . . .",
    "5 - 5 6 5 - 3 - | 5 - 8 - b7 - - . | 6 - 8 - 11 - 10 8 | b6 - 8 - 11 - - . | 10 - 8 5 8 - 5 3 | 5 - 7 - 9 - 7 - | 8 - - - - - . . | 3+5+8! - . 3+5+8! - - - .", octave=4, pan=-.1)
song.melody("fiddle", "8 - 6 8 11 - 8 - | 11 - 13 11 8 - 6 - | 5 - 3 5 8 - 5 - | 10 - 8 10 12 - - . | 9 - 8 9 6 - 8 - | #11 - 9 8 6 - - . | 9 - 7 9 11 - 9 - | 12 - 11 9 7 - 5 -", at=17, octave=4, pan=.2)
song.chords("banjo", "acbdacbd", center=64, level=-5, pan=.35, short=1)
song.chords("steel guitar", "..*...*o", center=57, level=-6, pan=-.35, short=.6, strum=.008)
song.bass("double bass", "1...v... | 1...5.>.", level=-1, short=.8)
song.drums("""
    snare   oxXooxXo
    kick    x...x..."""
    , fill="""
    snare   oxXoxxXX
    kick    x...x...""", kit="brushes", level=-7)
