"""Below the waves: a harp like light from above, a cello that knows where the wreck lies, and a flute that found it."""
song = Song("D major", 72,
    "Imaj7 | IVmaj7 | vi7 | IVmaj7 | iii7 | vi7 | ii7 | Vsus4",
    "Iadd9 | bVII | IV | iv6 | I/3 | vi7 | ii7 | V7sus4", swell={1: .9, 7: 1, 9: .92, 13: 1.08, 16: .95})

song.melody("cello", "3 - - 5 | 8 - 6 - | 5 - - 3 | 4 - 3 - | 3 - - 5 | 8 - 10 - | 9 - 8 6 | 5 - - -", octave=3, pan=-.1, room=.7, short=1)
song.melody("flute", "3 - - 5 | 9 - b7 - | 8 - - 6 | b6 - 8 - | 10 - - 8 | 6 - 5 3 | 4 - 6 8 | 9 - 5 -", at=9, octave=5, pan=.15, room=.8, short=1)
song.melody("cello", "1 - - - | 2 - - - | 1 - - - | 1 - - - | 3 - - - | 1 - - - | 6, - - - | 5, - - -", at=9, octave=4, level=-7, pan=-.2, room=.7, short=1)
song.chords("harp", "abcdefgfedcbcdcb", center=57, level=-3, pan=-.3, short=2.5, room=.7)
song.chords("warm pad", "*-------", center=62, level=-6, room=.6, short=1)
song.chords("voices", "*-------", "9-16", center=66, level=-10, pan=.2, room=.8, short=1)
song.bass("fretless bass", "1-----5- | 1-------", lowest=33, level=-5, room=.3)
song.chords("celesta", "......c. | ...e....", center=79, level=-12, pan=.5, short=2, room=.9)
song.chords("vibraphone", "....b... | ..c...a.", center=69, level=-11, pan=-.5, short=2, room=.8)
song.drums("shaker ..o...o.", "9-16", level=-24, room=.6)
