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
    scenes.sky(p, "#0A2A4A", "#0F5A66", "#2AA888")
    scenes.stars(p, 9, 80, 380)
    scenes.moon(p, 330, 170, 74, "#FFF0B8")
    scenes.hills(p, 760, 190, ("#1A7A6A", "#0E4A4A"), 4)
    scenes.hills(p, 920, 170, ("#27986E", "#0F5A4A"), 7)
    scenes.hills(p, 1090, 170, ("#3FB86A", "#14704A"), 2)
    for x, y, size in ((90, 470, 1.0), (1890, 430, 1.1)):
        p.add(path(f"M{x} {1125}Q{x - 20} 800 {x + 16} {y}"), "none", look.ink, 44)
        p.add(path(f"M{x} {1125}Q{x - 20} 800 {x + 16} {y}"), "none", "#7A4A2A", 32)
        for turn in range(-80, 261, 42):
            with p.at(x + 16, y, size, turn): p.solid(blob((0, 0, 1), (90, -40), (230, 20, 1), (100, 22)), "#25A05A", line=4)
    scenes.bulbs(p, (0, 60), (1000, 40), 90, 15, ("#FFE08A", "#FF9AB0", "#9AF0D8"), 15)
    scenes.bulbs(p, (1000, 40), (2000, 60), 90, 15, ("#FFE08A", "#FF9AB0", "#9AF0D8"), 15)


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


def panel(p): plaque(p, ("#14707A", "#0F5262", "#0C3E52"), 50, 0.35)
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
