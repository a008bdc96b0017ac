"""A current takes the ship along: the flute's find over a harp that hurries, and a soft drum for the keel."""
song = Song("D major", 104, "Imaj7 | IVmaj7 | vi7 | IVmaj7 | iii7 | vi7 | ii7 | V7sus4", swell={1: .92, 8: 1.06})

song.melody("flute", "5 - 7 - 10 - 9 7 | 8 - 10 - 8 - 6 - | 5 - 8 - 10 - 8 - | 6 - - - 8 - . . | 7 - 9 - 10 - 12 - | 10 - 8 - 6 - 8 - | 9 - 8 - 6 - 4 - | 5 - 8 - 9 - - -", octave=4, pan=.1, room=.7)
song.melody("cello", "3 - - - | 3 - - - | 5 - - - | 4 - - - | 5 - - - | 5 - - - | 6 - - - | 5 - - -", octave=3, level=-3, pan=-.2, room=.6, short=1)
song.chords("harp", "abcdefedcbcdefed", center=60, level=0, pan=-.3, short=2, room=.6)
song.chords("voices", "*-------", center=66, level=-9, pan=.2, room=.8, short=1)
song.bass("fretless bass", "1..1..5. | 1..1..>.", lowest=33, level=-1, short=.9)
song.drums("kick x..x..x.\nshaker xoxoxoxo", kit="brushes", level=-11, room=.4)
song.drums("vibraslap x....... | ........ | ........ | ........", level=-20, pan=.4, room=.6)
