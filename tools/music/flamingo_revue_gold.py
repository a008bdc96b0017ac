"""Gold from the ceiling: the mambo's tune with its hair up, celesta on every stair."""
song = Song("Eb major", 152, "I6 | VI7 | ii7 | V7 | I6 | IV | ii7 V7 | I6", swing=.2, swell={1: .95, 8: 1.06})

song.melody("muted trumpet", "5 . 5 . 8 . 5 . | 6 . 6 . #8 - 6 5 | 4 . 6 . 8 - 6 4 | 5 . 7 . 9 - 7 5 | 10 . 10 . 8 . 5 . | 11 . 11 . 8 - 6 8 | 9 . 8 . 7 . 9 . | 8! . . 8! . . . .", octave=4, pan=.1, short=.7, under="muted trumpet")
song.melody("celesta", ". . 12 10 8 10 12 - | . | . . 13 11 8 11 13 - | . | . . 12 10 8 10 12 - | . | . . . . 11 9 7 5 | .", octave=4, level=-5, pan=-.3, short=1.4, leads=False)
song.melody("trombone", "1 - - - | 3 - #1 - | 2 - 4 - | 5 - 4 - | 3 - 1 - | 4 - 6 - | 4 - 2 - | 3 . 3! .", octave=3, level=-6, pan=-.2)
song.chords("piano", "..*..*.. | .*...*.*", center=63, level=-5, pan=.35, short=.6)
song.bass("double bass", "1.3.5.>. | 1.5.3.>.", level=0)
song.drums("""
    ride        x.xxx.xx
    pedal       ..x...x.
    kick        x...x..."""
    , fill="""
    ride        x...x...
    snare       ..x.xxxX""", kit="jazz", level=-7)
