"""Golden Goal: a full stadium in floodlight, and a goat who never misses."""
import random

import goods
import heads
import places
import scenes
import slots
import spooky
import things
from bingo import Look
from kit import *
from letters import word

folder = "slots/golden_goal"
look = Look("#1E8A4A", "{gold}", ink="#0E1E3A", frame=("#FFFFFF", "#C8D4F0", "#6A7AB0"), stud=GOLD, card=("#F6FFF2", "#CDE8C4"), panel=("#102E5A", "#1E4E8A"))
pictures = {"goal": (1100, 460), "pedestal": (440, 140), "company": (400, 560), "keeper": (260, 320), "keeper_beaten": (260, 320), "referee": (260, 320), "kick_ball": (200, 200), "stand": (240, 240), "frame": slots.SLICED, "place_trophies": PLACE, "place_penalties": PLACE}
GRASS = ("#5FD06A", "#2FA84E", "#1A7A3E")


def crowd(p, top, low, seed=3, size=1.0):
    """In the club's colours, with its flags."""
    scenes.crowd(p, top, low, ("#FFC93C", "#2FB85A", "#FFFFFF"), seed, size)
    dice = random.Random(seed)
    for x in range(int(p.left) + 190, int(p.right), 430):
        with p.at(x + dice.uniform(-60, 60), top + (low - top) * dice.uniform(0.34, 0.7), size * 0.62, dice.uniform(-14, 14)):
            p.limb([(0, 150), (0, -40)], 10, WOOD, 4)
            p.solid(blob((4, -44, 1), (60, -62), (120, -38), (180, -56, 1), (176, 34, 1), (120, 50), (60, 26), (4, 42, 1)), dice.choice(("{gold}", "#2FB85A", "#FFFFFF")), (rect(0, -16, 200, 26), dice.choice(("#1E8A4A", "{stop}"))), line=5)


def lawn(p, top):
    p.add(rect(0, top, p.width, p.height - top), GRASS)
    for i in range(-6, 7, 2):
        middle = p.width / 2
        p.add(polygon((middle + i * 90, top), (middle + (i + 1) * 90, top), (middle + (i + 1) * 260, p.height), (middle + i * 260, p.height)), "#FFFFFF", opacity=0.1)


def background(p):
    scenes.sky(p, "#0E1E4A", "#1E3E8A", "#3A6AC0")
    crowd(p, 250, 752)
    p.add(rect(0, 240, 2000, 520), [("#0E1E4A", 0.8), ("#0E1E4A", 0.35), ("#0E1E4A", 0)])
    p.solid(polygon((-20, -20), (2020, -20), (2020, 170), (1000, 250), (-20, 170)), ("#0E1A3E", "#24407E"), line=8)             # the roof
    p.add(rect(0, 752, 2000, 70), ("#FFFFFF", "#D0DAF0"))
    for i in range(12): p.add(rect(i * 168 + 10, 762, 148, 48, 8), ("{stop}", "{gold}", "{sky}", "{go}")[i % 4])
    lawn(p, 820)
    p.add(path("M0 900H2000"), "none", "#FFFFFF", 8, 0.8)
    for x, lean in ((150, 1), (1850, -1)):
        p.limb([(x, 760), (x, 150)], 22, STEEL)
        p.solid(rounded(12, (x - 100, 40), (x + 100, 40), (x + 90, 170), (x - 90, 170)), STEEL)
        for i in range(4):
            for j in range(2): p.glow(x - 66 + i * 44, 76 + j * 54, 60, "#FFFBE0", 0.8); p.add(circle(x - 66 + i * 44, 76 + j * 54, 16), "#FFFFFF")
    scenes.beams(p, "#FFFBE0", 0.55, ((0.08, 34), (0.92, -34)))


def goal(p):
    """The net, and its posts."""
    for i in range(28): p.add(path(f"M{40 + i * 38} 34L{90 + i * 34} 430"), "none", "#FFFFFF", 3, 0.5)
    for i in range(11): p.add(path(f"M{36 + i * 4} {50 + i * 37}H{1064 - i * 4}"), "none", "#FFFFFF", 3, 0.5)
    with p.joined(): [p.limb(post, 26, ("#FFFFFF", "#F0F4FF", "#A8B4D8")) for post in ([(26, 446), (26, 26)], [(1074, 446), (1074, 26)], [(26, 26), (1074, 26)])]


def player(p, left, right, shirt, hands):
    """His body, with both arms from the shoulder on."""
    with p.joined():
        for side, arm in ((-1, left), (1, right)):
            p.limb([(130 + side * 20, 220), (130 + side * 26, 292)], 30, "#1E2A5E"); p.solid(oval(130 + side * 34, 300, 28, 14), "#0E1430")
            p.limb([(130 + side * 40, 150), *((130 + side * x, y) for x, y in arm)], 26, shirt)
            x, y = arm[-1]
            p.solid(circle(130 + side * x, y, 22), hands)
        p.solid(even(130, (130, 124), (92, 130), (82, 200), (90, 240, 1), (130, 244)), shirt)


def keeper_with(p, arms, mood):
    player(p, arms, arms, "#FFC93C", "{stop}")
    word(p, "1", 130, 190, 44, "#1E2A5E", 24, 0)
    with p.at(130, 72, 0.72): heads.head(p, "monkey", mouth=mood); heads.eyes(p, "monkey")
    if not mood: p.solid(oval(130, 108, 12, 15), "#5A0E2C", line=3, rim=0)


def keeper(p): keeper_with(p, [(84, 116), (104, 70)], True)
def keeper_beaten(p): keeper_with(p, [(80, 176), (74, 226)], False)
def referee(p):
    """He blows his whistle, and a card is ready."""
    with p.at(196, 0, 1, 8): p.solid(rect(0, 0, 40, 56, 6), GOLD, line=5)
    player(p, [(70, 176), (34, 138)], [(80, 116), (82, 66)], "#2E3A5A", "#F2D0B0")
    for side in (-1, 1): p.add(path(f"M{130 + side * 8} 140L{130 + side * 26} 128"), "none", "#FFFFFF", 8)
    with p.at(130, 72, 0.72): heads.head(p, "bulldog", mouth=False); heads.eyes(p, "bulldog")
    with p.at(104, 88, 0.24): whistle(p)


def kick_ball(p):
    p.ground(100, 188, 70)
    with p.at(-4, -8, 0.86): goods.football(p)


def stand(p):
    """A cup below its cloth: what is on it shows when it is tapped."""
    with p.joined():
        p.solid(rounded(10, (52, 176), (188, 176), (204, 224), (36, 224)), ("#6A7AB0", "#3A4A8A", "#1E2A5E"))
        p.solid(blob((120, 26), (176, 52), (190, 130), (206, 186, 1), (34, 186, 1), (50, 130), (64, 52)), "#C8203C",
            *((path(f"M{x} 60Q{x - 6} 130 {x + (x - 120) * 0.3} 186"), "#8E1230", 6) for x in (76, 104, 136, 164)))
    word(p, "?", 120, 116, 62, ("#FFFFFF", "#FFE9A0", "{gold}"), 24, 6)


# --- Symbols

def flag(p):
    with p.joined():
        p.limb([(52, 224), (52, 24)], 13, WOOD)
        p.solid(blob((56, 36, 1), (110, 22), (166, 50), (224, 34, 1), (218, 134, 1), (164, 146), (110, 120), (56, 138, 1)), "{stop}",
            (polygon((56, 30), (140, 30), (56, 90)), "#FFFFFF"), (polygon((224, 150), (140, 150), (224, 80)), "#FFC93C"))
        p.solid(circle(52, 22, 13), GOLD)


def card(p):
    with p.joined():
        p.solid(rounded(14, (96, 36), (206, 52), (186, 206), (76, 190)), "{stop}")
        p.solid(rounded(14, (40, 50), (150, 30), (172, 186), (62, 206)), "{gold}")
    p.shine(76, 66, 8, 20, 70)


def boot(p):
    with p.joined():
        for x in (58, 100, 150, 190): p.solid(rect(x, 186, 18, 26, 5), SILVER)
        p.solid(blob((40, 68, 1), (102, 62, 1), (122, 116), (196, 136), (224, 174, 1), (214, 196), (44, 196, 1), (34, 130)), ("#8AE0FF", "#2FA8F0", "#1A5EB0"),
            (rect(0, 176, 240, 40), "#FFFFFF"))
    for i in range(3): p.add(path(f"M{104 + i * 20} {116 + i * 10}L{128 + i * 18} {96 + i * 12}"), "none", "#FFFFFF", 9)


def shirt(p):
    with p.joined():
        p.solid(rounded(12, (86, 34), (154, 34), (222, 76), (196, 126), (174, 112), (174, 214), (66, 214), (66, 112), (44, 126), (18, 76)), "{gold}",
            (rect(104, 0, 32, 240), "#1E8A4A"))
        p.solid(oval(120, 36, 34, 17), "#FFFFFF")
    word(p, "10", 120, 146, 56, "#FFFFFF", 24, 6)


def whistle(p):
    with p.joined():
        p.limb([(70, 92), (36, 50), (64, 18)], 9, "{stop}")
        p.solid(blob((64, 92, 1), (222, 92, 1), (222, 136, 1), (166, 140), (150, 200), (84, 210), (36, 170), (36, 114)), SILVER)
        p.solid(circle(94, 150, 30), ("#3A4A8A", "#1E2A5E"), line=5); p.solid(rect(140, 84, 34, 22, 5), "#1E2A5E", line=4)
    for a, b in (((190, 60), (200, 34)), ((160, 62), (154, 34)), ((218, 70), (236, 52))): p.add(path(f"M{a[0]} {a[1]}L{b[0]} {b[1]}"), "none", "#FFFFFF", 9)


symbols = {"flag": flag, "card": card, "boot": boot, "shirt": shirt, "glove": goods.glove, "horn": spooky.horn, "goat": spooky.head_of("goat"),
    "lion": spooky.head_of("lion"), "whistle": whistle, "trophy": things.trophy, "ball": goods.football}
ribbons = "whistle trophy ball"


def place_trophies(p):
    """The club's hall of fame."""
    places.planks(p, ("#2E5A9A", "#1E3E7A", "#102450"), 13)
    for x in (90, 1910): p.add(rect(x - 46, 0, 92, 1125), p.light("#0E1E3A", "#3A6AB0", "#0E1E3A", across=True), opacity=0.7)
    for x, color in ((330, "{stop}"), (670, "{gold}"), (1000, "{go}"), (1330, "{sky}"), (1670, "{stop}")):           # pennants
        p.solid(polygon((x - 62, 16), (x + 62, 16), (x, 176)), color, (polygon((x - 18, 0), (x + 18, 0), (x, 180)), "#FFFFFF"), line=5)
    for y, xs in ((428, range(340, 1700, 330)), (718, range(505, 1600, 330))):
        places.shelf(p, y, 130, 1870, ("#FFE9A8", "#C8924A", "#7A4A24"))
        for x in xs: p.glow(x, y - 110, 190, "#FFF6D0", 0.5)
    places.ground(p, 900, ("#3A6AB0", "#1E3E7A", "#0E1E3A"))
    with p.at(1740, 800, 0.8): goods.football(p)


def place_penalties(p):
    """As the one who kicks sees it."""
    scenes.sky(p, "#1E3E8A", "#4A7AD0")
    crowd(p, 70, 548, 7, 0.9)
    p.add(rect(0, 0, 2000, 560), [("#0E1E4A", 0.75), ("#0E1E4A", 0.3), ("#0E1E4A", 0.2)])
    for x in (180, 700, 1300, 1820): p.glow(x, 30, 230, "#FFFBE0", 0.8); p.add(oval(x, 20, 90, 26), "#FFFFFF")
    p.add(rect(0, 540, 2000, 80), ("#FFFFFF", "#D0DAF0"))
    for i in range(-2, 14): p.add(rect(i * 168 + 10, 552, 148, 54, 8), ("{stop}", "{gold}", "{sky}", "{go}")[i % 4])
    lawn(p, 618)
    p.add(path("M0 660H2000M330 660L150 1010H1850L1670 660"), "none", "#FFFFFF", 9, 0.85)
    p.add(oval(1000, 905, 34, 11), "#FFFFFF")
    scenes.beams(p, "#FFFBE0", 0.45, ((0.1, 30), (0.9, -30)))


def frame(p):
    """White posts."""
    def ball(p):
        with p.at(-28, -28, 0.28): goods.football(p)
    def flag(p):
        p.limb([(0, 20), (0, -64)], 8, GOLD, 4)
        p.solid(polygon((4, -66), (50, -50), (4, -34)), "{stop}", line=4)
    slots.beams(p, ("#FFFFFF", "#E8EEFF", "#A0AED8"), 40, ball, flag, numbers=True)


def company(p):
    """On the left: what they play for."""
    p.glow(190, 280, 200, "#FFF0A0", 0.8)
    p.ground(190, 520, 170)
    p.solid(rounded(10, (84, 420), (296, 420), (320, 522), (60, 522)), ("#3A5AA8", "#1E3A7A", "#102450"), (rect(50, 446, 300, 12), "{gold}"), line=6)
    with p.at(8, 76, 1.52): things.trophy(p)
    for x, y, size in ((262, 420, 0.5), (6, 446, 0.4)):
        with p.at(x, y, size): goods.football(p)


def pedestal(p):
    """Where the winner stands."""
    p.solid(rounded(8, (44, 40), (396, 40), (412, 150), (28, 150)), ("#FFFFFF", "#E0E8FF", "#98A8D8"), (rect(0, 66, 440, 12), "{gold}"))
    p.solid(rounded(10, (52, 16), (388, 16), (420, 52), (20, 52)), GOLD, line=5)
    word(p, "1", 220, 100, 42, ("#2FA85A", "#0E5A34"), 24, 5)


def sign(p):
    slots.posts(p, GOLD)
    with p.joined():
        p.solid(rounded(34, (90, 26), (670, 26), (706, 88), (670, 148), (90, 148), (54, 88)), GOLD)
        p.solid(rounded(26, (110, 42), (650, 42), (680, 88), (650, 132), (110, 132), (80, 88)), ("#2FA85A", "#1E8A4A", "#0E5A34"), line=4)
    for x in (92, 668):
        with p.at(x - 48, 40, 0.4): goods.football(p)


def figure(f):
    def front(p): p.solid(rect(176, 262, 28, 130), "#FFFFFF", line=0, rim=0); word(p, "9", 190, 326, 42, "#1E8A4A", 24, 4)
    f.person("{gold}", "#1E8A4A", "#1E2A5E", "#F4EEE4", front=front, hold=placed(goods.football, -46, -84, 0.38))
    f.head("goat", 0.98, 172)


def tile(p, figure):
    scenes.sky(p, "#1E3E8A", "#5AA0E8")
    crowd(p, 60, 300, 5, 0.8)
    lawn(p, 300)
    p.glow(256, 220, 260, "#FFFBE0", 0.5)
    p.draw(figure.still("cheering"), 20, 30, 1.24)


def small_shirt(p, color):
    with p.joined():
        p.solid(rounded(12, (66, 14), (142, 14), (204, 54), (182, 104), (160, 94), (160, 186), (48, 186), (48, 94), (26, 104), (4, 54)), color)
        p.solid(oval(104, 16, 30, 15), "#FFFFFF", line=4)


def turf(p):
    """Mown, a stripe for each row."""
    p.add(rect(0, 240, 240, 240), "#8AF08A", opacity=0.2)
    dice = random.Random(5)
    for _ in range(70): p.add(path(f"M{n(dice.uniform(8, 232))} {n(dice.uniform(10, 710))}l{n(dice.uniform(-4, 4))} -14"), "none", "#A8F08A", 3, 0.3)


slots.reels(globals(), ("#2FA04E", "#1F8644", "#146A3A"), "#D8FFA0", ("#FFFFFF", "#A8B4D8"), turf)
slots.lines(globals(), small_shirt, ("#4FC878", "#1E8A4A", "#0E5A34"), ("#5A6A86", "#2E3A5A"))


charm = goods.football
