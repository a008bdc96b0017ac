"""Sugar Skulls: the night on which everybody comes back to dance."""
import random

import people
import scenes
import spooky
import rims
from bingo import Look
from kit import *

folder = "bingo/themes/sugar_skulls"
NIGHT, ORANGE, PINK, TEAL = "#2C1450", "#FF7A1F", "#FF4FA0", "#1FC8B8"
PAPER = PINK, "#FFC93C", TEAL, ORANGE, "#9A5AF0"


def marigold(p, x, y, r=13, color=ORANGE):
    p.solid(star(x, y, r, 9, 0.74, 0.3), color, line=min(4, r * 0.3)); p.solid(star(x, y, r * 0.62, 8, 0.7, 0.3), tint(color, 28), line=0, rim=0.3); p.add(circle(x, y, r * 0.24), "#C03A10")


look = Look("#FF5A1E", TEAL, ink="#1C0830", frame=("#FFD0EC", PINK, "#A81E74"), stud=marigold, panel=("#2A0E48", "#521A6E"), card=("#4A1E78", "#8A2E8E"), cell=("#FFFFFF", "#FFF8EA", "#F0D6C0"),
    marked=("#B070FF", "#7A34D8", "#4E1A9E"), missing=("#FFFFFF", "#FFFFFF", "#FFFFFF"), won=("#FFF0A0", "#FFB72E", "#FF7A1F"), plate=("#7A2E9E", "#4E1A74"), rounds=31, rim=rims.flowers(lambda p, x, y, r: marigold(p, x, y, r, "#FFC93C")))
pictures = {"skull": (620, 620), "petal": (60, 60), "win_frame": (420, 150)}


def bunting(p, x, y, size=1.0, first=0):
    """Cut paper on a string."""
    for i in range(7):
        color, left = PAPER[(i + first) % 5], x + i * 96 * size
        down = y + math.sin(math.pi * (i + 0.5) / 7) * 46 * size
        with p.at(left, down, size):
            p.solid(path("M4 0H88V74L74 90L60 76L46 92L32 76L18 90L4 74Z"), color, (circle(46, 34, 15), tint(color, -45)), (heart(46, 62, 8), tint(color, -45)),
                *((circle(a, b, 4), tint(color, -45)) for a, b in ((16, 14), (76, 14), (16, 54), (76, 54))), line=4)


def grave(p, x, y, size):
    with p.at(x, y, size):
        p.solid(blob((-64, 10, 1), (-64, -90), (0, -150), (64, -90), (64, 10, 1)), ("#8A6AC8", "#4E3488", "#2E1C5E"))
        p.solid(rect(-9, -112, 18, 62, 4), "#C8A8F0", line=3); p.solid(rect(-28, -96, 56, 16, 4), "#C8A8F0", line=3)
        for i in range(6): marigold(p, -62 + i * 25, 6, 19, ORANGE if i % 2 else "#FFB72E")


def background(p):
    scenes.sky(p, "#1A0A40", "#4A1A7E", "#B83A86", "#FF8A4A")
    scenes.stars(p, 13, 110, 520, "#FFE8C0")
    scenes.moon(p, 1010, 360, 120, "#FFD890")
    p.glow(1000, 880, 900, "#FF9A3A", 0.45)
    scenes.hills(p, 820, 130, ("#6A2A80", "#3A1456"), 6)
    for x, y, size in ((560, 810, 0.5), (700, 800, 0.42), (1300, 800, 0.42), (1450, 812, 0.5), (420, 860, 0.8), (1590, 862, 0.8)): grave(p, x, y, size)
    p.add(path("M0 900Q1000 800 2000 900V1130H0Z"), ("#5A2A7A", "#2A0E42"))
    dice = random.Random(3)
    for i in range(250):                                                          # the way of petals that shows them home
        t = (i / 250) ** 1.6
        y = 858 + t * 270; half = 26 + t * 330
        x = 1000 + dice.uniform(-1, 1) * half
        p.add(oval(x, y, 7 + t * 12, 4 + t * 6), dice.choice((ORANGE, "#FFB72E", "#FF9A2E", "#E8501E")))
    for side in (-1, 1):
        for i, (x, y, size) in enumerate(((880, 1020, 1.5), (740, 960, 1.1), (930, 830, 1.1), (620, 900, 0.8))):
            x = 1000 + side * x
            p.glow(x, y - 90 * size, 150 * size, "#FFB04A", 0.75)
            with p.at(x - 120 * size * 0.6, y - 200 * size * 0.6, size * 0.6): spooky.candle(p)
    bunting(p, -30, 14, 1.0); bunting(p, 660, 0, 1.0, 2); bunting(p, 1360, 14, 1.0, 4)


def altar(p):
    """Steps of an altar, full of flowers."""
    p.solid(rect(126, 108, 476, 196, 22), ("#B04AE0", "#7A24A8", "#4A1270"))
    for i in range(15): p.solid(path(f"M{130 + i * 31} 296H{161 + i * 31}V310L{145.5 + i * 31:g} 326L{130 + i * 31} 310Z"), PAPER[i % 5], line=3)


def machine(p):
    scenes.rails(p, look, altar, glass=("#260C44", "#5E1E7A"))
    for flip in (False, True):
        with p.at(620, 0, flip=flip):
            for i, x in enumerate(range(150, 600, 36)): marigold(p, x, 104 + (i % 2) * 5, 24, (ORANGE, "#FFB72E", PINK)[i % 3])
    with p.joined():
        for i, (x, y) in enumerate(around(620, 155, 128, 20)): marigold(p, x, y, 31, (ORANGE, "#FFB72E", ORANGE, PINK)[i % 4])
    p.solid(circle(620, 155, 112), ("#FFE0A0", "#FFB72E", "#E0601E")); p.solid(circle(620, 155, 102), p.ball("#B45AF0", "#5E1E8E", "#240A40"), line=4)
    p.add(path("M556 108Q580 66 628 62"), "none", "#FFFFFF", 9, 0.5)


def embroidery(p):
    p.solid(even(190, (190, 252), (168, 258, 1), (172, 384), (190, 396)), "#FFFFFF", line=3)
    for flip in (False, True):
        with p.at(190, 0, flip=flip):
            for y in (286, 318, 350, 378): p.solid(circle(-36, y, 6), GOLD, line=2)
    for side in (-1, 1): p.solid(blob((190, 272, 1), (190 + side * 30, 254), (190 + side * 34, 290)), "#E8203C", line=3)
    p.solid(circle(190, 273, 8), "#E8203C", line=3)


def maraca(p): p.limb([(0, 26), (0, -30)], 11, WOOD); p.solid(oval(0, -64, 29, 36), TEAL, (rect(-40, -72, 80, 12), "#FFC93C"), (rect(-40, -52, 80, 8), PINK))


def figure(f):
    f.person("#3A1E6E", "#3A1E6E", "#241048", "#FFFDF6", cuffs=GOLD, front=embroidery, hold=maraca)
    with f.part("head", (190, 262)) as p, p.at(190, 164, 1.18):
        p.solid(even(0, (0, -88), (-72, -70), (-88, -6), (-66, 40, 1), (-54, 80, 1), (0, 90)), ("#FFFFFF", "#FFF8EC", "#E2C6DA"))
        people.flowers(p, {})
        for side in (-1, 1):
            for i, (x, y) in enumerate(around(side * 35, -6, 30, 9)): p.solid(circle(x, y, 10), (PINK, "#FFB72E", TEAL)[i % 3], line=2)
            p.solid(circle(side * 35, -6, 26), "#D4A4F4", line=2.5)
            p.add(path(f"M{side * 56} 40Q{side * 66} 48 {side * 58} 60"), "none", TEAL, 4); p.add(circle(side * 50, 66, 4), PINK)
        p.solid(heart(0, 30, 9), "#4A1E78", line=0, turn=(180, 0, 30))
        p.add(path("M-12 -58Q0 -44 12 -58"), "none", PINK, 4)
    f.face((149, 231), 158, 21, "#D4A4F4", iris="#E8407A", mouth=(190, 228, 44), teeth=True)


def skull(p):
    """Sugar from above to below: it turns and shines at a great win."""
    with p.at(310, 330, 2.7):
        with p.joined(): p.solid(even(0, (0, -88), (-70, -70), (-86, -6), (-62, 40, 1), (-50, 84, 1), (0, 92)), ("#FFFFFF", "#FFF6EA", "#E8CCE0")); people.flowers(p, {})
        for side in (-1, 1):
            for i, (x, y) in enumerate(around(side * 34, -4, 26, 8)): p.solid(circle(x, y, 9), (PINK, TEAL)[i % 2], line=1.5)
            p.solid(circle(side * 34, -4, 22), ("#2A0E48", "#7A2E8E"), line=2); p.glow(side * 34, -4, 20, "#FFC93C", 1); p.add(circle(side * 34, -4, 7), "#FFF3A0")
            p.add(path(f"M{side * 52} 30Q{side * 66} 36 {side * 62} 50"), "none", TEAL, 4); p.add(circle(side * 52, 58, 4), PINK)
        p.solid(heart(0, 30, 11), "#3A1E5A", line=0, turn=(180, 0, 30))
        p.add(path("M-40 58Q0 72 40 58"), "none", p.ink, 4)
        for x in (-28, -14, 0, 14, 28): p.add(path(f"M{x} {64 - abs(x) * .12 - 6}v14"), "none", p.ink, 3)
        p.add(path("M-20 -56Q0 -40 20 -56M-12 -64Q0 -54 12 -64"), "none", PINK, 3.5)


def petal(p): p.solid(blob((30, 6, 1), (50, 24), (30, 54, 1), (10, 24)), ORANGE, line=0, rim=0.6)


def win_frame(p):
    """Around what a card has won."""
    with p.joined():
        p.solid(rect(30, 22, 360, 106, 30), ("#7A2E9E", "#3A1060"), (rect(30, 22, 360, 106, 30), PINK, 12))
        for i in range(10): marigold(p, 42 + i * 37.3, 18 + abs(i - 4.5) * 1.5, 17, (ORANGE, "#FFB72E", PINK)[i % 3]); marigold(p, 42 + i * 37.3, 133 - abs(i - 4.5) * 1.5, 17, (PINK, ORANGE, "#FFB72E")[i % 3])


def charm(p): marigold(p, 120, 120, 100)


def tile(p, figure):
    scenes.sky(p, "#5A24A0", "#D84A90", "#FF9A3A")
    p.rays(256, 250, 440, "#FFE0A0", 0.5); bunting(p, -60, 14, 0.9, 1)
    p.draw(figure.still("cheering"), -17, 50, 1.44)
