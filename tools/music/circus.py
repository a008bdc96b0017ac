"""The band marches into the ring: trumpets, a tuba that stamps, the trombones' danger, and a piccolo on top of it all."""
song = Song("Bb major", 128,
    "I | I | V7 | V7 | V7 | V7 | I | I | I | I | IV | iv | I | VI7 | II7 V7 | I",
    "vi | vi | III7 | III7 | III7 | III7 | vi | vi | ii | ii | vi | vi | II7 | II7 | V7 | V7",
    "I | I | V7 | V7 | V7 | V7 | I | I | I | I | IV | iv | I | VI7 | II7 V7 | I", beats=2, swell={1: 1, 17: .85, 31: 1, 33: 1.08, 48: 1.05})

march = """5 #4 5 6 | 5 - 3 - | 4 3 4 5 | 4 - 2 - | 2 #1 2 3 | 2 - 7, - | 1 2 3 5 | 8 - - .
    5 #4 5 6 | 5 - 8 - | 6 #5 6 8 | b6 - 8 - | 5 8 10 8 | 10 - #8 - | 9 8 7 9 | 8! - 8! ."""
for bar in 1, 33:
    song.melody("trumpet", march, at=bar, octave=4, pan=-.25, short=.72, under="trumpet")
song.melody("trombone", """6 - 3 - | 6 7 8 7 | #5 - 7 - | 9 - 8 7 | #5 - 3 - | #5 6 7 #5 | 6 - 8 - | 10 - - .
    9 - 6 - | 9 8 9 10 | 8 - 6 - | 10 - 8 - | 9 - 8 - | 6 - #4 - | 5 6 7 8 | 9! - 5 .""", at=17, octave=3, pan=.3, short=.85)
run = "10 9 8 7 8 9 10 12"
song.melody("piccolo", ". | . | . | 9 10 9 8 7 8 9 7 | . | . | . | 8 #7 8 9 10 9 8 6",
    ". | . | . | 10 9 8 7 6 7 8 6 | . | . | . | 11 10 9 8 7 6 5 7", at=17, level=-6, pan=.4, short=.6)
song.melody("piccolo", ".", run, ".", "11 10 9 8 9 10 11 9", ".", "9 8 7 6 7 8 9 11", "10 - 12 -", "10 12 10 8 5 6 7 9",
    ".", run, "13 - 11 -", "8 9 8 7 8 9 b10 11", "12 - 10 -", "10 - #8 -", "9 - 11 -", "8! - 8! .", at=33, level=-5, pan=.4, short=.6)
song.chords("brass", ".*.*", center=58, level=-6, pan=.15, short=.45)
song.bass("tuba", "1.v.", lowest=34, level=-1, short=.6)
song.drums("""
    kick    x...x...
    snare   ..x...xx
    hat     ..o...o."""
    , fill="""
    kick    x...x...
    snare   x.xxxxxX""", kit="room", level=-8)
song.drums("crash X...", "1 17 33", level=-11)
song.melody("xylophone", march, at=33, level=-10, pan=-.5, leads=False)
