"""Lantern Kingdom: a warm night over roofs and a river, and lanterns that rise."""
import random

import scenes
import slots
import spooky
from bingo import Look
from kit import *
from letters import word

folder = "slots/lantern_kingdom"
look = Look("#D8342A", "#2FA88A", ink="#16093A", frame=("#FFD98A", "#E89A2E", "#9A4A1A"), card=("#FFF4DC", "#F2D8A8"), panel=("#241058", "#43208A"))
pictures = {"lantern": (240, 240), "pedestal": (440, 140), "meter": (200, 640), "meter_glass": (112, 470), "meter_light": (112, 470)}
PAPER = ("#FFF2A0", "#FFA83D", "#E8502E")
RED = ("#FF7A5A", "#D8342A", "#8E1A28")
JADE = ("#B8F5DC", "#3FC89A", "#1A7A66")


def light(p, x, y, size, glow=0.7):
    """A paper lantern that flies."""
    with p.at(x, y, size):
        p.glow(0, 0, 130, "#FFB04A", glow)
        p.solid(blob((-50, -86), (0, -98), (50, -86), (74, -8), (40, 82, 1), (-40, 82, 1), (-74, -8)), PAPER,
            *((path(f"M{a} -96Q{a * 1.9} -8 {a * 0.8} 84"), "#D8481E", 4) for a in (-28, 0, 28)))
        p.solid(rect(-44, 74, 88, 18, 7), GOLD)


def roof(p, x, y, half, high=46, color=RED):
    """One curved roof of a tower; its ends turn up."""
    p.solid(path(f"M{x - half - 18} {y - 8}Q{x - half * 0.5} {y - 6} {x - half * 0.3} {y - high}H{x + half * 0.3}Q{x + half * 0.5} {y - 6} {x + half + 18} {y - 8}"
                 f"Q{x + half * 0.8} {y + 12} {x} {y + 12}Q{x - half * 0.8} {y + 12} {x - half - 18} {y - 8}Z"), color)


def tower(p, x, y, size, lit="#FFC04A", flat=None):
    with p.at(x, y, size):
        for i, (low, half) in enumerate(((0, 120), (-92, 96), (-172, 74), (-244, 52))):
            wall = flat or ("#7A3A2E", "#4A1E2E")
            p.add(rect(-half * 0.72, low - 74, half * 1.44, 78), wall)
            for a in range(-2 + i // 2, 3 - i // 2): p.add(rect(a * half * 0.28 - 8, low - 52, 16, 34, 5), lit)
            if flat: p.add(path(f"M{-half - 22} {low - 78}Q{-half * 0.5} {low - 84} 0 {low - 118}Q{half * 0.5} {low - 84} {half + 22} {low - 78}L{half * 0.8} {low - 66}H{-half * 0.8}Z"), flat)
            else: roof(p, 0, low - 72, half)


def background(p):
    scenes.sky(p, "#120A44", "#33208A", "#8A3F9E", "#F0804A")
    scenes.stars(p, 21, 80, 460)
    scenes.moon(p, 360, 250, 110)
    scenes.hills(p, 760, 260, ("#5A3A9E", "#7A3F8E"), 4, sharp=True, count=9)
    scenes.hills(p, 860, 150, ("#3A2480", "#5A2A78"), 9, count=8)
    for x, size in ((240, 0.9), (1780, 1.1), (1540, 0.6), (560, 0.55)): tower(p, x, 900, size, flat="#24125E")
    p.add(path("M0 900Q1000 870 2000 900V1125H0Z"), ("#F0905A", "#7A3A8E", "#24125E"))                    # the river holds the light
    dice = random.Random(5)
    for _ in range(46):
        x, y = dice.uniform(0, 2000), dice.uniform(905, 1100)
        p.add(rect(x, y, dice.uniform(40, 150), 4, 2), "#FFD08A", opacity=round(dice.uniform(0.2, 0.7), 2))
    for x, y, size in ((130, 640, 0.5), (300, 430, 0.34), (70, 330, 0.26), (470, 180, 0.3), (760, 90, 0.24), (1250, 110, 0.3), (1500, 220, 0.4), (1860, 470, 0.56),
        (1690, 350, 0.3), (1930, 230, 0.3), (1700, 640, 0.3), (420, 610, 0.26)): light(p, x, y, size)
    for x, y, size in ((180, 1010, 0.4), (1760, 1030, 0.46), (420, 1060, 0.34), (1540, 1070, 0.32)):
        p.glow(x, y + 30 * size, 150 * size, "#FFB04A", 0.6)
        with p.at(x - 120 * size, y - 140 * size, size): lotus(p)


# --- Symbols

def gate(p):
    p.glow(120, 130, 110, "#FFD23F", 0.5)
    with p.joined():
        p.solid(rect(34, 66, 172, 156, 12), ("#FFF4DC", "#E8C89A", "#A87A5A"))
        p.solid(circle(120, 148, 62), GOLD)
        roof(p, 120, 70, 100, 50)
        p.solid(circle(120, 16, 12), GOLD)
    with p.inside(circle(120, 148, 50)):
        p.add(rect(60, 90, 120, 120), ("#33208A", "#8A3F9E", "#F0804A"))
        p.add(circle(142, 126, 15), "#FFF3C4")
        light(p, 104, 150, 0.24)
    p.add(circle(120, 148, 50), "none", p.ink, 5)


def lotus(p):
    with p.joined():
        for side in (-1, 1): p.solid(blob((120, 196, 1), (120 + side * 70, 196), (120 + side * 112, 150, 1), (120 + side * 64, 150)), "#3FA86A")
        for turn in (-52, 52, -27, 27, 0): petal(p, turn)
        p.solid(oval(120, 190, 26, 12), GOLD, line=4)


def petal(p, turn):
    with p.at(120, 196, 1, turn): p.solid(blob((0, 0, 1), (-34, -56), (0, -138, 1), (34, -56)), ("#FFE4F0", "#FF8FC0", "#D8468E"), (path("M0 -8V-100"), "#D8468E", 3))


def tea(p):
    with p.joined():
        p.limb([(186, 128), (224, 118), (222, 168), (180, 180)], 15, JADE)
        p.solid(blob((62, 132, 1), (30, 120), (14, 84, 1), (40, 82), (66, 112, 1)), JADE)
        p.solid(blob((56, 104), (120, 84), (184, 104), (198, 158), (160, 206), (80, 206), (42, 158)), JADE)
        p.solid(blob((72, 96, 1), (120, 66), (168, 96, 1)), ("#D8FFEE", "#5FD8B0", "#2A9A7E"))
        p.solid(circle(120, 66, 14), GOLD)
    p.add(circle(120, 152, 30), "#FFFFFF", opacity=0.85)
    for i in range(5): p.add(oval(120, 140, 7, 13), "#FF7AA8", turn=(i * 72, 120, 152))
    p.add(circle(120, 152, 6), "{gold}")
    p.shine(66, 126, 8, 18, 24)


def fan(p):
    with p.joined():
        for i in range(9):
            with p.at(120, 200, 1, -64 + i * 16): p.limb([(0, 0), (0, -150)], 8, WOOD)
        p.solid(slice(120, 200, 172, -0.185, 0.185, 70), RED, *((path(f"M120 200L{x} 0"), "#8E1A28", 4) for x in (20, 70, 120, 170, 220)))
        p.solid(circle(120, 200, 15), GOLD)
    p.add(circle(120, 82, 26), "{gold}"); p.add(path("M60 112Q90 92 120 112T180 112"), "none", "#FFE9A8", 6)


def coin(p):
    with p.joined():
        p.solid(circle(120, 120, 100), JADE)
        p.solid(circle(120, 120, 80), ("#5FD8B0", "#3FC89A", "#8AF0CC"), rim=0.4)
        p.solid(rounded(8, (90, 90), (150, 90), (150, 150), (90, 150)), ("#0E4A4A", "#16605A"))
    for x, y, turn in ((120, 60, 0), (180, 120, 90), (120, 180, 180), (60, 120, 270)):
        p.add(path(f"M{x - 14} {y + 8}L{x} {y - 12}L{x + 14} {y + 8}"), "none", "#0E6A5A", 8, turn=(turn, x, y))
    p.shine(60, 62, 9, 22, 42)


def koi(p):
    with p.joined():
        p.solid(blob((52, 176, 1), (12, 214, 1), (18, 160), (4, 132, 1), (56, 146)), ("#FFD8B0", "#FF8A3D", "#E8502E"))
        p.solid(blob((120, 70, 1), (86, 34, 1), (150, 44), (164, 76)), ("#FFD8B0", "#FF8A3D", "#E8502E"))
        p.solid(blob((40, 164), (84, 88), (166, 62), (222, 96), (216, 146), (150, 190), (84, 190)), ("#FFFFFF", "#FFF0DC", "#F0C8A8"),
            (oval(120, 100, 46, 34), "#FF6A2E"), (oval(70, 164, 26, 22), "#FF6A2E"), (oval(196, 92, 18, 16), "#FF6A2E"))
        p.solid(blob((124, 160, 1), (96, 214), (156, 206), (160, 164, 1)), ("#FFD8B0", "#FF8A3D", "#E8502E"))
    p.add(circle(188, 116, 13), "#FFFFFF"); p.add(circle(191, 117, 9), p.ink); p.add(circle(188, 113, 3.5), "#FFFFFF")
    p.add(path("M212 136Q202 146 190 142"), "none", p.ink, 5)


symbols = {"gate": gate, "lotus": lotus, "tea": tea, "fan": fan, "coin": coin, "koi": koi, "drum": spooky.drum,
    "tiger": spooky.head_of("tiger"), "panda": spooky.head_of("panda"), "dragon": spooky.head_of("blue_dragon")}
ribbons = "gate"


# --- The wild, and the meter that sends it

def lantern(p):
    light(p, 120, 108, 1.08, 0.9)


def meter(p):
    """A tower of glass under a roof: the light rises in it. What is seen through it is `meter_glass`, 44 from the left and 128 from above."""
    with p.joined():
        p.solid(rect(24, 596, 152, 38, 10), GOLD)
        p.solid(rect(30, 112, 140, 490, 16), RED)
        roof(p, 100, 116, 84, 62)
        p.solid(circle(100, 50, 15), GOLD)
    p.add(rect(40, 124, 120, 478, 12), p.ink)


def meter_glass(p):
    p.add(rect(0, 0, 112, 470, 10), ("#1A0E4A", "#33208A"))
    p.add(rect(8, 8, 20, 454, 10), [("#FFFFFF", 0.25), ("#FFFFFF", 0.04)])


def meter_light(p):
    p.add(rect(0, 0, 112, 470, 10), ("#FFF8C8", "#FFC93C", "#FF8A3D", "#E8402E"))
    for y in range(30, 470, 47): p.add(rect(0, y, 112, 4), "#B8301E", opacity=0.4)
    p.add(rect(8, 8, 20, 454, 10), [("#FFFFFF", 0.7), ("#FFFFFF", 0.2)])


def pedestal(p):
    """A drum, as large as a stage."""
    p.solid(path("M24 44V170H416V44Z"), RED, *((circle(x, 78, 8), GOLD[1]) for x in range(48, 410, 38)), (rect(0, 104, 440, 10), GOLD[1]), line=7)
    p.solid(oval(220, 44, 200, 34), GOLD, line=6); p.solid(oval(220, 40, 176, 25), ("#FFF8E0", "#F2D8A8"), line=4)


def sign(p):
    with p.joined():
        for x in (120, 640): p.solid(circle(x, 82, 62), RED); p.solid(rect(x - 30, 12, 60, 16, 6), GOLD)
        p.solid(rounded(18, (70, 46), (690, 46), (724, 146), (36, 146)), RED)
        p.solid(rounded(12, (92, 60), (668, 60), (694, 132), (66, 132)), ("#43208A", "#241058"), line=4)


def figure(f):
    def front(p):
        p.solid(polygon((150, 258), (230, 258), (190, 330)), ("#FFE9A8", "#FFC93C"), line=3)
        p.solid(rect(124, 338, 132, 22, 7), GOLD, line=3)
        p.solid(circle(190, 349, 15), JADE, line=3)
    f.person("#D8342A", "#43208A", "#1E1440", "#2A2440", front=front, hold=lambda p: (p.limb([(0, 6), (0, -40)], 6, WOOD), light(p, 0, -84, 0.5, 0.5)))
    def hat(p):
        p.solid(blob((-62, -60, 1), (-50, -104), (0, -118), (50, -104), (62, -60, 1), (0, -74)), RED)
        p.solid(circle(0, -116, 12), GOLD)
        p.solid(blob((-70, -52, 1), (0, -84), (70, -52, 1), (0, -62)), GOLD, line=3)
    f.head("panda", 1.0, 176, on=hat)


def tile(p, figure):
    scenes.sky(p, "#24125E", "#8A3F9E", "#F0804A")
    tower(p, 420, 500, 1.0, flat="#24125E")
    for x, y, size in ((70, 90, 0.4), (430, 110, 0.5), (300, 60, 0.26)): light(p, x, y, size)
    p.draw(figure.still("cheering"), 30, 34, 1.26)



def night(p):
    """Silk, with stars and small clouds."""
    dice = random.Random(6)
    for _ in range(26): p.add(circle(dice.uniform(14, 226), dice.uniform(0, 720), dice.choice((2, 3, 4))), "#FFE9A8", opacity=0.5)
    for x, y in ((60, 236), (180, 478), (60, 716)): p.add(path(f"M{x - 40} {y}h80q16 -2 10 -16q-10 -12 -24 -4q-10 -24 -34 -12q-20 -10 -26 10q-22 0 -6 22Z"), "none", "#FFC04A", 4, 0.35)


slots.reels(globals(), ("#2E3E9E", "#222A7A", "#14164E"), "#8AA8FF", ("#FFD98A", "#C8601E"), night)

charm = symbols["lotus"]
