"""A ballroom under the mountain: every stone has a light of its own, and a celesta counts them in waltz time."""
song = Song("Eb major", 138,
    "I | I | V7 | V7 | ii7 | V7 | I | VI7 | ii7 | iv6 | I/5 | VI7 | II7 | V7 | I | I",
    "IV | IV | I | I | II7 | II7 | V7 | V7 | IV | iv6 | iii7 | VI7 | ii7 | V7 | I6 | V7", beats=3, swell={1: .92, 17: .96, 25: 1.06, 32: .96})

song.melody("celesta", "5 - 8 10 - 8 | 12 - - 10 - - | 5 - 9 11 - 9 | 7 - - 9 - - | 6 - 8 11 - 9 | 9 - - 7 - 5 | 8 - 10 8 - 5 | #8 - - 6 - -",
    "9 - 11 9 - 6 | b6 - 8 b6 - 4 | 5 - 8 10 - 12 | 10 - - #8 - - | 9 - #11 9 - 8 | 7 - 9 11 - 9 | 8 - 5 8 - 10 | 8 - - . . .", octave=5, pan=-.1, short=1.6, room=.6)
song.melody("strings", "8 - - - 6 8 | 11 - - 10 - 8 | 10 - - - 8 10 | 12 - - 10 - - | 9 - - - 8 9 | #11 - - 9 - 6 | 7 - - 9 - 11 | 9 - - - - .",
    "8 - - - 6 8 | b6 - - 8 - 9 | 7 - - 9 - 7 | #8 - - 10 - - | 11 - 9 6 - 8 | 9 - 7 5 - 7 | 8 - - 5 - 3 | 5 - 7 9 - 11", at=17, octave=4, pan=.1, room=.5)
song.melody("glockenspiel", ". . . 10 12 15 | . | . | . . . 9 11 14 | .", at=18, octave=5, level=-9, pan=.4, room=.6, leads=False)
song.chords("harp", "abcdcb", center=58, level=-3, pan=.3, short=2, room=.5)
song.chords("pizzicato", "..*.*.", center=62, level=-5, pan=-.3, short=.5)
song.chords("slow strings", "*-----", "9-32", center=62, level=-11, short=1, room=.6)
song.bass("double bass", "1..... | v.....", level=-1)
song.drums("triangle x..... | ......", level=-19, pan=.3, room=.6)
