"""Twelve steps of silence: one drum, one bass note, ninety thousand held breaths."""
song = Song("D minor", 100, "i | i | VI | VII | i | i | iv | V7", swell={1: .88, 8: 1.12})

song.melody("strings", "8 - - - - - - - | 10 - - - 8 - - - | 8 - - - - - 6 - | 9 - - - 7 - - - | 10 - - - - - 8 - | 12 - - - - - 10 - | 11 - - - 8 - - - | 9 - - - #7 - - -", octave=4, pan=.1, room=.6)
song.chords("tremolo strings", "*-------", center=57, level=-4, pan=-.3, short=1)
song.bass("cello", "1...1... | 1...1.1.", lowest=38, level=1, short=.7)
song.drums("surdo x....... | x.....x.\nshort surdo ....o...", level=-3, room=.5)
song.drums("snare oooooooo", "5-8", kit="brushes", level=-10)
