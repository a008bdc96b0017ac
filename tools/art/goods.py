"""Food, vehicles and other things of games to come, each 240 by 240, as in things.py."""
from kit import *

CRUST, GREENS = ("#FFD890", "#E8A04A", "#A85A2A"), "{go}"


def pizza(p):
    p.solid(blob((24, 60), (120, 18), (216, 60), (204, 86), (120, 60), (36, 86)), CRUST)
    with p.joined():
        p.solid(blob((30, 70), (120, 40), (210, 70), (124, 226, 1), (116, 226, 1)), ("#FFE488", "#FFC83F", "#F09A2E"))
        for x, y, r in ((86, 92, 22), (146, 96, 24), (118, 148, 20)): p.solid(circle(x, y, r), "#E8402E", (circle(x - 5, y - 5, r * 0.4), "#FF8A6A"), line=4)
        p.solid(blob((24, 60), (120, 18), (216, 60), (206, 88), (120, 62), (34, 88)), CRUST)
    for x, y, turn in ((118, 104, 30), (92, 130, -20), (142, 128, 60)): p.add(oval(x, y, 12, 5), GREENS, turn=(turn, x, y))


def cupcake(p, color="#FF8FC0"):
    with p.joined():
        p.solid(polygon((50, 130), (190, 130), (168, 222), (72, 222)), "#9A5A3A",
            *((path(f"M{x} 126L{120 + (x - 120) * 0.76:.0f} 226"), "#6A3628", 5) for x in range(66, 190, 18)))
        for y, rx, ry in ((128, 84, 30), (98, 64, 28), (70, 42, 25)): p.solid(oval(120, y, rx, ry), color)
        p.solid(circle(120, 38, 19), "#E8203C")
    for i, (x, y) in enumerate(((76, 124), (112, 134), (156, 122), (92, 94), (146, 98), (118, 72), (182, 132))):
        p.add(box(x, y, 14, 6, 3), ("{sky}", "{gold}", "#FFFFFF", "{go}")[i % 4], turn=(i * 50, x, y))
    p.shine(113, 31, 4, 6)


def donut(p, color="#FF7FB8"):
    p.solid(ring(120, 120, 102, 30), CRUST)
    p.add(ring(120, 116, 88, 38), color)
    for i, (x, y) in enumerate(around(120, 116, 64, 11)):
        p.add(box(x, y, 20, 8, 4), ("{sky}", "{gold}", "#FFFFFF", "{go}", "{haze}")[i % 5], turn=(i * 77, x, y))
    p.add(path("M50 100Q62 50 112 42"), "none", "#FFFFFF", 8, 0.6)


def ice(p):
    with p.joined():
        p.solid(polygon((66, 112), (174, 112), (120, 230)), CRUST,
            *((path(f"M{60 + i * 26} 104L{110 + i * 26} 230M{180 - i * 26} 104L{130 - i * 26} 230"), "#A85A2A", 4) for i in range(-1, 5)))
        for x, y, r, c in ((80, 92, 40, "#FF9AC0"), (160, 92, 40, "#9CF0C8"), (120, 54, 42, "#FFF2C8")): p.solid(circle(x, y, r), c)
        p.solid(circle(130, 14, 14), "#E8203C")
    p.shine(100, 38, 7, 13, 36)


def croissant(p):
    with p.at(120, 128), p.joined():
        for x, y, r, turn in ((-84, 30, 30, 60), (84, 30, 30, -60), (-54, -4, 44, 34), (54, -4, 44, -34), (0, -20, 52, 0)):
            p.solid(oval(x, y, r * 0.82, r * 1.25), CRUST, (path(f"M{x - r * .5} {y - r}Q{x - r * .2} {y} {x - r * .5} {y + r}"), "#FFF0C0", 5),
                turn=(turn, x, y))


def wheels(p, *places, r=30):
    for x, y in places: p.solid(circle(x, y, r), STEEL[2]); p.solid(circle(x, y, r * 0.5), SILVER, line=4)


def car(p, color="{stop}"):
    with p.joined():
        p.solid(blob((66, 116, 1), (86, 62), (120, 52), (166, 58), (194, 116, 1)), color, (rounded(7, (84, 112), (98, 74), (126, 68), (126, 112)), "#CFF0FF"),
            (rounded(7, (138, 112), (138, 68), (162, 72), (178, 112)), "#CFF0FF"))
        p.solid(blob((14, 176, 1), (16, 120), (66, 106), (190, 106), (226, 126), (228, 176, 1)), color, (rect(0, 146, 240, 10), "#FFFFFF"))
        p.solid(circle(216, 136, 10), "#FFF3B0", line=4)
        wheels(p, (68, 178), (176, 178))


def train(p, color="{stop}"):
    with p.joined():
        p.solid(rect(50, 30, 26, 56, 6), STEEL); p.solid(rect(38, 18, 50, 20, 8), GOLD)
        p.solid(rect(22, 78, 130, 92, 26), "#3E6AD0")
        p.solid(rect(130, 40, 90, 130, 10), color, (rect(150, 62, 50, 44, 8), "#CFF0FF"))
        p.solid(rect(118, 26, 114, 22, 10), GOLD)
        p.solid(polygon((8, 206), (40, 160), (60, 206)), GOLD); wheels(p, (74, 188), (128, 188), (190, 182), r=26)


def boat(p):
    with p.joined():
        p.limb([(116, 26), (116, 168)], 11, WOOD)
        p.solid(blob((126, 30, 1), (196, 84), (208, 142, 1), (126, 146, 1)), "#FFFFFF", (rect(120, 86, 100, 22), "{stop}"))
        p.solid(polygon((106, 54), (106, 142), (46, 142)), "{gold}")
        p.solid(blob((16, 162, 1), (224, 162, 1), (190, 212), (50, 212)), "{stop}", (rect(0, 178, 240, 10), "#FFFFFF"))
    p.add(path("M6 216Q26 204 46 216T86 216T126 216T166 216T206 216T236 214"), "none", "{sky}", 12)


def plane(p, color="{stop}"):
    with p.at(120, 120, 1, -16), p.joined():
        p.solid(polygon((-104, -6), (-112, -58), (-84, -58), (-60, -8)), color)
        p.solid(blob((-108, 6), (-60, -24), (50, -36), (98, -8), (92, 22), (20, 34), (-60, 22)), ("#FFFFFF", "#F2F0FA", "#B8B4D8"),
            (rect(-120, 8, 230, 9), color))
        p.solid(rounded(8, (-20, 8), (30, 8), (-2, 84), (-32, 84)), color)
        p.solid(blob((20, -28, 1), (34, -58), (62, -50), (72, -24, 1)), "#9FE6FF")
        p.solid(oval(104, 4, 9, 46), "#FFE08A")
        p.solid(circle(102, 4, 11), STEEL, line=4)


def rocket(p):
    with p.at(120, 116, 1, 32), p.joined():
        p.solid(blob((-22, 76, 1), (22, 76, 1), (14, 106), (0, 128, 1), (-14, 106)), ("#FFF6B0", "#FFB02E", "#F0502A"))
        p.both(lambda: p.solid(blob((28, 26, 1), (66, 54), (70, 96, 1), (26, 76, 1)), "{stop}"))
        p.solid(even(0, (0, -112, 1), (-40, -46), (-38, 40), (-26, 80, 1), (0, 84)), SILVER, (rect(-60, -130, 120, 66), "{stop}"),
            (rect(-60, 50, 120, 12), "{stop}"))
        p.solid(circle(0, -14, 21), GOLD)
        p.solid(circle(0, -14, 13), "#7FD8FF", line=3)


def balloon(p):
    with p.joined():
        p.solid(rounded(8, (92, 184), (148, 184), (142, 226), (98, 226)), WOOD)
        for x in (96, 144): p.limb([(x, 186), (120 + (x - 120) * 1.8, 140)], 4, "#F2E2C0")
        p.solid(blob((120, 10), (54, 34), (30, 90), (62, 140), (92, 164, 1), (148, 164, 1), (178, 140), (210, 90), (186, 34)), "{stop}",
            (oval(120, 86, 56, 96), "{gold}"), (oval(120, 86, 22, 96), "{sky}"))


def football(p):
    marks = [(rounded(4, *around(120, 120, 34, 5)), "#2E2A5A")]
    for i, (x, y) in enumerate(around(120, 120, 94, 5)):
        marks += [(circle(x, y, 27), "#2E2A5A"), (path(f"M{around(120, 120, 34, 5)[i][0]:.0f} {around(120, 120, 34, 5)[i][1]:.0f}L{x:.0f} {y:.0f}"),
            "#2E2A5A", 6)]
    p.solid(circle(120, 120, 104), ("#FFFFFF", "#FFFFFF", "#C8C4E0"), *marks)


def glove(p, color="{stop}"):
    with p.joined():
        p.solid(rect(72, 168, 104, 52, 12), "#FFFFFF", (rect(60, 188, 130, 10), GOLD[1]))
        p.solid(blob((66, 176, 1), (40, 110), (66, 38), (140, 22), (196, 62), (198, 130), (176, 176, 1)), color,
            (path("M70 92Q120 104 146 78"), tint(color, -40), 7))
        p.solid(blob((50, 140), (28, 100), (52, 74), (92, 96), (96, 128)), color)


def maracas(p):
    for turn, color in ((-26, "{stop}"), (26, "{go}")):
        with p.at(120, 190, 1, turn), p.joined():
            p.limb([(0, 20), (0, -70)], 15, WOOD)
            p.solid(oval(0, -112, 42, 54), color, (rect(-60, -122, 120, 18), "{gold}"), (rect(-60, -96, 120, 8), "#FFFFFF"))


def ticket(p, color="{gold}", mark="{haze}"):
    with p.at(120, 120, 1, -12):
        p.solid(path("M-106 -58H106V-20A20 20 0 0 0 106 20V58H-106V20A20 20 0 0 0 -106 -20Z"), color, (path("M52 -54V54"), tint(color, -40), 5))
        p.solid(star(-24, 2, 36, 5, 0.52, 0.14), mark, line=4)


def cake(p):
    with p.joined():
        for y, half, color in ((160, 96, "#FFE0EE"), (104, 70, "#FF9AC0")):
            p.solid(rect(120 - half, y, half * 2, 60, 12), color,
                (blob((0, y - 20), (240, y - 20), (240, y + 16), (200, y + 30), (160, y + 14), (120, y + 32), (80, y + 14), (40, y + 30), (0, y + 16)),
                "#FFFFFF"))
        for x in (88, 120, 152): p.solid(rect(x - 6, 66, 12, 42, 5), "{sky}", line=4); p.solid(drop(x, 50, 9), ("#FFF6B0", "#FFB02E"), line=3)
