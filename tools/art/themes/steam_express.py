"""Steam Express: a mountain station at dusk, and the fox who blows the whistle."""
import goods
import rims
import scenes
from bingo import Look
from kit import *

folder = "bingo/themes/steam_express"
RED, BLUE, BRASS = "#D8452E", "#34509A", GOLD
look = Look("#D8452E", "{gold}", ink="#1C1238", panel=("#241C4A", "#3A3470"), card=("#FBE9CC", "#DDBB8C"), plate=("#5A5690", "#403C72"), rounds=10, rim=rims.steel)
pictures = {name: (150, 66, "30 30 30 30") for name in ("cell", "cell_marked", "cell_missing", "cell_won")} | {"barrier_arm": (330, 40),
    "barrier_post": (76, 130), "signal": (52, 52), "express": (372, 420)}


def ticket(p, colors, ring=None):
    """Cells are tickets, with a notch on each side."""
    shape = path("M12 1H138A11 11 0 0 1 149 12V21A10 10 0 0 0 149 41V50A11 11 0 0 1 138 61H12A11 11 0 0 1 1 50V41A10 10 0 0 0 1 21V12A11 11 0 0 1 12 1Z")
    p.add(shape, tint(colors[-1], -52), tint(colors[-1], -52), 2, turn=(0, 0, 0))
    with p.at(0, 4): p.add(shape, tint(colors[-1], -52))
    p.add(shape, colors)
    with p.inside(shape):
        p.add(shape, "none", ring or [("#FFFFFF", 0.9), ("#FFFFFF", 0.1), ("#FFFFFF", 0)], 9 if ring else 6)
        for x in (20, 130):
            for y in range(8, 60, 9): p.add(circle(x, y, 1.7), tint(colors[-1], -40), opacity=0.5)


def cell(p): ticket(p, look.cell)
def cell_marked(p): ticket(p, look.marked)
def cell_missing(p): ticket(p, look.missing, "#FFFFFF")
def cell_won(p): ticket(p, look.won, "#FFF9DC")


def background(p):
    scenes.sky(p, "#2E1A66", "#8A3A8E", "#FF8A5A", "#FFD08A")
    scenes.stars(p, 9, 40, 300)
    p.glow(1000, 640, 620, "#FFE08A", 0.7)
    for x, y, size in ((420, 190, 1.5), (900, 130, 1.1), (1320, 260, 1.3), (1640, 150, 1.6)): scenes.cloud(p, x, y, size, "#FFD6C0", 0.5)
    points = scenes.hills(p, 760, 380, ("#C8608E", "#8A3E86", "#5A2A72"), 6, True, 9)
    for x, y in points[1:-1:2] if points[1][1] < points[2][1] else points[2:-1:2]:
        p.add(polygon((x, y), (x + 46, y + 66), (x + 14, y + 50), (x - 10, y + 72), (x - 44, y + 62)), "#FFE9F0", opacity=0.85)
    scenes.hills(p, 850, 110, ("#5A2E7E", "#3A1E5A"), 12, False, 11)
    for i in range(46):
        x = i * 45 + (i * 37) % 23
        if abs(x - 1000) > 150: p.add(polygon((x, 790 - (i * 53) % 60), (x + 22, 880), (x - 22, 880)), "#331A56")
    p.add(rect(0, 860, 2000, 300), ("#4E8A4A", "#2A5A3E"))
    p.add(polygon((930, 858), (1070, 858), (1500, 1130), (500, 1130)), ("#8A5A5A", "#5A3A4A"))
    for i in range(8):
        y, w = 866 + i * i * 5.2, 80 + i * i * 8.5
        p.solid(rect(1000 - w, y, 2 * w, 8 + i * 3, 3), WOOD, line=0)
    for side in (-1, 1):
        p.add(polygon((1000 + side * 46, 858), (1000 + side * 58, 858), (1000 + side * 356, 1130), (1000 + side * 318, 1130)), ("#F4F6FF", "#8E98C4"))
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):                             # the platform's roof
            p.solid(polygon((-20, 960), (430, 960), (520, 1140), (-20, 1140)), ("#E8B88A", "#A86E5A"))
            for x in (60, 348):
                p.limb([(x, 90), (x, 960)], 24, BLUE)
                for y in (150, 560, 930): p.solid(rect(x - 19, y, 38, 18, 6), BRASS, line=4)
                p.limb([(x, 230), (x + 70, 130), (x + 120, 90)], 11, BLUE)
            p.solid(polygon((-20, -20), (640, -20), (520, 62), (-20, 62)), ("#4A5AA8", "#28307A"))
            for i in range(13): p.solid(path(f"M{i * 41 - 12} 58H{i * 41 + 29}V92A20.5 17 0 0 1 {i * 41 - 12} 92Z"), "#FFF0DC" if i % 2 else RED, line=4)
            for x, y, w, h, c in ((120, 862, 190, 104, "#A8562E"), (160, 786, 130, 78, BLUE)):
                with p.joined():
                    p.limb([(x + w * 0.4, y + 2), (x + w / 2, y - 14), (x + w * 0.6, y + 2)], 8, WOOD)
                    p.solid(rect(x, y, w, h, 12), c, *((rect(x + k * w, y, 18, h), BRASS) for k in (0.16, 0.74)))


def carriage(p):
    p.solid(blob((110, 116, 1), (130, 84), (596, 84), (614, 116, 1)), BLUE)
    p.solid(rect(122, 110, 486, 180, 16), RED, (rect(122, 270, 500, 14), "#FFE9B0"), (rect(122, 114, 500, 8), BRASS))
    for x in (196, 262, 468, 534): p.solid(circle(x, 296, 22), STEEL); p.solid(circle(x, 296, 9), BRASS, line=3)


def machine(p):
    scenes.rails(p, look, carriage, glass=("#1A1440", "#332C70"))
    with p.joined():
        p.solid(rect(548, 2, 144, 26, 10), BRASS); p.solid(polygon((572, 26), (668, 26), (656, 60), (584, 60)), STEEL)
        p.solid(polygon((528, 274), (712, 274), (742, 326), (498, 326)), RED,
            *((polygon((620 + i * 30 - 7, 274), (620 + i * 30 + 7, 274), (620 + i * 40 + 9, 330), (620 + i * 40 - 9, 330)), BRASS) for i in range(-3, 4)))
    scenes.porthole(p, look, glass=("#6A78C8", "#2C3470", "#141036"), colors=("#FFFFFF", "#FFFFFF"))
    for x in (508, 732): p.glow(x, 268, 60, "#FFF3B0", 0.9); p.solid(circle(x, 268, 21), ("#FFFFFF", "#FFF6C8", "#FFD45A"))


def front(p):
    p.solid(polygon((158, 254), (222, 254), (190, 308)), "#FFFFFF", line=3)
    p.solid(polygon((182, 262), (198, 262), (203, 292), (190, 306), (177, 292)), RED, line=2)
    for x in (168, 212):
        for y in (326, 348, 370): p.solid(circle(x, y, 6), BRASS, line=2)
    p.add(path("M126 388Q190 404 254 388"), "none", BRASS[1], 7)


def cap(p):
    p.solid(blob((-66, -40, 1), (-74, -86), (0, -112), (74, -86), (66, -40, 1), (0, -56)), RED)
    p.solid(blob((-68, -52, 1), (0, -70), (68, -52, 1), (66, -34, 1), (0, -50), (-66, -34, 1)), BRASS, line=3)
    p.solid(blob((-64, -36, 1), (0, -52), (64, -36, 1), (44, -24), (0, -32), (-44, -24)), "#2A2450", line=3)
    p.solid(circle(0, -82, 14), BRASS, line=3)


def paddle(p):
    p.limb([(0, 24), (0, -50)], 10, WOOD)
    p.solid(circle(0, -76, 32), "#FFFFFF"); p.solid(circle(0, -76, 22), "{go}", line=3); p.solid(box(0, -76, 26, 8, 4), "#FFFFFF", line=0, rim=0)


def figure(f):
    with f.part("tail", (236, 384)) as p:
        p.solid(blob((226, 396), (300, 396), (352, 340), (346, 280, 1), (310, 300), (270, 350)), "#FF8A3A", (circle(352, 284, 50), "#FFFFFF"))
    f.person(BLUE, "#2A3470", "#2A2450", "#FFFFFF", cuffs=BRASS, front=front, hold=paddle)
    f.head("fox", 1.2, 160, cap)


def barrier_arm(p):
    p.solid(rect(6, 7, 318, 25, 12), "#FFFFFF", *((polygon((x, 0), (x + 30, 0), (x + 14, 40), (x - 16, 40)), RED) for x in range(20, 330, 60)))


def barrier_post(p):
    p.solid(polygon((24, 40), (52, 40), (58, 116), (18, 116)), STEEL); p.solid(rect(7, 107, 62, 17, 6), BRASS)
    p.solid(circle(38, 34, 28), BRASS); p.solid(circle(38, 34, 12), STEEL, line=3)


def signal(p):
    p.solid(circle(26, 26, 21), "{go}", line=4)
    p.solid(polygon((13, 20), (26, 20), (26, 11), (40, 26), (26, 41), (26, 32), (13, 32)), "#FFFFFF", line=2)


def express(p):
    """The engine from the front: it drives through a great win."""
    with p.joined():
        p.solid(rect(146, 4, 80, 24, 9), BRASS); p.solid(polygon((160, 26), (212, 26), (222, 80), (150, 80)), STEEL)
        p.solid(rect(66, 130, 240, 170, 20), RED)
        p.solid(circle(186, 178, 118), RED)
        p.solid(circle(186, 178, 96), BRASS); p.solid(circle(186, 178, 82), ("#4E5EA8", "#2A3270", "#161A44"))
        p.solid(polygon((70, 306), (302, 306), (362, 412), (10, 412)), STEEL,
            *((path(f"M{186 + i * 30} 300L{186 + i * 44} 420"), BRASS[1], 10) for i in (-3, -1, 1, 3)))
        p.solid(rect(20, 276, 332, 42, 14), RED)
    for x, y in around(186, 178, 89, 10): p.add(circle(x, y, 4.5), "#FFF6C8")
    p.solid(star(186, 194, 40, 5, 0.52, 0.12), BRASS, line=5)
    for x, y, r in ((186, 100, 34), (62, 297, 17), (310, 297, 17)):
        p.glow(x, y, r * 2, "#FFF3B0", 0.8)
        p.solid(circle(x, y, r), ("#FFFFFF", "#FFF6C8", "#FFD45A"), line=5)


charm = goods.train


def tile(p, figure):
    scenes.sky(p, "#7A3A9E", "#FF8A5A", "#FFD08A")
    p.rays(256, 230, 440, "#FFF3B0", 0.6)
    scenes.hills(p, 400, 150, ("#A84E8E", "#6A2E72"), 4, True, 6)
    p.draw(figure.still("cheering"), -17, 50, 1.44)
