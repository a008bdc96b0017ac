"""All lanterns at once: the flute's melody in the middle of a feast, koto and drums in the street."""
song = Song("G major", 112, "Iadd9 | vi7 | IVadd9 | V | Iadd9 | vi7 | ii7 | Vsus4", swell={1: .94, 8: 1.06})

song.melody("flute", "5 - 6 8 9 - 8 - | 6 - 5 3 5 - - . | 6 - 8 9 8 - 6 - | 9 - 8 6 5 - - . | 8 - 9 10 12 - 10 - | 10 - 9 8 10 - - . | 9 - 8 6 8 - 6 - | 5 - - - 9 - 8 -", octave=4, pan=.1, room=.6, under="pan flute")
song.chords("koto", "abcdcbdc | acbdacbd", center=64, level=-1, pan=-.3, short=1.3, room=.4)
song.chords("slow strings", "*-------", center=62, level=-9, room=.5, short=1)
song.bass("cello", "1...5.1.", lowest=38, level=-3, short=.8)
song.melody("taiko", "1 . . 1 1 . 1 . | 1 . . 1 1 1 1 . |" * 4, octave=2, level=-4, room=.5, leads=False)
song.drums("triangle x...x...\nstick ..x..xx.", level=-14, pan=.3, room=.4)
