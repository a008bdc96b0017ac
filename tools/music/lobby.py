"""A warm night at the fair: a clarinet strolls, an accordion answers, nobody is in a hurry."""
song = Song("F major", 128,
    "I6 | VI7 | ii7 | V7 | iii7 VI7 | ii7 V7 | I6 | ii7 V7",
    "I6 | VI7 | ii7 | V7 | I6 I7 | IV iv6 | I6 V7 | I6 I7",
    "IVmaj7 | iv6 | iii7 | VI7 | II7 | II7 | ii7 | V7",
    "I6 | VI7 | ii7 | V7 | I6 I7 | IV iv6 | I6 VI7 | ii7 V7", swing=.28, swell={1: .92, 9: 1, 17: .88, 25: 1.04, 32: .95})

stroll = ". 5 6 8 - 6 5 - | 6 - - 5 3 - - . | . 4 6 8 - 6 4 - | 5 - - 4 2 - - ."
song.melody("clarinet", stroll, "7 - 5 3 #8 - 9 10 | 11 - 9 - 7 - 9 - | 8 - - - - . . . | .",
    ". 5 6 8 - 10 9 8 | 10 - - 9 #8 - - . | . 4 6 8 - 11 10 9 | 9 - - 8 7 - - .",
    "5 - 6 8 10 - 9 8 | 11 - 9 8 b6 - 8 - | 10 - 8 - 9 - 7 - | 8 - - - - - . .", octave=4, pan=-.1)
song.melody("clarinet", stroll, "8 - 9 10 12 - 10 8 | 11 - 13 - b13 - 11 - | 12 - 10 - #8 - 10 - | 9 - 6 - 7 - 5 -", at=25, octave=4, pan=-.1)
song.melody("accordion", ". . . . 12 - 10 8 | 11 - 9 6 7 - - 5", at=7, octave=4, level=-3, pan=.3)
song.melody("accordion", ". . 5 6 8 - 9 -",
    "10 - - 9 | 8 - - b6 | 5 - 7 9 | #8 - 10 - | 9 - - 8 | 6 - #4 - | 4 - 6 8 | 7 - 5 -", at=16, octave=4, level=-1, pan=.3)
song.melody("vibraphone", ". . . . . 12 - 10 | . | . . . . . 11 - 9 | .", at=17, octave=4, level=-7, pan=.4, leads=False)
song.chords("jazz guitar", "o.*.o.*.", center=58, level=-8, pan=-.35, short=.55, strum=.008)
song.chords("warm pad", "*-------", "9-16 25-32", center=60, level=-15)
song.bass("double bass", "1...v... | 1...5.>.", "1-16 25-32", level=-2)
song.bass("double bass", "1.3.5.>. | 1.5.3.>.", "17-24", level=-2)
song.drums("""
    ride    x.xxx.xx
    pedal   ..x...x.
    clap    ..o...o.
    kick    o...o..."""
    , fill="""
    ride    x.xxx...
    snare   ..o...xx
    kick    o...o..x""", kit="brushes", level=-11, pan=.1)
