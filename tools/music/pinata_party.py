"""Somebody's birthday on the square: a cumbia for accordion and trumpets, until the piñata gives up."""
song = Song("A minor", 104,
    "i | i | V7 | V7 | V7 | V7 | i | i | iv | i | V7 | i | iv | i | V7 | i",
    "III | VII7 | VII7 | III | iv | i | V7 | V7", swing=.06, swell={1: .96, 9: 1.04, 17: .95, 24: 1.04})

song.melody("accordion", "8 . 8 5 - 8 10 - | 8 . 8 5 - - - . | #7 . #7 5 - #7 9 - | 11 - 10 9 - - - . | 9 . 9 #7 - 9 11 - | 12 - 11 9 - #7 - 9 | 8 . 10 12 - 10 8 - | 8 - - - . . . .", octave=4, pan=-.1, short=.8)
song.melody("trumpet", "11! - 11 . 8 . 6 . | 10! - 10 . 8 . 5 . | 9! - 9 . #7 . 5 . | 8 - 10 - 12 - - . | 13! - 13 . 11 . 8 . | 12! - 12 . 10 . 8 . | 11 - 9 - #7 - 9 - | 8! . 8! . . . . .",
    at=9, octave=3, pan=.15, short=.8, under="trumpet")
song.melody("accordion", "5 . 5 7 - 10 7 - | 9 . 9 7 - 9 11 - | 11 - 9 7 - 6 - 4 | 5 - 7 - 10 - - . | 11 . 11 8 - 11 13 - | 12 - 10 8 - 5 - 8 | 9 . 9 #7 - 9 11 - | 9 - #7 - 5 - - .", at=17, octave=4, pan=-.1, short=.8, under="accordion")
song.melody("accordion", ". . . . 12 11 10 9 | . | . . . . 11 10 9 8 | .", at=10, octave=4, level=-5, pan=-.3, leads=False, short=.8)
song.melody("trumpet", ". . . . . . 10 . | . . . . . . 9 .", at=20, octave=3, level=-5, pan=.2, short=.6, leads=False)
song.chords("nylon guitar", "..*...*.", center=60, level=-6, pan=.4, short=.5, strum=.008)
song.chords("piano", "..*o..*o", "9-24", center=64, level=-9, pan=-.4, short=.5)
song.bass("bass guitar", "1...5.5. | 1...5.>.", level=0, short=.8)
song.drums("""
    kick        x...x...
    conga       ..x...xx
    slap conga  o..oo...
    guiro       x.xxx.xx
    cowbell     x...x..."""
    , fill="""
    kick        x...x...
    timbale     x.xxxxxX
    guiro       x.xx....""", level=-6)
