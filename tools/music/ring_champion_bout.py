"""Gloves up: the same two notes from left and right, and a drum that lands."""
song = Song("E minor", 128, "i | i | VII | VII | VI | VI | V7 | V7", grid=4, swell={1: .96, 8: 1.08})

song.melody("trumpet", "5! . 5 8! - 7 8 - | . . . 5:5 8! - . . | 9! . 7 9! - 8 9 - | . . . 7:7 9! - . . | 10! . 8 10! - 8 6 - | . . . 8:8 10! - . . | 11 - 9 - #7 - 9 - | 11! . 11! . 11! . . .", octave=4, pan=-.1, short=.75, under="brass")
song.chords("strings", "*.***.**", center=57, level=-4, pan=.3, short=.45)
song.chords("organ", "*..*..*.", center=60, level=-9, pan=-.35, short=.5)
song.bass("bass guitar", "11.11.1. | 11.11.5>", level=1, short=.6)
song.melody("taiko", "1 . . 1 . . 1 . | 1 . . 1 . 1 1 1 |" * 4, octave=2, level=-5, leads=False)
song.drums("""
    kick        x..x..x.x..x....
    snare       ....X.......X..o
    hat         x.x.x.x.x.x.x.x."""
    , fill="""
    kick        x..x..x.........
    snare       ....X...xxxxxxXX""", kit="room", level=-3)
