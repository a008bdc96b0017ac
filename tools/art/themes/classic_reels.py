"""Classic Reels: three reels, fruits, sevens, and a cherry red cabinet."""
from functools import partial

import scenes
import slots
import things
from bingo import Look
from kit import *
from letters import word

folder = "slots/classic_reels"
pictures = {"lever": (90, 400), "pedestal": (440, 140)}
look = Look("#D21F3C", ink="#2A0818", card=("#FFFDF6", "#F4E6D2"), panel=("#3A0A20", "#5E1030"))
symbols = {name: getattr(things, name) for name in "cherry lemon plum bell bar seven crown orange grapes melon".split()} | {
    "star": things.lucky_star, "double_bar": partial(things.bar, color="#1B6E9E", count=2), "triple_bar": partial(things.bar, color="#8E1248", count=3)}


def background(p):
    scenes.sky(p, "#2A0A2E", "#6E1238", "#B8283E")
    scenes.sunburst(p, 1000, 560, "#FF8A5A", 0.5, 24)
    p.glow(1000, 520, 800, "#FFB45A", 0.5)
    scenes.stage(p, 940, "#7A1A30")
    for flip in (False, True):                                                   # columns with running lights
        with p.at(2000 if flip else 0, 0, flip=flip):
            p.solid(rect(-30, -20, 170, 1200), look.head, (rect(20, -20, 26, 1200), [("#FFFFFF", 0.3), ("#FFFFFF", 0.1)]))
            p.solid(rect(112, -20, 34, 1200), GOLD)
            for y in range(30, 1125, 70): p.glow(129, y, 38, "#FFE08A", 0.7); p.add(circle(129, y, 9), "#FFFBE0")


def lever(p):
    with p.joined():
        p.limb([(45, 380), (45, 240), (45, 80)], 19, SILVER)
        p.solid(circle(45, 48, 40), "{stop}", (oval(33, 34, 15, 11), [("#FFFFFF", 0.8), ("#FFFFFF", 0.1)]))
        p.solid(rect(12, 338, 66, 56, 18), GOLD)


def pedestal(p):
    """A small stage with lamps."""
    p.solid(path("M26 46V160H414V46Z"), look.head, line=7)
    p.solid(oval(220, 46, 198, 36), GOLD, line=6); p.solid(oval(220, 42, 172, 26), ("#FF9A8A", "#E8304A", "#A8142E"), line=4)
    for i in range(9): p.glow(44 + i * 44, 104 - abs(i - 4) ** 2 * 1.2, 30, "#FFE08A", 0.8); p.add(circle(44 + i * 44, 104 - abs(i - 4) ** 2 * 1.2, 9), "#FFFBE0")


def sign(p):
    with p.joined():
        for side in (-1, 1): p.solid(star(380 + side * 322, 84, 46, 5, 0.54, 0.14), GOLD)
        p.solid(rounded(40, (80, 20), (680, 20), (640, 150), (120, 150)), GOLD)
        p.solid(rounded(30, (108, 38), (652, 38), (620, 132), (140, 132)), look.head)
    for i in range(14): p.add(circle(118 + i * 40.3, 29, 5), "#FFFFFF")


def figure(f):
    f.person("#7A2BD0", "#2A1A52", "#2A1A52", "#FFFFFF", cuffs="#FFFFFF",
        front=lambda p: (p.solid(polygon((154, 254), (226, 254), (190, 330)), "#FFFFFF", line=3),
        [p.solid(polygon((190, 276), (190 + s * 30, 260), (190 + s * 30, 292)), "{stop}", line=3) for s in (-1, 1)]))
    with f.part("head", (190, 262)) as p:                                        # a cherry with a smile
        p.limb([(190, 90), (200, 50), (232, 20)], 12, "#3E8E3A")
        things.leaf(p, 204, 52, 0.9, 4)
        p.solid(circle(190, 170, 92), "#E8203C", (oval(160, 120, 50, 34), [("#FFFFFF", 0.35), ("#FFFFFF", 0)]))
        for side in (-1, 1): p.add(oval(190 + side * 56, 196, 16, 10), "#FF9A8A", opacity=0.7)
    f.face((158, 222), 160, 23, "#E8243E", iris="#3A2A8A", mouth=(190, 204, 46))


def tile(p, figure):
    scenes.sky(p, "#FF9A4A", "#D8283E", "#7A0E38")
    p.rays(256, 240, 420, "#FFE08A", 0.6)
    with p.at(34, 84, 1.11):
        with p.joined():
            p.limb([(380, 250), (412, 190), (412, 110)], 18, SILVER); p.solid(circle(412, 92, 30), "{stop}")
            p.solid(rounded(50, (20, 0), (380, 0), (392, 350), (8, 350)), look.head)
            p.solid(rect(36, 84, 328, 170, 24), GOLD)
        for i in range(3):
            p.solid(rect(52 + i * 102, 100, 92, 138, 10), ("#E9DCC8", "#FFFFFF", "#E9DCC8"), line=4)
            with p.at(54 + i * 102, 125, 0.37): things.seven(p)
        word(p, "777", 200, 44, 46, ("#FFFFFF", "#FFE9A0", "{gold}"), 24, 6)
        p.solid(rect(60, 280, 280, 36, 18), look.ink, line=0)
        for i in range(6):
            with p.at(70 + i * 42, 268, 0.22): things.coin(p)


slots.plates(globals(), ("#A8203E", "#7A1230", "#4A0820"), "#FF9A6A", GOLD)

charm = symbols["seven"]
