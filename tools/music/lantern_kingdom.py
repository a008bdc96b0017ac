"""Lanterns rise over the moon gate: a koto ripples, a bamboo flute takes its time, far drums."""
song = Song("G major", 76,
    "Iadd9 | vi7 | IVadd9 | Vsus4 | Iadd9 | iii7 | vi7 | Vsus4",
    "IVadd9 | I/3 | ii7 | vi7 | IVadd9 | V | vi7 | Vsus4", swell={1: .9, 9: .95, 13: 1.08, 16: .95})

song.melody("flute", "5^ - - 6 8 - - - | 6 - 5 3 5^ - - . | 6 - - 8 9 - 8 6 | 5^ - - - - - . .",
    "5^ - - 6 8 - - 9 | 10 - 9 8 9^ - - . | 8 - 6 5 6 - 5 3 | 2^ - - - - - . .", ". | . | 6 - 8 9 8 - 6 - | 5 - 3 - 6 - - -",
    "8 - - 9 12^ - - - | 12 - 10 9 9 - - . | 10 - 9 8 6 - 8 - | 9^ - - - 5 - - -", octave=4, pan=.1, room=.8)
song.melody("koto", "8 - 9 8 6 - 5 6 | 5 - 6 5 3 - - -", at=9, octave=4, level=-2, pan=-.2, room=.6)
song.melody("koto", "8 6 5 3 2 1 . . | .", at=4, octave=4, level=-5, pan=-.2, room=.6, leads=False)
song.chords("koto", "abcdedcb | a.cdb.c.", center=62, level=-4, pan=-.3, short=1.6, room=.5)
song.chords("slow strings", "*-------", center=62, level=-10, room=.6, short=1)
song.bass("cello", "1-----5-", lowest=38, level=-8, room=.4, short=1)
song.melody("taiko", "1 . . . . . 1 1 | 1 . . . 1 . . . |" * 8, octave=2, level=-9, room=.6, leads=False)
song.melody("celesta", ". . . . . . 12 - | . | . . . . . . 9 - | .", at=5, octave=5, level=-11, pan=.5, room=.7, leads=False)
song.drums("triangle x... | .... | ..o. | ....", level=-20, pan=.4, room=.6)
