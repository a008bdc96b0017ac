"""Blackout: the city has no light, so its streets belong to whoever is quick. A bulb in racing clothes holds the flag."""
import random

import letters
import rooms
import scenes
from bingo import Look
from kit import *

folder = "multibingo/blackout"
look = Look("#FFD21F", "#22D3EE", ink="#070A22", frame=("#7DF0FF", "#22B8E6", "#1673B8"), stud=("#FFF6B0", "#FFD21F", "#E08A00"),
    head=("#2C3A8C", "#18205E"), panel=("#1D2768", "#0E1440"), card=("#26327C", "#141B52"), cell=("#F4F8FF", "#DDE6FA", "#AEBCE6"), plate=("#2E3C92", "#1A2260"))
NIGHT, NEON = ("#04061A", "#0B1140", "#27206E", "#6A2A8A"), ("#22D3EE", "#FF3D9A", "#FFD21F")
STEEL = ("#DDE4F2", "#8C98BA", "#56618A")


def background(p):
    dice = random.Random(75)
    scenes.sky(p, *NIGHT)
    scenes.stars(p, 7, 110, 480)
    scenes.moon(p, 1690, 210, 62, "#E8EEFF")
    p.glow(1000, 700, 900, "#FF3D9A", 0.34)
    for row, (color, base, low, high) in enumerate((("#1A1C56", 700, 190, 420), ("#10133F", 730, 120, 330), ("#080B2A", 760, 80, 230))):      # dark houses; somebody has a candle
        x = -20 - row * 30
        while x < 2020:
            w, h = dice.randint(80, 170), dice.randint(low, high)
            p.add(rect(x, base - h, w, h + 60, 4), color)
            if dice.random() < 0.3: p.add(rect(x + w / 2 - 3, base - h - 44, 6, 48, 2), color)
            for _ in range(1 if row else 2):
                if dice.random() < 0.3: p.add(rect(x + dice.randint(14, w - 26), base - h + dice.randint(20, max(30, h - 40)), 11, 15, 2), "#FFD98A", opacity=0.75)
            x += w + dice.randint(-6, 16)
    road = polygon((820, 740), (1180, 740), (2500, 1125), (-500, 1125))
    p.add(rect(0, 736, 2000, 400), ("#0A0D30", "#04061A"))
    p.add(road, ("#2A2C5E", "#14163E"))
    for side in (-1, 1):                                                         # kerbs of light
        for color, near, wide in ((NEON[0], 1500, 26), (NEON[1], 1310, 12)):
            p.add(polygon((1000 + side * 180 * near / 1500, 740), (1000 + side * (180 * near / 1500 + 3), 740), (1000 + side * (near + wide), 1125), (1000 + side * near, 1125)), color, opacity=0.9)
    for i in range(6):                                                           # the middle line comes closer and closer
        a, b = 746 + i * i * 12, 746 + i * i * 12 + 8 + i * 9
        half = lambda y: 3 + (y - 740) * 0.055
        p.add(polygon((1000 - half(a), a), (1000 + half(a), a), (1000 + half(b), b), (1000 - half(b), b)), NEON[2], opacity=0.85)
    for x0, x1, y1, color in ((960, 220, 1010, "#FF4F6D"), (968, 420, 1060, "#FF4F6D"), (1042, 1700, 990, "#FFF6C0"), (1034, 1500, 1050, "#FFF6C0")):    # who has just gone by
        p.add(path(f"M{x0} 748Q{(x0 + x1) / 2} {790} {x1} {y1}"), "none", [(color, 0), (color, 0.85)], 7)
    p.glow(1000, 742, 260, "#FFF6C0", 0.6)


def tile(p, figure):
    scenes.sky(p, *NIGHT); scenes.stars(p, 9, 30, 200); p.glow(256, 300, 300, "#FF3D9A", 0.5)
    for x, w, h in ((0, 70, 190), (64, 60, 130), (380, 74, 150), (446, 70, 220)): p.add(rect(x, 330 - h, w, h + 20, 4), "#10133F")
    p.add(rect(0, 330, 512, 190), ("#2A2C5E", "#14163E"))
    for x, color in ((-60, NEON[0]), (40, NEON[1]), (472, NEON[1]), (572, NEON[0])): p.add(path(f"M{256 + (x - 256) * 0.2} 330L{x} 520"), "none", color, 9)
    p.glow(256, 170, 230, "#FFE14D", 0.5)
    p.draw(figure.still("cheering"), -17, 40, 1.44)


def figure(f):
    def front(p):
        p.add(path("M154 262L190 300L226 262"), "none", NEON[2], 10)
        p.solid(circle(190, 330, 20), "#FFFFFF", line=3)
        p.add(path("M196 316L182 333H191L186 345L200 327H191Z"), "#070A22")
    f.person("#2638A8", "#18205E", "#FFD21F", "#FFFFFF", cuffs=("#7DF0FF", "#22B8E6"), front=front)
    with f.part("head", (190, 250)) as p:
        p.glow(190, 130, 170, "#FFE14D", 0.55)
        with p.joined():
            p.solid(rect(154, 214, 72, 42, 10), STEEL, (path("M156 228H224"), "#FFFFFF", 5), (path("M156 242H224"), "#56618A", 4))
            p.solid(blob((190, 18), (96, 60), (84, 136), (128, 196), (150, 222, 1), (230, 222, 1), (252, 196), (296, 136), (284, 60)), ("#FFFBD0", "#FFE14D", "#FFB02E"))
        p.solid(path("M92 84Q190 52 288 84L284 108Q190 76 96 108Z"), "#18205E", line=4)                  # his goggles, pushed up
        p.solid(rect(120, 50, 62, 46, 20), ("#BFF6FF", "#22B8E6"), line=5)
        p.solid(rect(198, 50, 62, 46, 20), ("#BFF6FF", "#22B8E6"), line=5)
        p.shine(134, 64, 8, 5); p.shine(212, 64, 8, 5)
    f.face((154, 226), 138, 20, "#FFD84A", iris="#3A2A7A", mouth=(190, 176, 34))


pictures = {"plate": (156, 124, "30 30 30 30"), "car": (130, 64), "other_car": (130, 64), "marker": (160, 160), "gold_ball": (160, 160), "double": (160, 160), "freeze": (160, 160), "more_time": (160, 160), "marked": (96, 96), "finish": (560, 210), "daub": (96, 96), "frost": (420, 240, "90 80 90 80"),
    "ticket": (330, 500, "60 130 60 130")}


def plate(p):
    p.add(rect(0, 0, 156, 124, 24), look.ink)
    p.add(rect(4, 4, 148, 114, 20), ("#4A5CC8", "#2A3690"))
    p.add(rect(8, 8, 140, 106, 17), ("#2A3788", "#161D58"))


def racer(p, color):
    """From the side, light ahead."""
    p.add(polygon((104, 34), (130, 24), (130, 54), (104, 44)), [("#FFF6C0", 0.9), ("#FFF6C0", 0.35)])
    with p.joined():
        p.solid(path("M8 48L12 30L34 26Q46 8 66 10Q82 12 90 26L108 32Q114 36 112 48Z"), color, (path("M44 26Q52 15 64 16V26Z"), "#BFF6FF"), (path("M68 16Q78 17 83 26H68Z"), "#BFF6FF"))
        p.solid(path("M2 22H18L16 30H6Z"), tint(color, -40), line=3)
    for x in (32, 90):
        p.solid(circle(x, 48, 12), "#14163E", line=3)
        p.add(circle(x, 48, 5), "#DDE4F2")


def car(p): racer(p, "#FFD21F")
def other_car(p): racer(p, "#FF3D9A")


def power(p, light, dark):
    """All power-ups lie on a disc of their own colour."""
    p.solid(circle(80, 80, 72), (light, dark), line=5)
    p.add(circle(80, 80, 60), "none", "#FFFFFF", 3, 0.45)
    p.shine(52, 40, 16, 8)


def marker(p):
    power(p, "#FF8AC4", "#D8206E")
    with p.at(80, 80, 1, 35):
        with p.joined():
            p.solid(rect(-15, -52, 30, 62, 8), "#FFFFFF", (rect(-15, -30, 30, 12), "#FF3D9A"))
            p.solid(polygon((-15, 10), (15, 10), (8, 30), (-8, 30)), STEEL)
            p.solid(polygon((-8, 30), (8, 30), (4, 44), (-6, 40)), "#FF3D9A")


def gold_ball(p):
    power(p, "#8A9AFF", "#3A3FC0")
    p.solid(circle(80, 80, 44), GOLD)
    p.add(circle(80, 80, 26), "#FFFFFF")
    p.solid(star(80, 81, 20, 5, 0.5, 0.1), GOLD, line=3)


def double(p):
    power(p, "#FFB04A", "#E0401E")
    p.solid(path("M80 24C96 48 122 58 118 96A39 39 0 0 1 42 96C40 74 56 70 58 50C68 54 74 62 74 70C82 58 84 40 80 24Z"), ("#FFF6B0", "#FFD21F", "#FF8A1F"), line=4)
    letters.word(p, "2", 80, 98, 44, "#FFFFFF", 16, 6)


def freeze(p):
    power(p, "#C8F6FF", "#2A9AE0")
    for turn in range(0, 180, 60):
        with p.at(80, 80, 1, turn):
            p.add(path("M0 -46V46M-12 -36L0 -24L12 -36M-12 36L0 24L12 36"), "none", "#0E3A7A", 15)
    for turn in range(0, 180, 60):
        with p.at(80, 80, 1, turn):
            p.add(path("M0 -46V46M-12 -36L0 -24L12 -36M-12 36L0 24L12 36"), "none", "#FFFFFF", 8)


def more_time(p):
    power(p, "#9AF0A8", "#1E9A4E")
    p.solid(circle(76, 82, 42), "#FFFFFF", line=5)
    p.add(path("M76 56V82L94 94"), "none", look.ink, 7)
    p.solid(path("M104 104H116V92H128V104H140V116H128V128H116V116H104Z"), "#FFD21F", line=4)


def daub(p):
    """As bright as a headlight: the number stays dark on it."""
    p.add(circle(48, 48, 46), "#FFE14D", opacity=0.35)
    p.add(circle(48, 48, 41), ("#FFF3A0", "#FFD21F", "#FFAE1F"))
    p.add(circle(48, 48, 40), "none", "#E08A00", 3)


def marked(p):
    """What the marker leaves."""
    p.add(circle(48, 48, 42), ("#FF8AC4", "#E0307E"), opacity=0.9)
    p.solid(path("M26 48L42 64L72 30L64 22L42 47L34 40Z"), "#FFFFFF", line=3)


def frost(p):
    """Around a clock that stands still."""
    p.add(rect(4, 4, 412, 232, 36), "none", ("#FFFFFF", "#7DD8FF"), 10, 0.95)
    p.add(rect(12, 12, 396, 216, 30), "#BFF0FF", opacity=0.2)
    dice = random.Random(3)
    for x, y, down in [(x, 8, 1) for x in range(40, 400, 36)]:
        h = dice.randint(20, 54)
        p.add(polygon((x - 11, y), (x + 11, y), (x, y + h * down)), [("#FFFFFF", 0.95), ("#8FDCFF", 0.7)])


def finish(p):
    """A piece of the line that everybody wants to cross."""
    for x in range(8):
        for y in range(3): p.add(rect(x * 70, y * 70, 70, 70, 0), ("#FFFFFF", "#D6E2F6") if (x + y) % 2 else ("#1C2458", "#0A0D30"))


def ticket(p):
    """A place in a race."""
    shape = rect(8, 8, 314, 484, 34)
    with p.joined(): p.solid(shape, ("#2E3C9E", "#161D58"))
    p.add(rect(16, 16, 298, 468, 28), "none", ("#7DF0FF", "#FF3D9A"), 5, 0.9)
    with p.inside(rect(18, 18, 294, 100, 24)):
        for x in range(8):
            for y in range(2): p.add(rect(18 + x * 37, 18 + y * 26, 37, 26, 0), "#FFFFFF" if (x + y) % 2 else "#0A0D30", opacity=0.85)
