"""Mexico Live: a square on the evening of the feast, paper flags, and a cactus who plays the maracas."""
import goods
import rooms
import scenes
from bingo import Look, frame
from kit import *

folder = "multibingo/mexico"
look = Look("#E8602E", "#2F9E5B", ink="#3A1230", panel=("#8A2A4E", "#5A1838"), plate=("#C04A3A", "#8A2A3A"))
GREEN, FLAGS = "#4CC868", ("#FF4F8A", "#FFC93C", "#37C6C0", "#FF8A3D", "#8A5AF0")


def background(p):
    scenes.sky(p, "#3A1A6E", "#C0406A", "#FFA04A", "#FFD88A")
    p.glow(1060, 700, 700, "#FFE9A8", 0.7)
    scenes.hills(p, 760, 150, ("#8A3A6E", "#6A2A5A"), 4, True, 6)
    for x, w, h, color in ((60, 260, 380, "#F0A060"), (300, 210, 300, "#E87A6A"), (1520, 240, 330, "#7ACBB8"), (1740, 280, 410, "#F0C060")):       # houses
        with p.joined():
            p.solid(rect(x, 930 - h, w, h + 40, 10), color)
            p.solid(rect(x - 14, 916 - h, w + 28, 34, 10), tint(color, -30))
        for i in range(2):
            for j in range(2):
                wx, wy = x + w * (0.2 + 0.42 * i), 980 - h + j * 120
                p.solid(path(f"M{wx} {wy + 70}V{wy + 20}A{w * 0.09} 24 0 0 1 {wx + w * 0.18} {wy + 20}V{wy + 70}Z"), ("#FFF0B0", "#FFC24A"), line=4)
    p.add(rect(0, 930, 2000, 200), ("#D87A4A", "#8A3A3A"))
    for i in range(9): p.add(oval(120 + i * 230, 1000 + i % 3 * 36, 90, 12), "#FFFFFF", opacity=0.1)
    for row, (y, sag) in enumerate(((128, 90), (220, 70))):                      # paper flags
        p.add(path(f"M0 {y}Q1000 {y + sag * 2} 2000 {y}"), "none", "#FFF6E5", 4, 0.8)
        for i in range(22):
            x = 30 + i * 92 + row * 44
            top = y + sag * 4 * (x / 2000) * (1 - x / 2000)
            p.add(path(f"M{x} {top}H{x + 70}V{top + 62}L{x + 58} {top + 50}L{x + 47} {top + 62}L{x + 35} {top + 50}L{x + 23} {top + 62}L{x + 12} {top + 50}L{x} {top + 62}Z"), FLAGS[(i + row * 2) % 5], opacity=0.92)
            p.add(circle(x + 35, top + 26, 10), "#FFFFFF", opacity=0.5)


def figure(f):
    with f.part("body", (190, 450)) as p:
        p.solid(rect(128, 236, 124, 214, 56), GREEN, *((path(f"M{x} 250V440"), "#2E9A4A", 5) for x in (158, 190, 222)))
        p.solid(path("M120 288Q190 336 260 288V330Q190 378 120 330Z"), "#FF4F8A", (path("M120 306Q190 354 260 306"), GOLD[0] if isinstance(GOLD, tuple) else GOLD, 6))
    for name, side in (("arm", 1), ("other_arm", -1)):
        with f.part(name, (190 + side * 58, 286), "body") as p:
            p.limb([(190 + side * 58, 286), (190 + side * 94, 318), (190 + side * 92, 366)], 34, GREEN)
            p.draw(placed_maraca(), 190 + side * 92 - 44, 340, 0.4)
    with f.part("head", (190, 250)) as p:
        p.solid(rect(110, 96, 160, 176, 78), GREEN, *((path(f"M{x} 110V262"), "#2E9A4A", 5) for x in (134, 246)))
        p.both(lambda: p.solid(blob((0, 226, 1), (24, 216), (60, 232, 1), (28, 244)), "#3A2430", line=4), 190)
        p.solid(blob((130, 118, 1), (146, 30), (190, 6), (234, 30), (250, 118, 1)), GOLD, (rect(100, 78, 180, 20), "{stop}"))
        p.solid(blob((26, 96), (90, 136), (190, 122), (290, 136), (354, 96), (322, 152), (190, 160), (58, 152)), GOLD, (path("M40 124Q190 170 340 124"), "{go}", 8))
    f.face((160, 220), 180, 19, GREEN, iris="#3A2A10", mouth=(190, 250, 26))


def tile(p, figure):
    scenes.sky(p, "#C0406A", "#FFA04A", "#FFE0A0"); p.rays(256, 280, 440, "#FFFFFF", 0.34)
    for y, sag, row in ((4, 44, 0), (70, 40, 1)):
        p.add(path(f"M0 {y}Q256 {y + sag} 512 {y}"), "none", "#FFF6E5", 3)
        for i in range(8):
            x, w = 6 + i * 66 - row * 30, 50
            top = y + 2 * sag * max(x / 512, 0) * (1 - x / 512)
            p.add(path(f"M{x} {top}H{x + w}V{top + 46}L{x + w * 0.75} {top + 36}L{x + w / 2} {top + 46}L{x + w / 4} {top + 36}L{x} {top + 46}Z"), FLAGS[(i + row * 2) % 5])
    p.draw(figure.still("cheering"), -17, 44, 1.44)


def placed_maraca():
    p = Picture(240, 240, ink=look.ink)
    goods.maracas(p)
    return p


pictures = {"buy_card": (150, 170), "small_card": (520, 300, "40 40 40 40"), "won": (96, 96)}


def won(p):
    """Lies behind a star. It is white, so that the pattern colours it."""
    p.add(circle(48, 48, 44), [("#FFFFFF", 0.95), ("#FFFFFF", 0.75)])
    p.add(circle(48, 48, 38), "none", "#FFFFFF", 5)


def small_card(p): p.draw(frame(look, 520, 300, "40 40 40 40", look.card))


def buy_card(p): p.draw(rooms.small_card(look, 5, 3))
