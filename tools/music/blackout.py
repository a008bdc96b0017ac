"""All lights out, only the dashboard glows: a night race for machines with a heart."""
song = Song("A minor", 112,
    "i | i | VI | VI | III | III | VII | VII",
    "iv | i | VI | VII | iv | i | VI | V7", swell={1: .94, 9: 1.02, 16: 1.05})

song.melody("saw", "5 - - - 8 - 7 5 | 5 - - - - - . . | 6 - - - 8 - 10 8 | 6 - - - - - . . | 7 - - - 10 - 9 7 | 5 - - - - - . . | 9 - - 7 9 - 11 - | 9 - - - - - . .",
    "11 - - 10 8 - 6 - | 10 - - 8 5 - - . | 8 - 10 - 13 - 12 10 | 11 - 9 - 7 - - . | 8 - 11 - 13 - 11 - | 12 - 10 - 8 - 10 - | 10 - 8 - 6 - 8 - | 9 - #7 - 5 - #7 -", octave=4, pan=-.05, room=.7)
song.chords("square", "abcdbcdcabcdbcdc", center=62, level=-7, pan=.35, short=.6, room=.5)
song.chords("electric piano", "*..*..*.", "9-16", center=62, level=-5, pan=-.35)
song.chords("warm pad", "*-------", center=60, level=-5, short=1, room=.6)
song.bass("synth bass", "1111111111111111", lowest=33, level=0, short=.7)
song.drums("""
    kick        x...x...x...x...
    snare       ....X.......X...
    hat         ..x...x...x...xo"""
    , fill="""
    kick        x...x...x...x...
    snare       ....X.......X.XX
    high tom    ........x.x.....
    low tom     ...........x.x..""", kit="electronic", level=-3)
