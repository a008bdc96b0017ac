"""Last round: trumpets on their toes, a bass that hits below, strings for the one who gets up again."""
song = Song("E minor", 104,
    "i | i | VII | i | i | i | VI | V7",
    "VI VII | i | VI VII | i | iv | i | VI | V7", grid=4, swing=.1, swell={1: .98, 9: 1, 16: 1.06})

song.melody("trumpet", "5 . 5 8 - 7 8 - | . . 5 7 8 - - . | 9 . 9 11 - 9 7 - | 8 - - - . . . . | 5 . 5 8 - 7 8 - | . . 8 9 10 - - . | 10 . 10 8 - 6 8 - | 9 - - #7 5 - - .", octave=4, pan=-.1, short=.8, under="brass")
song.melody("strings", "10 - - - 11 - - - | 12 - - 10 8 - - . | 10 - - - 11 - - - | 12 - - - 8 - - . | 11 - 10 8 11 - 13 - | 12 - 10 8 5 - 8 - | 10 - - 8 6 - 8 - | #7 - 9 - 11 - 9 -", at=9, octave=4, pan=.1, room=.5)
song.melody("trumpet", ". . . . . 5! 8! . | .", at=10, octave=4, level=-3, pan=-.2, short=.7, leads=False)
song.melody("trumpet", ". . . . . 5! 8! .", at=12, octave=4, level=-3, pan=-.2, short=.7, leads=False)
song.chords("muted guitar", "*..**.*..*.**.*.", center=62, level=-6, pan=-.4, short=.5)
song.chords("organ", "*...*.*.", center=60, level=-9, pan=.35, short=.7)
song.bass("bass guitar", "1..1..1.5..17.>. | 1..1..1.8..75.>.", level=1, short=.8)
song.drums("""
    kick    x..x..x...x.....
    snare   ....X..o.o..X..o
    hat     x.x.x.x.x.x.x.xx"""
    , fill="""
    kick    x..x..x.........
    snare   ....X...x.xxxxXX""", kit="room", level=-3)
