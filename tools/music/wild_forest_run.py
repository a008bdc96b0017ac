"""Hooves on leaves: what the oboe sang at dawn, for those who are late for breakfast."""
song = Song("D major", 148, "I | vi | IV | V | I | iii | IV | V", "ii | V | iii | vi | ii | IV | I/5 | V", beats=2, swell={1: .95, 9: 1, 16: 1.06})

song.melody("oboe", "5 6 5 8 - 7 | 6 5 3 8 - - | 4 6 8 11 - 9 | 9 8 7 5 - - | 10 9 8 12 - 10 | 10 9 7 5 - - | 11 10 8 6 8 11 | 9 - 7 5 - .", octave=4, pan=-.1, short=.8)
song.melody("flute", "9 8 9 11 - 9 | 12 11 9 7 - 9 | 10 9 10 12 - 10 | 13 - 10 8 - 10 | 11 9 6 9 - 11 | 13 11 8 11 - 13 | 12 - 10 8 - 10 | 9 - 9 9 - .", at=9, octave=4, pan=.1, short=.8, under="oboe")
song.melody("horn", "1 - - - - - | 3 - - - - - | 4 - - - - - | 5 - - 2 - - | 3 - - - - - | 5 - - - - - | 4 - - 6 - - | 5 - - 5 - .", octave=4, level=-4, pan=-.3, room=.6)
song.melody("piccolo", ". . . 12:13 12 10 | .", at=2, octave=5, level=-9, pan=.4, leads=False)
song.chords("steel guitar", "*.**.*", center=62, level=-3, pan=.35, short=.6, strum=.008)
song.chords("pizzicato", "a.cb.c", center=62, level=-4, pan=-.3, short=.5)
song.bass("double bass", "1--5--", level=0, short=.7)
song.drums("low tom x.ox.o\nstick ..x..x\nshaker xooxoo", level=-9)
