"""Up and up: a recorder climbs, a fiddle follows, far below the harp gets smaller."""
song = Song("G mixolydian", 114,
    "I | I | VII | I | I | VII | v | I", "I | I | VII | I | I | VII | v | I",
    "IV | I | VII | I | IV | I | VII | I", "I | I | VII | I | I | VII | v | I", beats=2, swell={1: .9, 9: 1, 17: .96, 25: 1.06})

climb = "8 - 5 8 9 10 | 10 8 7 5 - - | 7 - 9 11 - 9 | 10 - 8 5 - - | 8 - 5 8 9 10 | 11 - 9 7 - 9 | 9 - 7 5 - 7 | 8 - - - - ."
song.melody("recorder", climb, climb, octave=4, pan=-.1, short=.88)
song.melody("fiddle", "3 - - - - - | 5 - - - - - | 4 - - - - - | 3 - - - - - | 5 - - - - - | 4 - - - - - | 7 - - - - - | 5 - - - - .", at=9, octave=4, level=-3, pan=.2)
song.melody("fiddle", "11 - 10 8 - 6 | 10 - 8 5 - 8 | 9 - 11 9 - 7 | 8 - 10 12 - - | 13 - 11 8 - 11 | 12 - 10 8 - 10 | 11 9 7 9 7 4 | 8 - - 5 - .", at=17, octave=4, pan=.15)
song.melody("recorder", climb, at=25, octave=4, pan=-.1, short=.88)
song.melody("fiddle", climb, at=25, octave=4, level=-2, pan=.2)
song.chords("harp", "abcdcb", center=58, level=-2, pan=.3, short=2)
song.chords("steel guitar", "*.**.* | *.o*.o", "9-32", center=57, level=-6, pan=-.35, short=.7, strum=.009)
song.bass("double bass", "1--5-- | 1-----", level=-2)
song.drums("low tom x.ox.o | x.oxoo", "9-32", level=-10, room=.4)
song.drums("shaker xooxoo", level=-18, pan=.3)
