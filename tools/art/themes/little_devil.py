"""Little Devil: a cave of fire, and somebody who plays the violin there."""
import random

import places
import scenes
import slots
import spooky
import things
from bingo import Look
from kit import *

folder = "slots/little_devil"
look = Look("#C81E2E", "#FF8A2E", ink="#22061C", panel=("#3A0A1E", "#6A1424"), card=("#FFF0E0", "#F0C8A8"))
pictures = {f"place_{name}": PLACE for name in ("cauldrons", "strawberries", "devil")} | {"cauldron": (240, 240), "pedestal": (440, 146), "company": (400, 560), "frame": slots.SLICED}
symbols = {name: getattr(spooky, name) for name in "pepper horn torch drum bat violin trident".split()} | {
    "cauldron": lambda p: spooky.cauldron(p, "#FF7A2E"), "bat": lambda p: spooky.bat(p, "#D8384E"), "dice": lambda p: things.dice(p, "{gold}",
        "{stop}"), "strawberry": things.strawberry, "devil": spooky.head_of("devil")}
ribbons = "cauldron strawberry devil"


ROCK = ("#5E2A4A", "#3A1434", "#1C081E")
LAVA = ("#FFF08A", "#FF9A2A", "#E0381E")


def background(p):
    """His cave: a kettle that never cools on the left, a fall of lava behind him on the right."""
    scenes.sky(p, "#1E0824", "#5A1030", "#C8302A", "#FF8A3A")
    p.glow(1000, 860, 1000, "#FFC04A", 0.8)
    scenes.hills(p, 760, 420, ("#6A1830", "#A82E26"), 4, True, 13); scenes.hills(p, 830, 240, ("#45102A", "#7A1E22"), 8, True, 17)
    for x, wide in ((1690, 70), (1800, 120)):                                            # what falls
        p.glow(x, 700, 330, "#FFA03A", 0.6)
        p.add(path(f"M{x - wide / 2} 240Q{x - wide * 0.4} 600 {x - wide * 0.8} 880H{x + wide * 0.8}Q{x + wide * 0.4} 600 {x + wide / 2} 240Z"), ("#B8241E", "#FF7A1E", "#FFE07A"))
        for i in range(4): p.add(path(f"M{x + (i - 1.5) * wide * 0.2} {280 + i * 40}Q{x + (i - 1.5) * wide * 0.24} 600 {x + (i - 1.5) * wide * 0.34} 860"), "none", "#FFF6B0", 7, 0.6)
    lake = path("M0 830Q500 800 1000 830T2000 822V1125H0Z")
    with p.inside(lake):
        p.add(rect(0, 790, 2000, 340), ("#D8401E", "#FF8A2A", "#FFD05A", "#FFD05A"))
        dice = random.Random(3)
        for _ in range(46): p.add(rect(dice.uniform(-60, 1960), dice.uniform(836, 960), dice.uniform(60, 220), 9, 5), dice.choice(("#FFFBD0", "#FFFBD0", "#B8241E")), opacity=0.6)
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            p.solid(blob((-40, -40, 1), (560, -40, 1), (440, 70), (350, 96), (250, 250), (150, 300), (100, 430), (70, 620), (46, 760), (60, 1170, 1), (-40, 1170, 1)), ROCK, line=8)
            for x, y, wide, long in ((460, 20, 70, 130), (350, 84, 60, 170), (570, -10, 64, 110), (700, -20, 60, 90), (232, 250, 44, 110)): p.solid(polygon((x - wide / 2, y), (x + wide / 2, y), (x, y + long)), ROCK, line=6)
    for x, y, size in ((66, 420, 1.0), (38, 560, 0.8), (150, 352, 0.7), (1968, 520, 0.9)):                  # who else is at home
        for side in (-1, 1):
            p.glow(x + side * 17 * size, y, 26 * size, "#FFB04A", 0.8)
            p.add(oval(x + side * 17 * size, y, 11 * size, 8 * size), "#FFE07A", turn=(side * 14, x + side * 17 * size, y)); p.add(oval(x + side * 16 * size, y, 3 * size, 7 * size), p.ink)


def company(p):
    """On the left: his kettle, which never cools."""
    p.glow(200, 440, 200, "#FFB04A", 0.9)
    p.solid(blob((4, 556, 1), (30, 492), (120, 466), (290, 466), (372, 496), (396, 556, 1)), ROCK, line=6)
    for x, size in ((104, 1.5), (296, 1.5), (154, 2.1), (246, 2.1), (200, 2.5)): spooky.flame(p, x, 476, size)
    with p.at(32, 132, 1.4): spooky.cauldron(p, "#FF7A2E")


def pedestal(p):
    """A rock in the lava."""
    p.add(oval(220, 122, 214, 30), LAVA)
    p.solid(rounded(14, (46, 34), (130, 14), (312, 12), (396, 36), (430, 146), (10, 146)), ROCK, line=6)
    p.add(oval(220, 40, 160, 20), "#FF9A5A", opacity=0.3)
    for line in ("M90 60L120 92L104 140", "M330 56L300 96L322 140", "M210 74L226 104L206 142"): p.add(path(line), "none", "#E0381E", 12); p.add(path(line), "none", "#FFE07A", 5)


def cauldron(p): spooky.cauldron(p, "#FF7A2E")


def place_cauldrons(p):
    """His kitchen, heated from below."""
    places.bricks(p, ("#8E2430", "#6A1428", "#3A0A1E"), 0, 640, 92, 220)
    for x in (420, 1000, 1580):
        with places.niche(p, x, 460, 300, 340, ("#FFF0A0", "#FFB02E", "#E8402A"), ("#6A2A3A", "#3A0C26")):
            for dx, size in ((-88, 1.2), (88, 1.2), (0, 1.9)): spooky.flame(p, x + dx, 436, size)
    for x in (180, 700, 1300, 1820):
        p.glow(x, 260, 210, "#FFA03A", 0.5)
        placed(spooky.torch, x - 84, 170, 0.7)(p)
    places.ground(p, 620, ("#A83A2A", "#6A1424", "#2A0818"))
    for x, y in ((340, 726), (670, 790), (1000, 818), (1330, 790), (1660, 726)): places.pool(p, x, y, 230, "#FFB04A", 0.7)
    places.edges(p)


def place_strawberries(p):
    """What grows where it is hot."""
    scenes.sky(p, "#3A0A1E", "#A8202E", "#F0702A", "#FFC04A")
    p.glow(1000, 860, 760, "#FFE07A", 0.6)
    scenes.hills(p, 820, 330, ("#7A1428", "#A8301E"), 6, True, 13)
    places.ground(p, 900, ("#8E2A2A", "#5A1020", "#22061C"))
    for x in (300, 760, 1250, 1710): spooky.flame(p, x, 910, 1.5)
    for x in (66, 1934): p.limb([(x, 1000), (x + 20, 520), (x, 40)], 40, ("#7A3A4A", "#4A1428", "#2A0818"))
    for y, seed in ((196, 4), (486, 8)):
        places.vine(p, [(40, y + 30), (420, y - 6), (710, y + 14), (1000, y - 8), (1290, y + 14), (1580, y - 6), (1960, y + 30)], 17, "#6A1A2E", "#FF8A2E", 88, seed)
    for x, y, size in ((1690, 880, 0.8), (1560, 950, 0.5)): placed(spooky.pepper, x, y, size)(p)


def place_devil(p):
    """A stage for whoever likes to play with him."""
    places.planks(p, ("#7A1228", "#A81E2E", "#5A0E24"), 16)
    p.rays(1000, 330, 1300, "#FFB04A", 0.5, 18)
    scenes.stage(p, 820, "#8E1A2A")
    scenes.curtain(p, "#C81E3A", 0.16, 0.5)
    scenes.bulbs(p, (240, 20), (1760, 20), 50, 21, ("#FFE9A8", "#FF8A5A"))
    for x in (330, 1670): spooky.flame(p, x, 880, 2.2)
    p.solid(rounded(30, (420, 690), (1580, 690), (1640, 930), (360, 930)), ("#E8303A", "#A8142E", "#5A0A1E"), line=9)
    p.add(path("M424 706H1576"), "none", GOLD, 14)


def frame(p):
    """Hot iron; it burns at the corners."""
    def horn(p): p.solid(blob((-24, 24, 1), (-22, -14), (14, -24), (70, -10, 1), (28, 4), (14, 28, 1)), ("#FFF0D0", "#E8C08A", "#A8683A"), line=6)
    def fire(p):
        for x, y, size in ((-4, -10, 0.9), (32, 2, 0.6)): spooky.flame(p, x, y, size)
    slots.beams(p, ("#FF8A5A", "#C8283A", "#5A0A1E"), 42, horn, fire, numbers=True)


def sign(p):
    slots.posts(p, ("#FF8A5A", "#C8283A", "#5A0A1E"))
    with p.joined():
        for flip in (False, True):
            with p.at(380, 0, flip=flip): p.solid(blob((270, 60, 1), (330, 40), (352, -6, 1), (372, 60), (320, 112, 1)), ("#FFF0D0", "#E8C08A", "#A8683A"))
        p.solid(rounded(26, (80, 30), (680, 30), (650, 140), (110, 140)), look.head)


def figure(f):
    with f.part("tail", (230, 390)) as p:
        p.limb([(230, 392), (306, 404), (330, 340)], 12, "#C81E2E")
        p.solid(polygon((330, 300), (352, 346), (330, 338), (308, 346)), "#C81E2E")
    with f.part("cape", (190, 270)) as p: p.solid(even(190, (190, 256), (118, 272), (76, 350), (66, 412, 1), (100, 400), (128, 416, 1), (160, 400), (190, 414, 1)), ("#7A3AB8", "#4A1E7E", "#2A0E4E"))
    def front(p):
        p.solid(even(190, (190, 306), (156, 318), (154, 372), (190, 386)), "#FF8A6A", line=0)
        for side in (-1, 1): p.solid(polygon((190, 288), (190 + side * 50, 250), (190 + side * 62, 274), (190 + side * 24, 304)), ("#7A3AB8", "#4A1E7E"), line=3)
        p.solid(circle(190, 292, 15), GOLD, line=3)
    f.person("#E8303A", "#8E1230", "#5A0E2C", "#E8303A",
        front=front, hold=placed(spooky.trident, -134, -170, 0.9))
    f.head("devil", 1.14, 166)


def tile(p, figure):
    scenes.sky(p, "#FFB04A", "#E8402A", "#6A0E24")
    p.rays(256, 260, 440, "#FFF0A0", 0.6)
    p.draw(figure.still("cheering"), -17, 36, 1.44)
    for x, size in ((30, 1.3), (480, 1.5), (140, 0.8), (390, 0.9)): spooky.flame(p, x, 480, size)


def crest(p, color):
    with p.joined():
        for flip in (False, True):
            with p.at(104, 0, flip=flip): p.solid(blob((34, 44, 1), (62, 36), (74, 4, 1), (92, 44), (64, 70, 1)), ("#FFF0D0", "#E8C08A", "#A8683A"))
        p.solid(blob((104, 26), (176, 36), (184, 110), (104, 188, 1), (24, 110), (32, 36)), color)


def embers(p):
    """Cracks, in which it still glows."""
    p.add(rect(0, 470, 240, 250), [("#FF5A1E", 0), ("#FF5A1E", 0.4)])
    for line in ("M18 720L40 660L26 600L38 556", "M224 720L202 676L218 622"): p.add(path(line), "none", "#A8201E", 10, 0.7); p.add(path(line), "none", "#FF9A3A", 4, 0.8)


slots.reels(globals(), ("#3E2450", "#2C163C", "#240E22"), "#9A6AC0", ("#FFC88A", "#C8483A"), embers)
slots.lines(globals(), crest, ("#FF6A5A", "#D0203A", "#7A0E28"), ("#6A2A3A", "#3A1020"))


charm = symbols["trident"]
