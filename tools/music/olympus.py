"""Morning above the clouds: a lyre, a horn that has all the time of the gods, and somebody with a flute who laughs at them."""
song = Song("C major", 86,
    "Iadd9 | bVII | IV | I | vi7 | IV | ii7 | V",
    "IV | I/3 | bVII | IV | vi7 | bVI | bVII | V", swell={1: .9, 9: .95, 13: 1.08, 16: 1})

song.melody("horn", "5 - - - 8 - - 9 | 9 - - 8 b7 - - - | 8 - - 9 8 - 6 - | 5 - - - - - . . | 6 - - 8 10 - - 9 | 8 - - 9 6 - - - | 9 - 8 6 4 - 6 - | 5 - - - - - . .", octave=4, pan=-.15, room=.7)
song.melody("flute", "6 - 5 4 6 - 8 - | 5 - 4 3 5 - 8 - | 4 - 3 2 4 - b7 - | 6 - - - 8 - - - | 10 - - 9 8 - 6 - | b10 - - 9 8 - b6 - | 9 - - 8 b7 - 9 - | 9 - - - 5 - - -", at=9, octave=5, pan=.15, room=.7)
song.melody("flute", ". . . . 5 6 8 9 | . | . | . | . . . . 2 3 5 7", at=4, octave=5, level=-5, pan=.2, room=.7, leads=False)
song.melody("horn", "8 - - - | 8 - - - | 9 - - - | 8 - - - | 8 - - - | 8 - - - | b7 - - - | 7 - - -", at=9, octave=4, level=-6, pan=-.25, room=.7)
song.chords("harp", "abcdedcbabcdefed", center=60, level=-3, pan=.3, short=2, room=.5)
song.chords("voices", "*-------", center=62, level=-9, short=1, room=.8)
song.chords("slow strings", "*-------", "9-16", center=67, level=-9, pan=-.2, short=1, room=.6)
song.bass("cello", "1-----5- | 1-------", lowest=36, level=-4, short=1, room=.4)
song.drums("kick x....... | ......xx", kit="orchestra", level=-10, room=.5)
song.drums("triangle ........ | ....o...", level=-22, room=.6)
