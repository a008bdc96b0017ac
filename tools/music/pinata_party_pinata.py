"""Hit it! The birthday cumbia at full speed, trumpets in front, sticks on everything."""
song = Song("A minor", 126, "i | i | V7 | V7 | iv | i | V7 | i", swing=.04, swell={1: .97, 8: 1.08})

song.melody("trumpet", "8 . 8 5 - 8 10 - | 12 . 10 8 - - . . | #7 . #7 5 - #7 9 - | 11 . 9 #7 - - . . | 11 . 11 8 - 11 13 - | 12 . 10 8 - 10 12 - | 11 9 #7 9 11 - 9 - | 8! . 8! . 8! . . .", octave=3, pan=-.1, short=.75, under="trumpet")
song.chords("accordion", "..*o..*o", center=66, level=-3, pan=.3, short=.5)
song.chords("nylon guitar", "..*...*.", center=60, level=-6, pan=-.4, short=.5, strum=.008)
song.bass("bass guitar", "1...5.5. | 1...5.>.", level=0, short=.8)
song.drums("""
    kick        x...x...
    conga       ..x...xx
    guiro       x.xxx.xx
    cowbell     x.x.x.x."""
    , fill="""
    kick        x...x...
    timbale     xxxxxxxX
    guiro       x.xx....""", level=-4)
