"""Double or nothing: the back room holds its breath, only the bass walks, and a muted trumpet asks twice."""
song = Song("C minor", 116, "i7 | i7 | iv7 | i7 | iih7 | V7 | i7 | iih7 V7", swing=.32, swell={1: .9, 5: 1, 8: 1.06})

song.melody("muted trumpet", ". 5 8 7 - 5 3 - | 5 - - . . . . . | . 6 8 11 - 8 6 - | 8 - - 7 5 - . . | . 4 6 8 - 6 9 - | 11 - 9 - #7 - 5 - | 8 - - - . . . . | .", octave=4, pan=.1, room=.5)
song.melody("vibraphone", ". . . . 10 - 12 - | . | . . . . . . . . | . . . . 10 - 8 - | .", at=2, octave=4, level=-6, pan=-.35, leads=False, short=1.4)
song.melody("piano", ". . . . 8 9 10 11", at=7, octave=4, level=-5, pan=-.2, leads=False)
song.bass("double bass", "1.3.5.>. | 1.5.3.>.", level=1)
song.drums("ride x.xxx.xx\npedal ..x...x.", kit="brushes", level=-8, pan=.1)
song.drums("clap ..o...o.", "5-8", kit="brushes", level=-12)
