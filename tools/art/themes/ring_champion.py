"""Ring Champion: a boxing night. The hall is dark, the ring is bright, and the champion wears his belt."""
import random

import goods
import rims
import scenes
from bingo import Look
from figure import Figure
from kit import *

folder = "bingo/themes/ring_champion"
BLUE, RED, NIGHT, CANVAS = "#1D4FC8", "#E5303F", "#0A1238", ("#F4F7FF", "#C8D4F4", "#8FA2DC")
LEATHER = ("#F2505A", "#B8182E", "#6E0C22")


def stud(p, x, y): p.solid(star(x, y, 15, 5, 0.5, 0.15), GOLD, line=4)


look = Look(BLUE, RED, ink="#080C2A", stud=stud, panel=("#0E1A58", "#1E3590"), card=("#EAF0FF", "#B4C4F0"), marked=("#FF9AA0", RED, "#A01230"),
            missing=("#FFF3B8", "#FFD84A", "#F0A01E"), won=("#FFF6B0", "#FFD02E", "#F08A1E"), plate=("#2A56C8", "#16308A"), rounds=12, rim=rims.rope)


def crowd(p, y, size, color, seed, light=None):
    """A row of people, seen from behind; some hold up a light."""
    dice, x = random.Random(seed), -40
    while x < p.width + 60:
        high = y + dice.uniform(-10, 12) * size
        p.add(blob((x - 46 * size, high + 120 * size, 1), (x - 40 * size, high + 50 * size), (x, high + 30 * size), (x + 40 * size, high + 50 * size), (x + 46 * size, high + 120 * size, 1)), color)
        p.add(circle(x, high + 8 * size, 26 * size), color)
        if dice.random() < 0.3:
            side = dice.choice((-1, 1))
            p.add(along((x + side * 34 * size, high + 60 * size), (x + side * 52 * size, high - 24 * size)), "none", color, 17 * size)
            if light and dice.random() < 0.6: p.glow(x + side * 52 * size, high - 32 * size, 26 * size, light, 0.9)
        x += dice.uniform(74, 96) * size


def hall(p):
    scenes.sky(p, "#060A26", "#10206A", "#2A4FC0", "#7FA4F0")
    for x, lean in ((260, 22), (640, 9), (1000, 0), (1360, -9), (1740, -22)):
        scenes.beams(p, "#DCE8FF", 0.34, ((x / 2000, lean),))
    p.add(rect(-20, 26, 2040, 16), "#1A2A6E"); p.add(rect(-20, 66, 2040, 12), "#1A2A6E")
    for x in range(10, 2000, 80): p.add(path(f"M{x} 36L{x + 40} 72L{x + 80} 36"), "none", "#1A2A6E", 7)
    for x in (260, 640, 1000, 1360, 1740):
        p.solid(polygon((x - 34, 74), (x + 34, 74), (x + 50, 124), (x - 50, 124)), STEEL, line=5); p.add(oval(x, 124, 48, 13), "#FFFBE0"); p.glow(x, 128, 120, "#FFFBE0", 0.8)
    for row, (y, size, color) in enumerate(((560, 0.62, "#1C3A9C"), (612, 0.8, "#142C80"), (680, 1.05, "#0E2064"))): crowd(p, y, size, color, row + 3, "#FFFBE0")


def ropes(p, x, low, step, far, fall, width=17):
    """Three ropes from a corner post into the picture."""
    for i, color in enumerate((RED, "#FFFFFF", BLUE)):
        y = low - i * step
        p.add(path(f"M{x} {y}L{far} {y + fall}"), "none", p.ink, width + 9); p.add(path(f"M{x} {y}L{far} {y + fall}"), "none", color, width)
        p.add(path(f"M{x} {y - 4}L{far} {y + fall - 4}"), "none", "#FFFFFF", width * 0.24, 0.5)


def post(p, x, top, low, color, width=64):
    p.solid(rect(x - width / 2, top, width, low - top, 22), (tint(color, 30), color, tint(color, -30)), line=7)
    for y in range(int(top) + 66, int(low) - 60, 104): p.solid(rect(x - width / 2 - 5, y, width + 10, 20, 8), GOLD, line=4)
    p.solid(star(x, top + 34, 21, 5, 0.5, 0.12), "#FFFFFF", line=4)


def floor(p, y):
    p.add(path(f"M0 {y}H2000V1125H0Z"), CANVAS); p.add(rect(0, y, 2000, 26), [("#5A72C8", 0.6), ("#5A72C8", 0)])
    with p.inside(rect(0, y, 2000, 1125 - y)):
        p.add(oval(1000, y + 190, 560, 130), "none", RED, 26, 0.55); p.add(oval(1000, y + 190, 480, 108), "none", BLUE, 9, 0.4)


def background(p):
    hall(p); floor(p, 880)
    ropes(p, 60, 900, 150, 1940, 0)
    for x, color in ((62, RED), (1938, BLUE)): post(p, x, 500, 1070, color, 84)
    p.add(rect(0, 1070, 2000, 60), ("#1C3A9C", "#0E1E5A")); p.add(rect(0, 1070, 2000, 8), GOLD)


def ring(p):
    """Where the champion throws: the hall, seen from within the ropes."""
    hall(p); p.glow(1000, 700, 900, "#A8C4FF", 0.5); floor(p, 800)
    ropes(p, 40, 830, 165, 1960, 0, 22)
    for x, color in ((44, RED), (1956, BLUE)): post(p, x, 390, 1000, color, 96)


def belt_plate(p, x, y, r, lamps=0):
    """The middle of a champion's belt: an eagle would be too much, a star is enough."""
    with p.joined():
        for a, b in around(x, y, r * 0.93, 16): p.solid(circle(a, b, r * 0.13), GOLD)
        p.solid(circle(x, y, r * 0.95), GOLD)
    p.add(circle(x, y, r * 0.8), "none", "#A85A12", 4)


def strap(p):
    p.solid(blob((96, 104, 1), (300, 94), (560, 108), (612, 150), (612, 264), (560, 306), (300, 318), (96, 308, 1)), LEATHER)
    p.add(path("M130 118Q330 106 556 122Q596 150 596 207Q596 264 556 292Q330 306 130 296"), "none", "#FFD9A0", 4, 0.7)


def machine(p):
    scenes.rails(p, look, strap, glass=("#0A1244", "#223C9A"))
    with p.joined():
        p.solid(polygon((548, 262), (692, 262), (716, 326), (524, 326)), GOLD)
        for side in (-1, 1): p.solid(blob((620 + side * 96, 40, 1), (620 + side * 170, 30), (620 + side * 196, 92), (620 + side * 150, 120, 1)), GOLD)
    belt_plate(p, 620, 155, 150)
    for x, y in around(620, 155, 119, 20): p.solid(circle(x, y, 6.5), RED if (int(x) + int(y)) % 2 else "#FFFFFF", line=3)
    p.add(circle(620, 155, 109), p.ink); p.add(circle(620, 155, 104), p.ball("#9AB8FF", "#2A50C8", "#0A1450"))
    p.add(path("M546 112Q570 66 622 60"), "none", "#FFFFFF", 9, 0.5)


def chest(p):
    """Bare, with the belt on."""
    p.solid(blob((150, 290, 1), (190, 268), (230, 290, 1), (226, 346), (190, 356), (154, 346)), "#FFF0E0", line=0, rim=0.4)
    p.solid(rect(112, 346, 156, 34, 10), LEATHER, line=4); p.solid(oval(190, 363, 44, 26), GOLD, line=4); p.solid(star(190, 363, 16, 5, 0.5, 0.1), RED, line=3)


def boxing(p, side=1):
    """A glove on a hand that hangs down; its thumb lies inside."""
    with p.at(flip=side < 0):
        with p.joined():
            p.solid(rect(-20, -34, 40, 24, 7), "#FFFFFF"); p.solid(blob((-22, -14, 1), (-40, 14), (-28, 48), (6, 56), (34, 34), (30, -2), (20, -14, 1)), RED)
            p.solid(blob((-26, -8), (-44, 2), (-42, 26), (-22, 26)), RED)


def headband(p):
    p.solid(blob((-70, -62, 1), (0, -84), (70, -62, 1), (74, -36, 1), (0, -56), (-74, -36, 1)), RED, (path("M-80 -44Q0 -68 80 -44"), "#FFFFFF", 5), line=4); p.solid(star(0, -69, 15, 5, 0.5, 0.12), GOLD, line=3)


def figure(f):
    f.person("#C98A5A", BLUE, "#FFFFFF", RED, sleeves="#C98A5A", front=chest, width=62)
    for name, side in (("arm", 1), ("other_arm", -1)):
        part = f.parts[name][0]
        with part.joined(), part.at(190 + side * 92, 380, 0.84): boxing(part, side)
    f.head("bulldog", 1.2, 172, headband)


def boss(p, parts=("other_arm", "body", "head", "pupils", "mouth")):
    """The champion without the arm that throws, and the arm alone: one lies on the other, and turns around his shoulder."""
    f = Figure(look.ink); figure(f)
    for part in parts: p.draw(f.parts[part][0])


def boss_arm(p): boss(p, ("arm",))
def glove(p): goods.glove(p)


def ball(p, colors=(RED, "#A8142C"), mark="#FFFFFF"):
    p.solid(circle(64, 64, 58), p.ball(tint(colors[0], 45), colors[0], colors[1]), (path("M14 30Q64 62 114 30"), tint(colors[0], -30), 5), (path("M14 98Q64 66 114 98"), tint(colors[0], -30), 5), line=6)
    p.solid(circle(64, 64, 37), mark, line=3, rim=0.5)


def ball_hit(p): ball(p, ("#FFC93C", "#E07A12"), "#FFFBE0")
def ball_out(p): ball(p, ("#8E9CC8", "#2C3468"), "#D3DAEE")
def small_card(p): p.add(rect(0, 0, 152, 115, 18), look.ink); p.add(rect(3, 3, 146, 109, 16), GOLD); p.add(rect(8, 8, 136, 99, 12), look.ink); p.add(rect(10, 10, 132, 95, 11), look.panel)


def target(p):
    """The small card that he throws at."""
    with p.joined():
        p.solid(rect(10, 10, 600, 600, 46), GOLD); p.solid(rect(30, 30, 560, 560, 34), LEATHER)
    for i in range(9):
        x, y = 46 + i % 3 * 180, 46 + i // 3 * 180
        p.add(rect(x, y, 168, 168, 26), look.ink); p.add(rect(x + 5, y + 5, 158, 158, 22), ("#FFFFFF", "#D8E2FF") if i != 4 else ("#2A56C8", "#122A80"))
    with p.at(218, 232, 0.74): belt(p, 250, 90)


def belt(p, wide=700, r=170):
    """What he fights for: a plate of gold on leather."""
    x = wide / 2
    for flip in (False, True):
        with p.at(x, 0, flip=flip): p.solid(blob((0, r * 0.55, 1), (x * 0.6, r * 0.5), (x - 12, r * 0.72), (x - 12, r * 1.5), (x * 0.6, r * 1.66), (0, r * 1.6, 1)), LEATHER)
        if wide > 400:
            with p.at(x, 0, flip=flip): p.solid(shield(x * 0.68, r * 1.06, r * 0.34), GOLD); p.solid(star(x * 0.68, r * 1.03, r * 0.16, 5, 0.5, 0.1), BLUE, line=4)
    belt_plate(p, x, r * 1.08, r)
    p.solid(circle(x, r * 1.08, r * 0.74), (tint(BLUE, 20), BLUE, "#0E1E5A"), line=4); p.solid(star(x, r * 1.1, r * 0.56, 5, 0.5, 0.12), GOLD, line=5); p.shine(x - r * 0.4, r * 0.62, r * 0.07, r * 0.18, 45)


def meter(p): p.solid(rect(7, 7, 586, 78, 39), GOLD); p.add(rect(14, 14, 572, 64, 32), look.ink); p.add(rect(18, 18, 564, 56, 28), ("#0A1244", "#1E3590"))


pictures = {"ring": (2000, 1125), "belt": (700, 370), "target": (620, 620), "ball": (128, 128), "ball_hit": (128, 128), "ball_out": (128, 128), "small_card": (152, 115, "26 26 26 26"),
    "meter": (600, 92, "46 44 46 44"), "glove": (240, 240),
    "boss": (380, 460), "boss_arm": (380, 460)}


def tile(p, figure):
    scenes.sky(p, "#0E1E6A", "#2A56C8", "#8FB4FF"); p.rays(256, 250, 470, "#FFFFFF", 0.35); p.glow(256, 220, 260, "#DCE8FF", 0.7)
    for i, color in enumerate((RED, "#FFFFFF", BLUE)): p.add(path(f"M0 {236 + i * 74}H512"), "none", p.ink, 26); p.add(path(f"M0 {236 + i * 74}H512"), "none", color, 15)
    p.draw(figure.still("cheering"), 6, 18, 1.32)
    with p.at(6, 352, 0.714): belt(p)


charm = goods.glove
