"""Anchor up: a squeezebox on the barrel, a fiddle in the rigging, forty boots on deck."""
song = Song("D dorian", 114,
    "i | i | VII | VII | i | i | VII | i | III | VII | i | v | III | IV | VII | i",
    "i | VII | i | VII | i | IV | v | i | i | VII | i | VII | i | IV | v | i", beats=2, swell={1: .98, 17: .92, 25: 1.04})

hornpipe = ["5 - 5 8 - 8", "8 9 10 9 8 7", "7 - 7 9 - 9", "11 - 9 7 - -", "5 - 5 8 - 8", "10 - 11 12 - 10", "9 8 7 6 5 4", "8 - - 8! - ."]
song.melody("accordion", *hornpipe, "12 - 12 10 - 10 | 11 - 9 7 - 9 | 10 - 8 5 - 8 | 9 - - 7 5 - | 12 - 12 10 - 10 | 11 - 13 11 - 8 | 9 8 7 9 11 9 | 8 - - 8! - .", octave=4, pan=-.1, short=.8)
jig = "8 5 8 10 9 8 | 7 4 7 9 8 7 | 8 5 8 10 11 12 | 11 9 7 4 - - | 8 5 8 10 9 8 | 8 6 8 11 10 9 | 9 7 5 7 9 7"
song.melody("fiddle", jig, "8 - - 8! - .", jig, "8 - 5 8! - .", at=17, octave=4, pan=.15)
song.melody("whistle", jig, "8 - 5 8! - .", at=25, octave=5, level=-3, pan=-.3)
song.melody("accordion", "5 - - - - - | 4 - - - - - | 3 - - - - - | 4 - - 2 - - | 5 - - - - - | 6 - - - - - | 5 - - 4 - - | 3 - - 3 - .", at=25, octave=4, level=-5, pan=-.1, under="accordion")
song.chords("steel guitar", "*.**.* | *.o*.o", center=57, level=-5, pan=.35, short=.7, strum=.009)
song.bass("double bass", "1--5-- | 1--1->", level=-1, short=.8)
song.drums("""
    low tom     x.ox.o
    kick        x..x..
    clap        ...x.."""
    , fill="""
    low tom     x.xxxX
    kick        x..x..""", level=-6, room=.3)
song.drums("tambourine x.ox.o", "17-32", level=-15, pan=.3)
