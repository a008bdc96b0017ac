"""Deep Treasure: a reef, a wreck, and a ship far above on the waves."""
import random

import heads
import places
import scenes
import slots
import things
from animals import octopus
from bingo import Look
from kit import *
from letters import word
from spooky import candle

folder = "slots/deep_treasure"
look = Look("#0F7AA8", "{stop}", ink="#0A2448", frame=("#FFE8B0", "#D8A04A", "#7A4A1E"), stud=("#FFFFFF", "#FF9AB0", "#D8506E"), card=("#E8FBFF", "#B8E8F4"), panel=("#0A2E5E", "#12608E"))
pictures = {"ship": (220, 200), "way": (900, 150), "map": (1400, 900), "shell_shut": (300, 260), "shell_open": (300, 260), "cuttlefish": (260, 260), "chest": (240, 220), "jellyfish": (200, 260), "bubble": (60, 60), "frame": slots.SLICED} | {"free": (2000, 1125)} | {f"place_{name}": PLACE for name in ("map", "wreck", "lagoon")}
CORAL = ("#FF9AB0", "#F0587A", "#A82A5E")


def coral(p, x, y, size, color=CORAL, turn=0):
    with p.at(x, y, size, turn):
        with p.joined():
            for points in ([(0, 0), (0, -70), (0, -150)], [(0, -40), (-46, -70), (-60, -130)], [(0, -60), (46, -90), (52, -150)], [(-40, -80), (-76, -90), (-88, -120)]): p.limb(points, 22, color)


def weed(p, x, y, high, color=("#5FE08A", "#1E9A6A", "#0F5E4E")):
    p.limb([(x, y), (x - 26, y - high * 0.4), (x + 22, y - high * 0.7), (x - 6, y - high)], 20, color, line=4)


def fish(p, color="{amber}", belly="#FFF0C0"):
    with p.joined():
        p.solid(blob((176, 120, 1), (230, 66, 1), (216, 120), (230, 174, 1)), color)
        p.solid(blob((92, 62, 1), (120, 20), (160, 66, 1)), color)
        p.solid(blob((14, 122), (60, 60), (134, 58), (192, 120), (134, 182), (60, 180)), color, (oval(96, 172, 90, 36), belly), (rect(104, 40, 18, 160), "#FFFFFF"), (rect(146, 40, 12, 160), "#FFFFFF"))
    p.add(circle(62, 106, 18), "#FFFFFF"); p.add(circle(59, 108, 11), p.ink); p.add(circle(55, 104, 4), "#FFFFFF")
    p.add(bow(34, 138, 26, 8), "none", p.ink, 5)


def background(p):
    scenes.sky(p, "#7FE8F8", "#1F9AD0", "#0E4A90", "#0A2458")
    scenes.beams(p, "#FFFFFF", 0.32, ((0.2, 14), (0.42, 4), (0.64, -6), (0.84, -16)))
    p.add(path("M-20 930Q500 880 1000 920T2020 900V1145H-20Z"), ("#F0D8A0", "#B8944E", "#6A5A3E"))
    for x, y, size, turn in ((70, 980, 2.0, -8), (250, 1010, 1.2, 6), (1930, 980, 2.1, 8), (1740, 1000, 1.3, -6)): coral(p, x, y, size, CORAL if int(x) % 20 else ("#FFD98A", "#F0A04A", "#A85A1E"), turn)
    for x, high in ((150, 430), (330, 300), (1660, 330), (1840, 460)): weed(p, x, 1000, high)
    with p.at(1380, 760, 0.9): things.chest(p)
    dice = random.Random(5)
    for _ in range(50):
        x, y, r = dice.uniform(0, 2000), dice.uniform(60, 900), dice.uniform(5, 17)
        p.add(circle(x, y, r), "none", "#FFFFFF", 3, 0.5); p.add(circle(x - r * 0.3, y - r * 0.3, r * 0.25), "#FFFFFF", opacity=0.8)
    for x, y, size, color in ((180, 330, 0.5, "{amber}"), (1720, 270, 0.6, "#C88AF8"), (1840, 560, 0.45, "{go}"), (90, 620, 0.4, "{stop}")):
        with p.at(x, y, size): fish(p, color)


def bubble(p):
    p.add(circle(30, 30, 25), [("#FFFFFF", 0.05), ("#9FE8FF", 0.3)], "#FFFFFF", 4, 0.9)
    p.shine(20, 19, 5, 8)


def jellyfish(p):
    p.glow(100, 100, 98, "#BFA8FF", 0.8)
    for i in range(5): p.add(path(f"M{48 + i * 26} 116q-16 34 0 62t{-4 + i * 3} 60"), "none", "#E8C8FF", 8, 0.8)
    p.solid(path("M20 118Q20 30 100 30Q180 30 180 118Q160 104 140 120Q120 104 100 120Q80 104 60 120Q40 104 20 118Z"), ("#FFE8FF", "#D89AF8", "#8A5AE0"), line=4)
    for s in (-1, 1): p.add(circle(100 + s * 22, 84, 8), p.ink); p.add(circle(97 + s * 22, 81, 3), "#FFFFFF")
    p.add(bow(100, 98, 22, 7), "none", p.ink, 4)


def free(p):
    """Far below, where everything shines by itself."""
    scenes.sky(p, "#1A4A9A", "#1A1E7A", "#2A0E5E", "#14083A")
    scenes.beams(p, "#8FE8FF", 0.22, ((0.3, 10), (0.6, -4), (0.85, -14)))
    for x, w, h in ((380, 120, 330), (560, 90, 440), (1340, 100, 470), (1500, 130, 350), (960, 80, 520)):               # a sunken town
        p.glow(x + w / 2, 900 - h, 190, "#FFD98A", 0.4)
        p.add(rect(x, 900 - h, w, h + 60, 8), ("#6A5AC8", "#3A2A8A")); p.add(polygon((x - 14, 900 - h), (x + w / 2, 900 - h - 90), (x + w + 14, 900 - h)), ("#FFD98A", "#C87A5A"))
        for i in range(int(h / 90)): p.add(rect(x + w / 2 - 12, 930 - h + i * 86, 24, 40, 12), "#FFF0A8")
    p.add(path("M-20 930Q500 880 1000 920T2020 900V1145H-20Z"), ("#8A6AC8", "#4A2E8A", "#1E1050"))
    for x, y, size, turn, color in ((70, 990, 2.1, -8, "#FF7AD8"), (260, 1020, 1.3, 6, "#5FE8E0"), (1930, 990, 2.2, 8, "#FFB04A"), (1740, 1010, 1.3, -6, "#FF7AD8")): p.glow(x, y - 140, 230, color, 0.5); coral(p, x, y, size, (tint(color, 30), color, tint(color, -40)), turn)
    for x, high in ((160, 430), (350, 300), (1650, 330), (1830, 460)): weed(p, x, 1000, high, ("#8FFFE0", "#2FC8B8", "#0F6E8E"))
    for x, y, size in ((170, 260, 0.9), (1790, 320, 1.0), (60, 560, 0.6), (1900, 640, 0.7)):
        with p.at(x - 100 * size, y, size): jellyfish(p)


def place_map(p):
    """The captain's table."""
    places.planks(p, ("#A8683A", "#7A4426", "#4A2618"), 9, 0, 1125, 4, False)
    p.glow(1000, 560, 900, "#FFD98A", 0.4)
    for x, y in ((150, 300), (1850, 820)): p.glow(x, y - 60, 250, "#FFC04A", 0.8)
    with p.at(60, 190, 0.8): candle(p)
    with p.at(1760, 730, 0.8): candle(p)
    p.solid(circle(1850, 250, 104), GOLD); p.solid(circle(1850, 250, 80), ("#FFFFFF", "#E0ECFF"), line=5)                  # a compass
    p.solid(star(1850, 250, 70, 4, 0.24, 0), "{stop}", line=4)
    for x, y in ((90, 700), (190, 760), (70, 830), (170, 890), (1720, 1010), (1900, 480)):
        with p.at(x - 50, y - 50, 0.46): things.coin(p)
    with p.at(30, 940, 0.7): things.gem(p, "{stop}", "brilliant")
    places.edges(p)


def place_wreck(p):
    """In the belly of a sunken ship."""
    places.planks(p, ("#5A6A8E", "#34486E", "#1A2648"), 10, 0, 1125, 6, False)
    for x in (60, 560, 1440, 1940): p.limb([(x, -40), (x + (1000 - x) * 0.05, 500), (x, 1160)], 64, ("#8A7A7A", "#5E4A54", "#342640"))
    for x, y in ((300, 110), (1000, 96), (1700, 110)):                                                     # windows to the sea
        p.solid(circle(x, y, 96), GOLD); p.add(circle(x, y, 74), ("#8FF0FF", "#2FA8D8", "#0E5A9A"))
        with p.inside(circle(x, y, 74)):
            with p.at(x - 70, y - 60, 0.5): fish(p, "{amber}" if x < 1500 else "{stop}")
        p.add(polygon((x - 60, y + 70), (x + 60, y + 70), (x + 240, y + 900), (x - 240, y + 900)), [("#8FE8FF", 0.22), ("#8FE8FF", 0)])
    for y in (450, 780): places.shelf(p, y, 130, 1870, ("#C89A6A", "#8A5E44", "#4E3434"))
    coral(p, 60, 1130, 1.7); coral(p, 1940, 1130, 1.9, ("#FFD98A", "#F0A04A", "#A85A1E")); weed(p, 200, 1130, 330); weed(p, 1800, 1130, 380)
    for x, y, r in ((760, 560, 12), (780, 500, 8), (1240, 620, 14), (1264, 560, 9), (420, 610, 10), (1580, 580, 12)): p.add(circle(x, y, r), "none", "#FFFFFF", 3, 0.6)
    places.edges(p)


def place_lagoon(p):
    """Shallow water over white sand."""
    scenes.sky(p, "#BFFFF0", "#4FE0E0", "#1FA8D0", "#1A7AB8")
    scenes.beams(p, "#FFFFFF", 0.5, ((0.16, 16), (0.36, 8), (0.6, -4), (0.82, -14)))
    for i in range(3): p.add(path(f"M-380 {34 + i * 34}" + "q60 -26 120 0t120 0" * 12), "none", "#FFFFFF", 8, 0.5 - i * 0.13)
    scenes.hills(p, 640, 190, ("#3FB8C8", "#1F8AB0"), 4)
    places.ground(p, 610, ("#FFF4D0", "#F0D49A", "#C89A5E"))
    for x in (440, 1000, 1560): places.pool(p, x, 690, 270, "#FFFFFF", 0.8)
    for x, y, size, turn in ((80, 760, 2.0, -8), (1920, 760, 2.1, 8), (250, 700, 1.1, 6), (1770, 700, 1.2, -6)): coral(p, x, y, size, CORAL if x % 20 else ("#FFD98A", "#F0A04A", "#A85A1E"), turn)
    weed(p, 170, 730, 360); weed(p, 1850, 730, 400)
    for x, y, size in ((700, 850, 0.5), (1300, 900, 0.6), (260, 900, 0.5)):
        with p.at(x - 120 * size, y - 120 * size, size): starfish(p)
    for x, y, size, color in ((560, 250, 0.5, "{amber}"), (1500, 200, 0.6, "#C88AF8"), (960, 170, 0.4, "{stop}")):
        with p.at(x, y, size): fish(p, color)


def bluefish(p): fish(p, "{sky}", "#FFFFFF")


def ship(p):
    with p.joined():
        p.solid(path("M20 120H200L170 176Q110 190 50 176Z"), WOOD, (path("M20 140H200"), GOLD[1], 6))
        p.solid(rect(104, 20, 10, 106), WOOD)
        p.solid(path("M116 26Q196 56 184 108H116Z"), "#FFFFFF", (path("M116 60H200"), "{stop}", 14))
        p.solid(path("M100 34Q40 66 46 108H100Z"), "#FFFFFF")
    p.solid(polygon((108, 20), (108, -0), (140, 10)), "{stop}", line=4)


def way(p):
    """Waves from a harbour to an island."""
    for y, paint, opacity in ((54, ("#8FF0FF", "#1F9AD0"), 0.9), (84, ("#3FB8E8", "#0E5AA0"), 1)): p.add(path(f"M10 {y}" + "q22 -22 44 0t44 0" * 10 + "V140H10Z"), paint, opacity=opacity)
    p.solid(blob((790, 96, 1), (830, 56), (886, 96, 1)), ("#FFE9A8", "#E0B060"), line=4)
    p.solid(polygon((828, 58), (850, 40), (846, 62)), "{stop}", line=3)
    p.add(path("M836 62Q844 30 838 6"), "none", "#7A4A1E", 8)
    for x in (-70, -20, 30, 80): p.add(path(f"M838 8q{x * 0.5} -10 {x * 0.6} 16"), "none", "#2FA85A", 9)


def map(p):
    with p.joined(): p.solid(blob((40, 60, 1), (400, 30), (700, 46), (1050, 26), (1360, 60, 1), (1376, 450), (1350, 850, 1), (1000, 872), (700, 856), (380, 876), (48, 846, 1), (24, 450)), ("#FFF0C8", "#E8C88A", "#B8843E"))
    for points, paint in ((((150, 200), (420, 130), (560, 260), (480, 420), (230, 440)), "#9FD88A"), (((860, 480), (1080, 400), (1260, 520), (1200, 700), (930, 690)), "#9FD88A"), (((960, 150), (1120, 130), (1180, 230), (1030, 270)), "#E8A86A")):
        p.add(blob(*points), paint, "#8A5A2E", 6, 0.8)
    p.add(path("M300 640Q420 520 620 560T900 560"), "none", "#C8321E", 11); p.add(path("M300 640Q420 520 620 560T900 560"), "none", "#FFF0C8", 5)
    for x, y in ((200, 720), (1240, 300)): p.add(path(f"M{x - 34} {y - 34}L{x + 34} {y + 34}M{x + 34} {y - 34}L{x - 34} {y + 34}"), "none", "#C8321E", 15)
    with p.at(660, 190, 0.7): p.solid(star(110, 110, 104, 8, 0.4, 0), "#C8944E", line=5); p.solid(star(110, 110, 60, 4, 0.34, 0), "{stop}", line=4)
    p.add(path("M420 40V860M980 36V866M40 320H1370M36 600H1364"), "none", "#8A5A2E", 4, 0.25)


def shell_half(p, flip=False):
    with p.at(150, 150, 1, 0):
        with p.joined():
            p.solid(blob((0, 84, 1), (-120, 40, 1), (-112, -50), (-60, -104), (0, -118), (60, -104), (112, -50), (120, 40, 1)), CORAL, *((path(f"M0 86Q{x * 0.5} 0 {x} -120"), "#FFE0E8", 7) for x in (-120, -72, -26, 26, 72, 120)))
            p.solid(rounded(12, (-40, 66), (40, 66), (30, 100), (-30, 100)), CORAL)


def shell_shut(p): shell_half(p)


def shell_open(p):
    with p.at(0, -26, 1): shell_half(p)
    p.solid(path("M30 176Q150 240 270 176Q256 250 150 252Q44 250 30 176Z"), CORAL)
    p.glow(150, 168, 80, "#FFFFFF", 0.9)
    p.solid(circle(150, 168, 36), ("#FFFFFF", "#E8E0FA", "#B8A8E0"), line=4); p.shine(138, 154, 9, 6)


def chest(p): things.chest(p)


def cuttlefish(p):
    with p.at(10, 6, 1.0): octopus(p)


def anchor(p):
    with p.joined():
        p.limb([(120, 60), (120, 130), (120, 204)], 24, SILVER)
        p.limb([(74, 88), (120, 90), (166, 88)], 18, WOOD)
        p.limb([(34, 140), (62, 206), (120, 212)], 24, SILVER); p.limb([(206, 140), (178, 206), (120, 212)], 24, SILVER)
        for s in (-1, 1): p.solid(polygon((120 + s * 100, 108), (120 + s * 66, 156), (120 + s * 110, 160)), SILVER)
    p.add(circle(120, 40, 22), "none", p.ink, 22); p.add(circle(120, 40, 22), "none", SILVER[0], 11)


def starfish(p):
    with p.joined(): p.solid(star(120, 124, 104, 5, 0.46, 0.24), ("#FFB060", "#F0703A", "#B83E2A"))
    for i in range(5):
        for r in (30, 54, 76): p.add(circle(120 + r * math.sin(i * math.tau / 5), 124 - r * math.cos(i * math.tau / 5), 6), "#FFE9B0")
    for s in (-1, 1): p.add(circle(120 + s * 16, 116, 9), p.ink); p.add(circle(117 + s * 16, 113, 3), "#FFFFFF")
    p.add(bow(120, 134, 24, 9), "none", p.ink, 5)


def turtle(p):
    with p.joined():
        for x, y, turn in ((48, 70, 40), (192, 70, -40), (52, 186, -40), (188, 186, 40)): p.solid(oval(x, y, 34, 19), "#5FC86A", turn=(turn, x, y))
        p.solid(circle(120, 40, 33), "#7FD87A")
        p.solid(circle(120, 134, 74), ("#D89A4A", "#9A6230", "#5E3A1E"), *((path(f"M120 134L{120 + 90 * math.cos(math.radians(a))} {134 + 90 * math.sin(math.radians(a))}"), "#FFD98A", 7) for a in range(30, 390, 60)), (circle(120, 134, 30), "#E8B060"))
    for s in (-1, 1): p.add(circle(120 + s * 13, 34, 8), p.ink); p.add(circle(118 + s * 13, 31, 3), "#FFFFFF")


def pearl(p):
    with p.at(-2, 6, 0.81): shell_open(p)


def diver(p):
    """Brings free spins."""
    with p.joined():
        p.solid(circle(120, 120, 92), GOLD)
        p.solid(rect(60, 190, 120, 36, 10), GOLD)
    p.solid(circle(120, 122, 60), ("#BFF6FF", "#2FA8D8", "#0E4A90"), line=6)
    with p.inside(circle(120, 122, 56)):
        with p.at(120, 132, 0.62): heads.head(p, "cat"); heads.eyes(p, "cat")
    for a in range(0, 360, 45): p.add(circle(120 + 76 * math.cos(math.radians(a)), 122 + 76 * math.sin(math.radians(a)), 6), "#7A4A1E")
    word(p, "FREE", 120, 40, 50, ("#FFFFFF", "#BFF6FF", "#3FB8F0"), 18, 5, 200)


def wild(p):
    with p.at(-4, -14, 1.04): things.chest(p)
    p.solid(blob((14, 176, 1), (120, 164), (226, 176, 1), (220, 222, 1), (120, 212), (20, 222, 1)), "{stop}", line=5)
    word(p, "WILD", 120, 195, 38, ("#FFFFFF", "#FFF0B0", "#FFD23F"), 14, 4, 150)


symbols = {"diver": diver, "starfish": starfish, "fish": fish, "bluefish": bluefish, "coral": lambda p: coral(p, 120, 214, 1.26), "turtle": turtle, "pearl": pearl, "octopus": octopus,
    "crown": things.crown, "diamond": lambda p: things.gem(p, "{sky}", "brilliant"), "anchor": anchor, "wild": wild}
ribbons = "diver wild"


def frame(p):
    """Pipes of brass on which things have begun to grow."""
    def top(p):
        with p.at(-26, -26, 0.27): starfish(p)
    def foot(p):
        coral(p, 8, 24, 0.32, CORAL, -8); coral(p, 40, 26, 0.22, ("#FFD98A", "#F0A04A", "#A85A1E"), 14)
    slots.beams(p, ("#FFE8B0", "#D8A04A", "#7A4A1E"), 36, top, foot)


def sign(p): word(p, "DEEP TREASURE", 380, 86, 60, ("#FFFFFF", "#BFF6FF", "#3FB8F0"), 24, 6, 560)


def figure(f):
    def front(p):
        p.solid(rect(150, 268, 80, 60, 10), "{stop}", line=3); p.solid(circle(190, 298, 18), GOLD, line=3)
        p.solid(rect(124, 344, 132, 20, 7), "#3A4A6A", line=3); p.solid(rect(174, 340, 32, 28, 6), GOLD, line=3)
    def bowl(p):
        p.add(circle(0, 0, 122), [("#FFFFFF", 0.35), ("#9FE8FF", 0.12)], "#FFFFFF", 7, 0.9)
        p.shine(-58, -66, 22, 34, 40)
    f.person("#F0A03A", "#C8742A", "#2E3A5E", "#F2A03E", front=front, hold=placed(lambda p: things.gem(p, "{sky}", "brilliant"), -36, -64, 0.3))
    f.head("cat", 0.86, 176, on=bowl)


def tile(p, figure):
    scenes.sky(p, "#7FE8F8", "#1F9AD0", "#0E4A90")
    scenes.beams(p, "#FFFFFF", 0.4, ((0.3, 10), (0.7, -10)))
    coral(p, 60, 500, 1.4); coral(p, 460, 500, 1.4, ("#FFD98A", "#F0A04A", "#A85A1E"))
    p.draw(figure.still("cheering"), 10, 34, 1.26)


charm = symbols["pearl"]
