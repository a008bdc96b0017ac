"""Disco Mania: a dance floor that glows, a mirror ball, and a dancer with a great head of hair."""
import random

import rims
import scenes
from bingo import Look
from kit import *

folder = "bingo/themes/disco_mania"
PINK, CYAN, VIOLET, YELLOW = "#FF3FB4", "#28E0D0", "#8A3FF0", "#FFD83F"
LIGHTS = PINK, CYAN, YELLOW, VIOLET, "#FF8A2E", "#3F8AFF"
CHROME = ("#FFFFFF", "#C8B8F4", "#7A5ACB")


def bulb(p, x, y): p.solid(circle(x, y, 11), ("#FFFFFF", "#8FFCF0", CYAN), line=4)


look = Look("#C02FC8", CYAN, ink="#160632", frame=("#FFE0FA", "#FF7AD8", "#9A2FD8"), stud=bulb, panel=("#2A0F5E", "#160640"), card=("#35157A", "#1E0A52"),
    cell=("#FFFFFF", "#F7F1FF", "#DCD0F6"), marked=("#B8FFF4", CYAN, "#1290B0"), missing=("#FFD0F0", "#FF8AD8", PINK), won=("#FFFBC0", YELLOW, "#FF8A2E"), plate=("#5A23A8", "#32107A"), rounds=8, rim=rims.bulbs("#FF9AE0", 36))
pictures = {"small_card": (152, 115, "20 20 20 20"), "wheel": (760, 760), "wheel_rim": (900, 900), "wheel_light": (760, 760), "wheel_pin": (110, 150), "mirror_ball": (420, 420),
    "speaker": (300, 420), "record": (420, 420), "bubble": (150, 92), "neon": (1900, 260), "beam": (360, 1100), "spark_ball": (120, 120)}


def mirror(p, x, y, r, seed=0, hole=0):
    """Little mirrors on a ball, row by row."""
    p.solid(circle(x, y, r), "#7A6AE0")
    dice = random.Random(seed)
    with p.inside(circle(x, y, r)):
        rows = 11
        for row in range(rows):
            a, b = (math.pi * (row + k) / rows for k in (0.06, 0.94))
            top, low = y - r * math.cos(a), y - r * math.cos(b)
            wide = r * math.sin((a + b) / 2)
            count = 12
            for i in range(count):
                l, h = (x - wide * math.cos(math.pi * (i + k) / count) for k in (0.06, 0.94))
                if hole and math.hypot((l + h) / 2 - x, (top + low) / 2 - y) < hole: continue
                p.add(rect(l, top, max(h - l, 1), low - top, 2), dice.choice(("#FFFFFF", "#C8F4FF", "#9A8AF8", "#FF9AE0", "#6FE0F0", "#E8D4FF", "#7A6AE8", "#B86AF0")))
        p.add(circle(x, y, r), p.spot(x - r * 0.3, y - r * 0.4, r * 1.5, ("#FFFFFF", 0.35), ("#FFFFFF", 0), (p.ink, 0.5)))


def speaker_at(p, x, y, w, h, color=VIOLET):
    p.solid(rect(x, y, w, h, 16), ("#4A2E9A", "#2A1466", "#180A40"), line=6)
    p.add(rect(x + 9, y + 9, w - 18, h - 18, 10), "none", color, 4)
    for cy, r in ((y + h * 0.27, w * 0.22), (y + h * 0.66, w * 0.36)):
        p.solid(circle(x + w / 2, cy, r), CHROME, line=4)
        p.add(circle(x + w / 2, cy, r * 0.84), "#160632"); p.add(circle(x + w / 2, cy, r * 0.72), ("#5A3FB0", "#2A1466")); p.add(circle(x + w / 2, cy, r * 0.3), p.ball("#FFB0F0", PINK, "#7A1470"))


def floor(p, y, far=(1000, 420), tiles=10, rows=6):
    """Tiles of light that come towards the player."""
    dice = random.Random(12)
    at = lambda column, row: (far[0] + (column - tiles / 2) * (row ** 1.5 * 26 + 150), y + row ** 1.5 * 24)
    for row in range(rows):
        for column in range(tiles):
            (a, b), (c, d), (e, f), (g, h) = at(column, row), at(column + 1, row), at(column + 1, row + 1), at(column, row + 1)
            color = dice.choice(LIGHTS)
            lit_up = dice.random() < 0.55
            p.add(polygon((a, b), (c, d), (e, f), (g, h)), (color, tint(color, -20 if lit_up else -60)) if lit_up else (tint(color, -58), tint(color, -74)))
            p.add(polygon((a, b), (c, d), (e, f), (g, h)), "none", "#160632", 5 + row)
            if lit_up: p.add(polygon((a + 12, b + 3), (c - 12, d + 3), (c - 8, d + 8), (a + 8, b + 8)), "#FFFFFF", opacity=0.5)


def background(p):
    scenes.sky(p, "#0C0330", "#2A0F6E", "#6A1FA8", "#B02FA8")
    for x, lean, color in ((0.1, 26, PINK), (0.32, 10, CYAN), (0.68, -10, YELLOW), (0.9, -26, VIOLET)): scenes.beams(p, color, 0.5, ((x, lean),))
    dice = random.Random(3)
    for _ in range(150): p.add(oval(dice.uniform(0, 2000), dice.uniform(20, 760), dice.choice((7, 10, 14)), dice.choice((5, 8, 10))), dice.choice(("#FFFFFF", "#FF9AE0", "#8FFCF0", "#E8D4FF")), opacity=round(dice.uniform(0.15, 0.6), 2))
    p.glow(1000, 700, 900, PINK, 0.45)
    for i in range(34):                                              # the crowd behind the cards
        x, high = i * 62 + dice.uniform(-14, 14), dice.uniform(0, 46)
        p.add(circle(x, 726 - high, 26), "#1E0A4A")
        if i % 3 == 0: p.add(circle(x, 716 - high, 38), "#1E0A4A")
        p.add(rect(x - 32, 750 - high, 64, 120, 28), "#1E0A4A")
        if i % 4 == 1: p.add(path(f"M{n(x + 22)} {n(770 - high)}L{n(x + 52)} {n(680 - high)}"), "none", "#1E0A4A", 17)
    floor(p, 790)
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            speaker_at(p, -30, 660, 230, 340, PINK); speaker_at(p, 190, 760, 180, 260, CYAN); speaker_at(p, 0, 400, 170, 260, CYAN)
            for i, color in enumerate((PINK, YELLOW, CYAN)):         # neon
                p.add(star(110, 250, 96 - i * 26, 5, 0.5, 0.1), "none", color, 15, 0.3); p.add(star(110, 250, 96 - i * 26, 5, 0.5, 0.1), "none", tint(color, 40), 6)


def machine(p):
    """A jukebox whose heart is the mirror ball."""
    def juke(p):
        p.solid(rect(126, 108, 474, 198, 40), CHROME, line=6)
        p.add(rect(138, 120, 450, 174, 32), "none", PINK, 7); p.add(rect(138, 120, 450, 174, 32), "none", "#FFD0F4", 2.5)
        for i in range(11): p.solid(circle(160 + i * 40, 108, 9), LIGHTS[i % 6], line=4)
    scenes.rails(p, look, juke, ("#1E0A52", "#3E1A8E"))
    p.add(path("M620 -20V20"), "none", CHROME[1], 12)
    mirror(p, 620, 155, 146, 5, 92)
    p.solid(circle(620, 155, 108), CHROME, line=6)
    for i, (x, y) in enumerate(around(620, 155, 99, 16)): p.add(circle(x, y, 6), LIGHTS[i % 6])
    p.add(circle(620, 155, 90), look.ink); p.add(circle(620, 155, 85), p.ball("#FFC0F4", "#B03FE0", "#2A0F6E"))
    p.add(path("M560 112Q582 72 626 68"), "none", "#FFFFFF", 9, 0.5)
    p.sparks((520, 60, 30), (714, 250, 20), (726, 66, 16))


def suit(p):
    p.solid(polygon((166, 262), (214, 262), (190, 322)), "#C8804A", line=3)
    p.both(lambda: p.solid(blob((4, 322, 1), (26, 258), (58, 252), (44, 290, 1)), YELLOW, line=4), 190)
    p.solid(circle(190, 306, 11), GOLD, line=3)
    p.solid(rect(122, 366, 136, 22, 8), CYAN, line=4); p.solid(rect(176, 364, 28, 26, 6), GOLD, line=4)


def head_gear(p):
    for dx in (-1, 1): p.solid(star(dx * 34, -8, 34, 5, 0.62, 0.1), (PINK, "#B01F90"), line=5); p.add(path(f"M{dx * 34 - 12} -18L{dx * 34 + 4} -26"), "none", "#FFFFFF", 5, 0.7)
    p.add(path("M-8 -12H8"), "none", p.ink, 7)
    p.solid(blob((-84, -50, 1), (0, -76), (84, -50, 1), (80, -34), (0, -58), (-80, -34)), CYAN, line=4)


def figure(f):
    f.person("#FFFFFF", "#FFFFFF", PINK, "#8E5430", sleeves="#FFFFFF", cuffs=YELLOW, front=suit, hold=lambda p: mirror(p, 0, -34, 36))
    f.head("maya", 1.06, 176)
    with f.part("glasses", (190, 176), "head") as p, p.at(190, 176, 1.06): head_gear(p)


def tile(p, figure):
    scenes.sky(p, "#1E0A5A", "#8A2FC8", "#FF5FB0")
    for x, color in ((40, CYAN), (256, YELLOW), (472, PINK)): p.add(polygon((256, -20), (x - 70, 520), (x + 70, 520)), color, opacity=0.3)
    mirror(p, 92, 92, 66, 2); mirror(p, 440, 70, 46, 3)
    p.draw(figure.still("cheering"), -36, 30, 1.5)


# --- The small cards

def small_card(p):
    p.add(rect(0, 0, 152, 115, 14), look.ink); p.add(rect(3, 3, 146, 109, 12), look.frame); p.add(rect(7, 7, 138, 101, 9), look.ink); p.add(rect(9, 9, 134, 97, 8), look.panel)


def bubble(p): p.solid(blob((18, 12, 1), (75, 6), (132, 12, 1), (140, 38), (126, 64, 1), (86, 70, 1), (75, 88, 1), (64, 70, 1), (24, 64, 1), (10, 38)), ("#FFFBC0", YELLOW, "#FF9A2E"), line=5)


# --- The wheel

def wedge(i, r=366): return slice(380, 380, r, (i - 0.5) / 12, (i + 0.5) / 12)


def wheel(p):
    p.add(circle(380, 380, 374), p.ink)
    for i in range(12):
        color = LIGHTS[i % 6]
        p.add(wedge(i), p.spot(380, 380, 380, (tint(color, -56), 1), (color, 1), (tint(color, 30), 1)))
        p.add(wedge(i), "none", p.ink, 7)
    for x, y in around(380, 380, 352, 12, math.pi / 12): p.solid(circle(x, y, 11), CHROME, line=4)
    mirror(p, 380, 380, 96, 8)


def wheel_light(p): p.add(wedge(0), [("#FFFFFF", 0.85), ("#FFFFFF", 0.1)]); p.add(wedge(0), "none", "#FFFFFF", 8)


def wheel_rim(p):
    p.solid(ring(450, 450, 440, 384), CHROME)
    for i, (x, y) in enumerate(around(450, 450, 412, 36)): p.add(circle(x, y, 14), p.ink); p.add(circle(x, y, 10), ("#FFFFFF", PINK, CYAN)[i % 3])


def wheel_pin(p):
    with p.joined(): p.solid(drop(55, 46, 40), ("#FFFFFF", PINK, "#8A1470"), turn=(180, 55, 66))
    p.solid(circle(55, 44, 17), GOLD, line=4)


# --- What dances

def mirror_ball(p): mirror(p, 210, 210, 200, 21)
def spark_ball(p): mirror(p, 60, 60, 54, 4)
def speaker(p): speaker_at(p, 8, 8, 284, 404, PINK)


def record(p):
    p.solid(circle(210, 210, 200), ("#4A3A7A", "#1E1240", "#0E0626"))
    for r in range(90, 190, 13): p.add(circle(210, 210, r), "none", "#6A5AA8", 2, 0.7)
    p.add(slice(210, 210, 190, 0.02, 0.12), "#FFFFFF", opacity=0.2); p.add(slice(210, 210, 190, 0.52, 0.62), "#FFFFFF", opacity=0.2)
    p.solid(circle(210, 210, 74), PINK, line=5); p.solid(star(210, 206, 44, 5, 0.5, 0.1), YELLOW, line=4); p.add(circle(210, 210, 9), p.ink)


def neon(p):
    """A sign of neon tubes behind the words of a win."""
    shape = blob((60, 130, 1), (130, 40), (400, 24), (950, 20), (1500, 24), (1770, 40), (1840, 130, 1), (1770, 220), (1500, 236), (950, 240), (400, 236), (130, 220))
    p.add(shape, [("#2A0F6E", 0.92), ("#160632", 0.92)])
    for color, width, more in ((PINK, 34, 0.25), (PINK, 16, 0.9), ("#FFE0F8", 6, 1)): p.add(shape, "none", color, width, more)
    for x, flip in ((140, 1), (1760, -1)):
        for r, color in ((46, CYAN), (26, YELLOW)): p.add(star(x, 130, r, 5, 0.5, 0.1), "none", color, 12, 0.4); p.add(star(x, 130, r, 5, 0.5, 0.1), "none", tint(color, 50), 5)


def beam(p): p.add(polygon((170, 0), (190, 0), (350, 1100), (10, 1100)), [("#FFFFFF", 0.8), ("#FFFFFF", 0.25), ("#FFFFFF", 0)])


charm = spark_ball
