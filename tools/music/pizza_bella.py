"""The oven is hot, the aunts are dancing: a tarantella for mandolin, accordion and a tambourine that can't be stopped."""
song = Song("A minor", 144,
    "i | i | V7 | i | i | i | V7 | i | III | VII7 | III | VII7 | iv | i | V7 | i",
    "III | VII7 | VII7 | III | VI | III | V7 | V7 | III | VII7 | VII7 | III | VI | III | V7 | V7",
    "i | i | V7 | i | i | i | V7 | i | III | VII7 | III | VII7 | iv | i | V7 | i", beats=2, swell={1: .96, 17: .9, 25: 1, 33: 1.05})

dance = """8 #7 8 9 8 9 | 10 - 8 5 - - | 9 8 9 11 10 9 | 10 - - 8 - - | 8 #7 8 9 8 9 | 10 - 12 10 - 8 | 9 11 9 #7 9 #7 | 8 - - 8 - .
    10 9 10 12 - 10 | 11 10 9 11 - 9 | 10 9 10 12 - 10 | 9 8 7 9 - - | 11 10 11 13 - 11 | 12 11 10 8 - 10 | 9 10 9 #7 8 9 | 8 - - 8! - ."""
song.melody("mandolin", dance, octave=4, pan=-.15, short=1)
aunts = "7 - - 10 - 9 | 9 - 8 6 - - | 9 - - 11 - 9 | 10 - 9 7 - - | 10 - - 13 - 12 | 12 - 10 7 - - | 11 - 9 #7 - 9 | 5 - 6 #7 - 9"
song.melody("accordion", aunts, at=17, octave=4, pan=.15)
song.melody("accordion", aunts, at=25, octave=4, pan=.15, under="clarinet")
song.melody("mandolin", "12 12 12 12 12 12 | 11 11 11 11 11 11 | 11 11 11 11 11 11 | 10 10 10 10 10 10 | 13 13 13 13 13 13 | 12 12 12 12 12 12 | 11 11 11 11 11 11 | 9 9 9 9 9 9", at=25, octave=4, level=-7, pan=-.3)
song.melody("mandolin", dance, at=33, octave=4, pan=-.15, short=1, under="mandolin")
song.melody("accordion", dance, at=33, octave=4, level=-5, pan=.2, short=.7)
song.chords("nylon guitar", "*.**.*", center=57, level=-6, pan=.35, short=.6, strum=.008)
song.bass("double bass", "1--5--", level=-1, short=.8)
song.drums("tambourine XooXox | XoxXoo\nkick x.....", level=-9, pan=-.2)
