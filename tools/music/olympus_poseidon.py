"""The same call from below: a harp in waves, a cello, and voices that have never been dry."""
song = Song("D lydian", 92, "Iadd9 | II | Iadd9 | iii7 | vi7 | II | Vmaj7 | II", swell={1: .92, 5: 1.04, 8: .96})

song.melody("flute", "5 - - - 8 - - 9 | 9 - - 8 6 - - - | 8 - - 9 10 - 9 - | 7 - - - 5 - . . | 6 - - 8 10 - - 9 | 9 - - - 13 - - - | 9 - - 7 5 - 7 - | 6 - - - - - . .", octave=4, pan=-.1, room=.8)
song.chords("harp", "abcdefedcbcdefed", center=60, level=0, pan=.3, short=2.2, room=.7)
song.chords("voices", "*-------", center=66, level=-7, short=1, room=.9)
song.chords("warm pad", "*-------", center=60, level=-9, short=1, room=.6)
song.bass("cello", "1-----5- | 1-------", lowest=36, level=-2, short=1, room=.4)
song.drums("kick x....... | ......x.", kit="orchestra", level=-10, room=.6)
song.drums("shaker ..o...o.", level=-20, room=.7)
