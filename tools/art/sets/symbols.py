"""Things that many games show: data/art/symbols."""
from functools import partial

import goods
import spooky
import things as t
from kit import fitted

def these(where, *names): return {name: getattr(where, name) for name in " ".join(names).split()}


THINGS = {
    **these(t, "cherry lemon orange plum grapes melon strawberry apple banana pineapple coin chip gold_bar bag chest seven bar bell crown clock gift wheel",
            "clover horseshoe dice bolt trophy key"),
    "star": t.lucky_star, "heart": t.love, "shield": t.crest, "double_bar": partial(t.bar, color="#1B6E9E", count=2), "triple_bar": partial(t.bar,
        color="#8E1248", count=3),
    "diamond": t.gem, "emerald": partial(t.gem, color="{go}", cut="square"), "topaz": partial(t.gem, color="{amber}", cut="round"), "sapphire": partial(t.gem,
        color="#2E5BF0", cut="drop"),
    "ruby": partial(t.gem, color="{stop}", cut="heart"),
    **these(goods, "pizza burger cupcake donut ice croissant cake car train boat plane rocket balloon football glove disco maracas ticket chalice"),
    **these(spooky, "candle potion cauldron toadstool pumpkin lantern torch drum violin crystal_ball fortune_card horn pepper maple acorn night"),
}


def pictures():
    for name, draw in THINGS.items():
        yield "symbols/" + name, fitted(draw)
