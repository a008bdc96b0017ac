"""The lion dances up the street: shawm and fiddle, a dulcimer like a string of crackers, and a drum as big as the cart it rides on."""
song = Song("D major", 118,
    "Iadd9 | Iadd9 | vi7 | vi7 | ii7 | V | vi7 | V5",
    "Iadd9 | Iadd9 | vi7 | vi7 | ii7 | V | vi7 | V5",
    "Iadd9 | Iadd9 | vi7 | vi7 | ii7 | V | vi7 | V5", swell={1: 1, 9: .9, 17: 1.05})

lion = "5^ - 5 6 8 - 6 5 | 3 - 5 6 5^ - - . | 6 - 6 8 10 - 8 6 | 5 - 6 8 6 - - . | 9 - 9 10 9 - 8 6 | 9 - 6 5 2 - 3 5 | 6 - 5 6 8 - 6 5 | 5^ - - - - . . ."
song.melody("shawm", lion, octave=4, pan=.1)
song.melody("dulcimer", "8 5 8 9 10 - 9 8 5 6 8 6 5 - - - | 3 5 6 8 6 5 3 2 5 - - - . . . . | 6 8 10 8 6 8 6 5 3 5 6 8 6 - - - | 10 9 8 6 8 6 5 3 6 - - - . . . .",
    "9 10 9 8 6 8 9 10 9 8 6 5 6 - - - | 9 8 6 5 2 3 5 6 5 - - - . . . . | 8 10 8 6 5 6 8 6 3 5 6 8 10 - - - | 12 10 9 8 9 - - - 5 6 8 9 10 - 9 -", at=9, octave=4, pan=-.15, short=1.2)
song.melody("fiddle", ". | . . . . 5 - 6 8 | . | . . . . 6 - 8 10 | . | . . . . 5 - 3 2 | . | .", at=9, octave=4, level=-4, pan=.25)
song.melody("shawm", lion, at=17, octave=4, pan=.1)
song.melody("fiddle", lion, at=17, octave=4, level=-4, pan=.3)
song.chords("dulcimer", "a.bcd.cb", center=62, level=-6, pan=-.3, short=1.3)
song.chords("pizzicato", "*.*.*.**", "9-24", center=55, level=-9, pan=.3)
song.bass("cello", "1...1.5.", lowest=36, level=-5, short=.6)
song.melody("taiko", "1 . . 1 1 . 1 . | 1 . . 1 1 1 1 1 |" * 12, octave=2, level=-4, room=.4, leads=False)
song.drums("""
    low tom     x..xx.x.
    stick       x.xxx.xx
    china       x......."""
    , fill="""
    low tom     x.xxxxxX
    china       x.x.x.xx""", level=-8, pan=.1)
