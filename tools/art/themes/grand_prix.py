"""Grand Prix: a street race by the sea, a garage full of gas and nitro, and a tiger at the wheel."""
import random

import places
import rims
import scenes
import things
from bingo import Look
from kit import *
from letters import word

folder = "bingo/themes/grand_prix"
RED, TAR, SKY_BLUE, NITRO = "#E8283C", ("#6A7488", "#454E60", "#2C3342"), "#2FA8F0", "#28C8F0"


def bolt_stud(p, x, y): p.solid(circle(x, y, 11), STEEL[0], line=4); p.add(path(f"M{x - 6} {y}H{x + 6}"), "none", "#2C3342", 4)


look = Look(RED, SKY_BLUE, ink="#1A1E2E", frame=("#FFFFFF", "#C8D2E0", "#7A869C"), stud=bolt_stud, panel=("#27458E", "#14214E"), card=("#F4F7FB", "#C8D2E0"),
    cell=("#FFFFFF", "#F4F7FB", "#CBD5E4"), marked=("#FF9A8A", RED, "#A81230"), missing=("#FFF8C0", "#FFE03F", "#F5B020"), won=("#D0FFB0", "#6FD84A", "#2F9A3A"),
    plate=("#4468BC", "#2A4688"), rounds=12, rim=rims.hazard(RED))
pictures = {"small_card": (152, 115, "20 20 20 20"), "porthole": (330, 330), "car": (520, 190), "tyre": (110, 110), "road": (220, 230), "kerb": (110, 24), "dashes": (220, 16), "flag": (2200, 300), "garage": PLACE, "crate": (230, 230), "shelf": (1440, 84),
    "gas": (200, 230), "nitro": (200, 230), "podium": (1300, 360), "cup": (260, 300), "lamp": (120, 120)}


def checks(p, x, y, size, columns, rows, colors=("#FFFFFF", "#222A36")):
    for i in range(columns):
        for j in range(rows): p.add(rect(x + i * size, y + j * size, size + 0.5, size + 0.5), colors[(i + j) % 2])


def tyre_at(p, x, y, r):
    p.solid(circle(x, y, r), ("#5A6478", "#333B4A", "#1A1E2E"), line=r * 0.1)
    p.add(circle(x, y, r * 0.72), "none", RED, r * 0.07)
    p.solid(circle(x, y, r * 0.48), SILVER, line=r * 0.08)
    for a, b in around(x, y, r * 0.3, 5): p.add(path(f"M{n(x)} {n(y)}L{n(a)} {n(b)}"), "none", "#5A6478", r * 0.13)
    p.add(circle(x, y, r * 0.12), "#1A1E2E")


def racer(p, color=RED, wheels=True):
    """A racing car seen from its side, 520 by 190, on its way to the right."""
    with p.joined():
        p.solid(polygon((8, 20), (84, 20), (92, 62), (16, 62)), "#222A36"); p.solid(rect(4, 10, 88, 20, 6), color)
        p.solid(rect(56, 50, 18, 60, 4), STEEL)
        p.solid(blob((40, 134, 1), (60, 92), (150, 58), (196, 44, 1), (226, 84), (300, 90), (420, 110), (508, 138, 1), (500, 154, 1), (60, 156, 1)), color,
            (blob((60, 128), (240, 104), (500, 142), (500, 160), (60, 160)), "#FFFFFF"), (rect(40, 144, 470, 14), "#1A1E2E"))
        p.solid(polygon((440, 150), (516, 150), (518, 166), (430, 166)), "#222A36")
        p.solid(circle(246, 62, 32), "#FFFFFF", (rect(200, 26, 100, 18), RED)); p.solid(blob((250, 52, 1), (280, 52, 1), (278, 76), (250, 78, 1)), ("#7AC8FF", "#1E4A8E"), line=4)
        p.solid(path("M286 92Q300 66 326 96Z"), ("#BFE8FF", "#6AB0E8"), line=4)
    p.solid(circle(170, 106, 24), "#FFFFFF", line=4); word(p, "7", 170, 107, 26, "#1A1E2E", 22, 0)
    if wheels: tyre_at(p, 104, 136, 50); tyre_at(p, 398, 136, 50)


def palm(p, x, y, size):
    with p.at(x, y, size):
        p.limb([(0, 0), (-16, -120), (10, -240)], 24, WOOD, 5)
        for turn in (-200, -150, -110, -70, -30, 20): leaf_at(p, 10, -240, turn)


def leaf_at(p, x, y, turn):
    with p.at(x, y, 1, turn): p.solid(blob((0, 0, 1), (60, -34), (130, 6, 1), (60, -4)), ("#8FDC5A", "#3AA050", "#1E6440"), line=4)


def house(p, x, y, w, h, color, seed):
    """By the harbour: shutters, awnings, a roof of tiles."""
    dice = random.Random(seed)
    p.solid(rect(x, y - h, w, h + 40, 4), color, line=4)
    p.solid(polygon((x - 8, y - h + 6), (x + w * 0.18, y - h - 34), (x + w * 0.82, y - h - 34), (x + w + 8, y - h + 6)), ("#F08A5A", "#C85A3A"), line=4)
    columns = int(w / 34)
    for row in range(int(h / 48)):
        top = y - h + 22 + row * 46
        for i in range(columns):
            left = x + (w - columns * 30 + 12) / 2 + i * 30
            p.add(rect(left, top, 18, 26, 8), dice.choice(("#FFF3B0", "#8FC8F0", "#5A8AB8")))
            if row % 2: p.add(rect(left - 4, top - 4, 26, 8, 3), dice.choice((RED, "#FFFFFF", SKY_BLUE)))


def yacht(p, x, y, size):
    with p.at(x, y, size), p.joined():
        p.solid(polygon((0, -96), (0, -12), (54, -12)), "#FFFFFF", line=4); p.solid(polygon((-8, -80), (-8, -12), (-44, -12)), (tint(RED, 20), RED), line=4)
        p.solid(blob((-64, -6, 1), (70, -6, 1), (48, 18), (-46, 18)), "#FFFFFF", (rect(-70, 2, 150, 6), SKY_BLUE), line=4)


def background(p):
    scenes.sky(p, "#1E78D0", "#5FB8F0", "#BFE8FF", "#FFF0C8")
    p.glow(1520, 210, 420, "#FFF6C0", 0.9)
    for x, y, size in ((200, 130, 1.6), (900, 90, 1.3), (1420, 170, 1.4), (1800, 90, 1.2)): scenes.cloud(p, x, y, size, "#FFFFFF", 0.85)
    scenes.hills(p, 600, 170, ("#8FB8C8", "#5A8AA8"), 8)
    for i, (x, w, h) in enumerate(((250, 110, 240), (360, 90, 330), (450, 130, 200), (580, 100, 290), (680, 120, 230), (1210, 120, 260), (1330, 90, 340), (1420, 130, 220), (1550, 100, 300), (1650, 120, 200))):
        house(p, x, 620, w, h, (("#FFE8B8", "#F0C078"), ("#FFFFFF", "#DCE6F4"), ("#FFC8B8", "#F08A80"), ("#BFE8DC", "#7AC0B0"))[i % 4], i)
    for x in (70, 290, 1710, 1930): p.solid(polygon((x - 22, 110), (x + 22, 110), (x + 15, 640), (x - 15, 640)), ("#DCE4EE", "#A8B4C8"), line=5)      # a bridge: the car comes over it
    p.solid(rect(-20, 87, 2040, 32, 0), TAR, line=5); checks(p, -20, 112, 14, 146, 1, ("#FFFFFF", RED))
    p.add(rect(0, 580, 2000, 80), ("#5FC0F0", "#1E7AC8"))
    for x, size in ((60, 0.8), (330, 0.6), (420, 0.45), (900, 0.6), (1100, 0.5), (1590, 0.5), (1690, 0.65), (1900, 0.8)): yacht(p, x, 622, size)
    dice = random.Random(2)
    for row in range(4):                                             # the stands, full of people
        y = 640 + row * 26
        p.add(rect(0, y, 2000, 34), ("#8A96AA", "#5A6478"))
        for i in range(100): p.add(circle(i * 20 + row % 2 * 10, y, 8), dice.choice(("#FFD2B0", "#E8A070", "#FFFFFF", RED, "{gold}", "{sky}", "#8A5430")))
    p.add(rect(0, 740, 2000, 400), ("#8FDC5A", "#4FB04A", "#2F8A3A"))            # the course itself moves: road
    for i in range(13): p.add(polygon((i * 170, 740), (i * 170 + 85, 740), (i * 170 + 25, 1140), (i * 170 - 60, 1140)), "#FFFFFF", opacity=0.1)
    for i in range(14):
        x = 90 + i * 140
        p.solid(rect(x - 58, 716, 116, 42, 6), ("#FFFFFF", RED, SKY_BLUE, "{gold}")[i % 4], line=4)
    for i in range(46):                                              # a wall of tyres on the near side
        p.solid(circle(i * 44 + 10, 966, 21), (tint(RED, 16), RED, tint(RED, -30)) if i // 3 % 2 else ("#FFFFFF", "#E4EBF8", "#A8B4C8"), line=4); p.add(circle(i * 44 + 10, 966, 8), look.ink)
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            palm(p, 90, 800, 1.5); palm(p, 330, 770, 1.0)
            for row, count in ((0, 3), (1, 2), (2, 1)):
                for i in range(count): tyre_at(p, 60 + i * 104 + row * 52, 1030 - row * 90, 54)


def machine(p):
    """The rails are a stretch of the course: the car drives along the top."""
    def course(p):
        p.solid(rect(120, 104, 482, 200, 24), ("#FFFFFF", "#C8D2E0", "#7A869C"), line=6)
        with p.inside(rect(126, 110, 470, 188, 20)): checks(p, 126, 286, 14, 36, 1)
        for x in (150, 580): p.solid(circle(x, 207, 8), STEEL[0], line=3)
    scenes.rails(p, look, course, ("#121C40", "#27458E"))
    p.solid(rect(-20, 84, 1280, 30), TAR, line=5)


def porthole(p):
    """A tyre around the big ball; the car passes behind it."""
    p.solid(circle(165, 165, 150), ("#5A6478", "#2C3342", "#1A1E2E"))
    for i, (x, y) in enumerate(around(165, 165, 142, 28)): p.add(path(f"M{n(x)} {n(y)}L{n(165 + (x - 165) * 0.9)} {n(165 + (y - 165) * 0.9)}"), "none", "#1A1E2E", 7)
    p.add(circle(165, 165, 120), "none", RED, 10)
    p.solid(circle(165, 165, 108), SILVER, line=5)
    for i, (x, y) in enumerate(around(165, 165, 98, 10)): p.add(circle(x, y, 6), look.ink); p.add(circle(x, y, 3.5), "#FFFFFF")
    p.add(circle(165, 165, 88), look.ink); p.add(circle(165, 165, 83), p.ball("#BFE8FF", SKY_BLUE, "#123E7A"))
    p.add(path("M104 124Q126 84 170 80"), "none", "#FFFFFF", 9, 0.5)


def suit(p):
    p.solid(polygon((176, 254), (204, 254), (198, 392), (182, 392)), "#FFFFFF", line=3)
    p.solid(blob((126, 254, 1), (190, 272), (254, 254, 1), (246, 280), (190, 298), (134, 280)), "#222A36", line=4)
    p.solid(circle(222, 322, 17), "#FFFFFF", line=4); word(p, "7", 222, 323, 18, "#1A1E2E", 22, 0)
    p.solid(rect(122, 366, 136, 20, 8), "#222A36", line=4)


def flag_in_hand(p):
    p.limb([(0, 20), (0, -120)], 9, STEEL[0], 5)
    shape = blob((4, -120, 1), (40, -130), (80, -116, 1), (76, -66, 1), (40, -78), (4, -68, 1))
    p.solid(shape, "#FFFFFF", *((rect(4 + i * 16, -132 + j * 16, 16, 16), "#222A36") for i in range(5) for j in range(5) if (i + j) % 2), line=5)


def helmet(p):
    p.solid(blob((-84, -30, 1), (-78, -84), (0, -112), (78, -84), (84, -30, 1), (0, -52)), RED, (rect(-14, -120, 28, 90), "#FFFFFF"), line=5)
    p.both(lambda: p.solid(rounded(10, (5, -84), (62, -78), (58, -46), (12, -50)), ("#BFE8FF", "#4A9AE0"), line=5)); p.add(path("M-84 -58Q0 -88 84 -58"), "none", p.ink, 5, 0.4)


def figure(f):
    f.person(RED, RED, "#222A36", "#FF9A2E", sleeves=RED, cuffs="#FFFFFF", front=suit, hold=flag_in_hand)
    f.head("tiger", 1.12, 170, helmet)


def tile(p, figure):
    scenes.sky(p, "#1E78D0", "#8FD0F8", "#FFF0C8"); p.rays(256, 200, 420, "#FFFFFF", 0.5)
    p.add(rect(0, 380, 512, 140), TAR); checks(p, 0, 356, 26, 20, 1, ("#FFFFFF", RED))
    p.draw(figure.still("happy"), -20, 0, 1.26)
    with p.at(-4, 318): racer(p)


def small_card(p):
    p.add(rect(0, 0, 152, 115, 14), look.ink); p.add(rect(3, 3, 146, 109, 12), look.frame); p.add(rect(7, 7, 138, 101, 9), look.ink); p.add(rect(9, 9, 134, 97, 8), look.panel)


# --- What drives

def car(p): racer(p, wheels=False)
def tyre(p): tyre_at(p, 55, 55, 50)


def road(p):
    """As wide as the screen, as all that follows: it goes on at its sides. Only kerbs and dashes run below the car."""
    p.add(rect(0, 0, 220, 230), ("#59647C", "#434C62", "#38405A"))
    for y in (30, 194): p.add(rect(0, y, 220, 6), "#FFFFFF", opacity=0.9)


def kerb(p):
    for x, color in ((0, (tint(RED, 20), RED, tint(RED, -26))), (55, ("#FFFFFF", "#F4F7FB", "#C8D2E0"))): p.add(rect(x, 0, 55, 24), color)


def dashes(p): p.add(polygon((54, 0), (164, 0), (152, 16), (40, 16)), "#FFFFFF", opacity=0.9)


def flag(p):
    """The chequered flag, as wide as the screen."""
    for j in range(5):
        for i in range(37): p.add(polygon(*((x * 60, 30 + (j + b) * 48 + 16 * math.sin(x * 0.42)) for x, b in ((i, 0), (i + 1, 0), (i + 1, 1), (i, 1)))), "#FFFFFF" if (i + j) % 2 else "#222A36")
    for y, color in ((26, RED), (274, RED)): p.add(path("M" + "L".join(f"{i * 60} {y + 16 * math.sin(i * 0.42):.0f}" for i in range(38))), "none", color, 14)
    p.add(blob((300, 60), (1100, 50), (1900, 60), (1900, 250), (1100, 260), (300, 250)), p.spot(1100, 150, 900, ("#1A1E2E", 0.8), ("#1A1E2E", 0.5), ("#1A1E2E", 0)))


# --- The garage

def gas(p):
    with p.joined():
        p.limb([(120, 40), (166, 20), (180, 40)], 14, "{gold}"); p.limb([(40, 60), (46, 30), (92, 30), (98, 60)], 16, RED)
        p.solid(rect(22, 54, 150, 160, 24), RED, (path("M40 80L154 196M154 80L40 196"), "#A81230", 12))
    p.solid(drop(97, 138, 30), GOLD, line=5); p.shine(44, 90, 6, 22, 0)


def nitro(p):
    with p.joined():
        p.solid(rect(84, 8, 32, 34, 6), STEEL); p.solid(rect(66, 18, 68, 14, 7), RED)
        p.solid(rect(46, 38, 108, 180, 46), ("#BFF4FF", NITRO, "#1470A8"), (rect(30, 160, 140, 14), "#FFFFFF"), (rect(30, 88, 140, 8), "#FFFFFF"))
    p.solid(polygon((112, 100), (76, 136), (96, 136), (86, 160), (126, 122), (104, 122)), GOLD, line=4); p.shine(64, 80, 6, 22, 0)


def crate(p):
    """What isn't open yet: something under a cloth."""
    p.solid(rect(24, 150, 182, 70, 8), WOOD, (rect(24, 180, 182, 7), "#64331F"))
    p.solid(blob((20, 168, 1), (34, 90), (70, 34), (115, 20), (160, 34), (196, 90), (210, 168, 1), (180, 150), (150, 176), (115, 154), (80, 176), (50, 150)), (SKY_BLUE, "#1E6AC8", "#123E8A"),
        *((path(f"M115 24Q{x} 90 {x2} 170"), "#123E8A", 6) for x, x2 in ((70, 50), (98, 82), (134, 148), (164, 180))))
    word(p, "?", 115, 98, 62, "#FFFFFF", 20, 6)


def garage(p):
    """Its gate stands open to the course; the car waits below the shelves for what is found."""
    places.planks(p, ("#5A6880", "#465268", "#343E52"), 14)
    for flip in (False, True):                                       # what one sees through the gates
        with p.at(2000 if flip else 0, 0, flip=flip):
            p.add(rect(-20, 150, 330, 560), look.ink)
            with p.inside(rect(-20, 160, 320, 540)):
                p.add(rect(-20, 150, 330, 560), ("#3FA0F0", "#BFE8FF", "#FFF0C8")); scenes.cloud(p, 150, 290, 1.2, "#FFFFFF", 0.8)
                for i in range(12):
                    for row in range(4): p.add(circle(i * 28 + row % 2 * 14, 450 + row * 24, 12), (RED, "{gold}", "#FFFFFF", "{sky}", "#FFD2B0")[(i * 3 + row) % 5])
                checks(p, -20, 548, 22, 16, 1, (RED, "#FFFFFF")); p.add(rect(-20, 570, 330, 140), TAR); p.add(polygon((20, 640), (150, 640), (120, 660), (-10, 660)), "#FFFFFF", opacity=0.8)
            p.solid(rect(-20, 118, 340, 60, 8), ("#FFFFFF", "#C8D2E0", "#7A869C"), *((rect(-20, 130 + i * 15, 340, 5), "#7A869C") for i in range(3)), line=6)
            for x in (-26, 290): p.solid(rect(x, 140, 30, 580, 6), ("{gold}", "{amber}"), *((polygon((x, 180 + i * 90), (x + 30, 150 + i * 90), (x + 30, 190 + i * 90), (x, 220 + i * 90)), "#222A36") for i in range(7)), line=6)
    p.solid(rect(336, 216, 1328, 530, 18), ("#8A96AA", "#6A768C"), line=7)          # a board with the marks of tools
    for row in range(8):
        for i in range(27): p.add(circle(388 + i * 47, 246 + row * 62, 5), look.ink, opacity=0.35)
    for x in (520, 1000, 1480):
        places.lamp(p, x, 66, "#FFF6D0", RED, 420)
    p.add(rect(0, 770, 2000, 360), ("#A8B4C8", "#7A869C", "#4E5A6C")); checks(p, p.left, 770, 100, 27, 1, ("#C8D2E0", "#98A4B8"))
    for x in (560, 1420): p.add(polygon((x - 30, 890), (x + 30, 890), (x * 1.1 - 60, 1125), (x * 1.1 - 130, 1125)), "{gold}", opacity=0.75)
    p.ground(1000, 944, 360, 0.5)
    with p.at(700, 744, 1.12): racer(p)
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            for i in range(3): tyre_at(p, 400, 900 - i * 42, 52)
            for x, y in ((-110, 930), (-200, 950)): p.solid(polygon((x, y - 150), (x + 44, y), (x - 44, y)), ("#FF9A4A", "#F06A1E"), (rect(x - 60, y - 86, 120, 26), "#FFFFFF"), line=5)
    places.edges(p, 0.4)


def shelf(p):
    for x in (70, 720, 1370): p.solid(polygon((x - 14, 34), (x + 14, 34), (x + 4, 78), (x - 4, 78)), STEEL, line=5)
    p.solid(rect(8, 8, 1424, 30, 8), WOOD, line=6)


def lamp(p): p.solid(circle(60, 60, 52), "#222A36"); p.solid(circle(60, 60, 40), p.ball("#FFC0B0", RED, "#8A0E24"), line=4); p.shine(46, 42, 7, 14, 40)


# --- After the race

def cup(p):
    with p.at(10, 20, 1): things.trophy(p)


def podium(p):
    for x, y, w, color in ((60, 150, 400, SILVER), (840, 190, 400, ("#F0B080", "#C87A4A", "#8A4A2A")), (430, 40, 440, GOLD)):
        p.solid(rect(x, y, w, 360, 14), color, (rect(x, y, w, 34), "#FFFFFF"))


charm = tyre
