"""Things that many games show: data/art/symbols."""
from functools import partial

import goods
import spooky
import things as t
from kit import fitted

THINGS = {
    **{name: getattr(t, name) for name in "cherry lemon orange plum grapes melon strawberry apple banana pineapple coin chip gold_bar bag chest seven bar bell crown clock gift wheel clover horseshoe dice bolt trophy key".split()},
    "star": t.lucky_star, "heart": t.love, "shield": t.crest, "double_bar": partial(t.bar, color="#1B6E9E", count=2), "triple_bar": partial(t.bar, color="#8E1248", count=3),
    "diamond": t.gem, "emerald": partial(t.gem, color="{go}", cut="square"), "topaz": partial(t.gem, color="{amber}", cut="round"), "sapphire": partial(t.gem, color="#2E5BF0", cut="drop"),
    "ruby": partial(t.gem, color="{stop}", cut="heart"),
    **{name: getattr(goods, name) for name in "pizza burger cupcake donut ice croissant cake car train boat plane rocket balloon football glove disco maracas ticket chalice".split()},
    **{name: getattr(spooky, name) for name in "candle potion cauldron toadstool pumpkin lantern torch drum violin crystal_ball fortune_card horn pepper maple acorn night".split()},
}


def pictures():
    for name, draw in THINGS.items():
        yield "symbols/" + name, fitted(draw)
