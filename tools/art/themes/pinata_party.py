"""Piñata Party: a square in the evening sun, paper flags over it, and musicians."""
import random

import goods
import heads
import places
import rims
import scenes
import spooky
import things
from bingo import Look, paper
from figure import Figure
from kit import *

folder = "bingo/themes/pinata_party"
PINK, TEAL, SUN = "#FF4F9A", "#1FB8B0", "#FFB52E"
PAPER = PINK, SUN, TEAL, "#7A4FE0", "#FF7A3C", "#4FC04A"


def flower(p, x, y, r=18, color=PINK):
    for a, b in around(x, y, r * 0.72, 6): p.solid(circle(a, b, r * 0.48), color, line=3, rim=0.5)
    p.solid(circle(x, y, r * 0.42), SUN, line=3)


def stud(p, x, y): flower(p, x, y, 17, "#FFFFFF")


def garland(p, width, y):
    for i in range(16):
        x, w = i * width / 16, width / 16
        p.solid(polygon((x + 2, y - 14), (x + w - 2, y - 14), (x + w - 2, y + 2), (x + w / 2, y + 12), (x + 2, y + 2)), PAPER[i % 6], line=3)


look = Look(PINK, TEAL, ink="#3A0F3E", stud=stud, panel=("#4A1450", "#7A2668"), card=("#FFF3D6", "#FFD9A8"), marked=("#4FE0D0", TEAL, "#128A90"),
            missing=("#FFF0B0", "#FFD050", "#FFA52E"), won=("#FFD0E8", "#FF7AB8", "#E83A8A"), plate=("#C8357E", "#8E2266"), shape=paper, trim=garland, rim=rims.flowers(flower, 60))


def flags(p, x, y, width, count=6, size=1.0, sag=26):
    """Cut paper on a string."""
    step = width / count
    for i in range(count):
        part = (i + 0.5) / count
        top, color = y + sag * 4 * part * (1 - part), PAPER[(i + int(x)) % 6]
        with p.at(x + step * part * count, top, size):
            w = step / size * 0.46
            p.solid(path(f"M{-w:.0f} 0H{w:.0f}V58" + "".join(f"L{w - (k + 0.5) * w / 2.5:.0f} 74L{w - (k + 1) * w / 2.5:.0f} 58" for k in range(5)) + "Z"), color, line=4)
            for dx, dy, r in ((0, 28, 9), (-w * 0.55, 18, 5), (w * 0.55, 18, 5), (-w * 0.55, 42, 5), (w * 0.55, 42, 5)): p.add(circle(dx, dy, r), tint(color, -45))
    p.add(path(f"M{x} {y}Q{x + width / 2} {y + sag * 2} {x + width} {y}"), "none", p.ink, 5)


def house(p, x, color, high, wide=430, arch="#5A1E4E"):
    """Clay walls, an arch with warm light, pots with flowers."""
    p.add(rect(x, 1000 - high, wide, high + 200), (tint(color, 14), color, tint(color, -30)))
    for i in range(int(wide / 40) + 1): p.add(circle(x + i * 40 + 20, 1000 - high, 22), "#C8502E")
    for i in range(int(wide / 150)):
        ax = x + 60 + i * 160
        p.add(path(f"M{ax} 1000V{1000 - high * 0.5:.0f}A52 52 0 0 1 {ax + 104} {1000 - high * 0.5:.0f}V1000Z"), arch)
        p.glow(ax + 52, 1000 - high * 0.3, 120, "#FFC46A", 0.8)


def cactus(p, x, y, size):
    with p.at(x, y, size), p.joined():
        p.limb([(0, 0), (0, -210)], 54, "#3FA85A")
        p.limb([(0, -90), (-64, -96), (-66, -160)], 34, "#3FA85A"); p.limb([(0, -60), (62, -70), (64, -130)], 34, "#3FA85A")
        flower(p, 0, -242, 22); flower(p, -66, -184, 15, SUN)


def background(p):
    scenes.sky(p, "#5A2A9E", "#E0508A", "#FF9A5A", "#FFD27A")
    p.glow(1000, 640, 620, "#FFF0A8", 0.9); p.rays(1000, 640, 1200, "#FFF0B8", 0.28, 22)
    scenes.hills(p, 800, 120, ("#C0407E", "#8A2A6E"), 9, sharp=True)
    house(p, -30, "#F0A04E", 430); house(p, 370, "#4FB8C0", 300, 250); house(p, 1600, "#E86A8A", 430); house(p, 1390, "#F8D070", 310, 240)
    p.add(path("M0 985Q1000 940 2000 985V1125H0Z"), ("#E8A060", "#B0583E"))
    for i in range(9): p.add(path(f"M{1000 + (i - 4) * 90} 965L{1000 + (i - 4) * 320} 1125"), "none", "#8A3A34", 3, 0.5)
    cactus(p, 90, 1090, 0.95); cactus(p, 1910, 1090, 0.95)
    for y, count, shift in ((30, 14, 0), (96, 11, 3)): flags(p, -40 + shift * 20, y, 2040, count, 1.3 - y / 300, 40)
    scenes.bulbs(p, (0, 250), (1000, 190), 60, 14); scenes.bulbs(p, (1000, 190), (2000, 250), 60, 14)


def machine(p):
    scenes.rails(p, look, glass=("#3A0F48", "#6A2268"))
    for left in (110, 724): flags(p, left, 96, 406, 7, 0.62, 8)
    with p.joined():
        p.solid(polygon((560, 262), (680, 262), (706, 324), (534, 324)), GOLD)
        for a, b in around(620, 155, 150, 18): p.solid(circle(a, b, 17), PAPER[int(a + b) % 6], line=4)
    scenes.porthole(p, look, glass=("#FFC8E4", "#E0609E", "#6A1A5A"), lamps=18, colors=("#FFFFFF", "#FFE08A", "#8FF0E0"))
    for x, y, r in ((520, 60, 26), (552, 24, 20), (720, 60, 26), (688, 24, 20)): flower(p, x, y, r, PINK if r > 22 else "#FFFFFF")


def sombrero(p, color=PINK, size=1.0, band=SUN):
    with p.at(0, 0, size):
        with p.joined():
            p.solid(blob((-150, -14), (-120, 10), (0, 26), (120, 10), (150, -14), (132, -34), (0, -2), (-132, -34)), tint(color, -12))
            p.solid(blob((-62, 4, 1), (-50, -66), (-18, -104), (18, -104), (50, -66), (62, 4, 1), (0, 18)), color, (rect(-80, -26, 160, 22), band),
                *((polygon((x, -26), (x + 11, -4), (x + 22, -26)), "#FFFFFF") for x in range(-70, 70, 22)))
        for i in range(9): p.solid(circle(-132 + i * 33, 14 - abs(i - 4) ** 2 * 1.9, 8), PAPER[i % 6], line=3)


def wears(color):
    def on(p):
        with p.at(0, -72, 0.66): sombrero(p, color)
    return on


def poncho(p):
    p.solid(even(190, (190, 262), (128, 282), (104, 372, 1), (190, 388)), PINK,
        *((path(f"M80 {y}L135 {y + 16}L190 {y}L245 {y + 16}L300 {y}"), color, 9) for y, color in ((300, SUN), (326, TEAL), (352, "#FFFFFF"))))
    for x in range(112, 275, 18): p.add(path(f"M{x} 378V394"), "none", SUN, 6)


def figure(f):
    f.person(SUN, "#6A3FB8", "#4A2A6E", "#C8A088", sleeves="#FFF6E5", front=poncho, hold=placed(goods.maracas, -58, -110, 0.5))
    f.head("donkey", 1.08, 176, wears(PINK))


def pinata(p):
    """A donkey of paper, full of sweets: it hangs on a rope."""
    def stripes(shape, x, y, w, h, turn=0):
        with p.inside(shape):
            for i in range(int(h / 26) + 2):
                p.add(rect(x, y + i * 26, w, 28), PAPER[i % 6])
                for k in range(int(w / 16) + 1): p.add(path(f"M{x + k * 16} {y + i * 26 + 26}l8 12l8 -12Z"), PAPER[i % 6])
                p.add(rect(x, y + i * 26, w, 7), "#FFFFFF", opacity=0.22)
    p.add(path("M250 0V190"), "none", "#8A5A34", 12)
    parts = [blob((120, 190), (250, 158), (372, 190), (392, 262), (350, 318), (150, 318), (104, 262))]
    for x in (140, 196, 300, 352): parts.append(rect(x - 24, 290, 50, 128, 14))
    with p.joined():
        p.limb([(112, 220), (70, 190), (62, 240)], 22, PINK)
        for part in parts[1:] + parts[:1]: p.solid(part, PINK)
    for part in parts[1:] + parts[:1]: stripes(part, 60, 150, 380, 290)
    for part in parts[:1]: p.add(part, "none", p.ink, 4)
    p.glow(230, 214, 90, "#FFFFFF", 0.25)
    heads.draw(p, "pinata", 392, 150, 0.9)


def hat(color):
    def draw(p):
        with p.at(160, 150): sombrero(p, color)
    return draw


def candy(color):
    def draw(p):
        with p.at(60, 60, 1, -24):
            for side in (-1, 1): p.solid(polygon((side * 24, 0), (side * 54, -24), (side * 46, 0), (side * 54, 24)), tint(color, 20), line=5)
            p.solid(circle(0, 0, 30), color, *((path(f"M{x} -40Q{x + 14} 0 {x} 40"), "#FFFFFF", 7) for x in (-22, 0, 22)), line=5)
        p.shine(46, 42, 8, 5)
    return draw


def bat(p):
    with p.joined():
        p.limb([(36, 300), (36, 40)], 34, "#E8B06A")
        for i, y in enumerate(range(52, 280, 34)): p.solid(rect(18, y, 36, 17, 6), PAPER[i % 6], line=3)


def flag(p):
    """White, to be coloured."""
    p.solid(path("M6 4H164V78" + "".join(f"L{148 - i * 32} 104L{132 - i * 32} 78" for i in range(5)) + "L6 78Z"), "#FFFFFF", line=4)
    for x, y, r in ((85, 40, 15), (46, 28, 8), (124, 28, 8), (46, 58, 8), (124, 58, 8)): p.add(circle(x, y, r), "#C8C0D0")


BAND = (("frog", PINK, goods.maracas), ("bulldog", "#7A4FE0", spooky.drum), ("cat", TEAL, spooky.violin), ("rooster", "#FF7A3C", spooky.horn), ("pig", "#4FC04A", goods.maracas), ("fox", "#3A7AE0", spooky.violin))


def musician(head, color, instrument):
    def draw(p):
        f = Figure(look.ink)
        f.person("#2A2250", "#2A2250", "#1A1438", "#FFFFFF", cuffs=GOLD, hold=placed(instrument, -62, -112, 0.52),
            front=lambda q: (q.solid(polygon((150, 268), (190, 302), (230, 268), (220, 256), (160, 256)), color),
                *(q.add(circle(x, y, 5), GOLD[1]) for x in (140, 240) for y in (306, 332, 358))))
        f.head(head, 1.02, 182, wears(color))
        p.draw(f.still("happy"), -6, 4, 0.9)
    return draw


for number, player in enumerate(BAND): globals()[f"musician_{number}"] = musician(*player)
for number, color in enumerate(PAPER[:5]): globals()[f"candy_{number}"] = candy(color)
for number, color in enumerate((PINK, TEAL, SUN)): globals()[f"hat_{number}"] = hat(color)
pictures = {"place_band": PLACE, "place_hats": PLACE, "place_pinata": PLACE, "pinata": (480, 430), "bat": (72, 340), "flag": (170, 110), **{f"musician_{i}": (340, 420) for i in range(6)}, **{f"candy_{i}": (120, 120) for i in range(5)},
    **{f"hat_{i}": (320, 190) for i in range(3)}}


# --- Where the games are played

def place_band(p):
    """A bandstand on the square, after dark."""
    scenes.sky(p, "#2A1466", "#7A2A8E", "#E0608A", "#FFB06A"); scenes.stars(p, 5, 120, 420)
    house(p, -60, "#B0508A", 420, 380); house(p, 1690, "#5A6AB8", 430, 380)
    p.glow(1000, 560, 860, "#FFE0A0", 0.7)
    for x in (250, 625, 1375, 1750): p.solid(rect(x - 20, 250, 40, 640, 8), ("#FFFFFF", "#F0D0E0", "#B87AA8"), (rect(x - 20, 300, 40, 12), SUN), (rect(x - 20, 820, 40, 12), SUN), line=6)
    for i in range(4):                                               # curtains between the posts
        x = 250 + i * 375
        with p.at(x, 0): p.solid(path("M0 262Q187 420 375 262V240H0Z"), PAPER[(i * 2) % 6], line=6)
    p.solid(polygon((110, 262), (330, 96), (1670, 96), (1890, 262)), "#E0407E", *((polygon((110 + i * 254, 262), (330 + i * 191, 96), (330 + (i + 0.5) * 191, 96), (110 + (i + 0.5) * 254, 262)), "#FFF0D0") for i in range(7)), line=8)
    for i in range(15): p.solid(path(f"M{110 + i * 118.7:.0f} 258h118.7v26a59 30 0 0 1 -118.7 0Z"), (TEAL, SUN)[i % 2], line=5)
    scenes.bulbs(p, (130, 300), (1000, 300), 50, 13); scenes.bulbs(p, (1000, 300), (1870, 300), 50, 13)
    scenes.stage(p, 860, "#B8684A")
    p.solid(rect(-20, 985, 2040, 80, 0), ("#FFC84A", "#E8822E"), line=7)


def place_hats(p):
    """A stall full of clay and cloth: the hats lie on its table."""
    places.planks(p, ("#8E4A6A", "#6A2E5A", "#42184A"), 12)
    for x in (420, 1000, 1580): p.glow(x, 420, 560, "#FFD08A", 0.5)
    for i, ware in enumerate((spooky.drum, goods.maracas, spooky.lantern, things.chest, spooky.violin, spooky.pumpkin, things.gift, spooky.pepper)):
        placed(ware, 215 + i * 202, 362, 0.68)(p)
    for y in (520, 770): places.shelf(p, y, 60, 1940)                # the lower one is free: what lies under the hats is seen there
    for i, x in enumerate((60, 1800)):                               # blankets hang on both sides
        p.solid(rect(x, 190, 140, 620, 10), PAPER[i + 1], *((path("M" + "L".join(f"{x + k * 20} {y + (k % 2) * 22}" for k in range(8))), PAPER[(j + i) % 6], 16) for j, y in enumerate(range(240, 790, 62))), line=6)
    for i in range(-2, 16): p.solid(path(f"M{i * 143 - 2} -10h143v150a71.5 46 0 0 1 -143 0Z"), (PINK, "#FFF0D0")[i % 2], line=6)
    p.solid(rect(-20, -20, 2040, 44, 0), WOOD, line=6)
    for x in (-1000, 0, 1000, 2000): scenes.bulbs(p, (x, 196), (x + 1000, 196), 34, 12, (SUN, "#FFF0D0"))
    places.edges(p, 0.45)


def place_pinata(p):
    """A courtyard: the donkey hangs from a tree, children wait for what falls out."""
    scenes.sky(p, "#3AA8D8", "#A8E4E8", "#FFF0C0"); p.rays(1040, 420, 1200, "#FFFFFF", 0.35, 20)
    p.add(rect(0, 330, 2000, 560), ("#FFC46A", "#F0904E", "#D0603E"))
    for i in range(-4, 30): p.add(circle(i * 80, 330, 42), "#C8502E")
    for x in (180, 560, 1440, 1820):
        with places.niche(p, x, 850, 250, 400, ("#5A1E4E", "#8A3A5A", "#C86A5A"), "#FFF0D0"): p.glow(x, 800, 220, "#FFC46A", 0.7)
        for k in (-1, 1): flower(p, x + k * 92, 470, 24, (PINK, "#FFFFFF", SUN)[(x // 20 + k) % 3])
    ground = path("M0 850Q1000 800 2000 850V1125H0Z")
    p.add(ground, ("#F8D08A", "#D88A4E"))
    with p.inside(ground):
        for row in range(5):
            for i in range(-3, 20): p.add(oval(i * 128 + row % 2 * 64, 872 + row * row * 9 + row * 22, 58, 9 + row * 3), "#FFF6D8", opacity=0.35)
    p.limb([(1990, 900), (1930, 560), (1980, 240), (1900, 60)], 92, ("#B87A4A", "#7E4A2E", "#4A2A24")); p.limb([(1940, 190), (1500, 60), (1040, 24), (700, 50)], 46, ("#B87A4A", "#7E4A2E", "#4A2A24"))
    dice = random.Random(8)
    for i in range(60): things.leaf(p, dice.uniform(620, 2000), dice.uniform(-20, 96 if i % 3 else 40), dice.uniform(0.8, 1.4), dice.uniform(0, 360), "#3FA85A" if i % 2 else "#6AC84A")
    for y, x in ((190, -600), (190, -40), (270, -540), (270, 20)): flags(p, x, y, 560, 6, 0.9, 26)
    flags(p, 1440, 200, 480, 5, 0.9, 26)
    for x, name, size in ((350, "rabbit", 1.0), (570, "frog", 0.9), (1440, "monkey", 0.9), (1640, "cat", 1.0)):
        p.add(oval(x, 1034, 104 * size, 16), p.ink, opacity=0.3)
        for k in (-1, 1): p.solid(oval(x + k * 36 * size, 1022, 38 * size, 20), "#FFFFFF", line=6)
        p.solid(rect(x - 70 * size, 862, 140 * size, 158, 56), PAPER[x // 10 % 6], line=6); heads.draw(p, name, x, 816, size * 0.9)


def tile(p, figure):
    scenes.sky(p, "#7A2FA8", "#FF5A9A", "#FFC46A")
    p.rays(256, 280, 460, "#FFF0B8", 0.6)
    flags(p, 0, 6, 512, 6, 1.1, 12)
    with p.at(-6, 62, 1.04): pinata(p)
    for x, y, color in ((60, 420, TEAL), (446, 410, SUN), (256, 452, PINK)):
        with p.at(x - 66, y - 66, 1.1): candy(color)(p)


def charm(p): sombrero(p)
