"""Everything off the tables: the rag at a gallop, fiddle and banjo, and forty boots."""
song = Song("C major", 176, "I | I | IV | IV | II7 | V7 | I | V7 | IV | IV | I | VI7 | II7 | V7 | I | V7", swing=.06, swell={1: .97, 9: 1, 16: 1.06})

song.melody("fiddle", "5 #4 5 8 - 10 - 8 | 5 #4 5 8 - 5 - 3 | 6 5 6 8 - 11 - 8 | 6 5 6 8 - 6 - 4 | #4 6 8 6 9 - 8 6 | 7 5 7 9 11 - 9 7 | 8 - 10 - 12 - 10 8 | 9 - 7 - 5 - . .",
    "11 10 11 13 - 11 - 8 | 11 8 6 8 11 - - . | 10 9 10 12 - 10 - 8 | 10 #8 6 #8 10 - - . | 9 8 9 #11 - 9 - 6 | 9 7 5 7 9 - 11 - | 10 8 5 8 10 - 8 - | 9! - 7 - 5! - . .", octave=4, pan=-.1, short=.8)
song.chords("banjo", "acbcacbc | acbcabcd", center=64, level=-3, pan=.35, short=1)
song.chords("honky-tonk", "..*...*.", center=59, level=-5, pan=-.3, short=.5)
song.bass("double bass", "1...5... | 1...5.>.", level=0, short=.8)
song.drums("""
    kick        x...x...
    snare       ..x..ox.
    castanets   x.oox.oo"""
    , fill="""
    kick        x...x...
    snare       x.xxxoxX""", level=-8)
