"""Treasure Deal: a pirate's cave by the sea, full of what he wants to get rid of."""
import random

import heads
import places
import scenes
import spooky
import things
from bingo import Look
from kit import *
from letters import word

folder = "slots/treasure_deal"
look = Look("#B8541E", "#1E8A8E", ink="#24100E", frame=("#FFE0A0", "#C8842E", "#6A3A14"), card=("#FFF2D0", "#E8CC94"), panel=("#3A1E14", "#6A3A1E"))
pictures = {"lever": (90, 400), "lock": (200, 220), "lock_open": (200, 220), "box_shut": (240, 220), "box_open": (240, 220), "ladder": (240, 240), "place_boxes": PLACE, "place_locks": PLACE}
ROCK = ("#7A5A5E", "#4A3440", "#2A1A2A")


def background(p):
    scenes.sky(p, "#3AA0C8", "#8AD8D8", "#FFE9B0")
    p.glow(1000, 420, 460, "#FFF6D0", 0.9)
    p.add(rect(0, 560, 2000, 160), ("#3FB8C8", "#1E7A9E"))
    for i in range(30): p.add(rect((i * 277) % 1900, 575 + (i * 53) % 130, 90, 4, 2), "#FFFFFF", opacity=0.5)
    with p.at(720, 430, 0.9):                                                     # a ship, far out
        p.add(path("M0 150H240L200 200H40Z"), "#5A2E1E")
        for x, h in ((70, 120), (150, 150)): p.add(path(f"M{x} 146V{150 - h}Q{x + 70} {110 - h * 0.4} {x + 6} 136Z"), "#FFFFFF", opacity=0.9)
    p.add(path("M0 700Q500 660 1000 690T2000 690V1125H0Z"), ("#F2D08A", "#C8924A", "#7A4A2A"))
    cave = path("M-20 -20H2020V1145H1700C1800 900 1760 620 1640 420C1500 200 1260 150 1000 150C740 150 500 200 360 420C240 620 200 900 300 1145H-20Z")
    p.add(cave, ROCK)
    dice = random.Random(6)
    with p.inside(cave):
        for _ in range(46):
            x, y, r = dice.uniform(0, 2000), dice.uniform(0, 1100), dice.uniform(40, 130)
            p.add(blob((x - r, y), (x, y - r * 0.7), (x + r, y), (x, y + r * 0.6)), "#FFFFFF", opacity=0.05)
        p.add(cave, "none", "#FFE9B0", 26, 0.25)
    for x, y, size in ((110, 820, 1.0), (1650, 800, 1.1)):
        p.glow(x + 120 * size, y + 80 * size, 260 * size, "#FFD23F", 0.5)
        with p.at(x, y, size): things.chest(p)
    for i in range(26):
        x = dice.choice((dice.uniform(0, 420), dice.uniform(1600, 1980)))
        with p.at(x, dice.uniform(1000, 1060), dice.uniform(0.16, 0.3)): things.coin(p)
    for x in (250, 1750):
        with p.at(x - 70, 420, 0.62): spooky.torch(p)
        p.glow(x + 4, 470, 170, "#FFB04A", 0.7)


def lever(p):
    with p.joined():
        p.limb([(45, 380), (45, 240), (45, 80)], 19, GOLD)
        p.solid(circle(45, 48, 40), "#1E8A8E", (oval(33, 34, 15, 11), [("#FFFFFF", 0.8), ("#FFFFFF", 0.1)]))
        p.solid(rect(12, 338, 66, 56, 18), WOOD)


def padlock(p, open=False):
    with p.joined():
        p.limb([(58, 110), (58, 62), (100, 24), (142, 62), (142, 66 if open else 110)], 22, SILVER)
        p.solid(rect(24, 96, 152, 112, 24), GOLD)
    if open: p.glow(100, 150, 70, "#FFFFFF", 0.8)
    else: p.add(circle(100, 142, 15), p.ink); p.add(rect(94, 146, 12, 34, 5), p.ink)


def lock(p): padlock(p)
def lock_open(p): padlock(p, True)


def box(p, open=False):
    with p.joined():
        if open:
            p.solid(rounded(14, (26, 30), (214, 30), (224, 86), (16, 86)), WOOD, (rect(0, 46, 240, 14), GOLD[1]))
            p.solid(rect(20, 92, 200, 30, 4), ("#3A1E14", "#6A3A1E"), line=4)
        else:
            p.solid(blob((20, 104, 1), (26, 56), (70, 34), (170, 34), (214, 56), (220, 104, 1)), WOOD, *((rect(x, 0, 20, 240), GOLD[1]) for x in (46, 174)))
        p.solid(rect(14, 104, 212, 100, 12), WOOD, *((rect(x, 0, 20, 240), GOLD[1]) for x in (46, 174)), (rect(0, 188, 240, 20), GOLD[1]))
        if not open: p.solid(shield(120, 122, 25), GOLD); p.add(circle(120, 118, 6), p.ink)
    if open: p.glow(120, 96, 110, "#FFE9A0", 0.85)


def box_shut(p): box(p)
def box_open(p): box(p, True)


def ladder(p):
    """The lower steps are lit."""
    with p.joined():
        for x, tilt in ((52, 8), (188, -8)): p.limb([(x, 226), (x + tilt, 14)], 20, WOOD)
        for i in range(5): p.solid(rect(50, 184 - i * 40, 140, 22, 8), GOLD if i < 3 else WOOD)
    for i in range(3): p.glow(120, 194 - i * 40, 60, "#FFE9A0", 0.5)


def jewel(color, cut): return lambda p: things.gem(p, color, cut)


def ring_(p):
    with p.joined():
        p.solid(ring(120, 148, 74, 48).replace("/>", ' fill-rule="evenodd"/>'), GOLD)
        p.solid(rounded(5, (84, 30), (156, 30), (176, 60), (120, 112), (64, 60)), "{stop}", (polygon((84, 30), (120, 30), (100, 60)), [("#FFFFFF", 0.8), ("#FFFFFF", 0.2)]))
    p.sparks((170, 34, 20))


symbols = {"coin": things.coin, "ring": ring_, "ruby": jewel("#F0283E", "square"), "emerald": jewel("#2FC86A", "round"), "crown": things.crown, "key": things.key,
    "chest": things.chest, "diamond": jewel("{sky}", "brilliant")}
ribbons = "key chest"


def heap(p, x, y, wide, high, seed=3):
    """Gold, piled up."""
    dice = random.Random(seed)
    p.add(blob((x - wide, y, 1), (x - wide * 0.5, y - high * 0.6), (x, y - high), (x + wide * 0.5, y - high * 0.6), (x + wide, y, 1)), GOLD)
    for i in range(int(wide / 7)):
        across = dice.uniform(-0.94, 0.94)
        up = dice.uniform(0, 1 - abs(across)) * high
        with p.at(x + across * wide - 20, y - up - 20, dice.uniform(0.15, 0.24)): things.coin(p)


def place_boxes(p):
    """The captain's treasure chamber."""
    p.add(rect(0, 0, 2000, 1125), ROCK)
    dice = random.Random(9)
    for _ in range(80):
        x, y, r = dice.uniform(p.left, p.right), dice.uniform(p.top, 1000), dice.uniform(50, 150)
        with p.at(): p.add(blob((x - r, y), (x, y - r * 0.6), (x + r, y), (x, y + r * 0.5)), dice.choice(("#FFFFFF", p.ink)), opacity=0.07)
    p.glow(1150, 300, 800, "#FFD88A", 0.5)
    for y in (474, 764):                                            # ledges
        p.add(rect(380, y + 50, 1600, 70), [(p.ink, 0.5), (p.ink, 0)])
        p.solid(blob((380, y + 10), (700, y - 8), (1200, y), (1700, y - 6), (2060, y + 4), (2060, y + 56), (1500, y + 66), (900, y + 56), (420, y + 60)), ("#C8A08A", "#8A6460", "#4A3440"), line=7)
    for x in (420, 1930):
        p.glow(x, 150, 240, "#FFB04A", 0.7)
        with p.at(x - 74, 60, 0.62): spooky.torch(p)
    places.ground(p, 930, ("#E8C07A", "#A8743A", "#4A2A24"))
    heap(p, 1640, 1060, 420, 190); heap(p, 380, 1100, 360, 150, 5)


def place_locks(p):
    """Below deck, before the door to all of it."""
    places.planks(p, ("#A86A3E", "#7A4628", "#3E2018"), 11, upright=False)
    p.solid(circle(1000, 420, 470), ("#D8B070", "#8E5A2E", "#4A2A1A"), line=9)
    p.solid(circle(1000, 420, 408), ("#5AB8B0", "#1E7A80", "#0E3E4A"), line=7)
    for x, y in around(1000, 420, 438, 20): p.solid(circle(x, y, 15), GOLD, line=4)
    p.rays(1000, 420, 408, "#FFF0B0", 0.4, 16)
    for x in (150, 1850): places.lamp(p, x, 60, "#FFD88A", GOLD, 700)
    places.ground(p, 880, ("#A8743A", "#6A3E24", "#2A1410"))
    heap(p, 170, 1020, 300, 170); heap(p, 1830, 1020, 300, 170, 7)


def sign(p):
    with p.joined():
        p.solid(blob((40, 60, 1), (180, 30), (380, 42), (580, 30), (720, 60, 1), (700, 140, 1), (560, 126), (380, 138), (200, 126), (60, 140, 1)), ("#FFF2D0", "#E8CC94", "#B8924A"))
        for x in (34, 726): p.solid(oval(x, 100, 18, 44), ("#FFF2D0", "#C8A25A"))
    word(p, "TREASURE DEAL", 380, 86, 58, ("#FF9A5A", "#D8541E", "#8E2A14"), 24, 5, 560)


def figure(f):
    def front(p):
        p.solid(rect(168, 250, 44, 160), "#FFFFFF", *((rect(0, y, 400, 13), "{stop}") for y in range(262, 400, 28)), line=3, rim=0.4)
        p.solid(rect(124, 344, 132, 22, 7), WOOD, line=3); p.solid(box_(190, 355), GOLD, line=3)
    f.person("#1E6A7E", "#3A2A44", "#24140E", "#F0B88A", front=front, hold=placed(things.coin, -34, -60, 0.3))
    f.head("pirate", 0.96, 184)


def box_(x, y): return rect(x - 17, y - 15, 34, 30, 6)


def tile(p, figure):
    scenes.sky(p, "#8AD8D8", "#FFE9B0", "#C8924A")
    p.glow(256, 240, 300, "#FFF6D0", 0.8)
    for x, y, size in ((-20, 360, 0.7), (360, 350, 0.74)):
        with p.at(x, y, size): things.chest(p)
    p.draw(figure.still("cheering"), 20, 26, 1.2)


charm = symbols["ruby"]
