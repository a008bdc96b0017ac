"""The gods have stopped fighting and dance: lyre and flute, as fast as clouds go."""
song = Song("C major", 132, "I | bVII | IV | I | vi | IV | ii7 | V", swell={1: .95, 8: 1.06})

song.melody("flute", "8 9 10 8 12 - 10 - | 9 8 b7 9 11 - 9 - | 11 10 8 6 8 - 11 - | 10 - 8 - 5 - - . | 10 11 12 10 13 - 12 - | 11 10 8 10 11 - 8 - | 9 11 13 11 9 - 8 - | 9 - 7 - 5 - 7 -", octave=4, pan=.1, short=.85, room=.5)
song.melody("horn", "5 - - - | 4 - b7 - | 6 - 8 - | 5 - - - | 6 - 8 - | 8 - 6 - | 6 - 4 - | 7 - 5 -", octave=4, level=-5, pan=-.25, room=.7)
song.chords("harp", "acbcdcbc", center=62, level=-1, pan=.3, short=1.4, room=.5)
song.chords("pizzicato", "*.**.**.", center=58, level=-4, pan=-.3, short=.5)
song.bass("double bass", "1.1.5.1. | 1.1.5.>.", lowest=36, level=0, short=.7)
song.drums("tambourine x.oxx.ox\nkick x...x...", level=-9, room=.4)
song.drums("triangle x...x...", level=-18, pan=.4)
