"""Treasure Deal: a cove at sunset, where a captain wants to get rid of what he has found."""
import random

import heads
import places
import scenes
import slots
import spooky
import things
from bingo import Look
from kit import *

folder = "slots/treasure_deal"
look = Look("#C8382E", "#1E8A8E", ink="#2A0F22", frame=("#FFE0A0", "#C8842E", "#6A3A14"), card=("#FFF2D0", "#E8CC94"), panel=("#3A1E14", "#6A3A1E"))
pictures = {"lever": (90, 400), "lock": (200, 220), "lock_open": (200, 220), "box_shut": (240, 220), "box_open": (240, 220), "ladder": (240, 240),
    "pays": (310, 660), "steps": (170, 640), "step_lit": (120, 40), "pedestal": (440, 140), "frame": slots.SLICED, "place_boxes": PLACE,
    "place_locks": PLACE}
ROCK = ("#8A5A8E", "#5A3470", "#2E1A4A")
PAPER = ("#FFF4D2", "#F2D9A0", "#D8AE6A")
SAND = ("#FFDC92", "#E8A45A", "#9A5A44")


def palm(p, x, y, size, flip=False):
    with p.at(x, y, size, flip=flip):
        with p.joined():
            p.limb([(0, 0), (34, -170), (110, -330), (214, -440)], 40, ("#C88A54", "#8A5236", "#4E2A2A"))
        for t in range(1, 9): p.add(path(f"M{-16 + t * t * 3} {-t * 50}q20 12 42 0"), "none", "#4E2A2A", 7, 0.6)
        with p.joined():
            for turn, long in ((-176, 1.0), (-148, 1.16), (-112, 1.1), (-70, 1.16), (-30, 1.14), (6, 1.05), (34, 0.8), (-206, 0.8)):
                with p.at(214, -440, long, turn):
                    p.solid(blob((0, 0, 1), (80, -34), (170, -22), (250, 34, 1), (200, 24), (180, 44, 1), (150, 18), (126, 38, 1), (100, 12), (74, 30, 1), (50, 8)), ("#8AE07A", "#2FA86A", "#0F6A5A"))
                    p.add(path("M10 0Q110 -24 230 26"), "none", "#0F6A5A", 5, 0.6)
        for dx, dy in ((-16, 16), (18, 22), (2, 36)): p.solid(circle(214 + dx, -440 + dy, 21), WOOD, line=5)


def ship(p, x, y, size):
    """At anchor, with its sails set."""
    with p.at(x, y, size):
        with p.joined():
            for mast, high in ((-90, 250), (20, 330), (130, 240)): p.limb([(mast, 10), (mast, -high)], 11, WOOD)
            for mast, rows in ((-90, ((-200, 62), (-120, 78))), (20, ((-280, 60), (-200, 84), (-104, 98))), (130, ((-190, 56), (-112, 74)))):
                for top, half in rows: p.solid(blob((mast - half, top, 1), (mast + half, top, 1), (mast + half + 22, top + 44), (mast + half, top + 74, 1), (mast, top + 60), (mast - half, top + 74, 1), (mast - half + 16, top + 40)),
                    ("#FFF4DC", "#FFD0A8", "#D88A8A"), line=5)
            p.solid(blob((-190, -10, 1), (-120, 20), (120, 20), (150, -30, 1), (218, -46, 1), (196, 40), (150, 86, 1), (-130, 86, 1), (-176, 40)), ("#B8683E", "#7A3A34", "#3E1A2E"), (rect(-200, 22, 440, 10), GOLD[1]))
            p.solid(polygon((20, -330), (96, -312), (20, -290)), "#2A0F22", line=4)
        for i in range(5): p.add(circle(-110 + i * 56, 52, 9), "#FFD23F")


def cove(p, sky=("#3A1E7A", "#9A3A8E", "#FF6E6A", "#FFC06A", "#FFE9A0"), sun=(620, 560)):
    """Sun, sea and what stands on the shore."""
    scenes.sky(p, *sky)
    p.rays(*sun, 1300, "#FFE9A0", 0.34, 15)
    p.glow(*sun, 560, "#FFF0B0", 0.95)
    p.add(circle(*sun, 118), ("#FFFBE0", "#FFE48A", "#FFB04A"))
    for x, y, size in ((200, 130, 1.3), (1180, 70, 1.2), (1700, 210, 1.6), (760, 210, 0.9)): scenes.cloud(p, x, y, size, "#FFC0A8", 0.6)
    p.add(rect(-10, 600, 2020, 280), ("#FFB86A", "#C8508A", "#4A3A9A"))
    dice = random.Random(4)
    for i in range(60):
        far = dice.uniform(0, 1) ** 0.7
        near = dice.random() < 0.5
        x = sun[0] + dice.uniform(-1, 1) * (70 + 150 * far) if near else dice.uniform(0, 2000)
        p.add(rect(x - 30 - 50 * far, 606 + far * 230, 60 + 110 * far, 4 + 5 * far, 4), "#FFF0B0" if near else "#FFC8A8", opacity=0.8 if near else 0.4)


def shore(p, y):
    p.add(path(f"M0 {y + 40}Q500 {y - 26} 1000 {y + 12}T2000 {y + 10}V1125H0Z"), "#FFF4DC", opacity=0.85)
    p.add(path(f"M0 {y + 56}Q500 {y - 8} 1000 {y + 28}T2000 {y + 26}V1125H0Z"), SAND)
    dice = random.Random(8)
    for _ in range(40): p.add(oval(dice.uniform(0, 2000), dice.uniform(y + 60, 1110), dice.uniform(20, 60), 5), "#9A5A44", opacity=0.25)


def cliff(p, x, seed=3):
    """Rocks at the edge, to be mirrored."""
    dice = random.Random(seed)
    shape = blob((x - 330, -60, 1), (x + 70, -60, 1), (x + 10, 90), (x + 60, 240), (x - 30, 380), (x + 20, 560), (x - 30, 700), (x + 60, 900), (x - 330, 960, 1))
    p.solid(shape, ROCK, line=9)
    with p.inside(shape):
        for _ in range(26):
            a, b, r = x + dice.uniform(-320, 60), dice.uniform(-20, 900), dice.uniform(40, 110)
            p.add(blob((a - r, b), (a, b - r * 0.7), (a + r, b), (a, b + r * 0.6)), dice.choice(("#FFB0A0", "#2E1A4A")), opacity=0.14)


def background(p):
    cove(p)
    ship(p, 1000, 610, 0.8)
    shore(p, 820)
    cliff(p, 40)
    with p.at(2000, 0, flip=True): cliff(p, 30, 5)
    palm(p, 1700, 900, 1.1, True)
    palm(p, 130, 930, 1.0)
    heap(p, 240, 1010, 400, 150); heap(p, 1820, 1010, 380, 130, 7)


def heap(p, x, y, wide, high, seed=3):
    """Gold, piled up."""
    dice = random.Random(seed)
    p.glow(x, y - high * 0.6, wide * 0.9, "#FFE08A", 0.45)
    p.solid(blob((x - wide, y, 1), (x - wide * 0.5, y - high * 0.6), (x, y - high), (x + wide * 0.5, y - high * 0.6), (x + wide, y, 1)), ("#FFE48A", "#F0A02E", "#B8601E"), line=6)
    coins = []
    for _ in range(int(wide / 4.5)):
        across = dice.uniform(-0.94, 0.94)
        coins.append((dice.uniform(0.04, 1 - abs(across) ** 1.4) * high, across * wide, dice.uniform(0.15, 0.23)))
    for up, across, size in sorted(coins, reverse=True):
        with p.at(x + across - 120 * size, y - up - 120 * size, size): things.coin(p)
    for i, color in enumerate(("#F0283E", "#2FC86A", "#37B6FF")):
        with p.at(x + (i - 1) * wide * 0.4 - 24, y - high * (0.62 - abs(i - 1) * 0.3) - 20, 0.2, i * 30 - 20): things.gem(p, color)


def lever(p):
    with p.joined():
        p.limb([(45, 380), (45, 240), (45, 80)], 19, GOLD)
        p.solid(circle(45, 48, 40), "{stop}", (oval(33, 34, 15, 11), [("#FFFFFF", 0.8), ("#FFFFFF", 0.1)]))
        p.solid(rect(10, 338, 70, 56, 18), ("#B8683E", "#7A3A34", "#3E1A2E"))


def pays(p):
    """A parchment on which prices are written."""
    with p.joined():
        p.solid(blob((26, 34, 1), (284, 34, 1), (278, 160), (288, 330), (276, 500), (286, 626, 1), (24, 626, 1), (34, 500), (22, 330), (32, 160)), PAPER)
        for y in (30, 630):
            p.solid(rect(14, y - 20, 282, 40, 20), ("#FFF4D2", "#E0B878", "#A87440"))
            for x in (10, 300): p.solid(circle(x, y, 13), GOLD, line=5)
    for i in range(1, 8): p.add(path(f"M44 {n(330 + (i - 4) * 73)}H266"), "none", "#B8804A", 3, 0.45)


def steps(p):
    """A rope ladder: ten rungs up to the flag."""
    with p.joined():
        for x in (26, 144): p.limb([(x, 632), (x + (85 - x) * 0.04, 300), (x, 66)], 17, ("#FFE0A8", "#D89A54", "#8A5230"))
        for i in range(10): p.solid(rect(14, 584 - i * 54, 142, 40, 12), ("#B8683E", "#7A3A34", "#4A2230"), line=5)
        p.solid(rect(6, 36, 158, 34, 14), ("#C98A4E", "#8A4A34", "#4A2230"))
        for x in (26, 144): p.solid(circle(x, 53, 10), GOLD, line=4)


def step_lit(p):
    p.glow(60, 20, 58, "#FFE08A", 0.9)
    p.add(rect(4, 4, 112, 32, 9), ("#FFFBD0", "#FFD23F", "#FF9A2E"))
    p.add(rect(10, 7, 100, 8, 4), "#FFFFFF", opacity=0.7)


def padlock(p, open=False):
    with p.joined():
        p.limb([(58, 110), (58, 62), (100, 24), (142, 62), (142, 66 if open else 110)], 22, SILVER)
        p.solid(rect(24, 96, 152, 112, 24), GOLD)
    if open: p.glow(100, 150, 70, "#FFFFFF", 0.8)
    else: p.add(circle(100, 142, 15), p.ink); p.add(rect(94, 146, 12, 34, 5), p.ink)


def lock(p): padlock(p)
def lock_open(p): padlock(p, True)


def box(p, open=False):
    wood = ("#E8844A", "#B84A34", "#6A1E2E")
    with p.joined():
        if open:
            p.solid(rounded(14, (26, 30), (214, 30), (224, 86), (16, 86)), wood, (rect(0, 46, 240, 14), GOLD[1]))
            p.solid(rect(20, 92, 200, 30, 4), ("#3A1E14", "#6A3A1E"), line=4)
        else:
            p.solid(blob((20, 104, 1), (26, 56), (70, 34), (170, 34), (214, 56), (220, 104, 1)), wood, *((rect(x, 0, 20, 240), GOLD[1]) for x in (46, 174)))
        p.solid(rect(14, 104, 212, 100, 12), wood, *((rect(x, 0, 20, 240), GOLD[1]) for x in (46, 174)), (rect(0, 188, 240, 20), GOLD[1]))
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


def doubloon(p):
    """With the captain's own mark."""
    def skull(p):
        with p.joined():
            for turn in (35, -35):
                with p.at(120, 128, 1, turn): p.limb([(-52, 0), (52, 0)], 13, ("#FFF6CC", "#FFE07A", "#F0B04A"))
            p.solid(blob((84, 112), (120, 74), (156, 112), (146, 142), (138, 160, 1), (102, 160, 1), (94, 142)), ("#FFFBE0", "#FFE07A", "#F0B04A"))
        for x in (106, 134): p.add(circle(x, 118, 10), p.ink)
        p.add(polygon((120, 130), (114, 142), (126, 142)), p.ink)
    things.coin(p, skull)


def ring_(p):
    with p.joined():
        p.solid(ring(120, 148, 74, 48).replace("/>", ' fill-rule="evenodd"/>'), GOLD)
        p.solid(rounded(5, (84, 30), (156, 30), (176, 60), (120, 112), (64, 60)), "#C84AE8", (polygon((84, 30), (120, 30), (100, 60)), [("#FFFFFF", 0.8), ("#FFFFFF", 0.2)]))
    p.sparks((170, 34, 20))


def royal(p):
    """Somebody will miss it."""
    with p.joined():
        p.solid(blob((52, 130, 1), (44, 74), (84, 50), (120, 78), (156, 50), (196, 74), (188, 130, 1)), ("#FF7A8A", "#D81E4A", "#7A0E38"))
        p.both(lambda: p.limb([(78, 150), (88, 80), (12, 46)], 17, GOLD), 120)
        p.limb([(120, 150), (120, 50)], 17, GOLD)
        p.solid(rect(26, 142, 188, 54, 14), GOLD); p.solid(rect(18, 184, 204, 32, 16), ("#FFFFFF", "#F0ECFF", "#B8B0D8"))
        p.solid(circle(120, 34, 20), "#37B6FF")
    for x, c in ((70, "{go}"), (120, "{stop}"), (170, "{go}")): p.solid(polygon((x, 150), (x + 15, 166), (x, 182), (x - 15, 166)), c, line=4)
    for x in (52, 96, 144, 188): p.add(oval(x, 200, 4, 8), p.ink)


symbols = {"coin": doubloon, "ring": ring_, "ruby": jewel("#F0283E", "square"), "emerald": jewel("#2FC86A", "round"), "crown": royal, "key": things.key,
    "chest": things.chest, "diamond": jewel("{sky}", "brilliant")}
ribbons = "key chest"


def place_boxes(p):
    """His cabin: the stern windows look out on the sea, and his chests stand on two steps."""
    places.planks(p, ("#B85A44", "#7A3040", "#3E1636"), 11, 0, 1125, 4)
    for x in (420, 1000, 1580):                                     # windows
        with places.niche(p, x, 520, 470, 500, ("#9A3A8E", "#FF7A6A", "#FFD98A"), GOLD):
            p.glow(1000, 400, 420, "#FFF0B0", 0.8)
            p.add(rect(x - 260, 420, 520, 120), ("#FFB86A", "#8A4A9A"))
            for i in range(6): p.add(rect(x - 190 + i * 73 % 340, 436 + i * 14, 90, 5, 3), "#FFF0B0", opacity=0.7)
        p.add(path(f"M{x} 30V520M{x - 235} 300H{x + 235}"), "none", GOLD[1], 13); p.add(path(f"M{x} 30V520M{x - 235} 300H{x + 235}"), "none", p.ink, 3, 0.4)
    for x in (130, 710, 1290, 1870):
        p.glow(x, 236, 170, "#FFC04A", 0.9)
        with p.at(x - 66, 150, 0.55): spooky.lantern(p)
    places.ground(p, 800, ("#C8703E", "#8A3E34", "#3E1830"))
    for x, y, wide, high in ((140, 474, 1720, 290), (50, 764, 1900, 200)):            # steps with a red cloth
        p.solid(rect(x, y, wide, high, 10), ("#E8384A", "#A81E3E", "#5E0E2E"), *((rect(x + 30 + i * 97, y, 30, high), [("#2A0F22", 0.0), ("#2A0F22", 0.35)]) for i in range(20)), line=8)
        p.solid(rect(x - 16, y - 8, wide + 32, 46, 12), ("#FFE0A0", "#D8924A", "#8A4A34"), line=7)
        p.add(rect(x, y + high - 26, wide, 12), GOLD[1])
    heap(p, 1750, 1110, 420, 190); heap(p, 240, 1120, 420, 150, 5)


def place_locks(p):
    """The door to all of it, with five locks on one chain."""
    places.bricks(p, ROCK, 0, 1125, 104, 240)
    p.solid(path("M120 930V470Q120 60 1000 60Q1880 60 1880 470V930Z"), ("#FFE0A0", "#C8843A", "#6A3A24"), line=9)
    door = path("M180 930V480Q180 120 1000 120Q1820 120 1820 480V930Z")
    p.solid(door, ("#B85A44", "#7A3040", "#3E1636"), *((rect(180 + i * 149, 0, 9, 1000), "#2A0F22") for i in range(1, 11)), line=7)
    with p.inside(door):
        for y in (270, 740):
            p.solid(rect(150, y, 1700, 74, 8), STEEL, line=7)
            for i in range(12): p.solid(circle(250 + i * 136, y + 37, 13), SILVER, line=5)
        p.glow(1000, 430, 760, "#FFD98A", 0.35)
    for i in range(29):                                             # the chain
        t = i / 28
        x, y = 200 + t * 1600, 392 + 150 * math.sin(t * math.pi) * 0.5
        p.add(oval(x, y, 38, 20 if i % 2 else 12), "none", p.ink, 22); p.add(oval(x, y, 38, 20 if i % 2 else 12), "none", ("#FFFFFF", "#B8C0DC", "#6A749A"), 11)
    for x in (70, 1930):
        p.glow(x, 330, 260, "#FFA03A", 0.8)
        with p.at(x - 74, 240, 0.62): spooky.torch(p)
    places.ground(p, 920, SAND)
    heap(p, 170, 1060, 330, 190); heap(p, 1830, 1060, 330, 190, 7)


def frame(p):
    """Ship's timber with corners of brass, and anchors."""
    def corner(p):
        p.solid(rounded(12, (-28, -28), (62, -28), (44, 8), (22, 22), (8, 44), (-28, 62)), GOLD, line=6)
        for x, y in ((-8, -8), (32, -12), (-12, 32)): p.solid(circle(x, y, 7), ("#FFFFFF", "#FFE08A", "#B8601E"), line=3)
    def foot(p):
        with p.at(0, 0, 1, -90): corner(p)
    slots.beams(p, ("#E8925A", "#A8523A", "#5A2234"), 46, corner, foot)
    p.add(rect(53, 53, 294, 294, 8), "none", GOLD[1], 6)


def sign(p):
    """A board between two doubloons."""
    for x in (6, 634):
        with p.at(x, 28, 0.5): doubloon(p)
    with p.joined():
        p.solid(blob((70, 40, 1), (380, 16), (690, 40, 1), (704, 90), (690, 144, 1), (380, 160), (70, 144, 1), (56, 90)), ("#FF7A5A", "#D8283E", "#8A1236"))
        p.solid(blob((98, 56, 1), (380, 36), (662, 56, 1), (670, 92), (662, 128, 1), (380, 142), (98, 128, 1), (90, 92)), ("#A81E3E", "#6A0E34"), line=4)
    p.add(blob((98, 56, 1), (380, 36), (662, 56, 1), (670, 92), (662, 128, 1), (380, 142), (98, 128, 1), (90, 92)), "none", GOLD[1], 6)


def pedestal(p):
    """What he stands on."""
    wood = ("#E8844A", "#B84A34", "#6A1E2E")
    with p.joined():
        p.solid(rect(64, 46, 312, 110, 10), wood, *((rect(x, 0, 26, 240), GOLD[1]) for x in (100, 314)))
        p.solid(rounded(16, (52, 16), (388, 16), (396, 66), (44, 66)), wood, (rect(0, 52, 440, 14), GOLD[1]), *((rect(x, 0, 26, 240), GOLD[1]) for x in (100, 314)))
        p.solid(shield(220, 76, 27), GOLD)
    for x, y, size in ((8, 96, 0.2), (40, 108, 0.18), (384, 98, 0.2), (352, 110, 0.17), (404, 116, 0.16)):
        with p.at(x, y, size): things.coin(p)


def figure(f):
    def front(p):
        p.solid(rect(160, 250, 60, 160, 8), "#FFF4DC", *((rect(0, y, 400, 12), "#2A6AB8") for y in range(268, 340, 26)), line=3, rim=0.4)
        for s in (-1, 1):
            p.solid(polygon((190 + s * 24, 252), (190 + s * 64, 262), (190 + s * 36, 344)), GOLD, line=3)
            for y in (300, 326): p.add(circle(190 + s * 52, y, 6), "#FFE08A")
        p.solid(rect(122, 344, 136, 24, 7), "#3A1428", line=3); p.solid(box_(190, 356), GOLD, line=3)
    f.person("#D8283E", "#3A2A5A", "#2A0F22", "#FFD2B0", cuffs=GOLD, front=front, hold=placed(doubloon, -38, -66, 0.34))
    f.head("captain", 1.04, 180)


def box_(x, y): return rect(x - 19, y - 17, 38, 34, 6)


def tile(p, figure):
    scenes.sky(p, "#9A3A8E", "#FF7A6A", "#FFD98A")
    p.rays(256, 250, 440, "#FFF0B0", 0.5)
    for x, y, size in ((-20, 360, 0.7), (360, 350, 0.74)):
        with p.at(x, y, size): things.chest(p)
    p.draw(figure.still("cheering"), 20, 26, 1.2)


def chart(p):
    """The lining of a sea chest: a chart of stars."""
    for x, y, r in ((40, 60, 4), (200, 90, 5), (70, 200, 3), (180, 236, 4), (36, 330, 5), (206, 350, 3), (60, 440, 4), (190, 430, 4)): p.add(circle(x, y, r), "#8FF0E0", opacity=0.5)
    p.add(path("M40 60L200 90L70 200L180 236L36 330L206 350L60 440"), "none", "#8FF0E0", 2, 0.25)


slots.reels(globals(), ("#12707A", "#0E4E6A", "#0E2E56"), "#4FE0D0", ("#FFE0A0", "#C8842E"), chart, rows=2)

charm = symbols["ruby"]
