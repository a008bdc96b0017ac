"""Nothing up the sleeve: a tango for a bandoneon that bows, a violin that is sawn in half, and a piano that looks away."""
song = Song("E minor", 116,
    "i | i | V7 | V7 | V7 | V7 | i | i",
    "iv | i | II7 | V7 | iv | i | V7 | i", swell={1: .95, 9: .98, 14: 1.06})

song.melody("bandoneon", ". 5 #4 5 8 - 5 3 | . 5 #4 5 10 - 8 5 | . 5 #4 5 9 - #7 5 | 11 - - 10 9 - . . | . 5 #4 5 #7 - 9 11 | 12 - 11 - 9 - #7 - | 8 - 5 - 3 - 5 - | 8! . . . 5! . 8! .", octave=4, pan=-.1, short=.75)
song.melody("violin", "11 - - - 8 - 6 - | 10 - - 9 8 - 5 - | 9 - - 8 #6 - #4 - | 5 - #7 - 9 - 11 - | 13 - - 11 8 - 11 - | 12 - - 10 8 - 10 - | 11 - 9 - #7 - 5 - | 8! . . . 5! . 8! .", at=9, octave=4, pan=.15)
song.melody("bandoneon", "6 - - - | 5 - - - | #6 - - - | #7, - 2 - | 6 - - - | 5 - - - | 4 - 2 - | 3 . 3 .", at=9, octave=4, level=-5, pan=-.25)
song.chords("piano", "*.*.*.*. | *.*.*.**", center=58, level=-4, pan=.3, short=.45)
song.chords("pizzicato", "..o...o.", "9-16", center=64, level=-9, pan=-.4, short=.5)
song.bass("double bass", "1.1.1.1. | 1.5.1.>.", level=-1, short=.6)
song.drums("stick x..x..x.\nsnare ......oo", kit="brushes", level=-14, pan=.2)
