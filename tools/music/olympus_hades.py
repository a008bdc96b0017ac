"""The same call with the lid off: low voices, low brass, and something that walks behind."""
song = Song("C harmonic", 104, "i | i | iv | i | VI | iv | V | V", swell={1: .95, 8: 1.08})

song.melody("trombone", "5 - - 5 8 - - - | 10 - - 9 8 - 7 - | 8 - - 6 4 - 6 - | 8 - - - 5 - . . | 6 - - 8 10 - 8 - | 11 - - 10 8 - 6 - | 9 - 7 - 5 - 7 - | 9 - - - . . . .", octave=3, pan=-.1, room=.6, short=.9)
song.melody("fiddle", ". . . . 8:9 8 7 8 | .", at=2, octave=4, level=-6, pan=.35, leads=False, short=.7)
song.melody("fiddle", ". . . . 8:9 8 7 8 | .", at=4, octave=4, level=-6, pan=.35, leads=False, short=.7)
song.chords("voices", "*-------", center=55, level=-4, short=1, room=.8)
song.chords("tremolo strings", "*-------", center=60, level=-8, pan=.25, short=1)
song.bass("cello", "1..1..1. | 1..1..5.", lowest=36, level=0, short=.6)
song.melody("taiko", "1 . . 1 . . 1 . | 1 . . 1 . 1 1 1 |" * 4, octave=2, level=-2, room=.5, leads=False)
song.drums("snare ........ | ....ooxx\nkick x..x..x.", kit="orchestra", level=-9, room=.5)
