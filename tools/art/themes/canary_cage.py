"""Canary Cage: a glass house full of palms, where birds sing and balls rattle in golden cages."""
import random

import heads
import scenes
import slots
import spooky
import things
from animals import toucan
from bingo import Look
from kit import *

folder = "slots/canary_cage"
look = Look("#2F8AA0", "#E8588A", ink="#123A4E", frame=("#FFF2B0", "#E8B43A", "#9A6A1E"), stud=("#FFFFFF", "#FF9AC0", "#D8407A"), card=("#FFFDF0", "#E0F0D0"), panel=("#124A5E", "#1E7A8A"))
pictures = {"cage": (240, 240), "board": (400, 640), "pedestal": (440, 140), "frame": slots.SLICED}
BALLS = "{stop}", "{gold}", "{sky}", "{go}", "#C88AF8", "{amber}"


def palm(p, x, y, size, turn=0, color=("#5FD07A", "#1E8A5A")):
    with p.at(x, y, size, turn):
        for angle in (-80, -52, -24, 4, 32, 60, 86):
            with p.at(0, 0, 1, angle): p.solid(blob((0, 0, 1), (-22, -60), (-16, -150), (0, -210, 1), (16, -150), (22, -60)), color, (path("M0 0V-200"), "#FFFFFF", 3), line=0)


def split_leaf(p, x, y, size, turn, color=("#4FD88A", "#1E9A6A", "#0E5A56")):
    """A large leaf with cuts, as in a jungle."""
    with p.at(x, y, size, turn):
        half = ((0, 0, 1), (-60, 6), (-112, -40), (-120, -76, 1), (-62, -66, 1), (-130, -120), (-112, -164, 1), (-56, -112, 1), (-96, -196), (-56, -226, 1), (-26, -150, 1), (-20, -250), (0, -290, 1))
        p.solid(blob(*half, *((-a, b, *c) for a, b, *c in reversed(half[1:-1]))), color, (path("M0 0V-270" + "".join(f"M0 {b}L{s * 90} {b - 50}" for b in (-20, -80, -140) for s in (-1, 1))), color[2], 5), line=6)


def hibiscus(p, x, y, r, color="#FF5A8A"):
    with p.joined():
        for a, b in around(x, y, r * 0.62, 5): p.solid(circle(a, b, r * 0.56), color, line=5)
    p.add(circle(x, y, r * 0.4), tint(color, -34)); p.add(path(f"M{x} {y}L{x + r * 0.5} {y - r * 0.7}"), "none", "{gold}", r * 0.16); p.add(circle(x + r * 0.5, y - r * 0.7, r * 0.14), "#FFF6C0")


def background(p):
    """A glass house in the afternoon, deep green towards its edges."""
    scenes.sky(p, "#1F9ABE", "#6FD8D0", "#E8F8B0", "#FFE48A")
    p.rays(1000, 380, 1300, "#FFFFFF", 0.35, 16); p.glow(1000, 380, 800, "#FFFBD0", 0.9)
    for x, y, size in ((560, 130, 1.3), (1400, 110, 1.5)): scenes.cloud(p, x, y, size, opacity=0.8)
    for width, paint, opacity in ((15, "#0E5A66", 0.5), (7, "#FFFFFF", 0.75)):      # iron and glass
        for i in range(-6, 7): p.add(path(f"M{1000 + i * 50} -20Q{1000 + i * 150} 200 {1000 + i * 176} 1125"), "none", paint, width, opacity)
        for y, sag in ((150, 100), (400, 70), (680, 40)): p.add(path(f"M-20 {y + sag}Q1000 {y - sag} 2020 {y + sag}"), "none", paint, width, opacity)
    dice = random.Random(7)
    deep, middle = ("#1E8A72", "#0F5A5A", "#0A3A48"), ("#2FB878", "#1A8460", "#0E5252")
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            for x, y, r in ((-40, 560, 230), (120, 700, 230), (300, 830, 190), (480, 930, 160), (0, 900, 300)): p.add(circle(x, y, r), deep)
            for x, y, size, turn in ((40, 640, 1.9, 16), (250, 790, 1.6, 30), (430, 920, 1.2, 24)): palm(p, x, y, size, turn, (middle[0], middle[2]))
            for x, y, size, turn in ((-10, 700, 1.25, 40), (150, 820, 1.2, 12), (330, 920, 1.0, 44), (30, 940, 1.3, 20)): split_leaf(p, x, y, size, turn, middle)
            for x, y, r, color in ((196, 640, 40, "#FF5A8A"), (46, 520, 34, "#FFD23F"), (330, 800, 34, "#FF8A4A"), (96, 850, 42, "#FF5A8A"), (440, 880, 30, "#C86AF8")): hibiscus(p, x, y, r, color)
            p.limb([(-20, 60), (90, 40), (190, -20)], 13, ("#5FB86A", "#2A8A5A", "#0E5252"))                                   # what hangs from above
            for i in range(9): things.leaf(p, 14 + i * 19, 54 - i * 6, 0.7, 60 + dice.uniform(-30, 50), "#2FB878")
    p.add(path("M-20 990Q1000 940 2020 990V1145H-20Z"), ("#F0D08A", "#C08A4E", "#7A5A44"))


def cage(p, balls=True):
    """With bingo balls in it, or with a bird."""
    p.add(path("M34 190V118A86 96 0 0 1 206 118V190Z"), [("#FFFFFF", 0.55), ("#BFF0F0", 0.35)])
    if balls:
        for i, (x, y) in enumerate(((68, 164), (104, 172), (142, 170), (176, 162), (86, 132), (122, 138), (158, 130), (108, 104), (140, 102))):
            p.solid(circle(x, y, 21), BALLS[i % 6], (circle(x, y, 10), "#FFFFFF"), line=4)
    else:
        with p.at(120, 136, 0.62): heads.head(p, "canary"); heads.eyes(p, "canary")
    for x in (34, 206): p.add(path(f"M{x} 190V118Q{x} 44 120 30"), "none", p.ink, 14); p.add(path(f"M{x} 190V118Q{x} 44 120 30"), "none", "{gold}", 7)
    for x in (77, 120, 163): p.add(path(f"M{x} 190V118Q{x} 56 120 30"), "none", GOLD[2], 5)
    with p.joined():
        p.solid(rect(20, 184, 200, 32, 14), GOLD)
        p.solid(circle(120, 24, 15), GOLD)


def seed(p):
    """A sunflower, full of them."""
    with p.joined():
        for a, b in around(120, 120, 70, 14): p.solid(oval(a, b, 19, 42), ("#FFF08A", "#FFC21F", "#F0841E"), turn=(math.degrees(math.atan2(a - 120, 120 - b)), a, b))
        p.solid(circle(120, 120, 56), ("#A8643A", "#6E3A26", "#3E1E1E"))
    for r, count in ((14, 4), (30, 9), (44, 14)):
        for a, b in around(120, 120, r, count, r): p.add(oval(a, b, 5, 7), "#FFD98A", turn=(r * 3, a, b))


def feather(p):
    with p.at(120, 120, 1, 36):
        with p.joined():
            p.solid(blob((0, -112, 1), (44, -60), (46, 20), (14, 70), (-14, 70), (-46, 20), (-44, -60)), "{sky}",
                *((path(f"M0 {y}L{side * 60} {y - 36}"), "#FFFFFF", 5) for y in (-40, 0, 40) for side in (-1, 1)))
            p.limb([(0, 116), (0, 40), (0, -60)], 11, "#FFFFFF")


def egg(p):
    with p.joined():
        p.solid(blob((120, 18), (52, 96), (58, 184), (120, 222), (182, 184), (188, 96)), ("#FFFFFF", "#FFE4B8", "#F0A070"),
            *((circle(x, y, r), "#E8743A") for x, y, r in ((90, 120, 10), (140, 88, 8), (156, 150, 12), (110, 176, 9), (116, 66, 6))))
    p.shine(92, 76, 14, 26)


def tulip(p):
    with p.joined():
        p.limb([(120, 226), (120, 170), (120, 120)], 15, "{go}")
        for side in (-1, 1): p.solid(blob((120, 214, 1), (120 + side * 30, 150), (120 + side * 74, 118, 1), (120 + side * 66, 180)), "{go}")
        p.solid(blob((60, 36, 1), (92, 66), (120, 20, 1), (148, 66), (180, 36, 1), (184, 100), (120, 142), (56, 100)), "#FF7AA8", (blob((120, 20), (152, 80), (120, 142), (88, 80)), "#FFB0D0"))


def nest(p):
    with p.joined():
        for x in (78, 120, 162): p.solid(blob((x, 62), (x - 28, 104), (x, 140), (x + 28, 104)), ("#FFFFFF", "#BFE8FF", "#5A9AD8"))
        p.solid(blob((16, 122, 1), (120, 148), (224, 122, 1), (196, 196), (120, 216), (44, 196)), ("#D89A5A", "#9A5E2E", "#5E341E"),
            *((path(f"M{x} 120Q{x + 40} 170 {x + 90} 200"), "#F0C48A", 5) for x in (-10, 40, 90, 140)), *((path(f"M{x} 205Q{x + 40} 160 {x + 90} 140"), "#5E341E", 5) for x in (30, 80, 130)))


def berries(p):
    with p.joined():
        p.limb([(178, 24), (120, 70), (92, 160)], 10, WOOD)
        things.leaf(p, 140, 52, 0.9, 10); things.leaf(p, 126, 62, 0.8, 150)
        for x, y in ((70, 128), (126, 122), (94, 168), (150, 166), (52, 182), (112, 206)): p.solid(circle(x, y, 29), ("#FF8AA8", "#E0285A", "#8A1248"))
    for x, y in ((60, 118), (116, 112), (84, 158), (140, 156), (42, 172), (102, 196)): p.shine(x, y, 5, 8, 38)


def swing(p):
    """With a small bell to peck at."""
    with p.joined():
        for side in (-1, 1): p.limb([(120, 26), (120 + side * 84, 70), (120 + side * 84, 190)], 13, GOLD)
        p.solid(rect(18, 178, 204, 30, 15), ("#FF9AB8", "#E8588A", "#9A2A6A"))
        p.solid(circle(120, 26, 17), GOLD)
    with p.at(64, 56, 0.46): things.bell(p)


symbols = {"seed": seed, "feather": feather, "egg": egg, "tulip": tulip, "berries": berries, "nest": nest, "swing": swing, "toucan": toucan,
    "canary": spooky.head_of("canary"), "balls": cage}


BRASS = ("#FFF2B0", "#E8B43A", "#9A6A1E")


def board(p):
    """A cage for the card, and for the balls that play on it."""
    house = path("M16 622V150C16 70 110 40 200 34C290 40 384 70 384 150V622Z")
    p.add(house, "none", p.ink, 22)
    p.add(house, ("#1E8A8A", "#0F5A66", "#0C4654"))
    with p.inside(house):
        for x in (50, 125, 200, 275, 350): p.add(path(f"M{x} 640V170Q{x} 70 200 34"), "none", "#8AE0D0", 6, 0.22)
    p.add(house, "none", BRASS, 12)
    with p.joined():
        p.solid(circle(200, 24, 18), GOLD)
        p.solid(rect(4, 610, 392, 26, 12), BRASS)


def frame(p):
    """Brass, with flowers at its corners."""
    def flowers(p):
        for turn in (10, 80): things.leaf(p, 0, 0, 0.8, turn, "#3FB87A")
        for x, y, r, color in ((30, 4, 13, "#FFFFFF"), (2, 30, 12, "#FFE07A"), (0, 0, 20, "#FF7AA8")):
            p.solid(star(x, y, r * 1.3, 5, 0.6, 0.35), color, line=4); p.add(circle(x, y, r * 0.34), "{gold}")
    slots.beams(p, BRASS, 40, flowers, flowers, numbers=True)


def pedestal(p):
    """A round bed of flowers."""
    p.solid(rounded(14, (40, 46), (400, 46), (376, 150), (64, 150)), ("#FFFFFF", "#E8E0D8", "#A8A0B0"), *((rect(x, 60, 10, 100), "#C8C0C8") for x in range(80, 380, 42)))
    p.solid(oval(220, 44, 196, 32), ("#FFFFFF", "#E8E0D8", "#B8B0C0"), line=5)
    p.add(oval(220, 42, 176, 24), ("#5FD07A", "#1E8A5A"))
    for i in range(13): p.solid(star(54 + i * 28, 58 + (i * 37 % 3) * 5 - abs(i - 6) * 2, 12, 5, 0.6, 0.3), ("#FF9AC0", "#FFFFFF", "{gold}", "#C88AF8")[i % 4], line=3)


def sign(p):
    slots.posts(p, BRASS)
    with p.joined():
        p.solid(blob((40, 86), (90, 36), (380, 16), (670, 36), (720, 86), (670, 144), (380, 154), (90, 144)), ("#FFF2B0", "#E8B43A", "#9A6A1E"))
        p.solid(blob((74, 86), (120, 54), (380, 36), (640, 54), (686, 86), (640, 128), (380, 136), (120, 128)), "#2F8AA0", line=4)


def figure(f):
    def front(p):
        p.solid(rect(150, 268, 80, 130, 20), "#FFFFFF", line=3)
        p.solid(polygon((190, 286), (160, 272), (160, 300)), "{stop}", line=3); p.solid(polygon((190, 286), (220, 272), (220, 300)), "{stop}", line=3)
    f.person("#B82A6A", "#4A1440", "{amber}", "#FFD93B", front=front, hold=placed(tulip, -43, -76, 0.36))
    f.head("canary", 1.02, 180)


def tile(p, figure):
    scenes.sky(p, "#1F9ABE", "#6FD8D0", "#FFE48A")
    p.rays(256, 220, 440, "#FFFFFF", 0.4); p.glow(256, 230, 230, "#FFFBD0", 0.9)
    for x, turn in ((40, 30), (472, -30), (-10, 60), (522, -60)): split_leaf(p, x, 470, 1.0, turn)
    for x, y, r, color in ((70, 440, 40, "#FF5A8A"), (446, 446, 36, "#FFD23F")): hibiscus(p, x, y, r, color)
    for x in (-150, -76, 76, 150):                                  # his cage stands open
        for width, paint in ((20, p.ink), (10, "{gold}")): p.add(path(f"M{256 + x} 520V240Q{256 + x} 90 256 40"), "none", paint, width)
    p.solid(circle(256, 34, 22), GOLD)
    p.draw(figure.still("cheering"), 16, 62, 1.24)


def egg(p, color):
    p.solid(path("M104 6C150 6 186 80 186 122A82 68 0 0 1 22 122C22 80 58 6 104 6Z"), color)
    for x, y, r in ((60, 128, 9), (146, 76, 8), (150, 142, 11), (70, 66, 7)): p.add(circle(x, y, r), "#FFFFFF", opacity=0.35)


def palms(p):
    for x, y, turn in ((20, 250, 60), (220, 420, -60), (20, 700, 50), (226, 130, -50)): 
        with p.at(x, y, 0.8, turn):
            for angle in (-60, -30, 0, 30, 60):
                with p.at(0, 0, 1, angle): p.add(blob((0, 0, 1), (-16, -50), (0, -150, 1), (16, -50)), "#8AE0A0", opacity=0.16)


slots.reels(globals(), ("#1FA08E", "#157A72", "#0E585A"), "#D8FFC8", BRASS[:2], palms)
slots.lines(globals(), egg, ("#8AE8E0", "#3FB0B8", "#1E7088"), ("#7A98A0", "#46646E"))


charm = symbols["egg"]
