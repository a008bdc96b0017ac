"""Everybody on the slope: the bassoon's waddle as a polka, sleigh bells flat out."""
song = Song("G major", 148, "I | vi | ii7 | V7 | IV | I | ii7 V7 | I", swing=.1, swell={1: .95, 8: 1.06})

song.melody("clarinet", "8 . 10 . 12 . 10 . | 10 - 8 6 8 - . . | 9 . 11 . 13 . 11 . | 11 - 9 7 9 - . . | 11 . 13 11 8 - 11 . | 10 . 12 10 8 - 10 . | 9 . 11 . 7 . 9 . | 8 . 12 . 8! . . .", octave=4, pan=.1, short=.75)
song.melody("bassoon", "1 . 3 . 5 . 3 . | 6 . 3 . 1 . 3 . | 2 . 4 . 6 . 4 . | 5 . 7 . 5 . 2 . | 4 . 6 . 8 . 6 . | 5 . 3 . 1 . 3 . | 2 . 4 . 5 . 7 . | 8 . 5 . 1 . . .", octave=3, level=-2, pan=-.25, short=.6)
song.chords("celesta", "..b...c.", center=79, level=-7, pan=.4, short=1.2)
song.chords("pizzicato", "..*...*.", center=62, level=-2, pan=.3, short=.5)
song.bass("tuba", "1...5...", lowest=31, level=-1, short=.6)
song.drums("sleigh bells x.x.x.xx\nkick x...x...", level=-10, room=.4)
song.drums("snare ..o...ox", kit="brushes", level=-9)
