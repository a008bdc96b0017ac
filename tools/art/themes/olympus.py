"""Thunder of Olympus: a terrace of marble above the clouds. Three gods bring a sky of their own."""
import random

import heads
import places
import scenes
import slots
import spooky
import things
from bingo import Look
from gladiator import amphora, laurel
from kit import *
from letters import word

folder = "slots/olympus"
look = Look("#4A7AD8", "{gold}", ink="#1A2050", frame=("#FFFFFF", "#D8E0FA", "#8A9AD8"), stud=GOLD, card=("#FFFFFF", "#DCE6FF"), panel=("#26307A", "#4A62C8"))
pictures = {"sky_hades": (2000, 1125), "sky_poseidon": (2000, 1125), "sky_zeus": (2000, 1125), "lamp": (150, 150), "lamp_lit": (150, 150), "frame": slots.SLICED, "free": (2000, 1125), "place_offer": PLACE}
MARBLE = ("#FFFFFF", "#DCE2F8", "#9AA8DC")


def column(p, x, top, foot, w):
    p.add(rect(x - w * 0.36, top + 40, w * 0.72, foot - top - 70), ("#FFFFFF", "#E4E8FA", "#B4BEE4"))
    for i in range(4): p.add(rect(x - w * 0.28 + i * w * 0.16, top + 44, w * 0.05, foot - top - 80), "#7A88C8", opacity=0.35)
    for y, h, k in ((top, 26, 1.1), (top + 24, 22, 0.9), (foot - 34, 18, 0.9), (foot - 18, 26, 1.1)): p.add(rect(x - w * k / 2, y, w * k, h, 6), MARBLE)


def olympus(p, colors, sun, clouds, wild=None):
    scenes.sky(p, *colors)
    p.glow(1000, 300, 700, sun, 0.9)
    if wild: wild(p)
    for x, y, size in ((200, 200, 1.6), (1500, 130, 1.8), (850, 90, 1.2), (1250, 330, 1.3)): scenes.cloud(p, x, y, size, clouds, 0.75)
    for x, y, w, h in ((560, 620, 230, 200), (1270, 590, 210, 220)):                          # far temples
        p.add(polygon((x - 20, y), (x + w / 2, y - 70), (x + w + 20, y)), MARBLE)
        for i in range(5): p.add(rect(x + 4 + i * (w - 30) / 4, y + 6, 20, h), ("#FFFFFF", "#C8D0F0"))
    for y, size, seed in ((800, 2.6, 1), (880, 3.2, 2)):
        dice = random.Random(seed)
        for i in range(8): scenes.cloud(p, i * 290 - 160 + dice.uniform(-60, 60), y + dice.uniform(-40, 40), size, clouds, 0.9)
    p.add(rect(-10, 960, 2020, 200), MARBLE)
    for i in range(9): p.add(polygon((i * 250, 966), (i * 250 + 120, 966), (i * 260 + 60, 1130), (i * 260 - 90, 1130)), "#8A9AD8", opacity=0.25)
    for x in (90, 1910, 270, 1730): column(p, x, 120 if x in (90, 1910) else 220, 980, 130 if x in (90, 1910) else 100)


def bolts(p):
    for x, y, size, turn in ((300, 60, 1.5, 10), (1560, 40, 1.7, -12), (1000, 20, 1.1, 0)):
        p.glow(x + 110 * size, y + 130 * size, 240 * size, "#FFFFFF", 0.7)
        with p.at(x, y, size, turn): things.bolt(p)


def waves(p):
    for i in range(4): p.add(path(f"M-20 {520 + i * 60}" + "".join(f"q60 {-70 if j % 2 else -40} 120 0t120 0" for j in range(9)) + "V1145H-20Z"), ("#8FF0F0", "#1E8AB8"), opacity=0.35)


def flames(p):
    for i in range(15): spooky.flame(p, i * 146 + 20, 700 + (i % 3) * 30, 3.2 + i % 2)


def background(p): olympus(p, ("#4A8AF0", "#9FD0FF", "#FFF0D0"), "#FFF6D0", "#FFFFFF")
def sky_hades(p): olympus(p, ("#1E0E3A", "#6A2A7A", "#F0703A"), "#FF9A4A", "#8A5AA8", flames)
def sky_poseidon(p): olympus(p, ("#0E4A7A", "#1FA8B8", "#BFF6F0"), "#DFFFFF", "#D8FAFF", waves)
def sky_zeus(p): olympus(p, ("#26307A", "#6A6AE0", "#FFE07A"), "#FFF6B0", "#E0D8FF", bolts)


def rainbow(p):
    for i, color in enumerate(("#FF7A8A", "#FFB04A", "#FFE96A", "#7AE88A", "#6AC8FF", "#B88AFF")): p.add(path(f"M{130 + i * 34} 1000A{870 - i * 34} {800 - i * 34} 0 0 1 {1870 - i * 34} 1000"), "none", color, 36, 0.5)


def free(p): olympus(p, ("#7A4AD8", "#FF8AC0", "#FFD0A0", "#FFF6D8"), "#FFFFFF", "#FFE6F0", rainbow)


def bust(p, x, y, name):
    """A god's head on a column."""
    p.glow(x, y - 170, 230, "#FFF0B0", 0.7)
    column(p, x, y, 1010, 190)
    with p.at(x - 150, y - 264, 1.25): heads.draw(p, name)


def place_offer(p):
    """The hall in which the gods decide."""
    p.add(rect(0, 0, 2000, 1125), ("#3A4AB8", "#6A7AE0", "#B8C4FA"))
    with places.niche(p, 1000, 770, 900, 740, ("#FFF6C0", "#FFD98A", "#FF9A8A")):
        p.rays(1000, 450, 560, "#FFFFFF", 0.6, 18)
        for x, y, size in ((690, 700, 2), (1010, 740, 2.4), (1330, 700, 2)): scenes.cloud(p, x, y, size, "#FFFFFF", 0.95)
    for x in (60, 470, 1530, 1940): column(p, x, 60, 900, 130)
    p.solid(rect(-20, -10, 2040, 74), MARBLE, *((circle(i * 90 + 30, 28, 15), GOLD[1]) for i in range(-3, 26)), line=5)
    for i in range(4): p.add(rect(-10, 770 + i * 56, 2020, 60), (tint("#FFFFFF", -3 * i), tint("#DCE2F8", -6 * i))); p.add(rect(-10, 770 + i * 56, 2020, 6), "#FFFFFF")
    p.add(rect(-10, 990, 2020, 150), ("#C8D0F4", "#8A98D8"))
    p.add(polygon((820, 770), (1180, 770), (1420, 1140), (580, 1140)), ("#6A4AE0", "#3A2A9A")); p.add(path("M820 770L580 1140M1180 770L1420 1140"), "none", GOLD[1], 12)
    bust(p, 265, 560, "hades"); bust(p, 1735, 560, "poseidon")


def olive(p):
    with p.joined():
        p.limb([(40, 40), (110, 70), (196, 52)], 10, WOOD)
        for x, y, turn, flip in ((60, 52, -30, False), (110, 64, -60, False), (150, 60, 20, False), (96, 74, 140, True)): things.leaf(p, x, y, 0.8, turn, "#5FB85A", flip)
        for x, y in ((84, 150), (150, 160)): p.solid(oval(x, y, 38, 50), ("#D8F08A", "#7AA83A", "#3E6A1E"))
    p.shine(70, 128, 8, 16); p.shine(136, 138, 8, 16)


def lyre(p):
    with p.joined():
        for side in (-1, 1): p.limb([(120 + side * 20, 200), (120 + side * 92, 130), (120 + side * 58, 36)], 20, GOLD)
        p.limb([(56, 58), (120, 62), (184, 58)], 15, GOLD)
        p.solid(blob((70, 186), (120, 168), (170, 186), (150, 224), (90, 224)), GOLD)
    for x in (94, 112, 128, 146): p.add(path(f"M{x} 66V178"), "none", "#FFFFFF", 4)


def pegasus(p):
    for side in (-1, 1):
        with p.at(120, 90, 1, 0, side < 0): p.solid(blob((30, 40, 1), (66, -30), (118, -66, 1), (112, 0), (96, 50), (40, 80, 1)), ("#FFFFFF", "#DCE6FF", "#9AB0E8"), *((path(f"M{44 + i * 18} {40 - i * 20}L{60 + i * 16} {64 - i * 12}"), "#7A88C8", 4) for i in range(4)))
    with p.at(120, 130, 0.84): heads.head(p, "horse"); heads.eyes(p, "horse")


def temple(p):
    p.glow(120, 130, 116, "#FFE9A0", 0.8)
    with p.joined():
        p.solid(polygon((14, 104), (120, 50), (226, 104)), MARBLE)
        p.solid(rect(22, 100, 196, 18, 4), MARBLE)
        for x in (34, 82, 130, 178): p.solid(rect(x, 116, 28, 78, 4), MARBLE)
        p.solid(rect(14, 190, 212, 24, 6), MARBLE)
    word(p, "FREE", 120, 44, 52, ("#FFFFFF", "#FFE98A", "#FFB02E"), 18, 5, 200)


def lamp(p):
    p.solid(circle(75, 75, 64), ("#26307A", "#1A2050"), line=6)
    with p.at(25, 22, 0.42): p.add(path("M130 10L50 130H110L90 230L190 96H128L150 10Z"), "#4A62C8", opacity=0.7)
    p.add(circle(75, 75, 60), "none", GOLD, 9)


def lamp_lit(p):
    p.glow(75, 75, 74, "#FFF6B0", 1)
    p.solid(circle(75, 75, 58), ("#FFF6C0", "#FFC93C"), line=5)
    with p.at(24, 22, 0.43): things.bolt(p)


symbols = {"olive": olive, "grapes": things.grapes, "lyre": lyre, "amphora": amphora, "laurel": laurel, "owl": spooky.head_of("owl"), "pegasus": pegasus, "hades": spooky.head_of("hades"),
    "poseidon": spooky.head_of("poseidon"), "zeus": spooky.head_of("zeus"), "temple": temple, "bolt": things.bolt}
ribbons = "temple"


def frame(p):
    """Columns of marble that carry a beam."""
    def top(p):
        p.solid(rect(-25, -24, 58, 46, 8), MARBLE, line=5)
        for x in (-9, 19): p.solid(circle(x, 10, 13), GOLD, (circle(x, 10, 5), "#9A5E1E"), line=4)
    def foot(p): p.solid(rect(-25, -6, 60, 26, 6), MARBLE, line=5); p.solid(rect(-22, -24, 52, 18, 6), GOLD, line=4)
    slots.beams(p, MARBLE, 42, top, foot)


def sign(p):
    with p.joined():
        p.solid(polygon((40, 62), (380, 4), (720, 62)), MARBLE)
        p.solid(rect(52, 56, 656, 92, 12), ("#6A8AF0", "#3A4AB8"))
    word(p, "THUNDER OF OLYMPUS", 380, 102, 48, ("#FFFFFF", "#FFF0B0", "#FFC02E"), 20, 5, 600)


def figure(f):
    def front(p):
        p.solid(polygon((140, 256), (212, 256), (250, 392), (196, 392)), "#6A8AF0", line=3)
        p.solid(rect(124, 340, 132, 18, 7), GOLD, line=3)
        p.solid(circle(150, 266, 14), GOLD, line=3)
    f.person("#FFFFFF", "#E8ECFA", GOLD[1], "#FFD2B0", front=front, hold=placed(things.bolt, -50, -120, 0.46))
    f.head("zeus", 0.98, 178)


def tile(p, figure):
    scenes.sky(p, "#4A7AE8", "#9FC8FF", "#FFF0D0")
    p.rays(256, 256, 440, "#FFFFFF", 0.34)
    for x in (46, 466): column(p, x, 40, 500, 90)
    p.draw(figure.still("cheering"), 10, 30, 1.26)


charm = symbols["laurel"]
