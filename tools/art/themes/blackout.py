"""Blackout: the city has no light, so its streets belong to whoever is quick. A bulb in racing clothes holds the flag."""
import random

import letters
import rooms
import scenes
from bingo import Look
from kit import *

folder = "multibingo/blackout"
look = Look("#FFD21F", "#22D3EE", ink="#070A22", frame=("#7DF0FF", "#22B8E6", "#1673B8"), stud=("#FFF6B0", "#FFD21F", "#E08A00"),
    head=("#2C3A8C", "#18205E"), panel=("#3A48B4", "#1E2670"), card=("#3A48B4", "#1E2670"), cell=("#F4F8FF", "#DDE6FA", "#AEBCE6"), plate=("#2E3C92", "#1A2260"))
NIGHT, NEON = ("#0E0C3E", "#2A1C78", "#7A2E9A", "#F0608E", "#FFB07A"), ("#22D3EE", "#FF3D9A", "#FFD21F")
STEEL = ("#DDE4F2", "#8C98BA", "#56618A")


def house(p, x, w, h, colors, seed, foot=760, sign=None):
    """Seen against the last light: its edges glow, and candles stand in its windows."""
    dice, top = random.Random(seed), foot - h
    if seed % 3 == 0: p.add(path(f"M{x + w / 2} {top}V{top - 70}M{x + w / 2 - 16} {top - 40}H{x + w / 2 + 16}"), "none", colors[0], 6)
    if seed % 3 == 1: p.add(rect(x + w * 0.2, top - 36, w * 0.34, 40, 6), colors[0])
    p.add(rect(x, top, w, h + 30, 6), colors)
    p.add(rect(x, top, w, 7, 3), "#FF9AC8", opacity=0.7); p.add(rect(x if x > 1000 else x + w - 6, top, 6, h, 3), "#FF9AC8", opacity=0.45)      # towards the light
    columns = max(2, int(w / 46))
    for c in range(columns):
        for row in range(int((h - 40) / 62)):
            wx, wy, candle = x + w * (c + 0.5) / columns, top + 34 + row * 62, dice.random() < 0.34
            if sign and wy < top + 170: continue
            if candle: p.glow(wx, wy + 18, 40, "#FFC860", 0.5)
            p.add(rect(wx - 11, wy, 22, 32, 4), ("#FFF0B0", "#FFB23E") if candle else "#160F4A", opacity=1 if candle else 0.5)
    if sign:
        draw, color = sign
        p.glow(x + w / 2, top + 96, 130, color, 0.6)
        with p.at(x + w / 2, top + 96):
            for paint, wide in ((color, 13), ("#FFFFFF", 4)): p.add(draw, "none", paint, wide)


def stand(p):
    """On the left of the road, full of people with lamps."""
    end, near = (340, 764), (-320, 1040)                                         # of its fence
    p.add(polygon((-320, 640), (340, 726), end, (-320, 690)), ("#3A4AC0", "#232C86")); p.add(path("M-320 640L340 726"), "none", NEON[0], 7)
    with p.inside(polygon((-320, 690), end, near)):
        scenes.crowd(p, 690, 1010, ("#FF5A9A", "#FFD21F", "#22D3EE", "#8A6AFF", "#FF8A3D", "#4AD88A"), 8, 1.15, ("#241C6E", "#3A2A8E"))
    p.add(along(end, near), "none", look.ink, 34); p.add(along(end, near), "none", ("#FFFFFF", "#AFC0F0"), 22)
    at = lambda t: tuple(a + (b - a) * t for a, b in zip(end, near))
    for i in range(8): p.add(along(at(i / 8 + 0.03), at(i / 8 + 0.08)), "none", "#FF3D7A", 20)
    for x, y in ((240, 746), (120, 792), (186, 806), (40, 754), (30, 850)): p.glow(x, y, 46, "#FFF0A0", 0.75); p.add(circle(x, y, 6), "#FFFFFF")


def from_behind(p, x, y, size, color, number):
    """A car that waits for the start."""
    with p.at(x, y, size):
        p.ground(0, 62, 110, 0.5); p.glow(-58, 18, 60, "#FF4F6D", 0.7); p.glow(58, 18, 60, "#FF4F6D", 0.7)
        for side in (-1, 1): p.solid(rect(side * 62 - 19, 26, 38, 40, 9), "#1A1446", line=4)
        with p.joined():
            p.solid(path("M-52 -8L-38 -52Q0 -62 38 -52L52 -8Z"), color, (path("M-40 -12L-30 -44Q0 -52 30 -44L40 -12Z"), ("#BFF6FF", "#3A6AC8")))
            p.solid(path("M-86 0Q-84 -14 -66 -14H66Q84 -14 86 0L82 48Q80 54 70 54H-70Q-80 54 -82 48Z"), color, (rect(-90, 34, 180, 24), tint(color, -50)))
        for side in (-1, 1): p.solid(rect(side * 60 - 15, 6, 30, 15, 6), "#FF3D5A", line=3)
        letters.word(p, number, 0, 14, 34, "#FFFFFF", 9, 5)


def gate(p):
    """Where the race begins."""
    for side in (-1, 1):
        with p.joined(): p.solid(rect(1000 + side * 330 - 17, 470, 34, 330, 8), STEEL, *((path(f"M{1000 + side * 330 - 17} {500 + i * 44}l34 44"), "#56618A", 5) for i in range(7)), line=5)
    with p.joined(): p.solid(rect(640, 440, 720, 96, 18), ("#FFE46A", "#FFB02E"), line=6)
    with p.inside(rect(652, 452, 696, 72, 10)):
        for i in range(30):
            for j in range(3): p.add(rect(652 + i * 24, 452 + j * 24, 24, 24, 0), "#FFFFFF" if (i + j) % 2 else "#0A0D30")
    for i, color in enumerate(("#FF4F6D", "#FF4F6D", "#FFC93C", "#35C46A", "#35C46A")):
        p.glow(880 + i * 60, 566, 54, color, 0.8); p.solid(circle(880 + i * 60, 566, 19), p.ball("#FFFFFF", color, tint(color, -30)), line=5)


def background(p):
    scenes.sky(p, *NIGHT)
    scenes.stars(p, 7, 110, 420)
    scenes.moon(p, 1560, 330, 74, "#FFE9C8")
    for x, lean in ((420, 22), (700, -14), (1300, 16), (1620, -24)):             # searchlights
        with p.at(x, 760, 1, lean): p.add(polygon((-7, 0), (7, 0), (80, -800), (-80, -800)), [("#BFF6FF", 0), ("#BFF6FF", 0.34)])
    p.glow(1000, 740, 900, "#FF6A9A", 0.7); p.glow(1000, 740, 460, "#FFD88A", 0.8)
    bolt, ball = path("M14 -52L-30 10H-4L-16 54L32 -12H4Z"), path("M-44 0A44 44 0 1 1 44 0A44 44 0 1 1 -44 0ZM-16 -18L0 -26V26M-16 26H16")
    for x, w, h, seed in ((300, 120, 250, 1), (560, 110, 200, 3), (660, 90, 130, 2), (1240, 90, 140, 4), (1320, 120, 230, 6), (1560, 130, 210, 7)): house(p, x, w, h, ("#7A3AA8", "#9A4AA0"), seed)
    for x, w, h, seed, sign in ((-40, 180, 430, 2, None), (150, 170, 330, 4, (bolt, NEON[2])), (430, 150, 270, 5, None), (1430, 150, 250, 1, None), (1680, 180, 360, 3, (ball, NEON[0])), (1870, 190, 450, 5, None)):
        house(p, x, w, h, ("#3C2C92", "#4A2E8E"), seed, sign=sign)
    p.add(rect(0, 752, 2000, 400), ("#3A2A86", "#151446"))
    p.add(polygon((820, 752), (1180, 752), (2500, 1125), (-500, 1125)), ("#6A4AA8", "#34308A", "#201E5E"))
    for side in (-1, 1):                                                         # kerbs of light
        for color, near, wide in ((NEON[0], 1500, 40), (NEON[1], 1330, 18)):
            p.add(polygon((1000 + side * 180 * near / 1500, 752), (1000 + side * (180 * near / 1500 + 4), 752), (1000 + side * (near + wide), 1125), (1000 + side * near, 1125)), color)
    for i in range(6):                                                           # the middle line comes closer and closer
        a, b = 758 + i * i * 12, 758 + i * i * 12 + 8 + i * 9
        half = lambda y: 3 + (y - 752) * 0.055
        p.add(polygon((1000 - half(a), a), (1000 + half(a), a), (1000 + half(b), b), (1000 - half(b), b)), NEON[2])
    p.glow(1000, 760, 300, "#FFF6C0", 0.7)
    stand(p)
    with p.at(2000, flip=True): stand(p)
    gate(p)
    for x, y, size, color, number in ((1416, 846, 0.86, "#FF3D9A", "2"), (1530, 930, 1.1, "#FFD21F", "1")): from_behind(p, x, y, size, color, number)
    scenes.bulbs(p, (-20, 150), (640, 470), 60, 15, ("#FFE9A8", "#FF9AC8", "#9AF0FF")); scenes.bulbs(p, (1360, 470), (2020, 150), 60, 15, ("#FFE9A8", "#FF9AC8", "#9AF0FF"))


def tile(p, figure):
    scenes.sky(p, "#04061A", "#0B1140", "#27206E", "#6A2A8A"); scenes.stars(p, 9, 30, 200); p.glow(256, 300, 300, "#FF3D9A", 0.5)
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
    **{f"ticket_{level}": (330, 500, "60 130 60 130") for level in range(1, 5)}}


def plate(p):
    p.add(rect(0, 0, 156, 124, 24), look.ink)
    p.add(rect(4, 4, 148, 114, 20), ("#7A8CF8", "#3A48B0"))
    p.add(rect(8, 8, 140, 106, 17), ("#3E4CB8", "#222A78"))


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


TICKETS = ("#22B8C8", "#12588E"), ("#5A7AFF", "#2C349E"), ("#A45AF0", "#4E2298"), ("#FF5A8E", "#961C5A")


def ticket(level):
    """A place in a race: the dearer, the warmer."""
    light, dark = TICKETS[level]
    def draw(p):
        with p.joined(): p.solid(rect(8, 8, 314, 484, 34), (light, dark))
        p.add(rect(17, 17, 296, 466, 27), "none", ("#FFFFFF", tint(light, 30)), 5, 0.8)
        with p.inside(rect(20, 20, 290, 100, 23)):
            for x in range(8):
                for y in range(2): p.add(rect(20 + x * 36.25, 20 + y * 27, 36.25, 27, 0), "#FFFFFF" if (x + y) % 2 else "#0A0D30")
        p.rays(165, 290, 210, "#FFFFFF", 0.2, 12)
    return draw


for level in range(4): globals()[f"ticket_{level + 1}"] = ticket(level)


# The tutorial

def street(p):
    scenes.sky(p, *NIGHT); scenes.stars(p, 4, 34, 200); p.glow(520, 300, 520, "#FFB07A", 0.8)
    for x, w, h, seed in ((-20, 130, 220, 2), (120, 110, 160, 3), (790, 110, 170, 4), (910, 150, 230, 5)): house(p, x, w, h, ("#3C2C92", "#4A2E8E"), seed, 310)
    p.add(rect(0, 300, 1040, 170), ("#5A40A0", "#201E5E"))
    for side in (-1, 1): p.add(path(f"M{520 + side * 90} 300L{520 + side * 700} 480"), "none", NEON[0], 7)


def lesson_race(p):
    """The same card for everybody."""
    def scene():
        street(p)
        for x, color, number in ((190, "#FFD21F", "1"), (520, "#FF3D9A", "2"), (850, "#22B8C8", "3")):
            p.draw(rooms.played_card(look, {6, 8, 17}), x - 120, 16, 0.6)
            from_behind(p, x, 372, 1.25, color, number)
    rooms.lesson(p, scene)


def lesson_speed(p):
    """Whoever marks at once gets more."""
    def scene():
        street(p)
        p.rays(250, 230, 420, "#FFF6C0", 0.35)
        p.draw(rooms.host(globals(), "cheering"), 70, 30, 0.96)
        p.draw(rooms.played_card(look, {0, 6, 18, 24}, {0, 6, 12, 18, 24}), 580, 26)
        for x, y, r, number in ((470, 120, 58, 54), (500, 330, 44, 20)): rooms.ball(p, number, x, y, r, "#22B8E6")
    rooms.lesson(p, scene)


def lesson_power(p):
    """Marks fill the battery, and it brings power-ups."""
    def scene():
        street(p)
        p.glow(520, 170, 420, "#FFF6C0", 0.6)
        for i, draw in enumerate((marker, gold_ball, double, freeze, more_time)):
            with p.at(70 + i * 184, 40 + abs(i - 2) * 16, 1.02): draw(p)
        with p.joined(): p.solid(rect(220, 290, 560, 120, 34), STEEL); p.solid(rect(780, 324, 34, 52, 10), STEEL)
        p.add(rect(238, 308, 524, 84, 22), look.ink)
        for i in range(6): p.add(rect(248 + i * 85, 318, 78, 64, 14), ("#FFF6A0", "#FFD21F", "#F08A24"))
        with p.at(500, 350, 1.5): p.solid(path("M14 -52L-30 10H-4L-16 54L32 -12H4Z"), "#FFFFFF", line=6)
    rooms.lesson(p, scene)


pictures |= {f"lesson_{name}": rooms.LESSON for name in ("race", "speed", "power")}
