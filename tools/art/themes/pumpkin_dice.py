"""Pumpkin Dice: harvest at dusk, lanterns on the fence."""
from functools import partial

import scenes
import spooky
import things
from bingo import Look
from kit import *
from letters import word

folder, tile_name = "slots/virarazar25", "pumpkin_dice"
look = Look("#F07A1E", "#3FA07A", ink="#2A1030", panel=("#3A1A3E", "#5E2A3E"), card=("#FFF6E2", "#F2D8A8"), frame=("#F0B070", "#A8602E", "#5E2E22"))
symbols = {name: getattr(spooky, name) for name in "lantern cauldron acorn crow scarecrow pumpkin".split()} | {"leaf": spooky.maple, "moon": spooky.night,
    "dice": things.dice, "strawberry": things.strawberry, "wheel": things.wheel}

pictures = {f"die_{dots}": (240, 240) for dots in range(1, 7)}


def die(p, dots):
    p.solid(rect(20, 20, 200, 200, 44), "#FFF6E2")
    places = {1: "5", 2: "19", 3: "159", 4: "1379", 5: "13579", 6: "134679"}[dots]
    for place in map(int, places):
        p.add(circle(120 + ((place - 1) % 3 - 1) * 54, 120 + ((place - 1) // 3 - 1) * 54, 21), "#F07A1E")


globals().update({f"die_{dots}": partial(die, dots=dots) for dots in range(1, 7)})

def background(p):
    scenes.sky(p, "#2A2068", "#A8508A", "#FF9A5A", "#FFD88A")
    scenes.stars(p, 21, 60, 360); scenes.moon(p, 560, 230, 96)
    for x, y, size in ((1280, 190, 1.7), (1640, 330, 1.3), (820, 330, 1.2)): scenes.cloud(p, x, y, size, "#FFD8C8", 0.5)
    scenes.hills(p, 800, 190, ("#B8604E", "#7A3A4A"), 5); scenes.hills(p, 900, 120, ("#D89A3A", "#9A5A2E"), 9)
    for i in range(26):
        p.add(path(f"M{i * 80} 1125Q{1000 + (i * 80 - 1000) * 0.6:.0f} 960 {1000 + (i * 80 - 1000) * 0.36:.0f} 868"), "none", "#8A4E2A", 9, 0.45)
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            for i in range(5):
                p.solid(rounded(7, (i * 88 - 20, 800), (i * 88 + 6, 768), (i * 88 + 32, 800), (i * 88 + 32, 1080), (i * 88 - 20, 1080)), WOOD, line=5)
            for y in (850, 960): p.solid(rect(-20, y, 420, 34, 8), WOOD, line=5)
            for x, y, size in ((20, 560, 0.9), (220, 640, 0.66)):
                p.glow(x + 120 * size, y + 140 * size, 240 * size, "#FFC04A", 0.6)
                placed(spooky.lantern, x, y, size)(p)
            for x, y, size in ((60, 900, 0.9), (250, 960, 0.7), (-40, 980, 0.6)): placed(spooky.pumpkin, x, y, size)(p)


def sign(p):
    with p.joined():
        p.solid(rounded(18, (80, 26), (680, 32), (692, 142), (68, 138)), WOOD)
        for x, turn in ((90, -20), (672, 24)):
            with p.at(x - 50, 34, 0.42): spooky.maple(p, "#FF7A2A")
    word(p, "PUMPKIN DICE", 380, 86, 56, ("#FFF6B0", "#FFB02E", "#F06A1E"), 24, 7, 490)


def figure(f):
    f.person("#3F8A6A", "#8A4E2A", "#5E2E22", "#FFF2D0",
        front=lambda p: [p.solid(box(x, y, 26, 26, 4), c, line=2) for x, y, c in ((160, 330, "{gold}"), (222, 356, "{stop}"))],
        hold=placed(things.dice, -38, -86, 0.34))
    with f.part("head", (190, 262)) as p: placed(lambda p: spooky.pumpkin(p, False), 72, 46, 0.98)(p)
    f.face((150, 230), 158, 22, "#FF8C28", iris="#2F8A4A", mouth=(190, 204, 60))


def tile(p, figure):
    scenes.sky(p, "#3A2A7A", "#E0705A", "#FFC46A")
    p.rays(256, 260, 440, "#FFF0A0", 0.5); scenes.moon(p, 110, 100, 50)
    placed(spooky.pumpkin, 50, 70, 1.7)(p)
    placed(things.dice, 20, 330, 0.66)(p); placed(lambda p: things.dice(p, "{haze}", "#FFFFFF"), 330, 330, 0.66, 8)(p)
