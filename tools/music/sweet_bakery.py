"""Six in the morning, sugar in the air: a recorder ices, a bassoon kneads, everything is in small steps so that nothing collapses."""
song = Song("F major", 112,
    "I | vi | ii7 | V7 | I | VI7 | ii7 V7 | I",
    "IV | V7 | iii7 | vi | ii7 | V7 | I | V7", swell={1: .95, 9: 1, 16: 1})

song.melody("recorder", "8 - 7 8 5 - 3 - | 6 - 5 6 3 - 1 - | 4 - 3 4 6 - 8 - | 7 - - 6 5 - . . | 8 - 7 8 10 - 8 - | #8 - 10 #8 6 - - . | 9 - 8 - 7 - 9 - | 8 - - - - . . .", octave=4, pan=-.1, short=.85)
song.melody("clarinet", "6 - 8 - 11 - 10 8 | 9 - 7 - 5 - - . | 5 - 7 - 9 - 8 7 | 8 - 6 - 3 - - . | 4 - 6 - 8 - 9 - | 11 - 9 - 7 - 5 - | 8 - 5 - 10 - 8 - | 9 - 8 7 5 6 7 -", at=9, octave=4, pan=.1)
song.melody("recorder", ". . . . . . 12 13 | . . . . . 11 10 9 | . . . . . . 10 11 | . . . . . 10 9 8", at=9, octave=4, level=-5, pan=-.25, leads=False, short=.7)
song.melody("celesta", ". . . . 12 10 8 5", at=8, octave=5, level=-6, pan=.35, short=1.3, leads=False)
song.chords("pizzicato", "..*...*.", center=62, level=-2, pan=.3, short=.6)
song.chords("harp", "abcbdbcb", "9-16", center=60, level=-5, pan=-.3, short=1.5)
song.bass("bassoon", "1...5... | 1...5.>.", lowest=36, level=-1, short=.6)
song.drums("triangle x.......\nshaker ..x...x.\nblock ....x..x", level=-16, pan=.2)
