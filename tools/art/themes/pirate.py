"""Pirate Fortune: a bay at sundown, a ship full of gold, and the captain who can't count it."""
import random

import scenes
import spooky
import things
import rims
from bingo import Look
from kit import *
from letters import word

folder = "bingo/themes/pirate"
RED, SEA, PLANK, ROPE = "#D8462B", "#1E88A8", ("#C98A4E", "#95562C", "#5A2E20"), ("#F6DCA0", "#D8A858", "#94642E")
SLICES = (("X2", "#2FA85A"), ("X10", "#F08A24"), ("X25", "#E0304A"), ("X5", "#2A7AD0"))       # as the wheel counts them, from the top to the left


def skull_stud(p, x, y): p.solid(circle(x, y, 12), ("#FFF0B0", "{gold}", "{amber}"), line=4); p.add(circle(x - 4, y - 1, 2.6), p.ink); p.add(circle(x + 4, y - 1, 2.6), p.ink); p.add(bow(x, y + 4, 8, 1.5), "none", p.ink, 2)


look = Look("#1E7A94", "#D8462B", ink="#1E0E1A", frame=PLANK, stud=skull_stud, panel=("#3A1E1A", "#6A3A24"), card=("#FBE9BE", "#D8B070"), cell=("#FFF8E0", "#F8E6B4", "#D8B070"),
    marked=("#5FC8D8", "#1E88A8", "#125A78"), missing=("#FFFFFF", "#FFC0A8", "#F0603A"), plate=("#8A4E2E", "#5A2E20"), rounds=9, rim=rims.rope)
pictures = {"wheel": (760, 760), "needle": (110, 470), "chest": (900, 700), "lid": (900, 360), "doubloon": (70, 70)}


def wave(p, y, colors, seed, high=26, step=110):
    points = [(x, y + (high if i % 2 else -high) * 0.5 + math.sin(seed + i) * 7) for i, x in enumerate(range(-step, 2000 + 2 * step, step))]
    p.add(blob((*points[0], 1), *points[1:-1], (*points[-1], 1), (2200, 1200, 1), (-200, 1200, 1)), colors)


def palm(p, x, y, size, lean):
    with p.at(x, y, size):
        p.limb([(0, 0), (lean * 0.5, -130), (lean, -250)], 22, ("#6A3A4A", "#4A2238", "#2E1228"))
        for turn in (-150, -110, -70, -30, 10, 40): p.add(blob((lean, -250), (lean + 70, -284), (lean + 150, -240, 1), (lean + 80, -250)), ("#3A5A4A", "#1E3A3A"), turn=(turn, lean, -250))


def background(p):
    scenes.sky(p, "#1E2E6A", "#7A3A8A", "#F0704A", "#FFC45A", "#FFE49A")
    p.glow(1000, 560, 760, "#FFE08A", 0.9); p.add(circle(1000, 560, 120), ("#FFFFFF", "#FFF0B0"))
    for x, y, size, opacity in ((330, 190, 2.1, 0.4), (760, 110, 1.6, 0.34), (1330, 170, 1.9, 0.4), (1720, 250, 2.2, 0.45)): scenes.cloud(p, x, y, size, "#FFD0B0", opacity)
    p.add(blob((-40, 640, 1), (160, 560), (330, 520), (460, 610), (560, 650, 1)), ("#7A3A6A", "#4A2050")); p.add(blob((1460, 650, 1), (1600, 560), (1780, 500), (1960, 560), (2060, 650, 1)), ("#7A3A6A", "#4A2050"))
    palm(p, 250, 560, 1.0, 60); palm(p, 380, 600, 0.7, -40); palm(p, 1740, 540, 1.0, -70)
    wave(p, 660, ("#F09A5A", "#2A7A98", "#123A5E"), 1, 10); wave(p, 760, ("#3FA8B8", "#1A5A80"), 4); wave(p, 880, ("#2A8AA0", "#12486C"), 8, 34)
    for i in range(12): p.add(oval(1000 + (i % 2 * 2 - 1) * i * 7, 676 + i * 17, 70 - i * 3, 4), "#FFF0B0", opacity=0.7)
    for flip in (False, True):                                                    # masts, ropes and lanterns of the ship
        with p.at(2000 if flip else 0, 0, flip=flip):
            p.limb([(34, -40), (34, 1130)], 64, PLANK)
            for y in (120, 540, 900): p.solid(rect(-10, y, 90, 34, 10), ROPE, line=5)
            p.limb([(-20, 66), (640, 30)], 26, PLANK)
            p.solid(blob((60, 80, 1), (330, 96), (600, 48, 1), (520, 132), (330, 170), (140, 150)), ("#FFF4DC", "#F2D8B0", "#C89A78"), *((path(f"M{x} 60Q{x - 14} 110 {x + 4} 180"), "#B8865E", 4) for x in (200, 340, 470)))
            for a, b in (((34, 180), (420, 1130)), ((34, 300), (300, 1130)), ((34, 420), (190, 1130))): p.add(along(a, b), "none", "#3A1E2A", 8); p.add(along(a, b), "none", "#C89A58", 4)
            for t in range(5): y = 460 + t * 130; p.add(path(f"M34 {y}H{n(34 + (y - 180) * 0.406)}"), "none", "#C89A58", 5)
            p.glow(150, 250, 170, "#FFB04A", 0.8)
            with p.at(96, 190, 0.5): spooky.lantern(p)
    p.add(rect(0, 1040, 2000, 100), PLANK); [p.add(path(f"M{x} 1040V1130"), "none", "#3A1A14", 5, 0.6) for x in range(0, 2000, 130)]


def barrels(p):
    """A gun deck: planks, iron, and rope around the rails."""
    p.solid(rect(122, 108, 484, 196, 20), PLANK, *((path(f"M110 {y}H620"), "#4A2218", 4) for y in (150, 207, 262)), *((rect(x, 100, 20, 220), STEEL) for x in (150, 560)))
    for i in range(16): p.solid(oval(140 + i * 30, 104, 18, 10), ROPE, line=3, turn=(-24, 140 + i * 30, 104))


def machine(p):
    for flip in (False, True):
        with p.at(620, 0, flip=flip):
            p.limb([(330, 92), (420, 40), (508, 92)], 8, PLANK)
            p.solid(polygon((420, 8), (498, 26), (420, 48)), "#2A1E3A", line=5); p.add(circle(440, 27, 6), "#FFFFFF"); p.limb([(420, 2), (420, 92)], 9, PLANK)
    scenes.rails(p, look, barrels, glass=("#2A1018", "#5A2A20"))
    with p.joined():                                                              # the great ball lies in the ship's wheel
        for x, y in around(620, 155, 152, 10, 0.314): p.limb([(620 + (x - 620) * 0.8, 155 + (y - 155) * 0.8), (x, y)], 19, PLANK)
        p.solid(circle(620, 155, 132), PLANK)
    p.solid(circle(620, 155, 116), GOLD, line=5); p.solid(circle(620, 155, 102), p.ball("#6FE0F0", "#1E7A98", "#0E2E4A"), line=5)
    for x, y in around(620, 155, 124, 10, 0.314): p.add(circle(x, y, 5.5), "#FFE9A8")
    p.add(path("M556 108Q580 66 628 62"), "none", "#FFFFFF", 9, 0.5)


def front(p):
    for flip in (False, True):
        with p.at(190, 0, flip=flip): p.solid(polygon((0, 352), (-44, 258), (-8, 252), (0, 260)), GOLD, line=2); p.solid(polygon((-16, 254), (0, 254), (0, 396), (-26, 396)), "#FFFFFF", line=2)
    p.solid(rect(124, 340, 132, 26, 8), "#5A2E20", line=4); p.solid(rect(174, 334, 34, 36, 7), GOLD, line=4)


def cutlass(p):
    p.solid(blob((-4, -8, 1), (4, -70), (34, -128, 1), (20, -64), (10, -8, 1)), SILVER); p.limb([(0, 26), (0, -4)], 12, "#5A2E20"); p.solid(blob((-24, -4), (0, -14), (26, -4), (22, 10), (0, 2), (-18, 10)), GOLD, line=4)


def figure(f):
    f.person(RED, "#2E2A5A", "#2A1A24", "#EFB07E", cuffs=GOLD, front=front, hold=cutlass)
    f.head("pirate", 1.12, 176)


def wheel(p):
    """What a line is multiplied by. The needle turns over it."""
    with p.joined():
        for x, y in around(380, 380, 366, 8, math.pi / 8):
            p.limb([(380 + (x - 380) * 0.7, 380 + (y - 380) * 0.7), (x, y)], 40, PLANK); p.solid(circle(x, y, 20), GOLD)
        p.solid(circle(380, 380, 308), PLANK)
    p.solid(circle(380, 380, 276), GOLD)
    for i, (text, color) in enumerate(SLICES):                                    # the first one lies to the left of the top
        p.add(slice(380, 380, 256, 1 - (i + 1) / 4, 1 - i / 4), (tint(color, 26), color, tint(color, -34)))
    for i in range(4): x, y = around(380, 380, 256, 4)[i]; p.add(along((380, 380), (x, y)), "none", "#FFF0B0", 12)
    p.add(circle(380, 380, 256), "none", p.ink, 7)
    for i, (text, color) in enumerate(SLICES):
        turn = math.radians(i * 90 + 45)
        word(p, text, 380 - math.sin(turn) * 160, 380 - math.cos(turn) * 160, 92, ("#FFFFFF", "#FFF0B0"), 24, 10, 190)
    for x, y in around(380, 380, 292, 16): p.add(circle(x, y, 8), "#FFF6C8")


def needle(p):
    p.solid(blob((55, 8, 1), (84, 150), (70, 380, 1), (40, 380, 1), (26, 150)), ("#FFFFFF", "#FF8A7A", "#D8203A"), (polygon((55, 0), (120, 0), (120, 400), (55, 400)), [("#7A0E24", 0.4), ("#7A0E24", 0.4)]), line=7)
    p.solid(circle(55, 400, 46), GOLD); p.solid(star(55, 403, 24, 5, 0.5, 0.12), "#FFFFFF", line=4)


def chest(p):
    p.solid(blob((60, 160), (450, 60), (840, 160), (800, 260), (100, 260)), ("#FFF6B0", "{gold}", "{amber}"))
    dice = random.Random(5)
    for i in range(46):
        x = 100 + i * 15.5; y = 190 - 90 * math.sin(math.pi * (x - 60) / 780) + dice.uniform(-10, 40)
        p.solid(circle(x, y, 34), GOLD, line=5); p.add(circle(x, y, 21), "none", "#FFF0B0", 5)
    for x, y, color in ((230, 110, "{stop}"), (450, 66, "{sky}"), (660, 108, "{go}")): p.draw(fitted(lambda p: things.gem(p, color), 110, 110), x - 55, y - 55)
    p.solid(rect(40, 220, 820, 460, 30), PLANK, *((path(f"M20 {y}H880"), "#4A2218", 8) for y in (330, 440, 550)), *((rect(x, 200, 70, 500), GOLD) for x in (140, 690)), line=10)
    p.solid(rect(30, 216, 840, 60, 22), GOLD, line=8); p.solid(shield(450, 330, 96), GOLD, line=8); p.add(circle(450, 312, 25), p.ink); p.add(rect(438, 312, 24, 62, 8), p.ink)


def lid(p):
    p.solid(blob((40, 350, 1), (50, 170), (200, 24), (700, 24), (850, 170), (860, 350, 1)), PLANK, *((path(f"M20 {y}H880"), "#4A2218", 8) for y in (120, 210, 300)), *((rect(x, 0, 70, 400), GOLD) for x in (140, 690)), line=10)
    p.solid(rect(30, 306, 840, 46, 18), GOLD, line=8)


def doubloon(p): p.solid(circle(35, 35, 30), GOLD, line=4); p.solid(star(35, 37, 17, 5, 0.5, 0.12), "#FFFFFF", line=3)


def charm(p):
    """A doubloon with the mark of his flag."""
    p.solid(circle(120, 120, 104), GOLD); p.add(ring(120, 120, 88, 80), "#A8601A", opacity=0.6)
    for side in (-1, 1): p.limb([(120 - side * 54, 170), (120 + side * 54, 84)], 15, "#FFFFFF", 5)
    with p.joined(): p.solid(rect(98, 132, 44, 34, 10), "#FFFFFF", line=6); p.solid(oval(120, 110, 46, 40), "#FFFFFF", line=6)
    for x in (102, 138): p.add(oval(x, 112, 11, 13), p.ink)
    p.add(polygon((120, 124), (113, 136), (127, 136)), p.ink)


def tile(p, figure):
    scenes.sky(p, "#3A4A9A", "#F0704A", "#FFC45A"); p.rays(256, 270, 440, "#FFF0B0", 0.6)
    with p.at(256, 262, 0.66):
        with p.joined():
            for x, y in around(0, 0, 372, 8, math.pi / 8): p.limb([(x * 0.6, y * 0.6), (x, y)], 44, PLANK)
            p.add(circle(0, 0, 276), "none", PLANK[1], 60)
    p.draw(figure.still("cheering"), -17, 46, 1.44)
