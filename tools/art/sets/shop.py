"""The shop: money that grows with its price, piggy banks, offers and their stages. data/art/shop."""
import math
import random
from functools import partial

import letters
import scenes
import things as t
from kit import *

CHIPS = "{stop}", "{sky}", "{haze}", "{go}", "{gold}"


def stack(p, x, y, count, color=GOLD, r=44):
    """Flat pieces on top of each other, the lowest around x, y."""
    high, thick = r * 0.34, r * 0.4
    with p.joined():
        for i in range(count):
            at = y - i * thick
            lean = (i * 7 % 5 - 2) * r * 0.02
            p.solid(path(f"M{n(x + lean - r)} {n(at)}V{n(at + thick * .8)}A{n(r)} {n(high)} 0 0 0 {n(x + lean + r)} {n(at + thick * .8)}V{n(at)}Z"), color, line=4.5)
        top = y - (count - 1) * thick
        p.solid(oval(x, top, r, high), color if color != GOLD else ("#FFF3C0", "#FFDF7A", "{gold}"), (oval(x, top, r * 0.66, high * 0.62), tint("{amber}" if color == GOLD else color, 30), 3), line=4.5)


def loose(p, *places, r=34, color=GOLD):
    """Pieces that lie around: x, y, how they lean."""
    for x, y, turn in places:
        with p.at(x, y, turn=turn):
            with p.joined():
                p.solid(oval(0, r * 0.2, r, r * 0.62), tint("{amber}" if color == GOLD else color, -30), line=4.5)
                p.solid(oval(0, 0, r, r * 0.62), color, (oval(0, 0, r * 0.66, r * 0.4), tint("{amber}" if color == GOLD else color, 20), 4), line=3)


def heap(p, x, foot, wide, high, seed=4, color=GOLD, r=30):
    """A hill of them."""
    dice, places = random.Random(seed), []
    with p.joined():
        p.solid(blob((x - wide, foot, 1), (x - wide * 0.62, foot - high * 0.5), (x, foot - high), (x + wide * 0.62, foot - high * 0.5), (x + wide, foot, 1)), "{amber}" if color == GOLD else color)
    for row in range(int(high / (r * 0.5)) + 1):
        y = foot - row * r * 0.5
        half = wide * max(0, 1 - (row * r * 0.5 / max(high, 1)) ** 1.4) * 0.94
        count = max(1, int(half * 2 / (r * 1.25)))
        places += [(y, x - half + (i + 0.5) * 2 * half / count + dice.uniform(-5, 5), dice.uniform(-24, 24)) for i in range(count)]
    for y, at, turn in sorted(places): loose(p, (at, y - r * 0.3, turn), r=r, color=color if color == GOLD else CHIPS[dice.randrange(5)])


def leaning(p, x, y, size, turn=0, draw=t.coin):
    with p.at(x, y, size, turn):
        with p.at(-120, -120): draw(p)


# --- Coins, the least first

def coins_1(p):
    loose(p, (92, 196, -8), (196, 202, 6), r=40)
    leaning(p, 150, 132, 0.62, -8)


def coins_2(p):
    stack(p, 104, 196, 3); stack(p, 196, 204, 2)
    leaning(p, 152, 128, 0.46, 10)


def coins_3(p):
    stack(p, 206, 196, 6); stack(p, 96, 200, 4)
    leaning(p, 156, 186, 0.44, -6)


def coins_4(p):
    stack(p, 150, 184, 8); stack(p, 66, 196, 5); stack(p, 234, 198, 6)
    loose(p, (116, 216, 6), (186, 218, -8))
    leaning(p, 152, 192, 0.4, 8)


def coins_5(p):
    stack(p, 250, 190, 5, r=36); stack(p, 52, 194, 4, r=36)
    with p.at(40, -8, 0.92): t.bag(p)
    loose(p, (78, 210, -6), (222, 210, 8), (150, 216, 0), r=28)


def coins_6(p):
    heap(p, 150, 216, 140, 74, 6)
    for x, size, color in ((26, 0.72, "#8E5AD8"), (118, 0.86, "#B4743A")):
        with p.at(x, 6, size): t.bag(p, color)
    loose(p, (60, 206, 8), (110, 214, -6), (196, 213, 6), (246, 205, -12), r=28)


def coins_7(p):
    heap(p, 150, 214, 142, 70, 8)
    with p.at(34, -26, 0.97): t.chest(p)
    loose(p, (50, 202, 8), (96, 212, -6), (150, 215, 4), (206, 212, -8), (254, 202, 10), r=29)


def coins_8(p):
    p.glow(150, 110, 150, "{gold+20}", 0.7)
    heap(p, 150, 214, 144, 96, 3, r=27)
    with p.at(62, -20, 0.74): t.chest(p)
    with p.at(8, 96, 0.4, -14): t.crown(p)
    with p.at(196, 104, 0.36, 10): t.gem(p, "{stop}")
    with p.at(222, 58, 0.3, -8): t.gem(p)
    loose(p, (58, 204, 8), (116, 214, -6), (186, 214, 6), (242, 203, -10), r=29)
    p.sparks((40, 60, 18), (262, 40, 22), (150, 16, 16))


# --- Chips

def chips_1(p):
    loose(p, (96, 200, -6), color="{sky}", r=44)
    leaning(p, 160, 138, 0.6, 8, partial(t.chip, color="{stop}"))


def chips_2(p):
    stack(p, 196, 198, 5, "{stop}"); stack(p, 102, 202, 3, "{sky}")
    leaning(p, 150, 186, 0.4, -6, t.chip)


def chips_3(p):
    for x, y, count, color in ((150, 184, 8, "{haze}"), (64, 198, 5, "{stop}"), (236, 198, 6, "{sky}")): stack(p, x, y, count, color)
    leaning(p, 150, 192, 0.42, 6, partial(t.chip, color="{go}"))


def case(p, x, y, size):
    """A dealer's case, open, with rows of chips."""
    with p.at(x, y, size):
        with p.joined():
            p.solid(rounded(14, (14, 20), (226, 20), (214, 118), (26, 118)), "#3A2A78", (rounded(10, (34, 36), (206, 36), (198, 106), (42, 106)), "#5A3FB0"))
            p.solid(rounded(14, (18, 116), (222, 116), (236, 212), (4, 212)), "#4A3494")
        for row, color in enumerate(("{stop}", "{sky}", "{go}", "{gold}")):
            for i in range(9): p.solid(oval(44 + row * 50.5, 196 - i * 8, 21, 9), color, (oval(44 + row * 50.5, 196 - i * 8, 12, 5), "#FFFFFF"), line=3, rim=0.5)
        p.solid(rect(98, 206, 44, 18, 8), GOLD, line=4)


def chips_4(p):
    case(p, 38, -4, 0.94)
    loose(p, (52, 208, -8), r=28, color="{stop}"); loose(p, (250, 210, 8), r=28, color="{go}")


def chips_5(p):
    stack(p, 254, 190, 8, "{stop}", 34); stack(p, 46, 194, 6, "{go}", 34)
    case(p, 42, 8, 0.9)
    leaning(p, 238, 204, 0.32, 10, t.chip); leaning(p, 64, 206, 0.3, -10, partial(t.chip, color="{gold}"))


def chips_6(p):
    p.glow(150, 110, 150, "{sky+20}", 0.7)
    heap(p, 150, 214, 144, 84, 9, "{haze}", 27)
    case(p, 60, -8, 0.74)
    with p.at(14, 110, 0.36, -12): t.crown(p)
    with p.at(214, 110, 0.34, 12): t.gem(p, "{go}")
    p.sparks((36, 70, 18), (266, 50, 22), (150, 14, 16))


# --- The piggy bank, of glass: what is in it shows

BELLY = blob((70, 300), (104, 176), (230, 112), (380, 118), (508, 190), (540, 316), (486, 424), (352, 470), (196, 456), (100, 394))
PINK = "#FF9AB4"


def pig_back(p):
    p.ground(310, 512, 250, 0.4)
    with p.joined():
        for x in (176, 420): p.solid(rounded(18, (x - 40, 400), (x + 46, 400), (x + 40, 512), (x - 34, 512)), "#E8698C")
        p.limb([(530, 260), (574, 250), (582, 214), (556, 204), (550, 232)], 15, "#F27A98")
        p.solid(BELLY, ("#6A2A78", "#4A1E62", "#2E1148"))


def pig_coins(p):
    dice = random.Random(21)
    with p.at(-70, -106), p.inside(BELLY):                                          # no larger than the belly, so that half of it is half full
        p.add(rect(40, 90, 540, 400), ("{amber}", tint("{amber}", -30)))
        for row in range(15):
            for i in range(11):
                x, y = 40 + i * 52 + (row % 2) * 26 + dice.uniform(-8, 8), 110 + row * 26
                with p.at(x, y, turn=dice.uniform(-30, 30)):
                    p.add(oval(0, 5, 31, 18), tint("{amber}", -34)); p.add(oval(0, 0, 31, 18), ("#FFF0B4", "{gold}", "{amber}"), tint("{amber}", -40), 3); p.add(oval(0, 0, 19, 10), "none", "{amber}", 3)


def pig_front(p):
    p.add(BELLY, p.spot(300, 200, 340, ("#FFFFFF", 0.02, 0), (PINK, 0.16, 0.6), (PINK, 0.6, 1)), p.ink, 10)
    p.add(blob((120, 250), (170, 170), (290, 136), (250, 170), (170, 220), (140, 290)), "#FFFFFF", opacity=0.5)
    p.add(blob((500, 330), (480, 400), (400, 444), (450, 390)), "#FFFFFF", opacity=0.25)
    with p.joined():                                                                # the slot, and a coin that waits in it
        p.solid(circle(342, 62, 50), GOLD, (star(342, 64, 26, 5, 0.52, 0.14), "#FFF3C0"))
        p.solid(rounded(16, (262, 104), (424, 104), (420, 142), (266, 142)), "#F27A98")
    p.add(rect(286, 112, 112, 15, 7), p.ink)
    with p.joined():                                                                # the head looks at whoever looks at it
        p.solid(blob((44, 190, 1), (52, 92, 1), (122, 142, 1)), "#F27A98"); p.solid(blob((186, 132, 1), (240, 66, 1), (262, 158, 1)), "#F27A98")
        p.solid(oval(146, 250, 126, 116), PINK, (oval(120, 196, 70, 40), [("#FFFFFF", 0.45), ("#FFFFFF", 0)]))
        p.solid(oval(132, 284, 56, 42), "#FF7F9C")
    for x in (112, 152): p.add(oval(x, 284, 9, 15), p.ink)
    for x in (84, 196):
        p.solid(oval(x, 222, 20, 25), "#FFFFFF", line=4, rim=0); p.add(circle(x + 4, 226, 13), p.ink); p.add(circle(x, 219, 5), "#FFFFFF")
        p.add(oval(x + (-18 if x < 140 else 18), 262, 18, 10), "#FF5A86", opacity=0.5)
    p.add(bow(140, 336, 50, 12), "none", p.ink, 7)


def pig_shards(p):
    dice = random.Random(5)
    for i in range(16):
        x, y, r = 310 + 250 * math.cos(i * 0.4) * dice.uniform(0.4, 1), 300 + 190 * math.sin(i * 0.4) * dice.uniform(0.4, 1), dice.uniform(26, 54)
        points = [(x + r * dice.uniform(0.5, 1) * math.cos(a), y + r * dice.uniform(0.5, 1) * math.sin(a)) for a in (0, 1.3, 2.6, 4, 5.2)]
        p.solid(polygon(*points), PINK if i % 3 else "#F27A98", line=5)


def hammer(p):
    with p.at(120, 120, turn=-24):
        with p.joined():
            p.limb([(0, -40), (0, 110)], 24, WOOD)
            p.solid(rect(-74, -86, 148, 66, 16), STEEL, (rect(-74, -86, 34, 66), "{gold}"), (rect(40, -86, 34, 66), "{gold}"))
    p.shine(84, 44, 5, 18, 60, 0.6)


# --- Signs

def deal_star(p):
    with p.joined():
        p.solid(star(120, 120, 112, 14, 0.82, 0.1), "{stop}")
        p.solid(star(120, 120, 84, 14, 0.86, 0.1), "#FF8A4A", line=4)


def deal(p):
    """Offers."""
    deal_star(p)
    for width, paint in ((30, p.ink), (17, "#FFFFFF")):
        p.add(path("M156 78L84 164"), "none", paint, width)
        for x, y in ((88, 92), (152, 150)): p.add(circle(x, y, 19), "none", paint, width * 0.8)


def waits(p):
    """Money on its way."""
    with p.joined():
        p.solid(rect(54, 16, 132, 26, 10), GOLD); p.solid(rect(54, 198, 132, 26, 10), GOLD)
        p.solid(blob((70, 42, 1), (76, 90), (112, 120), (76, 150), (70, 198, 1), (170, 198, 1), (164, 150), (128, 120), (164, 90), (170, 42, 1)), "#CFE8FF")
    with p.inside(blob((70, 42, 1), (76, 90), (112, 120), (76, 150), (70, 198, 1), (170, 198, 1), (164, 150), (128, 120), (164, 90), (170, 42, 1))):
        p.add(rect(60, 78, 120, 34), "{gold}"); p.add(polygon((120, 150), (176, 200), (64, 200)), "{gold}")


def pay_card(p):
    p.solid(rect(18, 56, 204, 132, 20), "{sky}", (rect(18, 84, 204, 28), p.ink), (rect(40, 144, 60, 18, 6), GOLD))


def pay_slip(p):
    p.solid(rect(34, 36, 172, 168, 14), "#FFFFFF", *((rect(56 + x, 66, w, 80), p.ink) for x, w in ((0, 8), (14, 14), (34, 6), (46, 16), (68, 8), (82, 14), (102, 6), (114, 14))), (rect(56, 164, 90, 14, 4), "{haze}"))


def pay_now(p):
    p.solid(circle(120, 120, 104), "{go}")
    p.solid(rounded(6, (132, 54), (84, 128), (116, 128), (106, 186), (158, 108), (126, 108)), "#FFFFFF", line=5)


# --- Offers

def night_offer(p):
    """The fair at night, and a chest full of coins in the light."""
    scenes.sky(p, "#170B45", "#3B1E86", "#7A3BB0", "#E0568E")
    with p.at(0, 0, 1600 / 1400):
        scenes.stars(p, 5, 120, 420)
        scenes.moon(p, 1170, 130, 70)
        p.rays(420, 420, 900, "{gold+30}", 0.34, 20)
        scenes.hills(p, 640, 130, ("#3A1A72", "#1D0C48"), 3)
        p.glow(420, 470, 430, "{gold+20}", 0.9)
        with p.at(190, 250, 1.5):
            heap(p, 150, 226, 170, 110, 3, r=30)
            with p.at(24, -46, 1.04): t.chest(p)
            loose(p, (30, 224, 8), (96, 240, -6), (160, 244, 4), (220, 238, -8), (286, 224, 10), r=34)
        scenes.bulbs(p, (-20, 40), (1420, 40), 34, 24, ("#FFE9A8", "{stop}", "{sky}", "{go}"), 9)
        p.sparks((180, 210, 34), (700, 250, 30), (620, 150, 20), (90, 420, 22))


def lucky_bag(p):
    p.rays(320, 320, 318, "{gold+30}", 0.5, 18)
    p.glow(320, 320, 318, "{gold+20}", 0.8)
    heap(p, 320, 560, 280, 110, 12, r=40)
    with p.at(70, 44, 2.08): t.bag(p, "#8E3FD8")
    for x, y, size, turn, color in ((120, 470, 0.6, -14, "{stop}"), (500, 480, 0.62, 12, "{sky}"), (320, 540, 0.56, 0, "{go}")): leaning(p, x, y, size, turn, partial(t.chip, color=color))
    p.sparks((110, 130, 34), (540, 170, 40), (90, 330, 22), (570, 330, 24))


def pedestal(p, color="{haze}"):
    p.ground(160, 206, 150, 0.4)
    with p.joined():
        p.solid(path("M20 70V170A140 40 0 0 0 300 170V70Z"), color)
        p.solid(oval(160, 70, 140, 40), tint(color, 30), (oval(160, 70, 112, 30), tint(color, 10)))


def mystery(p):
    """Nobody knows yet what is in it."""
    p.glow(150, 130, 140, "#C58BFF", 0.8)
    with p.joined():
        p.solid(rounded(14, (40, 92), (260, 92), (244, 226), (56, 226)), "#5A2EA0", (rect(132, 0, 36, 260), GOLD))
        p.solid(rect(26, 62, 248, 46, 12), "#7A45C8", (rect(132, 0, 36, 260), GOLD))
    letters.word(p, "?", 150, 166, 84, "#FFFFFF", line=7)


def link(p):
    """Joins two steps of a chain."""
    with p.at(60, 60):
        for width, paint in ((34, p.ink), (20, GOLD)): p.add(rect(-40, -20, 80, 40, 20), "none", paint if isinstance(paint, str) else p.light(*paint), width)


def shelf(p):
    """Where a package stands."""
    p.add(rect(4, 12, 312, 400, 36), "{night}", opacity=0.45)
    p.add(rect(0, 0, 320, 404, 36), tint("{haze}", -40))
    p.add(rect(4, 4, 312, 388, 32), (tint("{haze}", 14), "{dusk+14}", "{dusk-8}"))
    p.add(rect(8, 8, 304, 380, 29), "none", [("#FFFFFF", 0.55), ("#FFFFFF", 0.1), ("#FFFFFF", 0.05)], 4)


def shelf_best(p):
    p.add(rect(4, 12, 312, 400, 36), "{night}", opacity=0.45)
    p.add(rect(0, 0, 320, 404, 36), tint("{amber}", -40))
    p.add(rect(4, 4, 312, 388, 32), ("{gold+20}", "{amber}", "{stop-10}"))
    p.add(rect(14, 14, 292, 368, 24), ("#8A3FC8", "#5A2296", "#3A1570"))
    p.add(rect(14, 14, 292, 368, 24), "none", [("#FFFFFF", 0.5), ("#FFFFFF", 0.05)], 4)


PACKAGES = [coins_1, coins_2, coins_3, coins_4, coins_5, coins_6, coins_7, coins_8, chips_1, chips_2, chips_3, chips_4, chips_5, chips_6]
SIZES = {pig_back: (620, 560), pig_coins: (470, 364), pig_front: (620, 560), pig_shards: (620, 560), night_offer: (1600, 914), lucky_bag: (640, 640), pedestal: (320, 230), mystery: (300, 240), link: (120, 120)}


def pictures():
    for draw in PACKAGES:
        p = Picture(300, 240)
        draw(p)
        yield "shop/" + draw.__name__, p
    for draw, size in SIZES.items():
        p = Picture(*size)
        draw(p)
        yield "shop/" + draw.__name__, p
    for name, draw in {"hammer": hammer}.items(): yield "shop/" + name, fitted(draw, 240, 240, 4)
    for name, draw in {"deal": deal, "deal_star": deal_star, "waits": waits, "pay_card": pay_card, "pay_slip": pay_slip, "pay_now": pay_now}.items(): yield "icons/" + name, fitted(draw, 128, 128, 2)
    for draw in (shelf, shelf_best):
        p = Picture(320, 416, "60 60 60 70")
        draw(p)
        yield "shop/" + draw.__name__, p
