"""Golden Goose: above the clouds, where the beanstalk ends and a goose lays golden eggs."""
import random

import scenes
import things
from bingo import Look
from kit import *

folder = "bingo/themes/golden_goose"
LEAF, BEAN, SKY = ("#B8F07A", "#5FBE4A", "#2A7E4A"), ("#8FDC5A", "#46A046", "#1E6440"), ("#1E5A8E", "#3FA0B8", "#A8E0C0", "#FFF0B8")


def egg_shape(x, y, r): return even(x, (x, y - r * 1.26), (x - r * 0.44, y - r * 1.08), (x - r * 0.82, y - r * 0.46), (x - r, y + r * 0.2), (x - r * 0.7, y + r * 0.84), (x, y + r * 1.06))


def golden(p, x, y, r, line=None):
    p.solid(egg_shape(x, y, r), p.ball("#FFFBD0", "#FFD23F", "#E88A1A"), (egg_shape(x + r * 0.5, y + r * 0.3, r * 1.1), [("#E8781A", 0), ("#E8781A", 0.28)]), line=line)
    p.shine(x - r * 0.36, y - r * 0.5, r * 0.15, r * 0.34, 24)


def egg_stud(p, x, y): golden(p, x, y, 11, 4)


def leaves(p, width, y):
    for i in range(17): bean_leaf(p, i * width / 16 - 16, y - 4, 0.36, 24 if i % 2 else -20)
    p.limb([(-10, y - 4), (width + 10, y - 4)], 7, BEAN, 3)


look = Look("#46A046", "#F0B02E", ink="#143A3A", frame=("#E8F8A8", "#8FCB4A", "#3A8A4A"), stud=egg_stud, panel=("#1E5A6A", "#123E52"), card=("#FFFDF0", "#E4F2C8"),
    cell=("#FFFFFF", "#FAFFF0", "#D8E8C0"), marked=("#FFB84A", "#EE8A1E", "#B85410"), missing=("#E8FFD0", "#B0F07A", "#6AC84A"), won=("#C8F6FF", "#4CCBF2", "#1E8ED6"),
    plate=("#2E7E7A", "#1E5A64"), rounds=33, trim=leaves)
pictures = {"egg": (220, 260), "shell_top": (220, 150), "shell_low": (220, 166), "leaf": (200, 120), "vine": (1100, 240), "stalk": (420, 1300), "nest": (640, 250), "cloud": (700, 330), "sign": (420, 150)}


def leaf_shape(w, h): return path(f"M0 0C{n(w * .22)} {n(-h)} {n(w * .74)} {n(-h)} {n(w)} 0C{n(w * .74)} {n(h * .8)} {n(w * .22)} {n(h * .8)} 0 0Z")


def bean_leaf(p, x, y, size=1.0, turn=0, flip=False):
    with p.at(x, y, size, turn, flip): p.solid(leaf_shape(110, 42), LEAF, (path("M4 0Q56 -6 100 0M28 -2L46 -24M28 0L46 20M58 -3L76 -22M58 0L76 18"), "#2A7E4A", 5), line=5)


def stem(p, points, width, leaves=()):
    """A beanstalk along points, with leaves as (x, y, size, turn, flip)."""
    for each in leaves: bean_leaf(p, *each)
    p.limb(points, width, BEAN, 6)


def castle(p, x, y, size):
    """Far away, where the giant sleeps."""
    with p.at(x, y, size):
        wall, roof = ("#D8E8E0", "#9AC0C8", "#6A98B0"), ("#F0B07A", "#D0705A")
        for dx, w, high in ((-150, 60, 170), (-70, 70, 230), (20, 84, 300), (112, 56, 200)):
            p.solid(rect(dx, -high, w, high + 30), wall, line=4)
            p.solid(polygon((dx - 12, -high), (dx + w / 2, -high - w * 1.3), (dx + w + 12, -high)), roof, line=4)
            p.add(rect(dx + w / 2 - 8, -high + 30, 16, 30, 8), "#FFE98A")
        p.solid(rect(-170, -70, 340, 110), wall, line=4)
        p.add(rect(-30, -50, 60, 90, 30), "#4A7890")


def puff(p, x, y, size, color="#FFFFFF"):
    """A cloud that carries something."""
    with p.at(x, y, size):
        shape = "".join(f"M{dx - r} {dy}a{r} {r} 0 1 0 {2 * r} 0a{r} {r} 0 1 0 {-2 * r} 0Z" for dx, dy, r in ((-190, 30, 62), (-110, -12, 84), (0, -40, 100), (112, -8, 82), (190, 34, 58), (-60, 40, 80), (70, 44, 80)))
        p.add(path(shape), (tint(color, 50), color, "#5AA4C0"))
        for dx, dy, r in ((-110, -12, 66), (0, -40, 80), (112, -8, 62)): p.add(path(f"M{dx - r} {dy}A{r} {r} 0 0 1 {dx + r * 0.3:.0f} {dy - r * 0.95:.0f}"), "none", "#FFFFFF", 12, 0.6)


def background(p):
    scenes.sky(p, *SKY)
    p.glow(1000, 520, 900, "#FFF6C0", 0.9); p.rays(1000, 520, 1200, "#FFFBE0", 0.34, 20)
    for x, y, size, strength in ((250, 130, 1.5, 0.5), (820, 90, 1.1, 0.4), (1240, 150, 1.3, 0.45), (1780, 110, 1.6, 0.5)): scenes.cloud(p, x, y, size, "#FFFFFF", strength)
    castle(p, 470, 520, 0.8); castle(p, 1560, 540, 0.62)
    dice = random.Random(4)
    for row, (y, size, color) in enumerate(((610, 1.0, "#F4F0C8"), (760, 1.3, "#C8ECDC"), (930, 1.6, "#A8DCE0"), (1090, 1.9, "#8CC8DC"))):
        for i in range(7): puff(p, -100 + i * 360 + row % 2 * 150, y + dice.uniform(-24, 24), size, color)
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            stem(p, [(60, 1160), (130, 960), (20, 760), (96, 540), (10, 330), (70, 130), (-30, -40)], 46,
                ((40, 880, 1.5, -18), (30, 690, 1.3, 24), (60, 500, 1.5, -24), (30, 260, 1.4, 14), (60, 110, 1.2, -30)))
            p.limb([(118, 940), (210, 900), (250, 960), (216, 990), (196, 962)], 13, BEAN, 5)
            puff(p, 330, 1050, 1.1)
            for x, y, r in ((236, 968, 44), (318, 948, 56), (400, 972, 42)): golden(p, x, y, r)


def machine(p):
    """A nest between the clouds: the balls come out of the golden egg in it."""
    def vine(p):
        p.solid(rect(132, 112, 466, 190, 40), ("#A8E86A", "#4FA84A", "#246A44"), line=6)
        for i in range(6): bean_leaf(p, 150 + i * 78, 112 if i % 2 else 108, 0.62, -24 if i % 2 else -8)
        for i in range(5): bean_leaf(p, 190 + i * 84, 300, 0.5, 20 if i % 2 else 6)
    scenes.rails(p, look, vine, ("#123E52", "#1E6A6A"))
    with p.joined():
        p.solid(egg_shape(620, 174, 138), p.ball("#FFFBD0", "#FFD23F", "#E88A1A"))
    scenes.porthole(p, look, r=116, lamps=16, glass=("#FFF6C0", "#F0B02E", "#A85A1A"), rim=("#FFFFFF", "#FFE07A", "#D88A1E"), colors=("#FFFFFF", "#8FDC5A"))
    twigs(p, 620, 300, 210, 46)


def twigs(p, x, y, rx, deep, count=26):
    """The rim of a nest."""
    dice = random.Random(9)
    with p.joined():
        p.solid(path(f"M{x - rx} {y - deep * 0.6}Q{x} {y + deep * 0.5} {x + rx} {y - deep * 0.6}Q{x + rx * 0.9} {y + deep} {x} {y + deep}Q{x - rx * 0.9} {y + deep} {x - rx} {y - deep * 0.6}Z"), WOOD)
    for i in range(count):
        t = dice.uniform(-0.94, 0.94)
        cx, cy = x + t * rx, y + deep * (0.42 - 0.62 * t * t) + dice.uniform(-0.28, 0.34) * deep
        turn, long = dice.uniform(-16, 16) - t * 20, rx * dice.uniform(0.14, 0.3)
        p.add(path(f"M{n(cx - long)} {n(cy + t * 8)}Q{n(cx)} {n(cy - 8)} {n(cx + long)} {n(cy - t * 8)}"), "none", ("#E8B870", "#B87A3A", "#7E4A26")[i % 3], 7, turn=(turn, cx, cy))


def mantle(p):
    p.solid(even(190, (190, 290), (148, 306), (144, 372), (190, 390)), "#FFF3C0", *((bow(x, y, 24, 5), "#F0B84A", 5) for x, y in ((168, 322), (212, 322), (190, 342), (168, 360), (212, 360))), line=0)
    p.solid(blob((126, 266, 1), (190, 286), (254, 266, 1), (250, 292), (190, 312), (130, 292)), "#E8465A", *((circle(x, y, 6), "#FFFFFF") for x, y in ((146, 286), (168, 296), (190, 300), (212, 296), (234, 286))), line=5)
    golden(p, 190, 304, 13, 4)


def crown(p):
    with p.at(-58, -148, 0.48): things.crown(p)
    p.solid(blob((-36, 18), (0, 0), (36, 18), (48, 40), (0, 56), (-48, 40)), "#FF7A2E", line=3); p.add(bow(0, 32, 70, 8), "none", "#8A2A14", 4)


def figure(f):
    f.person("{gold}", "{amber}", "{amber}", "#FFC83F", sleeves="#F8B830", front=mantle, hold=lambda p: golden(p, 0, -34, 40))
    f.head("goose", 1.14, 168, crown)


def tile(p, figure):
    scenes.sky(p, *SKY); p.rays(256, 220, 420, "#FFFFFF", 0.4)
    for flip in (False, True):
        with p.at(512 if flip else 0, 0, flip=flip): stem(p, [(30, 530), (60, 400), (14, 260), (50, 120), (-10, -20)], 26, ((24, 390, 0.8, -18), (20, 240, 0.8, 20), (36, 110, 0.7, -20)))
    p.draw(figure.still("happy"), -10, 8, 1.34)
    for x, y, r in ((120, 430, 44), (392, 430, 44), (196, 450, 50), (316, 450, 50)): golden(p, x, y, r)
    twigs(p, 256, 460, 240, 44, 34)


# --- What hatches, grows and floats

def egg(p): golden(p, 110, 142, 100)


ZIGZAG = "L198 96 172 132 142 98 112 136 80 100 50 134 20 96"


def shell_top(p):
    with p.inside(path(f"M0 0H220V96{ZIGZAG}L0 110Z")): golden(p, 110, 142, 100)
    with p.inside(egg_shape(110, 142, 103)): p.add(path(f"M212 110{ZIGZAG}L8 108"), "none", p.ink, 8)


def shell_low(p):
    with p.at(0, -96), p.inside(path(f"M220 300V96{ZIGZAG}L0 96V300Z")): golden(p, 110, 142, 100)
    with p.at(0, -96), p.inside(egg_shape(110, 142, 103)): p.add(path(f"M212 110{ZIGZAG}L8 108"), "none", p.ink, 8)


def leaf(p): bean_leaf(p, 12, 64, 1.6)


def vine(p):
    """Half of a banner: it grows from the edge of the screen to the middle."""
    for i in range(9): bean_leaf(p, 70 + i * 112, 120 + (24 if i % 2 else -24), 1.05, 32 if i % 2 else -36)
    p.limb([(-40, 120), (130, 84), (300, 150), (470, 92), (640, 150), (810, 96), (960, 140), (1040, 90), (1010, 52), (984, 84)], 30, BEAN, 7)
    for x, y in ((216, 120), (556, 122), (886, 118)): golden(p, x, y, 34)


def stalk(p):
    stem(p, [(210, 1340), (130, 1120), (290, 900), (130, 680), (290, 460), (150, 250), (230, 90), (170, 30)], 74,
        ((190, 1130, 1.7, -30), (220, 1010, 1.7, 208), (210, 800, 1.7, -24), (200, 600, 1.6, 200), (210, 380, 1.5, -30), (190, 220, 1.3, 204)))
    p.limb([(270, 470), (370, 420), (390, 350), (340, 340), (340, 384)], 16, BEAN, 6)


def nest(p):
    for x, y, r in ((150, 124, 62), (490, 124, 62), (252, 114, 76), (390, 114, 76)): golden(p, x, y, r)
    twigs(p, 320, 160, 300, 72, 60)


def cloud(p): puff(p, 350, 196, 1.2, "#E8F8F0")


def sign(p):
    """Says how many free games are left."""
    with p.joined():
        p.solid(rect(14, 22, 392, 104, 40), ("#FFF6C0", "#FFC83F", "#E8902A"))
    p.add(rect(30, 36, 360, 76, 28), ("#1E5A6A", "#123E52"))
    for side in (0, 1): bean_leaf(p, 40 if not side else 380, 28, 0.7, -150 if not side else -30)


charm = egg
