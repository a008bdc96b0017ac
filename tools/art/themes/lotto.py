"""Lucky Digits: the hall in which the lottery is drawn every evening, and the lucky pig whose house it is."""
import places
import scenes
import things
from bingo import Look, frame
from kit import *
from letters import word

folder = "bingo/themes/lotto"
look = Look("#1E9E5A", "#F6B32A", card=("#2A9A6A", "#0E5A46"))
pictures = {
    "digit_card": (744, 296, "60 60 60 60"), "wheel": (110, 200), "mark_any": (110, 200), "mark_sequence": (110, 200), "row": (216, 84, "34 34 34 34"), "row_lit": (216, 84, "34 34 34 34"),
    "result": (290, 56, "26 26 26 26"), "ball_normal": (200, 200), "ball_silver": (200, 200), "ball_gold": (200, 200), "sign": (236, 84, "40 40 40 40"), "name": (620, 96), "stand": (300, 96),
}


def column(p, x):
    p.solid(rect(x - 34, 96, 68, 760, 8), ("#F2E2B8", "#D8B878", "#A8804E"), *((rect(x - 22 + i * 16, 96, 5, 760), "#8E6238") for i in range(3)), line=5)
    for y, high, wide in ((70, 40, 104), (820, 62, 112)): p.solid(rect(x - wide / 2, y, wide, high, 8), GOLD, line=5)


def jar(p, x, y, seed, size=1.0):
    """Balls of former draws."""
    with p.at(x, y, size):
        p.add(rect(-62, -148, 124, 148, 30), "#C8FFE8", opacity=0.2)
        for i, (dx, dy) in enumerate(((-36, -26), (0, -24), (36, -27), (-20, -58), (19, -58), (-38, -88), (0, -90), (37, -86))[:5 + seed % 4]):
            color = scenes.BALLS[(i * 3 + seed) % 7]
            p.solid(circle(dx, dy, 20), color, line=3); p.add(circle(dx, dy, 12), "#FFFFFF"); word(p, str((i * 7 + seed) % 10), dx, dy, 13, look.ink, 26, 0)
        p.add(rect(-62, -148, 124, 148, 30), "none", "#E8FFF4", 5, 0.75); p.shine(-42, -104, 6, 26, 0, 0.6)
        p.solid(rect(-52, -168, 104, 28, 8), GOLD, line=4)


def background(p):
    """Night stands in the windows, lamps shine on the floor, and along the walls is kept what was drawn."""
    p.add(rect(0, 0, 2000, 1125), ("#0E4A44", "#187A5C", "#0E4E44"))
    for i in range(26): p.add(rect(i * 80, 0, 38, 860), "#FFFFFF", opacity=0.035)
    for x in (420, 810, 1190, 1580):
        with places.niche(p, x, 620, 210, 500, ("#141A5A", "#3A3A9A", "#8A5AB0")):
            for dx, dy, r in ((-60, -420, 3), (30, -380, 4), (70, -300, 3), (-30, -280, 3), (-74, -190, 4), (50, -210, 3)): p.add(circle(x + dx, 620 + dy, r), "#FFF6DC")
            if x == 1580: scenes.moon(p, 1560, 250, 46)
            for dx, high in ((-100, 90), (-52, 140), (4, 110), (58, 160)): p.add(rect(x + dx, 620 - high, 46, high), "#1C1A52"); p.add(rect(x + dx + 12, 640 - high, 9, 13), "#FFD98A"); p.add(rect(x + dx + 27, 664 - high, 9, 13), "#FFD98A")
        p.add(path(f"M{x} 120V620M{x - 105} 330h210M{x - 105} 480h210"), "none", GOLD[1], 8, 0.8)
    p.add(rect(0, 850, 2000, 290), ("#6A3A5E", "#3A1E4E", "#24123E"))
    for i in range(-16, 17): p.add(path(f"M{1000 + i * 100} 850L{1000 + i * 260} 1125"), "none", "#FFD98A", 3, 0.2)
    for y in (874, 910, 966, 1046): p.add(rect(0, y, 2000, 3), "#FFD98A", opacity=0.2)
    p.add(rect(0, 838, 2000, 22), GOLD); p.add(rect(0, 838, 2000, 22), "none", look.ink, 4)
    for x in (292, 1708): column(p, x)
    for row, y in enumerate((660, 846)):                             # what is paid hangs above them, and over the curtain on the other side
        for i in range(2): jar(p, 1808 + i * 126, y, row * 2 + i + 1, 0.78)
        places.shelf(p, y, 1740, 2020, brackets=False)
    p.solid(rect(-20, -20, 276, 880, 10), ("#A01848", "#7A0E40", "#4A0A30"), *((rect(x, -20, 20, 880), "#4A0A30") for x in range(12, 250, 48)), line=6)
    p.add(path("M-20 838H252"), "none", GOLD[1], 12)
    folds = "".join(f"Q{x + 63} 150 {x} 44" for x in range(1875, -126, -125))
    p.solid(path(f"M-20 -20H2020V44H2000{folds}Z"), ("#D8284E", "#A01440", "#5E0A30"), line=6)
    p.add(path(f"M2000 44{folds}"), "none", GOLD[1], 9)
    p.glow(1870, 420, 330, "#FFE0A0", 0.5)
    p.glow(1000, 700, 900, "#FFE9B0", 0.28)
    places.pool(p, 1660, 980, 300)


def leafy():
    p = Picture(240, 240)
    things.clover(p)
    return p


def machine(p):
    """The drum, and five cups in which the balls come to rest."""
    with p.joined():
        p.limb([(210, 160), (380, 96), (470, 82)], 40, GOLD)
        p.solid(rect(380, 78, 840, 176, 84), look.frame)
    p.add(rect(396, 94, 808, 144, 70), look.ink)
    p.add(rect(401, 99, 798, 134, 66), ("#0A3A2A", "#146A44"))
    for i in range(5):
        x = 484 + i * 158
        p.add(circle(x, 168, 68), look.ink, opacity=0.6)
        p.add(circle(x, 166, 64), ("#06281C", "#0E4A30"))
        p.add(path(f"M{x - 50} 186A52 52 0 0 0 {x + 50} 186"), "none", "#8FF0C8", 5, 0.5)
    for i in range(21): p.add(circle(404 + i * 39.6, 86, 5), "#FFFBE0"); p.add(circle(404 + i * 39.6, 246, 5), "#FFFBE0")
    with p.joined():
        p.solid(polygon((128, 262), (292, 262), (322, 322), (98, 322)), GOLD)
        p.solid(rect(190, 0, 40, 40, 12), GOLD)
    scenes.porthole(p, look, 210, 158, 142, glass=("#D8FFF0", "#5AD0A0", "#0E5A3E"), balls=True)


def digit_card(p):
    p.draw(frame(look, 744, 296, "", look.card, None, 40))


def wheel(p):
    p.add(rect(0, 0, 110, 200, 20), look.ink)
    p.add(rect(4, 4, 102, 190, 17), ("#C8C0A0", "#FFFFFF", "#FFFFFF", "#FFFFFF", "#BDB292"))
    p.add(rect(4, 60, 102, 2), "#8A8060", opacity=0.25)
    p.add(rect(4, 138, 102, 2), "#8A8060", opacity=0.25)


def mark(p, colors):
    p.add(rect(0, 0, 110, 200, 20), look.ink)
    p.add(rect(4, 4, 102, 190, 17), colors)
    p.add(rect(8, 8, 94, 182, 13), "none", [("#FFFFFF", 0.9), ("#FFFFFF", 0.2)], 4)


def mark_any(p):
    mark(p, ("#A8F0FF", "#4FC8F0", "#1E8AC8"))
    p.add(circle(55, 99, 46), "#FFFFFF", opacity=0.55)


def mark_sequence(p):
    mark(p, ("#FFF2A0", "#FFC93C", "#F08A24"))
    for y in (27, 170): p.solid(star(55, y, 19, 5, 0.52, 0.12), "#FFFFFF", line=4)
    p.add(circle(55, 99, 46), "#FFFFFF", opacity=0.5)


def plaque(p, colors, light):
    p.add(rect(0, 3, p.width, p.height - 3, 30), look.ink, opacity=0.5)
    p.add(rect(2, 2, p.width - 4, p.height - 8, 28), look.ink)
    p.add(rect(4, 4, p.width - 8, p.height - 12, 26), colors)
    p.add(rect(8, 8, p.width - 16, p.height - 20, 22), "none", [("#FFFFFF", light), ("#FFFFFF", 0)], 3)


def row(p): plaque(p, ("#1E7A50", "#0E4A34"), 0.4)
def row_lit(p): plaque(p, ("#FFF2A0", "#FFC93C", "#F08A24"), 0.9)
def result(p): plaque(p, ("#2E6AB0", "#1A3A7A"), 0.5)
def sign(p): plaque(p, ("#F6B32A", "#C87A14"), 0.8)


def name(p):
    """The sign over the cards, without its words."""
    for x in (96, 524): p.add(path(f"M{x} 0V24"), "none", look.ink, 9)
    p.solid(rect(6, 12, 608, 78, 36), GOLD, line=5); p.add(rect(18, 23, 584, 56, 28), look.ink); p.add(rect(21, 26, 578, 50, 25), ("#B81E4E", "#7A0E3E"))
    for x in (34, 586): p.glow(x, 51, 18, "#FFF3B0", 0.8); p.add(circle(x, 51, 6), "#FFFBE0")


def stand(p):
    """He presents the draw from here."""
    p.solid(path("M12 34V58A138 32 0 0 0 288 58V34Z"), ("#D8284E", "#8A1040"), line=5); p.solid(oval(150, 34, 138, 28), GOLD, line=5); p.add(oval(150, 32, 118, 20), ("#E83A62", "#B01A4A"))


def ball(p, colors, times=None):
    p.solid(circle(100, 98, 90), p.ball(*colors), line=6)
    p.add(circle(100, 98, 58), "#FFFFFF")
    p.add(circle(100, 98, 58), "none", colors[2], 5, 0.5)
    p.shine(62, 44, 12, 22)
    if times:
        p.solid(rounded(14, (52, 152), (148, 152), (138, 196), (62, 196)), colors[1], line=5)
        word(p, times, 100, 174, 27, look.ink, 26, 0)


def ball_normal(p): ball(p, ("#B8FFD0", "#2FB860", "#0E5A34"))
def ball_silver(p): ball(p, ("#FFFFFF", "#C8D4F0", "#6A78A8"), "X2")
def ball_gold(p): ball(p, ("#FFF6C0", "#FFC020", "#B85A10"), "X3")


def figure(f):
    def front(p):
        p.solid(blob((152, 262, 1), (190, 284), (228, 262, 1), (214, 330), (190, 372, 1), (166, 330)), "#FFFFFF", line=3)
        p.both(lambda: p.solid(polygon((0, 282), (34, 264), (34, 300)), "{go}", line=4), 190)
        p.solid(circle(190, 282, 9), "{go}", line=3)
        with p.at(236, 326, 0.2): p.draw(leafy(), -120, -120)
    f.person("#5A2EA0", "#3A1E78", "#2A1458", "#FFA8BC", cuffs="{gold}", front=front,
        hold=lambda p: [p.solid(circle(0, -40, 38), p.ball("#FFF6C0", "#FFC020", "#B85A10"), line=5), p.add(circle(0, -40, 24), "#FFFFFF"), word(p, "7", 0, -40, 26, look.ink, 26, 0)])
    f.head("pig", 1.04, 174)


def tile(p, figure):
    scenes.sky(p, "#A8F0A0", "#2FA85A", "#0E5A3E")
    p.rays(256, 256, 440, "#FFFFFF", 0.34)
    p.solid(polygon((150, 390), (362, 390), (400, 490), (112, 490)), GOLD)
    p.solid(circle(256, 226, 186), p.ball("#FFFFFF", "#A8F0C8", "#1E8A5A"))
    for i, (x, y) in enumerate(((150, 310), (226, 350), (306, 344), (370, 290), (190, 252), (268, 272), (340, 214))):
        p.solid(circle(x, y, 44), p.ball(tint(scenes.BALLS[i], 45), scenes.BALLS[i], tint(scenes.BALLS[i], -38)), line=4)
        p.add(circle(x, y, 27), "#FFFFFF")
        word(p, str((i * 3 + 7) % 10), x, y, 30, "{ink}", 24, 0)
    p.add(path("M110 200Q130 100 220 76"), "none", "#FFFFFF", 16, 0.7)
