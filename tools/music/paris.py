"""A waltz under the awnings: an accordion with all its ornaments, a violin from the first floor."""
song = Song("A minor", 186,
    "i | i | V7 | V7 | V7 | V7 | i | i | iv | iv | i | i | iih7 | V7 | i | i",
    "III | III | VII7 | VII7 | VII7 | VII7 | III | III | VI | VI | III | III | iv | II7 | V7 | V7",
    "i | i | V7 | V7 | V7 | V7 | i | i | iv | iv | i | i | iih7 | V7 | i | V7", beats=3, swing=.06, swell={1: .96, 17: .85, 25: .95, 33: 1.05})

turn = "5 - #4 5 8 - | 10 - 9 8 5 - | 9 - #8 9 11 - | #7 - 8 9 5 - | #7 - #6 #7 9 - | 11 - 10 9 #7 -"
song.melody("musette", turn, "8 - 9 10 12 - | 10 - - - . . | 8 - #7 8 11 - | 13 - 12 11 8 - | 10 - 9 10 12 -",
    "10 - 9 8 5 - | 6 - 8 9 11 - | #7 - 9 11 9 #7 | 8 - 10 8 5 3 | 1 - - . . .", octave=4, pan=-.1)
song.melody("violin", """7 - - - 8 7 | 5 - - 3 - - | 6 - - - 7 6 | 4 - - 2 - - | 4 - 5 6 - 7 | 9 - - 6 - - | 7 - 8 10 - 9 | 10 - - - - .
    10 - - - 11 10 | 8 - - 6 - - | 7 - - - 8 7 | 5 - - 3 - - | 4 - 6 8 - 9 | 8 - - #6 - - | 5 - #7 9 - 11 | 9 - - #7 - -""", at=17, octave=4, pan=.25)
song.melody("musette", ". . 10 9 8 7 | .", ". . 9 8 7 6 | .", at=18, octave=4, level=-6, pan=-.2, leads=False)
song.melody("musette", "5:6 5 #4 5 8 9 | 10:11 10 9 8 5 - | 9:10 9 #8 9 11 12 | #7 - 8 9 5 - | #7:8 #7 #6 #7 9 10 | 11:12 11 10 9 #7 -",
    "8 9 10 11 12 - | 10 - - - . . | 8:9 8 #7 8 11 - | 13 12 11 10 8 - | 10 - 9 10 12 -",
    "10 9 8 7 5 - | 6 - 8 9 11 - | #7 - 9 11 9 #7 | 8 5 8 10 12 10 | 9 - #7 5 - -", at=33, octave=4, pan=-.1)
song.melody("violin", "3 - - | 3 - - | 2 - - | 2 - - | 4 - - | 4 - - | 5 - - | 5 - - | 6 - - | 6 - - | 5 - - | 3 - - | 4 - - | 4 - - | 3 - - | 2 - -", at=33, octave=5, level=-9, pan=.3)
song.chords("steel guitar", "..*.*.", center=57, level=-7, pan=.35, short=.5, strum=.01)
song.chords("accordion", "..o.o.", center=60, level=-12, pan=-.3, short=.5)
song.bass("double bass", "1..... | v.....", level=-2)
song.drums("snare ..o.o.\nkick o.....", kit="brushes", level=-15)
