"""Crazy Clocks: high up in a clock tower all clocks go wrong, and an alarm clock laughs about it."""
import places
import rims
import scenes
import things
from bingo import Look, gem
from kit import *

folder = "bingo/themes/crazy_clocks"
PETROL, CORAL, BRASS, OLD = "#128A94", "#FF6A3D", ("#FFE2A0", "#E0A23C", "#9A5A22"), ("#D88A5A", "#A8582E", "#6A2E1A")


def cog(x, y, r, teeth=12, deep=0.82):
    """The outline of a toothed wheel."""
    from math import cos, pi, sin
    points = []
    for i in range(teeth):
        for at, far in ((0, deep), (0.16, 1), (0.5, 1), (0.66, deep)):
            a = 2 * pi * (i + at) / teeth
            points.append((x + r * far * cos(a), y + r * far * sin(a)))
    return polygon(*points)


def wheel(p, x, y, r, color=BRASS, teeth=12, spokes=5, line=None):
    p.solid(cog(x, y, r, teeth), color, (circle(x, y, r * 0.66), [(p.ink, 0.45), (p.ink, 0.25)]), line=line)
    for i, (a, b) in enumerate(around(x, y, r * 0.42, spokes)): p.add(circle(a, b, r * (0.6 / spokes + 0.05)), p.ink, opacity=0.55)
    p.solid(circle(x, y, r * 0.17), GOLD, line=4)


def cog_stud(p, x, y): wheel(p, x, y, 17, GOLD, 8, 1, 4)


def teeth(p, width, y):
    for i in range(18): p.solid(polygon((i * width / 18 + 5, y - 6), (i * width / 18 + 30, y - 6), (i * width / 18 + 25, y + 9), (i * width / 18 + 10, y + 9)), BRASS, line=3)
    p.solid(rect(-10, y - 13, width + 20, 10, 2), BRASS, line=3)


look = Look(PETROL, CORAL, ink="#06272E", frame=BRASS, stud=cog_stud, panel=("#083E48", "#11626A"), card=("#FFF0D2", "#EFC98C"), cell=("#FFFFFF", "#FFF9EA", "#EAD6B2"),
    marked=("#FFA070", CORAL, "#C8391E"), missing=("#D8FFF6", "#8FEFE0", "#3CCFC4"), plate=("#1A7A84", "#0C4C58"), rounds=11, shape=gem, trim=teeth, rim=rims.steel)


def face_plate(p, x, y, r, numbers="#06272E", paper=("#FFF6DC", "#FFE9B8", "#F2C878"), hands=(-50, 100), line=None):
    """A dial with its hands."""
    p.solid(circle(x, y, r), paper, line=line, rim=0.5)
    for i, (a, b) in enumerate(around(x, y, r * 0.8, 12)): p.add(circle(a, b, r * (0.075 if i % 3 == 0 else 0.04)), numbers)
    for turn, long, wide in ((hands[0], 0.42, 0.1), (hands[1], 0.66, 0.065)):
        with p.at(x, y, 1, turn): p.add(rect(-r * wide / 2, -r * long, r * wide, r * (long + 0.12), r * wide / 2), numbers)
    p.solid(circle(x, y, r * 0.09), GOLD, line=3)


def background(p):
    scenes.sky(p, "#0A2C3E", "#12606C", "#E88A4A", "#FFC46A")
    p.rays(1000, 470, 1300, "#FFE2A0", 0.3, 20)
    p.glow(1000, 470, 760, "#FFD890", 0.8)
    p.add(circle(1000, 470, 530), "#FFF0C8", opacity=0.55)               # the tower's own dial, seen from behind
    p.add(circle(1000, 470, 530), "none", "#0A3A44", 26)
    for i, (x, y) in enumerate(around(1000, 470, 450, 12)):
        with p.at(x, y, 1, i * 30): p.add(rect(-9, -38, 18, 76, 6), "#0A3A44", opacity=0.8)
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            for x, y, r, teeth, color in ((90, 120, 230, 16, OLD), (40, 500, 170, 14, BRASS), (190, 900, 190, 14, OLD), (430, 1010, 110, 10, BRASS)):
                wheel(p, x, y, r, color, teeth, 6)
            p.solid(rect(-40, 640, 330, 44, 8), WOOD, line=6)
            for x in (60, 200): p.add(rect(x, 640, 6, 44), "#3A1A14", opacity=0.5)
            placed(lambda q: things.clock(q, CORAL), 40, 520, 0.55)(p)
            placed(lambda q: things.clock(q, PETROL), 160, 540, 0.45)(p)
    p.add(rect(0, 1040, 2000, 90), ("#5A2E22", "#2A1218"))
    for x in range(0, 2000, 125): p.add(rect(x, 1040, 6, 90), "#1E0C12", opacity=0.6)
    p.add(rect(0, 1034, 2000, 12), BRASS)


def machine(p):
    for flip in (False, True):
        with p.at(620, 0, flip=flip):
            wheel(p, 560, 92, 74, OLD, 12, 5); wheel(p, 462, 70, 46, BRASS, 10, 4)
            wheel(p, 250, 88, 52, OLD, 10, 4); wheel(p, 170, 74, 40, BRASS, 9, 4)
    scenes.rails(p, look, glass=("#062A34", "#0F5A64"))
    with p.joined():
        for flip in (False, True):
            with p.at(620, 0, flip=flip): p.solid(blob((46, 44, 1), (60, -2), (104, -4), (128, 40), (112, 70, 1)), GOLD, (oval(80, 16, 18, 9), "#FFFFFF"))   # the bells
        p.solid(rect(608, -6, 24, 40, 8), STEEL); p.solid(circle(620, -2, 17), CORAL)
        p.solid(polygon((566, 262), (674, 262), (704, 324), (536, 324)), BRASS)
    scenes.porthole(p, look, glass=("#FFF6D8", "#FFD890", "#D88A3C"), lamps=12, rim=CORAL, colors=("#FFFFFF", "#8FEFE0"))


def figure(f):
    f.person(("#2AAEB4", PETROL, "#0A5A66"), "#0A4450", CORAL, "#FFFFFF", sleeves=PETROL, cuffs=GOLD, front=front, hold=hammer)
    with f.part("head", (190, 262)) as p:
        for side in (-1, 1):
            p.limb([(190 + side * 62, 74), (190 + side * 72, 56)], 13, STEEL[0])
            p.solid(blob((190 + side * 34, 62, 1), (190 + side * 46, 22), (190 + side * 84, 12), (190 + side * 116, 44), (190 + side * 112, 88, 1)), GOLD)
        p.solid(rect(180, 22, 20, 44, 7), STEEL); p.solid(circle(190, 24, 14), CORAL)
        p.solid(circle(190, 160, 112), CORAL)
        p.solid(circle(190, 160, 90), ("#FFFDF2", "#FFF3D4", "#F6DCA6"), rim=0.5)
        for i, (x, y) in enumerate(around(190, 160, 78, 12)): p.add(circle(x, y, 6.5 if i % 3 == 0 else 3.5), look.ink)
        with p.at(190, 174, 1, 82): p.solid(rounded(4, (-5, 0), (-4, -40), (-11, -40), (0, -72), (11, -40), (4, -40), (5, 0)), PETROL, line=3)    # a moustache of hands
        with p.at(190, 174, 1, -94): p.solid(rounded(4, (-5, 0), (-4, -40), (-11, -40), (0, -60), (11, -40), (4, -40), (5, 0)), PETROL, line=3)
        p.solid(circle(190, 172, 12), CORAL, line=4)
        for x in (138, 242): p.add(oval(x, 184, 14, 9), "#FF8A6A", opacity=0.5)
    f.face((156, 224), 132, 25, "#FFF3D4", iris="#128A94", mouth=(190, 204, 50), brows=look.ink)


def front(p):
    for y in (300, 328, 356): p.solid(circle(190, y, 7), GOLD, line=3)
    p.add(path("M168 262L190 292L212 262"), "none", "#FFFFFF", 8)


def hammer(p):
    """With which he rings."""
    p.limb([(0, 10), (0, -84)], 10, WOOD[0])
    with p.joined(): p.solid(rect(-34, -116, 68, 38, 12), GOLD); p.solid(rect(-42, -110, 14, 26, 5), STEEL)


def alarm(p, color, mood):
    """A clock that is tapped in the great round of clocks: 260 by 260."""
    with p.joined():
        for side in (-1, 1):
            p.limb([(130 + side * 54, 200), (130 + side * 80, 240)], 18, STEEL[0])
            p.solid(circle(130 + side * 58, 52, 32), GOLD)
        p.solid(rect(118, 14, 24, 30, 8), STEEL)
        p.solid(circle(130, 138, 96), color)
        p.solid(circle(130, 138, 74), ("#FFFDF2", "#FFF3D4", "#F2D8A0"), rim=0.4)
        for i, (x, y) in enumerate(around(130, 138, 63, 12)): p.add(circle(x, y, 5.5 if i % 3 == 0 else 3), look.ink)
        if mood == "asleep":
            for side in (-1, 1): p.add(bow(130 + side * 26, 130, 30, 9), "none", look.ink, 7)
            p.add(oval(130, 164, 9, 7), look.ink)
    p.shine(62, 106, 8, 20, 32)


def clock_1(p): alarm(p, CORAL, "asleep")
def clock_2(p): alarm(p, PETROL, "asleep")
def clock_3(p): alarm(p, "#E8B030", "asleep")


def spring(p, x, y, long, color=STEEL[0]):
    for i in range(5): p.limb([(x - 22 + i * 3, y - i * long / 5), (x, y - i * long / 5 - 9), (x + 22 - i * 3, y - i * long / 5)], 7, color, 4)


def sprung(p):
    """What is left of a clock that has burst: the lower half, springs, and light where the coins come out."""
    p.glow(130, 120, 128, "#FFE08A", 0.9)
    for x, long, turn in ((74, 90, -24), (186, 96, 26), (130, 60, 0)):
        with p.at(x, 150, 1, turn): spring(p, 0, 0, long)
    wheel(p, 42, 84, 26, BRASS, 9, 4, 4); wheel(p, 222, 66, 30, OLD, 9, 4, 4)
    with p.joined():
        for side in (-1, 1): p.limb([(130 + side * 54, 206), (130 + side * 80, 242)], 18, STEEL[0])
        p.solid(path("M34 150L58 136L80 158L104 134L130 160L156 134L180 158L202 136L226 150A96 96 0 0 1 34 150Z"), CORAL)
    p.sparks((60, 40, 16), (204, 122, 14), (130, 26, 20))


def stopped(p):
    """A clock that had nothing in it: its hands hang, and dust rises."""
    with p.joined():
        for side in (-1, 1):
            p.limb([(130 + side * 54, 200), (130 + side * 80, 240)], 18, "#7A8A92")
            p.solid(circle(130 + side * 58, 58, 32), ("#C8C0B0", "#9A9080", "#6A6258"))
        p.solid(circle(130, 138, 96), ("#8AA0A4", "#5E767C", "#3A4C54"))
        p.solid(circle(130, 138, 74), ("#F0EAD8", "#D8CFB8", "#B8AC90"), rim=0.4)
        for side in (-1, 1):
            for a, b in ((-1, 1), (1, -1)): p.add(path(f"M{130 + side * 28 - 11} {126 + a * 11}L{130 + side * 28 + 11} {126 + b * 11}"), "none", look.ink, 7)
        p.add(bow(130, 172, 40, -10), "none", look.ink, 7)


def tall_clock(p, x, y, size, color):
    """A clock as tall as a man, with its pendulum behind glass."""
    with p.at(x, y, size):
        with p.joined():
            p.solid(polygon((-92, -470), (0, -540), (92, -470)), color); p.solid(rect(-84, -476, 168, 170, 12), color)
            p.solid(rect(-62, -310, 124, 250, 8), color); p.solid(rect(-90, -66, 180, 66, 8), color)
        p.add(rect(-44, -292, 88, 212, 10), look.ink); p.add(rect(-38, -286, 76, 200, 7), ("#0E4A54", "#1F8A8E"))
        with p.at(0, -290, 1, 9): p.limb([(0, 6), (0, 130)], 7, BRASS[1], 3); p.solid(circle(0, 144, 24), GOLD, line=4)
        face_plate(p, 0, -392, 66, hands=(-30, 130), line=5)


def wall(p):
    """Behind the clocks that are opened: the room below the roof, where the great dial lets the evening in."""
    places.bricks(p, ("#1E6A74", "#12505C", "#0A3440"), 0, 980, 70, 180)
    p.solid(circle(1000, 500, 500), BRASS, line=12); p.add(circle(1000, 500, 462), look.ink)
    p.add(circle(1000, 500, 454), p.spot(1000, 620, 640, ("#FFF3C8", 1), ("#FFC870", 1), ("#E8804A", 1), ("#8A3A5A", 1)))
    with p.inside(circle(1000, 500, 454)):
        for x, y, size in ((700, 560, 1.5), (1290, 470, 1.8), (980, 700, 1.3)): scenes.cloud(p, x, y, size, "#FFF6DC", 0.6)
        for x, w, high in ((560, 90, 150), (660, 120, 230), (800, 80, 170), (900, 150, 120), (1080, 90, 240), (1190, 140, 160), (1350, 90, 210)):
            p.add(polygon((x, 960 - high), (x + w / 2, 920 - high), (x + w, 960 - high), (x + w, 1000), (x, 1000)), "#7A3A52", opacity=0.8)
    for i, (x, y) in enumerate(around(1000, 500, 396, 12)):          # the title stands where twelve is
        if not i: continue
        with p.at(x, y, 1, i * 30): p.add(rect(-11, -42, 22, 84, 6), look.ink, opacity=0.75)
    p.add(circle(1000, 500, 330), "none", look.ink, 7, 0.5)
    for x, y, r, teeth, color in ((70, 130, 190, 16, OLD), (300, 60, 120, 12, BRASS), (1930, 130, 200, 16, OLD), (1700, 50, 120, 12, BRASS), (130, 430, 110, 11, BRASS), (1880, 440, 120, 11, BRASS)):
        p.add(circle(x + 12, y + 18, r), look.ink, opacity=0.35); wheel(p, x, y, r, color, teeth, 6)
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            p.solid(polygon((-20, 640), (-20, 560), (360, -20), (440, -20)), WOOD, line=7)               # beams of the roof
            p.limb([(392, 0), (392, 560)], 9, "#C89A5A", 4)
            p.solid(rect(362, 560, 60, 150, 16), BRASS, (rect(362, 600, 60, 10), "#7A4A1E"), line=6)      # a weight on its rope
    p.add(rect(0, 930, 2000, 200), ("#7A4026", "#4A2218", "#2A1210")); p.add(rect(0, 930, 2000, 12), "#C88A4A")
    for x in range(-200, 2300, 170): p.add(path(f"M{x} 942L{1000 + (x - 1000) * 1.5:.0f} 1125"), "none", "#1E0C12", 6, 0.6)
    tall_clock(p, 1876, 1010, 1.06, CORAL)
    places.edges(p, 0.55)


def shelf(p):
    p.add(rect(20, 26, 1520, 30), "#06272E", opacity=0.45)
    p.solid(rect(10, 8, 1540, 30, 8), WOOD, line=6)
    for x in (80, 780, 1480): p.solid(path(f"M{x - 16} 38H{x + 16}L{x + 8} 72H{x - 8}Z"), BRASS, line=5)


def banner(p):
    """Behind the words of a win: a chain of teeth above and below."""
    p.add(rect(0, 20, 1200, 240), look.ink)
    for x in range(-10, 1220, 60):
        for y in (14, 238): p.add(rect(x, y, 34, 28, 5), BRASS, look.ink, 4)
    p.add(rect(0, 32, 1200, 216), ("#1FA0A8", PETROL, "#0A5A66"))
    p.add(rect(0, 44, 1200, 8), "#FFFFFF", opacity=0.25)


def gear(p): wheel(p, 150, 150, 140, BRASS, 14, 6)
def old_gear(p): wheel(p, 150, 150, 140, OLD, 12, 5)


def dial(p):
    """The great clock of a great win; its hands turn by themselves."""
    p.glow(450, 450, 450, "#FFD890", 0.8)
    p.solid(cog(450, 450, 430, 24, 0.9), BRASS, line=10)
    p.solid(circle(450, 450, 350), CORAL, line=8)
    p.solid(circle(450, 450, 312), ("#FFFDF2", "#FFF0C8", "#F2CC84"), line=7, rim=0.6)
    for i, (x, y) in enumerate(around(450, 450, 262, 12)): p.solid(circle(x, y, 24 if i % 3 == 0 else 13), (PETROL, GOLD)[i % 3 > 0], line=5)


def hand(p):
    p.solid(rounded(8, (36, 330), (30, 110), (10, 110), (45, 10), (80, 110), (60, 110), (54, 330)), PETROL)
    p.solid(circle(45, 330, 26), GOLD)


pictures = {"clock_1": (260, 260), "clock_2": (260, 260), "clock_3": (260, 260), "sprung": (260, 260), "stopped": (260, 260), "wall": (2000, 1125), "shelf": (1560, 80), "banner": (1200, 280),
    "gear": (300, 300), "old_gear": (300, 300), "dial": (900, 900), "hand": (90, 370)}


def tile(p, figure):
    scenes.sky(p, "#0E5A64", "#2AAEB4", "#FFB05A")
    p.rays(256, 250, 440, "#FFF0C8", 0.5)
    wheel(p, 60, 90, 110, BRASS, 12, 5); wheel(p, 460, 120, 96, OLD, 12, 5)
    p.draw(figure.still("cheering"), -24, 20, 1.47)


charm = things.clock
