"""Below the dance floor: the fiddle's run for those who sing basses, and a drum with horns."""
song = Song("E harmonic", 132, "i | i | V7 | i | iv | i | V7 | V7", swell={1: .95, 8: 1.08})

song.melody("fiddle", "8 7 8 9 8 - 5 - | 10 9 10 11 10 - 8 - | 11 10 9 8 7 - 9 - | 8 - 5 - 8 - . . | 11 10 11 12 11 - 8 - | 10 9 8 9 10 - 8 - | 9 11 9 7 5 - 7 - | 9 - 7 - 5! - . .", octave=4, pan=-.1, short=.75)
song.melody("trombone", "1 - - - | 3 - 1 - | 2 - 4 - | 3 - 1 - | 4 - 1 - | 3 - 5 - | 4 - 2 - | 5 - 4 -", octave=3, level=-3, pan=.25, short=.9)
song.chords("voices", "*-------", center=57, level=-5, short=1, room=.7)
song.chords("strings", ".*.*.*.*", center=60, level=-5, pan=-.35, short=.4)
song.bass("double bass", "1.1.5.1. | 1.1.5.>.", level=1, short=.6)
song.melody("taiko", "1 . . 1 1 . 1 . |" * 8, octave=2, level=-4, leads=False)
song.drums("tambourine x.o.x.oo\nkick x...x...", level=-9)
