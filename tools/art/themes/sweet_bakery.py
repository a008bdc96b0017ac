"""Sweet Bakery: a shop full of cakes in the morning sun, and a cow who bakes them."""
import goods
import places
import scenes
import spooky
import things
from bingo import Look, biscuit
from kit import *

folder = "bingo/themes/sweet_bakery"
PINK, BERRY, CHOCO, CREAM, MINT = "#F58FB5", "#E0447E", "#7A4028", "#FFF4E0", "#7FD8C0"
WAFER = ("#FFE0A0", "#E8B060", "#B4763A")


def cherry(p, x, y, r=15):
    p.limb([(x + 2, y - r * 0.7), (x + r * 0.9, y - r * 1.9)], max(3, r * 0.24), "#4A8A2A", 2)
    p.solid(circle(x, y, r), "#E8203C", (circle(x - r * 0.3, y - r * 0.35, r * 0.25), "#FFFFFF"), line=4)


def cherry_stud(p, x, y): cherry(p, x, y + 4, 13)


def cream(p, width, y):
    with p.inside(rect(0, y - 11, width, 60)): icing(p, -6, y - 10, width + 12, 26, "#FFFFFF", 18, 2)


look = Look(BERRY, MINT, ink="#43182A", frame=("#FFE9C4", "#F0B878", "#B46A3A"), stud=cherry_stud, panel=("#6A2E2A", "#8A4438"), card=("#FFF0F4", "#FFC8DA"), cell=("#FFFFFF", "#FFFAF2", "#F4DCD0"),
    marked=("#FF9AC0", BERRY, "#A8245A"), missing=("#E8FFF6", "#B0F0DC", "#6CD0B4"), plate=("#A85A48", "#7A3A30"), shape=biscuit, trim=cream)


def icing(p, x, y, wide, deep, color=CREAM, drops=6, seed=1):
    """Cream that runs down from an edge."""
    d, step = f"M{x} {y}", wide / drops
    for i in range(drops):
        low = deep * (0.55 + 0.45 * ((i * 7 + seed * 3) % 5) / 4)
        d += f"Q{x + i * step:.0f} {y + low:.0f} {x + (i + 0.5) * step:.0f} {y + low:.0f}T{x + (i + 1) * step:.0f} {y + 6:.0f}"
    p.solid(path(d + f"V{y - 30}H{x}Z"), color, line=5)


def awning(p, y, high, colors, count=16):
    wide = p.width / count
    for i in range(count):
        p.solid(path(f"M{i * wide:.0f} {y}H{(i + 1) * wide:.0f}V{y + high}Q{(i + 0.5) * wide:.0f} {y + high * 1.5:.0f} {i * wide:.0f} {y + high}Z"), colors[i % 2], line=4)


def layers(p, x, y, wide, colors, high=46):
    """A cake of several floors; x, y is the middle of its foot."""
    with p.joined():
        for i, color in enumerate(colors):
            w = wide * (1 - i * 0.22)
            top = y - (i + 1) * high
            p.solid(rect(x - w / 2, top, w, high + 4, 10), color)
            icing(p, x - w / 2 + 2, top + 6, w - 4, high * 0.62, CREAM, max(3, int(w / 34)), i)
        cherry(p, x, y - len(colors) * high - 10, 14)


def background(p):
    scenes.sky(p, "#FFE6EE", "#FFD0DE", "#FFC0B0")
    for x in range(-60, 2060, 120): p.add(rect(x, 0, 60, 900), "#FFFFFF", opacity=0.28)       # wallpaper
    p.glow(1000, 380, 900, "#FFF6D8", 0.9)
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            p.solid(rect(30, 150, 320, 300, 150), ("#BFEAFF", "#E8F8FF", "#FFF6D8"), (circle(250, 260, 60), "#FFF0B0"), line=10)       # a window
            p.add(rect(184, 150, 12, 300), WAFER, look.ink, 4); p.add(rect(30, 300, 320, 12), WAFER, look.ink, 4)
            for y in (520, 740):
                p.add(rect(-20, y + 18, 420, 24), look.ink, opacity=0.2)
                p.solid(rect(-20, y, 410, 24, 8), WAFER, line=6)
            layers(p, 90, 520, 130, (PINK, MINT)); placed(goods.cupcake, 180, 410, 0.46)(p); placed(goods.donut, 290, 430, 0.4)(p)
            placed(goods.croissant, 30, 640, 0.44)(p); layers(p, 220, 740, 120, ("#C88AE0", PINK, "#FFD878"), 40); placed(goods.cupcake, 290, 638, 0.44)(p)
    p.solid(path("M0 900H2000V1125H0Z"), ("#B4684A", CHOCO, "#4A2018"), line=0)
    icing(p, -10, 900, 2020, 70, "#FFB8D0", 26, 2)
    awning(p, -10, 62, ("#FFFFFF", BERRY), 20)


def machine(p):
    """A bowl of dough between two walls of wafers, over which the balls hop; shelves on which they roll."""
    for flip in (False, True):
        with p.at(620, 0, flip=flip):
            with p.joined():
                p.solid(rect(146, 92, 462, 222, 40), look.frame)
            p.add(rect(160, 106, 434, 194, 28), ("#54221E", "#7A3A30"))
            p.solid(polygon((206, 190), (548, 208), (548, 224), (206, 206)), WAFER, line=5)        # rolls outwards...
            p.solid(polygon((150, 290), (594, 268), (594, 300), (150, 306)), WAFER, line=5)        # ...and back
            for i in range(8):                                       # the wall
                p.solid(rect(146 + (i % 2) * 3, 66 + i * 30, 40, 32, 7), WAFER, (rect(150, 76 + i * 30, 32, 4), "#B4763A"), line=5)
            icing(p, 142, 70, 50, 34, "#FFB8D0", 2, 1)
            cherry(p, 166, 44, 17)
    with p.joined(): p.solid(polygon((556, 262), (684, 262), (712, 326), (528, 326)), ("#FFFFFF", "#FFD0DE", BERRY))
    scenes.porthole(p, look, glass=("#FFF8E8", "#FFE0B0", "#E8A860"), lamps=14, rim=("#FFD8E6", PINK, "#C85A86"), colors=("#FFFFFF", "#FFF0A8", MINT))


def toque(p):
    """A baker's hat, around the middle of a head."""
    with p.joined():
        for x, y, r in ((-40, -106, 28), (40, -106, 28), (0, -118, 35)): p.solid(circle(x, y, r), "#FFFFFF")
        p.solid(rect(-52, -98, 104, 38, 12), "#FFFFFF", (rect(-52, -74, 104, 14), "#FFC8DA"))


def figure(f):
    f.person("#FFFFFF", CHOCO, BERRY, "#FFF4E0", sleeves="#FFB8D0", cuffs="#FFFFFF", front=apron, hold=placed(goods.cupcake, -44, -92, 0.38))
    f.head("cow", 1.08, 182, toque)


def apron(p):
    p.solid(even(190, (190, 292), (146, 300), (138, 376), (190, 390)), PINK, *((circle(x, y, 6), "#FFFFFF") for x, y in ((164, 320), (190, 338), (216, 320), (166, 358), (214, 358))), line=4)
    p.add(path("M150 300Q160 276 172 266M230 300Q220 276 208 266"), "none", PINK, 9)


# The cakes of the great tasting: whole, cut open, and how the cherries look that each of them brings.

def tart(p, body, cream, top):
    with p.joined():
        p.solid(path("M44 132L62 226Q130 246 198 226L216 132Z"), body, *((path(f"M{x} 130L{130 + (x - 130) * 0.78:.0f} 240"), tint(body, -30), 6) for x in range(58, 216, 24)))
        for x, y, r in ((76, 126, 38), (184, 126, 38), (130, 118, 50), (100, 84, 36), (160, 84, 36), (130, 56, 32)): p.solid(circle(x, y, r), cream)
        top(p)
    p.shine(88, 76, 7, 15, 34)


def berry(p): cherry(p, 130, 26, 20)
def star_top(p): p.solid(star(130, 26, 26, 5, 0.52, 0.14), GOLD)
def leaf_top(p): things.leaf(p, 130, 30, 0.6)


def cake_1(p): tart(p, BERRY, "#FFF4E0", berry)
def cake_2(p): tart(p, "#3AA890", "#FFB8D0", star_top)
def cake_3(p): tart(p, CHOCO, "#C8F0E4", berry)


def cut(p):
    """A cake that was opened: coins in its heart."""
    p.glow(130, 110, 130, "#FFE9A0", 0.9)
    for i, (x, y) in enumerate(((92, 92), (168, 92), (130, 72), (110, 116), (152, 116))): placed(things.coin, x - 30, y - 30, 0.25)(p)
    with p.joined():
        p.solid(path("M44 140L62 226Q130 246 198 226L216 140Q172 164 130 142Q88 164 44 140Z"), BERRY)
        p.solid(path("M40 146Q52 116 74 138Q96 116 112 142Q130 124 148 142Q166 116 188 138Q210 116 222 146Q176 178 130 156Q84 178 40 146Z"), CREAM)
    p.sparks((58, 46, 16), (206, 60, 14), (132, 22, 18))


def crumbs(p):
    """An empty form."""
    with p.joined(): p.solid(path("M44 150L62 226Q130 246 198 226L216 150Q130 176 44 150Z"), ("#E8C8B8", "#C8988A", "#8A5A50"))
    for x, y, r in ((100, 150, 7), (126, 162, 5), (150, 148, 6), (172, 158, 4)): p.add(circle(x, y, r), CHOCO)


def counter(p):
    """Where the cakes stand: the shop at night. A lit case in its middle, the oven still glows, the moon looks in."""
    p.add(rect(0, 0, 2000, 1125), ("#6A2244", "#A03E5E", "#C8606A"))
    for x in range(-60, 2060, 120): p.add(rect(x, 0, 60, 1125), "#FFFFFF", opacity=0.06)
    for row in range(5):                                             # tiles along the foot of the wall
        for i in range(21): p.add(rect(i * 100 - 48 * (row % 2), 700 + row * 62, 92, 54, 8), ("#FFE6DA", "#F8C8C8", "#FFD8B8")[(i * 2 + row) % 3], opacity=0.5)
    with places.niche(p, 140, 520, 230, 330, ("#1A1850", "#4A3A9A", "#D86AA0"), WAFER):
        scenes.stars(p, 3, 260, 420); scenes.moon(p, 150, 290, 46)
        for x, high in ((10, 90), (90, 140), (170, 110)): p.add(rect(x, 520 - high, 70, high), "#2A1A4A"); p.add(rect(x + 24, 540 - high, 20, 26, 4), "#FFD878")
    with p.inside(rect(1730, 130, 300, 600, 40)): places.bricks(p, ("#D87A5A", "#A84A3A", "#6A2428"), 130, 730, 54, 120)
    with places.niche(p, 1880, 560, 210, 250, ("#6A1428", "#A8281E", "#E8601E"), ("#E8A070", "#8A3A30")):
        for x, size in ((1810, 1.5), (1880, 2.1), (1950, 1.6)): spooky.flame(p, x, 540, size)
    for x in (1800, 1890): placed(goods.croissant, x - 40, 585, 0.46)(p)
    p.glow(1880, 470, 380, "#FFB05A", 0.5)
    with p.joined():                                                 # the case
        p.solid(rect(262, 214, 1476, 720, 46), WAFER)
        for x in (300, 1700): p.solid(rect(x - 22, 920, 44, 80, 12), CHOCO)
    p.add(rect(290, 242, 1420, 664, 28), look.ink); p.add(rect(297, 249, 1406, 650, 23), ("#FFF6DE", "#FFE0C8", "#F4B8B0"))
    with p.inside(rect(297, 249, 1406, 650, 23)):
        for i in range(18): p.add(circle(340 + i * 78, 249, 34), "#FFFFFF", opacity=0.75)         # lace
        for x in (430, 1000, 1570): p.glow(x, 300, 420, "#FFFFFF", 0.6)
        for x in (420, 900, 1380): p.add(polygon((x, 249), (x + 120, 249), (x - 100, 900), (x - 220, 900)), "#FFFFFF", opacity=0.16)
    for x in (300, 1700): cherry(p, x, 226, 24)
    for x, color in ((34, PINK), (112, MINT), (190, "#FFD878")):      # jars full of sweets
        p.solid(rect(x, 590, 66, 100, 18), [("#FFFFFF", 0.5), ("#FFFFFF", 0.25)], line=4)
        for i in range(9): p.solid(circle(x + 15 + i % 3 * 18, 676 - i // 3 * 18, 9), color, line=2)
        p.solid(rect(x + 6, 574, 54, 20, 7), BERRY, line=4)
    p.solid(rect(-10, 690, 262, 24, 8), WAFER, line=5)
    for x in (560, 1440): places.lamp(p, x, 60, "#FFE8B0", BERRY, 300)
    awning(p, -10, 46, ("#FFFFFF", BERRY), 20)
    p.solid(path("M0 985H2000V1125H0Z"), ("#B4684A", CHOCO, "#4A2018"), line=0)
    icing(p, -10, 985, 2020, 60, "#FFB8D0", 26, 2)
    places.edges(p, 0.35)


def shelf(p):
    """Glass, on two golden feet, with lace."""
    for x in range(20, 1540, 40): p.add(circle(x, 44, 22), "#FFFFFF", look.ink, 4)
    p.solid(rect(6, 8, 1548, 34, 16), ("#FFFFFF", "#FFE0EC", "#F0A8C4"), line=6)


def one_cherry(p): p.draw(fitted(things.cherry, 120, 120, 4))


def spoon(p):
    """It brings the bought balls."""
    p.limb([(52, 116), (250, 60)], 20, WAFER[1])
    p.solid(oval(64, 110, 48, 32), WAFER, (oval(64, 104, 33, 18), [("#7A4028", 0.5), ("#7A4028", 0.3)]), turn=(-16, 64, 110))


def tower_cake(p):
    """The wedding cake of a great win."""
    p.glow(450, 480, 450, "#FFE0EC", 0.9)
    with p.joined():
        for i, (wide, color) in enumerate(((760, PINK), (580, MINT), (410, "#FFD878"), (250, "#C88AE0"))):
            top = 700 - i * 150
            p.solid(rect(450 - wide / 2, top, wide, 156, 34), color, *((circle(450 - wide / 2 + 40 + k * 60, top + 110, 12), "#FFFFFF") for k in range(int((wide - 50) / 60))))
            icing(p, 450 - wide / 2 + 6, top + 20, wide - 12, 70, "#FFFFFF", int(wide / 62), i)
        for x in (90, 230, 670, 810): cherry(p, x, 680, 26)
        for x in (200, 320, 580, 700): cherry(p, x, 532, 22)
        cherry(p, 450, 226, 40)
    p.solid(oval(450, 868, 420, 26), ("#FFFFFF", "#FFE0EC", "#D88AA8"), line=8)


def banner(p):
    p.add(rect(0, 40, 1200, 200), look.ink)
    p.add(rect(0, 50, 1200, 180), ("#FFB8D0", BERRY, "#A8245A"))
    icing(p, -10, 46, 1220, 44, "#FFFFFF", 22, 3)
    for x in range(20, 1200, 40): p.add(circle(x, 232, 20), "#FFFFFF", look.ink, 4)


pictures = {"cake_1": (260, 260), "cake_2": (260, 260), "cake_3": (260, 260), "cut": (260, 260), "crumbs": (260, 260), "counter": (2000, 1125), "shelf": (1560, 80), "one_cherry": (120, 120),
    "spoon": (290, 160), "tower_cake": (900, 900), "banner": (1200, 280)}


def tile(p, figure):
    scenes.sky(p, "#FFE6EE", "#FFB8D0", "#F07AAE")
    p.rays(256, 250, 440, "#FFFFFF", 0.5)
    layers(p, 84, 470, 150, (BERRY, MINT, "#FFD878"), 60); layers(p, 438, 470, 140, ("#C88AE0", "#FFD878"), 60)
    p.draw(figure.still("happy"), -24, 30, 1.44)


charm = goods.cupcake
