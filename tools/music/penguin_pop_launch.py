"""Three, two, one, penguin: a bassoon counts down, a snare rolls, a celesta falls asleep in mid-air."""
song = Song("G major", 120, "I | I | ii7 | V7 | IV | iv6 | I | V7", swing=.15, swell={1: .92, 8: 1.08})

song.melody("bassoon", "8 . 7 . 5 . 3 . | 8 . 5 . 3 . . . | 9 . 8 . 6 . 4 . | 7 . 5 . 2 . . . | 8 . 6 . 4 . 6 . | 8 . b6 . 4 . b6 . | 5 . 8 . 10 . 8 . | 7 . 9 . 11! . . .", octave=3, pan=-.15, short=.6)
song.melody("celesta", ". . . . . 12 10 8 | .", at=2, octave=4, level=-4, pan=.3, short=1.5, leads=False)
song.melody("celesta", ". . . . . 11 9 7 | .", at=4, octave=4, level=-4, pan=.3, short=1.5, leads=False)
song.chords("pizzicato", "*...*.*.", center=62, level=-2, pan=.3, short=.5)
song.bass("double bass", "1...1... | 1...5.>.", lowest=36, level=0, short=.7)
song.drums("snare oooooooo | ooooxooo", kit="brushes", level=-9)
song.drums("sleigh bells x...x...", level=-14)
