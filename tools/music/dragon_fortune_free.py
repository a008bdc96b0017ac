"""The dragon itself: the lion's dance over the roofs, firecrackers on every second step."""
song = Song("D major", 138, "Iadd9 | vi7 | ii7 | V | Iadd9 | vi7 | ii7 | V5", swell={1: .97, 8: 1.08})

song.melody("shawm", "5 5 6 8 9 - 8 6 | 6 - 5 3 5 - - . | 6 6 8 9 11 - 9 8 | 9 - 6 5 2 - - . | 8 8 9 10 12 - 10 9 | 10 - 8 6 8 - - . | 9 - 8 6 8 - 6 - | 5 - 9 - 5! - . .", octave=4, pan=.1, short=.85, under="fiddle")
song.chords("dulcimer", "acbdacbd | abcdabcd", center=64, level=-2, pan=-.3, short=1.1)
song.chords("pizzicato", "*.***.**", center=57, level=-5, pan=.3, short=.5)
song.bass("cello", "1.1.5.1.", lowest=36, level=-2, short=.6)
song.melody("taiko", "1 . 1 1 1 . 1 . | 1 . 1 1 1 1 1 1 |" * 4, octave=2, level=-2, leads=False)
song.drums("""
    low tom     x.xxx.xx
    stick       xxx.xxx.
    china       x...x..."""
    , fill="""
    low tom     xxxxxxxX
    china       x.x.x.xx""", level=-7, pan=.1)
