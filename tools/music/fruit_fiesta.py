"""A fruit stall with its feet in the sea: steel drums in thirds, a flute, and a bass that never puts its weight on one leg."""
song = Song("F major", 112,
    "I | IV | V7 | I | I | IV | V7 | I",
    "vi | iii | IV | I | IV | I | II7 | V7",
    "I | IV | V7 | I | I | IV | V7 | I", swing=.08, swell={1: .96, 9: .94, 17: 1.05})

pan = "5 - 5 3 - 5 8 -"
stall = [pan, up(pan, 1), up(pan, 2), "8 - - - . . . .", "10 - 10 8 - 10 12 -", "11 - 11 8 - 6 8 -", "9 - 7 5 - 7 9 -", "8 - - 5 8 - . ."]
for bar in 1, 17:
    song.melody("steel drums", *stall, at=bar, octave=4, pan=-.15, short=1, under="steel drums")
song.melody("flute", "10 - - 8 6 - - . | 10 - - 7 5 - - . | 8 - - 6 4 - - . | 5 - 6 8 10 - - . | 11 - - 10 8 - 6 - | 10 - - 8 5 - - . | 9 - 8 - 6 - #4 - | 5 - 7 - 9 - 11 -", at=9, octave=4, pan=.15)
song.melody("marimba", ". . . . . 8 10 8 | . . . . . 7 9 7 | . . . . . 6 8 6 | .", at=9, octave=4, level=-5, pan=-.3, leads=False)
song.melody("flute", "12 - - - | 13 - - - | 11 - - - | 10 - - - | 12 - - - | 13 - - - | 11 - - - | 10 - - .", at=17, octave=4, level=-7, pan=.3)
song.chords("clean guitar", "..*...*. | ..*..**.", center=62, level=-6, pan=.4, short=.5, strum=.006)
song.chords("marimba", "abcbabcb", center=58, level=-9, pan=-.4)
song.bass("bass guitar", "1..5..8. | 1..5..>.", level=0, short=.8)
song.drums("""
    kick        x...x...
    stick       ...x..x.
    conga       ......xx
    slap conga  ..x.....
    shaker      xoxoxoxo"""
    , fill="""
    kick        x...x...
    timbale     ..x.xxxX""", level=-6)
