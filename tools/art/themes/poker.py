"""Joker Poker: a green table under a warm lamp, and a joker who watches the cards."""
import heads
import scenes
import things
from bingo import Look
from cards import card, club, diamond, spade
from kit import *

folder = "poker"
look = Look("#14713F", "#E0304A")
pictures = {
    "row": (392, 84, "34 34 34 34"), "row_won": (392, 84, "34 34 34 34"), "table": (400, 320, "60 60 60 60"), "held": (220, 76), "paid": (220, 76),
    "won": (260, 340, "60 60 60 60"), "point": (60, 60), "point_on": (60, 60), "red": (200, 200), "black": (200, 200),
}
FELT = "#1F9A58", "#14713F", "#0A4226"


def background(p):
    p.add(rect(0, 0, 2000, 1125), ("#3A1420", "#240C1C", "#14061A"))
    for x in range(0, 2001, 200):                                                # a panelled room, its lamps
        p.add(rect(x + 12, -20, 176, 330, 14), ("#5E2430", "#40182A"))
        p.add(rect(x + 26, -20, 148, 316, 10), "none", "#7E3A3A", 3, 0.6)
    for x in (300, 1700): p.glow(x, 150, 330, "#FFB45A", 0.5)
    top = oval(1000, 880, 1330, 700)
    p.add(oval(1000, 906, 1338, 706), "#0A0410", opacity=0.6)
    p.solid(top, WOOD)
    p.add(oval(1000, 880, 1296, 668), "none", GOLD[1], 5, 0.7)
    cloth = oval(1000, 884, 1270, 646)
    with p.inside(cloth):
        p.add(cloth, FELT)
        p.add(cloth, p.spot(1000, 620, 900, ("#8AF0A8", 0.55), ("#3FC878", 0.25), ("#0A4226", 0)))
        for i, shape in enumerate((heart, spade, diamond, club) * 4):           # woven into the cloth
            x, y = 120 + i % 8 * 250 + i // 8 * 125, 520 + i // 8 * 420
            p.add(shape(x, y, 52), "#0A4226", opacity=0.16)
        p.add(oval(1000, 884, 1180, 566), "none", "#FFE08A", 5, 0.35)
    p.add(cloth, "none", "#062A18", 10, 0.6)
    scenes.beams(p, "#FFF0C8", 0.35, ((0.5, 0),))


def strip(p, colors, rim, light):
    p.add(rect(0, 3, 392, 81, 30), p.ink, opacity=0.5)
    p.add(rect(0, 0, 392, 80, 30), rim)
    p.add(rect(4, 4, 384, 72, 26), colors)
    p.add(rect(8, 8, 376, 64, 22), "none", [("#FFFFFF", light), ("#FFFFFF", 0)], 3)


def row(p): strip(p, ("#24583E", "#123A28"), "#0A2418", 0.3)
def row_won(p): strip(p, ("#FFF2A0", "#FFD02E", "#F59A1F"), "#FFFBE0", 0.9)


def table(p):
    p.add(rect(0, 6, 400, 314, 46), p.ink, opacity=0.5)
    p.add(rect(0, 0, 400, 312, 46), p.ink)
    p.add(rect(4, 4, 392, 304, 42), GOLD)
    p.add(rect(12, 12, 376, 288, 34), "#062A18")
    p.add(rect(15, 15, 370, 282, 31), ("#0E4A2E", "#08301E"))


def tag(p, colors, draw):
    p.solid(rounded(16, (6, 6), (214, 6), (204, 36), (214, 66), (6, 66), (16, 36)), colors, line=4)
    with p.at(30, 8, 0.235): draw(p)


def held(p): tag(p, GOLD, padlock)


def paid(p):
    tag(p, ("#A8A4C0", "#7A769A", "#5A567A"), lambda p: things.chip(p))


def padlock(p):
    with p.joined():
        p.add(path("M78 120V84A42 42 0 0 1 162 84V120"), "none", p.ink, 40)
        p.add(path("M78 120V84A42 42 0 0 1 162 84V120"), "none", SILVER, 24)
        p.solid(rect(50, 108, 140, 112, 24), "{stop}")
    p.add(circle(120, 156, 15), p.ink)
    p.add(rect(112, 160, 16, 32, 8), p.ink)


def won(p):
    for width, paint, opacity in ((34, "{gold}", 0.22), (24, "{gold}", 0.4), (17, p.ink, 1), (12, ("#FFF9DC", "{gold}", "{amber}"), 1), (4, "#FFFFFF", 0.8)):
        p.add(rect(20, 20, 220, 300, 34), "none", paint, width, opacity)


def point(p):
    p.add(circle(30, 31, 27), p.ink)
    p.add(circle(30, 30, 22), ("#0A2418", "#24583E"))


def point_on(p):
    p.glow(30, 30, 30, "{gold}", 0.8)
    p.solid(circle(30, 30, 21), GOLD, line=4)
    p.add(star(30, 31, 13, 5, 0.5, 0.1), "#FFFFFF")


def suits(p, shapes, colors):
    for (shape, x, y, turn) in shapes: p.solid(shape(x, y, 54), colors, turn=(turn, x, y))


def red(p): suits(p, ((diamond, 130, 118, 12), (heart, 76, 92, -10)), ("#FF8A8A", "#F0283E", "#A80F3A"))
def black(p): suits(p, ((club, 132, 116, 12), (spade, 74, 92, -10)), ("#6A5AC8", "#2A2058", "#160E3A"))


def figure(f):
    def front(p):
        with p.inside(even(190, (190, 254), (138, 262), (122, 310), (128, 384, 1), (190, 396))):       # one half of his coat
            p.add(rect(190, 240, 80, 170), ("#3FC06A", "#2FA85A", "#1E7A40"))
        p.solid(blob((116, 268, 1), (132, 300), (152, 272, 1), (172, 308), (190, 276, 1), (208, 308), (228, 272, 1), (248, 300), (264, 268, 1), (190, 250)), GOLD, line=4)
        for x in (132, 172, 208, 248): p.solid(circle(x, 304, 7), "#FFF2A0", line=3)
        for y in (334, 366): p.solid(circle(190, y, 8), GOLD, line=3)
    def hold(p):
        for turn, suit, rank in ((-30, "clubs", "Q"), (-6, "hearts", "A"), (18, "spades", "K")): fan(p, turn, suit, rank)
    f.person("#7A3FD0", "#E0304A", "#2FA85A", "#FFFFFF", sleeves="#E0304A", cuffs="{gold}", front=front, hold=hold)
    f.head("joker", 1.0, 178)


def fan(p, turn, suit, rank):
    with p.at(0, 0, 0.3, turn): p.draw(card(suit, rank), -100, -290)


def tile(p, figure):
    scenes.sky(p, "#5FD08A", "#1E8A4A", "#0E4A3A")
    p.rays(256, 256, 440, "#FFFFFF", 0.34)
    for x, turn, suit, rank in ((-10, -16, "hearts", "A"), (310, 16, "spades", "K")): p.draw(card(suit, rank), x, 236 if x < 0 else 190, 1.0, turn)
    heads.draw(p, "joker", 256, 290, 1.5)
