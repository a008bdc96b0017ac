"""Lucky Digits: a glass drum in a garden of luck, and a lucky pig who keeps the balls."""
import scenes
import things
from bingo import Look, frame
from kit import *
from letters import word

folder = "bingo/themes/lotto"
look = Look("#1E9E5A", "#F6B32A", card=("#FFFDF0", "#F0E6C4"))
pictures = {
    "digit_card": (744, 296, "60 60 60 60"), "wheel": (110, 200), "mark_any": (110, 200), "mark_sequence": (110, 200), "row": (216, 84, "34 34 34 34"), "row_lit": (216, 84, "34 34 34 34"),
    "result": (290, 56, "26 26 26 26"), "ball_normal": (200, 200), "ball_silver": (200, 200), "ball_gold": (200, 200), "sign": (236, 84, "40 40 40 40"),
}


def background(p):
    scenes.sky(p, "#0E3A6A", "#1E7A8A", "#7AD08A")
    scenes.stars(p, 5, 90, 420)
    scenes.moon(p, 1560, 170, 70)
    for x, y, size in ((240, 200, 1.3), (1240, 120, 0.9), (1840, 330, 1.2)): scenes.cloud(p, x, y, size, "#FFFFFF", 0.35)
    scenes.hills(p, 700, 190, ("#2E9A6A", "#14603E"), 3)
    scenes.hills(p, 860, 170, ("#3FB86A", "#1A7A44"), 8)
    scenes.hills(p, 1040, 170, ("#5AD07A", "#1E8A4A"), 5)
    for x, y, size, turn in ((70, 930, 0.7, -12), (330, 1010, 0.5, 8), (1650, 1000, 0.55, -6), (1900, 900, 0.75, 14), (960, 1050, 0.5, 0), (620, 1060, 0.4, 10), (1320, 1060, 0.42, -10)):
        with p.at(x, y, size, turn): p.glow(0, 0, 170, "#D8FF9A", 0.35); p.draw(leafy(), -120, -120)
    scenes.bulbs(p, (0, 40), (1000, 30), 70, 13, ("#FFE9A8", "#8FF0C8", "#FFB0C8"), 11)
    scenes.bulbs(p, (1000, 30), (2000, 40), 70, 13, ("#FFE9A8", "#8FF0C8", "#FFB0C8"), 11)


def leafy():
    p = Picture(240, 240)
    things.clover(p)
    return p


def machine(p):
    """The drum, and five cups in which the balls come to rest."""
    with p.joined():
        p.limb([(210, 160), (380, 96), (470, 82)], 40, GOLD)
        p.solid(rect(380, 78, 840, 176, 84), look.frame)
    p.add(rect(396, 94, 808, 144, 70), look.ink)
    p.add(rect(401, 99, 798, 134, 66), ("#0A3A2A", "#146A44"))
    for i in range(5):
        x = 484 + i * 158
        p.add(circle(x, 168, 68), look.ink, opacity=0.6)
        p.add(circle(x, 166, 64), ("#06281C", "#0E4A30"))
        p.add(path(f"M{x - 50} 186A52 52 0 0 0 {x + 50} 186"), "none", "#8FF0C8", 5, 0.5)
    for i in range(21): p.add(circle(404 + i * 39.6, 86, 5), "#FFFBE0"); p.add(circle(404 + i * 39.6, 246, 5), "#FFFBE0")
    with p.joined():
        p.solid(polygon((128, 262), (292, 262), (322, 322), (98, 322)), GOLD)
        p.solid(rect(190, 0, 40, 40, 12), GOLD)
    scenes.porthole(p, look, 210, 158, 142, glass=("#D8FFF0", "#5AD0A0", "#0E5A3E"), balls=True)


def digit_card(p):
    p.draw(frame(look, 744, 296, "", look.card, None, 40))


def wheel(p):
    p.add(rect(0, 0, 110, 200, 20), look.ink)
    p.add(rect(4, 4, 102, 190, 17), ("#C8C0A0", "#FFFFFF", "#FFFFFF", "#FFFFFF", "#BDB292"))
    p.add(rect(4, 60, 102, 2), "#8A8060", opacity=0.25)
    p.add(rect(4, 138, 102, 2), "#8A8060", opacity=0.25)


def mark(p, colors):
    p.add(rect(0, 0, 110, 200, 20), look.ink)
    p.add(rect(4, 4, 102, 190, 17), colors)
    p.add(rect(8, 8, 94, 182, 13), "none", [("#FFFFFF", 0.9), ("#FFFFFF", 0.2)], 4)


def mark_any(p):
    mark(p, ("#A8F0FF", "#4FC8F0", "#1E8AC8"))
    p.add(circle(55, 99, 46), "#FFFFFF", opacity=0.55)


def mark_sequence(p):
    mark(p, ("#FFF2A0", "#FFC93C", "#F08A24"))
    for y in (27, 170): p.solid(star(55, y, 19, 5, 0.52, 0.12), "#FFFFFF", line=4)
    p.add(circle(55, 99, 46), "#FFFFFF", opacity=0.5)


def plaque(p, colors, light):
    p.add(rect(0, 3, p.width, p.height - 3, 30), look.ink, opacity=0.5)
    p.add(rect(2, 2, p.width - 4, p.height - 8, 28), look.ink)
    p.add(rect(4, 4, p.width - 8, p.height - 12, 26), colors)
    p.add(rect(8, 8, p.width - 16, p.height - 20, 22), "none", [("#FFFFFF", light), ("#FFFFFF", 0)], 3)


def row(p): plaque(p, ("#1E7A50", "#0E4A34"), 0.4)
def row_lit(p): plaque(p, ("#FFF2A0", "#FFC93C", "#F08A24"), 0.9)
def result(p): plaque(p, ("#2E6AB0", "#1A3A7A"), 0.5)
def sign(p): plaque(p, ("#F6B32A", "#C87A14"), 0.8)


def ball(p, colors, times=None):
    p.solid(circle(100, 98, 90), p.ball(*colors), line=6)
    p.add(circle(100, 98, 58), "#FFFFFF")
    p.add(circle(100, 98, 58), "none", colors[2], 5, 0.5)
    p.shine(62, 44, 12, 22)
    if times:
        p.solid(rounded(14, (52, 152), (148, 152), (138, 196), (62, 196)), colors[1], line=5)
        word(p, times, 100, 174, 27, look.ink, 26, 0)


def ball_normal(p): ball(p, ("#B8FFD0", "#2FB860", "#0E5A34"))
def ball_silver(p): ball(p, ("#FFFFFF", "#C8D4F0", "#6A78A8"), "X2")
def ball_gold(p): ball(p, ("#FFF6C0", "#FFC020", "#B85A10"), "X3")


def figure(f):
    def front(p):
        p.solid(blob((152, 262, 1), (190, 284), (228, 262, 1), (214, 330), (190, 372, 1), (166, 330)), "#FFFFFF", line=3)
        p.both(lambda: p.solid(polygon((0, 282), (34, 264), (34, 300)), "{go}", line=4), 190)
        p.solid(circle(190, 282, 9), "{go}", line=3)
        with p.at(236, 326, 0.2): p.draw(leafy(), -120, -120)
    f.person("#5A2EA0", "#3A1E78", "#2A1458", "#FFA8BC", cuffs="{gold}", front=front,
        hold=lambda p: [p.solid(circle(0, -40, 38), p.ball("#FFF6C0", "#FFC020", "#B85A10"), line=5), p.add(circle(0, -40, 24), "#FFFFFF"), word(p, "7", 0, -40, 26, look.ink, 26, 0)])
    f.head("pig", 1.04, 174)


def tile(p, figure):
    scenes.sky(p, "#A8F0A0", "#2FA85A", "#0E5A3E")
    p.rays(256, 256, 440, "#FFFFFF", 0.34)
    p.solid(polygon((150, 390), (362, 390), (400, 490), (112, 490)), GOLD)
    p.solid(circle(256, 226, 186), p.ball("#FFFFFF", "#A8F0C8", "#1E8A5A"))
    for i, (x, y) in enumerate(((150, 310), (226, 350), (306, 344), (370, 290), (190, 252), (268, 272), (340, 214))):
        p.solid(circle(x, y, 44), p.ball(tint(scenes.BALLS[i], 45), scenes.BALLS[i], tint(scenes.BALLS[i], -38)), line=4)
        p.add(circle(x, y, 27), "#FFFFFF")
        word(p, str((i * 3 + 7) % 10), x, y, 30, "{ink}", 24, 0)
    p.add(path("M110 200Q130 100 220 76"), "none", "#FFFFFF", 16, 0.7)
