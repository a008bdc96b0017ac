"""Five red lights, none: a guitar that smells of petrol, a bass in fifth gear, an organ on the grandstand."""
song = Song("E minor", 160,
    "i | i | VII | VII | VI | VI | V7 | V7",
    "iv | i | iv | i | VI | VII | V7 | V7",
    "i | i | VII | VII | VI | VI | V7 | V7", swell={1: 1, 9: .95, 17: 1.05})

lap = "8 8 5 8 - 7 8 - | 10 - 8 - 5 - - . | 9 9 7 9 - 8 9 - | 11 - 9 - 7 - - . | 10 10 8 10 - 9 10 - | 13 - 10 - 8 - - . | 11 - 9 - #7 - 5 - | #7 - 9 - 11! - . ."
song.melody("clean guitar", lap, octave=3, pan=-.1, room=.7, short=1)
song.melody("organ", "11 - - 8 6 - 8 - | 10 - - 8 5 - - . | 11 - - 13 11 - 8 - | 12 - - 10 8 - - . | 13 - 12 10 8 - 10 - | 11 - 9 7 9 - 11 - | 9 - #7 9 11 - 9 - | #7 5 #7 9 11 9 11 12", at=9, octave=4, pan=.15)
song.melody("clean guitar", lap, at=17, octave=4, pan=-.1, room=.7, short=1, under="clean guitar")
song.melody("brass", "8! . . . . . . . | . | 7! . . . . . . . | . | 6! . . . . . . . | . | 5! . 5! . 5! . 5! .", at=17, octave=4, level=-4, pan=.25, short=.6)
song.chords("steel guitar", "*.**.**.", center=57, level=-4, pan=.4, short=.5, strum=.006)
song.bass("bass guitar", "11111111 | 11115555", level=0, short=.7)
song.drums("""
    kick    x.xx..x.
    snare   ..X..xX.
    ride    x.x.x.x."""
    , fill="""
    kick    x...x...
    snare   x.xxx.xX
    tom     ...x.x..""", level=-3)
song.drums("crash X", "1 9 17", level=-12)
