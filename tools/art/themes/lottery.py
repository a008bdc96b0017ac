"""The animal lottery: an evening in a garden of lanterns, tickets of gold, and a wheel with one green arc."""
import heads
import scenes
from bingo import Look
from kit import *

folder = "lottery"
look = Look("#12A68E", "#F6B32A", ink="#0E3440")
SOFT = "44 44 44 44"
pictures = {
    "background": (2000, 1125), "ticket": (300, 200), "ticket_gone": (300, 200), "panel": (300, 300, "60 60 60 60"), "card": (200, 200, SOFT), "bar": (300, 150, SOFT), "bar_chosen": (300, 150, SOFT),
    "place": (120, 120, "30 30 30 30"), "wheel": (640, 640), "arc": (560, 560), "pointer": (150, 420), "number": (300, 140, SOFT),
}


def background(p):
    """A garden of lanterns; everybody who may be drawn is awake."""
    scenes.sky(p, "#0A1E4E", "#1A5A8A", "#2FB8A0", "#FFD98A")
    scenes.stars(p, 9, 90, 380)
    scenes.moon(p, 330, 170, 84, "#FFF0B8")
    p.rays(1000, 900, 1400, "#FFE9A0", 0.22, 20); p.glow(1000, 900, 900, "#FFE08A", 0.45)
    scenes.hills(p, 760, 190, ("#1A8A7A", "#0E5A5A"), 4)
    scenes.hills(p, 920, 170, ("#27A87E", "#0F6A52"), 7)
    scenes.hills(p, 1090, 170, ("#5FD07A", "#1E8A52"), 2)
    for x, y, size in ((90, 470, 1.0), (1890, 430, 1.1)):
        p.add(path(f"M{x} {1125}Q{x - 20} 800 {x + 16} {y}"), "none", look.ink, 44)
        p.add(path(f"M{x} {1125}Q{x - 20} 800 {x + 16} {y}"), "none", "#A8683A", 32)
        for turn in range(-80, 261, 42):
            with p.at(x + 16, y, size, turn): p.solid(blob((0, 0, 1), (90, -40), (230, 20, 1), (100, 22)), ("#7AE08A", "#25A05A", "#0E6A4E"), line=5)
    for x, y, color in ((240, 360, "#FF7A9A"), (470, 300, "#FFC04A"), (1530, 300, "#FF9A5A"), (1760, 360, "#FF7A9A"), (700, 250, "#8AF0D8"), (1300, 250, "#FFC04A")):
        p.add(path(f"M{x} -10V{y - 60}"), "none", "#FFE9A8", 4, 0.6); p.glow(x, y, 170, color, 0.7)
        with p.joined():
            p.solid(oval(x, y, 52, 60), (tint(color, 40), color, tint(color, -36)), *((path(f"M{x + k} {y - 60}Q{x + k * 1.6} {y} {x + k} {y + 60}"), tint(color, -40), 4) for k in (-26, 0, 26)))
            for k in (-62, 52): p.solid(rect(x - 26, y + k, 52, 13, 5), GOLD)


def slip(p, colors, rim):
    shape = path("M34 30H266A14 14 0 0 1 280 44V78A24 24 0 0 0 280 126V158A14 14 0 0 1 266 172H34A14 14 0 0 1 20 158V126A24 24 0 0 0 20 78V44A14 14 0 0 1 34 30Z")
    p.solid(shape, colors, line=8)
    p.add(path("M222 44V160"), "none", rim, 5, 0.6)
    p.add(rect(44, 52, 156, 98, 14), "none", rim, 5, 0.7)


def ticket(p):
    slip(p, GOLD, "#B85A10")
    heads.draw(p, "tiger", 122, 104, 0.5)
    p.solid(star(250, 102, 18, 5, 0.52, 0.12), "#FFFFFF", line=4)


def ticket_gone(p):
    p.add(path("M34 30H266A14 14 0 0 1 280 44V78A24 24 0 0 0 280 126V158A14 14 0 0 1 266 172H34A14 14 0 0 1 20 158V126A24 24 0 0 0 20 78V44A14 14 0 0 1 34 30Z"), look.ink, "#FFFFFF", 4, 0.4)


def plaque(p, colors, radius, light=0.6):
    p.add(rect(0, 0, p.width, p.height, radius), look.ink)
    p.add(rect(5, 5, p.width - 10, p.height - 14, radius - 5), colors)
    p.add(rect(9, 9, p.width - 18, p.height - 22, radius - 9), "none", [("#FFFFFF", light), ("#FFFFFF", 0)], 4)


def panel(p):
    p.add(rect(0, 0, p.width, p.height, 50), look.ink); p.add(rect(5, 5, p.width - 10, p.height - 14, 45), GOLD); p.add(rect(17, 17, p.width - 34, p.height - 38, 34), look.ink)
    p.add(rect(21, 21, p.width - 42, p.height - 46, 30), ("#1A8A94", "#12647A", "#0C4460")); p.add(rect(27, 25, p.width - 54, 60, 24), [("#FFFFFF", 0.25), ("#FFFFFF", 0)])


def card(p): plaque(p, ("#FFFFFF", "#FFF6E0", "#F0DDB4"), 36, 1)
def bar(p): plaque(p, ("#0F5A66", "#0A4252"), 38, 0.25)
def bar_chosen(p): plaque(p, ("#FFE27A", "#FFB82E", "#E88A1A"), 38, 0.8)
def place(p): p.add(rect(0, 0, 120, 120, 26), "#FFFFFF", opacity=0.2); p.add(rect(3, 3, 114, 114, 23), "none", "#FFFFFF", 3, 0.35)
def number(p): plaque(p, ("#FFFFFF", "#E8F6FF", "#B8D4E8"), 40, 1)


def wheel(p):
    p.solid(circle(320, 320, 308), GOLD, line=10)
    p.add(circle(320, 320, 278), look.ink)
    p.add(circle(320, 320, 272), p.ball("#FF8A8A", "#E8394A", "#A0183A"))
    for i in range(24):
        if i % 2: p.add(slice(320, 320, 272, i / 24, (i + 1) / 24), "#FFFFFF", opacity=0.1)
    for i in range(24):
        with p.at(320, 320, 1, i * 15): p.add(circle(0, -293, 8), "#FFFBE0")


def arc(p):
    p.add(circle(280, 280, 268), p.ball("#A8FFB8", "#2FC45A", "#0E8A3A"))
    for i in range(24):
        if i % 2: p.add(slice(280, 280, 268, i / 24, (i + 1) / 24), "#FFFFFF", opacity=0.16)


def pointer(p):
    with p.joined():
        p.solid(polygon((75, 8), (112, 96), (92, 96), (92, 210), (58, 210), (58, 96), (38, 96)), "{gold}")
        p.solid(circle(75, 210, 62), GOLD)
        p.solid(circle(75, 210, 40), "#FFFFFF")
    p.solid(star(75, 210, 27, 5, 0.52, 0.12), "{stop}", line=4)


def tile(p, figure):
    scenes.sky(p, "#3ED0A8", "#127A6B", "#0A3E4E")
    p.rays(256, 256, 440, "#FFFFFF", 0.34)
    slips = Picture(300, 200, ink=look.ink)
    slip(slips, GOLD, "#B85A10")
    p.draw(slips, 50, 300, 1.36, -8)
    for name, x, y, size in (("tiger", 150, 176, 1.05), ("peacock", 372, 168, 1.0), ("elephant", 262, 268, 1.2)): heads.draw(p, name, x, y, size)
