"""Three wishes and a dance: violins that all know the same story, a flute out of the lamp, coins on a sash."""
song = Song("D harmonic", 126,
    "i | i | iv | V7 | i | iv | V7 | i",
    "VI | V7 | VI | V7 | iv | i | V7 | V7",
    "i | i | iv | V7 | i | iv | V7 | i", swell={1: 1, 9: .92, 17: 1.05})

dance = "5:6 5 4 3 5 - 8 - | 8:9 8 7 6 5 - - . | 6:7 6 5 4 6 - 8 - | 9:10 9 8 7 9 - - . | 10:11 10 9 8 10 - 12 - | 11:12 11 10 9 8 - 6 - | 7 8 9 11 9 8 7 5 | 8 - 5 - 8! - . ."
song.melody("violin", dance, octave=4, pan=-.15)
song.melody("strings", dance, octave=4, level=-4, pan=.2)
song.melody("flute", "10 - - 11 10 - 8 - | 9 - 8 7 9 - - . | 8 - 10 8 6 - 8 - | 7 - 6 5 7 - - . | 6 - 8 11 8 - 6 - | 5 - 8 10 8 - 5 - | 4 5 7 9 11 - 9 7 | 5 6 7 8 9 10 11 12", at=9, octave=4, pan=.1, room=.7)
song.melody("violin", dance, at=17, octave=5, pan=-.15)
song.melody("strings", dance, at=17, octave=4, level=-3, pan=.2)
song.melody("sitar", ". . . . . 8 7 5 | .", at=10, octave=4, level=-4, pan=.35, leads=False)
song.chords("sitar", "a..ba.c.", "9-16", center=57, level=-6, pan=.35, short=1.2)
song.chords("nylon guitar", "*..o*.o.", center=57, level=-6, pan=-.35, short=.6, strum=.007)
song.bass("double bass", "1..1..5. | 1..11.>.", level=-1, short=.75)
song.drums("""
    low conga   x...x...
    slap conga  ..x...x.
    high bongo  .o.x.o.o
    tambourine  x.xxx.xx"""
    , fill="""
    low conga   x..xx.x.
    high bongo  .x.x.xxX""", level=-5)
