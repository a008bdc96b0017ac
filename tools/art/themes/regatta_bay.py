"""Regatta Bay: a harbour in the tropics on the day of the race, and the toucan who gives the start."""
from functools import partial

import goods
import heads
import rims
import scenes
import things
from bingo import Look
from kit import *
from letters import word

folder = "bingo/themes/regatta_bay"
TEAL, CORAL, SAND, SEA = "#16B5C4", "#FF7A4A", "#FFE6B4", ("#5FE8E0", "#1FB2CC", "#0E6FA8")


def buoy_stud(p, x, y):
    p.solid(circle(x, y, 11), "#FFFFFF", (slice(x, y, 12, 0.125, 0.375), CORAL), (slice(x, y, 12, 0.625, 0.875), CORAL), line=4)
    p.add(circle(x, y, 4), "#7A3E22")


look = Look(TEAL, CORAL, ink="#0E2A4E", frame=("#FFF3D8", "#E0A868", "#9A5C34"), stud=buoy_stud, panel=("#0E5A86", "#0A3A66"), card=("#FFF8E6", "#F4DDB0"),
    cell=("#FFFFFF", "#F4FCFF", "#CFE6EE"), marked=("#5FE0E8", "#16A8C0", "#0E7A9E"), missing=("#FFF0C8", "#FFC67A", "#FF9A4E"), won=("#FFF2A0", "#FFD02E", "#FFA51F"),
    plate=("#1F8AB0", "#13608E"), rounds=18, rim=rims.waves())
BUFFS = {0: "wave", 1: "square", 2: "gift_ball", 3: "two_balls", 4: "colors", 5: "lines", 7: "pencil", 8: "shell", 9: "bomb", 10: "silver_sign", 11: "race"}
pictures = {f"buff_{i}": (200, 200) for i in BUFFS} | {f"die_{i}": (200, 200) for i in range(1, 7)} | {f"boat_{i}": (420, 330) for i in range(3)} | {
    "board": PLACE, "cell_disc": (170, 170), "piece": (130, 170), "race": (2000, 1125), "waves": (2200, 150, None), "ripples": (2200, 150, None), "sign_turbo": (160, 160), "sign_x": (160, 160),
    "middle": (632, 300), "mark_pencil": (90, 90), "mark_shell": (90, 90), "mark_bomb": (100, 100), "curtain": (230, 230), "curtain_roll": (240, 44),
    "silver": (120, 120), "turbo_flame": (240, 90), "banner": (2200, 300)}
pictures = {name: size if len(size) < 3 or size[2] else size[:2] for name, size in pictures.items()}


def waves(p, y=40, depth=("#8FF4F0", "#1FB2CC", "#0E6FA8")):
    """A band of water that goes on at its sides."""
    def line(y): return f"M-55 {y}" + "".join(f"Q{x - 27.5} {y - 26} {x} {y}Q{x + 27.5} {y + 26} {x + 55} {y}" for x in range(0, 2310, 110))
    p.add(path(f"{line(y)}V{p.height + 10}H-55Z"), depth)
    p.add(path(line(y + 5)), "none", "#FFFFFF", 8, 0.75)


def ripples(p): waves(p, 40, [("#8FF4F0", 0.9), ("#1FB2CC", 0.5), ("#1FB2CC", 0)])


def palm(p, x, y, size=1.0, lean=40):
    with p.at(x, y, size):
        p.limb([(0, 0), (lean * 0.4, -130), (lean, -250)], 24, "#B87A44", 5)
        for dx, dy in ((-150, 20), (-130, -50), (-50, -100), (60, -96), (130, -40), (150, 40)):
            p.solid(blob((lean, -250, 1), (lean + dx * 0.5, -262 + dy * 0.7), (lean + dx, -250 + dy, 1), (lean + dx * 0.55, -232 + dy * 0.6)), "#2FB35A", line=5)
        for dx in (-14, 12): p.solid(circle(lean + dx, -238, 14), "#8A5230", line=4)


def sailboat(p, x, y, size, sail="#FFFFFF", hull=CORAL):
    with p.at(x, y, size), p.joined():
        p.limb([(0, 0), (0, -170)], 8, WOOD, 4)
        p.solid(blob((8, -164, 1), (70, -80), (84, -16, 1), (8, -14, 1)), sail, line=5)
        p.solid(polygon((-8, -140), (-8, -14), (-62, -14)), sail, line=5)
        p.solid(blob((-90, 0, 1), (96, 0, 1), (66, 40), (-62, 40)), hull, (rect(-100, 10, 220, 8), "#FFFFFF"), line=5)


def bay(p, horizon=560):
    scenes.sky(p, "#2FA8F0", "#8FE0FF", "#FFF0C8", "#FFE0A8")
    p.glow(1480, 240, 520, "#FFFFFF", 0.7); p.add(circle(1480, 240, 92), ("#FFFFFF", "#FFF6C8", "#FFE48A"))
    for x, y, size in ((260, 190, 1.8), (760, 120, 1.3), (1180, 230, 1.2), (1800, 150, 1.7)): scenes.cloud(p, x, y, size, "#FFFFFF", 0.85)
    scenes.hills(p, horizon + 20, 170, ("#6FC08A", "#3A9A7A"), 4, False, 8); scenes.hills(p, horizon + 26, 90, ("#3FA86A", "#2A7E5E"), 9, False, 10)
    p.add(rect(0, horizon, 2000, 700), SEA)
    for i in range(40):
        x, y = (i * 331) % 2000, horizon + 14 + (i * 97) % 440
        p.add(path(f"M{x} {y}q{20 + i % 5 * 6} -9 {40 + i % 5 * 12} 0"), "none", "#FFFFFF", 4, 0.35)


def parasol(p, x, y, size, color):
    with p.at(x, y, size, -12):
        p.limb([(0, 0), (0, -150)], 8, "#FFF3D8", 4)
        p.solid(path("M-110 -120Q0 -250 110 -120Q82 -138 55 -120Q28 -138 0 -120Q-28 -138 -55 -120Q-82 -138 -110 -120Z"), color, (path("M-55 -120Q-40 -190 0 -196Q-14 -160 0 -120Q-28 -138 -55 -120Z"), "#FFFFFF"), (path("M55 -120Q50 -180 0 -196Q40 -170 110 -120Q82 -138 55 -120Z"), "#FFFFFF"))


def beach(p):
    """What lies on the sand; tablets show it."""
    for x, y, size, color in ((560, 1000, 0.56, CORAL), (1450, 992, 0.56, "#8A5AD0")): parasol(p, x, y, size, color)
    for x, y, color in ((650, 990, ("#FFFFFF", TEAL)), (1350, 982, ("#FFFFFF", CORAL))):
        with p.at(x, y, 1, 4): p.solid(rect(-56, -14, 112, 28, 5), color[0], *((rect(-56 + k * 32, -14, 16, 28), color[1]) for k in range(4)), line=3)
    for x, y, turn in ((820, 978, 10), (1240, 972, 40)): p.solid(star(x, y, 24, 5, 0.45, 0.2), ("#FFB08A", CORAL, "#D8502A"), line=3.5, turn=(turn, x, y))
    for x, y, color in ((910, 992, "#FF9AB8"), (1150, 990, "#FFD08A"), (470, 996, "#B8A0F0")): placed(partial(shell, color=color), x - 14, y - 16, 0.14)(p)
    with p.at(1030, 984), p.joined():                                # a castle, with the flag of the race
        p.solid(rect(-52, -34, 104, 40, 6), ("#FFE6B4", "#EBC07E", "#C8935A")); p.solid(rect(-26, -66, 52, 36, 4), ("#FFE6B4", "#EBC07E", "#C8935A"))
        p.limb([(0, -64), (0, -102)], 4, WOOD, 3); p.solid(polygon((2, -102), (34, -92), (2, -80)), CORAL, line=3)


def background(p):
    bay(p, 470)
    for x, y, size, sail, hull in ((420, 500, 0.7, "#FFFFFF", CORAL), (700, 486, 0.5, "#FFE08A", "#4A6AE0"), (1250, 492, 0.6, "#FFFFFF", "#35C46A"), (1610, 512, 0.8, "#FFD0C0", "#8A4AD0")):
        sailboat(p, x, y, size, sail, hull)
    p.add(path("M-20 1140V900Q300 850 620 930T1300 930Q1700 850 2020 910V1140Z"), ("#FFF0C8", "#F2CE8E", "#C8935A"))           # the beach
    p.add(path("M-20 900Q300 850 620 930T1300 930Q1700 850 2020 910"), "none", "#FFFFFF", 14, 0.8)
    beach(p)
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            palm(p, 70, 1010, 2.1, 50); palm(p, 250, 1060, 1.3, -40)
            with p.joined():                                                                                                  # a jetty with flags
                for x in (20, 190, 360): p.solid(rect(x, 860, 30, 240, 6), WOOD, line=5)
                p.solid(rect(-20, 850, 440, 34, 8), ("#E8B070", "#B8743C"), line=5)
            goods_at = ((60, 770, 0.5), (300, 782, 0.42))
            for x, y, size in goods_at: placed(buoy, x, y, size)(p)
    scenes.bulbs(p, (-20, 40), (1000, 20), 50, 14, ("#FFFFFF", "#FF9A6A", "#FFE08A")); scenes.bulbs(p, (1000, 20), (2020, 40), 50, 14, ("#FFE08A", "#7FF0F0", "#FFFFFF"))


def buoy(p):
    with p.joined():
        p.solid(circle(120, 120, 100), "#FFFFFF", *((slice(120, 120, 104, k / 4 - 0.06, k / 4 + 0.06), CORAL) for k in range(4)))
        p.solid(circle(120, 120, 46), SEA, rim=0.4)


def deck(p):
    """Three planks of a jetty, with a hole for each ball; the last two of each side are only there for some rounds."""
    p.solid(rect(118, 92, 500, 208, 22), look.frame, line=6)


def machine(p):
    for flip in (False, True):
        with p.at(620, 0, flip=flip):
            for x in (170, 380, 570): p.limb([(x, 240), (x, 326)], 22, WOOD, 5)
            p.solid(rect(122, 96, 470, 208, 24), look.frame, line=6)
            for y in (127, 189, 251):
                p.add(rect(136, y - 29, 442, 60, 28), look.ink); p.add(rect(140, y - 25, 434, 52, 25), ("#0E4A7A", "#1A78A8"))
                p.add(rect(160, y + 15, 394, 4, 2), "#FFFFFF", opacity=0.2)
                for k in range(6): p.add(circle(186 + k * 62, y + 1, 25), "#FFFFFF", opacity=0.07)
            p.solid(rect(150, 4, 420, 78, 20), ("#FFF8E6", "#F2D09A", "#C88A4E"), line=6)                                       # a name board hangs above
            for x in (190, 530): p.limb([(x, 76), (x, 98)], 8, "#FFF3D8", 4)
    with p.joined():
        p.solid(polygon((560, 270), (680, 270), (716, 326), (524, 326)), CORAL, (rect(500, 292, 240, 10), "#FFFFFF"))
        p.solid(circle(620, 155, 140), "#FFFFFF", *((slice(620, 155, 144, k / 8, k / 8 + 1 / 16), CORAL) for k in range(8)))
    scenes.porthole(p, look, r=124, lamps=0, glass=("#BFF8FF", "#2FB2DC", "#0E4A7A"), rim=look.frame)


def cap(p):
    p.solid(blob((-74, -52, 1), (-86, -104), (0, -132), (86, -104), (74, -52, 1), (0, -66)), "#FFFFFF")
    p.solid(blob((-76, -50, 1), (-70, -78), (0, -92), (70, -78), (76, -50, 1), (0, -62)), "#1E4E9A", line=4)
    p.solid(blob((-66, -48, 1), (0, -62), (66, -48, 1), (0, -28)), "#16306A", line=4)
    placed(anchor, -16, -96, 0.14)(p)


def anchor(p, color=GOLD):
    with p.joined():
        p.limb([(120, 60), (120, 206)], 22, color); p.limb([(74, 90), (166, 90)], 20, color)
        p.limb([(34, 150), (60, 198), (120, 214), (180, 198), (206, 150)], 22, color)
        p.solid(ring(120, 40, 28, 13), color)


def front(p):
    p.solid(polygon((158, 256), (222, 256), (190, 306)), "#FFFFFF", line=3); p.solid(polygon((180, 262), (200, 262), (190, 304)), CORAL, line=2)
    for x in (166, 214):
        for y in (322, 348, 374): p.solid(circle(x, y, 6), GOLD, line=2)


def megaphone(p):
    with p.at(0, 0, 1, -20), p.joined():
        p.solid(polygon((-20, -14), (70, -52), (70, 40), (-20, 10)), "#FFFFFF", (rect(52, -60, 20, 110), CORAL)); p.solid(rect(-34, -16, 22, 28, 6), CORAL)


def figure(f):
    f.person("#1E4E9A", "#FFFFFF", "#6A3A24", "#2E3468", cuffs=GOLD[1], front=front, hold=megaphone)
    with f.part("head", (190, 262)) as p, p.at(190, 158, 1.12):
        p.solid(even(0, (0, -86), (-66, -66), (-84, 0), (-66, 62), (0, 88)), "#2E3468", (oval(0, 26, 60, 62), "#FFFFFF"))
        p.solid(blob((-34, 6, 1), (0, -14), (34, 6, 1), (40, 44), (18, 92), (0, 104, 1), (-18, 92), (-40, 44)), ("#FFD23F", "#FF9A2E", "#F0502E"),
            (blob((-20, 78, 1), (20, 78, 1), (0, 110)), "#3A1E3E"), (path("M-36 32Q0 48 36 32"), "#B8401E", 4))
        cap(p)
    f.face((150, 230), 140, 24, "#6FE0F0", iris="#2E3468", mouth=None)


def charm(p): shell(p)


def tile(p, figure):
    bay(p, 330)
    sailboat(p, 96, 344, 0.7); sailboat(p, 430, 338, 0.6, "#FFE08A", "#4A6AE0")
    p.draw(figure.still("happy"), -14, 26, 1.42)
    p.add(path("M0 452Q43 428 86 452T172 452T258 452T344 452T430 452T516 452V512H0Z"), ("#5FE8E0", "#1FA8C8")); p.add(path("M0 452Q43 428 86 452T172 452T258 452T344 452T430 452T516 452"), "none", "#FFFFFF", 9)


# --- The advantages

def wave(p):
    p.solid(circle(120, 120, 100), ("#DFFAFF", "#BFF0FC", "#8FE0F4"),
        *((path(f"M0 {y}Q30 {y - 26} 60 {y}T120 {y}T180 {y}T240 {y}V240H0Z"), c) for y, c in ((110, "#4AC4DC"), (150, "#1FA0C4"), (190, "#0E76A4"))))


def little_card(p, cells, color="{gold}"):
    p.solid(rect(20, 52, 200, 136, 22), "#FFFFFF")
    for i in range(15):
        x, y = 34 + i % 5 * 35.5, 66 + i // 5 * 38
        p.solid(rect(x, y, 31, 32, 8), color if i in cells else "#BFE6EE", line=2.5, rim=0.4)


def square(p): little_card(p, {1, 2, 3, 6, 7, 8, 11, 12, 13}, CORAL)


def lines(p):
    little_card(p, set(range(5)) | set(range(10, 15)))
    p.solid(circle(178, 178, 48), "{stop}"); word(p, "X2", 178, 178, 40, "#FFFFFF", 20, 4, 64)


def ball(p, x, y, r, color, mark=None):
    p.solid(circle(x, y, r), p.ball(tint(color, 45), color, tint(color, -35))); p.add(circle(x, y, r * 0.55), "#FFFFFF")
    if mark: word(p, mark, x, y, r * 0.62, p.ink, 22, 0)
    p.shine(x - r * 0.45, y - r * 0.5, r * 0.22, r * 0.13)


def gift_ball(p):
    ball(p, 120, 128, 92, "{go}")
    with p.joined():
        p.solid(rect(106, 36, 28, 184, 4), "{stop}"); p.solid(rect(28, 114, 184, 28, 4), "{stop}")
        p.both(lambda: p.solid(blob((0, 36, 1), (24, -4), (66, 6), (48, 40)), "{stop}"), 120)


def two_balls(p):
    ball(p, 86, 146, 70, "{amber}"); ball(p, 160, 96, 70, "{sky}")
    with p.joined(): p.solid(rect(160, 186, 66, 22, 6), "{go}"); p.solid(rect(182, 164, 22, 66, 6), "{go}")


def colors(p):
    for i, c in enumerate(("{stop}", "{gold}", "{go}", "{sky}", "#9A6BFF", "{amber}")):
        x, y = around(120, 120, 66, 6)[i]
        ball(p, x, y, 42, c)
    p.solid(oval(120, 120, 44, 30), "#FFFFFF"); p.add(circle(120, 120, 20), p.ball("#7FE0FF", "#1E7AC0")); p.add(circle(120, 120, 9), p.ink)


def pencil(p):
    with p.at(120, 120, 1, 40), p.joined():
        p.solid(rect(-26, -112, 52, 34, 10), "#FF8FA8"); p.solid(rect(-26, -84, 52, 18), SILVER)
        p.solid(rect(-26, -68, 52, 120), "{gold}", (rect(-8, -68, 16, 120), "#FFE89A")); p.solid(polygon((-26, 52), (26, 52), (0, 110)), "#FFE0B4"); p.solid(polygon((-9, 88), (9, 88), (0, 110)), "#2E3468", line=2)


def shell(p, color="#FF9AB8"):
    with p.joined():
        p.solid(rounded(8, (88, 186), (152, 186), (160, 222), (80, 222)), color)
        p.solid(blob((120, 28), (50, 46), (18, 110), (60, 176), (120, 200, 1), (180, 176), (222, 110), (190, 46)), color,
            *((path(f"M120 204Q{120 + k * 34} 120 {120 + k * 46} 40"), tint(color, -30), 7) for k in (-2, -1, 0, 1, 2)))


def bomb(p):
    with p.joined():
        p.limb([(150, 70), (168, 40), (198, 34)], 10, "#E8C890")
        p.solid(rect(128, 50, 44, 34, 8), STEEL, turn=(28, 150, 66)); p.solid(circle(112, 138, 82), "#3A4474")
    p.shine(82, 104, 20, 12); p.glow(200, 32, 44, "#FFE08A", 0.9); p.sparks((200, 32, 30), color="#FFF3A0")


def silver(p):
    """The ball itself, without a number."""
    p.solid(circle(60, 60, 56), p.ball("#FFFFFF", "#D3DAEE", "#7E88B4"), line=4); p.add(circle(60, 60, 33), "#FFFFFF")


def silver_sign(p):
    p.glow(120, 120, 118, "#FFFFFF", 0.9)
    p.solid(circle(120, 120, 88), p.ball("#FFFFFF", "#D3DAEE", "#7E88B4")); p.add(circle(120, 120, 50), "#FFFFFF")
    word(p, "?", 120, 120, 62, "#4A5488", 20, 0); p.sparks((60, 56, 24), (190, 74, 16), (176, 188, 20))


def race(p):
    if p.width > 300: return race_sea(p)
    goods.boat(p)


def race_icon(p): goods.boat(p)


for number, name in BUFFS.items():
    globals()[f"buff_{number}"] = partial(lambda p, draw: p.fit(drawn(draw), 8, 8, 184, 184), draw=race_icon if name == "race" else globals()[name])


def drawn(draw):
    p = Picture(240, 240, ink=look.ink)
    draw(p)
    return p


# --- The dice board

def die(p, dots):
    p.solid(rect(14, 14, 172, 172, 40), "#FFFFFF")
    for place in map(int, {1: "5", 2: "19", 3: "159", 4: "1379", 5: "13579", 6: "134679"}[dots]):
        p.add(circle(100 + ((place - 1) % 3 - 1) * 46, 100 + ((place - 1) // 3 - 1) * 46, 18), CORAL if dots == 1 else "#0E6FA8")


for dots in range(1, 7): globals()[f"die_{dots}"] = partial(die, dots=dots)

CELLS = ((-410, 368), (-243, 388), (-64, 384), (115, 385), (295, 393), (440, 366), (530, 246), (640, 116), (785, 40), (767, -106), (620, -198), (436, -243),
    (258, -255), (79, -252), (-101, -245), (-281, -254), (-461, -244), (-631, -199), (-767, -102), (-775, 44), (-625, 118), (-510, 250))


def board(p):
    """A sea chart: the course goes round an island."""
    p.add(rect(0, 0, 2000, 1125), p.spot(1000, 480, 1300, "#2FC4D8", "#1590BC", "#0A4A84"))
    for i in range(116):
        x, y = p.left + (i * 389) % (p.right - p.left), p.top + (i * 211) % (p.low - p.top)
        p.add(path(f"M{x} {y}q16 -12 32 0t32 0"), "none", "#FFFFFF", 5, 0.16)
    course = blob(*((1000 + x, 562 - y) for x, y in CELLS))
    for width, paint, opacity in ((190, "#0A4A84", 0.35), (164, "#FFE9B8", 1), (146, "#F6CE8C", 1)): p.add(course, "none", paint, width, opacity)
    p.add(course, "none", "#FFFFFF", 6, 0.5)
    island = even(1000, (1000, 262), (700, 290), (520, 440), (600, 640), (820, 712), (1000, 720))
    p.add(island, "#7FF0E8", "#7FF0E8", 60, 0.4)
    p.solid(island, ("#FFF2CC", "#F6D296", "#E0AC68"), line=8)
    p.solid(even(1000, (1000, 300), (740, 330), (580, 450), (650, 606), (840, 668), (1000, 674)), ("#7FDC8A", "#3FB36A", "#2A8A5A"), line=0)
    palm(p, 640, 540, 0.7, -30); palm(p, 1372, 540, 0.7, 30); palm(p, 1340, 668, 0.5, -20)


def cell_disc(p):
    p.add(oval(85, 98, 78, 66), look.ink, opacity=0.35)
    p.solid(circle(85, 82, 74), ("#FFFFFF", "#F4E2BC", "#D8A868")); p.add(circle(85, 82, 60), ("#CFF6FF", "#8FDCEE"))


def piece(p):
    with p.joined():
        p.solid(blob((24, 160, 1), (34, 120), (65, 96), (96, 120), (106, 160, 1)), "#1E4E9A", (rect(0, 138, 130, 10), "#FFFFFF"))
        with p.at(65, 66, 0.52):
            p.solid(circle(0, 0, 84), "#2E3468", (oval(0, 26, 60, 62), "#FFFFFF"))
            p.solid(blob((-34, 6, 1), (0, -14), (34, 6, 1), (18, 84), (0, 96, 1), (-18, 84)), ("#FFD23F", "#FF9A2E", "#F0502E")); cap(p)
    for x in (48, 82): p.solid(circle(x, 56, 9), "#FFFFFF", line=3, rim=0); p.add(circle(x, 57, 5), look.ink)


# --- The race

def race_sea(p):
    bay(p, 440)
    for x, size, sail in ((300, 0.6, "#FFFFFF"), (820, 0.45, "#FFE08A"), (1560, 0.55, "#FFD0C0")): sailboat(p, x, 456, size, sail, "#8A5AD0")
    for x in range(60, 2000, 150): p.solid(circle(x, 512, 12), CORAL if x // 150 % 2 else "#FFFFFF", line=4)


def racer(p, who, hull, number):
    with p.at(0, 30): rower(p, who, hull, number)


def rower(p, who, hull, number):
    with p.joined():
        for x, c in ((150, hull), (270, hull)): p.limb([(x, 190), (x - 70, 268)], 10, WOOD, 5); p.solid(oval(x - 78, 276, 30, 14), "#FFFFFF", line=5)
        p.solid(blob((16, 176, 1), (60, 190), (330, 190), (410, 150, 1), (372, 240), (90, 246)), hull, (path("M16 206H420"), "#FFFFFF", 12))
        p.solid(blob((134, 190, 1), (150, 150), (200, 134), (250, 150), (264, 190, 1)), tint(hull, -30))
    heads.draw(p, who, 200, 88, 0.86)
    p.solid(circle(330, 204, 24), "#FFFFFF", line=4); word(p, str(number + 1), 330, 204, 28, p.ink, 22, 0)


for number, (who, hull) in enumerate((("penguin", "#2E6BE6"), ("fox", CORAL), ("crocodile", "#8A4AD0"))): globals()[f"boat_{number}"] = partial(racer, who=who, hull=hull, number=number)


def sign(p, color): p.solid(rect(8, 8, 144, 144, 34), ("#FFFFFF", "#FFF6DC", "#E8C890")); p.add(rect(24, 24, 112, 112, 24), color)
def sign_turbo(p): sign(p, ("#FFE08A", "#FF9A3A")); p.solid(polygon((92, 28), (50, 88), (76, 88), (66, 134), (112, 70), (84, 70)), "#FFFFFF", line=6)


def sign_x(p):
    sign(p, ("#8FB8D8", "#4A7EA8"))
    with p.joined():
        for turn in (45, -45): p.solid(rect(36, 70, 88, 20, 8), "#FFFFFF", line=5, turn=(turn, 80, 80))


def turbo_flame(p):
    p.add(blob((240, 45, 1), (160, 8), (0, 45, 1), (160, 82)), [("#FFFFFF", 0.9), ("#8FF4F0", 0.8), ("#FFFFFF", 0.9)]); p.add(blob((240, 45, 1), (190, 26), (90, 45, 1), (190, 64)), "#FFFFFF")


# --- What cards and balls wear

def middle(p):
    """Under the nine numbers in the middle."""
    p.add(rect(141, 70, 350, 215, 18), look.ink); p.add(rect(144, 73, 344, 209, 16), ("#FFB27A", CORAL, "#D8502A"))


def mark_pencil(p): p.fit(drawn(pencil), 4, 4, 82, 82)
def mark_shell(p): p.fit(drawn(shell), 4, 4, 82, 82)
def mark_bomb(p): p.fit(drawn(bomb), 2, 2, 96, 96)


def curtain(p):
    p.add(rect(0, 0, 230, 230), (CORAL, "#E8502E"))
    for i in range(0, 230, 46): p.add(rect(i, 0, 23, 230), "#FFF6E2")
    for i in range(5): p.add(path(f"M{i * 46} 212a23 20 0 0 0 46 0Z"), CORAL if i % 2 else "#FFF6E2")
    p.add(rect(0, 0, 230, 60), [(look.ink, 0.35), (look.ink, 0)])


def curtain_roll(p): p.solid(rect(4, 6, 232, 32, 16), ("#FFF6E2", CORAL, "#A83A22"), line=5); [p.solid(circle(x, 22, 18), GOLD, line=5) for x in (20, 220)]


def banner(p):
    p.add(rect(0, 0, 2200, 300), ("#0E6FA8", "#16B5C4", "#0E6FA8"))
    for y, flip in ((0, 1), (300, -1)):
        for i in range(44): p.add(polygon((i * 50, y), (i * 50 + 50, y), (i * 50 + 25, y + flip * 40)), ("#FFFFFF", CORAL, "{gold}")[i % 3])
