"""Gladiator: the great arena at sunset, seen from the sand."""
import random

import heads
import places
import scenes
import slots
import spooky
import things
from bingo import Look
from kit import *

folder = "slots/gladiator"
look = Look("#A8322A", "#D9A441", ink="#2A1014", frame=("#FFF0C0", "#D9A441", "#7A4A1E"), card=("#FFF6E0", "#E8D0A0"), panel=("#4A1418", "#8A2A24"))
pictures = {f"weapon_{i}": (240, 300) for i in range(1, 6)} | {"pedestal": (440, 140), "company": (400, 560), "frame": slots.SLICED, "free": (2000, 1125), "place_weapons": PLACE}
STONE = ("#F0D0A0", "#C8945A", "#8A5634")
STEEL = ("#FFFFFF", "#B8C4D8", "#6A7A98")


def arches(p, y, high, count, color, gap="#4A2430", bend=0):
    """A storey of the arena, as seen from its middle."""
    wide = 2000 / count
    p.add(rect(-10, y, 2020, high), color)
    for i in range(count):
        x, w = i * wide + wide * 0.2, wide * 0.6
        p.add(path(f"M{x} {y + high}V{y + high * 0.5}A{w / 2} {w / 2} 0 0 1 {x + w} {y + high * 0.5}V{y + high}Z"), (gap, tint(gap, -30)))
    p.add(rect(-10, y, 2020, 12), "#FFF0C8", opacity=0.7)
    p.add(rect(-10, y + high - 8, 2020, 14), "#5A2E1E", opacity=0.5)


def background(p):
    scenes.sky(p, "#5A2A6E", "#D8505A", "#FF9A4A", "#FFD98A")
    p.glow(1000, 430, 620, "#FFF0B0", 0.9)
    for x, y, size in ((260, 120, 1.2), (1560, 170, 1.4), (980, 60, 0.9)): scenes.cloud(p, x, y, size, "#FFC8A0", 0.5)
    seats(p, ("#E8B880", "#B87A4A"), STONE)


def free(p):
    """The games go on by torchlight."""
    scenes.sky(p, "#120A3A", "#3A1E6E", "#8A3A7A", "#E8784A")
    scenes.stars(p, 3, 90, 330)
    scenes.moon(p, 1000, 150, 84)
    seats(p, ("#8A5A8A", "#5A2E5E"), ("#B07A7A", "#6E4058", "#3E1E3E"), "#FFB04A")
    p.add(rect(0, 640, 2000, 500), [("#2A0E4A", 0.05), ("#2A0E4A", 0.5)])
    for x in (470, 760, 1240, 1530): p.glow(x, 460, 170, "#FF9A3A", 0.75); spooky.flame(p, x, 500, 1.1)
    for x in (180, 1820): p.glow(x, 620, 330, "#FFA03A", 0.8)


def seats(p, upper, lower, gap="#4A2430"):
    """The ring of the arena with its people, and the sand."""
    arches(p, 330, 150, 20, upper, gap)
    arches(p, 480, 170, 16, lower, gap)
    scenes.crowd(p, 636, 818, ("#FFFFFF", "#F4E4C8", "#E8504A", "#FFD23F"), 8, 0.95, ("#7A3A3E", "#A85A3E"))
    dice = random.Random(8)
    p.add(rect(-10, 826, 2020, 74), STONE); p.add(rect(-10, 826, 2020, 10), "#FFF0C8")
    for i in range(9): p.solid(polygon((i * 240 + 20, 838), (i * 240 + 120, 838), (i * 240 + 120, 930), (i * 240 + 70, 900), (i * 240 + 20, 930)), "{stop}", (circle(i * 240 + 70, 872, 17), GOLD[1]), line=4)
    p.add(rect(-10, 900, 2020, 260), ("#F2CC8A", "#D09A5A"))
    for i in range(40): p.add(oval(dice.uniform(0, 2000), dice.uniform(930, 1110), dice.uniform(20, 60), 5), "#8A5634", opacity=0.2)
    for x in (180, 1820):
        with p.at(x - 84, 560, 0.7): spooky.torch(p)
        p.glow(x, 620, 190, "#FFB04A", 0.7)


def laurel(p):
    with p.joined():
        for side in (-1, 1):
            for i in range(6):
                a = 150 - i * 27
                x, y = 120 + side * 78 * math.sin(math.radians(a)), 126 - 78 * math.cos(math.radians(a))
                with p.at(x, y, 0.62, side * (a - 60), side < 0): things.leaf(p, -30, 8, 1, 0)
        p.solid(polygon((96, 200), (120, 186), (144, 200), (156, 230), (120, 212), (84, 230)), "{stop}", line=4)


def amphora(p):
    with p.joined():
        for side in (-1, 1): p.add(path(f"M{120 + side * 26} 50Q{120 + side * 88} 60 {120 + side * 62} 118"), "none", p.ink, 24); p.add(path(f"M{120 + side * 26} 50Q{120 + side * 88} 60 {120 + side * 62} 118"), "none", "#D8783A", 12)
        p.solid(blob((96, 34, 1), (98, 70), (48, 112), (72, 182), (100, 222, 1), (140, 222, 1), (168, 182), (192, 112), (142, 70), (144, 34, 1)), ("#FFA85A", "#D8642E", "#8A3418"),
            (rect(40, 118, 160, 34), "#2A1014"), *((polygon((x, 148), (x + 11, 122), (x + 22, 148)), "#FFC88A") for x in range(46, 196, 24)))
        p.solid(rect(84, 20, 72, 24, 10), ("#FFA85A", "#D8642E"))


def round_shield(p):
    with p.joined():
        p.solid(circle(120, 120, 104), "{stop}", *((polygon((120, 120), (120 + 130 * math.cos(a), 120 + 130 * math.sin(a)), (120 + 130 * math.cos(a + 0.4), 120 + 130 * math.sin(a + 0.4))), GOLD[1])
            for a in (math.radians(i * 45) for i in range(8))))
        p.add(circle(120, 120, 92), "none", GOLD[1], 17)
        p.solid(circle(120, 120, 34), GOLD)
    p.shine(82, 66, 26, 12)


def sword(p):
    with p.at(120, 126, 1.0, 38):
        with p.joined():
            p.solid(polygon((-20, 40), (-20, -84), (0, -116), (20, -84), (20, 40)), STEEL, (rect(-3, -90, 6, 130), "#8A9AB8"))
            p.solid(rect(-50, 34, 100, 20, 9), GOLD)
            p.solid(rect(-12, 50, 24, 44, 6), WOOD)
            p.solid(circle(0, 102, 17), GOLD)


def knocker(p):
    """The lion at the gate, of bronze."""
    bronze = ("#FFE0A0", "#D8944A", "#8A4A24")
    with p.joined():
        for a, b in around(120, 108, 80, 12): p.solid(circle(a, b, 30), bronze)
        p.solid(circle(120, 112, 74), ("#FFE9B8", "#E8AC5E", "#A8622E"))
        p.both(lambda: p.solid(circle(52, 52, 19), bronze), 120)
    for s in (-1, 1):
        p.solid(circle(120 + s * 28, 96, 15), "#FFF6DC", line=4, rim=0); p.add(circle(120 + s * 27, 98, 8), p.ink)
        p.add(bow(120 + s * 30, 76, 34, -4), "none", p.ink, 8, turn=(s * 16, 120 + s * 30, 76))
    p.solid(blob((98, 122), (120, 112), (142, 122), (120, 142)), "#8A4A24", line=4)
    p.add(circle(120, 180, 40), "none", p.ink, 30); p.add(circle(120, 180, 40), "none", GOLD, 17)
    p.solid(rect(92, 136, 56, 22, 11), bronze, line=5)


def arena(p):
    """Brings free spins."""
    p.glow(120, 120, 116, "#FFE9A0", 0.8)
    with p.joined():
        for y, w, h, n in ((56, 150, 46, 5), (98, 184, 50, 6), (146, 214, 56, 7)):
            p.solid(rect(120 - w / 2, y, w, h, 6), STONE, *((path(f"M{120 - w / 2 + 10 + i * (w - 20) / n + 4} {y + h}V{y + h * 0.55}a{(w - 20) / n / 2 - 4} {(w - 20) / n / 2 - 4} 0 0 1 {(w - 20) / n - 8} 0V{y + h}Z"), "#4A2430") for i in range(n)))


def standard(p):
    """An eagle with spread wings."""
    with p.joined():
        for side in (-1, 1): p.solid(blob((120, 96, 1), (120 + side * 50, 50), (120 + side * 108, 26, 1), (120 + side * 100, 90), (120 + side * 70, 130), (120, 150, 1)), GOLD,
            *((path(f"M{120 + side * (30 + i * 18)} {64 - i * 8}L{120 + side * (40 + i * 16)} {136 - i * 8}"), "#9A5E1E", 5) for i in range(4)))
        p.solid(blob((92, 80), (120, 60), (148, 80), (142, 150), (120, 176), (98, 150)), GOLD)
    with p.at(120, 66, 0.52): heads.head(p, "eagle"); heads.eyes(p, "eagle")


def chariot(p):
    with p.joined():
        p.solid(blob((40, 60, 1), (70, 110), (130, 120), (196, 96, 1), (190, 158, 1), (54, 160, 1)), "{stop}", (path("M40 130Q120 140 196 118"), GOLD[1], 12))
        p.solid(circle(110, 158, 46), WOOD, *((path(f"M110 158L{110 + 46 * math.cos(math.radians(a))} {158 + 46 * math.sin(math.radians(a))}"), GOLD[1], 8) for a in range(0, 360, 45)))
        p.add(circle(110, 158, 40), "none", GOLD[1], 10)
        p.solid(circle(110, 158, 12), GOLD)
    with p.at(176, 70, 0.54): heads.head(p, "horse"); heads.eyes(p, "horse")


symbols = {"grapes": things.grapes, "coin": things.coin, "laurel": laurel, "amphora": amphora, "torch": spooky.torch, "sword": sword, "shield": round_shield, "lion": knocker,
    "gladiator": spooky.head_of("gladiator"), "emperor": spooky.head_of("emperor"), "arena": arena, "eagle": standard, "chariot": chariot}
ribbons = "arena eagle chariot"


def place_weapons(p):
    """The armoury below the seats. Five weapons lie on its bench."""
    places.bricks(p, ("#A8683E", "#7E4630", "#4A2420"), 0, 720, 84, 200)
    for i in range(5):
        x = 320 + i * 340
        with places.niche(p, x, 606, 290, 420, ("#FFE9A8", "#E89A4A", "#A84A2E"), STONE[1]): p.rays(x, 440, 300, "#FFFFFF", 0.4, 14)
    for x in (150, 490, 830, 1170, 1510, 1850):
        p.glow(x, 300, 170, "#FFA03A", 0.7)
        with p.at(x - 72, 226, 0.6): spooky.torch(p)
    for x, color in ((70, "{stop}"), (1930, "{stop}")): p.solid(polygon((x - 64, -10), (x + 64, -10), (x + 64, 210), (x, 260), (x - 64, 210)), color, (circle(x, 110, 36), GOLD[1]), line=5)
    places.ground(p, 760, ("#D8A060", "#A8683A", "#5A2E22"))
    p.solid(rect(90, 596, 1820, 62, 12), STONE, (rect(90, 596, 1820, 14), "#FFF0C8"))
    p.solid(rect(130, 652, 1740, 118), ("#9A2430", "#5E1420"), *((rect(150 + i * 174, 652, 26, 118), [("#2A1014", 0.1), ("#2A1014", 0.45)]) for i in range(10)))
    p.add(rect(130, 742, 1740, 14), GOLD[1])
    with p.at(1730, 830, 0.95): round_shield(p)
    with p.at(1640, 900, 0.72): things.chest(p)
    places.edges(p)


# --- Weapons, each on its cushion

def cushion(p): p.solid(blob((24, 236, 1), (120, 248), (216, 236, 1), (226, 284, 1), (120, 292), (14, 284, 1)), "{stop}", (path("M30 262Q120 274 210 262"), GOLD[1], 6))


def weapon_1(p):
    cushion(p)
    with p.at(0, 10, 1, 0): sword(p)


def weapon_2(p):
    cushion(p)
    with p.at(0, 4): spooky.trident(p)


def weapon_3(p):
    cushion(p)
    with p.joined():
        p.limb([(120, 240), (120, 130), (120, 24)], 20, WOOD)
        for side in (-1, 1): p.solid(blob((120 + side * 8, 50, 1), (120 + side * 60, 26), (120 + side * 92, 20, 1), (120 + side * 84, 80), (120 + side * 92, 138, 1), (120 + side * 60, 126), (120 + side * 8, 108, 1)), STEEL)


def weapon_4(p):
    cushion(p)
    with p.at(0, 14): round_shield(p)


def weapon_5(p):
    cushion(p)
    with p.joined():
        p.limb([(74, 236), (100, 160), (132, 84)], 20, WOOD)
        for a in range(0, 360, 45):
            with p.at(140, 70, 1, a): p.solid(polygon((-11, -40), (0, -74), (11, -40)), STEEL)
        p.solid(circle(140, 70, 46), STEEL)
    p.shine(124, 52, 14, 8)


def frame(p):
    """Blocks of stone, with shields above and torches below."""
    def top(p):
        with p.at(-26, -26, 0.26): round_shield(p)
    def foot(p):
        p.solid(rect(-26, -32, 58, 58, 10), STONE, (circle(3, -3, 15), GOLD[1]), line=5)
    slots.beams(p, STONE, 44, top, foot)


def company(p):
    """On the left: what the winner gets."""
    p.solid(rect(92, 60, 20, 470, 8), WOOD)                            # a standard
    p.solid(polygon((20, 96), (188, 96), (188, 300), (104, 346), (20, 300)), ("#E8404A", "#B81E34", "#6E0E24"), (rect(0, 96, 200, 18), GOLD[1]), (circle(104, 208, 48), GOLD[1]), line=7)
    with p.at(62, 166, 0.35): standard(p)
    with p.at(-2, -12, 0.9): standard(p)
    with p.at(196, 236, 0.86): round_shield(p)
    with p.at(150, 330, 0.9, 8): sword(p)
    with p.at(4, 330, 0.86): amphora(p)
    p.solid(rect(4, 516, 392, 50, 8), STONE, (rect(0, 516, 400, 10), "#FFF0C8"), line=7)


def pedestal(p):
    """A block for the champion."""
    p.solid(rect(30, 44, 380, 120, 8), STONE, *((path(f"M{x} 60V160"), "#8A5634", 5) for x in (150, 290)))
    with p.at(178, 56, 0.35): laurel(p)
    p.solid(rect(12, 20, 416, 36, 10), ("#FFF4DC", "#E8C08A", "#A8744A"), line=6)


def sign(p):
    with p.joined():
        p.solid(polygon((60, 60), (380, 8), (700, 60)), STONE)
        p.solid(rect(70, 54, 620, 92, 10), STONE)
        for x in (88, 632): p.solid(rect(x, 58, 40, 88, 8), ("#FFF0D0", "#D8A870", "#9A6A40"))


def figure(f):
    def front(p):
        p.solid(rect(126, 262, 128, 80, 22), GOLD, (path("M190 270V340"), "#9A5E1E", 5), (path("M134 304H246"), "#9A5E1E", 5))
        for x in range(128, 250, 24): p.solid(rect(x, 346, 20, 46, 5), "{stop}", line=3)
    f.person("#EFB07E", "#8A4A2A", "#5A2E1E", "#EFB07E", front=front, hold=placed(sword, -60, -133, 0.75))
    f.head("gladiator", 1.0, 180)


def tile(p, figure):
    scenes.sky(p, "#7A2A5E", "#E8604A", "#FFD98A")
    p.rays(256, 256, 440, "#FFFFFF", 0.3)
    with p.at(0, 250, 0.256): arches(p, 0, 300, 8, STONE)
    p.add(rect(0, 326, 512, 200), ("#F2CC8A", "#D09A5A"))
    p.draw(figure.still("cheering"), 10, 30, 1.3)



def mosaic(p):
    """Small stones, as on the floors of the rich."""
    dice = random.Random(4)
    for row in range(30):
        for i in range(10): p.add(rect(i * 24 + 2, row * 24 + 2, 20, 20, 4), dice.choice(("#FFB08A", "#2A0A1E")), opacity=round(dice.uniform(0.02, 0.13), 2))


slots.reels(globals(), ("#A8323A", "#7A1E30", "#4A1020"), "#FFB86A", ("#FFF0C8", "#B87A4A"), mosaic)

charm = symbols["shield"]
