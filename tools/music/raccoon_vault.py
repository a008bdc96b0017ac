"""Soft paws on marble: a muted trumpet looks round the corner, a vibraphone holds the lamp, the bass has the map."""
song = Song("D minor", 126,
    "i | i | i | i | iv7 | iv7 | i | V7",
    "VI7 | V7 | i | i | iih7 | V7 | i | V7", swing=.3, swell={1: .9, 8: 1, 9: .96, 14: 1.06})

song.melody("muted trumpet", "8 . . 7 8 . . . | . . 5 7 8 - - . | 10 . . 9 10 . . . | . . 8 7 5 - - . | 11 . . 10 11 . . . | . . 8 10 11 - - . | 10 - 8 - 5 - 3 - | #7 - - - . . . .",
    "10 - - 11 10 - 8 - | 9 - - 11 9 - #7 - | 8 - - 9 10 - 8 - | 12 - - - . . . . | 11 - 9 - 8 - 6 - | #7 - 9 - 11 - 9 - | 8 . . 7 8 . . . | . . 5 #7 9 - - .", octave=4, pan=-.1, short=.8)
song.melody("vibraphone", ". . . . . 5 . 8 | . | . . . . . 8 . 10 | .", at=1, octave=4, level=-4, pan=.3, leads=False, short=1.2)
song.melody("vibraphone", "12 10 8 7 5 3 . .", at=12, octave=4, level=-3, pan=.3, leads=False, short=1.2)
song.chords("vibraphone", "...*.... | ......*.", "5-16", center=62, level=-6, pan=.3)
song.chords("pizzicato", "..*...*.", center=57, level=-8, pan=-.35, short=.4)
song.bass("double bass", "1.3.5.>. | 1.5.3.>.", level=1)
song.drums("ride x.xxx.xx\npedal ..x...x.\nstick ...o....", kit="jazz", level=-10, pan=.1)
song.drums("clap ..x...x.", level=-13, pan=-.2)
