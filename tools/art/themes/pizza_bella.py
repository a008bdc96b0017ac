"""Pizza Bella: an Italian square on a warm evening, the oven is hot, and the chef rings the bell."""
import goods
import places
import rims
import scenes
import things
from bingo import Look
from kit import *
from letters import word

folder = "bingo/themes/pizza_bella"
GREEN, TOMATO, CREAM, WALL = "#3E9B4F", "#E8442E", "#FFF3D8", ("#FFD28A", "#F0A04E", "#C8703A")
DOUGH = ("#FFE6B0", "#F2BC6A", "#C07A3A")


def slice_stud(p, x, y): p.solid(circle(x, y, 11), TOMATO, line=4); p.add(circle(x - 3, y - 3, 3), "#FF9A7A")


look = Look(GREEN, TOMATO, ink="#3A1428", frame=("#FFF3D8", "#F2C07A", "#B8703A"), stud=slice_stud, panel=("#8A2A2E", "#5E1428"), card=("#FFFBEE", "#FBE6BE"),
    cell=("#FFFFFF", "#FFF9EC", "#F0DCBA"), marked=("#8FE07A", "#4AB452", "#2A7E42"), missing=("#FFF0B8", "#FFCB5A", "#FF9A3A"), won=("#FFE08A", "#FF8A3A", "#E8442E"),
    plate=("#B83A36", "#84202E"), rounds=26, rim=rims.awning(GREEN, CREAM, TOMATO, CREAM))
pictures = {"wheel": (520, 520), "wheel_pin": (90, 130), "bell": (240, 240), "small_bell": (84, 84), "won_tile": (110, 66), "splash": (240, 240), "kitchen": PLACE, "oven": PLACE,
    "plate": (260, 260), "cloche": (260, 230), "box": (240, 210), "lid": (250, 110), "belt": (1500, 90), "roller": (120, 120)} | {
    name: (200, 200) for name in ("knife", "scissors", "clock", "ketchup", "cheese", "vegetables")} | {
    f"pizza_{i}": (560, 560) for i in range(4)} | {"banner": (2200, 300)}


def house(p, x, y, w, h, paint, windows):
    p.solid(rect(x, y, w, h, 6), paint, line=5)
    p.solid(polygon((x - 16, y + 6), (x + w + 16, y + 6), (x + w - 14, y - 40), (x + 14, y - 40)), ("#E88A5A", "#B84E36"), line=5)
    for i in range(windows):
        at = x + w * (i + 0.5) / windows
        for top in (y + 50, y + 200):
            p.add(rect(at - 25, top, 50, 84, 22), ("#FFF3B0", "#FFC85A")); p.add(path(f"M{n(at)} {top}v84M{n(at - 25)} {top + 42}h50"), "none", "#9A5A2C", 5)
            for side in (-1, 1): p.solid(rect(at + side * 42 - 15, top - 2, 30, 88, 4), GREEN, *((rect(at + side * 42 - 11, top + 8 + k * 14, 22, 4), "#1E5A36") for k in range(6)), line=4)


def awning(p, x, y, w, high=90, colors=(GREEN, CREAM, TOMATO, CREAM)):
    count = round(w / 60)
    with p.joined():
        for i in range(count):
            a = x + w * i / count
            p.solid(path(f"M{n(a)} {y}h{n(w / count)}v{high}a{n(w / count / 2)} 26 0 0 1 {n(-w / count)} 0Z"), colors[i % len(colors)], line=4)
        p.solid(rect(x - 8, y - 16, w + 16, 24, 8), WOOD, line=5)


def square(p, ground=760):
    scenes.sky(p, "#5A3A9A", "#E8607A", "#FFA05A", "#FFD890")
    scenes.hills(p, 560, 170, ("#B8607A", "#8A4070"), 5, False, 7)
    p.glow(1000, 460, 640, "#FFE8A8", 0.8)
    with p.joined():                                                # a bell tower
        p.solid(rect(935, 130, 130, 500, 4), ("#FFDCA0", "#E09A5A"), line=5); p.solid(polygon((916, 136), (1084, 136), (1000, 40)), ("#E88A5A", "#B84E36"), line=5)
        p.add(rect(962, 170, 76, 110, 36), look.ink)
        placed(things.bell, 965, 186, 0.29)(p)
    house(p, -40, 210, 330, 600, WALL, 2); house(p, 300, 330, 250, 480, ("#FFB8A0", "#E87A6A"), 2)
    house(p, 1710, 210, 330, 600, WALL, 2); house(p, 1450, 330, 250, 480, ("#FFE8B0", "#E8B86A"), 2)
    p.add(rect(0, ground, 2000, 400), ("#E0A878", "#A8624E", "#6A3044"))
    for row in range(8):
        y = ground + 14 + row * row * 6 + row * 12
        for i in range(-1, 2000 // (70 + row * 14) + 2): p.add(oval(i * (70 + row * 14) + row % 2 * 40, y, 30 + row * 6, 5 + row * 2.2), "#FFE0B0", opacity=0.16)


def background(p):
    square(p)
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            awning(p, -20, 600, 420)
            with p.joined(): p.solid(rect(40, 920, 260, 24, 10), CREAM, line=5); p.limb([(170, 944), (170, 1110)], 20, WOOD, 5)
            p.solid(polygon((50, 934), (290, 934), (270, 1010), (230, 960), (180, 1014), (120, 962), (74, 1008)), TOMATO, *((rect(x, 920, 16, 100), CREAM) for x in range(60, 300, 36)), line=4)
            placed(goods.pizza, 96, 812, 0.62)(p)
            with p.joined(): p.solid(rect(354, 890, 80, 190, 12), ("#E88A5A", "#A84A36"), line=5)
            for x, y, r in ((394, 840, 70), (350, 880, 46), (438, 880, 46)): p.solid(circle(x, y, r), ("#6AC86A", "#2F8A4A"), line=4)
            for x, y in ((360, 820), (410, 800), (430, 856), (384, 870)): p.solid(circle(x, y, 13), TOMATO, line=3)
    scenes.bulbs(p, (-20, 120), (1000, 60), 90, 15, ("#FFF0B0", "#FFD06A"), 12); scenes.bulbs(p, (1000, 60), (2020, 120), 90, 15, ("#FFD06A", "#FFF0B0"), 12)


def machine(p):
    """The oven: the balls come out of its round mouth."""
    def counter(p): p.solid(rect(132, 112, 466, 190, 30), ("#FFF3D8", "#E8A860", "#A85A36"), *((rect(132 + i * 52, 292, 26, 10), TOMATO) for i in range(9)), line=6)
    scenes.rails(p, look, counter, ("#4A1428", "#7E2E2E"))
    with p.joined():
        p.solid(path("M478 310V150A142 150 0 0 1 762 150V310Z"), ("#F0A070", "#C8603E", "#8A3430"))
        for i in range(9):
            a, b = around(620, 155, 128, 16, math.pi / 16)[i - 4]
            p.add(circle(a, b, 8), "#FFD8A8", opacity=0.6)
    scenes.porthole(p, look, r=124, lamps=0, glass=("#FFE08A", "#FF7A2E", "#9A1E2E"), rim=look.frame)


def apron(p):
    p.solid(polygon((148, 268), (232, 268), (214, 300), (190, 288), (166, 300)), TOMATO, line=4)
    p.solid(blob((150, 320, 1), (230, 320, 1), (240, 392), (140, 392)), "#FFFFFF", line=4); p.add(rect(164, 346, 52, 8, 4), TOMATO); p.add(rect(164, 332, 52, 8, 4), GREEN)


def hand_bell(p):
    with p.at(0, -14, 0.46, 160):
        p.limb([(0, 4), (0, 70)], 22, WOOD, 8)
        with p.at(-120, -214): things.bell(p)


def figure(f):
    f.person("#FFFFFF", "#3A4A6A", "#2A1A2E", "#FFD2B0", cuffs=TOMATO, front=apron, hold=hand_bell)
    f.head("chef", 0.98, 176)


charm = goods.pizza


def tile(p, figure):
    scenes.sky(p, "#E8607A", "#FFA05A", "#FFD890")
    p.rays(256, 230, 420, "#FFF3C8", 0.5)
    house(p, -40, 170, 150, 380, WALL, 1); house(p, 410, 170, 150, 380, WALL, 1)
    p.draw(figure.still("happy"), -10, 14, 1.36)
    p.solid(oval(256, 462, 230, 62), DOUGH); p.solid(oval(256, 455, 200, 48), "#FFC83F", line=4)
    for x, y in ((140, 452), (216, 472), (300, 442), (370, 464), (220, 434)): p.solid(oval(x, y, 30, 12), TOMATO, line=4)
    awning(p, -10, 0, 532, 44)


# --- The bells and their wheel

def bell(p): things.bell(p)
def small_bell(p): p.fit(fitted(things.bell, ink=look.ink), 3, 3, 78, 78)


SPLAT = (1, 0.66, 0.74, 0.62, 0.9, 0.68, 0.98, 0.64, 0.7, 0.86, 0.66, 0.62, 1, 0.7, 0.8, 0.64, 0.94, 0.66)


def splash(p):
    places = around(120, 120, 108, len(SPLAT))
    p.solid(blob(*((120 + (x - 120) * r, 120 + (y - 120) * r) for (x, y), r in zip(places, SPLAT))), (TOMATO, "#D82A2A", "#A0142A"), line=5)
    for x, y, r in ((30, 34, 11), (214, 60, 9), (206, 200, 12), (34, 206, 8)): p.solid(circle(x, y, r), TOMATO, line=4)
    p.add(blob((70, 118), (92, 78), (138, 74), (168, 108), (158, 150), (114, 166), (78, 150)), "#FF7A5A", opacity=0.55)
    for x, y in ((96, 108), (140, 96), (126, 142), (88, 138), (152, 126)): p.add(oval(x, y, 8, 5), "#FFE08A", turn=(x, x, y))
    p.shine(92, 80, 18, 8, -20, 0.7)


def tomato(p):
    p.solid(blob((120, 66), (44, 64), (22, 134), (66, 208), (120, 216), (174, 208), (218, 134), (196, 64)), (TOMATO, "#D82A2A"))
    p.solid(star(120, 66, 54, 6, 0.36, 0.08), GREEN, line=5); p.shine(70, 110, 14, 26, 24)


def chef_hat(p):
    with p.joined():
        p.solid(blob((60, 150, 1), (14, 104), (56, 50), (120, 28), (184, 50), (226, 104), (180, 150, 1)), "#FFFFFF"); p.solid(rect(58, 140, 124, 62, 10), ("#FFFFFF", "#F0E4EC"), (rect(50, 180, 140, 10), TOMATO))


def sleeping(p): word(p, "Z", 92, 142, 92, "#FFFFFF", 22, 8); word(p, "Z", 164, 76, 56, "#FFFFFF", 22, 6)


def wheel(p):
    """Wedges by the wheel's stops: nothing more at the top, then twice the prize, tomatoes, nothing, the kitchen: against the clock."""
    p.add(circle(260, 266, 252), look.ink, opacity=0.35)
    p.solid(circle(260, 260, 250), GOLD)
    whats = ((sleeping, ("#8A9AC8", "#5A6A9E")), (chef_hat, (GREEN, "#1E6A3A")), (sleeping, ("#9AA8D0", "#64749E")), (tomato, ("#FFE6A8", "#FFC04E")),
        (sleeping, ("#9AA8D0", "#64749E")), (None, (TOMATO, "#A81E36")))
    for i, (draw, paint) in enumerate(whats):
        p.solid(slice(260, 260, 222, (i - 0.5) / 6, (i + 0.5) / 6), paint, line=4, rim=0.6)
        with p.at(260, 260, 1, i * 60), p.at(0, -138, 0.56):
            if draw:
                with p.at(-120, -120): draw(p)
            else: word(p, "X2", 0, 0, 120, ("#FFFFFF", "#FFF0A8", "{gold}"), 24, 12)
    for x, y in around(260, 260, 236, 18): p.add(circle(x, y, 8), look.ink); p.add(circle(x, y, 6), "#FFFFFF")
    p.solid(circle(260, 260, 56), GOLD); p.fit(fitted(things.bell, ink=look.ink), 218, 216, 84, 84)


def wheel_pin(p): p.solid(rounded(12, (8, 10), (82, 10), (45, 122)), ("#FFFFFF", CREAM, "#E8B87A"), line=7); p.solid(circle(45, 34, 14), TOMATO, line=4)


def won_tile(p): p.solid(rect(6, 6, 98, 54, 22), ("#FFF6C0", "#FFC63A", "#FF7A2E"), line=5)


# --- The kitchen

def oven_mouth(p, x, y, wide, high):
    """Stones around its logs; the game lights the fire."""
    for side in (-1, 1):
        for i, low in enumerate(range(round(y), round(y - high + wide / 2), -82)): p.solid(rect(x + side * (wide / 2 + 40) - 46, low - 82, 92, 84, 14), ("#E0A070", "#B87048", "#84442E"), line=6)
    for i in range(13):
        t = math.pi * i / 12
        a, b = x - math.cos(t) * (wide / 2 + 40), y - high + wide / 2 - math.sin(t) * (wide / 2 + 40)
        p.solid(rect(a - 56, b - 42, 112, 84, 16), ("#F2C08A", "#D08A5A", "#945038")[i % 2:] + ("#84442E",), line=6, turn=(t * 57.3 - 90, a, b))
    with places.niche(p, x, y, wide, high, ("#2A0618", "#6A1020", "#B82A1E", "#FF7A2E"), "#7A3A28"):
        p.glow(x, y, wide * 0.6, "#FFC85A", 0.8)
        for side in (-1, 1):
            p.limb([(x + side * wide * 0.5, y - 12), (x + side * wide * 0.16, y - 20)], 34, WOOD, 6)


def garland(p, x, low, thing, size, count):
    """What an Italian kitchen hangs up to dry."""
    p.add(path(f"M{x} -10V{low}"), "none", "#7A4A2A", 8)
    for i in range(count): placed(thing, x - 100 * size + (-1) ** i * 26 * size, low - (i + 1) * 84 * size, size, (-1) ** i * 16)(p)


def pan(p):
    with p.joined(): p.limb([(100, 10), (100, 92)], 16, STEEL, 5); p.solid(circle(100, 140, 56), ("#FFC890", "#D87A44", "#94442E"), (circle(100, 140, 38), "#B85E38"))
    p.shine(78, 118, 10, 18, 36, 0.7)


def kitchen(p):
    """The pass: covered plates wait on a shelf and on the table for whoever lifts their lids."""
    places.bricks(p, ("#E8A070", "#C8704E", "#8A3E3A"), 0, 900)
    scenes.beams(p, "#FFE8A8", 0.5, ((0.36, 8), (0.72, -8)))
    oven_mouth(p, 236, 880, 270, 330)
    for x, low in ((1690, 400), (1800, 450), (1910, 400)): p.add(path(f"M{x} -10V{low - 190}"), "none", p.ink, 6); placed(pan, x - 100, low - 200)(p)
    garland(p, 480, 460, vegetables, 0.42, 5)
    places.shelf(p, 556, 500, 1620)
    for i in range(23): p.solid(path(f"M{500 + i * 48.7} 590h48.7v26a24 20 0 0 1 -48.7 0Z"), (GREEN, CREAM, TOMATO, CREAM)[i % 4], line=3, rim=0.4)
    places.table(p, 848, TOMATO, CREAM)
    for row, (y, high) in enumerate(((848, 40), (888, 52), (940, 64), (1004, 74))):
        spread = 1 + (y - 848) / 230 * 0.17
        for i in range(-13, 13):
            if (i + row) % 2: p.add(rect(1000 + i * 104 * spread, y, 104 * spread, high), CREAM, opacity=0.85)
    places.edges(p, 0.4)


def ketchup_tomato(p):
    with p.at(0, 0, 0.84): tomato(p)


def oven(p):
    """Where the pizza is made: boxes come along the wall, the fire waits behind the dough."""
    places.bricks(p, ("#D88A62", "#A8543E", "#6E2C34"), 0, 800)
    p.glow(1437, 560, 800, "#FFB04A", 0.6)
    oven_mouth(p, 1437, 770, 740, 500)
    for x, thing in ((770, ketchup_tomato), (940, vegetables)): garland(p, x, 350, thing, 0.36, 4)
    p.solid(rect(-20, 700, 2040, 460), ("#F2C48A", "#C8844E", "#7E4430"), (rect(-20, 700, 2040, 18), "#FFE8C0"), line=8)
    for i in range(-3, 12): p.add(path(f"M{i * 250 + 40} 722L{i * 330 - 300} 1130"), "none", "#7E4430", 6, 0.5)
    for x in (170, 440, 700, 950): p.solid(rect(x - 24, 650, 48, 74, 8), STEEL, line=6)
    for x, y, r in ((1120, 880, 90), (1690, 900, 110), (1080, 960, 60), (1437, 960, 330)): p.add(oval(x, y, r, r * 0.24), "#FFFFFF", opacity=0.35)
    p.limb([(1437, 860), (1437, 1130)], 74, WOOD, 9)                # the peel below the dough
    p.solid(circle(1437, 662, 280), ("#F0BE84", "#C08048", "#84482E"), *((path(f"M{x} 350V980"), "#9A5C34", 5) for x in range(1200, 1700, 80)), line=9)
    places.edges(p, 0.35)


def plate(p): p.add(oval(130, 232, 110, 18), look.ink, opacity=0.25); p.solid(circle(130, 124, 112), ("#FFFFFF", "#F0EEF8", "#C8C8E0")); p.add(circle(130, 124, 78), ("#E4E4F4", "#FFFFFF")); p.add(ring(130, 124, 100, 94), GREEN, opacity=0.7)


def cloche(p):
    with p.joined():
        p.solid(circle(130, 28, 20), GOLD); p.solid(path("M22 190C22 20 238 20 238 190Z"), ("#FFFFFF", "#C8D2EE", "#7E8ABA"), (path("M54 160C56 100 90 70 126 62"), "#FFFFFF", 14))
        p.solid(rect(8, 182, 244, 34, 17), ("#FFFFFF", "#C0CAE8", "#7480B0"))


def box(p):
    p.solid(rect(12, 40, 216, 160, 12), ("#F2C48A", "#D8985A", "#A8683A"), (rect(12, 40, 216, 50), [(look.ink, 0.5), (look.ink, 0.15)]))
    p.add(path("M40 180h50M150 180h50"), "none", "#8A4E2C", 6, 0.5)


def lid(p):
    p.solid(rect(8, 14, 234, 84, 12), ("#FFE0B0", "#E8AC6A", "#C07E48"), (rect(104, 0, 42, 110), TOMATO)); word(p, "?", 125, 56, 50, "#FFFFFF", 22, 5)


def belt(p):
    p.solid(rect(6, 10, 1488, 70, 35), ("#6A6E8E", "#43486A", "#2A2C4A"))
    for i in range(25): p.solid(circle(42 + i * 59, 45, 20), STEEL, line=4); p.add(circle(42 + i * 59, 45, 7), look.ink)


def roller(p):
    """The end of the belt runs around it."""
    p.solid(circle(60, 60, 50), ("#6A6E8E", "#43486A", "#2A2C4A")); p.solid(circle(60, 60, 30), STEEL, line=4); p.add(circle(60, 60, 9), look.ink)


def knife(p):
    with p.at(100, 100, 1, 40), p.joined(): p.solid(blob((-24, -92, 1), (26, -70), (30, 16, 1), (-24, 16, 1)), ("#FFFFFF", "#D0DAF0", "#94A0CC")); p.solid(rect(-20, 12, 36, 80, 12), WOOD); [p.add(circle(-2, y, 4), GOLD[0]) for y in (32, 70)]


def scissors(p):
    with p.joined():
        for side in (-1, 1):
            with p.at(100, 96, 1, side * 22): p.solid(polygon((-9, 20), (9, 20), (3 * side, -88)), ("#FFFFFF", "#C8D2EE"), line=5); p.solid(ring(side * 6, 62, 30, 15), TOMATO, line=5)
        p.solid(circle(100, 98, 9), GOLD, line=3)


def clock(p): p.fit(fitted(lambda p: things.clock(p, GREEN), ink=look.ink), 6, 6, 188, 188)


def ketchup(p):
    with p.joined(): p.solid(polygon((90, 20), (110, 20), (116, 56), (84, 56)), CREAM); p.solid(rect(58, 52, 84, 136, 24), (TOMATO, "#C81E2E")); p.solid(rect(58, 96, 84, 52), CREAM, line=4)
    with p.at(74, 94, 0.22): tomato(p)


def cheese(p):
    with p.joined(): p.solid(polygon((16, 96), (120, 34), (186, 84), (186, 96)), ("#FFF0A0", "#FFD85A"), line=5); p.solid(rect(16, 94, 170, 76, 8), ("#FFDC5A", "#FFB82E"))
    for x, y, r in ((54, 124, 15), (110, 146, 12), (146, 118, 17), (84, 152, 7)): p.add(circle(x, y, r), "#E08A1E")


def vegetables(p):
    with p.joined():
        p.solid(blob((100, 54), (50, 42), (26, 96), (52, 168), (84, 176), (100, 168), (116, 176), (148, 168), (174, 96), (150, 42)), ("#8FE06A", GREEN), (path("M100 60Q92 110 100 164"), "#1E6A3A", 6))
        p.limb([(100, 56), (108, 22)], 14, "#2F7A3A", 5)
    p.shine(60, 92, 8, 24, 10)


def pizza_0(p):
    p.add(oval(280, 300, 262, 250), look.ink, opacity=0.3)
    p.solid(circle(280, 272, 260), DOUGH); p.add(circle(280, 272, 222), ("#FFF0CC", "#F8D89A"))
    for i, (x, y) in enumerate(around(280, 272, 240, 15, 0.2)): p.add(oval(x, y, 20, 9), "#A85A2A", opacity=0.35, turn=(i * 24, x, y))


def pizza_1(p): p.solid(blob(*around(280, 272, 214, 7)), (TOMATO, "#CC2A2E"), line=0, rim=0.5); p.add(blob(*around(280, 272, 150, 5)), "#FF7A5A", opacity=0.35)


def pizza_2(p):
    p.add(blob(*((280 + (x - 280) * (1, 0.88)[i % 2], 272 + (y - 272) * (1, 0.88)[i % 2]) for i, (x, y) in enumerate(around(280, 272, 190, 22)))), ("#FFF0A0", "#FFD24A", "#FFB02E"))
    for i in range(26):
        x, y = around(280, 272, 40 + i * 37 % 120, 26)[i]
        p.add(oval(x, y, 24, 10), "#FFFBD8", opacity=0.8, turn=(i * 53, x, y))


def pizza_3(p):
    for i, (x, y) in enumerate((*around(280, 272, 138, 8), *around(280, 272, 62, 4, 0.5))):
        if i % 2: p.solid(ring(x, y, 30, 18), GREEN, line=4)
        else: p.solid(circle(x, y, 31), TOMATO, (circle(x - 8, y - 8, 8), "#FF8A6A"), line=4)
    for i, (x, y) in enumerate(around(280, 272, 102, 9, 0.3)): p.add(blob((x - 18, y, 1), (x, y - 10), (x + 18, y, 1), (x, y + 10)), "#2F9A4A", "#1E6A36", 3, turn=(i * 64, x, y))


def banner(p):
    p.add(rect(0, 0, 2200, 300), (TOMATO, "#B81E32", TOMATO))
    for y, color in ((0, GREEN), (14, CREAM), (272, CREAM), (286, GREEN)): p.add(rect(0, y, 2200, 14), color)
