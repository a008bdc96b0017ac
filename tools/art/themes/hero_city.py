"""Hero City: skyscrapers as in a comic book, and the one who flies over them."""
import bingo
import heads
import scenes
import things
from bingo import Look
from kit import *

folder = "bingo/themes/hero_city"
BLUE, YELLOW, RED, NAVY = "#2E6BE6", "#FFD02E", "#F0304A", "#141C5A"


def bolt_stud(p, x, y): p.solid(circle(x, y, 12), YELLOW, line=4); p.add(polygon((x + 3, y - 9), (x - 6, y + 2), (x, y + 2), (x - 3, y + 9), (x + 6, y - 2), (x, y - 2)), RED)


look = Look(BLUE, YELLOW, ink="#0A1038", frame=("#FFFFFF", "#FFE46A", "#F0A81E"), stud=bolt_stud, panel=("#16206A", "#2A3EA8"), card=("#EAF2FF", "#BCD2FA"),
    marked=("#FF8A8A", RED, "#B8143A"), missing=("#D8FFF4", "#6FF0C8", "#22B890"), plate=("#3A62D8", "#2440A0"), rounds=5)
pictures = {"card": (632, 300, "130 40 40 40"), "badge": (110, 66, "30 30 30 30"), "hero": (900, 520), "puff": (300, 240)}


def dots(p, x, y, wide, high, color, opacity=0.2, step=22):
    """The print of a comic book: smaller towards the top."""
    for row in range(int(high / step)):
        for i in range(int(wide / step)): p.add(circle(x + i * step + row % 2 * step / 2, y + row * step, 1.5 + 7 * row / (high / step)), color, opacity=opacity)


def card(p):
    """Its headline stands on the left."""
    p.draw(bingo.frame(look, 632, 300, "130 40 40 40", look.card))
    with p.inside(rect(15, 15, 602, 270, 19)):
        p.add(polygon((15, 10), (108, 10), (122, 290), (15, 290)), look.head); dots(p, 20, 130, 100, 160, "#FFFFFF", 0.18)
        p.add(polygon((102, 10), (118, 10), (130, 290), (114, 290)), YELLOW)
    for x in (21, 611):
        for y in (21, 279): bolt_stud(p, x, y)


def badge(p): p.draw(bingo.cell(look, ("#FFF0A0", YELLOW, "#F0A020"))); p.solid(star(55, 34, 25, 5, 0.52, 0.1), RED, line=4)


def tower(p, x, width, high, color, seed, lit_windows=True):
    y = 1130 - high
    p.solid(rect(x, y, width, high + 40, 6), (tint(color, 18), color, tint(color, -30)), (rect(x + width * 0.66, y, width, high + 60), [(look.ink, 0.28), (look.ink, 0.2)]))
    for row in range(int(high / 54)):
        for i in range(int((width - 24) / 34)):
            on = (row * 7 + i * 5 + seed * 3) % 4 and lit_windows
            p.add(rect(x + 16 + i * 34, y + 22 + row * 54, 19, 30, 3), "#FFF0A0" if on else tint(color, -40))
    if seed % 3 == 0: p.limb([(x + width / 2, y), (x + width / 2, y - 70)], 8, STEEL); p.solid(circle(x + width / 2, y - 74, 9), RED, line=4)
    if seed % 3 == 1: p.solid(polygon((x + 14, y), (x + width / 2, y - 60), (x + width - 14, y)), tint(color, 10))


def background(p):
    scenes.sky(p, "#2A6AE8", "#5FB8FF", "#FFE48A", "#FFB84A")
    scenes.sunburst(p, 1000, 560, "#FFFFFF", 0.4, 20); p.glow(1000, 560, 640, "#FFF6B0", 0.8)
    dots(p, 0, 560, 2000, 420, "#FF8A3A", 0.28, 30)
    for x, y, size in ((360, 200, 2.3), (1650, 170, 2.5), (980, 110, 1.5)):
        scenes.cloud(p, x, y, size, "#FFFFFF", 0.95)
    for i in range(24): tower(p, i * 88 - 40, 84, 300 + (i * 137) % 260, "#6A9AF0", i, False)
    for i, (x, width, high, color) in enumerate(((-50, 200, 900, "#2A3EA8"), (120, 150, 720, "#E0485A"), (250, 130, 560, "#3A5AD0"), (370, 120, 400, "#F0A03A"), (1520, 120, 420, "#3A5AD0"), (1620, 140, 600, "#F0A03A"), (1740, 150, 760, "#2A3EA8"), (1870, 200, 940, "#E0485A"))):
        tower(p, x, width, high, color, i + 2)


def ledge(p):
    """The roof of a house, with steel and rivets."""
    p.solid(polygon((120, 112), (612, 112), (596, 304), (136, 304)), ("#7FA8FF", BLUE, "#1A3A9E"), *((polygon((x, 108), (x + 30, 108), (x + 4, 132), (x - 26, 132)), YELLOW) for x in range(130, 620, 60)))


def machine(p):
    for flip in (False, True):
        with p.at(620, 0, flip=flip):
            for x in (190, 550): p.limb([(x, 112), (x, 70)], 14, STEEL)
            p.solid(rect(150, 4, 446, 96, 14), ("#2A3EA8", NAVY), (rect(150, 4, 446, 96, 14), YELLOW, 14))
    scenes.rails(p, look, ledge, glass=("#0E1648", "#2A3A9A"))
    with p.joined():
        p.solid(star(620, 155, 168, 14, 0.84, 0.06), RED)
        p.solid(circle(620, 155, 130), YELLOW)
    p.solid(circle(620, 155, 108), ("#FFFFFF", "#DCE8FF"), line=5); p.solid(circle(620, 155, 99), p.ball("#8FC8FF", BLUE, NAVY), line=5)
    p.add(path("M556 108Q580 66 628 62"), "none", "#FFFFFF", 9, 0.5)


def emblem(p):
    p.solid(shield(190, 308, 34), YELLOW, line=4)
    with p.at(166, 284, 0.2): things.bolt(p, RED)
    p.solid(rect(124, 356, 132, 22, 8), YELLOW, line=4)


def figure(f):
    with f.part("tail", (190, 270)) as p: p.solid(blob((130, 262, 1), (74, 330), (48, 420, 1), (120, 408), (190, 426), (260, 408), (332, 420, 1), (306, 330), (250, 262, 1)), RED)
    f.person(BLUE, BLUE, RED, RED, cuffs=YELLOW, front=emblem)
    f.head("hero", 1.2, 164)


def hero(p):
    """He flies: fist first, the cape behind him."""
    p.solid(blob((380, 250, 1), (250, 150), (60, 120), (10, 190, 1), (80, 230), (30, 300), (90, 330), (60, 400, 1), (260, 390), (420, 360, 1)), RED, line=8)
    with p.joined():
        p.limb([(330, 330), (200, 372), (110, 400)], 66, BLUE, 8); p.solid(oval(96, 404, 52, 36), RED, line=8, turn=(-14, 96, 404))
        p.limb([(350, 300), (230, 318), (150, 316)], 62, BLUE, 8); p.solid(oval(134, 316, 50, 34), RED, line=8)
        p.solid(oval(430, 290, 140, 84), BLUE, line=8, turn=(-12, 430, 290))
        p.limb([(500, 330), (640, 340), (760, 300)], 52, BLUE, 8); p.solid(circle(800, 288, 46), RED, line=8)
    p.draw(fitted(lambda q: heads.draw(q, "hero"), 300, 300), 452, 30, 1, -8)


def puff(p):
    """What a blow looks like in a comic."""
    p.solid(star(150, 120, 142, 12, 0.72, 0.05), YELLOW, line=7); p.solid(star(150, 120, 104, 12, 0.74, 0.05), "#FFFFFF", line=0)


charm = things.bolt


def tile(p, figure):
    scenes.sky(p, "#2A6AE8", "#5FB8FF", "#FFE48A"); p.rays(256, 280, 460, "#FFFFFF", 0.6)
    for x, w, h in ((0, 90, 200), (80, 80, 290), (360, 80, 310), (430, 90, 220)):
        p.solid(rect(x, 512 - h, w, h + 20), "#2A3EA8", line=4)
        for i in range(12): p.add(rect(x + 14 + i % 3 * 24, 530 - h + i // 3 * 36, 12, 18, 2), "#FFE08A")
    p.draw(figure.still("cheering"), -17, 46, 1.44)
