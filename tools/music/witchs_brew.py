"""Something simmers: clarinet and plucked strings tiptoe round the cauldron, the lid whistles a tune."""
song = Song("G minor", 112,
    "i | i | bII | V7 | i | VI | iih7 | V7",
    "iv | VII7 | III | VI | iih7 | V7 | i | V7", swing=.12, swell={1: .9, 8: 1.02, 9: .95, 16: 1.04})

song.melody("clarinet", "5 . #4 5 . . 3 . | 1 - - 3:2 1 - . . | 6 . 5 6 . . 4 . | 5 - - 4 2 - . . | 5 . #4 5 8 . 7 . | 10 - - 9 8 - 6 . | 6 . 8 . 9 . 11 . | #7 - - - 5 . . .", octave=4, pan=-.2, short=.8)
song.melody("whistle", "11 - - - 8 - 10 - | 9 - - - 7 - 9 - | 10 - - - 7 - 9 - | 8 - - - 6 - 8 - | 6 - - 8 9 - - - | #7 - - - 9 - - - | 8 - 5 - 3 - 5 - | #7 - - - . . . .", at=9, octave=4, level=-1, pan=.15, room=.8, short=1)
song.melody("xylophone", ". . . . . 8 10 8 | . | . . . . . 9 11 9 | .", at=2, octave=5, level=-7, pan=.4, leads=False)
song.melody("clarinet", ". . . . 5 #4 5 .", at=16, octave=4, level=-1, pan=-.2, short=.8)
song.melody("bassoon", "4 . 6 . 8 . 6 . | 7 . 9 . 7 . 4 . | 3 . 5 . 7 . 5 . | 6 . 8 . 6 . 3 . | 2 . 4 . 6 . 4 . | 5 . #7 . 5 . 2 . | 1 . 3 . 5 . 3 . | 5 . . . . . . .", at=9, octave=3, level=-5, pan=-.3, short=.6)
song.chords("pizzicato", "..*...*. | ..*..**.", center=60, level=-3, pan=.25, short=.6)
song.chords("celesta", "a.c.b.c.", "9-16", center=79, level=-11, pan=.4, short=1.2, room=.6)
song.chords("tremolo strings", "*-------", "7-8 13-16", center=62, level=-11, short=1)
song.bass("double bass", "1...5... | 1...5.>.", lowest=36, level=0, short=.8)
song.drums("block x..x..x. | x..x.xx.\nvibraslap ........ | ......o.\nkick x.......", level=-12, pan=-.1)
