"""Genie's Wish: a palace in the desert night, and the one who lives in the lamp."""
import rims
import scenes
from bingo import Look
from kit import *

folder = "bingo/themes/genie"
CYAN, WALL, FAR = "#2FC7E0", ("#FFF0D0", "#E8B47A", "#A8664E"), ("#FFC8A0", "#D8787A", "#8A4A7A")


def jewel(p, x, y): p.solid(polygon((x, y - 13), (x + 12, y), (x, y + 13), (x - 12, y)), ("#B8FFFF", CYAN, "#127A9A"), line=4)


look = Look("#0F8A9E", "{gold}", ink="#0C1E3E", stud=jewel, panel=("#0E3450", "#14587A"), card=("#FFF6E0", "#F0D8A8"), marked=("#9FF4FF", CYAN, "#1280A8"), plate=("#1A6E8E", "#11506E"), rounds=16, rim=rims.bulbs("#FFE08A", 64))
pictures = {"lamp": (560, 330), "smoke": (500, 500), "small_card": (152, 115, "26 26 26 26"), "magic": (128, 128), "mega": (128, 128)}


def dome(p, x, y, size, colors=WALL, roof=("#8FFFF0", "#1FB0B8", "#0E5E86"), windows=True):
    with p.at(x, y, size):
        p.solid(rect(-70, -10, 140, 500), colors)
        p.solid(blob((-82, 0, 1), (-104, -70), (-60, -130), (0, -210, 1), (60, -130), (104, -70), (82, 0, 1)), roof, *((path(f"M0 -200Q{x2} -90 {x2 * 0.8} 0"), roof[2], 5) for x2 in (-70, -26, 26, 70)))
        p.solid(rect(-90, -6, 180, 22, 8), GOLD, line=5); p.limb([(0, -206), (0, -250)], 8, GOLD); p.solid(circle(0, -256, 11), CYAN, line=4)
        if windows:
            for row in range(3): p.solid(blob((-24, 120 + row * 130, 1), (-26, 70 + row * 130), (0, 40 + row * 130, 1), (26, 70 + row * 130), (24, 120 + row * 130, 1)), ("#FFF6B0", "#FFB84A"), line=4)


def background(p):
    """The city of a thousand domes, as the sun goes down behind the dunes."""
    scenes.sky(p, "#1E2A7A", "#7A4AA8", "#FF8A6A", "#FFD08A")
    scenes.stars(p, 21, 110, 420)
    p.solid(blob((470, 84, 1), (398, 110), (386, 180), (436, 226), (506, 206, 1), (450, 196), (424, 146)), ("#FFFBE0", "#FFE48A"), line=5)
    p.rays(1000, 760, 1300, "#FFF0B0", 0.35, 18); p.glow(1000, 760, 760, "#FFE9A0", 0.9)
    for x, y, size in ((700, 650, 0.55), (860, 560, 0.7), (1140, 560, 0.7), (1300, 650, 0.55), (1000, 470, 1.0)): dome(p, x, y, size, FAR, ("#FFE0B0", "#E88A6A", "#A84E7A"))
    scenes.hills(p, 900, 110, ("#FFC87A", "#E08A5A", "#A8525A"), 4); scenes.hills(p, 1010, 80, ("#F0A05A", "#A84E4E"), 11)
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip): dome(p, 120, 650, 1.3); dome(p, 340, 830, 0.85, roof=("#FFE9A0", "#F0A83A", "#B8601E"))


def carpet(p):
    p.solid(blob((120, 106, 1), (360, 96), (608, 112, 1), (600, 300, 1), (360, 308), (126, 298, 1)), ("#F05A8A", "#B82A6A", "#6A1450"), (rect(100, 112, 520, 12), "{gold}"), (rect(100, 284, 520, 12), "{gold}"))
    for i in range(12): p.limb([(610, 120 + i * 16), (620, 122 + i * 16)], 5, GOLD, 3)


def machine(p):
    scenes.rails(p, look, carpet, glass=("#0E2A46", "#14587A"))
    with p.joined():
        p.solid(blob((620, -4, 1), (560, 30), (480, 110), (486, 210), (560, 290), (620, 300), (680, 290), (754, 210), (760, 110), (680, 30)), GOLD)
        p.solid(polygon((570, 288), (670, 288), (700, 326), (540, 326)), GOLD)
    for x, y in around(620, 155, 124, 12): p.solid(circle(x, y, 7), CYAN, line=3)
    p.solid(circle(620, 155, 106), ("#FFF0B0", "#F0A82E"), line=5); p.solid(circle(620, 155, 98), p.ball("#8FFFF0", "#148AA0", "#0A2A52"), line=5)
    p.add(path("M556 108Q580 66 628 62"), "none", "#FFFFFF", 9, 0.5)


def vest(p):
    for flip in (False, True):
        with p.at(190, 0, flip=flip): p.solid(blob((-20, 254, 1), (-64, 262), (-66, 330), (-40, 356, 1), (-26, 310)), "#B860E0", line=4)
    p.solid(rect(120, 358, 140, 28, 12), "{stop}", line=4); p.solid(circle(190, 371, 15), GOLD, line=4)


def figure(f):
    f.person("#38B8E8", "#B860E0", GOLD, "#38B8E8", sleeves="#38B8E8", cuffs=GOLD, front=vest)
    f.head("genie", 1.16, 172)


def lamp(p):
    with p.joined():
        p.limb([(420, 150), (530, 110), (530, 210), (430, 226)], 26, GOLD)
        p.solid(blob((14, 96, 1), (80, 120), (170, 170), (300, 130), (440, 150), (450, 210), (380, 262), (220, 266), (120, 216), (40, 140)), GOLD)
        p.solid(blob((210, 142, 1), (300, 84), (390, 142, 1)), GOLD); p.solid(circle(300, 74, 18), "{stop}")
        p.solid(blob((190, 316, 1), (250, 262), (350, 262), (410, 316, 1)), GOLD)
    for x in (200, 270, 340): p.solid(polygon((x, 176), (x + 17, 200), (x, 224), (x - 17, 200)), (CYAN, "{stop}", CYAN)[(x - 200) // 70], line=5)
    p.shine(150, 172, 9, 30, 60)


def smoke(p):
    for x, y, r in ((250, 440, 60), (200, 360, 90), (300, 300, 110), (210, 220, 120), (290, 140, 130)): p.glow(x, y, r * 1.4, "#8FE8FF", 0.8)


def small_card(p): p.add(rect(0, 0, 152, 115, 18), look.ink); p.add(rect(3, 3, 146, 109, 16), GOLD); p.add(rect(8, 8, 136, 99, 12), look.ink); p.add(rect(10, 10, 132, 95, 11), look.panel)


def magic(p):
    p.glow(64, 64, 64, "#B860FF", 0.7); p.solid(circle(64, 64, 50), p.ball("#FFFFFF", "#D8A0FF", "#7A30D8", "#2E1270"), line=5); p.solid(star(64, 68, 29, 5, 0.5, 0.12), GOLD, line=4); p.shine(44, 38, 5, 12, 42)


def mega(p): p.solid(circle(64, 64, 58), GOLD, line=5); p.solid(circle(64, 64, 43), ("#FFFFFF", "#F4ECFF"), line=4)


charm = lamp


def tile(p, figure):
    scenes.sky(p, "#7A4AA8", "#FF8A6A", "#FFD08A"); p.rays(256, 300, 440, "#8FE8FF", 0.5); p.glow(256, 420, 280, "#8FE8FF", 0.8)
    p.draw(figure.still("cheering"), -17, 30, 1.36)
    lamp_picture = Picture(560, 330, ink=p.ink); lamp(lamp_picture); p.draw(lamp_picture, 60, 330, 0.72)
