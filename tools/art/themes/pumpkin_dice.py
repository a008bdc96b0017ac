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
STRAW = ("#FFF0A8", "#F0C04A", "#B07A2A")


def corn(p):
    with p.at(120, 120, 1, 24), p.joined():
        p.solid(even(0, (0, -108), (-40, -70), (-44, 40), (0, 84)), STRAW, *((circle((i % 5 - 2) * 17 + (i // 5 % 2) * 8, -92 + i // 5 * 17, 8), "#FFE07A") for i in range(50)))
        for side in (-1, 1): p.solid(blob((side * 4, 112, 1), (side * 62, 70), (side * 58, -30, 1), (side * 30, 20), (0, 60)), ("#B8E86A", "#6AB03A", "#2E6A3A"))


def hat(p, x=0, y=0):
    """The scarecrow's Sunday hat."""
    with p.at(x, y):
        with p.joined():
            p.solid(blob((62, 164, 1), (72, 60), (120, 28), (168, 60), (178, 164, 1)), ("#C89AF0", "#8A5AC0", "#4A2A78"), (rect(40, 132, 160, 34), ("#FFC04A", "#F07A1E")))
            p.solid(blob((6, 168), (60, 150), (180, 150), (234, 168), (190, 206), (120, 214), (50, 206)), ("#C89AF0", "#8A5AC0", "#4A2A78"))
        p.solid(box(120, 150, 38, 32, 6), GOLD, line=4)
        p.solid(polygon((78, 74), (108, 84), (92, 108)), "#5FC88A", line=4)


def pie(p):
    """Still warm."""
    for x in (86, 120, 154): p.add(path(f"M{x} 66q-16 -18 0 -34t0 -30"), "none", "#FFFFFF", 8, 0.6)
    with p.joined():
        p.solid(blob((30, 130, 1), (210, 130, 1), (186, 216, 1), (54, 216, 1)), SILVER, *((path(f"M{x} 130L{120 + (x - 120) * 0.8} 220"), "#8E98C4", 5) for x in range(50, 210, 22)))
        for a in range(9): p.solid(circle(26 + a * 23.5, 128, 19), ("#FFE0A0", "#E8A04A", "#A8602A"))
        p.solid(path("M34 124Q120 40 206 124Z"), ("#FFB84A", "#F0841E", "#C85A1E"))
    for x, turn in ((86, -14), (120, 0), (154, 14)): p.add(oval(x, 100 - (x == 120) * 12, 6, 13), "#FFF0C8", turn=(turn, x, 100))


def candy_apple(p, bite=False):
    with p.joined():
        p.limb([(124, 70), (128, 30)], 13, WOOD)
        things.leaf(p, 126, 50, 0.8, 0)
        p.solid(blob((120, 70), (76, 52), (32, 92), (40, 154), (82, 212), (120, 204), (158, 212), (200, 154), (208, 92), (164, 52)), ("#B8C85A", "#8A7A3A", "#4A3A2A") if bite else ("#FF9A6A", "#E8323A", "#8E1232"))
    if bite:
        p.add(circle(164, 128, 26), p.ink)
        with p.joined(): p.limb([(160, 130), (182, 104), (204, 96)], 24, ("#D8F58A", "#8ACB4A", "#4A8A3A"))
        for y in (88, 102): p.add(circle(204, y, 5), p.ink)
    else: p.shine(66, 100, 10, 18, 25)


def apple(p): candy_apple(p)


PIPS = {1: "5", 2: "19", 3: "159", 4: "1379", 5: "13579", 6: "134679"}


def die(p, dots):
    """A pumpkin that somebody has made a die of."""
    with p.joined():
        p.limb([(120, 36), (126, 10), (148, 4)], 17, ("#A8D86A", "#5A9A3A", "#2E5A2E"))
        p.solid(rect(18, 26, 204, 200, 52), ("#FFC05A", "#F5861E", "#B8461A"), *((path(f"M{x} 20Q{120 + (x - 120) * 1.35} 126 {x} 232"), "#B8461A", 6) for x in (72, 168)))
    for place in map(int, PIPS[dots]):
        x, y = 120 + ((place - 1) % 3 - 1) * 54, 126 + ((place - 1) // 3 - 1) * 54
        p.glow(x, y, 34, "#FFE98A", 0.7); p.solid(circle(x, y, 19), ("#FFFBD0", "#FFD84A"), line=5, rim=0)


def dice(p):
    with p.at(120, 122, 0.92, -12), p.at(-120, -122): die(p, 5)


def wheel(p):
    """Of a cart, with its harvest."""
    colors = "#E8323A", "#F5A01E", "#6AB03A", "#8A5AC0"
    with p.joined():
        p.solid(circle(120, 124, 102), WOOD)
        p.solid(circle(120, 124, 80), colors[0], *((slice(120, 124, 100, i / 8, (i + 1) / 8), colors[i % 4]) for i in range(8)), line=4)
        for i in range(8): p.add(path(f"M120 124L{120 + 80 * math.sin(i * math.tau / 8):.0f} {124 - 80 * math.cos(i * math.tau / 8):.0f}"), "none", WOOD[2], 7)
    with p.at(74, 70, 0.39): spooky.pumpkin(p)
    p.solid(rounded(7, (98, 6), (142, 6), (120, 54)), "#FFF2D0")


symbols = {name: getattr(spooky, name) for name in "lantern scarecrow pumpkin".split()} | {"crow": lambda p: spooky.crow(p, "#2F8AA8"), "moon": spooky.night, "corn": corn, "hat": hat, "pie": pie, "apple": apple, "dice": dice, "wheel": wheel}
ribbons = "hat dice apple wheel"

pictures = {f"die_{dots}": (240, 240) for dots in range(1, 7)} | {"first": (240, 240), "second": (240, 240), "leads_on": (240, 240), "ripe": (240, 240), "rotten": (240, 240), "leaf": (240, 240),
    "frame": slots.SLICED, "pedestal": (440, 140), "company": (400, 560)} | slots.WHEEL | {f"place_{name}": PLACE for name in ("hats", "apples", "wheel", "dice")}


def first(p): hat(p)
def second(p): spooky.pumpkin(p)
def ripe(p): candy_apple(p)
def rotten(p): candy_apple(p, True)
def leaf(p): spooky.maple(p)


def leads_on(p):
    """A mouse, below the lifted hat."""
    with p.at(30, -34, 0.74, 10): hat(p)
    with p.joined():
        p.limb([(172, 214), (214, 204), (226, 170)], 8, "#FF9AB0")
        for side in (-1, 1): p.solid(circle(120 + side * 34, 146, 24), ("#E8E0F0", "#A89AB8", "#6A5A7E"), (circle(120 + side * 34, 148, 13), "#FFB0C8"))
        p.solid(blob((120, 132), (72, 168), (64, 222, 1), (176, 222, 1), (168, 168)), ("#E8E0F0", "#A89AB8", "#6A5A7E"))
    for side in (-1, 1): p.add(circle(120 + side * 19, 176, 8), p.ink); p.add(circle(118 + side * 19, 173, 3), "#FFFFFF")
    p.solid(circle(120, 194, 9), "#FF7A9A", line=3)


def wheel_rim(p):
    slots.wheel_rim(p, ("#E8A868", "#A8602E", "#5E2E22"), ("#7A3E26", "#4A2218"))
    for x, y in around(500, 500, 452, 4, math.pi / 4):
        with p.at(x - 46, y - 46, 0.38): spooky.maple(p)


def wheel_hub(p):
    with p.at(-12, -20, 1.02): spooky.pumpkin(p)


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


def place_hats(p):
    barn(p, 640)
    places.ground(p, 620, ("#E0A85A", "#A8682E", "#4A2430"))
    for x, y in ((340, 726), (670, 790), (1000, 818), (1330, 790), (1660, 726)): places.pool(p, x, y, 230, "#FFE9A0", 0.6)
    for x, y, size in ((1790, 800, 1.0), (1650, 880, 0.66)): placed(spooky.pumpkin, x, y, size)(p)
    places.edges(p, 0.4)


def place_apples(p):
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
        with p.at(-30, -34, 0.3): spooky.maple(p)
    def pumpkin(p):
        with p.at(-34, -56, 0.4): spooky.pumpkin(p)
    slots.beams(p, WOOD, 42, leaves, pumpkin, numbers=True)


def company(p):
    """On the left: the harvest, and what is played with."""
    p.glow(120, 250, 190, "#FFC04A", 0.7)
    with p.at(24, 132, 0.9): spooky.lantern(p)
    with p.at(212, 246, 0.74): dice(p)
    with p.at(182, 376, 0.86): spooky.pumpkin(p)
    with p.at(-2, 316, 1.02): spooky.pumpkin(p)
    with p.at(130, 452, 0.5): corn(p)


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
        hold=placed(dice, -42, -92, 0.38))
    with f.part("head", (190, 262)) as p: placed(lambda p: spooky.pumpkin(p, False), 72, 46, 0.98)(p)
    f.face((150, 230), 158, 22, "#FF8C28", iris="#2F8A4A", mouth=(190, 204, 60))


def tile(p, figure):
    scenes.sky(p, "#3A2A7A", "#E0705A", "#FFC46A")
    p.rays(256, 260, 440, "#FFF0A0", 0.5); scenes.moon(p, 110, 100, 50)
    placed(spooky.pumpkin, 50, 70, 1.7)(p)
    placed(dice, 14, 330, 0.7)(p); placed(dice, 330, 330, 0.7, 8)(p)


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
