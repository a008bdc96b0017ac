"""Wind from the side, lemonade on deck: an alto saxophone in white trousers, an electric piano, soft waves."""
song = Song("A major", 100,
    "IVmaj7 | iii7 | ii7 | Imaj7 | IVmaj7 | iii7 VI7 | ii7 | V7sus4",
    "vi7 | V | IVmaj7 | I/3 | ii7 | iii7 | IVmaj7 | V7sus4", swing=.1, grid=4, swell={1: .94, 9: 1, 14: 1.06, 16: .98})

song.melody("alto sax", "10 - - 8 6 - - . | 7 - 9 7 5 - - . | 6 - 8 6 4 - 6 8 | 7 - - - 5 - . . | 10 - - 11 10 - 8 - | 9 - 7 - #8 - 10 - | 9 - 8 - 6 - 4 - | 5 - - - - - . .", octave=3, pan=-.1, room=.5)
song.melody("flute", "8 - - 10 12 - - 10 | 9 - - 7 9 - - . | 8 - - 6 10 - - 8 | 10 - - 8 5 - - . | 6 - 8 9 11 - 9 - | 9 - 7 - 5 - 7 - | 8 - 10 - 11 - 10 8 | 9 - - - 5 - - -", at=9, octave=4, pan=.1, under="flute", room=.5)
song.chords("electric piano", "*..*..*. | .*..*..*", center=60, level=-4, pan=.3)
song.chords("muted guitar", "..*.*..*..*.o.*.", center=64, level=-8, pan=-.4, short=.5)
song.chords("slow strings", "*-------", "9-16", center=66, level=-11, short=1, room=.6)
song.bass("fretless bass", "1..11.5. | 1..15.>.", level=-1)
song.drums("""
    kick    x.....x.x.......
    stick   ....x.......x...
    hat     x.x.x.xxx.x.x.x."""
    , fill="""
    kick    x.....x.x.......
    tom     ........x..x....
    low tom ............x.x.""", level=-7)
song.drums("shaker xoxxxoxx", level=-17, pan=.3)
