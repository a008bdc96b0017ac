"""The fair after midnight: the clarinet's stroll of `lobby` as a bossa nova, for those who stayed."""
song = Song("F major", 84,
    "Imaj7 | vi7 | ii7 | V7 | iii7 | VI7 | ii7 | V7",
    "IVmaj7 | iv6 | iii7 | VI7 | II7 | ii7 | I6 VI7 | ii7 V7", swell={1: .92, 9: 1, 13: 1.05, 16: .95})

song.melody("flute", ". 5 6 8 - 6 5 - | 6 - - 5 3 - - . | . 4 6 8 - 6 4 - | 5 - - 4 2 - - .",
    ". 5 7 9 - 7 5 - | 10 - - 9 #8 - - . | 9 - 8 6 4 - - - | 5 - - - . . . .", octave=4, pan=-.1, room=.6)
song.melody("vibraphone", "10 - - 9 8 - - 9 | 8 - - b6 9 - - - | 7 - - 5 9 - - 7 | #8 - - 6 10 - - -",
    "9 - 8 9 6 - #4 - | 4 - 6 8 9 - - 8 | 8 - 6 5 6 - #8 - | 9 - 6 - 7 - 5 -", at=9, octave=4, pan=.2, room=.5)
song.melody("flute", "8 - - - | 9 - - - | 9 - - - | 10 - - - | 9 - - - | 8 - - - | 8 - #8 - | 9 - 7 -", at=9, octave=4, level=-9, pan=-.3, room=.7, leads=False)
song.chords("nylon guitar", "*..*..*. | ..*..*..", center=57, level=-4, pan=-.3, short=1.4, strum=.009)
song.chords("slow strings", "*-------", center=62, level=-13, pan=.2, short=1, room=.6)
song.bass("double bass", "1--15--5 | 1--15->-", level=-2)
song.drums("stick ..x...x. | .x..x...\nkick x..ox..o", kit="brushes", level=-13, pan=.2)
song.drums("shaker xoxoxoxo", level=-18, pan=-.2)
