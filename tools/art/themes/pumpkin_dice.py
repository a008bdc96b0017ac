"""Pumpkin Dice: harvest at dusk, lanterns on the fence."""
from functools import partial

import places
import scenes
import slots
import spooky
import things
from bingo import Look
from kit import *

folder = "slots/pumpkin_dice"
look = Look("#F07A1E", "#3FA07A", ink="#2A1030", panel=("#3A1A3E", "#5E2A3E"), card=("#FFF6E2", "#F2D8A8"), frame=("#F0B070", "#A8602E", "#5E2E22"))
symbols = {name: getattr(spooky, name) for name in "lantern cauldron acorn crow scarecrow pumpkin".split()} | {"leaf": spooky.maple, "moon": spooky.night,
    "dice": things.dice, "strawberry": things.strawberry, "wheel": things.wheel}
ribbons = "cauldron dice strawberry wheel"

pictures = {f"die_{dots}": (240, 240) for dots in range(1, 7)} | {"frame": slots.SLICED, "pedestal": (440, 140), "company": (400, 560)} | {f"place_{name}": PLACE for name in ("cauldrons", "strawberries", "wheel", "dice")}


def die(p, dots):
    p.solid(rect(20, 20, 200, 200, 44), "#FFF6E2")
    places = {1: "5", 2: "19", 3: "159", 4: "1379", 5: "13579", 6: "134679"}[dots]
    for place in map(int, places):
        p.add(circle(120 + ((place - 1) % 3 - 1) * 54, 120 + ((place - 1) // 3 - 1) * 54, 21), "#F07A1E")


globals().update({f"die_{dots}": partial(die, dots=dots) for dots in range(1, 7)})

def background(p):
    scenes.sky(p, "#2A2068", "#A8508A", "#FF9A5A", "#FFD88A")
    scenes.stars(p, 21, 60, 360); scenes.moon(p, 268, 452, 84)
    for x, y, size in ((1280, 190, 1.7), (1640, 330, 1.3), (820, 330, 1.2)): scenes.cloud(p, x, y, size, "#FFD8C8", 0.5)
    scenes.hills(p, 800, 190, ("#B8604E", "#7A3A4A"), 5); scenes.hills(p, 900, 120, ("#D89A3A", "#9A5A2E"), 9)
    for i in range(26):
        p.add(path(f"M{i * 80} 1125Q{1000 + (i * 80 - 1000) * 0.6:.0f} 960 {1000 + (i * 80 - 1000) * 0.36:.0f} 868"), "none", "#8A4E2A", 9, 0.45)
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            for i in range(5):
                p.solid(rounded(7, (i * 88 - 20, 800), (i * 88 + 6, 768), (i * 88 + 32, 800), (i * 88 + 32, 1080), (i * 88 - 20, 1080)), WOOD, line=5)
            for y in (850, 960): p.solid(rect(-20, y, 420, 34, 8), WOOD, line=5)
            for x, y, size in ((300, 650, 0.6),):
                p.glow(x + 120 * size, y + 140 * size, 240 * size, "#FFC04A", 0.6)
                placed(spooky.lantern, x, y, size)(p)
            for x, y, size in ((-40, 792, 0.56), (330, 800, 0.5)): placed(spooky.pumpkin, x, y, size)(p)


BARN = "#C8743E", "#98482E", "#5A2428"


def barn(p, low):
    """Its wall of boards, lanterns on a beam, and the evening in the gate."""
    places.planks(p, BARN, 15, 0, low)
    with places.niche(p, 1000, low, 620, 520, ("#5A3A8E", "#E0705A", "#FFC46A"), ("#E8B070", "#A8602E", "#5E2E22")):
        scenes.moon(p, 1110, low - 330, 46)
        p.add(blob((600, low, 1), (800, low - 150), (1010, low - 110), (1230, low - 170), (1400, low, 1)), ("#B8604E", "#7A3A4A"))
    p.solid(rect(-20, 40, 2040, 46, 8), WOOD, line=6)
    for x in (200, 520, 1480, 1800):
        p.glow(x, 200, 230, "#FFC04A", 0.7)
        placed(spooky.lantern, x - 84, 84, 0.7)(p)


def place_cauldrons(p):
    barn(p, 640)
    places.ground(p, 620, ("#E0A85A", "#A8682E", "#4A2430"))
    for x, y in ((340, 726), (670, 790), (1000, 818), (1330, 790), (1660, 726)): places.pool(p, x, y, 230, "#FFE9A0", 0.6)
    for x, y, size in ((1790, 800, 1.0), (1650, 880, 0.66)): placed(spooky.pumpkin, x, y, size)(p)
    places.edges(p, 0.4)


def place_strawberries(p):
    scenes.sky(p, "#7A4AA0", "#F08A6A", "#FFD08A")
    p.glow(1000, 700, 620, "#FFF0A0", 0.7)
    scenes.hills(p, 800, 170, ("#C8744E", "#8E4A4A"), 7); scenes.hills(p, 880, 110, ("#E0A83A", "#A86A2E"), 2)
    places.fence(p, 800)
    places.ground(p, 960, ("#A8A83A", "#6A7A2E", "#3A3A2E"))
    for x in (66, 1934): p.limb([(x, 1000), (x, 40)], 34, WOOD)
    for y, seed in ((196, 5), (486, 7)):
        places.vine(p, [(40, y + 30), (420, y - 6), (710, y + 14), (1000, y - 8), (1290, y + 14), (1580, y - 6), (1960, y + 30)], 15, "#8A5A2E", "#A8C83A", 88, seed)
    for x, y, size in ((1760, 870, 0.96), (1600, 940, 0.6)): placed(spooky.pumpkin, x, y, size)(p)


def place_wheel(p):
    """The fair after the harvest."""
    scenes.sky(p, "#2A2068", "#8A4A9A", "#F08A5A", "#FFD08A")
    scenes.stars(p, 5, 60, 420)
    p.rays(1000, 470, 1200, "#FFE9A0", 0.4, 20)
    scenes.hills(p, 830, 170, ("#9A5A4E", "#5E2E42"), 3)
    for x, color in ((150, "{stop}"), (470, "{gold}"), (1530, "{go}"), (1850, "{sky}")):                  # tents
        with p.at(x, 850):
            p.solid(rect(-120, -150, 240, 160, 8), "#FFF2D8", *((rect(k * 80 - 100, -160, 40, 180), color) for k in range(3)), line=6)
            p.solid(polygon((0, -300), (160, -140), (-160, -140)), color, line=6)
    for left, right in (((-20, 60), (700, 40)), ((1300, 40), (2020, 60))): scenes.bulbs(p, left, right, 90, 13, ("#FFE9A8", "#FF9A6A", "#8AE0B0"), 12)
    places.ground(p, 850, ("#C8884A", "#8A4E3A", "#3A1A30"))
    for x, y, size in ((1730, 850, 0.9), (1570, 930, 0.6)): placed(spooky.pumpkin, x, y, size)(p)


def place_dice(p):
    barn(p, 560)
    places.table(p, 520, "#E0702A")
    for x, y, size in ((60, 300, 0.9), (1730, 310, 0.9)): placed(spooky.pumpkin, x, y, size)(p)
    for x, y in ((480, 640), (1000, 600), (1520, 640)): places.pool(p, x, y + 20, 260, "#FFF0B0", 0.6)


def frame(p):
    """Beams of the barn."""
    def leaves(p):
        for x, y, size, color in ((-30, -34, 0.32, "#FF7A2A"), (14, -26, 0.24, "#FFC93C")):
            with p.at(x, y, size): spooky.maple(p, color)
    def pumpkin(p):
        with p.at(-34, -56, 0.4): spooky.pumpkin(p)
    slots.beams(p, WOOD, 42, leaves, pumpkin, numbers=True)


def company(p):
    """On the left: the harvest, and what is played with."""
    p.glow(120, 250, 190, "#FFC04A", 0.7)
    with p.at(24, 132, 0.9): spooky.lantern(p)
    with p.at(214, 250, 0.7): things.dice(p)
    with p.at(182, 376, 0.86): spooky.pumpkin(p)
    with p.at(-2, 316, 1.02): spooky.pumpkin(p)
    with p.at(146, 470, 0.4): spooky.acorn(p)


def pedestal(p):
    """A bale of straw."""
    p.solid(rounded(22, (20, 22), (420, 22), (426, 150), (14, 150)), ("#FFE08A", "#E0A83E", "#9A6424"), *((path(f"M{16 + i * 27} {30 + i * 29 % 40}q14 {-6 + i % 3 * 6} 44 {i * 7 % 13 - 4}"), "#FFF2B0" if i % 2 else "#A8702A", 5) for i in range(15)),
        *((path(f"M{16 + i * 31} {90 + i * 17 % 40}q14 {-6 + i % 3 * 6} 40 {i * 5 % 11 - 4}"), "#A8702A" if i % 2 else "#FFF2B0", 5) for i in range(13)),
        (rect(96, 0, 18, 160), "#A8482E"), (rect(326, 0, 18, 160), "#A8482E"))
    for x, turn in ((20, 200), (30, 170), (414, -20), (408, 12)): p.add(path(f"M{x} 60h34"), "none", "#E0A83E", 6, None, (turn, x, 60))


def sign(p):
    slots.posts(p, WOOD)
    with p.joined():
        p.solid(rounded(18, (80, 26), (680, 32), (692, 142), (68, 138)), WOOD)
        for x, turn in ((90, -20), (672, 24)):
            with p.at(x - 50, 34, 0.42): spooky.maple(p, "#FF7A2A")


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


def small_pumpkin(p, color):
    with p.joined():
        p.limb([(104, 40), (112, 12)], 20, ("#8AC85A", "#3F8A3A", "#1E5A2E"))
        for x, rx in ((52, 44), (156, 44), (78, 46), (130, 46), (104, 40)): p.solid(oval(x, 110, rx, 76), color)


def boards(p):
    for x in (62, 120, 178): p.add(path(f"M{x} 0V720"), "none", p.ink, 4, 0.35)
    for i in range(12): p.add(path(f"M{20 + i * 53 % 200} {i * 61}q10 50 0 {90 + i * 13 % 50}"), "none", "#C8A8F0", 3, 0.2)


slots.reels(globals(), ("#6A4AAE", "#4A3086", "#33205E"), "#D8A8FF", ("#F0B070", "#8A4E2A"), boards)
slots.lines(globals(), small_pumpkin, ("#F0923A", "#D0601E", "#8E3A1A"), ("#7A5A6A", "#4A3048"))


charm = symbols["pumpkin"]
