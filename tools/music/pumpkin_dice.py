"""The barn is swept, the pumpkins are lit: a reel for fiddle and banjo, and somebody who plays the jug."""
song = Song("D major", 178,
    "I | I | IV | I | I | I | V7 | I", "I | I | IV | I | I | I | V7 | I",
    "vi | vi | IV | IV | I | I | V7 | V7", "I | I | IV | I | I | I | V7 | I", swing=.1, swell={1: .95, 9: 1, 17: .93, 25: 1.06})

reel = "5 3 5 8 5 3 5 8 | 10 8 5 8 10 - 8 - | 6 4 6 8 11 8 6 8 | 5 3 5 8 5 - - . | 5 3 5 8 5 3 5 8 | 10 8 10 12 10 - 8 - | 9 7 5 7 9 11 9 7 | 8 - 8 - 8 - . ."
song.melody("fiddle", reel, octave=4, pan=-.1)
song.melody("fiddle", reel, at=9, octave=4, pan=-.1, under="fiddle")
song.melody("banjo", "8 6 3 8 6 3 8 6 | 10 8 6 10 8 6 9 8 | 11 8 6 11 8 6 11 8 | 8 6 4 8 6 4 6 8 | 10 8 5 10 8 5 10 8 | 12 10 8 12 10 8 10 8 | 9 7 5 9 7 5 9 7 | 11 9 7 5 7 - 9 -", at=17, octave=4, pan=.15, short=1)
song.melody("harmonica", "8 - - - | 10 - - - | 8 - - - | 6 - - - | 5 - - - | 8 - - - | 7 - - - | 9 - - -", at=17, octave=4, level=-3, pan=-.2)
song.melody("fiddle", reel, at=25, octave=4, pan=-.1, under="fiddle")
song.melody("harmonica", reel, at=25, octave=4, level=-5, pan=.25)
song.chords("banjo", "acbdacbd", "1-16 25-32", center=64, level=-5, pan=.35, short=1)
song.chords("steel guitar", "..*...*.", center=57, level=-4, pan=-.35, short=.6, strum=.008)
song.bass("tuba", "1...v...", lowest=34, level=-1, short=.6)
song.drums("""
    kick    x...x...
    clap    ..x...x.
    castanets   xooxoxoo"""
    , fill="""
    kick    x...x...
    stick   x.xxx.x.
    clap    ..x...xx""", level=-9)
