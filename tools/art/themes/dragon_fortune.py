"""Dragon Fortune: the night of the new year, in front of a golden gate."""
import random
from itertools import product

import heads
import places
import scenes
import slots
import spooky
import things
from bingo import Look
from kit import *
from letters import word

folder = "slots/dragon_fortune"
look = Look("#C4161C", "{gold}", ink="#3A0A14", frame=("#FFF0B0", "#FFC02E", "#A8641A"), stud=("#FF8A7A", "#E0283A", "#8E1228"), card=("#FFF6E0", "#F4D8A8"), panel=("#5E0E1E", "#A81A2A"))
pictures = {"cover": (240, 240), "envelope": (200, 240), "coin_back": (200, 200), **{f"coin_{i}": (200, 200) for i in range(1, 5)}, "cracker": (90, 180), "sky_lantern": (150, 170), "pedestal": (440, 140), "company": (400, 560), "frame": slots.SLICED, "free": (2000, 1125), "place_coins": PLACE}
RED = ("#FF7A5A", "#E0283A", "#8E1228")
JADE = ("#BFF6D0", "#3FB87A", "#1A6E4E")


def cloud_curl(p, x, y, size, color=GOLD, flip=False):
    with p.at(x, y, size, 0, flip):
        p.add(path("M-90 30H90Q120 30 116 0Q108 -26 80 -18Q70 -60 26 -54Q0 -84 -34 -58Q-70 -62 -76 -26Q-116 -26 -112 6Q-110 30 -90 30Z"), color, p.ink, 4, 0.95)
        p.add(path("M-60 14Q-84 0 -62 -14Q-44 -18 -44 0M30 10Q2 -8 24 -28Q50 -34 50 -10"), "none", p.ink, 5, 0.6)


def background(p):
    scenes.sky(p, "#2A0A3A", "#6E1238", "#C4283A", "#FF8A4A")
    p.glow(1000, 380, 640, "#FFD98A", 0.8)
    scenes.stars(p, 4, 60, 300, "#FFE9A0")
    dice = random.Random(9)
    for x, y, r, color in ((320, 190, 150, "#FFD23F"), (1640, 230, 170, "#FF9A5A"), (900, 110, 110, "#FF7AA8"), (1280, 150, 90, "#8FF0E0")):
        for i in range(24):
            a = i * math.tau / 24
            p.add(path(f"M{x + r * 0.3 * math.cos(a)} {y + r * 0.3 * math.sin(a)}L{x + r * math.cos(a)} {y + r * math.sin(a)}"), "none", color, 5, 0.75)
            p.add(circle(x + r * 1.06 * math.cos(a), y + r * 1.06 * math.sin(a), 6), "#FFFFFF", opacity=0.8)
    for x, w in ((330, 70), (1600, 70)): p.add(rect(x, 330, w, 620), RED); p.add(rect(x, 330, 16, 620), "#FFFFFF", opacity=0.2)
    for y, w, h in ((250, 1640, 60), (330, 1480, 44)):
        p.solid(blob((1000 - w / 2 - 60, y - 34, 1), (1000 - w / 2 + 40, y), (1000, y + 4), (1000 + w / 2 - 40, y), (1000 + w / 2 + 60, y - 34, 1), (1000 + w / 2, y + h, 1), (1000 - w / 2, y + h, 1)), RED, (rect(0, y + h - 14, 2000, 14), GOLD[1]), line=6)
    p.add(path("M-20 930Q1000 900 2020 930V1145H-20Z"), ("#A8283A", "#5E0E24"))
    for i in range(12): p.add(path(f"M{1000 + (i - 6) * 60} 930L{1000 + (i - 6) * 260} 1140"), "none", "#FFD98A", 4, 0.3)
    for x, y, size, flip in ((150, 900, 1.5, False), (1850, 900, 1.5, True), (40, 1020, 1.3, False), (1950, 1020, 1.3, True)): cloud_curl(p, x, y, size, GOLD, flip)
    for x, y, size in ((150, 440, 0.8), (1850, 440, 0.8), (80, 640, 0.6), (1920, 640, 0.6)):
        p.add(path(f"M{x} -10V{y - 90 * size}"), "none", GOLD[1], 5)
        p.glow(x, y, 190 * size, "#FF9A4A", 0.7)
        with p.at(x, y, size):
            with p.joined():
                p.solid(oval(0, 0, 92, 76), RED, *((path(f"M{k} -90Q{k * 1.7} 0 {k} 90"), GOLD[1], 5) for k in (-50, -18, 18, 50)))
                for k in (-78, 62): p.solid(rect(-40, k, 80, 17, 6), GOLD)
            for k in (-16, 0, 16): p.add(path(f"M{k} 80V150"), "none", GOLD[1], 6)


def sky_lantern(p, x=75, y=80, size=1):
    p.glow(x, y, 130 * size, "#FFB04A", 0.8)
    with p.at(x, y, size): p.solid(rounded(20, (-46, -60), (46, -60), (58, 40), (30, 66), (-30, 66), (-58, 40)), ("#FFC87A", "#FF8A3A", "#FFE98A"), line=4)


def free(p):
    """Lanterns rise over the lake."""
    scenes.sky(p, "#0E0A3A", "#2A1A6E", "#6E2A7A", "#E8604A")
    scenes.stars(p, 7, 110, 600, "#FFE9A0")
    scenes.moon(p, 1000, 190, 120, "#FFE9A0")
    scenes.hills(p, 800, 260, ("#5A2A6E", "#2E1450"), 5, True, 11)
    dice = random.Random(12)
    for _ in range(26): sky_lantern(p, dice.choice((dice.uniform(20, 520), dice.uniform(1480, 1980), dice.uniform(500, 1500))), dice.uniform(60, 740), dice.uniform(0.3, 0.95))
    p.add(rect(-10, 800, 2020, 340), ("#8A3A6E", "#3A1450", "#1A0A36"))
    for i in range(46): x, y = dice.uniform(0, 2000), dice.uniform(815, 1100); p.add(oval(x, y, dice.uniform(20, 90), 4), "#FFC06A", opacity=0.4)
    for x, y, size, flip in ((150, 980, 1.5, False), (1850, 980, 1.5, True)): cloud_curl(p, x, y, size, GOLD, flip)


def place_coins(p):
    """The treasury: a cabinet of red lacquer with twelve places."""
    p.add(rect(0, 0, 2000, 1125), ("#8E1C2A", "#5E0E24", "#2E0618"))
    with p.at():
        for x, y in product(range(-400, 2400, 100), range(-300, 1400, 100)): p.add(polygon((x + 50, y + 8), (x + 92, y + 50), (x + 50, y + 92), (x + 8, y + 50)), "none", GOLD[1], 4, 0.16)
    p.glow(1185, 520, 900, "#FF9A4A", 0.5)
    p.solid(rounded(46, (566, 56), (1804, 56), (1804, 930), (566, 930)), GOLD)
    p.add(rounded(36, (594, 84), (1776, 84), (1776, 902), (594, 902)), ("#C4202E", "#8E1228", "#5E0A1E"))
    for i in range(12):
        x, y = 750 + i % 4 * 290, 231 + i // 4 * 262
        p.add(circle(x, y, 126), ("#4A0818", "#7A1424")); p.add(circle(x, y, 126), "none", GOLD[1], 7, 0.9)
    for x, y, flip in ((566, 56, False), (1804, 56, True), (566, 930, False), (1804, 930, True)): cloud_curl(p, x, y, 0.62, GOLD, flip)
    for x in (1906,):
        p.add(path(f"M{x} -10V150"), "none", GOLD[1], 7); p.glow(x, 230, 210, "#FFA04A", 0.8)
        with p.joined():
            p.solid(oval(x, 230, 76, 66), RED, *((path(f"M{x + k} 150Q{x + k * 1.7} 230 {x + k} 310"), GOLD[1], 5) for k in (-40, -14, 14, 40)))
            for y in (160, 286): p.solid(rect(x - 34, y, 68, 16, 6), GOLD)
        for k in (-14, 0, 14): p.add(path(f"M{x + k} 302V370"), "none", GOLD[1], 6)
    places.edges(p, 0.4)


def bamboo(p):
    with p.joined():
        for x, lean in ((76, -6), (120, 0), (166, 6)):
            for i in range(4): p.solid(rect(x - 17 + lean * (3 - i), 20 + i * 50, 34, 48, 9), JADE)
        for x, y, turn, flip in ((60, 60, -150, False), (180, 80, -30, False), (150, 30, -60, False)): things.leaf(p, x, y, 0.7, turn, "#3FB87A", flip)


def vase(p):
    with p.joined():
        p.solid(blob((92, 24, 1), (100, 60), (46, 110), (60, 180), (92, 222, 1), (148, 222, 1), (180, 180), (194, 110), (140, 60), (148, 24, 1)), ("#FFFFFF", "#E0ECFF", "#9AB4E8"),
            (rect(30, 78, 180, 12), "#2F5AD0"), (rect(30, 190, 180, 12), "#2F5AD0"), (path("M70 140Q90 110 110 140T150 140T186 136"), "#2F5AD0", 8), (circle(120, 116, 13), "#2F5AD0"), (circle(84, 166, 9), "#2F5AD0"), (circle(152, 166, 9), "#2F5AD0"))
        p.solid(rect(84, 14, 72, 18, 8), ("#FFFFFF", "#9AB4E8"))
    p.shine(78, 120, 9, 26, 10)


def crackers(p):
    p.add(path("M120 8V210"), "none", GOLD[1], 8)
    with p.joined():
        for i in range(4):
            for side in (-1, 1):
                with p.at(120 + side * 34, 48 + i * 46, 1, side * 28): p.solid(rect(-34, -15, 68, 30, 8), RED, (rect(-34, -15, 11, 30), GOLD[1]), (rect(23, -15, 11, 30), GOLD[1]))
    p.sparks((120, 222, 26), (88, 212, 14), (156, 210, 14), color="#FFE98A")


def ingot(p):
    with p.joined():
        p.solid(oval(120, 100, 58, 44), GOLD)
        p.solid(blob((12, 74, 1), (60, 128), (120, 138), (180, 128), (228, 74, 1), (200, 176), (120, 204), (40, 176)), GOLD)
    p.shine(74, 156, 26, 9, 20); p.sparks((176, 66, 20))


def knot(p):
    p.add(path("M120 6V40M120 170V188"), "none", RED[1], 10)
    with p.joined():
        for x, y in ((120, 66), (80, 106), (160, 106), (120, 146)): p.solid(polygon((x, y - 40), (x + 40, y), (x, y + 40), (x - 40, y)), RED, line=5)
    for x, y in ((120, 66), (80, 106), (160, 106), (120, 146), (120, 106)): p.add(polygon((x, y - 20), (x + 20, y), (x, y + 20), (x - 20, y)), "none", GOLD[1], 6)
    for x in (104, 120, 136): p.add(path(f"M{x} 186V234"), "none", RED[1], 9)
    p.solid(circle(120, 184, 13), JADE, line=4)


def gong(p):
    """Wild, and free games."""
    p.glow(120, 116, 112, "#FFE9A0", 0.8)
    with p.joined():
        p.solid(circle(120, 112, 92), GOLD, (circle(120, 112, 64), "#E8A02E"), (circle(120, 112, 34), GOLD[0]))


def fu(p):
    with p.joined(): p.solid(polygon((120, 6), (234, 120), (120, 234), (6, 120)), RED)
    p.add(polygon((120, 30), (210, 120), (120, 210), (30, 120)), "none", GOLD[1], 8)
    word(p, "FU", 120, 122, 88, ("#FFFFFF", "#FFF0B0", "#FFC02E"), 18, 7, 150)


def mystery(p): cover(p)


def cover(p):
    with p.joined(): p.solid(rect(8, 8, 224, 224, 30), RED)
    p.add(rect(24, 24, 192, 192, 20), "none", GOLD[1], 7)
    for x, y, flip in ((70, 70, False), (172, 190, True)): cloud_curl(p, x, y, 0.34, GOLD, flip)
    word(p, "?", 120, 126, 130, ("#FFFFFF", "#FFF0B0", "#FFC02E"), 18, 7, 120)


def envelope(p):
    p.glow(100, 120, 110, "#FFE9A0", 0.9)
    with p.joined(): p.solid(rect(24, 14, 152, 212, 14), RED, (path("M24 20Q100 110 176 20"), GOLD[1], 7))
    p.solid(circle(100, 92, 34), GOLD)
    word(p, "FU", 100, 93, 34, ("#E0283A", "#8E1228"), 10, 2, 50)
    for y in (150, 172, 194): p.add(rect(60, y, 80, 8, 4), GOLD[1])


def medal(p, color, text=None, glow=None):
    if glow: p.glow(100, 100, 99, glow, 0.8)
    p.solid(circle(100, 100, 88), color, line=6)
    p.add(circle(100, 100, 70), "none", "#FFFFFF", 5, 0.6)
    if text: word(p, text, 100, 102, 44, ("#FFFFFF", "#FFF6D0"), 16, 4, 122)
    p.shine(62, 56, 18, 9)


def coin_back(p):
    medal(p, GOLD)
    p.solid(rect(74, 74, 52, 52, 5), "#5E0E1E", line=5)


def coin_1(p): medal(p, ("#B8F08A", "#4EB84A", "#1E6A2E"), "MINI")
def coin_2(p): medal(p, ("#9FE0FF", "#2F8AE8", "#123E9A"), "MINOR")
def coin_3(p): medal(p, ("#E8B8FF", "#9A3FE0", "#4A128E"), "MAJOR")
def coin_4(p): medal(p, ("#FFB08A", "#E8283A", "#8E0E24"), "MAXI", "#FFE9A0")


def cracker(p):
    p.solid(rect(14, 20, 62, 150, 14), RED, (rect(0, 20, 90, 24), GOLD[1]), (rect(0, 146, 90, 24), GOLD[1]), line=5)
    word(p, "FU", 45, 95, 34, ("#FFFFFF", "#FFD23F"), 10, 3, 44)


def bonus_coin(p):
    with p.at(16, 2, 1.04): coin_back(p)


symbols = {"mandarin": things.orange, "bamboo": bamboo, "vase": vase, "crackers": crackers, "knot": knot, "ingot": ingot, "rabbit": spooky.head_of("rabbit"), "pig": spooky.head_of("pig"),
    "rooster": spooky.head_of("rooster"), "ram": spooky.head_of("ram"), "dragon": spooky.head_of("dragon"), "gong": gong, "fu": fu, "mystery": mystery, "coin": bonus_coin}
ribbons = "gong fu coin"


def frame(p):
    """Red lacquer between golden clouds."""
    slots.beams(p, RED, 40)
    p.add(rect(30, 30, 340, 340, 8), "none", GOLD[1], 7)
    for x, y in ((38, 38), (362, 38), (38, 372), (362, 372)): cloud_curl(p, x, y, 0.29, GOLD, x > 200)


def company(p):
    """On the left: a tree of mandarins, for a rich year."""
    p.glow(200, 200, 190, "#FFB04A", 0.6)
    with p.joined():
        for points in ([(200, 420), (196, 320), (204, 230)], [(200, 320), (130, 250)], [(202, 300), (276, 236)]): p.limb(points, 20, WOOD)
    with p.joined():
        for x, y, r in ((200, 96, 84), (112, 160, 80), (290, 160, 80), (150, 236, 74), (252, 236, 74), (200, 172, 84)): p.solid(circle(x, y, r), ("#8AE07A", "#2FA05A", "#0F5A4A"))
    for x, y, size in ((166, 60, 0.3), (248, 92, 0.28), (80, 130, 0.3), (176, 150, 0.32), (296, 158, 0.3), (112, 214, 0.3), (220, 224, 0.3), (300, 236, 0.26)):
        with p.at(x - 120 * size, y - 100 * size, size): things.orange(p)
    for x, y in ((120, 262), (284, 268)):
        p.add(path(f"M{x} {y - 26}V{y}"), "none", GOLD[1], 5)
        with p.at(x - 26, y, 0.24): envelope(p)
    with p.joined():
        p.solid(blob((96, 404, 1), (304, 404, 1), (322, 470), (272, 548, 1), (128, 548, 1), (78, 470)), ("#FFFFFF", "#E4ECFA", "#A8B8DC"))
        p.solid(rect(82, 386, 236, 34, 14), ("#FFFFFF", "#D8E4F8", "#A8B8DC"))
    for x, flip in ((140, False), (262, True)): cloud_curl(p, x, 480, 0.4, ("#6AA8F0", "#2F62C8"), flip)


def pedestal(p):
    """A cloud of gold."""
    with p.joined():
        for x, y, r in ((56, 106, 50), (384, 106, 50), (126, 78, 58), (314, 78, 58), (220, 70, 66)): p.solid(circle(x, y, r), GOLD, line=7)
        p.solid(rect(20, 92, 400, 100, 30), ("#FFD25A", "#F0A02E"), line=0, rim=0)
    for x, s in ((126, 1), (314, -1)): p.add(path(f"M{x} 78q{s * 34} -10 {s * 24} 22q{s * -22} 22 {s * -40} 0q{s * -14} -34 {s * 22} -46"), "none", "#A8541E", 7)


def sign(p):
    with p.joined():
        for side, x in ((1, 84), (-1, 676)): p.solid(circle(x, 92, 50), GOLD)
        p.solid(blob((70, 92), (110, 40), (380, 20), (650, 40), (690, 92), (650, 146), (380, 156), (110, 146)), RED)
    p.add(blob((96, 92), (130, 56), (380, 38), (630, 56), (664, 92), (630, 130), (380, 138), (130, 130)), "none", GOLD[1], 6)


def figure(f):
    def front(p):
        p.solid(rect(174, 258, 32, 140, 8), GOLD, line=3)
        for y in (282, 318, 354): p.solid(circle(190, y, 9), RED, line=3)
        p.add(circle(146, 320, 17), "none", GOLD[1], 5); p.add(circle(234, 320, 17), "none", GOLD[1], 5)
    f.person("#C4161C", "#5E0E1E", "#2FA85A", "#E8402E", front=front, hold=placed(envelope, -36, -76, 0.36))
    f.head("dragon", 0.94, 178)


def tile(p, figure):
    scenes.sky(p, "#6E1238", "#E0283A", "#FF9A4A")
    p.rays(256, 256, 440, "#FFE9A0", 0.34)
    for x, flip in ((60, False), (452, True)): cloud_curl(p, x, 440, 1.1, GOLD, flip)
    p.draw(figure.still("cheering"), 10, 34, 1.26)



def lacquer(p):
    """Black, with clouds of gold."""
    for x, y, size, flip in ((60, 120, 0.46, False), (186, 300, 0.5, True), (70, 480, 0.42, False), (180, 640, 0.46, True)):
        with p.at(x, y, size, 0, flip): p.add(path("M-90 30H90Q120 30 116 0Q108 -26 80 -18Q70 -60 26 -54Q0 -84 -34 -58Q-70 -62 -76 -26Q-116 -26 -112 6Q-110 30 -90 30Z"), "none", "#FFC02E", 8, 0.3)


slots.reels(globals(), ("#5E1E3A", "#3A1028", "#20081A"), "#FF9A4A", GOLD, lacquer)

charm = symbols["ingot"]
