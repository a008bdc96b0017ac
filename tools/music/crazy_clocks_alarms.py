"""All forty at once: the xylophone twice as fast, bells, and a snare that nobody wound."""
song = Song("C major", 168, "I | I | ii7 | V7 | I | VI7 | ii7 | V7", swell={1: .96, 8: 1.08})

song.melody("xylophone", "5 5 3 3 5 5 3 3 | 8 8 5 5 8 - - . | 6 6 4 4 6 6 4 4 | 9 9 7 7 5 - - . | 10 10 8 8 10 10 8 8 | 10 10 #8 #8 6 - - . | 9 11 9 6 8 11 9 6 | 7 9 11 9 7! 7 7 7", octave=5, pan=-.15, short=1)
song.melody("clarinet", "8 - - - | 10 - 8 - | 9 - - - | 11 - 9 - | 10 - - - | #8 - 10 - | 11 - 9 - | 9 - 7 -", octave=4, level=-4, pan=.2)
song.melody("bells", "5 - - - | .", at=4, octave=4, level=-7, pan=.4, room=.7, leads=False)
song.melody("bells", "5 - 5 -", at=8, octave=4, level=-6, pan=.4, room=.7, leads=False)
song.chords("pizzicato", "..*...*.", center=62, level=-2, pan=-.3, short=.45)
song.bass("double bass", "1...5...", lowest=36, level=1, short=.7)
song.drums("block x.x.x.x.\nlow block .x.x.x.x\nkick x...x...", level=-9)
song.drums("snare ..oo..oo | ..oooxxx", kit="brushes", level=-8)
