"""Thunder of Olympus: a terrace of marble above the clouds. Three gods bring a sky of their own."""
import random

import heads
import places
import scenes
import slots
import spooky
import things
from bingo import Look
from kit import *

folder = "slots/olympus"
look = Look("#6A4AE0", "{gold}", ink="#1A2050", frame=("#FFFFFF", "#D8E0FA", "#8A9AD8"), stud=GOLD, card=("#FFFFFF", "#DCE6FF"), panel=("#26307A", "#4A62C8"))
pictures = {"sky_hades": (2000, 1125), "sky_poseidon": (2000, 1125), "sky_zeus": (2000, 1125), "lamp": (150, 150), "lamp_lit": (150, 150), "meter": (240, 640), "pedestal": (440, 140), "frame": slots.SLICED, "free": (2000, 1125), "place_offer": PLACE}
MARBLE = ("#FFFFFF", "#DCE2F8", "#9AA8DC")


def column(p, x, top, foot, w, shade="#7A88C8"):
    """Of marble, with gold above and below."""
    p.add(rect(x - w * 0.36 - 6, top + 40, w * 0.72 + 12, foot - top - 70), p.ink, opacity=0.55)
    p.add(rect(x - w * 0.36, top + 40, w * 0.72, foot - top - 70), p.light("#FFFFFF", "#E4E0FA", "#9A90D8", across=True))
    for i in range(4): p.add(rect(x - w * 0.28 + i * w * 0.16, top + 44, w * 0.05, foot - top - 80), shade, opacity=0.4)
    for y, h, k, paint in ((top + 24, 24, 0.92, MARBLE), (top, 30, 1.14, GOLD), (foot - 44, 20, 0.9, GOLD), (foot - 26, 32, 1.14, MARBLE)): p.solid(rect(x - w * k / 2, y, w * k, h, 7), paint, line=5)


def bank(p, y, size, color, seed, count=8):
    """Clouds on which one could walk."""
    dice = random.Random(seed)
    for i in range(count):
        x, k = -60 + i * 2120 / (count - 1) + dice.uniform(-60, 60), size * dice.uniform(0.85, 1.2)
        for dx, dy, r in ((-110, 26, 84), (-40, -20, 100), (56, -8, 92), (130, 34, 74)):
            p.add(circle(x + dx * k, y + dy * k, r * k), [(color[0], 1), (color[1], 1), (color[2], 1)])
            p.add(circle(x + (dx - 14) * k, y + (dy - 22) * k, r * k * 0.62), "#FFFFFF", opacity=0.16)
    p.add(rect(-10, y + 70 * size, 2020, 1200), (color[2], tint(color[2], -20)))


def olympus(p, colors, sun, clouds, wild=None):
    """A terrace above the clouds: `clouds` are their colours, from what the sun reaches to what it doesn't."""
    scenes.sky(p, *colors)
    p.rays(1000, 470, 1300, sun, 0.4, 16)
    p.glow(1000, 470, 760, sun, 0.95)
    for x, y, size in ((250, 150, 2.3), (1620, 120, 2.6), (900, 60, 1.8), (1300, 250, 1.5), (560, 300, 1.3)): scenes.cloud(p, x, y, size, clouds[1], 0.85)
    if wild: wild(p)
    for x, y, w, h in ((440, 560, 250, 240), (1330, 540, 250, 260)):                          # far temples
        p.add(polygon((x - 24, y), (x + w / 2, y - 84), (x + w + 24, y)), (clouds[0], clouds[1])); p.add(rect(x - 10, y, w + 20, 18), GOLD[1])
        for i in range(5): p.add(rect(x + 4 + i * (w - 30) / 4, y + 18, 22, h), (clouds[0], clouds[1]))
    bank(p, 800, 1.2, clouds, 1); bank(p, 900, 1.5, (clouds[0], tint(clouds[1], 10), tint(clouds[2], -14)), 2, 7)
    for x in (90, 1910): column(p, x, 70, 990, 170)
    p.add(rect(-10, 976, 2020, 200), ("#FFFFFF", "#C8C0F0", "#7A6AC8")); p.add(rect(-10, 976, 2020, 12), GOLD[1])
    for i in range(9): p.add(polygon((i * 250, 988), (i * 250 + 120, 988), (i * 260 + 60, 1130), (i * 260 - 90, 1130)), "#5A4AA8", opacity=0.25)


def lightning(p, x, y, long, seed=1, width=9):
    """A stroke with its branches."""
    dice = random.Random(seed)
    points, at = [(x, y)], x
    while points[-1][1] < y + long:
        at += dice.uniform(-60, 60)
        points.append((at, points[-1][1] + dice.uniform(40, 76)))
    d = "M" + "L".join(f"{n(a)} {n(b)}" for a, b in points)
    for i in (2, 4):
        if i < len(points) - 1: a, b = points[i]; side = dice.choice((-1, 1)); d += f"M{n(a)} {n(b)}L{n(a + side * 60)} {n(b + 50)}L{n(a + side * 80)} {n(b + 120)}"
    p.glow(x, y + long * 0.5, long * 0.8, "#C8B8FF", 0.55)
    for paint, wide, opacity in (("#8A6AFF", width * 3.4, 0.35), ("#FFE98A", width * 1.7, 0.9), ("#FFFFFF", width * 0.8, 1)): p.add(path(d), "none", paint, wide, opacity)


def storm(p):
    for x, y, long, seed in ((330, 60, 430, 3), (1690, 90, 400, 8), (1150, 0, 190, 5)): lightning(p, x, y, long, seed)


def bolts(p):
    for x, y, long, seed in ((300, 40, 500, 2), (700, 0, 200, 4), (1420, 0, 240, 6), (1700, 60, 480, 7)): lightning(p, x, y, long, seed, 15)


def waves(p):
    for i in range(4): p.add(path(f"M-20 {520 + i * 60}" + "".join(f"q60 {-70 if j % 2 else -40} 120 0t120 0" for j in range(9)) + "V1145H-20Z"), ("#8FF0F0", "#1E8AB8"), opacity=0.35)


def flames(p):
    for i in range(15): spooky.flame(p, i * 146 + 20, 700 + (i % 3) * 30, 3.2 + i % 2)


def background(p): olympus(p, ("#101650", "#2A3496", "#7A62C8", "#FFB45A", "#FFE09A"), "#FFE09A", ("#FFF0D0", "#B094E8", "#3E3A9E"), storm)
def sky_hades(p): olympus(p, ("#1E0E3A", "#6A1E5A", "#F0503A"), "#FF9A4A", ("#FF9A8A", "#8A3A7A", "#3E1440"), flames)
def sky_poseidon(p): olympus(p, ("#0E4A7A", "#1FA8B8", "#BFF6F0"), "#DFFFFF", ("#FFFFFF", "#7FD8E8", "#1F7AA8"), waves)
def sky_zeus(p): olympus(p, ("#5A3AD0", "#FFA83A", "#FFF0A0"), "#FFFFFF", ("#FFFFFF", "#FFD98A", "#D88A4A"), bolts)


def rainbow(p):
    for i, color in enumerate(("#FF7A8A", "#FFB04A", "#FFE96A", "#7AE88A", "#6AC8FF", "#B88AFF")): p.add(path(f"M{130 + i * 34} 1000A{870 - i * 34} {800 - i * 34} 0 0 1 {1870 - i * 34} 1000"), "none", color, 36, 0.5)


def free(p): olympus(p, ("#2A7AF0", "#8AD0FF", "#FFF0C8"), "#FFFFFF", ("#FFFFFF", "#D8ECFF", "#8ABAF0"), rainbow)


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
    """A white horse with a golden mane, and its wing."""
    with p.joined():
        for a, b, c, d in ((238, 44, 176, 96), (246, 88, 186, 124), (240, 130, 184, 152), (222, 168, 176, 176)): p.solid(blob((130, 190), (c - 20, d - 26), (a, b, 1), (a - 8, b + 40), (160, 214)), GOLD)
    with p.joined():
        for x, y, r in ((150, 40, 20), (172, 66, 22), (186, 98, 23), (194, 134, 23), (196, 170, 22)): p.solid(circle(x, y, r), ("#FFF0A8", "#FFC93C", "#E08A24"))
        p.solid(polygon((118, 52), (132, 8), (152, 48)), ("#FFFFFF", "#D8D4F8"))
        p.solid(blob((126, 42), (82, 74), (34, 122), (28, 146), (46, 160), (92, 142), (104, 168), (72, 228, 1), (196, 228, 1), (192, 140), (166, 66)), ("#FFFFFF", "#F4F2FF", "#A8A0E0"))
        p.solid(blob((128, 30), (104, 48), (110, 78), (132, 60), (150, 34)), ("#FFF0A8", "#FFC93C", "#E08A24"))
    p.add(oval(102, 92, 11, 14), p.ink); p.add(circle(98, 87, 5), "#FFFFFF")
    p.add(circle(42, 134, 5), p.ink); p.add(path("M44 152Q62 152 74 142"), "none", p.ink, 5)


def nectar(p):
    """What the gods drink."""
    p.glow(120, 70, 100, "#FF9AF0", 0.6)
    with p.joined():
        for side in (-1, 1): p.limb([(120 + side * 64, 64), (120 + side * 104, 78), (120 + side * 56, 124)], 14, GOLD)
        p.solid(rect(106, 150, 28, 50), GOLD)
        p.solid(blob((62, 222, 1), (88, 196), (152, 196), (178, 222, 1)), GOLD)
        p.solid(path("M44 62Q52 166 120 166Q188 166 196 62Z"), GOLD, (path("M50 96Q120 116 190 96"), "#8A3FE0", 12))
        p.solid(oval(120, 62, 78, 22), ("#FF8AF0", "#C83AE0", "#7A1EA8"))
    p.sparks((120, 24, 20), (164, 40, 12), (70, 36, 10))


def vase(p):
    """Black, with figures in gold."""
    with p.joined():
        for side in (-1, 1): p.limb([(120 + side * 24, 52), (120 + side * 84, 66), (120 + side * 62, 116)], 13, ("#8A7AD8", "#3E2E8A", "#1E1450"))
        p.solid(blob((92, 30, 1), (98, 70), (46, 112), (70, 184), (98, 222, 1), (142, 222, 1), (170, 184), (194, 112), (142, 70), (148, 30, 1)), ("#6A5AC8", "#33267E", "#181048"),
            (rect(30, 112, 180, 10), GOLD[1]), (rect(30, 170, 180, 10), GOLD[1]), *((path(f"M{x} 160V134H{x + 18}V150H{x + 9}"), GOLD[0], 6) for x in range(50, 190, 27)))
        p.solid(rect(82, 18, 76, 22, 10), GOLD)
    p.shine(78, 110, 8, 18, 20)


def sandal(p):
    """Of the gods' messenger."""
    with p.at(150, 62, 1, 14), p.joined():
        for a, b in ((64, -40), (76, -8), (66, 22)): p.solid(blob((-10, 20, 1), (a - 34, b - 8), (a + 16, b - 18, 1), (a + 6, b + 16), (10, 40)), ("#FFFFFF", "#E4E0FF", "#A89AE8"))
    with p.joined():
        p.solid(blob((34, 206, 1), (20, 180), (70, 150), (112, 110), (124, 60, 1), (176, 60, 1), (188, 130), (190, 206, 1)), ("#FFD0A8", "#E8945A", "#A8542E"))
        for points in ([(40, 176), (96, 196)], [(76, 150), (132, 190)], [(110, 116), (184, 150)], [(122, 76), (182, 100)]): p.limb(points, 15, GOLD)
        p.solid(rounded(8, (16, 200), (200, 200), (200, 224), (16, 224)), GOLD)


def owl(p):
    """Athena's, on a silver coin."""
    with p.joined():
        p.solid(circle(120, 120, 104), SILVER)
        p.solid(circle(120, 120, 82), ("#A8B4E0", "#D8E0FA", "#FFFFFF"), rim=0.4)
    with p.joined():
        p.solid(blob((84, 72, 1), (120, 84), (156, 72, 1), (166, 120), (150, 176), (120, 190), (90, 176), (74, 120)), ("#FFF0B8", "#F0B84A", "#B8741E"),
            *((path(f"M{96 + i % 3 * 24 - i // 3 * 8} {146 + i // 3 * 16}q8 8 16 0"), "#9A5A1E", 5) for i in range(6)))
    for s in (-1, 1):
        p.solid(circle(120 + s * 21, 112, 21), "#FFFFFF", line=4, rim=0); p.add(circle(120 + s * 20, 113, 11), p.ink); p.add(circle(116 + s * 20, 108, 4), "#FFFFFF")
    p.solid(polygon((112, 124), (128, 124), (120, 142)), "#E8642E", line=3)


def god(name, color):
    """With the light that he brings."""
    def there(p):
        for r in (118, 96): p.glow(120, 116, r, color, 0.9)
        heads.draw(p, name)
    return there


def temple(p):
    p.glow(120, 130, 116, "#FFE9A0", 0.8)
    with p.joined():
        p.solid(polygon((14, 104), (120, 50), (226, 104)), MARBLE)
        p.solid(rect(22, 100, 196, 18, 4), MARBLE)
        for x in (34, 82, 130, 178): p.solid(rect(x, 116, 28, 78, 4), MARBLE)
        p.solid(rect(14, 190, 212, 24, 6), MARBLE)


def lamp(p):
    p.solid(circle(75, 75, 66), GOLD, line=6)
    p.solid(circle(75, 75, 52), ("#1A1050", "#3A2A8A"), line=5)
    with p.at(27, 23, 0.4): p.add(path("M130 10L50 130H110L90 230L190 96H128L150 10Z"), "#7A6AE0", opacity=0.6)


def lamp_lit(p):
    p.glow(75, 75, 74, "#FFF6B0", 1)
    p.solid(circle(75, 75, 62), ("#FFFFFF", "#FFE98A", "#FFB02E"), line=5)
    with p.at(21, 17, 0.45): things.bolt(p)


def meter(p):
    """An altar of three lamps."""
    with p.joined():
        p.solid(polygon((10, 96), (120, 30), (230, 96)), MARBLE); p.solid(rect(14, 92, 212, 26, 6), GOLD)
        p.solid(rect(30, 116, 180, 470, 8), ("#5A48C8", "#33267E", "#1E1458"))
        for x in (20, 190): p.solid(rect(x, 116, 30, 470, 6), MARBLE)
        p.solid(rect(8, 582, 224, 26, 6), GOLD); p.solid(rect(-2, 606, 244, 34, 8), MARBLE)
    p.solid(circle(120, 72, 15), GOLD, line=4)


def pedestal(p):
    """A cloud, for him alone."""
    with p.joined():
        for x, y, r in ((60, 100, 54), (380, 100, 54), (130, 74, 62), (310, 74, 62), (220, 66, 66)): p.solid(circle(x, y, r), ("#FFFFFF", "#E8D8FF", "#A88AE8"), line=7)
        p.solid(rect(30, 96, 380, 100, 40), ("#E8D8FF", "#B89AF0"), line=0, rim=0)


symbols = {"olive": olive, "nectar": nectar, "lyre": lyre, "vase": vase, "sandal": sandal, "owl": owl, "pegasus": pegasus, "hades": god("hades", "#FF6A2A"),
    "poseidon": god("poseidon", "#4FF0E8"), "zeus": god("zeus", "#FFE07A"), "temple": temple, "bolt": things.bolt}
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
        p.solid(rect(52, 56, 656, 96, 12), GOLD)
        p.solid(rect(70, 70, 620, 70, 8), ("#5A48C8", "#33207E", "#1E1058"), line=4)
    p.solid(circle(380, 36, 15), GOLD, line=4)


def figure(f):
    def front(p):
        p.solid(polygon((140, 256), (212, 256), (250, 392), (196, 392)), "#6A8AF0", line=3)
        p.solid(rect(124, 340, 132, 18, 7), GOLD, line=3)
        p.solid(circle(150, 266, 14), GOLD, line=3)
    f.person("#FFFFFF", "#E8ECFA", GOLD[1], "#FFD2B0", front=front, hold=placed(things.bolt, -50, -120, 0.46))
    f.head("zeus", 0.98, 178)


def tile(p, figure):
    scenes.sky(p, "#101650", "#4A3AB0", "#FFB45A")
    p.rays(256, 256, 440, "#FFE09A", 0.5)
    for x, seed in ((120, 3), (400, 8)): lightning(p, x, -10, 260, seed, 8)
    for x in (46, 466): column(p, x, 40, 500, 90)
    p.draw(figure.still("cheering"), 10, 30, 1.26)




def heaven(p):
    """The night sky of the gods."""
    dice = random.Random(5)
    for _ in range(22): p.add(circle(dice.uniform(14, 226), dice.uniform(0, 720), dice.choice((2, 3, 4))), "#FFFFFF", opacity=0.4)


slots.reels(globals(), ("#4A34B8", "#33228A", "#1E1260"), "#9A7AFF", GOLD, heaven)

charm = symbols["pegasus"]
