"""The club house: its room, the clubs' shields, the leagues, and the emotions that members send each other."""
import math
import random

import goods
import heads
import scenes
import things as t
from kit import *

FRAMES = 6
PLUM = ("#8A4A3E", "#6A3240", "#43203C")                            # wood in the evening
LIGHTS = "#FFE08A", "#FF9A8A", "#9AE0FF", "#A8F0B0"
FLAGS = "{stop}", "{gold}", "{sky}", "{go}", "{haze}", "{amber}"


# The house

def planks(p, x, y, width, height, count, colors, seed=1):
    """A wall or a shelf of boards."""
    dice, high = random.Random(seed), height / count
    for i in range(count):
        top = y + i * high
        tone = dice.uniform(-9, 9)
        p.add(rect(x, top, width, high + 1), tuple(tint(c, tone) for c in colors))
        for _ in range(4):
            left, long, down = x + dice.uniform(0, width * 0.8), dice.uniform(width * 0.08, width * 0.3), top + dice.uniform(high * 0.25, high * 0.8)
            p.add(path(f"M{left:.0f} {down:.0f}q{long / 2:.0f} {dice.uniform(-9, 9):.0f} {long:.0f} 0"), "none", tint(colors[1], -30), 3, 0.35)
        p.add(rect(x, top, width, 4), "#FFD9A8", opacity=0.16)
        p.add(rect(x, top + high - 5, width, 6), "#1E0F3C", opacity=0.5)


def pennants(p, left, right, sag, count, size=1.0):
    """A string of little flags."""
    (ax, ay), (bx, by) = left, right
    mx, my = (ax + bx) / 2, (ay + by) / 2 + sag * 2
    at = lambda k: ((1 - k) ** 2 * ax + 2 * k * (1 - k) * mx + k * k * bx, (1 - k) ** 2 * ay + 2 * k * (1 - k) * my + k * k * by)
    for i in range(count):
        (x, y), (x2, y2) = at((i + 0.08) / count), at((i + 0.92) / count)
        p.solid(rounded(6, (x, y), (x2, y2), ((x + x2) / 2, (y + y2) / 2 + 74 * size)), FLAGS[i % len(FLAGS)], line=4)
    p.add(path(f"M{n(ax)} {n(ay)}Q{n(mx)} {n(my)} {n(bx)} {n(by)}"), "none", "#2A1440", 7)
    p.add(path(f"M{n(ax)} {n(ay - 2)}Q{n(mx)} {n(my - 2)} {n(bx)} {n(by - 2)}"), "none", "#FFE9C8", 3)


def window(p, x, y, r):
    p.glow(x, y, r * 1.5, "#9AB0FF", 0.35)
    p.solid(circle(x, y, r), WOOD, line=9)
    with p.inside(circle(x, y, r - 24)):
        p.add(rect(x - r, y - r, 2 * r, 2 * r), ("#140C44", "#3A2A96", "#7A4AB8"))
        dice = random.Random(4)
        for _ in range(26): p.add(circle(x + dice.uniform(-r, r), y + dice.uniform(-r, r * 0.4), dice.choice((1.5, 2.5, 3.5))), "#FFFFFF", opacity=0.8)
        scenes.moon(p, x + r * 0.35, y - r * 0.32, r * 0.2)
        p.add(blob((x - r, y + r, 1), (x - r * 0.6, y + r * 0.35), (x, y + r * 0.55), (x + r * 0.6, y + r * 0.3), (x + r, y + r, 1)), ("#241252", "#160A36"))
    for a, b in (((x, y - r + 20), (x, y + r - 20)), ((x - r + 20, y), (x + r - 20, y))): p.limb([a, b], 16, WOOD[1], 4)


def shelf(p, x, y, width, things):
    p.add(rect(x, y + 26, width, 40), [("#14062E", 0.5), ("#14062E", 0)])
    for i, (draw, size, lift) in enumerate(things):
        with p.at(x + width * (i + 0.5) / len(things) - 120 * size, y - 232 * size + lift, size): draw(p)
    p.solid(rect(x - 10, y, width + 20, 28, 8), WOOD, line=6)


def lamp(p, x, y, size=1.0):
    p.glow(x, y + 60 * size, 420 * size, "#FFC870", 0.5)
    p.add(path(f"M{x} -10V{y - 40 * size}"), "none", "#2A1440", 8)
    p.solid(path(f"M{x - 90 * size} {y + 34 * size}Q{x - 70 * size} {y - 56 * size} {x} {y - 56 * size}T{x + 90 * size} {y + 34 * size}Z"), "{stop}", line=6)
    p.add(oval(x, y + 36 * size, 78 * size, 13 * size), ("#FFFBE0", "#FFE08A"))


def house(p):
    planks(p, 0, 0, 2250, 1000, 11, PLUM, 3)
    for x in (0, 2180): p.solid(rect(x - 10, -10, 90, 1150), WOOD, line=7)
    scenes.beams(p, "#FFD9A0", 0.4, ((0.2, 10), (0.5, 0), (0.8, -10)))
    window(p, 330, 330, 165)
    window(p, 1920, 330, 165)
    shelf(p, 120, 700, 420, ((t.trophy, 0.5, 0), (goods.football, 0.42, 6), (t.trophy, 0.42, 0)))
    shelf(p, 1710, 700, 420, ((t.lucky_star, 0.46, 4), (t.trophy, 0.56, 0), (t.dice, 0.38, 0)))
    for x in (760, 1490): lamp(p, x, 170, 0.8)
    p.add(path("M0 985H2250V1125H0Z"), ("#7A3A3E", "#4A2038"))                        # the floor, and a carpet
    for i in range(-9, 10): p.add(path(f"M{1125 + i * 130} 985L{1125 + i * 210} 1125"), "none", "#2A1230", 5, 0.5)
    p.add(rect(0, 978, 2250, 14), WOOD)
    p.add(path("M420 1012H1830L1980 1125H270Z"), ("{stop}", tint("{stop}", -40)))
    p.add(path("M448 1022H1802L1930 1118H320Z"), "none", "{gold}", 6)
    p.add(rect(0, 0, 2250, 1125), p.spot(1125, 560, 1300, ("#2A1246", 0.62), ("#2A1246", 0.5), ("#1A0A34", 0.35)))
    for i in range(3): pennants(p, (i * 750 - 10, 20), (i * 750 + 760, 20), 46, 11)


def board():
    """A dark panel in a wooden frame: it stretches."""
    p = Picture(220, 220, "60 60 60 64")
    p.add(rect(2, 10, 216, 210, 40), "{night}", opacity=0.4)
    p.add(rect(0, 0, 220, 212, 40), "#2A1230")
    p.add(rect(4, 3, 212, 202, 37), WOOD)
    p.add(rect(7, 6, 206, 194, 34), "none", [("#FFE9C8", 0.85), ("#FFE9C8", 0.1)], 4)
    p.add(rect(22, 20, 176, 166, 24), "#2A1230")
    p.add(rect(26, 25, 168, 159, 20), ("#3A1F5A", "#2A1650"))
    for x, y in ((24, 22), (196, 22), (24, 186), (196, 186)):
        p.add(circle(x, y, 9), "#5A2E1C"); p.add(circle(x, y - 1.5, 7), GOLD)
    return p


def plank(colors=("#B8784A", "#94562E", "#6A3820")):
    """A row on the board: it stretches."""
    p = Picture(160, 130, "40 0 40 0")
    p.add(rect(2, 8, 156, 120, 22), "#14062E", opacity=0.45)
    p.add(rect(0, 0, 160, 122, 22), "#3A1A24")
    p.add(rect(4, 3, 152, 112, 19), colors)
    p.add(rect(7, 6, 146, 104, 16), "none", [("#FFE9C8", 0.8), ("#FFE9C8", 0.08)], 3)
    for y in (38, 66, 90): p.add(path(f"M12 {y}H148"), "none", tint(colors[1], -34), 2.5, 0.3)
    return p


def banner():
    """Cloth that hangs from a rod, behind a club's shield."""
    p = Picture(640, 860)
    p.add(path("M40 60H600V790L320 850L40 790Z"), "{night}", opacity=0.35)
    cloth = path("M46 40H594V760L320 826L46 760Z")
    p.solid(cloth, "#4A2AA8", (path("M46 40H594V100H46Z"), [("#14062E", 0.45), ("#14062E", 0)]), (rect(130, 0, 60, 900), [("#FFFFFF", 0.1), ("#FFFFFF", 0.02)]),
        (rect(450, 0, 60, 900), [("#14062E", 0.22), ("#14062E", 0.1)]), line=7)
    p.add(path("M72 40V742L320 800L568 742V40"), "none", GOLD, 8)
    p.limb([(24, 34), (616, 34)], 34, WOOD[0], 7)
    for x in (22, 618): p.solid(circle(x, 34, 27), GOLD, line=6)
    return p


def bubble(color, own):
    """A speech bubble whose tail shows who speaks: it stretches below that."""
    p = Picture(150, 110, "62 60 40 34" if not own else "40 60 62 34")
    with p.at(150 if own else 0, 0, flip=own):
        shape = path("M44 4H124Q146 4 146 26V76Q146 98 124 98H50Q26 98 26 76V58L4 40Q20 40 26 30V26Q26 4 44 4Z")
        with p.at(0, 7): p.add(shape, "{night}", opacity=0.35)
        p.add(shape, tint(color, -24)); p.add(path("M44 4H124Q146 4 146 26V71Q146 93 124 93H50Q26 93 26 71V55L4 40Q20 40 26 30V26Q26 4 44 4Z"), (tint(color, 22), color))
    return p


# Shields: the free ones are plain, those that cost something shine

def with_head(name, size=0.72, y=122): return lambda p: heads.draw(p, name, 120, y, size)


def club(color, other, mark, metal=SILVER, extra=None):
    def draw(p):
        if extra: extra(p)
        with p.joined():
            p.solid(shield(120, 122, 108), metal)
            p.solid(shield(120, 124, 88), color, (path("M120 0H240V120H120Z"), other), (path("M0 120H120V240H0Z"), other),
                (shield(120, 124, 88), [("#FFFFFF", 0.2), ("#FFFFFF", 0), ("#14062E", 0.25)]), line=4)
        mark(p)
        p.shine(58, 78, 6, 20, 8)
    return draw


def laurel(p):
    for side in (-1, 1):
        for i in range(6):
            a = 0.5 + i * 0.36
            x, y = 120 + side * 112 * math.sin(a), 128 + 96 * math.cos(a)
            p.solid(oval(x, y, 9, 21), "#3EB85A", line=4, turn=(side * (70 - i * 24), x, y))


def wings(p):
    def wing():
        for i in range(4): p.solid(blob((50, 26 - i * 20), (96, 6 - i * 24), (122, -20 - i * 22, 1), (112, 22 - i * 18), (60, 50 - i * 16)), GOLD, line=5)
    with p.at(0, 130): p.both(wing, 120)


def crowned(p):
    with p.at(66, -22, 0.45): t.crown(p)


def flames(p):
    for x, y, turn, size in ((34, 96, -40, 0.8), (206, 96, 40, 0.8), (62, 44, -18, 0.9), (178, 44, 18, 0.9), (120, 24, 0, 1.0)):
        with p.at(x, y, size, turn):
            p.solid(blob((-24, 34, 1), (-22, 0), (0, -46, 1), (20, -4), (24, 34, 1)), ("#FFE08A", "{amber}", "{stop}"), line=6)


SHIELDS = {
    "owl": club("#3A2A9E", "#5A48D0", with_head("owl")), "fox": club("{go}", "#1E9A54", with_head("fox")), "panda": club("{stop}", "#D82A50", with_head("panda")),
    "frog": club("{gold}", "{amber}", with_head("frog")), "penguin": club("{sky}", "#1F88D8", with_head("penguin")), "cat": club("#FF8FC0", "#E860A0", with_head("cat")),
    "raccoon": club("#16B0A0", "#0E8A80", with_head("raccoon"), GOLD), "wolf": club("#2C3A8E", "#4A5AC0", with_head("wolf"), GOLD, laurel),
    "tiger": club("#1E9A54", "#127A40", with_head("tiger"), GOLD, laurel), "lion": club("#B8204A", "#8E1238", with_head("lion", 0.66), GOLD, wings),
    "eagle": club("#1F5FC8", "#123E9A", with_head("eagle"), GOLD, wings), "dragon": club("#3A1470", "#5A24A8", with_head("dragon", 0.7), GOLD, flames),
}


def league(metal, color, tips, extra=None):
    """What a league wears: more tips and richer metal the higher it is."""
    def draw(p):
        if extra: extra(p)
        with p.joined():
            p.solid(star(120, 120, 112, tips, 0.78, 0.1), metal)
            p.solid(circle(120, 120, 74), color, (path("M40 120A80 80 0 0 1 200 120Z"), [("#FFFFFF", 0.25), ("#FFFFFF", 0)]), line=4)
            t_size = 0.42
            with p.at(120 - 120 * t_size, 124 - 122 * t_size, t_size): t.trophy(p, metal)
        p.shine(70, 74, 7, 18, 30)
    return draw


LEAGUES = {
    "bronze": league(("#FFD0A0", "#D88A4E", "#8E4A24"), "#8E3A4E", 8), "silver": league(SILVER, "#3A66C0", 10), "gold": league(GOLD, "#B8204A", 12),
    "star": league(("#E8FFFF", "#7AE0F8", "#2A8AD8"), "#4A2AA8", 14, lambda p: p.glow(120, 120, 120, "#9AE8FF", 0.9)),
}


# Emotions: heads with feelings. `k` is the turn of the frame, from 0 to below 1

def swing(k, turns=1): return math.sin(k * 2 * math.pi * turns)


def eyes(p, name, kind):
    (x, y, r), _ = heads.face_of(name)
    ink = p.ink if name not in ("wolf", "black_cat") else "#1A0C30"
    for side in (-1, 1):
        if kind == "happy": p.add(bow(side * x, y + r * 0.5, r * 2.2, -r * 0.75), "none", ink, 8)
        if kind == "closed": p.add(bow(side * x, y, r * 2.1, r * 0.45), "none", ink, 8)
        if kind == "hearts": p.solid(heart(side * x, y, r * 1.5), "{stop}", line=3)
        if kind == "stars": p.solid(star(side * x, y, r * 1.6, 5, 0.5, 0.1), "{gold}", line=3)
        if kind in ("wide", "sad", "angry"):
            big = 1.35 if kind == "wide" else 1
            p.solid(circle(side * x, y, r * big), "#FFFFFF", line=3, rim=0)
            p.add(circle(side * x, y + (r * 0.2 if kind == "sad" else 0), r * (0.5 if kind == "wide" else 0.62)), ink)
            p.add(circle(side * x - r * 0.2, y - r * 0.25, r * 0.2), "#FFFFFF")
        if kind in ("sad", "angry"): p.add(bow(side * x, y - r * 1.5, r * 2.2, -r * 0.1), "none", ink, 8, turn=(side * (-20 if kind == "sad" else 24), side * x, y - r * 1.5))


def mouth(p, name, kind, k=0.0):
    _, told = heads.face_of(name)
    y, half = told or (44, 26)
    if told is None and kind != "oh": return                         # a beak speaks for itself
    if kind == "laugh":
        open_ = half * (0.95 + 0.25 * swing(k, 2))
        p.solid(path(f"M{-half} {y - 4}Q0 {y + 3} {half} {y - 4}Q{half * 0.8} {y + open_ * 1.3} 0 {y + open_ * 1.3}T{-half} {y - 4}Z"), "#7A1030", (oval(0, y + open_ * 1.3, half * 0.6, open_ * 0.5), "#FF7A90"), line=4, rim=0)
    if kind == "oh": p.solid(oval(0, y + 8, 11, 15 + 3 * swing(k)), "#7A1030", line=4, rim=0)
    if kind == "sad": p.add(bow(0, y + 14, half * 1.3, -half * 0.26), "none", p.ink, 6)
    if kind == "smile": heads.smile(p, y, half)


def paw(p, x, y, color, turn, size=1.0):
    with p.at(x, y, size, turn):
        p.limb([(0, 60), (0, 10)], 34, color, 6)
        p.solid(circle(0, 0, 27), color, line=6)
        for dx, dy in ((-14, -8), (0, -14), (14, -8)): p.add(circle(dx, dy, 5.5), "#FFC8D0")
        p.add(oval(0, 6, 10, 8), "#FFC8D0")


def fur(name): return heads.HEADS[name]["fur"]


EMOTIONS = {}


def emotion(name, animal, eye, lips, size=0.84, y=130, ink=None):
    """`more(p, k)` adds what moves around the head; the head itself comes as `lean(k)` says: x, y, turn, how tall."""
    def keep(more):
        def frames(p, k, part):
            dx, dy, turn, *_ = more(p, k, "head") or (0, 0, 0)
            more(p, k, "behind")
            with p.at(120 + dx, y + dy, size, turn):
                p.body.append(f'<use href="#{part}"/>')
                eyes(p, animal, eye); mouth(p, animal, lips, k)
            more(p, k, "front")
        EMOTIONS[name] = (animal, frames)
        return more
    return keep


@emotion("hello", "bear", "happy", "laugh", 0.74, 140)
def hello(p, k, where):
    if where == "head": return 6, 0, 4 * swing(k)
    if where == "front": paw(p, 40, 104, fur("bear"), -12 + 24 * swing(k))


@emotion("laugh", "panda", "happy", "laugh")
def laugh(p, k, where):
    if where == "head": return 0, -7 * abs(swing(k)), 9 * swing(k)
    if where == "front":
        for side in (-1, 1):
            for i in range(2):
                way = (k + i * 0.5) % 1
                p.solid(drop(120 + side * (70 + 44 * way), 96 + 70 * way * way - 26 * way, 9), "{sky}", line=4, rim=0.4)


@emotion("love", "fox", "hearts", "smile", 0.8, 146)
def love(p, k, where):
    if where == "head": return 0, 3 * swing(k), 5 * swing(k)
    if where == "front":
        for i, (x, s) in enumerate(((52, 17), (190, 20), (122, 14), (214, 11), (30, 12))):
            way = (k + i * 0.23) % 1
            p.solid(heart(x + 8 * swing(way), 130 - 108 * way, s * (0.5 + way * 0.7)), "{stop}", line=4)


@emotion("luck", "frog", "happy", "laugh", 0.76, 142)
def luck(p, k, where):
    if where == "head": return 0, -10 * abs(swing(k)), 0
    if where == "front":
        with p.at(184, 72, 0.4, 20 * swing(k)), p.at(-120, -120): t.clover(p)
        p.sparks((40, 60 + 10 * swing(k), 16), (66, 30, 10 + 4 * swing(k)), color="#FFF3A8")


@emotion("bravo", "penguin", "happy", "smile", 0.78, 132)
def bravo(p, k, where):
    gap = 14 + 24 * abs(swing(k))
    if where == "head": return 0, -4 * abs(swing(k)), 0
    if where == "front":
        for side in (-1, 1): p.solid(oval(120 + side * gap, 204, 22, 34), "#2E4A8A", line=6, turn=(side * (16 + gap * 0.6), 120 + side * gap, 204))
        for i, (x, y) in enumerate(((40, 190), (200, 190), (34, 60), (206, 60))): p.solid(star(x, y, 15 + 7 * swing(k + i * 0.25), 5, 0.5, 0.1), "{gold}", line=4)


@emotion("cry", "cat", "sad", "sad", 0.8, 136)
def cry(p, k, where):
    if where == "head": return 0, 2 * swing(k, 2), 3 * swing(k)
    if where == "front":
        for side in (-1, 1):
            for i in range(2):
                way = (k + i * 0.5) % 1
                p.solid(drop(120 + side * (40 + 12 * way), 140 + 84 * way, 10 + 3 * way), "{sky}", line=4, rim=0.4)


@emotion("party", "monkey", "happy", "laugh", 0.76, 148)
def party(p, k, where):
    if where == "head": return 5 * swing(k), -6 * abs(swing(k)), 8 * swing(k)
    if where == "front":
        with p.at(120 + 7 * swing(k), 66 - 6 * abs(swing(k)), 1, 10 * swing(k)):
            p.solid(rounded(6, (-34, 18), (34, 18), (0, -62)), "{haze}", (path("M-40 0L40 -16M-40 -26L40 -42"), "{gold}", 9), line=6)
            p.solid(circle(0, -62, 12), "{stop}", line=5)
        dice = random.Random(5)
        for i in range(16):
            x, way = dice.uniform(10, 230), (k + dice.random()) % 1
            p.add(box(x, 10 + 220 * way, 14, 8, 2), FLAGS[i % 6], turn=(360 * way + 40 * i, x, 10 + 220 * way))


@emotion("wow", "owl", "wide", "oh", 0.8, 142)
def wow(p, k, where):
    grow = 1 + 0.1 * swing(k)
    if where == "head": return 0, -5 * swing(k), 0
    if where == "front":
        for x, turn in ((34, -16), (206, 16)):
            with p.at(x, 52, grow, turn):
                p.solid(rounded(7, (-13, -40), (13, -40), (7, 10), (-7, 10)), "{gold}", line=6)
                p.solid(circle(0, 28, 10), "{gold}", line=6)


@emotion("grr", "bull", "angry", "sad", 0.74, 132)
def grr(p, k, where):
    if where == "head": return 3 * swing(k, 2), 0, 3 * swing(k, 2)
    if where == "front":
        for side in (-1, 1):
            for i in range(3):
                way = (k + i / 3) % 1
                p.add(circle(120 + side * (24 + 84 * way), 178 + 14 * way - 20 * way * way, 8 + 15 * way), "#FFFFFF", "#B8B0D8", 3, round(0.95 - 0.7 * way, 2))


@emotion("rich", "pig", "stars", "laugh", 0.76, 136)
def rich(p, k, where):
    if where == "head": return 0, -6 * abs(swing(k)), 4 * swing(k)
    if where in ("behind", "front"):
        dice = random.Random(9)
        for i in range(10):
            x, way, front = dice.uniform(20, 220), (k + dice.random()) % 1, i % 2 == 0
            r = 17 * min(1, 0.2 + 6 * way, 0.2 + 6 * (1 - way))
            if front == (where == "front"): p.solid(oval(x, 8 + 220 * way, r * max(0.3, abs(math.cos(way * 9 + i))), r), GOLD, line=4)


@emotion("sleep", "raccoon", "closed", "oh", 0.8, 148)
def sleep(p, k, where):
    if where == "head": return 0, 5 * swing(k), -6 + 2 * swing(k)
    if where == "front":
        for i in range(3):
            way = (k + i / 3) % 1
            x, y, s = 176 + 34 * way, 86 - 74 * way, 10 + 15 * way
            for color, wide in ((p.ink, 13), ("#FFFFFF", 7)): p.add(path(f"M{x - s:.0f} {y - s:.0f}H{x + s:.0f}L{x - s:.0f} {y + s:.0f}H{x + s:.0f}"), "none", color, wide, round(1 - 0.5 * way, 2))


@emotion("king", "lion", "happy", "laugh", 0.7, 150)
def king(p, k, where):
    if where == "behind": p.glow(120, 130, 118, "#FFD860", 0.5 + 0.3 * swing(k))
    if where == "head": return 0, -5 * abs(swing(k)), 5 * swing(k)
    if where == "front":
        with p.at(72, 6 - 14 * abs(swing(k)), 0.4, 6 * swing(k)): t.crown(p)
        p.sparks((30, 50, 14 + 8 * swing(k)), (210, 50, 14 - 8 * swing(k)), (212, 196, 12 + 6 * swing(k)), (28, 200, 12 - 6 * swing(k)), color="#FFF3A8")


def strip(name):
    """All frames in a row: the head is drawn once."""
    animal, frames = EMOTIONS[name]
    p = Picture(240 * FRAMES, 240, grid=f"{FRAMES}x1", line=6)
    head = Picture(240, 240, line=6)
    heads.head(head, animal, mouth=False)
    for part, what in head.defs.items(): p.defs[part] = what
    same = p._define("g", "", "".join(head.body))
    for i in range(FRAMES):
        with p.inside(rect(i * 240, 0, 240, 240)), p.at(i * 240 + 11, 20, 0.91): frames(p, i / FRAMES, same)
    return p


def pictures():
    room = Picture(2250, 1125)
    house(room)
    yield "clubs/house", room
    yield "clubs/board", board()
    yield "clubs/plank", plank()
    yield "clubs/plank_own", plank(("#FFD98A", "#F0A83A", "#C87A1E"))
    yield "clubs/banner", banner()
    yield "clubs/bubble", bubble("{paper}", False)
    yield "clubs/own_bubble", bubble("#8FE3A8", True)
    for name, draw in SHIELDS.items(): yield f"clubs/shields/{name}", fitted(draw)
    for name, draw in LEAGUES.items(): yield f"clubs/leagues/{name}", fitted(draw)
    for name in EMOTIONS: yield f"clubs/emotions/{name}", strip(name)
