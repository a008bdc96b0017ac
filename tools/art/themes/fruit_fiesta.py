"""Fruit Fiesta: a market by the sea with paper flags, and a pineapple who has brought his maracas."""
import rims
import scenes
import things
from bingo import Look
from kit import *

folder = "bingo/themes/fruit_fiesta"
PINK, SUN, LEAF_GREEN, SKY = "#FF4F7E", "#FFC93C", "#2FB35A", "#2FC4D8"
FLAGS = PINK, SUN, LEAF_GREEN, SKY, "#FF8A3A", "#9A5AE0"


def berry(p, x, y): p.solid(circle(x, y, 11), PINK, line=4); p.add(circle(x - 3, y - 4, 3), "#FFFFFF")


look = Look(PINK, "#FF8A3A", ink="#4A1238", frame=("#FFE9B0", "#FFB84A", "#D8703A"), stud=berry, panel=("#1E8A8A", "#0E5468"), card=("#FFFDF0", "#FFECC0"),
    cell=("#FFFFFF", "#FFFBEC", "#F6DEB0"), marked=("#6FE0C8", "#1FB89A", "#0E7E78"), missing=("#FFF0B8", "#FFCB5A", "#FF9A3A"), won=("#FFD0E0", "#FF7FA8", "#F03A74"),
    plate=("#2AA0A0", "#14707E"), rounds=30, rim=rims.awning(PINK, "#FFFFFF", SUN, "#FFFFFF"))
pictures = {"stand": PLACE, "reel": (250, 270), "banner": (2200, 300), "crate": (300, 236), "flags": (2200, 130)}


def flag(p, x, y, size, color):
    """Cut paper: each with holes of its own."""
    with p.at(x, y, size):
        p.solid(path("M0 0H90V84L75 100L60 84L45 100L30 84L15 100L0 84Z"), color, line=4, rim=0.6)
        for a, b in ((22, 30), (68, 30), (22, 64), (68, 64)): p.add(circle(a, b, 7), "#FFFFFF", opacity=0.8)
        p.add(star(45, 47, 18, 8, 0.5), "#FFFFFF", opacity=0.85)


def garland(p, x, y, width, sag, count, first=0):
    p.add(path(f"M{x} {y}Q{x + width / 2} {y + sag * 2} {x + width} {y}"), "none", p.ink, 5)
    for i in range(count):
        t = (i + 0.16) / count
        flag(p, x + width * t, y + sag * 4 * t * (1 - t), width / count / 118, FLAGS[(i + first) % 6])


def crate_of(p, x, y, size, fruit):
    with p.at(x, y, size):
        for row, (count, dy) in enumerate(((3, -86), (4, -40))):
            for i in range(count): placed(fruit, 18 + i * 62 + (31 if count == 3 else 0), dy, 0.34)(p)
        with p.joined():
            p.solid(rect(0, 34, 290, 116, 10), ("#F2C080", "#C8844A", "#8E5230"))
            for y1 in (70, 106): p.add(path(f"M6 {y1}H284"), "none", "#7A4226", 6, 0.7)
            for x1 in (14, 262): p.solid(rect(x1, 30, 16, 124, 4), ("#FFD8A0", "#D8965A"), line=4)


def stall(p, x, y, size, fruits, colors):
    with p.at(x, y, size):
        with p.joined():
            for x1 in (10, 590): p.solid(rect(x1, 60, 26, 460, 6), WOOD)
        for i, fruit in enumerate(fruits): crate_of(p, 20 + i * 300, 300, 1, fruit)
        p.solid(rect(-10, 440, 650, 130, 10), ("#FFB870", "#D8784A", "#A04E3A"), *((rect(k * 65, 440, 30, 130), "#FFE0A8") for k in range(0, 10)))
        with p.joined():
            for i in range(9): p.solid(path(f"M{i * 76 - 26} 0h76v86a38 30 0 0 1 -76 0Z"), colors[i % 2], line=4)


def beach(p):
    scenes.sky(p, "#2FB8F0", "#8FE8F8", "#FFF0C0", "#FFD890")
    p.glow(1000, 360, 560, "#FFFFFF", 0.8); p.add(circle(1000, 330, 96), ("#FFFFFF", "#FFF4C0", "#FFE08A"))
    for x, y, size in ((300, 240, 1.6), (760, 170, 1.2), (1380, 220, 1.6), (1800, 160, 1.3)): scenes.cloud(p, x, y, size, "#FFFFFF", 0.85)
    p.add(rect(0, 560, 2000, 260), ("#5FE8E0", "#1FB2CC"))
    for i in range(26): x, y = (i * 331) % 2000, 580 + (i * 47) % 190; p.add(path(f"M{x} {y}q24 -9 48 0"), "none", "#FFFFFF", 4, 0.5)
    p.add(path("M-20 1140V780Q400 730 900 790T2020 770V1140Z"), ("#FFF2C8", "#FFD28A", "#E89A5A"))


def background(p):
    beach(p)
    stall(p, 20, 560, 0.86, (things.orange, things.lemon), (PINK, "#FFFFFF")); stall(p, 1440, 560, 0.86, (things.melon, things.grapes), (LEAF_GREEN, "#FFFFFF"))
    garland(p, -30, 20, 1040, 70, 10); garland(p, 990, 20, 1040, 70, 10, 3)


def machine(p):
    """A fruit crate with two shelves; half a melon is the mouth of the drum."""
    def crate(p):
        p.solid(rect(126, 98, 472, 206, 20), ("#FFDCA0", "#E09A54", "#A8623A"), line=6)
        for x in (140, 572): p.solid(rect(x, 90, 22, 222, 6), ("#FFECC0", "#F0B06A"), line=5)
    with p.joined():
        for x, color in ((470, LEAF_GREEN), (770, LEAF_GREEN)):
            for turn in (-40, 0, 40): p.solid(blob((x, 300, 1), (x - 26, 200), (x, 110, 1), (x + 26, 200)), color, turn=(turn + (20 if x > 620 else -20), x, 290))
    scenes.rails(p, look, crate, ("#0E5468", "#1E8A8A"))
    p.solid(circle(620, 155, 146), ("#3FC46A", "#1E8A4A", "#0E5A3A")); p.solid(circle(620, 155, 128), "#F0FAD0", line=0, rim=0.4)
    scenes.porthole(p, look, r=118, lamps=0, glass=("#FF9AB0", "#F04468", "#9A1448"), rim=("#FF7A90", "#E8385E"))


def sash(p):
    p.solid(polygon((146, 272), (190, 290), (234, 272), (240, 392), (140, 392)), SUN, *((path(f"M130 {y}Q190 {y + 16} 250 {y}"), FLAGS[i], 9) for i, y in enumerate((306, 326, 346, 366))), line=4)


def maraca(p):
    with p.at(0, -8, 1, 10), p.joined(): p.limb([(0, 30), (0, -40)], 13, WOOD, 5); p.solid(oval(0, -74, 32, 40), PINK, (rect(-40, -82, 80, 14), SUN), (rect(-40, -62, 80, 7), "#FFFFFF"))


def figure(f):
    f.person("#FF8A3A", "#2FA0B0", "#7A3A24", "#FFC04A", cuffs="#FFFFFF", front=sash, hold=maraca)
    with f.part("head", (190, 268)) as p:
        for x, turn in ((190, 0), (170, -30), (210, 30), (156, -56), (224, 56)): p.solid(blob((x, 104), (x - 18, 66), (x, 10, 1), (x + 18, 66)), LEAF_GREEN, turn=(turn, x, 104))
        p.solid(even(190, (190, 84), (124, 104), (104, 176), (128, 244), (190, 262)), ("#FFE07A", "#FFB82E", "#E8782A"),
            *((path(f"M{90 + i * 40} 70L{210 + i * 40} 280M{290 - i * 40} 70L{170 - i * 40} 280"), "#C8641A", 4) for i in range(-3, 6)))
        p.both(lambda: p.add(oval(54, 204, 15, 10), "#FF5A6A", opacity=0.5), 190)
    f.face((152, 228), 158, 25, "#FFC23E", iris="#2A7A4A", mouth=(190, 210, 50))


charm = things.pineapple


def tile(p, figure):
    scenes.sky(p, "#2FC4E8", "#FFF0B8", "#FF9A7A"); p.rays(256, 240, 440, "#FFFFFF", 0.6)
    garland(p, -10, 10, 532, 34, 6)
    p.draw(figure.still("happy"), -14, 24, 1.4)
    for draw, x, y in ((things.cherry, -8, 380), (things.melon, 180, 400), (things.lemon, 372, 384)): placed(draw, x, y, 0.62)(p)


# --- The reels

def stand(p):
    """The reels hang in a stall of wood; their prizes and the button stand before the sea."""
    beach(p)
    with p.joined():
        for x in (250, 1330): p.solid(rect(x, 230, 40, 720, 8), WOOD, line=7)
    p.solid(rect(222, 236, 1176, 500, 30), ("#FFDCA0", "#E09A54", "#A8623A"), *((path(f"M230 {y}H1390"), "#A8623A", 5) for y in (372, 722)), line=8)
    for i in range(24): x = 254 + i * 48.3; p.glow(x, 257, 22, "#FFF6C0", 0.8); p.add(circle(x, 257, 8), "#FFFBE0")
    p.solid(rect(-20, 930, 2040, 240), ("#FFB870", "#D8784A", "#A04E3A"), *((rect(k * 130, 930, 60, 240), "#FFE0A8") for k in range(-2, 18)), line=8)
    for x, fruit in ((250, things.cherry), (1090, things.lemon)): crate_of(p, x, 782, 1, fruit)


def reel(p):
    p.solid(rect(6, 6, 238, 258, 26), look.frame); p.add(rect(24, 24, 202, 222, 16), look.ink); p.add(rect(28, 28, 194, 214, 14), ("#F4DDB0", "#FFFFFF", "#F4DDB0"))


def crate(p): crate_of(p, 5, 74, 0.98, things.strawberry)
def flags(p): garland(p, 0, 4, 2200, 0, 22)


def banner(p):
    p.add(rect(0, 20, 2200, 260), (PINK, "#E8306A", PINK))
    for i in range(44):
        for y, way in ((20, -1), (280, 1)): p.add(polygon((i * 50, y), (i * 50 + 50, y), (i * 50 + 25, y + way * 20)), FLAGS[i % 6])
