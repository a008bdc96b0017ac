"""Flamingo Revue: a theatre with feathers, fans and a thousand bulbs, and the star of the show."""
import rims
import scenes
from bingo import Look, frame
from kit import *

folder = "bingo/themes/flamingo_revue"
PINK, MAGENTA, PLUM, ROSE = "#FF8FBC", "#D8247E", "#5A1058", "#FFD0E2"


def jewel(p, x, y): p.solid(circle(x, y, 11), GOLD, line=4); p.add(circle(x, y, 5), MAGENTA)


look = Look(MAGENTA, "#8A2AC0", ink="#3A0A34", frame=("#FFF0C0", "{gold}", "#C8702A"), stud=jewel, panel=("#7A1460", "#4A0A48"), card=("#C8448E", "#7A1460"),
    cell=("#FFFFFF", "#FFF4FA", "#F0CCE0"), marked=("#FF9CC8", "#E83A90", "#A81468"), missing=("#FFF6C8", "#FFD65A", "#FFA83A"), won=("#FFF2A0", "#FFD02E", "#FFA51F"),
    plate=("#A82078", "#741458"), rounds=14, rim=rims.bulbs())
pictures = {"card": (632, 300, "138 40 40 40"), "letter_on": (130, 130), "letter_off": (130, 130), "feather": (120, 150), "fan": (372, 230), "gold_card": (632, 300), "drape": (1100, 1125), "top_hat": (160, 140),
    "gold_star": (110, 110), "banner": (2200, 300), "spotlight": (600, 1125)}


def card(p):
    """Its headline stands on the left."""
    p.draw(frame(look, 632, 300, "", look.card))
    with p.inside(rect(15, 15, 602, 270, 19)): p.add(rect(15, 15, 112, 270), ("#E83A90", "#A81468")); p.add(rect(124, 15, 5, 270), GOLD)
    for y in (21, 279): jewel(p, 21, y)


def plume(p, x, y, size=1.0, turn=0, color=PINK):
    """A long feather that bends at its end."""
    with p.at(x, y, size, turn):
        p.solid(blob((0, 0, 1), (-34, -60), (-40, -140), (-8, -206), (34, -214, 1), (38, -160), (32, -70)), color, (path("M0 0Q-8 -110 26 -206"), tint(color, -36), 5), line=5)
        for k in range(5): p.add(path(f"M{-4 + k} {-50 - k * 32}q-16 -8 -26 -26M{-4 + k * 2} {-50 - k * 32}q18 -6 28 -24"), "none", tint(color, -30), 3, 0.6)


def fan_of(p, x, y, size=1.0, colors=(PINK, "#FFFFFF")):
    with p.at(x, y, size), p.joined():
        for i, turn in enumerate((-75, 75, -50, 50, -25, 25, 0)): plume(p, 0, 0, 1, turn, colors[i // 2 % len(colors)])
        p.solid(circle(0, -4, 26), GOLD); p.solid(circle(0, -4, 11), MAGENTA, line=4)


def theatre(p, floor=820):
    p.add(rect(0, 0, 2000, 1125), ("#3A0A4A", "#8A1A6A", "#E8609A"))
    scenes.sunburst(p, 1000, 700, "#FFD0E8", 0.5, 24)
    for r, c in ((560, "#FFB0D0"), (470, "#FF8FBC"), (380, "#FFC8DE")):                                # a shell of arches
        p.add(path(f"M{1000 - r} {floor}V{floor - r * 0.5:.0f}A{r} {r} 0 0 1 {1000 + r} {floor - r * 0.5:.0f}V{floor}Z"), "none", c, 40, 0.3)
        for x, y in around(1000, floor - r * 0.5, r, 40)[-10:] + around(1000, floor - r * 0.5, r, 40)[:11]: p.glow(x, y, 26, "#FFF0B0", 0.7); p.add(circle(x, y, 8), "#FFF6D0")
    scenes.stage(p, floor, "#B0307A")


def background(p):
    theatre(p)
    for x, y, size in ((430, 830, 1.3), (1570, 830, 1.3)): fan_of(p, x, y, size)
    for x, y, size in ((310, 900, 0.9), (1690, 900, 0.9)): fan_of(p, x, y, size, ("#FFFFFF", "#C88AF0"))
    scenes.curtain(p, MAGENTA, 0.17, 0.62)
    for i in range(10):                                             # its valance
        p.solid(path(f"M{i * 200} -10H{i * 200 + 200}V60A100 76 0 0 1 {i * 200} 60Z"), "#B0175F", line=6); p.add(path(f"M{i * 200} 62A100 76 0 0 0 {i * 200 + 200} 62"), "none", GOLD, 10)
    for i in range(14): x = 90 + i * 140; p.glow(x, 1050, 60, "#FFF0B0", 0.6); p.solid(path(f"M{x - 34} 1090a34 34 0 0 1 68 0Z"), GOLD, line=5)


def machine(p):
    """A stage of its own: two galleries for the balls, a title board left and right above them."""
    def gallery(p):
        p.solid(rect(126, 92, 470, 212, 24), look.frame, line=6)
        for i in range(15): p.add(circle(146 + i * 31, 297, 5), "#FFFFFF")
    scenes.rails(p, look, gallery, ("#4A0A48", "#8A1A6A"))
    for flip in (False, True):
        with p.at(620, 0, flip=flip): p.solid(rect(146, 4, 436, 84, 30), (MAGENTA, "#8A1458"), line=6); p.add(rect(156, 14, 416, 64, 22), "none", GOLD, 4)
    with p.joined():
        for turn in (-64, 64, -42, 42, -20, 20): plume(p, 620, 120, 0.86, turn, PINK if abs(turn) != 42 else "#FFFFFF")
    scenes.porthole(p, look, r=132, lamps=16, glass=("#FFB0D8", "#C8247E", "#4A0A48"), rim=look.frame)


def sequins(p):
    p.solid(blob((128, 300, 1), (190, 322), (252, 300, 1), (246, 388), (134, 388)), MAGENTA, line=4)
    for x, y in ((160, 338), (190, 346), (220, 338), (172, 364), (208, 364)): p.add(circle(x, y, 5), "#FFE9A8")
    for x in (136, 163, 190, 217, 244): p.solid(blob((x - 16, 380), (x, 366), (x + 16, 380), (x + 8, 414), (x - 8, 414)), ROSE, line=4)
    p.solid(polygon((164, 280), (190, 296), (216, 280), (216, 308), (190, 296), (164, 308)), GOLD, line=4)


def cane(p):
    with p.at(0, 0, 1, 18): p.limb([(0, 60), (0, -96)], 11, "#3A2A5A", 5); p.solid(circle(0, -104, 15), GOLD, line=5); p.solid(rect(-8, 50, 16, 22, 5), "#FFFFFF", line=4)


def figure(f):
    f.person(PINK, "#FF7AAE", "#8A1458", PINK, cuffs="#FFFFFF", front=sequins, hold=cane, width=58)
    with f.part("head", (190, 268)) as p:
        for turn in (-40, 40, -18, 18, 0): plume(p, 190, 110, 0.5, turn, ("#FFFFFF", MAGENTA)[abs(turn) == 18])
        p.limb([(190, 270), (190, 210)], 46, PINK)
        p.solid(even(190, (190, 88), (128, 106), (112, 160), (136, 208), (190, 226)), PINK, (oval(190, 182, 54, 40), "#FFC0DA"))
        p.solid(blob((160, 170, 1), (190, 154), (220, 170, 1), (224, 202), (206, 242), (190, 250, 1), (174, 242), (156, 202)), ("#FFFFFF", "#FFE4C0"),
            (blob((160, 222, 1), (220, 222, 1), (190, 262)), "#2E1030"), (path("M158 196Q190 210 222 196"), "#D88A6A", 4))
        p.solid(blob((118, 128, 1), (190, 98), (262, 128, 1), (258, 110), (190, 80), (122, 110)), GOLD, line=4); p.solid(circle(190, 94, 13), MAGENTA, line=4)
    f.face((150, 230), 148, 23, PINK, iris="#7A2AC0", mouth=None)


def charm(p): fan_of(p, 186, 206, 0.82)


def tile(p, figure):
    p.add(rect(0, 0, 512, 512), ("#5A1058", "#D8247E", "#FFB0D0")); scenes.sunburst(p, 256, 260, "#FFFFFF", 0.5, 20)
    fan_of(p, 256, 380, 1.5)
    scenes.curtain(p, MAGENTA, 0.2, 0.66)
    p.draw(figure.still("happy"), -16, 12, 1.42)
    for i in range(7): p.glow(40 + i * 72, 486, 40, "#FFF0B0", 0.7); p.solid(path(f"M{14 + i * 72} 512a26 26 0 0 1 52 0Z"), GOLD, line=5)


# --- The word and its rounds

def letter(p, on):
    if on: p.glow(65, 65, 64, "#FFE9A0", 0.9)
    p.solid(circle(65, 65, 50), look.frame if on else ("#8A4A8A", "#5A1E5E"), line=5)
    p.add(circle(65, 65, 39), ("#FFFBE0", "#FFE070", "#FFB02E") if on else ("#3A0A3A", "#5A1458"))
    for x, y in around(65, 65, 44.5, 12): p.add(circle(x, y, 3.4), "#FFFFFF" if on else "#A878B0")


def letter_on(p): letter(p, True)
def letter_off(p): letter(p, False)
def feather(p): plume(p, 50, 142, 0.62, 8)
def fan(p): fan_of(p, 186, 206, 0.82)
def gold_star(p): p.solid(star(55, 57, 50, 5, 0.52, 0.1), GOLD, line=5); p.shine(42, 34, 5, 10, 20)


def gold_card(p):
    """Lies over a card's frame while the gold rounds last."""
    ring_of = path("M36 4H596A32 32 0 0 1 628 36V264A32 32 0 0 1 596 296H36A32 32 0 0 1 4 264V36A32 32 0 0 1 36 4ZM36 22A14 14 0 0 0 22 36V264A14 14 0 0 0 36 278H596A14 14 0 0 0 610 264V36A14 14 0 0 0 596 22Z")
    p.add(ring_of, ("#FFF8D0", "{gold}", "{amber}")); p.add(ring_of, "none", look.ink, 3, 0.7)
    for i in range(20): x = 30 + i * 30.1; p.add(circle(x, 13, 4.5), "#FFFFFF"); p.add(circle(x, 287, 4.5), "#FFFFFF")


def drape(p):
    """Half of the great curtain; the other one is its mirror."""
    p.add(rect(0, 0, 1100, 1125), (tint(MAGENTA, 10), MAGENTA, tint(MAGENTA, -44)))
    for i in range(12):
        x = i * 94
        p.add(rect(x, 0, 40, 1125), tint(MAGENTA, -48), opacity=0.4); p.add(rect(x + 48, 0, 16, 1125), tint(MAGENTA, 36), opacity=0.35)
    p.add(rect(0, 1056, 1100, 16), GOLD); p.add(rect(1076, 0, 24, 1125), GOLD)
    for i in range(37): p.add(rect(i * 30, 1072, 20, 46, 8), ("{gold}", "{amber}"))


def top_hat(p):
    with p.joined(): p.solid(oval(80, 112, 74, 20), "#3A2A5A"); p.solid(blob((40, 110, 1), (30, 20, 1), (130, 20, 1), (120, 110, 1)), "#3A2A5A", (rect(20, 82, 120, 20), MAGENTA))


def spotlight(p): p.add(polygon((270, 0), (330, 0), (600, 1125), (0, 1125)), [("#FFFFFF", 0.6), ("#FFF0C8", 0.12), ("#FFF0C8", 0)])


def banner(p):
    p.add(rect(0, 0, 2200, 300), (MAGENTA, "#8A1458", MAGENTA)); p.add(rect(0, 12, 2200, 10), GOLD); p.add(rect(0, 278, 2200, 10), GOLD)
    for i in range(56):
        for y in (0, 300): p.add(circle(i * 40, y, 12), "#FFF0B0")
