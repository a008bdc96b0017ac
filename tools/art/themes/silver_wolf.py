"""Silver Wolf: a winter night in the mountains, the moon, and the wolf who sings to it."""
import rims
import scenes
from bingo import Look
from kit import *

folder = "bingo/themes/silver_wolf"
ICE, DEEP, SNOW = ("#FFFFFF", "#C8DCF8", "#6F8EC8"), ("#4A68B8", "#26407E", "#122450"), ("#FFFFFF", "#EAF4FF", "#A8C4EC")


def flake(p, x, y):
    p.solid(circle(x, y, 12), DEEP, line=4)
    for turn in (0, 60, 120): p.add(path(f"M{x} {y - 8}V{y + 8}"), "none", "#FFFFFF", 3, turn=(turn, x, y))


look = Look("#3A64B8", "#7FB8F0", ink="#0A1636", frame=ICE, stud=flake, panel=("#0E1C44", "#1E3A74"), card=("#E6F0FF", "#A8C2EA"), cell=("#FFFFFF", "#F4F9FF", "#C4D6F0"),
    marked=("#7FA8F0", "#3A64C8", "#203E92"), missing=("#FFFFFF", "#FFE6A8", "#F6BC4A"), won=("#D0FFE6", "#58EDBE", "#16B48E"), plate=("#34589E", "#1E3A78"), rounds=6, rim=rims.snow)
pictures = {"ridge": (2000, 620), "wolf": (560, 620), "moon": (900, 900), "moon_face": (270, 270)}
RISE = 30                                                        # of the rails towards their middle


def fir(p, x, y, high, snow=True):
    for i in range(4):
        top, wide = y - high + i * high * 0.2, high * (0.13 + i * 0.065)
        p.add(polygon((x, top), (x + wide, top + high * 0.34), (x - wide, top + high * 0.34)), ("#2A4A80", "#122A56"))
        if snow: p.add(polygon((x, top), (x + wide * 0.5, top + high * 0.17), (x + wide * 0.1, top + high * 0.13), (x - wide * 0.2, top + high * 0.2), (x - wide * 0.5, top + high * 0.17)), "#EAF4FF", opacity=0.9)


def veil(p, y, high, color, seed):
    """Northern lights."""
    d = f"M-40 {y}C400 {y - 160 - seed * 20} 700 {y + 140} 1050 {y - 30}S1700 {y - 190 + seed * 30} 2040 {y + 20}V{y + high}C1700 {y + high - 150} 1400 {y + high + 80} 1050 {y + high}S400 {y + high - 130} -40 {y + high}Z"
    p.add(path(d), [(color, 0), (color, 0.5), (color, 0)])


def background(p):
    scenes.sky(p, "#060E30", "#12286A", "#2E5AA8", "#8FC0F0")
    scenes.stars(p, 11, 190, 700)
    for y, high, color, seed in ((90, 330, "#3FF0B8", 1), (200, 300, "#5FC8FF", 2), (40, 260, "#A88AFF", 3)): veil(p, y, high, color, seed)
    for x, y in scenes.hills(p, 900, 520, ("#6A94D0", "#3A5EA4", "#24448A"), 8, True, 9)[1:-1]:
        if y < 640: p.add(polygon((x, y), (x + 80, y + 120), (x + 34, y + 96), (x + 4, y + 140), (x - 26, y + 92), (x - 74, y + 116)), SNOW)
    for i in range(34):
        x, high = i * 62 + (i * 37) % 30, 150 + (i * 53) % 110
        fir(p, x, 930 + (i * 29) % 24, high, False)
    for x, high in ((40, 640), (190, 480), (330, 360), (1960, 660), (1800, 470), (1670, 350)): fir(p, x, 1030, high)
    scenes.hills(p, 990, 70, SNOW, 3, False, 7)


def slope(x): return RISE * math.sin(math.pi * (x - 150) / 440)


def drift(y, left=146, right=580, step=31): return blob(*((x, y - slope(x)) for x in range(left + 30, right, step)), open=True)


def ledge(p):
    """Two bows of ice on each side, with snow on top."""
    for y in (168, 246):
        line = drift(y)
        p.add(line, "none", look.ink, 92); p.add(line, "none", ("#EAF4FF", "#9ABCE8"), 80)
        p.add(line, "none", look.ink, 70); p.add(line, "none", ("#16306A", "#3560A8"), 64)
    for x in range(170, 590, 42):
        top = 168 - slope(x) - 40
        p.solid(blob((x - 34, top + 6), (x - 16, top - 13), (x + 12, top - 15), (x + 34, top + 4), (x, top + 13)), SNOW, line=0)
    for x, long in ((200, 22), (262, 34), (330, 20), (404, 36), (470, 24), (540, 30)): p.add(polygon((x - 8, 286 - slope(x)), (x + 8, 286 - slope(x)), (x, 286 - slope(x) + long)), ("#FFFFFF", "#8FC0F0"))


def machine(p):
    """No glass, no bulbs: the great ball is the moon."""
    for flip in (False, True):
        with p.at(620, 0, flip=flip): ledge(p)
    with p.at(485, 20): moon_face(p)


def moon_face(p):
    p.solid(circle(135, 135, 131), ("#FFFFFF", "#E6F0FF", "#A8C0E8"),
        *((circle(135 + x, 135 + y, r), ("#B8CCEC", "#D4E2F8")) for x, y, r in ((-78, -50, 26), (80, 60, 30), (-60, 76, 18), (70, -78, 16), (104, -10, 12), (-104, 16, 13))))





def scarf(p):
    p.solid(even(190, (190, 246), (130, 256), (126, 288), (190, 300)), "#D8344E", *((path(f"M{x} 240L{x - 16} 310"), "#FFFFFF", 7) for x in (160, 196, 232)), line=4)
    p.solid(polygon((206, 284), (240, 280), (250, 350), (214, 354)), "#D8344E", (rect(200, 330, 60, 8), "#FFFFFF"), line=4)


def figure(f):
    with f.part("tail", (236, 390)) as p: p.solid(blob((226, 404), (296, 408), (350, 358), (344, 296, 1), (300, 310), (262, 352)), "#8C9CC8", (circle(348, 300, 46), "#EEF3FF"))
    f.person("#8C9CC8", "#8C9CC8", "#6A7AAE", "#EEF3FF", sleeves="#8C9CC8", front=lambda p: (p.solid(even(190, (190, 286), (152, 300), (156, 384), (190, 400)), "#EEF3FF", line=0), scarf(p)))
    f.head("wolf", 1.22, 160)


def moon(p):
    p.glow(450, 450, 440, "#DCEBFF", 0.8)
    p.add(circle(450, 450, 300), ("#FFFFFF", "#E8F2FF", "#A8C0E8"))
    for x, y, r in ((-130, -80, 54), (110, 120, 70), (-90, 150, 36), (120, -130, 40), (190, 20, 26), (-190, 60, 24), (10, -10, 30)): p.add(circle(450 + x, 450 + y, r), ("#B0C6EA", "#D2E0F8"), opacity=0.8)


def ridge(p):
    """Where the wolf stands when he sings."""
    p.add(blob((-20, 420, 1), (300, 380), (640, 250), (900, 190), (1080, 196), (1300, 300), (1700, 400), (2020, 430, 1), (2020, 640, 1), (-20, 640, 1)), ("#16284E", "#0A1430"))
    for x, high in ((80, 300), (190, 220), (300, 160), (1930, 320), (1800, 230), (1690, 170)): fir(p, x, 480, high, False)


def wolf(p):
    """He sings: dark against the moon."""
    shape = blob((180, 610, 1), (170, 480), (150, 380), (180, 290), (230, 230), (250, 180), (262, 120, 1), (280, 140), (330, 110), (390, 46), (424, 24, 1), (420, 60), (400, 110), (370, 160), (372, 210), (396, 290),
        (404, 400), (400, 560), (424, 610, 1), (330, 610, 1), (330, 500), (310, 470), (300, 540), (300, 610, 1))
    p.solid(shape, ("#3A5288", "#1A2A54", "#0C1634"), line=0)
    p.solid(blob((190, 590), (110, 600), (40, 560), (20, 500), (60, 520), (120, 530), (180, 500)), ("#2A3E70", "#0C1634"), line=0)
    p.add(path("M342 118Q352 126 364 118"), "none", "#CFE4FF", 6)


def charm(p):
    for x, y, turn in ((52, 112, -24), (94, 62, -8), (146, 62, 8), (188, 112, 24)): p.solid(oval(x, y, 24, 33), ("#FFFFFF", "#BFE0FF", "#6A96D8"), turn=(turn, x, y))
    p.solid(blob((120, 116), (70, 160), (74, 208), (120, 196), (166, 208), (170, 160)), ("#FFFFFF", "#BFE0FF", "#6A96D8"))


def tile(p, figure):
    scenes.sky(p, "#0E1C54", "#2E5AA8", "#8FC0F0"); scenes.stars(p, 4, 50, 300); scenes.moon(p, 256, 190, 176, "#DCE8FF")
    scenes.hills(p, 470, 60, SNOW, 5)
    p.draw(figure.still("cheering"), -17, 46, 1.44)
