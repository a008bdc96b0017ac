"""A small devil with a big fiddle: a dance that begins at a run, sighs for eight bars, and runs on."""
song = Song("E harmonic", 144,
    "i | i | V7 | i | iv | i | V7 | i",
    "VI | V7 | iv | i | VI | i/5 | V7 | V7",
    "i | i | V7 | i | iv | i | V7 | i", swell={1: 1, 9: .86, 16: 1, 17: 1.06})

run = "8 7 8 9 8 - 5 - | 10 9 10 11 10 - 8 - | 11 10 9 8 7 - 9 - | 8 - 8 - 8 - . . | 11 10 11 12 11 - 8 - | 10 9 8 9 10 - 8 - | 9 11 9 7 5 - 7 - | 8 - 5 - 8! - . ."
song.melody("fiddle", run, octave=4, pan=-.1, short=.8)
song.melody("clarinet", "10 - - - 8 - 6 - | 9 - - - 7 - 5 - | 8 - - 9 11 - 8 - | 10 - - 8 5 - - . | 8 - 10 - 13 - 12 10 | 12 - - 10 8 - 5 - | 11 - 9 - 7 - 9 - | 5 7 9 11 9 7 5 7", at=9, octave=4, pan=.15)
song.melody("fiddle", run, at=17, octave=5, pan=-.1, short=.8)
song.melody("clarinet", run, at=17, octave=4, level=-3, pan=.2, short=.8)
song.chords("dulcimer", "acbcacbc | acbcabcd", center=62, level=-3, pan=.3, short=1.2)
song.chords("strings", ".*.*.*.*", "1-8 17-24", center=58, level=-6, pan=-.35, short=.4)
song.chords("tremolo strings", "*-------", "9-16", center=60, level=-9, pan=-.2, short=1)
song.bass("double bass", "1.5.1.5. | 1.5.1.>.", level=0, short=.6)
song.drums("tambourine x.o.x.oo\nkick x...x...", level=-11, pan=.1)
