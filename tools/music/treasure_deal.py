"""A chest, a map, a hat that stays on: trumpets over the ridge, a marimba through the undergrowth."""
song = Song("F major", 120,
    "I | I | bVII | IV | I | vi | ii7 V7 | I",
    "vi | III7 | vi | II7 | ii7 | V7 | I | V7", swell={1: 1, 9: .9, 16: 1.04})

song.melody("trumpet", "5 - 5:5 8 - - 9 - | 10 - 9 8 5 - - . | 9 - 9:9 11 - - 9 - | 8 - - - 6 - . . | 5 - 5:5 8 - - 9 - | 10 - 12 10 8 - 6 - | 9 - 6 - 7 - 9 - | 8! . 8! . 8! . . .", octave=4, pan=-.1, short=.85, under="trumpet", room=.5)
song.melody("marimba", "6 8 10 8 6 - 8 - | 7 #5 3 #5 7 - 9 - | 8 10 8 6 10 - - . | 9 #11 9 6 9 - 8 - | 11 9 6 9 11 - 9 - | 9 7 5 7 9 - 11 - | 10 - 8 - 5 - 8 - | 9 - - - . . . .", at=9, octave=4, pan=.15, short=1)
song.melody("flute", "10 - - - | 9 - - - | 10 - - - | 8 - - - | 9 - - - | 11 - - - | 12 - 10 - | 9 - - -", at=9, octave=4, level=-2, pan=-.2, room=.6)
song.melody("trumpet", ". . . . 5 - 5:5 5", at=16, octave=4, level=-1, pan=-.1, short=.7)
song.chords("strings", "*.**..*.", "1-8", center=60, level=-4, pan=.3, short=.5)
song.chords("pizzicato", "..*...*.", "9-16", center=60, level=-5, pan=.3, short=.5)
song.chords("horn", "*-------", "1-8", center=57, level=-9, pan=-.3, short=1)
song.bass("cello", "1..11.5. | 1..15.>.", lowest=36, level=0, short=.6)
song.drums("""
    kick        x..x..x.
    conga       ..x...xx
    low conga   x...x...
    shaker      xoxoxoxo"""
    , fill="""
    kick        x...x...
    low tom     x.xxx.xX""", level=-5)
