"""One number missing on the dance floor: the bass won't leave its note, the strings hold on to each other."""
song = Song("D minor", 126, "i | i | bII | i | i | i | iv | V7", swell={1: .9, 8: 1.1})

song.melody("strings", "8 - - - 7 - 8 - | 10 - - - - - . . | b9 - - - 11 - b9 - | 8 - - - - - . . | 8 - - - 7 - 8 - | 12 - - - 10 - 8 - | 11 - - 10 8 - 6 - | 9 - - - #7 - 9 -", octave=4, pan=.1, room=.5)
song.chords("tremolo strings", "*-------", center=57, level=-6, pan=-.3, short=1)
song.chords("muted guitar", "*.**.**.*.**.*.*", center=60, level=-7, pan=.4, short=.35)
song.bass("bass guitar", "11111111", lowest=33, level=1, short=.55)
song.drums("""
    kick        x...x...x...x...
    hat         ..x...x...x...x.
    tom         ......x.......xx"""
    , fill="""
    kick        x...x...x...x...
    snare       x.x.x.x.xxxxxxXX""", level=-4)
