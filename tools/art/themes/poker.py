"""Joker Poker: the club behind the court's playing cards, at night. The king and the queen are at the table, and the joker deals."""
import heads
import places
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
    "background": PLACE, "gamble": PLACE, "sign": (700, 150), "tray": (400, 400, "90 90 90 90"), "desk": (400, 400, "90 90 90 90"), "socket": (312, 136, "44 44 44 44"),
    "meter": (400, 84, "42 42 42 42"),
}
FELT = "#2FB46C", "#17834A", "#0A4A2E"
OAK = "#E0945A", "#A8523A", "#5A2030"
SUITS = heart, spade, diamond, club


def background(p):
    """The room, and a table that is as wide as it. What is played lies before its middle."""
    p.add(rect(0, 0, 2000, 1125), ("#2A0A2E", "#7E1E46", "#5A1238", "#2E0A2A"))
    for i in range(16):                                                         # woven into the wallpaper
        for row in range(6): p.add(SUITS[(i + row) % 4](-240 + i * 165 + row % 2 * 82, -150 + row * 130, 24), "#FF9AB0", opacity=0.13)
    for x in (-130, 250, 1750, 2130): window(p, x, x == 1750)
    for x in (60, 1940, 440, 1560): pillar(p, x)
    p.solid(rect(0, 0, 2000, 26), OAK, line=5)
    scenes.bulbs(p, (-300, -90), (1000, -120), 60, 16); scenes.bulbs(p, (1000, -120), (2300, -90), 60, 16)
    for x in (760, 1240): p.limb([(x, -230), (x, 40)], 10, GOLD, 4)              # the sign hangs on them
    guest(p, "queen", -122, 600, "#E0304A"); guest(p, "king", 2130, 530, "#3A48C0")
    card_table(p)


def window(p, x, moon):
    """Tall, with the night behind it."""
    with places.niche(p, x, 600, 230, 560, ("#1A1454", "#4A2E9A", "#B05AC8")):
        scenes.stars(p, int(x) + 400, 50, 560)
        if moon: scenes.moon(p, x + 20, 250, 44)
        scenes.cloud(p, x - 30, 330, 0.9, "#B89AF0", 0.5)
    p.add(path(f"M{x} 46V600M{x - 115} 330H{x + 115}"), "none", GOLD[1], 9)


def pillar(p, x):
    for y, wide, high in ((0, 66, 1000), (20, 96, 34), (560, 96, 34)): p.solid(rect(x - wide / 2, y, wide, high, 6), OAK, line=5)
    for side in (-14, 14): p.add(path(f"M{x + side} 70V550"), "none", p.ink, 5, 0.3)
    p.glow(x, 250, 190, "#FFC070", 0.85)
    p.solid(polygon((x - 18, 300), (x + 18, 300), (x + 30, 236), (x - 30, 236)), GOLD, line=5)
    p.add(drop(x, 208, 26), ("#FFFFFF", "#FFF0A0", "#FFB03A"))


def guest(p, name, x, y, coat):
    """Somebody of the court, behind the table, with cards in hand."""
    with p.joined():
        p.solid(blob((x - 128, y + 240, 1), (x - 112, y + 110), (x - 50, y + 78), (x + 50, y + 78), (x + 112, y + 110), (x + 128, y + 240, 1)), coat)
        p.solid(blob((x - 92, y + 96), (x, y + 70), (x + 92, y + 96), (x + 60, y + 132), (x, y + 118), (x - 60, y + 132)), "#FFFDF6")
    heads.draw(p, name, x, y, 1.1)


def card_table(p):
    """Its far edge is round: a padded rail on oak, then the cloth under the light."""
    p.solid(oval(1000, 1060, 1290, 644), OAK, line=8)
    p.solid(oval(1000, 1064, 1256, 616), ("#E8485A", "#A81E3E", "#5A0E2E"), line=6)
    for i in range(41):                                                         # brass nails
        a = math.radians(186 + i * 4.2)
        p.add(circle(1000 + 1273 * math.cos(a), 1062 + 630 * math.sin(a), 6), GOLD[0])
    cloth = oval(1000, 1080, 1206, 580)
    p.add(oval(1000, 1074, 1212, 588), p.ink)
    with p.inside(cloth):
        p.add(cloth, FELT)
        p.add(cloth, p.spot(1000, 720, 900, ("#B8FFC8", 0.6), ("#4FD088", 0.25), ("#0A4226", 0)))
        for i in range(11): p.add(SUITS[i % 4](-150 + i * 230, 900 + abs(i - 5) * 14, 46), "#0A4226", opacity=0.2)
        p.add(oval(1000, 1080, 1130, 516), "none", "#FFE08A", 5, 0.5); p.add(oval(1000, 1080, 1112, 500), "none", "#FFE08A", 2.5, 0.4)
        p.add(cloth, "none", p.ink, 40, 0.3)
    for x, y, colors in ((-10, 900, "sky gold"), (-60, 960, "stop go"), (2040, 900, "gold sky"), (2070, 960, "haze stop")): chips(p, x, y, colors.split())
    for x, y, colors in ((330, 1070, "sky stop"), (460, 1090, "gold"), (1540, 1090, "go haze"), (1670, 1070, "stop")): chips(p, x, y, colors.split())
    for i, (suit, rank) in enumerate((("hearts", "A"), ("spades", "K"), ("diamonds", "Q"), ("clubs", "J"))):
        with p.at(880 + i * 80, 1030 + abs(i - 1.5) * 8, 0.42, i * 16 - 24): p.draw(card(suit, rank), -100, -140)


def chips(p, x, y, colors, high=5):
    """A pile of chips for each colour, the nearest last."""
    for i, color in enumerate(colors):
        left = x + (i - (len(colors) - 1) / 2) * 84
        count = high - i % 2 * 2
        p.add(oval(left + 10, y + 10, 56, 20), p.ink, opacity=0.4)
        for level in range(count):
            top = y - level * 17
            p.solid(path(f"M{n(left - 44)} {top - 16}V{top}A44 16 0 0 0 {n(left + 44)} {top}V{top - 16}Z"), "{" + color + "}",
                *((rect(left + at - 7, top - 20, 14, 40), "#FFFFFF") for at in (-26, 0, 26)), line=4)
        p.solid(oval(left, y - count * 17 + 1, 44, 16), "{" + color + "}", (oval(left, y - count * 17 + 1, 27, 9), "#FFFFFF", 4), line=4)


def gamble(p):
    """The little stage on which one colour wins: red velvet on one side, the night on the other."""
    p.add(rect(0, 0, 2000, 1125), ("#4A1A8E", "#8A3AD0", "#5A2098"))
    p.rays(1000, 470, 760, "#FFE08A", 0.8, 22)
    for flip, colors, shapes in ((False, ("#FF6A70", "#D8203E", "#7A0E36"), (heart, diamond)), (True, ("#5A4AB8", "#2E2470", "#160E3E"), (spade, club))):
        with p.at(2000 if flip else 0, 0, flip=flip):
            velvet = path("M-330 -230H980C960 120 860 420 760 900H-330Z")
            p.add(velvet, p.ink, p.ink, 30)
            with p.inside(velvet):
                p.add(rect(-330, -230, 1320, 1140), colors)
                for i in range(12):
                    x = -280 + i * 112
                    p.add(path(f"M{x} -230C{x - 10} 200 {x - 40 - i * 6} 500 {x - 70 - i * 10} 900"), "none", p.ink, 34, 0.2)
                    p.add(path(f"M{x + 34} -230C{x + 24} 200 {x - 6 - i * 6} 500 {x - 36 - i * 10} 900"), "none", "#FFFFFF", 12, 0.1)
                for i in range(9): p.add(shapes[i % 2](-200 + i % 5 * 210 + i // 5 * 105, 60 + i // 5 * 560, 44), "#FFFFFF", opacity=0.1)
            p.add(path("M980 -230C960 120 860 420 760 900"), "none", GOLD, 12)
    p.glow(1000, 470, 560, "#FFE9A0", 0.6)
    scenes.beams(p, "#FFF3C8", 0.35, ((0.5, 0),))
    places.ground(p, 850, OAK, spots=0)
    p.add(path("M0 874Q1000 820 2000 874"), "none", GOLD[1], 12)
    places.pool(p, 1000, 930, 520, strength=0.8)
    p.solid(rect(0, 0, 2000, 34), ("#E8485A", "#A81E3E", "#5A0E2E"), line=6)
    for i in range(27): p.solid(blob((-320 + i * 98, 30, 1), (-222 + i * 98, 30, 1), (-271 + i * 98, 84)), GOLD if i % 2 else "{stop}", line=5)


def sign(p):
    """Between a heart and a spade, with lamps around its board."""
    with p.joined():
        p.solid(blob((64, 30, 1), (350, 12), (636, 30, 1), (664, 75), (636, 120, 1), (350, 138), (64, 120, 1), (36, 75)), GOLD)
        p.solid(blob((80, 42, 1), (350, 26), (620, 42, 1), (644, 75), (620, 108, 1), (350, 124), (80, 108, 1), (56, 75)), ("#A82AC0", "#6A1A9A", "#3A0E62"), line=4)
    for i in range(15):
        x = 92 + i * 37
        for side in (-1, 1): p.add(circle(x, 75 + side * (57 - ((x - 350) / 290) ** 2 * 17), 5.5), "#FFFBE0")
    p.solid(heart(46, 75, 38), "#F0283E"); p.solid(spade(654, 75, 38), "#3A2E8E")


def board(p, edge, colors):
    """What lies on the table: a rim of oak and brass around a cloth."""
    p.add(rect(2, 8, 396, 392, 52), p.ink, opacity=0.45)
    p.solid(rect(7, 7, 386, 381, 48), edge, line=5)
    p.add(rect(22, 20, 356, 352, 36), p.ink)
    p.add(rect(26, 24, 348, 344, 33), "none", GOLD, 6)
    p.add(rect(31, 29, 338, 334, 29), colors)
    p.add(rect(31, 29, 338, 40, 20), [(p.ink, 0.5), (p.ink, 0)])


def tray(p): board(p, OAK, ("#0A4A34", "#12704A", "#0E5A3C"))
def desk(p): board(p, ("#E8485A", "#A81E3E", "#5A0E2E"), ("#3A0E34", "#5A1A4A"))


def socket(p):
    """Where a button comes up when there is something to press."""
    p.add(rect(2, 2, 308, 132, 40), [("#FFFFFF", 0.05), ("#FFB0C8", 0.5)])
    p.add(rect(5, 4, 302, 126, 37), ("#1E0620", "#360E34"))


def meter(p):
    p.add(rect(0, 4, 400, 80, 40), p.ink, opacity=0.5)
    p.solid(rect(6, 6, 388, 70, 35), OAK, line=4)
    p.add(rect(13, 12, 374, 56, 28), ("#062A1C", "#0E4A32"))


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
    p.add(circle(30, 30, 25), ("#2E8A5E", "#5ACB8E"))
    p.add(circle(30, 30, 20), ("#041A10", "#0E4A32"))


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
