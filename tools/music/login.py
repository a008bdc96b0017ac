"""The fair before it opens: the lobby's stroll on a music box that somebody forgot to wind up, and a harp."""
song = Song("F major", 96, "I6 | VI7 | ii7 | V7 | iii7 VI7 | ii7 V7 | I6 | ii7 V7", swing=.2, swell={1: .94, 5: 1.04, 8: .94})

song.melody("music box", ". 5 6 8 - 6 5 - | 6 - - 5 3 - - . | . 4 6 8 - 6 4 - | 5 - - 4 2 - - . | 7 - 5 3 #8 - 9 10 | 11 - 9 - 7 - 9 - | 8 - - - - . . . | .", octave=4, room=.6, short=1.6)
song.melody("celesta", ". . . . 12 - 10 8 | 9 - . . 7 - . .", at=7, octave=4, level=-5, pan=.3, room=.7, short=1.5)
song.chords("harp", "abcdcbdc", center=60, level=-3, pan=-.25, short=2, room=.5)
song.chords("warm pad", "*-------", center=60, level=-12, short=1)
song.bass("double bass", "1...5...", level=-6, short=.9)
