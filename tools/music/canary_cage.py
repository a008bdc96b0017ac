"""The window is open and nobody flies away: a canary shows what it can, a ukulele is in love with it."""
song = Song("F major", 118,
    "I | vi | ii7 | V7 | iii7 | VI7 | ii7 V7 | I",
    "IV | iv6 | iii7 | VI7 | II7 | V7 | I | V7", swing=.26, swell={1: .95, 9: 1, 16: 1.02})

song.melody("whistle", "5 . 8^ . 10 - 8 . | 10 . 8 . 6 - - . | 6 . 9^ . 11 - 9 . | 11 . 9 . 7 - - . | 7 . 9 . 12^ - 9 . | 10 . #8 . 6 - - . | 9 . 6 . 7 . 9 . | 8 - - - . 8:9 8:9 8", octave=5, pan=-.1, room=.5)
song.melody("clarinet", "6 - 8 6 4 - 6 - | b6 - 8 b6 4 - - . | 7 - 5 7 9 - 7 - | #8 - 6 #8 10 - - . | 9 - 8 6 #4 - 6 - | 5 - 7 9 11 - - . | 10 - 8 5 8 - 10 - | 9 - 7 - 5 - - .", at=9, octave=4, pan=.15)
song.melody("whistle", ". | . . . . . 8:9 8:9 8 | . | . . . . . 10:11 10:11 10 | . | . . . . . 9:10 9:10 9 | . | . . . . . 7 8 9", at=9, octave=5, level=-3, pan=-.2, room=.5, leads=False)
song.chords("ukulele", "*.*o*.*o", center=67, level=-2, pan=.3, short=.7, strum=.01)
song.chords("vibraphone", "*-------", "9-16", center=62, level=-8, pan=-.35)
song.bass("double bass", "1...v... | 1...5.>.", level=-1)
song.drums("hat x.o.x.o.\nclap ..x...x.\nkick x...x..o", kit="brushes", level=-9)
