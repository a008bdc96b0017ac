"""First light under the trees: an oboe stretches, a flute has been up for hours, the horn is probably a deer."""
song = Song("D major", 78,
    "I | vi | IV | V | I | iii | IV | V", "ii | V | iii | vi | ii | IV | I/5 | V",
    "I | vi | IV | V | I | iii | IV | V", "ii | V | iii | vi | ii | IV | I/5 | V", beats=2, swell={1: .9, 9: 1, 17: .95, 25: 1.06, 32: .96})

wakes = "5 - - 8 - 7 | 6 - 5 3 - - | 4 - 6 8 - 9 | 9 - 8 7 - - | 10 - - 8 - 5 | 7 - 5 7 - 9 | 8 - 6 4 - 6 | 5 - - - - ."
hops = "9 - 11 13 - 11 | 12 - 9 7 - 9 | 10 - 12 14 - 12 | 13 - 10 8 - 10 | 11 - 9 6 - 9 | 8 - 11 13 - 11 | 12 - 10 8 - 10 | 9 - - - - ."
song.melody("oboe", wakes, octave=4, pan=-.1, room=.6)
song.melody("flute", hops, at=9, octave=4, pan=.15, room=.6)
song.melody("oboe", wakes, at=17, octave=4, pan=-.1, room=.6, under="clarinet")
song.melody("flute", hops, at=25, octave=4, pan=.15, room=.6, under="oboe")
song.melody("piccolo", ". . . . 12:13 12 | . | . . . 10:11 10 . | .", at=3, octave=5, level=-9, pan=.5, room=.8, leads=False)
song.melody("horn", "2 - - - - - | 2 - - - - - | 3 - - - - - | 3 - - - - - | 4 - - - - - | 4 - - - - - | 5 - - 3 - - | 2 - - - - .", at=25, octave=4, level=-6, pan=-.3, room=.7)
song.chords("harp", "abcdcb", center=60, level=-3, pan=.3, short=2, room=.5)
song.chords("slow strings", "*-----", "9-32", center=62, level=-9, short=1, room=.6)
song.bass("double bass", "1..5.. | 1.....", lowest=36, level=0, short=.9)
song.drums("triangle x..... | ......", level=-22, pan=-.3, room=.6)
