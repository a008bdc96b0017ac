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
from letters import word

folder, tile_name = "slots/zozovarede", "canary_cage"
look = Look("#2F8AA0", "#E8588A", ink="#123A4E", frame=("#FFF2B0", "#E8B43A", "#9A6A1E"), stud=("#FFFFFF", "#FF9AC0", "#D8407A"), card=("#FFFDF0", "#E0F0D0"), panel=("#124A5E", "#1E7A8A"))
pictures = {"cage": (240, 240), "board": (1180, 226)}
BALLS = "{stop}", "{gold}", "{sky}", "{go}", "#C88AF8", "{amber}"


def palm(p, x, y, size, turn=0, color=("#5FD07A", "#1E8A5A")):
    with p.at(x, y, size, turn):
        for angle in (-80, -52, -24, 4, 32, 60, 86):
            with p.at(0, 0, 1, angle): p.solid(blob((0, 0, 1), (-22, -60), (-16, -150), (0, -210, 1), (16, -150), (22, -60)), color, (path("M0 0V-200"), "#FFFFFF", 3), line=0)


def background(p):
    scenes.sky(p, "#6FC8F0", "#BFF0F0", "#FFF6D0")
    p.glow(1000, 250, 700, "#FFFFFF", 0.7)
    for x, y, size in ((300, 190, 1.1), (1500, 150, 1.3), (900, 90, 0.8)): scenes.cloud(p, x, y, size, opacity=0.7)
    for i in range(-6, 7):                                                        # iron and glass
        p.add(path(f"M{1000 + i * 60} -20Q{1000 + i * 150} 260 {1000 + i * 170} 1125"), "none", "#2F8AA0", 9, 0.5)
    for y, sag in ((210, 90), (470, 60), (760, 30)): p.add(path(f"M-20 {y + sag}Q1000 {y - sag} 2020 {y + sag}"), "none", "#2F8AA0", 9, 0.5)
    scenes.hills(p, 850, 130, ("#8AD8A0", "#3FA87A"), 4)
    for x, y, size, turn in ((110, 900, 1.5, 14), (1890, 900, 1.5, -14), (340, 960, 1.1, -6), (1660, 960, 1.1, 6)): palm(p, x, y, size, turn)
    p.add(path("M-20 960Q1000 920 2020 960V1145H-20Z"), ("#E8C88A", "#B8844A"))
    dice = random.Random(4)
    for side in (0, 1):
        for i in range(16):
            x, y = side * 1500 + dice.uniform(0, 500), dice.uniform(930, 990)
            p.solid(circle(x, y, dice.uniform(12, 22)), dice.choice(("#FF9AC0", "#FFFFFF", "{gold}", "#C88AF8")), line=0)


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
    for x, y, turn in ((76, 92, -34), (164, 92, 34), (120, 140, 0)):
        with p.at(x, y, 1.0, turn): p.solid(blob((0, -76, 1), (40, 10), (0, 60), (-40, 10)), "#4A3A44", *((path(f"M{i * 16} -70Q{i * 22} 0 {i * 10} 60"), "#FFF2D0", 7) for i in (-1, 0, 1)))


def feather(p):
    with p.at(120, 120, 1, 36):
        with p.joined():
            p.solid(blob((0, -112, 1), (44, -60), (46, 20), (14, 70), (-14, 70), (-46, 20), (-44, -60)), "{sky}",
                *((path(f"M0 {y}L{side * 60} {y - 36}"), "#FFFFFF", 5) for y in (-40, 0, 40) for side in (-1, 1)))
            p.limb([(0, 116), (0, 40), (0, -60)], 11, "#FFFFFF")


def egg(p):
    with p.joined():
        p.solid(blob((120, 18), (52, 96), (58, 184), (120, 222), (182, 184), (188, 96)), ("#F4FFFF", "#A8E8E0", "#4AA8A8"),
            *((circle(x, y, r), "#2F8AA0") for x, y, r in ((90, 120, 10), (140, 88, 8), (156, 150, 12), (110, 176, 9), (116, 66, 6))))
    p.shine(92, 76, 14, 26)


def tulip(p):
    with p.joined():
        p.limb([(120, 226), (120, 170), (120, 120)], 15, "{go}")
        for side in (-1, 1): p.solid(blob((120, 214, 1), (120 + side * 30, 150), (120 + side * 74, 118, 1), (120 + side * 66, 180)), "{go}")
        p.solid(blob((60, 36, 1), (92, 66), (120, 20, 1), (148, 66), (180, 36, 1), (184, 100), (120, 142), (56, 100)), "#FF7AA8", (blob((120, 20), (152, 80), (120, 142), (88, 80)), "#FFB0D0"))


def nest(p):
    with p.joined():
        for x in (78, 120, 162): p.solid(blob((x, 62), (x - 28, 104), (x, 140), (x + 28, 104)), ("#F4FFFF", "#A8E8E0", "#4AA8A8"))
        p.solid(blob((16, 122, 1), (120, 148), (224, 122, 1), (196, 196), (120, 216), (44, 196)), ("#D89A5A", "#9A5E2E", "#5E341E"),
            *((path(f"M{x} 120Q{x + 40} 170 {x + 90} 200"), "#F0C48A", 5) for x in (-10, 40, 90, 140)), *((path(f"M{x} 205Q{x + 40} 160 {x + 90} 140"), "#5E341E", 5) for x in (30, 80, 130)))


symbols = {"seed": seed, "feather": feather, "egg": egg, "tulip": tulip, "cherry": things.cherry, "nest": nest, "bell": things.bell, "toucan": toucan,
    "canary": spooky.head_of("canary"), "balls": cage}


def board(p):
    """Behind the card, above the reels."""
    with p.joined():
        for x in (70, 1110): p.solid(circle(x, 26, 22), GOLD)
        p.solid(rect(10, 24, 1160, 196, 40), ("#FFF2B0", "#E8B43A", "#9A6A1E"))
    p.solid(rect(26, 40, 1128, 164, 28), ("#1E7A8A", "#124A5E"), line=4)


def sign(p):
    with p.joined():
        p.solid(blob((40, 86), (90, 36), (380, 16), (670, 36), (720, 86), (670, 144), (380, 154), (90, 144)), ("#FFF2B0", "#E8B43A", "#9A6A1E"))
        p.solid(blob((74, 86), (120, 54), (380, 36), (640, 54), (686, 86), (640, 128), (380, 136), (120, 128)), "#2F8AA0", line=4)
    word(p, "CANARY CAGE", 380, 86, 60, ("#FFFFFF", "#FFF6C0", "#FFD93B"), 24, 6, 500)


def figure(f):
    def front(p):
        p.solid(rect(150, 268, 80, 130, 20), "#FFFFFF", line=3)
        p.solid(polygon((190, 286), (160, 272), (160, 300)), "{stop}", line=3); p.solid(polygon((190, 286), (220, 272), (220, 300)), "{stop}", line=3)
    f.person("#2F8AA0", "#124A5E", "{amber}", "#FFD93B", front=front, hold=placed(tulip, -43, -76, 0.36))
    f.head("canary", 1.02, 180)


def tile(p, figure):
    scenes.sky(p, "#5B9FEB", "#9FE0F0", "#FFF6D0")
    p.rays(256, 256, 440, "#FFFFFF", 0.34)
    palm(p, 60, 470, 1.0, 20); palm(p, 452, 470, 1.0, -20)
    with p.at(256 - 168, 70, 1.4): cage(p, False)


def egg(p, color):
    p.solid(path("M104 6C150 6 186 80 186 122A82 68 0 0 1 22 122C22 80 58 6 104 6Z"), color)
    for x, y, r in ((60, 128, 9), (146, 76, 8), (150, 142, 11), (70, 66, 7)): p.add(circle(x, y, r), "#FFFFFF", opacity=0.35)


slots.lines(globals(), egg, ("#8AE8E0", "#3FB0B8", "#1E7088"), ("#7A98A0", "#46646E"))


charm = symbols["egg"]
