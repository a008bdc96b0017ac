"""Owl Oracle: a tent of silk at midnight, where an owl reads the ball."""
import rims
import scenes
import spooky
from bingo import Look, ticket
from kit import *

folder = "bingo/themes/owl_oracle"
SILK, TEAL = "#7A3FD0", "#2FB8B0"


def star_stud(p, x, y): p.solid(star(x, y, 15, 8, 0.6), GOLD, line=4)


def swags(p, width, y):
    for i in range(8):
        x, w = i * width / 8, width / 8
        p.solid(path(f"M{x:.0f} {y - 13}H{x + w:.0f}Q{x + w / 2:.0f} {y + 24} {x:.0f} {y - 13}Z"), ("#C0408E", SILK, TEAL)[i % 3], line=3)
    for i in range(1, 8): p.solid(circle(i * width / 8, y - 11, 6), GOLD, line=3)


look = Look(SILK, "#2FA8B8", ink="#180A3E", stud=star_stud, panel=("#22104E", "#3E2086"), card=("#EFE4FF", "#C9B2F0"), cell=("#FFFFFF", "#FAF4FF", "#DCCBF2"),
    marked=("#5FE8E0", "#1FA8B8", "#147A9A"),
            missing=("#FFF8D0", "#FFE682", "#FFCB4A"), plate=("#6A3FC0", "#4A2890"), rounds=11, shape=ticket, trim=swags, rim=rims.bulbs("#8FFCF0", 66))


def drape(p, x, y, wide, deep, color):
    """Cloth that hangs between two hooks."""
    shape = path(f"M{x} {y}Q{x + wide / 2} {y + deep * 2} {x + wide} {y}V{y - 60}H{x}Z")
    p.solid(shape, color, *((path(f"M{x + wide * (0.5 + k * 0.1):.0f} {y - 60}"
        f"Q{x + wide * (0.5 + k * 0.16):.0f} {y + deep * 0.4:.0f} {x + wide * (0.5 + k * 0.1):.0f} {y + deep}"), tint(color, -30), 7) for k in (-4, -2, 0, 2, 4)), line=5)
    p.add(path(f"M{x} {y}Q{x + wide / 2} {y + deep * 2} {x + wide} {y}"), "none", GOLD[1], 8)


def background(p):
    scenes.sky(p, "#140A40", "#3A1E86", "#7A3FC0", "#C05AA8")
    scenes.stars(p, 17, 130, 800, "#F4E0FF")
    scenes.moon(p, 1000, 360, 110)
    p.rays(1000, 360, 900, "#E0B8FF", 0.22, 16)
    for i, (x, y) in enumerate(around(1000, 360, 300, 12)): p.add(spark(x, y, 22 if i % 3 else 36), "#FFE9A8", opacity=0.7)       # the signs around the moon
    for r in (262, 340): p.add(circle(1000, 360, r), "none", "#FFE9A8", 3, 0.35)
    scenes.hills(p, 940, 120, ("#3A1E78", "#1E0E4A"), 5)
    scenes.stage(p, 960, "#5A2A8E")
    scenes.curtain(p, "#5A2AB0", 0.21, 0.62)
    for i in range(5): drape(p, i * 400, 40, 400, 46, (SILK, "#C0408E", TEAL)[i % 3])
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            for x, y, size in ((40, 880, 0.9), (210, 940, 0.7)):
                p.glow(x + 120 * size, y + 60 * size, 220 * size, "#FFC46A", 0.5)
                placed(spooky.candle, x, y, size)(p)


def machine(p):
    scenes.rails(p, look, glass=("#1C0E4A", "#3E2088"))
    for flip in (False, True):
        with p.at(620, 0, flip=flip):
            for i in range(4): drape(p, 136 + i * 114, 92, 114, 22, (SILK, "#C0408E")[i % 2])
            for i in range(5): p.solid(circle(136 + i * 114, 88, 10), GOLD, line=4)
    with p.joined():
        p.solid(polygon((566, 262), (674, 262), (704, 324), (536, 324)), GOLD)
        # wings that hold the ball
        p.both(lambda: p.solid(blob((96, 210, 1), (150, 236), (156, 300), (112, 322, 1), (70, 284, 1)), ("#B88AF0", SILK, "#4A2390")), 620)
    scenes.porthole(p, look, glass=("#F0C8FF", "#9A5AE8", "#3A1878"), lamps=16, colors=("#FFFFFF", "#5FE8E0"))
    p.sparks((574, 108, 20), (668, 190, 13))
    p.solid(path("M620 -4A26 26 0 1 0 640 38A21 21 0 1 1 620 -4Z"), GOLD, line=5)


def scarf(p):
    p.solid(blob((-84, -36, 1), (-66, -84), (0, -104), (66, -84), (84, -36, 1), (0, -66)), "#C0408E",
        *((circle(x, y, 6), GOLD[1]) for x, y in ((-44, -70), (-16, -84), (16, -84), (44, -70))))
    for x in range(-72, 73, 24): p.solid(circle(x, -42 - (72 - abs(x)) * 0.3, 9), GOLD, line=3)
    p.solid(drop(0, -88, 14), TEAL, line=4)


def front(p):
    p.solid(even(190, (190, 290), (146, 306), (142, 372), (190, 388)), "#E8D4FF",
        *((bow(x, y, 24, 5), "#B08AE0", 5) for x, y in ((168, 320), (212, 320), (190, 340), (168, 358), (212, 358))), line=0)
    for x, y in ((154, 272), (172, 284), (190, 288), (208, 284), (226, 272)): p.solid(circle(x, y, 9), GOLD, line=3)


def figure(f):
    f.person("#8A5AD0", "{amber}", "{amber}", "#8A5AD0", sleeves="#7A4AC0", front=front, hold=placed(spooky.crystal_ball, -40, -84, 0.34))
    f.head("owl", 1.2, 166, scarf)


def wing(p):
    """The left one, spread: it hangs on its shoulder, at the upper right."""
    with p.at(112, 0), p.joined():
        for i in range(9):                                           # long feathers, from the body to the tip
            long = 120 + i * 9
            with p.at(362 - i * 32, 84 - i * 2, 1, 4 + i * 9):
                p.solid(blob((-20, 0, 1), (-27, long * 0.5), (-17, long * 0.88), (0, long), (17, long * 0.88), (27, long * 0.5), (20, 0, 1)), ("#B88AF0", SILK, "#9A5AE0")[i % 3],
                    (path(f"M0 30V{long * 0.85:.0f}"), "#E8D4FF", 4), line=5)
        p.solid(blob((392, 40, 1), (300, 26), (190, 24), (100, 52), (78, 84), (130, 112), (240, 122), (330, 150), (394, 140, 1)), "#8A5AD0",
            *((bow(x, y, 34, 7), "#5A2FA0", 6) for x, y in ((140, 74), (190, 62), (240, 66), (290, 74), (340, 82), (166, 96), (216, 94), (266, 100), (316, 114), (364, 108))))


def zodiac(p):
    """The wheel of the sky: it turns behind a great win."""
    p.glow(450, 450, 450, "#C88AFF", 0.7)
    for r, paint, width in ((420, p.ink, 26), (420, GOLD[1], 14), (300, p.ink, 18), (300, GOLD[1], 8)): p.add(circle(450, 450, r), "none", paint, width)
    p.rays(450, 450, 300, "#FFE9A8", 0.5, 24)
    for i, (x, y) in enumerate(around(450, 450, 360, 12)):
        p.solid(circle(x, y, 46), ("#6A3FC0", TEAL, "#C0408E")[i % 3], line=7)
        sign = (star(x, y, 28, 5, 0.5, 0.1), path(f"M{x + 8:.0f} {y - 28:.0f}A29 29 0 1 0 {x + 26:.0f} {y + 14:.0f}A23 23 0 1 1 {x + 8:.0f} {y - 28:.0f}Z"), spark(x, y, 34), heart(x, y, 22))[i % 4]
        p.solid(sign, GOLD, line=4)
    for x, y in around(450, 450, 420, 36): p.add(circle(x, y, 7), "#FFFBE6")


pictures = {"wing": (512, 250), "zodiac": (900, 900)}


def tile(p, figure):
    scenes.sky(p, "#2A1470", "#8A3FD0", "#E060B0")
    p.rays(256, 250, 440, "#F4D8FF", 0.5); scenes.stars(p, 2, 40, 300)
    p.draw(figure.still("idle"), -17, 20, 1.44)
    p.glow(256, 420, 220, "#C8A0FF", 0.8); placed(spooky.crystal_ball, 150, 300, 0.9)(p)


charm = spooky.crystal_ball
