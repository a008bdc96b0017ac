"""Moon on the snow line: a wooden flute calls over the valley, twelve strings, a drum as slow as breath."""
song = Song("E minor", 84,
    "i | VI | III | VII | i | VI | VII | VII",
    "iv | i | VI | III | iv | VI | VII | v", swell={1: .9, 9: 1, 13: 1.06, 16: .96})

song.melody("pan flute", "5 - - - 8 - 7 5 | 6 - - 5 3 - - . | 5 - - 7 10 - 9 - | 9 - - - 7 - . . | 8 - - 9 10 - 8 7 | 8 - 6 5 3 - - . | 4 - 5 7 9 - 7 - | 9 - - - - - . .", octave=4, pan=-.1, room=.8)
song.melody("cello", "11 - - 10 8 - - 6 | 10 - - 8 5 - - . | 10 - 9 8 6 - 8 - | 7 - - - - - . . | 8 - 9 11 8 - 6 - | 10 - - 8 6 - 3 - | 4 - 7 - 9 - 11 - | 9 - - - 7 - 5 -", at=9, octave=3, pan=.1, room=.6)
song.melody("pan flute", ". | . . . . . 8 10 12 | . | . . . . 12 - 10 7 | . | . | . | .", at=9, octave=4, level=-3, pan=-.2, room=.8, leads=False)
song.chords("steel guitar", "acbdcbdc", center=58, level=-3, pan=.3, short=2)
song.chords("nylon guitar", "*...o.*.", "9-16", center=55, level=-8, pan=-.35, short=1, strum=.012)
song.chords("slow strings", "*-------", center=62, level=-10, short=1, room=.6)
song.bass("double bass", "1----11- | 1-----5-", level=-2, short=1)
song.melody("taiko", "1 . . . . . 1 1 | 1 . . . 1 . . . |" * 8, octave=2, level=-8, room=.5, leads=False)
song.drums("shaker x.o.x.oo", "5-16", level=-19, pan=.3)
