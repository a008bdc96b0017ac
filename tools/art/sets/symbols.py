"""Things that many games show: data/art/symbols."""
import goods
import spooky
import things as t
from kit import fitted

THINGS = {
    **{name: getattr(t, name) for name in ("cherry", "lemon", "orange", "grapes", "melon", "pineapple", "clock", "clover", "gift", "trophy")},
    "star": t.lucky_star, "maracas": goods.maracas, "night": spooky.night,
}


def pictures():
    for name, draw in THINGS.items():
        yield "symbols/" + name, fitted(draw)
