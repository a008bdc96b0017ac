"""Over the roofs: brass with its fists on its hips, strings that run alongside, the city below."""
song = Song("Bb major", 126,
    "I | bVI | bVII | I | I | vi | ii7 V7 | I",
    "IV | I | vi | iii | IV | bVI | bVII | V7",
    "I | bVI | bVII | I | I | vi | ii7 V7 | I", swell={1: 1, 9: .9, 16: 1.02, 17: 1.06})

cape = "1 - - 5 - - 6 5 | 8 - - b6 - - 8 - | 9 - - 8 b7 - 9 - | 8 - - - 5 - - . | 1 - - 5 - - 8 9 | 10 - - 9 8 - 6 - | 6 - 9 - 7 - 9 - | 8 - - - . . . ."
for bar in 1, 17:
    song.melody("trumpet", cape, at=bar, octave=4, pan=-.15, under="trumpet", room=.5)
song.melody("strings", "6 - - - 8 - 9 - | 10 - - 9 8 - 5 - | 6 - - - 10 - 9 - | 7 - - 8 5 - - - | 6 - 8 - 11 - 10 8 | b10 - - 9 8 - b6 - | 9 - - b7 11 - 9 - | 9 - 7 - 5! - 5! 5!", at=9, octave=4, pan=.15, room=.5)
song.melody("trombone", ". . . . 5 - 8 - | . . . . 5! . 5! 8!", at=8, octave=3, level=-3, pan=.25, short=.7, leads=False)
song.chords("strings", "abcbabcbabcbabcb", center=64, level=-5, pan=.3, short=.6)
song.chords("brass", "*..*..*. | *.......", "1-8 17-24", center=57, level=-7, pan=-.3, short=.5)
song.chords("horn", "*-------", "9-16", center=57, level=-9, pan=-.3, short=1, room=.5)
song.bass("cello", "1.111.11", lowest=36, level=-1, short=.6)
song.drums("kick x.....x. | x.......", kit="orchestra", level=-9, room=.4)
song.drums("""
    kick    x..x..x.
    snare   ..x...x.
    hat     xoxoxoxo"""
    , fill="""
    kick    x...x...
    snare   x.xxxxxX""", kit="room", level=-6)
song.drums("crash X", "1 9 17", level=-12)
