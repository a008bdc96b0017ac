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
from spooky import candle

folder = "slots/deep_treasure"
look = Look("#0F7AA8", "{stop}", ink="#0A2448", frame=("#FFE8B0", "#D8A04A", "#7A4A1E"), stud=("#FFFFFF", "#FF9AB0", "#D8506E"), card=("#E8FBFF", "#B8E8F4"), panel=("#0A2E5E", "#12608E"))
pictures = {"ship": (220, 200), "surface": (2700, 800), "surface_free": (2700, 800), "swell": (2700, 110), "company": (400, 560), "pedestal": (440, 140), "map": (1400, 900), "shell_shut": (300, 260), "shell_open": (300, 260), "cuttlefish": (260, 260), "chest": (240, 220), "chest_open": (240, 220), "bubble": (60, 60), "frame": slots.SLICED} | {"free": (2000, 1125)} | {f"place_{name}": PLACE for name in ("map", "wreck", "lagoon")}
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


def fan(p, x, y, size, color=("#FFB0E8", "#C84AC8", "#5E1E8A")):
    """A coral like a leaf, full of veins."""
    with p.at(x, y, size):
        p.solid(blob((0, 0, 1), (-84, -70), (-96, -160), (-40, -214), (0, -190), (46, -220), (98, -158), (80, -66)), color,
            *((path(f"M0 0Q{a * 0.3} {b * 0.5} {a} {b}"), color[0], 6) for a, b in ((-80, -90), (-76, -160), (-36, -204), (0, -180), (42, -206), (80, -150), (70, -76))))


def brain(p, x, y, size, color=("#FFE08A", "#F09A3A", "#A84A2E")):
    with p.at(x, y, size):
        p.solid(path("M-110 20Q-116 -96 0 -100Q116 -96 110 20Z"), color, *((path(f"M{-90 + i * 46} {10 - i % 2 * 30}q20 -34 0 -56t16 -44"), color[2], 7) for i in range(5)))


def anemone(p, x, y, size, color=("#9FFFE0", "#2FC8A8", "#0E6A7A")):
    with p.at(x, y, size):
        with p.joined():
            for a, high in ((-88, 96), (-58, 130), (-26, 150), (6, 158), (38, 146), (70, 126), (94, 92)):
                p.limb([(a * 0.4, 6), (a * 0.8, -high * 0.6), (a, -high)], 20, color); p.solid(circle(a, -high, 16), ("#FFFFFF", "#FFB0D8", "#E8508A"))


def reef(p, x, y, size=1.0, flip=False):
    """What grows together on a rock."""
    with p.at(x, y, size, flip=flip):
        weed(p, -150, 30, 400); weed(p, 108, 30, 290, ("#B8F06A", "#4FAE4A", "#1E6A4A"))
        fan(p, -60, 20, 1.5); coral(p, 60, 20, 1.7, turn=6)
        p.solid(blob((-300, 150, 1), (-250, 40), (-120, -24), (40, -6), (170, 20), (290, 150, 1)), ("#7A8AD8", "#3E4A9A", "#1E2258"), line=8)
        brain(p, -170, 36, 0.8); anemone(p, 30, 24, 0.8)
        coral(p, 190, 60, 0.9, ("#FFE08A", "#F0A04A", "#A85A1E"), 12)


def background(p):
    """The reef by day. What is above the water is the picture `surface`."""
    scenes.sky(p, "#5FE8F0", "#1FA8D8", "#1466B8", "#123A8A", "#0E1E5A")
    p.glow(1000, 160, 900, "#BFFFF6", 0.6)
    scenes.beams(p, "#FFFFFF", 0.5, ((0.12, 20), (0.32, 10), (0.5, 0), (0.68, -8), (0.88, -20)))
    scenes.hills(p, 880, 260, ("#1E6AB8", "#123A8A"), 5); scenes.hills(p, 930, 170, ("#1A4A9A", "#101E5E"), 9)
    with p.at(1290, 640, 1.1, 9):                                   # a wreck, far off
        p.add(path("M-10 120L420 90L380 250H60Z"), "#123A7E"); p.add(path("M90 110V-90M250 100V-40"), "none", "#123A7E", 16); p.add(path("M20 -40H160M190 10H320"), "none", "#123A7E", 10)
    p.add(path("M0 960Q500 900 1000 946T2000 930V1145H0Z"), ("#F8E0B0", "#C89A6A", "#5E4A7A"))
    dice = random.Random(5)
    for _ in range(36): p.add(oval(dice.uniform(0, 2000), dice.uniform(970, 1100), dice.uniform(20, 70), 6), "#5E4A7A", opacity=0.25)
    reef(p, 150, 970, 1.15); reef(p, 1850, 970, 1.2, True)
    for _ in range(46):
        x, y, r = dice.uniform(0, 2000), dice.uniform(200, 900), dice.uniform(5, 17)
        p.add(circle(x, y, r), "none", "#FFFFFF", 3, 0.5); p.add(circle(x - r * 0.3, y - r * 0.3, r * 0.25), "#FFFFFF", opacity=0.8)
    for x, y, size, color in ((330, 500, 0.5, "{amber}"), (60, 560, 0.36, "{stop}"), (1600, 520, 0.44, "#C88AF8"), (1940, 470, 0.5, "{gold}")):
        with p.at(x, y, size): fish(p, color)


WATER = 720                                                          # of `surface`: where the sea begins


def crests(p, y, long, high, paint, width=None):
    """A row of waves from edge to edge."""
    p.add(path(f"M-40 {y}" + f"q{long / 4} {-high} {long / 2} 0t{long / 2} 0" * (int(p.width / long) + 2) + ("" if width else f"V{p.height}H-40Z")), *(("none", paint, width) if width else (paint,)))


def surface(p): above(p, ("#3F9AF0", "#8FD8FF", "#E8FBFF"), "#FFFBD0", "#FFFFFF", ("#BFF8FF", "#5FE0F0", "#5FE8F0"))
def surface_free(p): above(p, ("#1A0E4A", "#4A2A9A", "#E87AB8"), "#FFC0E8", "#B88AE8", ("#8FA8FF", "#3A5AC8", "#1A4A9A"))


def above(p, sky, sun, clouds, water):
    """What is above the sea, with an island on the right and the harbour on the left."""
    p.add(rect(0, 0, 2700, WATER + 10), sky)
    p.glow(1350, 620, 640, sun, 0.9)
    for x, y, size in ((240, 640, 0.9), (760, 600, 0.8), (1560, 610, 0.7), (2260, 630, 1.0), (500, 300, 1.8), (1350, 220, 2.0), (2100, 340, 1.7)): scenes.cloud(p, x, y, size, clouds, 0.95)
    with p.at(1876, WATER + 4, 0.86):
        p.solid(blob((-92, 12, 1), (-50, -26), (20, -36), (96, 12, 1)), ("#FFF0B8", "#E8B868", "#A8784A"), line=5)
        with p.joined():
            p.limb([(6, -26), (14, -70), (2, -112)], 12, WOOD)
            for turn in (-170, -130, -60, -14): things.leaf(p, 2, -112, 0.66, turn, "#3FBE6A")
        p.add(path("M-58 -22l22 20m0 -20l-22 20"), "none", "#D8283E", 8)
    with p.at(884, WATER + 4, 0.86):
        with p.joined():
            for x in (-50, 10): p.limb([(x, 16), (x, -40)], 14, WOOD)
            p.solid(rect(-76, -42, 112, 18, 6), WOOD)
        p.solid(rounded(4, (-50, -42), (-44, -104), (-16, -104), (-10, -42)), "#FFFFFF", (rect(-60, -84, 60, 18), "{stop}"), line=5); p.solid(rect(-42, -124, 24, 22, 5), GOLD, line=5)
    crests(p, WATER, 120, 16, [(water[0], 0.95), (water[1], 0.7), (water[2], 0)])
    crests(p, WATER, 120, 16, "#FFFFFF", 7)


def swell(p):
    """The waves before the ship."""
    crests(p, 22, 150, 22, [("#8FF4FF", 0.95), ("#3FC8E8", 0.7), ("#3FC8E8", 0)])
    crests(p, 22, 150, 22, "#FFFFFF", 8)


def company(p):
    """On the left: a chest that nobody has found yet, and who lives around it."""
    fan(p, 92, 500, 1.25); weed(p, 24, 520, 420); weed(p, 330, 520, 300, ("#B8F06A", "#4FAE4A", "#1E6A4A"))
    coral(p, 322, 520, 1.2, turn=8)
    p.glow(206, 400, 200, "#FFE08A", 0.8)
    with p.at(92, 296, 1.0, -6): things.chest(p)
    with p.at(196, 120, 0.72, -10): turtle(p)
    p.solid(blob((-20, 580, 1), (30, 510), (130, 486), (260, 500), (420, 580, 1)), ("#7A8AD8", "#3E4A9A", "#1E2258"), line=7)
    anemone(p, 60, 516, 0.62); brain(p, 330, 536, 0.62)


def pedestal(p):
    """The rock that the figure stands on."""
    coral(p, 50, 80, 0.62, ("#FFE08A", "#F0A04A", "#A85A1E"), -14); coral(p, 398, 84, 0.6, turn=12)
    p.solid(blob((8, 160, 1), (26, 70), (110, 22), (220, 14), (330, 22), (414, 70), (432, 160, 1)), ("#A8B8FF", "#5A66C0", "#2A2E78"), (blob((40, 60), (220, 20), (400, 60), (220, 50)), "#FFFFFF", 5), line=7)
    anemone(p, 64, 110, 0.5); brain(p, 368, 112, 0.46)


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
    """In the belly of a sunken ship, whose side is open to the sea."""
    scenes.sky(p, "#8FFFF0", "#2FB8E0", "#1A6AB8", "#122E7A")
    scenes.beams(p, "#FFFFFF", 0.5, ((0.3, 12), (0.5, 0), (0.72, -12)))
    for x, y, size, color in ((560, 130, 0.5, "{amber}"), (1330, 110, 0.6, "#C88AF8"), (980, 210, 0.36, "{stop}")):
        with p.at(x, y, size): fish(p, color)
    wood = ("#C8848A", "#8A4A78", "#4A2460")
    for x, bend in ((60, 90), (430, 50), (1570, -50), (1940, -90)): p.limb([(x, -240), (x + bend, 420), (x, 1360)], 66, wood)
    for y, high in ((470, 62), (800, 74)):                          # two decks
        p.add(rect(0, y + high, 2000, 70), [("#14246A", 0.55), ("#14246A", 0)])
        p.solid(rect(0, y, 2000, high), ("#FFC89A", "#B86A6A", "#6A3468"), *((rect(x * 250 + (y % 100), y, 7, high), "#4A2460") for x in range(-2, 10)), line=8)
    p.add(path("M0 1010Q500 960 1000 990T2000 980V1125H0Z"), ("#F8E0B0", "#C89A6A", "#5E4A7A"))
    reef(p, 1930, 1010, 0.9, True); fan(p, 40, 1060, 1.2); anemone(p, 430, 1050, 0.6)
    for x, y, r in ((760, 380, 12), (780, 320, 8), (1240, 400, 14), (1264, 340, 9), (420, 700, 10), (1580, 690, 12)): p.add(circle(x, y, r), "none", "#FFFFFF", 3, 0.7)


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


def bluefish(p): fish(p, "#A86AF8", "#FFE9A0")


def ship(p):
    with p.joined():
        p.solid(path("M20 120H200L170 176Q110 190 50 176Z"), WOOD, (path("M20 140H200"), GOLD[1], 6))
        p.solid(rect(104, 20, 10, 106), WOOD)
        p.solid(path("M116 26Q196 56 184 108H116Z"), "#FFFFFF", (path("M116 60H200"), "{stop}", 14))
        p.solid(path("M100 34Q40 66 46 108H100Z"), "#FFFFFF")
    p.solid(polygon((108, 20), (108, -0), (140, 10)), "{stop}", line=4)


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


def old_chest(p, open=False):
    """Long under water."""
    wood = ("#6AD0C8", "#2A7A9A", "#1A3A6E")
    with p.joined():
        if open:
            p.solid(rounded(14, (26, 22), (214, 22), (224, 80), (16, 80)), wood, (rect(0, 40, 240, 14), GOLD[1]))
            p.solid(rect(20, 84, 200, 34, 4), ("#FFF6C0", "#FFC93C"), line=4)
        else: p.solid(blob((20, 104, 1), (26, 56), (70, 34), (170, 34), (214, 56), (220, 104, 1)), wood, *((rect(x, 0, 20, 240), GOLD[1]) for x in (46, 174)))
        p.solid(rect(14, 104, 212, 100, 12), wood, *((rect(x, 0, 20, 240), GOLD[1]) for x in (46, 174)), (rect(0, 188, 240, 20), GOLD[1]))
        if not open: p.solid(shield(120, 122, 25), GOLD); p.add(circle(120, 118, 6), p.ink)
    if open: p.glow(120, 90, 110, "#FFE9A0", 0.85)
    coral(p, 24, 204, 0.34, turn=-8)
    with p.at(186, 158, 0.2, 20): starfish(p)


def chest(p): old_chest(p)
def chest_open(p): old_chest(p, True)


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


def wild(p): chest_open(p)


def sea_crown(p):
    """A crown of coral and pearls."""
    with p.joined():
        for x, y, lean in ((40, 60, -14), (82, 34, -6), (120, 18, 0), (158, 34, 6), (200, 60, 14)):
            p.limb([(120 + (x - 120) * 0.8, 180), (x - lean * 0.4, 120), (x, y)], 22, ("#FFB0C0", "#FF6A8A", "#B82A6A"))
        p.solid(blob((34, 150, 1), (120, 172), (206, 150, 1), (196, 212, 1), (120, 226), (44, 212, 1)), ("#FFE8A0", "#FFC23A", "#D8801E"))
        for x, y in ((40, 54), (82, 28), (120, 12), (158, 28), (200, 54)): p.solid(circle(x, y + 6, 16), ("#FFFFFF", "#EAE4FF", "#A8A0E0"))
    for x, y in ((70, 188), (120, 198), (170, 188)): p.solid(circle(x, y, 12), ("#BFFFF6", "#2FC8C8", "#0E6A8A"), line=4)


symbols = {"diver": diver, "starfish": starfish, "fish": fish, "bluefish": bluefish, "coral": lambda p: coral(p, 120, 214, 1.26), "turtle": turtle, "pearl": pearl, "octopus": octopus,
    "crown": sea_crown, "diamond": lambda p: things.gem(p, "#FF7AC8", "drop"), "anchor": anchor, "wild": wild}
ribbons = "diver wild"


def frame(p):
    """Pipes of brass on which things have begun to grow."""
    def top(p):
        with p.at(-26, -26, 0.27): starfish(p)
    def foot(p):
        coral(p, 8, 24, 0.32, CORAL, -8); coral(p, 40, 26, 0.22, ("#FFD98A", "#F0A04A", "#A85A1E"), 14)
    slots.beams(p, ("#FFE8B0", "#D8A04A", "#7A4A1E"), 36, top, foot)


def sign(p):
    """A plank of the wreck."""
    with p.joined():
        for x in (120, 640): p.limb([(x, 110), (x, 180)], 16, GOLD)
        p.solid(rounded(18, (40, 30), (720, 18), (734, 146), (30, 152)), ("#F2B878", "#B8703E", "#6A3A3A"), *((path(f"M40 {y}L730 {y - 8}"), "#6A3A3A", 4) for y in (66, 108)))
        for x, y in ((78, 88), (684, 80)): p.solid(circle(x, y, 13), GOLD)
    coral(p, 44, 40, 0.42, turn=-12)
    with p.at(672, -6, 0.32, 14): starfish(p)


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



def depths(p):
    """Open water, with bubbles."""
    dice = random.Random(3)
    for _ in range(26):
        x, y, r = dice.choice((dice.uniform(12, 60), dice.uniform(180, 228))), dice.uniform(0, 720), dice.uniform(4, 12)
        p.add(circle(x, y, r), "none", "#BFF6FF", 3, 0.5)


slots.reels(globals(), ("#1E62C0", "#173E98", "#14246A"), "#4FC8F0", ("#FFE8B0", "#C88A3A"), depths)

charm = symbols["pearl"]
