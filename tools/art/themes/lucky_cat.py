"""Lucky Cat: a spring morning before the shrine, and the cat who waves luck in."""
import random

import bingo
import heads
import scenes
from bingo import Look
from kit import *

folder = "bingo/themes/lucky_cat"
RED, CREAM, BLOSSOM, LACQUER = "#E8384E", "#FFF4E0", "#FFB8CE", ("#FF8A7A", "#E03A44", "#9A1636")


def blossom(p, x, y, r=13, color=BLOSSOM):
    for i in range(5):
        a, b = around(x, y, r * 0.6, 5)[i]
        p.add(circle(a, b, r * 0.52), color)
    p.add(circle(x, y, r * 0.28), "#F0608A")


def stud(p, x, y): p.solid(circle(x, y, 12), GOLD, line=4); blossom(p, x, y, 9, "#FFFFFF")


look = Look(RED, "#FFB02E", ink="#4A0E2A", frame=("#FFE9A8", "{gold}", "#D8861A"), stud=stud, panel=("#7A1634", "#B02A44"), card=("#FFF8EA", "#FFDCC0"),
    marked=("#FF9AA8", RED, "#B81A3E"), missing=("#FFFFFF", "#FFFFFF", "#E8E0F0"), plate=("#D84A5A", "#A02240"), rounds=12)
keys = "cell", "cell_marked", "cell_missing", "cell_won"
pictures = {name: (60, 60, "18 18 18 18") for name in keys} | {"card": (314, 376, "36 70 36 36"), "paw": (60, 60), "field": (1276, 206), "face": (240, 240), "free_slot": (84, 84), "pin": (22, 22), "great_cat": (700, 760), "great_paw": (240, 420), "petal": (40, 40), "ribbon": (256, 66), "lantern": (150, 172)}


def key(p, colors, ring=None):
    """A small lacquered tile."""
    p.add(rect(0, 0, 60, 60, 13), tint(colors[-1], -58)); p.add(rect(2, 2, 56, 54, 12), tint(colors[-1], -28)); p.add(rect(2, 2, 56, 50, 12), colors)
    p.add(rect(4.5, 4.5, 51, 45, 10), "none", ring or [("#FFFFFF", 0.9), ("#FFFFFF", 0.1)], 4 if ring else 3)


def cell(p): key(p, look.cell)
def cell_marked(p): key(p, look.marked)
def cell_missing(p): key(p, look.missing, "#FFFFFF")
def cell_won(p): key(p, look.won, "#FFF9DC")
def card(p): p.draw(bingo.frame(look, 314, 376, "36 70 36 36", look.card, (62, look.head), 30))


def paw(p):
    p.add(rect(0, 0, 60, 60, 13), "#7A1634"); p.add(rect(3, 3, 54, 53, 11), GOLD)
    p.add(oval(30, 37, 13, 10.5), "#FFFFFF")
    for x, y in ((15, 27), (24, 17), (36, 17), (45, 27)): p.add(oval(x, y, 5, 6.5), "#FFFFFF")


def twig(p, points, seed, size=1.0):
    dice = random.Random(seed)
    p.limb(points, 22 * size, ("#8A5A5A", "#5E3440", "#3A1E2E"))
    for x, y in points:
        for _ in range(int(13 * size)):
            blossom(p, x + dice.gauss(0, 52 * size), y + dice.gauss(0, 36 * size), dice.uniform(13, 26) * size, dice.choice((BLOSSOM, "#FFD0DE", "#FFA0BE")))


def lampion(p, x, y, size, color=RED):
    with p.at(x, y, size):
        p.add(path("M0 -120V-46"), "none", p.ink, 5); p.glow(0, 0, 130, "#FFD08A", 0.7)
        p.solid(oval(0, 0, 58, 48), (tint(color, 40), color, tint(color, -30)), *((oval(0, 0, rx, 48), tint(color, -40), 3) for rx in (16, 38)))
        for side in (-1, 1): p.solid(rect(-24, side * 47 - 8, 48, 16, 5), "#5A1A34", line=4)
        p.limb([(0, 56), (0, 84)], 5, GOLD)


def koi(p, x, y, size, turn, color="#FF8A5A"):
    with p.at(x, y, size, turn):
        p.add(blob((-96, -26, 1), (-52, 0, 1), (-96, 28, 1), (-74, 0)), "#FFFFFF", opacity=0.85)
        p.add(blob((-62, 0), (-10, -24), (44, -20), (68, 0), (44, 20), (-10, 24)), "#FFFFFF", "#8E4A6A", 3)
        for a, b, r in ((-18, -4, 17), (30, 2, 14)): p.add(circle(a, b, r), color)


def lily(p, x, y, size=1.0, flower=False):
    with p.at(x, y, size):
        p.solid(blob((0, 0, 1), (58, -14), (40, -32), (-30, -34), (-66, -8), (-44, 24), (20, 30), (60, 12)), ("#9AE08A", "#4AB07A", "#2A7E6A"), line=3)
        if flower:
            for turn in (-60, -30, 0, 30, 60): p.solid(oval(0, -34, 11, 26), ("#FFFFFF", "#FFC0D8", "#F07AA8"), line=3, turn=(turn, 0, -14))
            p.add(circle(0, -20, 7), "{gold}")


def pond(p):
    """Before the shrine: carps, lilies, and a stone lantern on either bank."""
    p.solid(blob((-40, 880, 1), (300, 852), (700, 872), (1000, 858), (1300, 872), (1700, 852), (2040, 880, 1), (2040, 1160, 1), (-40, 1160, 1)), ("#8FE4E0", "#4AB8C8", "#2A7AA0"), line=6, rim=0)
    p.add(path("M-40 890Q300 862 700 882T1300 882T2040 890"), "none", "#FFFFFF", 8, 0.6)
    for i in range(26): p.add(path(f"M{(i * 317) % 1960} {912 + i * 41 % 150}q18 -8 36 0"), "none", "#FFFFFF", 4, 0.45)
    for x, y, size, turn, color in ((640, 946, 0.85, 8, "#FF7A4A"), (850, 956, 0.65, -14, "#FFB02E"), (1210, 948, 0.9, 172, "#F0485A"), (1050, 962, 0.6, 196, "#FF7A4A"), (420, 956, 0.65, 20, "#F0485A"), (1540, 954, 0.75, 190, "#FFB02E")): koi(p, x, y, size, turn, color)
    for x, y, size, flower in ((520, 920, 0.8, True), (960, 926, 0.9, True), (1400, 924, 0.8, True), (340, 934, 0.6, False), (740, 916, 0.55, False), (1120, 912, 0.5, False), (1660, 936, 0.7, True)): lily(p, x, y, size, flower)
    for x in (300, 1700):
        with p.at(x, 880, 0.8), p.joined():
            p.solid(rect(-22, -96, 44, 100, 6), ("#D8C8D8", "#A898B0", "#786A88")); p.solid(rect(-44, -8, 88, 22, 6), ("#D8C8D8", "#A898B0", "#786A88"))
            p.solid(rect(-40, -150, 80, 56, 8), ("#D8C8D8", "#A898B0", "#786A88"), (rect(-20, -140, 40, 38, 6), "#FFE08A"))
            p.solid(blob((-70, -144, 1), (-30, -176), (0, -190), (30, -176), (70, -144, 1)), ("#C8B8CC", "#8E7E9A", "#62546E"))
        p.glow(x, 782, 90, "#FFE9A0", 0.7)


def background(p):
    scenes.sky(p, "#FF9AA8", "#FFC0A8", "#FFE0B8", "#FFF0D0")
    p.glow(1000, 360, 700, "#FFFFFF", 0.8); p.add(circle(1000, 330, 190), ("#FF7A6A", "#F0485A"))
    p.add(blob((300, 760, 1), (560, 600), (840, 360), (930, 330, 1), (1070, 330, 1), (1160, 360), (1440, 600), (1700, 760, 1)), ("#8FA8E0", "#B8A8E0", "#E8B8D0"))
    p.add(blob((840, 372), (930, 328, 1), (1070, 328, 1), (1160, 372), (1110, 440), (1060, 400), (1010, 460), (960, 402), (900, 446)), "#FFFFFF")
    for x, y, size in ((420, 560, 2.0), (1560, 580, 2.2), (1000, 640, 2.6)): scenes.cloud(p, x, y, size, "#FFFFFF", 0.8)
    scenes.hills(p, 860, 120, ("#F0909A", "#C85A7A"), 5); pond(p)
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):                             # half of the gate
            p.solid(rect(70, 120, 76, 1050), LACQUER); p.solid(rect(58, 1030, 100, 110, 10), "#3A1E2E")
            twig(p, [(-20, 420), (120, 330), (260, 300), (390, 330)], 3 + flip, 1.15)
            twig(p, [(-20, 700), (90, 640), (210, 650)], 8 + flip)
    p.solid(rect(-20, 176, 2040, 40, 0), LACQUER)
    p.solid(blob((-60, 10, 1), (500, 46), (1000, 54), (1500, 46), (2060, 10, 1), (2060, 92, 1), (1500, 112), (1000, 118), (500, 112), (-60, 92, 1)), LACQUER)
    p.add(path("M-60 8C500 50 1500 50 2060 8V30C1500 70 500 70 -60 30Z"), "#3A1E2E")
    for x, y, size in ((300, 320, 0.86), (1700, 320, 0.86), (470, 290, 0.62), (1530, 290, 0.62)): lampion(p, x, y, size)


def shelf(p):
    p.solid(rect(126, 106, 480, 194, 16), LACQUER, *((rect(x, 100, 15, 210), GOLD) for x in (138, 580)))
    p.solid(blob((116, 108, 1), (360, 92), (612, 74, 1), (612, 108, 1), (360, 122), (116, 132, 1)), "#3A1E2E")


def machine(p):
    scenes.rails(p, look, shelf, glass=("#4A0E2A", "#8A2440"))
    with p.joined():
        for side in (-1, 1): p.solid(polygon((620 + side * 52, 40), (620 + side * 112, -2), (620 + side * 122, 76)), "#FFFFFF", (polygon((620 + side * 72, 40), (620 + side * 104, 14), (620 + side * 112, 60)), "#FF9AAE"))
        p.solid(circle(620, 155, 136), ("#FFFFFF", "#FFF8F0", "#E8D0D8"))
    p.solid(circle(620, 155, 112), GOLD, line=5); p.solid(circle(620, 155, 101), p.ball("#FFB0B8", "#D83A5A", "#5A0E2E"), line=5)
    p.solid(blob((528, 258), (620, 286), (712, 258), (706, 284), (620, 312), (534, 284)), RED, line=5); p.solid(circle(620, 302, 22), GOLD, line=5); p.add(path("M604 302H636M620 306V320"), "none", p.ink, 4)


def bib(p):
    p.solid(even(190, (190, 252), (136, 258), (144, 300), (190, 316)), RED, (blob((140, 270), (160, 304), (190, 312), (220, 304), (240, 270), open=True), GOLD, 6), line=4)
    p.solid(circle(190, 288, 15), GOLD, line=4); p.add(path("M180 288H200M190 290V300"), "none", p.ink, 3)


def koban(p): p.solid(oval(-4, 0, 25, 40), GOLD); p.solid(oval(-4, 0, 15, 29), ("#FFF0B0", "#FFD45A"), line=3); p.add(path("M-4 -16V16M-12 -6H4M-12 4H4"), "none", "#A8601A", 4)


def figure(f):
    with f.part("tail", (240, 384)) as p: p.limb([(232, 392), (300, 396), (334, 350), (312, 320)], 24, "#FFFFFF"); p.solid(circle(314, 316, 15), "#FFB060", line=4)
    f.person("#FFFFFF", "#FFFFFF", "#FFFFFF", "#FFFFFF", front=bib, hold=koban)
    f.head("white_cat", 1.2, 164)


def face(p): heads.draw(p, "white_cat", 120, 134, 1.12)


def free_slot(p):
    p.solid(circle(42, 42, 38), GOLD, line=4); p.add(oval(42, 50, 17, 14), "#FFFFFF")
    for x, y in ((22, 38), (34, 24), (50, 24), (62, 38)): p.add(oval(x, y, 7, 9), "#FFFFFF")


def ribbon(p):
    """Over the headline of a card that wins."""
    for side in (-1, 1): p.solid(polygon((128 + side * 70, 18), (128 + side * 124, 18), (128 + side * 110, 39), (128 + side * 124, 60), (128 + side * 70, 60)), "#A81638", line=4)
    p.solid(rect(18, 5, 220, 52, 14), LACQUER, (rect(18, 5, 220, 52, 14), "{gold}", 8), line=4)


def lantern(p):
    """Behind a letter of the word."""
    p.glow(75, 86, 75, "#FFD08A", 0.55)
    with p.joined():
        p.solid(rect(46, 12, 58, 18, 6), "#5A1A34", line=4); p.solid(rect(46, 140, 58, 18, 6), "#5A1A34", line=4)
        p.solid(blob((50, 26, 1), (12, 52), (6, 85), (12, 118), (50, 144, 1), (100, 144, 1), (138, 118), (144, 85), (138, 52), (100, 26, 1)), ("#FF8A6A", RED, "#B01A40"),
            *((path(f"M0 {y}Q75 {y + bend} 150 {y}"), "#8E1238", 2.5) for y, bend in ((48, -12), (66, -6), (85, 0), (104, 6), (122, 12))), line=5)
    for y in (21, 149): p.add(rect(50, y - 2, 50, 4, 2), "{gold}")


def petal(p): p.add(blob((20, 4, 1), (34, 16), (20, 36, 1), (6, 16)), ("#FFD8E6", "#FF9ABC"))


def pin(p): p.solid(circle(11, 10, 8), GOLD, line=2.5); p.add(circle(8, 7, 2.6), "#FFFFFF")


def field(p):
    """Behind glass: where balls jump from pin to pin, and the word stands."""
    p.solid(rect(4, 4, 1268, 198, 34), GOLD); p.solid(rect(18, 18, 1240, 170, 24), ("#3A0A3E", "#6A1650", "#8E2458"), line=5)
    with p.inside(rect(18, 18, 1240, 170, 24)):
        for row in range(5):
            for i in range(13): p.add(circle(20 + i * 104 + row % 2 * 52, 214 - row * 34, 62), ("#7A1E54", "#4E1044")); p.add(circle(20 + i * 104 + row % 2 * 52, 214 - row * 34, 62), "none", "#FF9A9A", 3, 0.35); p.add(circle(20 + i * 104 + row % 2 * 52, 214 - row * 34, 38), "none", "#FF9A9A", 3, 0.3)
        p.add(rect(18, 18, 1240, 60), [("#2A0418", 0.5), ("#2A0418", 0)])
    p.add(path("M60 36H1216"), "none", "#FFFFFF", 6, 0.3)


def great_cat(p):
    """As tall as the screen, without the arm that waves."""
    with p.joined():
        p.solid(even(350, (350, 400), (170, 440), (120, 620), (150, 752, 1), (350, 756)), ("#FFFFFF", "#FFF8F0", "#E0C8D4"))
        for side in (-1, 1): p.solid(oval(350 + side * 140, 716, 78, 42), "#FFFFFF")
        p.solid(oval(350, 600, 92, 128), GOLD)
    p.solid(oval(350, 600, 66, 100), ("#FFF0B0", "#FFD45A"), line=5); p.add(path("M350 530V670M322 566H378M322 600H378"), "none", "#A8601A", 13)
    p.draw(fitted(lambda q: heads.draw(q, "white_cat"), 440, 400), 130, 26)
    p.solid(blob((196, 408), (350, 452), (504, 408), (500, 446), (350, 494), (200, 446)), RED, line=7); p.solid(circle(350, 474, 36), GOLD, line=7); p.add(path("M326 474H374M350 480V502"), "none", p.ink, 6)


def great_paw(p):
    p.limb([(120, 400), (126, 260), (120, 120)], 120, "#FFFFFF", 8); p.solid(circle(120, 104, 88), "#FFFFFF", line=8)
    p.add(oval(120, 122, 34, 27), "#FF9AB0")
    for x, y in ((70, 92), (100, 62), (140, 62), (170, 92)): p.add(oval(x, y, 14, 18), "#FF9AB0")


def charm(p):
    p.solid(oval(120, 120, 76, 108), GOLD); p.solid(oval(120, 120, 52, 82), ("#FFF0B0", "#FFD45A"), line=5); p.add(path("M120 66V174M92 96H148M92 124H148"), "none", "#A8601A", 11)


def tile(p, figure):
    scenes.sky(p, "#FFB0A0", "#F0566A", "#B81E4A"); p.rays(256, 250, 440, "#FFFFFF", 0.45); p.add(circle(256, 230, 170), "#FFE9B0", opacity=0.6)
    p.draw(figure.still("cheering"), -17, 46, 1.44)
    for x, y, r in ((60, 80, 34), (440, 60, 40), (470, 190, 22), (40, 210, 24)): blossom(p, x, y, r, "#FFD8E4")
