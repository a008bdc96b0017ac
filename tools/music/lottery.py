"""Sunday on the corner of the square: a choro for flute and clarinet, with cavaquinho, seven strings and a tambourine that talks."""
song = Song("G major", 88,
    "I6 | VI7 | ii7 | V7 | iii7 | VI7 | II7 | V7 | I6 | VI7 | ii7 | iv6 | I/5 | VI7 | ii7 V7 | I6",
    "vi | vi | III7 | III7 | III7 | III7 | vi | VI7 | ii | ii | vi | vi | II7 | II7 | V7 | V7", beats=2, swing=.08, grid=4, swell={1: 1, 17: .9, 25: 1, 32: 1.04})

wing = "3 5 8 7 8 10 - 8"
song.melody("flute", wing, "#8 9 - 10 - 6 - -", up(wing, 1), "7 8 - 9 - 5 - -", up(wing, 2), "10 11 10 #8 - 6 - -",
    "6 8 9 10 9 8 6 #4 | 5 - . 5 6 7 8 9 | 10 8 5 8 10 12 - 10 | 10 11 10 #8 - 10 - - | 9 6 4 6 9 11 - 9 | 8 b6 - 8 - 9 - -",
    "10 9 8 5 6 8 - 5 | 6 - #8 10 - 9 #8 6 | 9 8 6 4 7 9 5 7 | 8 - - 5 8 - . .", octave=4, pan=.1, short=.85)
song.melody("clarinet", """6 7 8 10 - 8 - 6 | 10 - 9 8 - 6 - - | 7 #5 3 #5 7 9 - 7 | 9 - 8 7 - #5 - - | #5 6 7 9 - 7 - #5 | 9 - 10 9 - 7 - - | 8 10 6 8 10 12 - 10 | 10 11 #8 6 #8 10 - -
    9 11 13 11 - 9 - 6 | 11 - 10 9 - 6 - - | 8 10 13 10 - 8 - 6 | 10 - 9 8 - 6 - - | 9 - 8 6 - #4 - 6 | 8 - 6 #4 - 2 - - | 5 6 7 9 - 7 - 5 | .""", at=17, octave=4, pan=-.15, short=.9)
song.melody("flute", "11 10 9 8 7 6 5 4", at=32, octave=4, pan=.1, short=.85)
song.chords("ukulele", "*.o**.*o | o*.**.*.", center=69, level=-5, pan=.4, short=.6, strum=.006)
song.chords("nylon guitar", "..*..*.. | .*..*.*.", center=57, level=-8, pan=-.4, short=.8, strum=.008)
song.bass("nylon guitar", "1..5v..5 | 1..35.>. | 1..5v..5 | 1.3.5.>.", lowest=36, level=-1, pan=-.2)
song.drums("""
    tambourine  XooxxooX
    surdo       ....x...
    short surdo o......."""
    , level=-9, pan=-.1)
song.drums("shaker xoxoxoxo\nstick x.x.xx.x | .x.xx.x.", "9-32", level=-15, pan=.3)
