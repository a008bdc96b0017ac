"""Pharaoh's Pyramid: the Nile at night, and the cat who rules there."""
import scenes
from bingo import Look
from kit import *

folder = "bingo/themes/pharaoh"
BLUE, TEAL, SAND = "#2A62D8", "#1FB0A0", "#F2C070"
look = Look("#2F6FE0", "#FF8A4A", ink="#150E3E", stud=("#9FF0D8", "#22B890", "#0E6A5E"), panel=("#121C5A", "#1E3A8E"), cell=("#FFFDF2", "#FFF2CC", "#EBCB8E"),
    missing=("#FFE3D0", "#FFA070", "#F2603A"), plate=("#3A6AC8", "#24469A"), rounds=10)
pictures = {"card": (632, 300, "40 74 40 40"), "spear": (64, 320), "pyramid": (900, 620)}


def card(p):
    """Its cells stand on the steps of a pyramid."""
    p.add(rect(0, 0, 632, 300, 34), look.ink); p.add(rect(4, 4, 624, 292, 30), GOLD); p.add(rect(13, 13, 606, 274, 21), look.ink)
    with p.inside(rect(16, 16, 600, 268, 18)):
        p.add(rect(16, 16, 600, 268), ("#2A4AB0", "#F2A06A"))
        for i in range(5):
            half = 70 + i * 60
            p.solid(rect(316 - half, 9 + i * 51.5, half * 2, 60, 4), ("#F0C078", "#D89A4E"), line=3)
    p.add(rect(6, 6, 620, 288, 28), "none", [("#FFFFFF", 0.95), ("#FFFFFF", 0.1), ("#FFFFFF", 0)], 4)
    for x in (21, 611):
        for y in (21, 279): p.solid(circle(x, y, 11), look.stud, line=4)


def band(p, x, y, wide, high, colors=(BLUE, GOLD[1], TEAL, "#E8503A")):
    for i in range(int(wide / 24)): p.add(rect(x + i * 24, y, 24, high), colors[i % len(colors)])


def background(p):
    scenes.sky(p, "#16104E", "#3A3AA8", "#F08A6A", "#FFD08A")
    scenes.stars(p, 7, 100, 480)
    scenes.moon(p, 1010, 300, 74)
    for x, y, size in ((520, 800, 330), (1010, 800, 210), (1480, 800, 380)):
        p.add(polygon((x, y - size), (x + size * 1.05, y), (x - size * 1.05, y)), ("#FFE2A0", "#F2B45A", "#D88A3A"))
        p.add(polygon((x, y - size), (x + size * 1.05, y), (x + size * 0.3, y)), ("#B86A4A", "#A05538"))
        for i in range(1, 8):
            p.add(path(f"M{x - size * 1.05 * i / 8:.0f} {y - size + size * i / 8:.0f}H{x + size * 0.3 * i / 8:.0f}"), "none", "#C07A30", 3, 0.5)
    scenes.hills(p, 820, 40, ("#FFD690", "#E8A850", "#C07A3A"), 3)
    p.add(path("M0 920Q500 870 1000 920T2000 920V1000Q1500 1040 1000 1000T0 1000Z"), ("#5FD0E8", "#2A6ED0"))
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            p.solid(rect(40, 120, 230, 1060), SAND, (rect(40, 120, 60, 1060), [("#FFFFFF", 0.35), ("#FFFFFF", 0.2)]),
                (rect(210, 120, 60, 1060), [("#7A3A1E", 0.4), ("#7A3A1E", 0.3)]))
            for y in (236, 560, 880):
                p.solid(rect(28, y, 254, 74, 10), GOLD); band(p, 34, y + 14, 240, 46)
            for y in (360, 690):
                p.add(path(f"M110 {y + 70}Q156 {y + 20} 204 {y + 70}Q156 {y + 110} 110 {y + 70}M110 {y + 40}Q156 {y} 204 {y + 40}M140 {y + 96}"
                    f"L128 {y + 130}M172 {y + 98}Q196 {y + 136} 214 {y + 112}"), "none", "#9A4A2A", 9)
                p.add(circle(156, y + 66, 17), "#2A3E9A")
            p.solid(blob((-20, 20, 1), (380, 20, 1), (330, 110), (280, 240, 1), (30, 240, 1), (-10, 150)), GOLD,
                *((polygon((i * 44 - 30, 20), (i * 44 - 8, 20), (i * 24 + 56, 240), (i * 24 + 44, 240)), (BLUE, "#E8503A", TEAL)[i % 3]) for i in range(10)))


def wings(p):
    """What the rails lie in."""
    for i in range(15):
        p.solid(rounded(8, (146 + i * 30, 280), (176 + i * 30, 280), (170 + i * 31, 320), (150 + i * 31, 320)), (BLUE, TEAL, "#E8503A")[i % 3], line=4)
    p.solid(rect(124, 104, 476, 194, 60), GOLD)
    band(p, 180, 112, 370, 12)


def machine(p):
    scenes.rails(p, look, wings, glass=("#101C5E", "#2A4EB0"))
    with p.joined():
        for flip in (False, True):
            with p.at(620, 0, flip=flip):
                p.solid(blob((100, 110), (88, 66), (116, 16), (160, 14), (176, 56), (150, 104)), "#35C46A",
                    *((rect(110, y, 60, 9), "#FFE08A") for y in (54, 74, 94)))
                p.solid(circle(136, 34, 5), p.ink, line=0)
        p.solid(polygon((560, 262), (680, 262), (706, 324), (534, 324)), GOLD)
    scenes.porthole(p, look, glass=("#7FB0FF", "#2A52C8", "#101C5E"), lamps=20, colors=("#E8503A", "#FFFFFF", TEAL, "#FFFFFF"))
    p.solid(circle(620, 22, 19), ("#FFB0A0", "#F0402E", "#A01E2E"))


def crook(p): p.limb([(0, 54), (0, -80), (14, -108), (38, -100), (36, -78)], 13, GOLD); [p.add(rect(-7, y, 14, 13), BLUE) for y in (-64, -36, 30)]


def front(p):
    p.solid(even(190, (190, 352), (130, 356, 1), (112, 410, 1), (190, 418)), ("#FFFFFF", "#F4ECDC", "#D8C8A8"), (rect(172, 340, 36, 90), BLUE),
        *((rect(172, y, 36, 7), GOLD) for y in (366, 386, 404)), line=3)
    p.solid(even(190, (190, 344), (122, 346), (122, 362), (190, 368)), GOLD, line=3)
    p.solid(even(190, (190, 250), (124, 262, 1), (142, 306), (190, 322)), TEAL,
        (blob((130, 276), (150, 312), (190, 326), (230, 312), (250, 276), open=True), GOLD, 9), line=3)


def nemes(p):
    """The cloth of a king, around a cat's face."""
    for flip in (False, True):
        with p.at(0, 0, flip=flip):
            p.solid(blob((30, -66, 1), (70, -66), (98, 20), (106, 86, 1), (48, 96, 1), (66, 20)), GOLD,
                *((polygon((20, y), (120, y + 14), (120, y + 30), (20, y + 16)), BLUE) for y in range(-80, 100, 34)))
    p.solid(blob((-76, -40, 1), (-60, -78), (0, -92), (60, -78), (76, -40, 1), (0, -60)), GOLD)
    p.solid(drop(0, -78, 15), "#35C46A", line=4)


def figure(f):
    f.person("#5A48A8", "#5A48A8", "#4A3A90", "#6A56BC", cuffs=GOLD, front=front, hold=crook)
    f.head("temple_cat", 1.14, 168, nemes)


def spear(p):
    with p.joined():
        p.limb([(32, 90), (32, 306)], 12, GOLD)
        for y, color in ((112, BLUE), (190, "#E8503A"), (270, TEAL)): p.solid(rect(22, y, 20, 20, 5), color, line=3)
        p.solid(blob((32, 12, 1), (52, 56), (40, 96, 1), (24, 96, 1), (12, 56)), GOLD,
            (polygon((32, 0), (64, 0), (64, 110), (32, 110)), [("#C06A1A", 0.45), ("#C06A1A", 0.3)]))


def pyramid(p):
    """Lights up at a great win."""
    stones = [(path(f"M0 {y}H900"), "#C07A30", 4) for y in range(96, 620, 66)]
    stones += [(path(f"M{x + (y // 66) % 2 * 42} {y}V{y + 66}"), "#C07A30", 3) for y in range(96, 620, 66) for x in range(20, 900, 84)]
    p.solid(polygon((450, 12), (888, 608), (12, 608)), ("#FFE9A8", "#F6BE5A", "#D88A3A"), *stones,
        (polygon((450, 0), (900, 620), (600, 620)), [("#7A2E2A", 0.6), ("#7A2E2A", 0.5)]),
            (polygon((450, 0), (526, 116), (374, 116)), ("#FFFFFF", "#FFE08A")), line=8)


def charm(p):
    """An ankh."""
    with p.joined(): p.limb([(120, 126), (120, 214)], 32, GOLD); p.limb([(62, 132), (178, 132)], 32, GOLD); p.solid(ring(120, 72, 52, 25), GOLD)
    p.solid(circle(120, 132, 15), TEAL, line=5)


def tile(p, figure):
    scenes.sky(p, "#3A2A9E", "#E07A6A", "#FFC46A")
    p.rays(256, 260, 440, "#FFF0B0", 0.6)
    p.add(polygon((256, 60), (560, 470), (-48, 470)), ("#FFE2A0", "#E8A44E")); p.add(polygon((256, 60), (560, 470), (340, 470)), "#B8704A", opacity=0.7)
    p.draw(figure.still("cheering"), -17, 50, 1.44)
