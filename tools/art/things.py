"""Things that many games show, each 240 by 240. Whoever wants one in another colour calls it with that colour.

    symbols = {"cherry": things.cherry, "gem": partial(things.gem, color="{stop}")}
"""
from kit import *
from letters import word

GREEN, LEAF = "{go}", "#2E9E4F"


def leaf(p, x, y, size=1.0, turn=0, color="{go}", flip=False):
    with p.at(x, y, size, turn, flip):
        p.solid(blob((0, 0, 1), (22, -26), (62, -34), (92, -16, 1), (66, 12), (26, 14)), color)
        p.add(path("M14 -4Q44 -16 78 -14"), "none", tint(color, -40), 4, 0.6)


# --- Fruits

def cherry(p, color="#E8203C"):
    with p.joined():
        p.limb([(82, 150), (104, 88), (142, 34)], 9, "#3E8E3A")
        p.limb([(166, 158), (160, 92), (142, 34)], 9, "#3E8E3A")
        leaf(p, 140, 40, 0.92, 8)
        for x, y, r in ((76, 166, 54), (168, 174, 52)):
            p.solid(circle(x, y, r), color, (oval(x - 8, y - 18, r * 0.62, r * 0.5), [("#FFFFFF", 0.3), ("#FFFFFF", 0)]))
    p.shine(56, 142, 9, 15, 38); p.shine(148, 150, 9, 15, 38)


def lemon(p, color="#FFD42E"):
    with p.at(120, 124, 1, -24), p.joined():
        leaf(p, 66, -52, 0.6, -20)
        p.solid(blob((-106, 2), (-88, -16), (-62, -50), (0, -72), (62, -50), (88, -16), (106, 0), (90, 18), (62, 52), (0, 72), (-62, 52), (-88, 20)),
            (tint(color, 40), color, "#F59E1B"),
                (oval(-14, -34, 52, 26), [("#FFFFFF", 0.4), ("#FFFFFF", 0)]))
        for x, y in ((20, 20), (46, 0), (-24, 34), (60, 26), (4, 46)): p.add(circle(x, y, 3), "#D87A10", opacity=0.45)
    p.shine(66, 104, 9, 18, 50)


def orange(p, color="#FF9420"):
    with p.joined():
        leaf(p, 122, 44, 0.85, -4)
        p.solid(circle(120, 132, 88), (tint(color, 30), color, "#E0561A"), (oval(108, 96, 54, 36), [("#FFFFFF", 0.32), ("#FFFFFF", 0)]))
        p.solid(star(120, 54, 15, 5, 0.5, 0.2), LEAF, line=5)
        for x, y in ((150, 150), (170, 120), (128, 176), (92, 166), (160, 184), (70, 140)): p.add(circle(x, y, 3.4), "#B8400E", opacity=0.4)
    p.shine(72, 100, 10, 19, 38)


def plum(p, color="#7B3FD0"):
    with p.joined():
        p.limb([(122, 54), (128, 34), (142, 22)], 11, WOOD[1])
        leaf(p, 128, 44, 0.8, 6)
        p.solid(blob((122, 52), (66, 54), (32, 112), (50, 180), (118, 214), (188, 182), (208, 112), (176, 54)), color,
            (oval(102, 96, 46, 34), [("#FFFFFF", 0.3), ("#FFFFFF", 0)]))
        p.add(path("M124 54Q92 110 124 206"), "none", tint(color, -45), 6, 0.55)
    p.shine(62, 102, 10, 19, 30)


def grapes(p, color="#8A3FE0"):
    with p.joined():
        p.limb([(120, 56), (124, 34), (140, 18)], 11, WOOD[1])
        leaf(p, 122, 50, 0.95, 4); leaf(p, 118, 50, 0.7, 0, flip=True)
        for row, (count, y) in enumerate(((4, 84), (5, 84), (4, 122), (3, 158), (1, 196), (2, 190))):
            if row in (0, 4): continue
            for i in range(count): p.solid(circle(120 + (i - (count - 1) / 2) * 40, y, 25), color, line=None)
        p.solid(circle(120, 212, 20), color)
    for x, y in ((32, 76), (72, 76), (112, 76), (152, 76), (52, 114), (92, 114), (132, 114), (72, 150), (112, 150)): p.shine(x, y, 4.5, 7.5, 38, 0.75)


def melon(p):
    cut = blob((18, 92, 1), (120, 104), (222, 92, 1), (196, 168), (120, 210), (44, 168))
    with p.at(0, -14), p.joined():
        p.solid(cut, "#2FA84F")
        p.solid(blob((34, 96, 1), (120, 106), (206, 96, 1), (180, 156), (120, 190), (60, 156)), "#E9F7C8", line=0, rim=0)
        p.solid(blob((42, 98, 1), (120, 107), (198, 98, 1), (172, 150), (120, 180), (68, 150)), "#FF4F62", line=0)
        for x, y in ((82, 126), (120, 122), (158, 126), (100, 150), (140, 150)): p.add(drop(x, y, 7), p.ink)


def strawberry(p, color="#F0283E"):
    with p.joined():
        p.solid(even(120, (120, 62), (66, 56), (30, 98), (52, 160), (120, 222)), color, (oval(96, 96, 46, 28), [("#FFFFFF", 0.3), ("#FFFFFF", 0)]))
        for x, y in ((76, 104), (120, 112), (164, 104), (96, 138), (144, 138), (80, 166), (120, 170), (160, 166), (120, 200)):
            p.add(drop(x, y, 5.5), "#FFE08A")
        p.limb([(120, 52), (126, 24)], 12, LEAF)
        p.solid(blob((120, 46), (84, 30), (44, 54, 1), (78, 66), (82, 92, 1), (106, 74), (120, 98, 1), (134, 74), (158, 92, 1), (162, 66), (196, 54, 1),
            (156, 30)), GREEN)
    p.shine(58, 100, 8, 14, 28)


def apple(p, color="#E8243C"):
    with p.joined():
        p.limb([(120, 72), (126, 44), (140, 24)], 12, WOOD[1])
        leaf(p, 128, 56, 0.9, -6)
        p.solid(blob((120, 72), (76, 54), (32, 94), (40, 154), (82, 212), (120, 204), (158, 212), (200, 154), (208, 94), (164, 54)), color,
            (oval(88, 104, 32, 40), [("#FFFFFF", 0.3), ("#FFFFFF", 0)]))
    p.shine(66, 100, 10, 18, 25)


def banana(p):
    with p.at(120, 120, 1, 10), p.joined():
        for turn, color in ((22, "#F5B81F"), (0, "#FFD42E")):
            with p.at(0, 0, 1, turn):
                p.solid(blob((-92, -62, 1), (-74, -74, 1), (-48, -20), (14, 26), (84, 24, 1), (96, 42, 1), (52, 76), (-20, 72), (-74, 20)), color,
                    (blob((-84, -62), (-56, 0), (0, 50), (90, 36), (40, 60), (-20, 58), (-64, 10)), tint(color, 45)))
        p.solid(rounded(6, (-98, -88), (-72, -92), (-68, -62), (-94, -56)), WOOD[2])


def pineapple(p):
    with p.joined():
        for x, y, turn in ((120, 84, 0), (104, 84, -34), (136, 84, 34), (96, 92, -62), (144, 92, 62)):
            p.solid(blob((x, y), (x - 16, y - 30), (x, y - 76, 1), (x + 16, y - 30)), GREEN, turn=(turn, x, y))
        body = oval(120, 152, 62, 74)
        p.solid(body, ("#FFD45A", "#F9A825", "#D86A14"),
            *((path(f"M{20 + i * 34} 60L{140 + i * 34} 260M{220 - i * 34} 60L{100 - i * 34} 260"), "#B8540E", 4) for i in range(-2, 5)))
    p.shine(82, 122, 9, 18, 24)


# --- Money and treasure

def coin(p, mark=None):
    with p.joined():
        p.solid(circle(120, 120, 102), GOLD)
        p.solid(circle(120, 120, 76), ("#F2A02A", "{gold}", "#FFE28A"), rim=0.4)
        if mark: mark(p)
        else: p.solid(star(120, 124, 50, 5, 0.52, 0.14), ("#FFF6CC", "#FFE07A", "#FFC02E"))
    p.shine(62, 62, 9, 22, 42)


def chip(p, color="{sky}", mark=None):
    with p.joined():
        p.solid(circle(120, 120, 102), color, *((slice(120, 120, 110, i / 8 + 0.035, i / 8 + 0.09), "#FFFFFF") for i in range(8)))
        p.solid(circle(120, 120, 70), tint(color, -18), (ring(120, 120, 62, 57), "#FFFFFF"), rim=0.5)
        if mark: mark(p)
        else: p.solid(polygon((120, 80), (154, 120), (120, 160), (86, 120)), "#FFFFFF", line=4)
    p.shine(60, 64, 8, 20, 42)


def gem(p, color="{sky}", cut="brilliant"):
    """brilliant, square, round, drop or heart: one a colour keeps them apart for all eyes."""
    c = lambda percent: tint(color, percent)
    if cut == "brilliant":
        p.solid(rounded(5, (64, 52), (176, 52), (226, 108), (120, 218), (14, 108)), c(0), (polygon((14, 108), (82, 108), (120, 218)), c(18)),
            (polygon((82, 108), (158, 108), (120, 218)), c(4)),
                (polygon((158, 108), (226, 108), (120, 218)), c(-24)), (polygon((64, 52), (14, 108), (82, 108)),
                    c(48)), (polygon((64, 52), (120, 52), (82, 108)), c(74)), (polygon((120, 52), (158, 108), (82, 108)), c(36)),
                (polygon((120, 52), (176, 52), (158, 108)), c(58)), (polygon((176, 52), (226, 108), (158, 108)), c(12)), rim=0.7)
    else:
        outer, inner = {"square": (rounded(16, *around(120, 120, 112, 8, 0.393)), rounded(8, *around(120, 120, 66, 8, 0.393))),
            "round": (rounded(12, *around(120, 120, 104, 6)), rounded(8, *around(120, 120, 60, 6))),
                        "drop": (drop(120, 136, 86), drop(120, 138, 50)), "heart": (heart(120, 124, 96), heart(120, 118, 56))}[cut]
        count = {"square": 8, "round": 6}.get(cut, 10)
        tones = (52, 14, -10, -30, -40, -30, -6, 24, 66, 44)
        p.solid(outer, c(0), *((slice(120, 122, 180, i / count, (i + 1) / count), c(tones[int(i * 10 / count)])) for i in range(count)), rim=0.7)
        p.solid(inner, (c(60), c(22), c(-6)), (polygon((40, 200), (120, 40), (170, 40), (90, 200)), [("#FFFFFF", 0.34), ("#FFFFFF", 0.05)]), line=0, rim=0.8)
    p.sparks((188, 54, 26), (54, 172, 11))


def gold_bar(p):
    with p.joined():
        for x, y in ((68, 158), (172, 158), (120, 88)):
            p.solid(rounded(6, (x - 34, y - 32), (x + 34, y - 32), (x + 52, y + 34), (x - 52, y + 34)), GOLD,
                (rounded(4, (x - 24, y - 24), (x + 24, y - 24), (x + 34, y + 4), (x - 34, y + 4)), [("#FFFFFF", 0.6), ("#FFFFFF", 0.1)]))
    p.sparks((176, 50, 22), (40, 112, 12))


def bag(p, color="#B4743A"):
    with p.joined():
        p.solid(blob((84, 66), (70, 24), (104, 36), (120, 18), (138, 36), (172, 24), (156, 66)), color)
        p.solid(blob((92, 66), (148, 66), (204, 142), (196, 204), (120, 220), (44, 204), (36, 142)), color,
            (oval(92, 120, 34, 46), [("#FFFFFF", 0.24), ("#FFFFFF", 0)]))
        p.limb([(84, 70), (120, 78), (156, 70)], 13, GOLD)
        with p.at(66, 92, 0.45): coin(p)


def chest(p):
    with p.joined():
        p.solid(blob((28, 122, 1), (24, 70), (62, 36), (178, 36), (216, 70), (212, 122, 1)), WOOD, *((rect(x, 0, 22, 240), GOLD) for x in (48, 170)))
        for x, y in ((58, 112), (92, 98), (128, 104), (160, 98), (186, 112), (74, 104), (112, 110)): p.solid(circle(x, y, 20), GOLD, line=4)
        p.solid(rect(22, 118, 196, 92, 12), WOOD, (rect(0, 150, 240, 5), "#4A2418"), *((rect(x, 0, 22, 240), GOLD) for x in (48, 170)),
            (rect(0, 198, 240, 20), GOLD))
        p.solid(shield(120, 144, 26), GOLD)
        p.add(circle(120, 138, 7), p.ink); p.add(rect(117, 138, 6, 20, 3), p.ink)
    p.sparks((92, 66, 16), (158, 58, 20))


# --- Signs of luck

def seven(p, color=("#FF8A7A", "#F0203C", "#A80F3A")):
    with p.at(0, 4):
        with p.joined(): p.solid(rounded(9, (36, 26), (206, 26), (206, 72), (140, 212), (80, 212), (146, 78), (82, 78), (82, 98), (36, 98)), GOLD)
        p.solid(rounded(6, (49, 39), (193, 39), (193, 69), (132, 199), (101, 199), (168, 65), (69, 65), (69, 85), (49, 85)), color, line=4)
    p.shine(76, 58, 5, 20, 90, 0.8)


def bar(p, color="#2B2F8E", count=1):
    for i in range(count):
        y, high = 120 + (i - (count - 1) / 2) * (66 if count == 3 else 84), {1: 96, 2: 76, 3: 60}[count]
        with p.joined():
            p.solid(box(120, y, 218, high, 16), GOLD)
            p.solid(box(120, y, 196, high - 22, 9), color, line=5)
        word(p, "BAR", 120, y, high * 0.44, ("#FFFFFF", "#FFE9A0", "{gold}"), 24, 4)


def bell(p):
    with p.joined():
        p.solid(circle(120, 196, 23), ("#FFE08A", "{amber}", "#9A3E14"))
        p.solid(circle(120, 36, 17), GOLD)
        p.solid(even(120, (120, 40), (78, 58), (62, 110), (50, 156), (24, 178, 1), (34, 194, 1), (120, 200)), GOLD,
            (oval(92, 110, 20, 60), [("#FFFFFF", 0.75), ("#FFFFFF", 0)]), (rect(0, 160, 240, 8), [("#B8541A", 0.7), ("#B8541A", 0.4)]))
    p.shine(84, 84, 8, 18, 14)


def lucky_star(p, color=GOLD):
    p.solid(star(120, 128, 106, 5, 0.54, 0.17), color, (polygon((120, 128), (120, 20), (20, 90), (56, 220)), [("#FFFFFF", 0.3), ("#FFFFFF", 0)]))
    p.shine(94, 90, 8, 17, 26)


def love(p, color="{stop}"):
    p.solid(heart(120, 122, 98), color, (oval(78, 86, 40, 34), [("#FFFFFF", 0.4), ("#FFFFFF", 0)]))
    p.shine(66, 78, 11, 19, 38)


def crest(p, color="{haze}", mark=None):
    with p.joined():
        p.solid(shield(120, 116, 104), GOLD)
        p.solid(shield(120, 118, 80), color, (polygon((120, 0), (240, 0), (240, 240), (120, 240)), [("#14062E", 0.22), ("#14062E", 0.22)]))
        (mark or (lambda p: p.solid(star(120, 116, 40, 5, 0.52, 0.14), GOLD)))(p)
    p.shine(66, 84, 6, 22, 6)


def crown(p, color=GOLD):
    with p.joined():
        p.solid(rounded(7, (22, 74), (74, 124), (120, 40), (166, 124), (218, 74), (196, 190), (44, 190)), color,
            (polygon((120, 40), (240, 40), (240, 200), (120, 200)), [("#D8701A", 0.32), ("#D8701A", 0.1)]))
        for x, y, c in ((22, 72, "{sky}"), (120, 38, "{stop}"), (218, 72, "{sky}")): p.solid(circle(x, y, 15), c)
        p.solid(rect(36, 176, 168, 32, 14), color)
        for x, c in ((78, "{go}"), (120, "{stop}"), (162, "{go}")): p.solid(circle(x, 192, 10), c, line=4)


def clock(p, color="{stop}"):
    with p.joined():
        for side in (-1, 1):
            p.limb([(120 + side * 52, 186), (120 + side * 74, 218)], 17, STEEL[0])
            p.solid(circle(120 + side * 56, 48, 30), GOLD)
        p.solid(rect(108, 16, 24, 26, 8), STEEL)
        p.solid(circle(120, 126, 88), color)
        p.solid(circle(120, 126, 66), ("#E8E2F4", "#FFFFFF", "#FFFFFF"), rim=0.4)
        for i, (x, y) in enumerate(around(120, 126, 54, 12)): p.add(circle(x, y, 3 if i % 3 else 6), p.ink)
        p.limb([(120, 126), (120, 88)], 8, p.ink, 0); p.limb([(120, 126), (146, 142)], 9, p.ink, 0)
        p.solid(circle(120, 126, 9), GOLD, line=3)
    p.shine(58, 96, 7, 18, 32)


def gift(p, color="{stop}", ribbon=GOLD):
    with p.joined():
        for flip in (False, True):
            with p.at(120, 72, 1, flip=flip): p.solid(blob((0, 0, 1), (20, -44), (64, -46), (70, -12), (40, 4)), ribbon, (oval(44, -20, 15, 10), "#B8541A"))
        p.solid(rect(34, 96, 172, 118, 12), color, (rect(104, 0, 32, 240), ribbon), (rect(0, 90, 240, 26), [("#14062E", 0.4), ("#14062E", 0)]))
        p.solid(rect(20, 64, 200, 44, 12), color, (rect(102, 0, 36, 240), ribbon))
        p.solid(box(120, 66, 30, 24, 9), ribbon)
    p.shine(50, 78, 4, 14, 90, 0.7)


def wheel(p, colors=("{stop}", "{gold}", "{go}", "{sky}", "{haze}", "{amber}")):
    with p.joined():
        p.solid(circle(120, 128, 98), GOLD)
        p.solid(circle(120, 128, 80), colors[0], *((slice(120, 128, 100, i / 12, (i + 1) / 12), colors[i % len(colors)]) for i in range(12)), line=4, rim=0.8)
        for x, y in around(120, 128, 89, 12): p.add(circle(x, y, 4.5), "#FFFFFF")
        p.solid(circle(120, 128, 23), GOLD)
        p.solid(star(120, 129, 13, 5, 0.5, 0.1), "#FFFFFF", line=0, rim=0)
        p.solid(rounded(7, (96, 10), (144, 10), (120, 62)), "#FFFFFF")


def clover(p, color="#25B050"):
    with p.joined():
        p.limb([(122, 124), (130, 176), (158, 214)], 14, LEAF)
        for turn in (45, 135, 225, 315):
            with p.at(120, 108, 1, turn): p.solid(heart(0, -50, 44), color, (path("M0 -16V-62"), tint(color, -40), 4), turn=(0, 0, 0))
    p.shine(66, 66, 6, 12, 40, 0.7)


def horseshoe(p):
    shape = path("M44 206L26 170C-4 70 60 18 120 18C180 18 244 70 214 170L196 206L154 192C190 130 176 74 120 74C64 74 50 130 86 192Z")
    p.solid(shape, GOLD, *((circle(x, y, 7), "#8A3A14") for x, y in ((48, 162), (44, 112), (66, 70), (120, 46), (174, 70), (196, 112), (192, 162))))


def dice(p, color="#FFFFFF", dots="{stop}"):
    with p.at(120, 122, 1, -14):
        p.solid(box(0, 0, 168, 168, 36), color)
        for x, y in ((-44, -44), (44, -44), (0, 0), (-44, 44), (44, 44)):
            p.add(circle(x, y, 18), lit(dots))
            p.add(oval(x - 5, y - 7, 5, 3.5), "#FFFFFF", opacity=0.8)


def bolt(p, color=GOLD):
    p.solid(rounded(7, (142, 14), (52, 134), (108, 134), (84, 228), (190, 96), (130, 96)), color,
        (polygon((142, 14), (52, 134), (90, 134)), [("#FFFFFF", 0.6), ("#FFFFFF", 0.1)]))


def trophy(p, color=GOLD):
    with p.joined():
        for side in (False, True):
            with p.at(120, 0, 1, flip=side): p.limb([(56, 50), (98, 50), (86, 104), (44, 118)], 14, color if isinstance(color, tuple) else lit(color))
        p.solid(rect(108, 140, 24, 46), color)
        p.solid(rect(70, 180, 100, 36, 10), "{haze}")
        p.solid(even(120, (120, 24), (54, 26, 1), (62, 104), (96, 146), (120, 150)), color, (oval(88, 76, 12, 42), [("#FFFFFF", 0.8), ("#FFFFFF", 0.1)]))
        p.solid(star(124, 82, 27, 5, 0.5, 0.12), "#FFFFFF", line=4)


def key(p, color=GOLD):
    with p.at(120, 120, 1, 42), p.joined():
        p.solid(rect(-14, -20, 28, 132, 8), color)
        p.solid(rounded(5, (10, 60), (46, 60), (46, 80), (32, 80), (32, 88), (46, 88), (46, 108), (10, 108)), color)
        p.solid(ring(0, -58, 50, 22), color)
