"""Paris Live: the city in the last light, a tower full of lamps, a street market, and a black cat in a beret who knows where everything is."""
import goods
import rooms
import scenes
import things
from bingo import Look, frame
from kit import *

folder = "multibingo/paris"
look = Look("#D84A78", "#4A7AD8", ink="#1E1648", panel=("#34307E", "#1E1A54"), plate=("#5450B0", "#332E80"))
CRUST, GREENS, LAMP = goods.CRUST, goods.GREENS, "#FFE9A8"
STRIPES = "#D8405E", "#FFF6EC"


def tower(p, x, foot, height, lamps=True, iron=("#F8C070", "#C87A48", "#7A3E5A")):
    """In a box of 400 by 860."""
    with p.at(x - 200 * height / 860, foot - height, height / 860):
        parts = (path("M0 860C66 770 108 690 122 600H278C292 690 334 770 400 860H306C296 780 258 728 200 728C142 728 104 780 94 860Z"),
                 path("M128 600C150 520 162 450 168 400H232C238 450 250 520 272 600H226C220 540 210 500 200 480C190 500 180 540 174 600Z"),
                 path("M170 400C186 280 194 160 196 30H204C206 160 214 280 230 400Z"))
        for part in parts:
            p.add(part, "none", look.ink, 12, 0.5)
            with p.inside(part):
                p.add(rect(0, 0, 400, 860), iron)
                for i in range(34): p.add(path(f"M0 {i * 34 - 130}L400 {i * 34 + 90}M400 {i * 34 - 130}L0 {i * 34 + 90}"), "none", "#5A2A4E", 3, 0.4)
                p.add(rect(0, 0, 200, 860), [("#FFFFFF", 0.16), ("#FFFFFF", 0.02)])
        for y, w, h in ((588, 182, 24), (390, 92, 18), (118, 36, 12)):
            p.add(rect(200 - w / 2 - 4, y - 4, w + 8, h + 8, 6), look.ink, opacity=0.6)
            p.add(rect(200 - w / 2, y, w, h, 5), ("#FFE0A0", "#D88A50"))
        if not lamps: return
        for t in range(15):
            k = t / 14
            for side in (-1, 1):
                half = 4 + 30 * k ** 1.4 if t < 7 else 18 + 180 * ((k - 0.45) / 0.55) ** 1.7
                a, b = 200 + side * half, 40 + 810 * k
                p.glow(a, b, 26, LAMP, 0.7)
                p.add(circle(a, b, 5), "#FFFFFF")
        p.glow(200, 26, 60, "#FFFFFF", 0.9)


def house(p, x, w, h, wall, seed, foot=980):
    """With a mansard roof, chimneys and balconies."""
    top = foot - h
    p.add(path(f"M{x - 8} {top}L{x + 22} {top - 92}H{x + w - 22}L{x + w + 8} {top}Z"), ("#7A86C0", "#4A5090"))
    for i in range(3): p.add(rect(x + 36 + i * (w - 90) / 2, top - 124, 18, 40, 4), "#B05A5A")
    p.add(rect(x, top, w, h + 160), (wall, tint(wall, -30)))
    p.add(rect(x - 10, top - 6, w + 20, 14, 4), tint(wall, 30))
    columns = max(int(w / 74), 2)
    for c in range(columns):
        wx = x + w * (c + 0.5) / columns
        p.add(path(f"M{wx - 15} {top - 22}V{top - 56}A15 15 0 0 1 {wx + 15} {top - 56}V{top - 22}Z"), ("#FFF0B8", "#FFC060"))
        for row in range(int(h / 96) + 1):
            wy, lit_window = top + 26 + row * 96, (c * 5 + row * 3 + seed) % 4
            if lit_window: p.glow(wx, wy + 30, 44, "#FFD080", 0.35)
            p.add(rect(wx - 17, wy, 34, 58, 5), ("#FFF2C0", "#FFB850") if lit_window else ("#5A5AA0", "#3A3A78"))
            p.add(path(f"M{wx} {wy}V{wy + 58}"), "none", tint(wall, -40), 3, 0.6)
            p.add(path(f"M{wx - 24} {wy + 44}H{wx + 24}M{wx - 24} {wy + 58}H{wx + 24}" + "".join(f"M{wx - 20 + i * 10} {wy + 44}V{wy + 58}" for i in range(5))), "none", look.ink, 3, 0.6)


def background(p):
    scenes.sky(p, "#1C1A5E", "#4A3A9E", "#B0589E", "#F08A8A", "#FFC890")
    scenes.stars(p, 7, 80, 420)
    scenes.moon(p, 700, 190, 46)
    for x, y, s in ((560, 330, 1.3), (1420, 250, 1.6), (1760, 380, 1.2), (240, 260, 1.4)): scenes.cloud(p, x, y, s, "#FFB8C8", 0.35)
    p.glow(1066, 760, 820, "#FFD8A0", 0.6)
    scenes.hills(p, 800, 60, ("#8A5A9E", "#6A4A8E"), 5, False, 9)
    p.glow(1066, 560, 480, "#FFC870", 0.45)
    tower(p, 1066, 960, 900)
    for x, w, h, wall, seed in ((-20, 250, 420, "#D8A898", 1), (230, 210, 340, "#C898B0", 2), (440, 230, 260, "#E0B090", 3),
                                (1420, 220, 270, "#D8A0A0", 2), (1640, 200, 350, "#E0B898", 0), (1840, 220, 430, "#C898B8", 1)): house(p, x, w, h, wall, seed)
    p.add(rect(0, 960, 2000, 200), ("#5A4A9E", "#2A2464"))                       # the river, and what it mirrors
    for i in range(46): p.add(oval((i * 331) % 2000, 976 + (i * 53) % 140, 50 + i % 5 * 16, 3.5), (LAMP, "#FF9AB0", "#FFFFFF")[i % 3], opacity=0.3)
    p.glow(1066, 1040, 300, "#FFC870", 0.5)
    p.add(rect(0, 946, 2000, 20, 4), ("#E0C8D0", "#8A6AA0"))
    for x in (120, 620, 1500, 1900):                                             # street lamps
        p.add(rect(x - 6, 760, 12, 196, 4), look.ink)
        p.glow(x, 744, 110, LAMP, 0.8)
        p.add(circle(x, 744, 20), ("#FFFFFF", LAMP))
        p.add(path(f"M{x - 24} 766H{x + 24}"), "none", look.ink, 8)
    scenes.bulbs(p, (0, 120), (700, 150), 60, 13); scenes.bulbs(p, (1420, 150), (2000, 120), 50, 11)


def figure(f):
    def stripes(p):
        for i in range(6): p.add(path(f"M{190 - 56 - i % 2 * 3} {284 + i * 18}Q190 {292 + i * 18} {190 + 56 + i % 2 * 3} {284 + i * 18}"), "none", "#3A5AC8", 7)
        p.solid(blob((140, 262), (190, 282), (240, 262), (232, 292), (190, 304), (148, 292)), "{stop}", line=4)
        p.solid(blob((210, 286, 1), (236, 330), (216, 344, 1), (196, 296)), "{stop}", line=4)
    f.person("#FFFFFF", "#2E3A8A", "#3A2430", "#FFFFFF", front=stripes, hold=placed(baguette, -70, -92, 0.66, -17))
    f.head("black_cat", on=beret)


def tile(p, figure):
    scenes.sky(p, "#3A2E8E", "#C0609E", "#FFC890"); scenes.stars(p, 5, 24, 180)
    p.glow(400, 260, 240, "#FFD8A0", 0.8)
    tower(p, 400, 520, 500)
    p.draw(figure.still("cheering"), -78, 44, 1.44)


def beret(p):
    with p.joined():
        p.solid(blob((-84, -58, 1), (-104, -104), (-30, -132), (70, -124), (104, -84), (70, -56, 1), (0, -72)), "{stop}", (oval(-20, -112, 44, 12), "#FF8A8A"))
        p.solid(rect(-4, -142, 10, 20, 5), "{stop}", line=4)


# What can be bought

def macaron(color, cream="#FFF6E0"):
    def draw(p):
        p.ground(120, 208, 90)
        with p.joined():
            p.solid(rect(46, 110, 148, 48, 20), cream)
            for y, way in ((118, -1), (148, 1)):                                 # two shells, each with its frilled foot
                p.solid(blob((22, y, 1), (34, y + way * 54), (120, y + way * 72), (206, y + way * 54), (218, y, 1)), color)
                for i in range(13): p.solid(circle(32 + i * 14.7, y, 11), tint(color, 22), line=2, rim=0.4)
        p.shine(84, 68, 26, 9, -14)
    return draw


def cheese(p):
    with p.joined():
        p.solid(polygon((18, 150), (148, 58), (222, 112), (222, 150)), "#FFE27A")
        p.solid(polygon((18, 150), (222, 150), (222, 214), (18, 204)), "#FFC638", *((oval(x, y, rx, ry), "#D88A1E") for x, y, rx, ry in ((66, 180, 17, 12), (124, 170, 12, 9), (172, 190, 20, 13))))
    p.shine(140, 90, 28, 8, -34, 0.6)


def perfume(p):
    with p.joined():
        p.solid(rect(96, 34, 48, 44, 10), GOLD)
        p.solid(rect(104, 72, 32, 26), "#FFFFFF")
        p.solid(rect(46, 92, 148, 128, 34), "#FF9AC8", (rect(46, 140, 148, 90), "#E85AA0"))
        p.solid(circle(30, 70, 22), "{stop}", line=5)
    p.add(path("M50 68H96"), "none", p.ink, 7)
    p.solid(heart(120, 160, 26), "#FFFFFF", line=4)
    p.shine(72, 120, 10, 22, 0)


def scent(p): p.solid(drop(48, 56, 30), ("#FFD0E8", "#F070B0"), line=5); p.shine(40, 54, 5, 10, 20)


def painting(p):
    p.solid(rect(20, 36, 200, 168, 12), GOLD)
    p.add(rect(42, 58, 156, 124, 4), p.ink)
    with p.inside(rect(46, 62, 148, 116, 3)):
        p.add(rect(40, 56, 160, 130), ("#6A8AF0", "#F0A8C8", "#FFE0A0"))
        p.add(circle(160, 88, 14), "#FFF6C8")
        p.add(blob((40, 150), (90, 120), (140, 146), (200, 124), (200, 190, 1), (40, 190, 1)), "#5AB878")
        p.add(path("M94 178L110 84L126 178"), "none", "#5A3A6A", 8)


def bag(p):
    p.add(path("M84 84C84 30 156 30 156 84"), "none", p.ink, 18); p.add(path("M84 84C84 30 156 30 156 84"), "none", GOLD[1], 8)
    p.solid(rect(40, 78, 160, 138, 12), "{stop}", *((rect(x, 70, 18, 160), "#FFFFFF") for x in (58, 112, 166)))
    p.solid(circle(120, 148, 34), "#FFFFFF", line=5)
    p.solid(star(120, 149, 22, 5, 0.5, 0.1), GOLD, line=3)


def wine(p):
    with p.joined():
        p.solid(path("M70 222V110C70 92 88 84 88 66V26H120V66C120 84 138 92 138 110V222Z"), "#3E7A4A", (rect(70, 136, 70, 54), "#FFF0D0"), (rect(80, 20, 50, 32), "{stop}"))
    p.solid(star(104, 163, 15, 5, 0.5, 0.1), "{stop}", line=0)
    with p.joined():
        p.solid(rect(176, 160, 10, 54), SILVER)
        p.solid(oval(181, 216, 30, 8), SILVER)
        p.solid(blob((146, 96, 1), (148, 150), (181, 172), (214, 150), (216, 96, 1)), "#F4F0FF", (rect(140, 118, 90, 70), "#B01E48"))
    p.shine(84, 130, 5, 34, 0, 0.6)


def baguette(p):
    with p.at(120, 120, 1, -38):
        p.solid(rect(-112, -30, 224, 60, 30), CRUST)
        for x in (-70, -30, 10, 50, 88): p.add(path(f"M{x - 16} 16Q{x - 6} -4 {x + 14} -18"), "none", "#FFF0C0", 10)


def sandwich(p):
    with p.joined():
        p.solid(blob((18, 176, 1), (24, 208), (120, 216), (216, 208), (222, 176, 1)), CRUST)
        p.solid(rect(20, 156, 200, 24, 10), "#FF9A9A")
        p.solid(blob((10, 148), (120, 138), (230, 148), (208, 172), (176, 158), (146, 174), (112, 158), (76, 174), (40, 158)), GREENS)
        p.solid(rect(20, 126, 200, 20, 8), "#FFD84A")
        p.solid(blob((18, 130, 1), (26, 74), (120, 56), (214, 74), (222, 130, 1)), CRUST, *((path(f"M{x} 106Q{x + 12} 84 {x + 34} 78"), "#FFF0C0", 8) for x in (50, 98, 146)))
    p.add(path("M120 20V66"), "none", p.ink, 12); p.add(path("M120 20V66"), "none", "#FFE0A0", 5)
    p.solid(polygon((122, 14), (176, 28), (122, 44)), "{stop}", line=4)


ITEMS = {"mint": macaron("#7FE0B8"), "lemon": macaron("#FFE04A"), "vanilla": macaron("#F8E0B8", "#C87A4A"), "cheese": cheese, "perfume": perfume, "croissant": goods.croissant,
         "painting": painting, "lafayette": bag, "wine": wine, "baguette": baguette, "sandwich": sandwich}
for name, draw in ITEMS.items(): globals()[name] = lambda p, draw=draw: p.draw(fitted(draw, 160, 160, ink=look.ink))


def rose(p):
    with p.joined():
        p.limb([(120, 120), (126, 176), (116, 232)], 12, GREENS)
        p.solid(blob((122, 190, 1), (150, 150), (206, 148, 1), (180, 190)), GREENS)
    with p.joined():
        p.solid(circle(120, 82, 70), "{stop}")
        p.solid(blob((52, 92), (84, 58, 1), (120, 96), (156, 58, 1), (188, 92), (166, 146), (120, 156), (74, 146)), "#FF7A92")


# In the middle of each card

def center(draw):
    def disc(p):
        p.add(circle(48, 48, 44), [("#FFFFFF", 0.95), ("#FFFFFF", 0.75)])
        p.draw(fitted(draw, 92, 92, ink=look.ink), 2, 2)
    return disc


def hat(p):
    with p.at(120, 240, 1.2): beret(p)


def small_tower(p):
    with p.joined():
        p.solid(path("M28 236C66 190 92 130 108 12H132C148 130 174 190 212 236H158C152 196 88 196 82 236Z"), GOLD)
        for y, w in ((94, 58), (150, 96)): p.solid(rect(120 - w / 2, y, w, 18, 6), "{amber}")


CENTERS = {"center_tower": small_tower, "center_balloon": goods.balloon, "center_rose": rose, "center_beret": hat}
for name, draw in CENTERS.items(): globals()[name] = center(draw)

pictures = {name: (160, 160) for name in ITEMS} | {name: (96, 96) for name in CENTERS} | {"scent": (96, 96), "buy_card": (150, 170), "awning_card": (700, 500, "60 96 60 44"), "shutter": (700, 500, "80 80 80 80"),
    "stall": (340, 440, "48 80 48 48"), "fog": (620, 360), "lights": (520, 900), "treasure": (160, 160),
    **{f"lesson_{name}": rooms.LESSON for name in ("marks", "market", "treasure")}}


def awning(p, width, height, deep=16):
    """The striped roof over a street stall."""
    step = 50 if width > 500 else 34
    count = round((width - 8) / step)
    step = (width - 8) / count
    for i in range(count):
        x = 4 + i * step
        p.solid(path(f"M{n(x)} 6H{n(x + step)}V{height - deep}A{n(step / 2)} {deep} 0 0 1 {n(x)} {height - deep}Z"), STRIPES[i % 2], line=3, rim=0.6)
    p.add(rect(4, 4, width - 8, 12, 6), ("#FFFFFF", "#FFD0D8"), opacity=0.5)


def awning_card(p):
    p.draw(frame(look, 700, 500, "44 96 44 44", look.card))
    awning(p, 700, 66)


def stall(p):
    p.draw(frame(look, 340, 440, "44 80 44 44", look.panel))
    awning(p, 340, 44, 12)


def shutter(p):
    """A card that is out of the game."""
    p.solid(rect(14, 14, 672, 472, 24), "#5A78B8")
    for side in (34, 360):
        p.solid(rect(side, 40, 306, 420, 12), "#4A66A8", line=4)
        for y in range(60, 440, 30): p.add(rect(side + 18, y, 270, 17, 6), ("#7A98D8", "#5272B4"))


def fog(p):
    for x, y, r in ((110, 210, 106), (220, 160, 150), (350, 156, 150), (480, 190, 130), (300, 220, 136), (410, 226, 130)):
        p.glow(x, y, r, "#FFFFFF", 1)
        p.glow(x, y, r * 0.8, "#F4E8FF", 1)


def lights(p): tower(p, 260, 890, 860, iron=("#FFE9A8", "#FFC050", "#E8783A"))


def treasure(p):
    p.draw(fitted(things.chest, 160, 160, ink=look.ink))


def buy_card(p): p.draw(rooms.small_card(look, 5, 5))


# The tutorial

def evening(p):
    scenes.sky(p, "#2A2472", "#8A4A9E", "#F08A8A", "#FFC890"); scenes.stars(p, 4, 30, 200)


def lesson_marks(p):
    """Balls come, and their numbers are marked."""
    def scene():
        evening(p)
        for x, w, h, wall, seed in ((-30, 220, 200, "#D8A898", 1), (200, 200, 150, "#C898B0", 2), (860, 220, 190, "#E0B098", 3)): house(p, x, w, h, wall, seed, 470)
        p.draw(rooms.played_card(look, {1, 6, 10, 11, 13, 20}), 560, 26)
        for number, x, y, r, color in ((18, 90, 80, 38, "#9A6BFF"), (22, 200, 74, 44, "{go}"), (52, 330, 96, 62, "{stop}")): rooms.ball(p, number, x, y, r, color)
        p.draw(rooms.host(globals(), "happy"), 250, 146, 0.74)
    rooms.lesson(p, scene)


def lesson_market(p):
    """A stall with all that helps."""
    def scene():
        evening(p)
        for x, w, h, wall, seed in ((-30, 200, 250, "#C898B0", 2), (860, 220, 250, "#D8A898", 1)): house(p, x, w, h, wall, seed, 470)
        for x in (180, 840): p.solid(rect(x, 70, 20, 400, 6), WOOD, line=5)
        p.add(rect(200, 100, 640, 200), ("#5A3A7E", "#3A2460"), opacity=0.8)
        with p.at(150, 30, 1.06): awning(p, 700, 96, 22)
        for x, name in ((216, "mint"), (338, "perfume"), (460, "croissant"), (582, "cheese"), (704, "sandwich")): p.fit(fitted(ITEMS[name], ink=look.ink), x, 176, 118, 118)
        p.solid(rect(160, 292, 720, 200, 12), WOOD, (rect(160, 292, 720, 26), "#FFE0A0"), line=6)
        p.draw(rooms.host(globals(), "cheering"), 20, 150, 0.74)
    rooms.lesson(p, scene)


def lesson_treasure(p):
    """Cards with a bingo look for the treasure."""
    def scene():
        evening(p)
        p.glow(300, 250, 420, "#FFE0A0", 0.8); p.rays(300, 330, 460, "#FFFFFF", 0.4)
        tower(p, 300, 470, 450)
        p.fit(fitted(things.chest, ink=look.ink), 190, 248, 220, 210)
        golden = {1, 3, 5, 6, 7, 8, 9, 10, 11, 13, 14, 16, 17, 18, 22}            # a heart
        p.draw(rooms.played_card(look, {1, 5, 6, 9, 13, 17}, golden), 560, 26)
    rooms.lesson(p, scene)
