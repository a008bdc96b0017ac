"""The tile of a game that isn't there yet. Each game draws its own: `tile` in its theme."""
import scenes
import things
from house import framed
from kit import placed


def soon(p):
    scenes.sky(p, "#7A5AE0", "#3A1F8A", "#1D1147")
    p.rays(256, 256, 440, "#FFFFFF", 0.34)
    placed(lambda p: things.gift(p, "{haze}"), 54, 60, 1.7)(p)


def pictures():
    yield "tiles/coming_soon_empty", framed(soon)
