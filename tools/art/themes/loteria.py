"""Lotería: a market on the evening of a feast. A rooster calls pictures in place of numbers, and a street of painted houses hides prizes."""
import goods
import heads
import rims
import scenes
import spooky
import things
from bingo import Look
from kit import *

folder = "bingo/themes/loteria"
GREEN, RED, SUN, SKY, CREAM = "#1F8A70", "#F2542D", "#FFC23A", "#3AA8D8", "#FFF6DF"
GROUNDS = ("#FFD86A", "#FF9A7A", "#8FDCC0", "#A8D0F8", "#F8B0D0", "#C8B0F0", "#FFC08A", "#C0E08A")


def bean(p, x, y): p.solid(oval(x, y, 12, 9), ("#B0523A", "#7A2A28"), line=4, rim=0.6)


look = Look(GREEN, RED, ink="#122E3A", frame=("#FFE8B0", "#E8A850", "#A8602E"), stud=bean, panel=("#0E5A52", "#0A3E42"), card=(CREAM, "#F2DDB0"), cell=("#FFFFFF", "#FFFBF0", "#EADCC0"),
    marked=("#FFB08A", RED, "#B8321E"), missing=("#FFF0B0", "#FFD050", "#FFA52E"), won=("#B8F0D0", "#4AC89A", GREEN), plate=("#17786A", "#0E5650"), rounds=12, rim=rims.awning(RED, CREAM))


# --- What lies on the pictures, in a field of 240 x 240

def sun(p):
    for i, (x, y) in enumerate(around(120, 120, 92, 16)): p.solid(circle(x, y, 12 if i % 2 else 17), "#FF8A2E", line=5)
    p.solid(circle(120, 120, 76), SUN)
    for side in (-1, 1): p.add(circle(120 + side * 26, 108, 10), p.ink); p.add(oval(120 + side * 44, 136, 13, 9), "#FF7A3A", opacity=0.6)
    p.add(path("M92 140Q120 172 148 140"), "none", p.ink, 8)


def umbrella(p):
    with p.joined():
        p.limb([(120, 60), (120, 190), (120, 216), (92, 214)], 13, WOOD)
        p.solid(path("M14 126A106 100 0 0 1 226 126Q200 104 173 126Q146 104 120 126Q94 104 67 126Q40 104 14 126Z"), RED, (path("M67 126Q76 50 120 26Q94 60 94 112Z"), "#FFFFFF"), (path("M173 126Q164 50 120 26Q146 60 146 112Z"), "#FFFFFF"))
    p.solid(circle(120, 24, 9), SUN, line=5)


def cactus(p):
    p.solid(polygon((66, 170), (174, 170), (160, 228), (80, 228)), "#D8693A"); p.solid(rect(56, 156, 128, 26, 8), "#E8804A")
    with p.joined():
        p.limb([(120, 160), (120, 44)], 52, "#3FA85A"); p.limb([(120, 124), (62, 118), (62, 78)], 32, "#3FA85A"); p.limb([(120, 104), (180, 98), (180, 56)], 32, "#3FA85A")
    for x, y in ((108, 60), (132, 82), (108, 104), (132, 132), (62, 92), (180, 72)): p.add(path(f"M{x - 5} {y}l5 -9l5 9"), "none", "#D8F8C0", 4)
    for x, y in around(120, 18, 13, 5): p.solid(circle(x, y, 11), "#FF5A9A", line=4)
    p.solid(circle(120, 18, 9), SUN, line=3)


def rose(p):
    p.limb([(120, 110), (126, 170), (118, 232)], 13, "#3FA85A")
    things.leaf(p, 124, 186, 0.9, 20); things.leaf(p, 120, 204, 0.9, 160)
    p.solid(blob((60, 70), (86, 22), (154, 22), (180, 70), (160, 122), (120, 136), (80, 122)), "#E8243C",
        (path("M120 76Q96 66 104 46Q126 34 138 56Q140 84 108 88Q76 78 84 46"), "#FFA0A0", 8), (path("M62 74Q96 124 120 104Q150 124 178 74"), "#8E1030", 7))


def hat(p):
    with p.joined():
        p.solid(oval(120, 160, 112, 40), SUN); p.solid(path("M62 156Q66 60 120 56Q174 60 178 156Q120 178 62 156Z"), SUN, (path("M50 132Q120 160 190 132V160H50Z"), RED))
    for i in range(7): p.solid(circle(36 + i * 28, 176 - abs(i - 3) ** 2 * 1.6 + 4, 7), (RED, GREEN)[i % 2], line=3)


def moon(p):
    p.solid(path("M175 49A92 92 0 1 0 175 191A72 72 0 1 1 175 49Z"), "#FFE9A0")
    p.add(circle(58, 106, 9), p.ink); p.add(path("M50 142Q62 160 82 152"), "none", p.ink, 7)
    for x, y, r in ((172, 104, 24), (202, 154, 15)): p.solid(star(x, y, r, 5, 0.5, 0.1), "#FFFFFF", line=4)


def head(name): return lambda p: heads.draw(p, name)


PICTURES = (head("rooster"), head("devil"), head("queen"), head("king"), umbrella, head("frog"), goods.boat, things.melon, things.bell, things.love,
    sun, moon, things.lucky_star, cactus, rose, head("skull"), hat, spooky.drum, spooky.violin, goods.maracas,
    head("owl"), head("deer"), head("rabbit"), head("horse"), head("donkey"), head("cat"), head("lion"), head("monkey"), head("pig"), head("peacock"),
    head("bull"), head("fox"), head("wolf"), things.cherry, things.lemon, things.strawberry, things.pineapple, things.grapes, spooky.pepper, spooky.pumpkin,
    spooky.toadstool, things.clover, things.key, things.crown, things.coin, spooky.candle, spooky.lantern, things.clock, things.dice, things.horseshoe,
    things.gift, goods.balloon, spooky.spider, head("pirate"), spooky.crystal_ball)


def picture(number):
    def draw(p):
        color = GROUNDS[number * 5 % 8]
        p.add(rect(0, 0, 200, 200, 26), look.ink); p.add(rect(5, 5, 190, 190, 22), CREAM); p.add(rect(13, 13, 174, 174, 16), (tint(color, 34), color))
        p.fit(thing(number), 20, 20, 160, 160)
    return draw


def thing(number): return fitted(PICTURES[number], 240, 240, 4, look.ink)


for number in range(55):
    globals()[f"picture_{number + 1}"] = picture(number)
    globals()[f"thing_{number + 1}"] = lambda p, number=number: p.fit(thing(number), 1, 1, 118, 118)          # on the cards, which are small


# --- The market

def awning(p, x, y, w, color, high=110):
    count = max(4, round(w / 64))
    with p.joined():
        for i in range(count):
            a, b = x + w * i / count, w / count
            p.solid(path(f"M{n(a)} {y}h{n(b)}v{high}a{n(b / 2)} 28 0 0 1 {n(-b)} 0Z"), (color, CREAM)[i % 2], line=4)
        p.solid(rect(x - 10, y - 16, w + 20, 26, 8), WOOD, line=5)


def stall(p, x, w, color, wares, seed=0):
    for side in (x + 12, x + w - 30): p.solid(rect(side, 470, 18, 420, 6), WOOD, line=4)
    p.add(rect(x + 24, 540, w - 48, 250), ("#2E5A5A", "#1A3E48"), opacity=0.75)
    awning(p, x - 20, 460, w + 40, color)
    p.solid(rect(x - 10, 770, w + 20, 170, 10), ("#D88A4E", "#9A5430"), *((rect(x - 10, 800 + i * 46, w + 20, 6), "#7A3E24") for i in range(3)), line=5)
    count = int(w / 76)
    for i in range(count): placed(wares[(i + seed) % len(wares)], x + i * (w - 60) / count + 8, 690 + i % 2 * 8, 0.42)(p)


def cut_paper(p, x, y, color, turn=0):
    """One of the sheets of cut paper that hang across the square."""
    with p.at(x, y, turn=turn):
        p.add(path("M-42 0H42V64" + "".join(f"l-7 {(9, -9)[i % 2]}" for i in range(12)) + "Z"), (tint(color, 10), color), opacity=0.92)
        for i, (a, b) in enumerate(around(0, 32, 17, 8)): p.add(oval(a, b, 4, 7), "#2A2160", opacity=0.45, turn=(i * 45, a, b))
        p.add(circle(0, 32, 6), "#2A2160", opacity=0.45)
        for a in (-32, 32): p.add(polygon((a, 12), (a + 6, 20), (a, 28), (a - 6, 20)), "#2A2160", opacity=0.45)


def arcade(p, x, w, top, color, count):
    """A house with an arcade; its upper windows are lit."""
    step = w / count
    p.add(rect(x, top, w, 900 - top), (color, tint(color, -22))); p.add(rect(x - 8, top - 8, w + 16, 18, 5), tint(color, 14))
    for i in range(count):
        middle = x + step * (i + 0.5)
        p.glow(middle, top + 86, 62, "#FFC878", 0.5)
        p.add(path(f"M{n(middle - 21)} {top + 126}V{top + 72}a21 21 0 0 1 42 0V{top + 126}Z"), ("#FFE6A0", "#F2A050"))
        p.add(path(f"M{n(middle)} {top + 52}V{top + 126}M{n(middle - 21)} {top + 88}h42"), "none", tint(color, -34), 4)
        p.add(rect(middle - 29, top + 124, 58, 9, 3), tint(color, 20))
        p.add(path(f"M{n(middle - step * 0.36)} 900V{top + 230}a{n(step * 0.36)} {n(step * 0.36)} 0 0 1 {n(step * 0.72)} 0V900Z"), ("#2A1C56", "#4A2C62"))
    p.add(rect(x, top + 152, w, 12), tint(color, 14))


def church(p, x, top, color):
    for side in (-1, 1):
        a = x + side * 150 - 48
        p.add(rect(a, top, 96, 900 - top), (color, tint(color, -20))); p.add(rect(a - 8, top + 96, 112, 12), tint(color, 16))
        p.add(path(f"M{a - 6} {top}Q{a + 48} {top - 92} {a + 102} {top}Z"), tint(color, -16)); p.add(path(f"M{a + 48} {top - 88}v40M{a + 36} {top - 76}h24"), "none", "#FFD890", 5)
        p.add(path(f"M{a + 24} {top + 84}V{top + 44}a24 24 0 0 1 48 0V{top + 84}Z"), ("#FFE6A0", "#F2A050"))
    p.add(path(f"M{x - 104} 900V{top + 150}Q{x} {top + 60} {x + 104} {top + 150}V900Z"), (tint(color, 8), tint(color, -20)))


def background(p):
    """Evening on the square before the church: lamps burn, the stalls are open."""
    scenes.sky(p, "#171C58", "#3B3288", "#8A4A92", "#F08C6C"); scenes.stars(p, 5, 80, 330)
    p.glow(1000, 760, 900, "#FFC27A", 0.5)
    church(p, 330, 330, "#6A4A94"); arcade(p, -40, 250, 440, "#7A4C8C", 2); arcade(p, 560, 880, 480, "#5E4488", 7); arcade(p, 1440, 600, 400, "#7A4C8C", 5)
    p.add(rect(0, 880, 2000, 260), ("#A8627C", "#4A2E6A"))
    for i in range(-14, 15): p.add(path(f"M{1000 + i * 90} 880L{1000 + i * 230} 1125"), "none", "#FFD0A0", 3, 0.22)
    for y in (900, 930, 976, 1044): p.add(rect(0, y, 2000, 3), "#FFD0A0", opacity=0.2)
    fruit = (things.orange, things.melon, things.apple, things.lemon, things.grapes, things.pineapple)
    for x, color, wares in ((-24, RED, fruit), (1660, GREEN, (spooky.pumpkin, things.strawberry, things.cherry, things.banana, things.plum))):
        stall(p, x, 364, color, wares)
        p.glow(x + 182, 640, 230, "#FFD58A", 0.55); placed(spooky.lantern, x + 150, 566, 0.28)(p)
    for a, b, y, sag in ((-40, 1000, 24, 120), (1000, 2040, 24, 120)):
        p.add(path(f"M{a} {y}Q{(a + b) / 2} {y + sag} {b} {y}"), "none", look.ink, 4)
        for i in range(9):
            t = (i + 0.5) / 9; cut_paper(p, a + (b - a) * t, y + 2 * sag * t * (1 - t), ("#F2678A", SUN, "#4AC0B0", "#F2865A", "#8A8AF0")[i % 5], 5 - 10 * t)
    scenes.bulbs(p, (-30, 170), (740, 60), 70, 11, ("#FFE9A8",), 8); scenes.bulbs(p, (1260, 60), (2030, 170), 70, 11, ("#FFE9A8",), 8)


def sign(p):
    """The stand's sign, where a ninth card would lie."""
    for x in (46, 160): p.add(path(f"M{x} 0V20"), "none", look.ink, 7)
    p.solid(rect(5, 12, 196, 180, 26), look.frame, line=5)
    field = rect(18, 25, 170, 154, 16)
    p.add(field, look.ink)
    with p.inside(field): p.add(field, ("#187A70", "#0C4A50")); p.rays(103, 86, 150, "#FFE9A8", 0.35, 14)
    p.fit(fitted(head("rooster"), ink=look.ink), 46, 18, 114, 112)
    p.solid(path("M2 128H204L194 152L204 176H2L12 152Z"), RED, line=5)


def machine(p):
    """Under an awning hangs the frame in which the called picture appears."""
    scenes.rails(p, look, glass=("#0E4A4A", "#14706A"))
    with p.joined():
        p.solid(path("M458 326V130Q620 -40 782 130V326Z"), WOOD)
        p.solid(rect(506, 42, 228, 228, 34), look.frame); p.add(rect(520, 56, 200, 200, 24), look.ink)
    for x, y in ((520, 56), (720, 56), (520, 256), (720, 256)): p.solid(circle(x, y, 13), RED, line=4)
    p.add(rect(524, 60, 192, 192, 20), ("#8FE0D0", "#1F8A70"))
    awning(p, 470, 20, 300, RED, 16)


def boater(p):
    with p.at(0, -70, 0.72):
        with p.joined():
            p.solid(oval(0, 0, 118, 26), "#FFE08A"); p.solid(rect(-66, -66, 132, 66, 10), "#FFE08A", (rect(-80, -34, 160, 24), RED))


def vest(p):
    p.solid(polygon((146, 268), (234, 268), (242, 384), (138, 384)), GREEN, (path("M190 268V384"), "#0E5A4A", 6)); p.solid(polygon((150, 262), (190, 282), (150, 302)), RED, line=4); p.solid(polygon((230, 262), (190, 282), (230, 302)), RED, line=4)
    for y in (322, 352): p.solid(circle(204, y, 6), SUN, line=3)


def called(p):
    with p.at(-54, -124, 0.54, -8): picture(8)(p)


def figure(f):
    f.person(CREAM, "#3A5AA8", "#2A2A4E", "#F8B860", front=vest, hold=called)
    f.head("rooster", 1.04, 178, boater)


def stamp(p):
    """A bean lies on what was called."""
    with p.joined(): p.solid(blob((34, 74), (52, 34), (100, 30), (126, 66), (112, 112), (72, 104), (44, 112)), ("#FFA07A", "#F0502E", "#C83222"), (path("M56 70Q84 50 104 74"), "#FFC0A0", 8))
    p.shine(66, 56, 12, 7)


# --- The street of houses

WALLS = ("#F2785A", "#FFC24A", "#5AC0A8", "#6AA8E8", "#F08AB8", "#B08AE0", "#9AD06A", "#FF9A4A")


def house(number, open=False):
    color = WALLS[number]
    def draw(p):
        p.solid(rect(20, 70, 260, 290, 8), color, (rect(20, 70, 260, 18), tint(color, -26)), (rect(20, 318, 260, 42), tint(color, -34)))
        with p.joined():
            if number % 2: p.solid(polygon((4, 78), (150, 8), (296, 78)), ("#D86A4A", "#9A3A34"))
            else: p.solid(path("M8 80V40H58V18H104V40H196V18H242V40H292V80Z"), ("#E88A5A", "#B0503A"))
        for x in (72, 228):
            p.solid(rect(x - 27, 116, 54, 66, 26 if number % 3 else 6), ("#FFF3B0", "#FFC85A") if open else ("#3A5A8A", "#24386A"), (path(f"M{x} 110V190M{x - 30} 150H{x + 30}"), CREAM, 5), line=5)
            p.solid(rect(x - 36, 184, 72, 16, 5), WOOD, line=4)
            for i in range(4): p.solid(circle(x - 24 + i * 16, 182, 8), ("#FF5A8A", "#FFFFFF", "#FFC23A")[(i + number) % 3], line=3)
        p.solid(path("M104 360V244Q104 200 150 200Q196 200 196 244V360Z"), ("#FFF8C8", "#FFD05A") if open else ("#B0683A", "#7A3A28"), line=6)
        if open:
            for side in (-1, 1): p.solid(polygon((150 + side * 46, 232), (150 + side * 82, 246), (150 + side * 82, 372), (150 + side * 46, 360)), ("#B0683A", "#7A3A28"), line=5)
            p.glow(150, 290, 90, "#FFFFFF", 0.9)
        else:
            p.add(path("M150 204V360M112 262H142V340H112ZM158 262H188V340H158Z"), "none", "#5A2A24", 5); p.solid(circle(138, 296, 6), GOLD, line=3)
            p.solid(star(150, 232, 13, 8, 0.5), SUN, line=3)
    return draw


for number in range(8): globals()[f"house_{number}"], globals()[f"house_{number}_open"] = house(number), house(number, True)


def street(p):
    """Night has fallen, lamps burn along the street."""
    scenes.sky(p, "#141A52", "#3A3A9A", "#8A5AB0", "#F09A7A"); scenes.stars(p, 7, 110, 420); scenes.moon(p, 1640, 170, 74)
    scenes.hills(p, 560, 130, ("#4A3A8A", "#2E2A6A"), 4, False, 8)
    for y, top in ((520, 486), (905, 872)):
        p.add(rect(0, top, 2000, 44), ("#D8B088", "#9A6A6A"))
        p.add(rect(0, y, 2000, 400), ("#6A5A8A", "#3E3468"))
        for i in range(-4, 27): p.add(oval(i * 88 + y % 40, y + 22, 36, 7), "#C8B0E0", opacity=0.2)
    for x in (-230, 60, 1700, 1940, 2210):                                       # trees in pots, and lamps
        for y in (488, 874):
            p.glow(x, y - 300, 200, "#FFE0A0", 0.55)
            p.limb([(x + 64, y + 20), (x + 64, y - 290)], 13, "#2A2A5A"); placed(spooky.lantern, x + 28, y - 380, 0.3)(p)
            p.limb([(x, y - 40), (x - 4, y - 130)], 15, WOOD)
            for dx, dy, r in ((-34, -150, 40), (34, -156, 42), (0, -200, 48)): p.solid(circle(x + dx, y + dy, r), "#2F8A6A", line=4)
            for dx, dy in ((-40, -140), (20, -196), (44, -150), (-10, -226)): p.add(circle(x + dx, y + dy, 8), SUN)
            p.solid(polygon((x - 42, y - 54), (x + 42, y - 54), (x + 30, y + 24), (x - 30, y + 24)), RED, (rect(x - 50, y - 54, 100, 16), SUN), line=5)
    for a, b in ((-20, 1000), (1000, 2020)): scenes.bulbs(p, (a, 90), (b, 90), 90, 14, (SUN, "#FF8A5A", "#8FE0C0"), 12)


pictures = {"stamp": (160, 140), "sign": (206, 198), "street": PLACE, **{f"picture_{i + 1}": (200, 200) for i in range(55)}, **{f"thing_{i + 1}": (120, 120) for i in range(55)}, **{f"house_{i}{o}": (300, 380) for i in range(8) for o in ("", "_open")}}


def tile(p, figure):
    scenes.sky(p, "#5FD0A8", "#1F8A70", "#0E4A4A")
    p.rays(256, 256, 440, "#FFFFFF", 0.34)
    for x, y, turn, number in ((-6, 176, -16, 10), (322, 110, 14, 13)):
        with p.at(x, y, 1.05, turn): picture(number)(p)
    with p.at(112, 60, 1.46): picture(0)(p)


charm = sun
