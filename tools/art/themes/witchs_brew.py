"""Witch's Brew: a clearing in the wood, full moon, and something green in the pot."""
import heads
import places
import scenes
import slots
import spooky
import things
from bingo import Look
from kit import *

folder = "slots/witchs_brew"
pictures = {"witch_flies": (420, 300), "pedestal": (440, 140), "company": (400, 560), "frame": slots.SLICED, "place_cauldrons": PLACE, "place_strawberries": PLACE, "first": (240, 240), "second": (240, 240), "leads_on": (240, 240), "ripe": (240, 240), "rotten": (240, 240)}
look = Look("#7A3FD0", "#58B83A", ink="#160A38", frame=("#D8B0FF", "#8A4FE0", "#4A1F8E"), stud=("#D8FFB0", "#7BE03C", "#2F8A2A"), card=("#F4ECFF", "#CDB8EE"),
    panel=("#22104E", "#3A1E78"), plate=("#5A34A8", "#3E2280"))


def book(p):
    """A spell book with a face."""
    with p.at(120, 120, 1, -9):
        with p.joined():
            p.solid(rect(-76, -92, 160, 190, 12), ("#FFF6DC", "#E8CC9A", "#A87A5A"), *((path(f"M70 {y}H90"), "#A87A5A", 4) for y in range(-80, 90, 14)))
            p.solid(rect(-90, -100, 156, 200, 16), ("#FF7AA0", "#D02A6A", "#6E0E4A"), (rect(-90, -110, 26, 220), "#8E1252"))
            for y in (-56, 40): p.solid(rect(34, y, 54, 22, 8), GOLD)
        for side in (-1, 1): p.solid(circle(-4 + side * 26, -22, 20), "#FFFFFF", line=4, rim=0); p.add(circle(-2 + side * 26, -20, 9), p.ink)
        p.solid(blob((-46, 22, 1), (0, 34), (42, 22, 1), (30, 58), (0, 66), (-34, 58)), "#3A0828", line=4, rim=0)
        for x in (-30, -10, 10, 28): p.add(polygon((x - 8, 26), (x + 8, 26), (x, 42)), "#FFFFFF")


def ghost(p):
    p.glow(120, 120, 116, "#D8F0FF", 0.5)
    with p.joined():
        p.both(lambda: p.limb([(58, 120), (24, 108), (12, 76)], 28, ("#FFFFFF", "#F0F4FF", "#A8B8F0")), 120)
        p.solid(blob((120, 14), (58, 50), (48, 140), (36, 218, 1), (66, 198), (92, 222, 1), (120, 200), (148, 222, 1), (174, 198), (204, 218, 1), (192, 140), (182, 50)), ("#FFFFFF", "#F0F4FF", "#A8B8F0"))
    for side in (-1, 1): p.add(oval(120 + side * 27, 92, 13, 19), p.ink); p.add(circle(116 + side * 27, 84, 5), "#FFFFFF"); p.add(oval(120 + side * 48, 122, 13, 8), "#FF9AC0", opacity=0.8)
    p.solid(blob((98, 126, 1), (120, 132), (142, 126, 1), (134, 156), (120, 162), (106, 156)), "#5A1A5E", (oval(120, 158, 14, 8), "#FF7A9A"), line=4, rim=0)


symbols = {name: getattr(spooky, name) for name in "candle cauldron spider broom".split()} | {"potion": lambda p: spooky.potion(p, "#FF5FA8"), "book": book, "ghost": ghost,
    "bat": lambda p: spooky.bat(p, "#F0803A"), "cat": spooky.head_of("black_cat"), "strawberry": things.strawberry, "witch": spooky.head_of("witch")}
ribbons = "cauldron strawberry"


def first(p): spooky.cauldron(p)
def second(p): spooky.crystal_ball(p, "#4FD88A")
def leads_on(p): spooky.crystal_ball(p)
def ripe(p): things.strawberry(p)


def rotten(p):
    things.strawberry(p, "#8A6AA8")
    for x in (96, 146): p.add(path(f"M{x - 9} 112l18 18m0 -18l-18 18"), "none", p.ink, 7)
    p.add(bow(120, 160, 36, -8), "none", p.ink, 6)


def tree(p, x, size, color="#140A34"):
    with p.at(x, 1130, size):
        for points, width in (([(0, 0), (14, -260), (-30, -520), (10, -900)], 110), ([(-10, -420), (90, -560), (120, -760)], 52),
            ([(100, -600), (200, -660), (230, -800)], 30), ([(-20, -560), (-110, -680), (-120, -860)], 44), ([(-90, -660), (-190, -720)], 26)):
            p.add(along(*points), "none", color, width)


def background(p):
    scenes.sky(p, "#140A40", "#3E1E86", "#6A3FB8", "#3FA86A")
    scenes.stars(p, 13, 90, 600)
    scenes.moon(p, 236, 470, 116)
    for x, y, size in ((1700, 470, 1.5), (330, 560, 1.2), (980, 120, 0.9)): scenes.cloud(p, x, y, size, "#B89AF0", 0.4)
    scenes.hills(p, 900, 200, ("#3A2480", "#24145A"), 8)
    for i in range(14): tree(p, 120 + i * 140, 0.42 + (i * 37 % 10) * 0.02, "#2A1866")
    p.glow(1000, 1000, 760, "#7BE03C", 0.4)
    p.add(path("M0 890Q1000 820 2000 890V1125H0Z"), ("#3A2480", "#120830"))
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip): tree(p, 40, 1.2); tree(p, 450, 0.7, "#1C0F46")
    for x, y, size, glow in ((1590, 800, 0.5, 1), (1860, 780, 0.6, 1)):
        p.glow(x + 120 * size, y + 120 * size, 200 * size, "#FFB04A", 0.6)
        with p.at(x, y, size): spooky.pumpkin(p)
    for x, y, size in ((300, 380, 0.4), (210, 560, 0.28), (1640, 560, 0.34)):
        with p.at(x, y, size): spooky.bat(p, "#5A34A8")


def place_cauldrons(p):
    """The witch's kitchen."""
    places.bricks(p, ("#4A348E", "#38257A", "#24145A"), 0, 640)
    with places.niche(p, 1000, 470, 380, 400, ("#1E1458", "#4A34A8", "#7A5AD0"), WOOD):
        scenes.moon(p, 1040, 250, 62)
        for x, y, size in ((860, 190, 0.3), (1030, 330, 0.22)):
            with p.at(x, y, size): spooky.bat(p, "#2A1866")
        for x in (840, 1150): tree(p, x, 0.6, "#1C0F46")
    for x, things_there in ((150, (spooky.potion, spooky.toadstool, lambda q: spooky.potion(q, "#FF6FB0"))), (1310, (lambda q: spooky.potion(q, "#5AC8FF"), spooky.candle, spooky.potion))):
        places.shelf(p, 400, x, x + 540)
        for i, thing in enumerate(things_there): placed(thing, x + 30 + i * 165, 228, 0.74)(p)
    for x, low in ((90, 150), (260, 110), (1740, 150), (1900, 110)):
        p.add(path(f"M{x} -10V{low}"), "none", "#1C0F46", 7)
        for turn in (-50, -20, 12, 42): things.leaf(p, x, low, 0.7, 90 + turn, "#58B83A")
    places.ground(p, 620, ("#5A42A8", "#3A2680", "#1E1050"))
    for x, y in ((340, 726), (670, 790), (1000, 818), (1330, 790), (1660, 726)): places.pool(p, x, y, 230, "#8AF04A", 0.5)
    places.edges(p)


def place_strawberries(p):
    """Her garden, where they grow on vines."""
    scenes.sky(p, "#1A0E4E", "#4A2A9E", "#7A4FC8", "#4AB070")
    scenes.stars(p, 17, 70, 460)
    scenes.moon(p, 1770, 150, 84)
    scenes.hills(p, 820, 160, ("#3A2480", "#24145A"), 4)
    places.fence(p, 760, ("#8A62B8", "#5A3A92", "#321C62"))
    places.ground(p, 930, ("#5AC83F", "#2F8A45", "#143E3E"))
    for x in (70, 1930): p.limb([(x, 1000), (x, 60)], 34, WOOD)
    for y, seed in ((196, 3), (486, 9)):
        places.vine(p, [(40, y + 30), (420, y - 6), (710, y + 14), (1000, y - 8), (1290, y + 14), (1580, y - 6), (1960, y + 30)], seed=seed)
    for x, y, size in ((1740, 890, 0.8), (1620, 970, 0.46)): placed(spooky.toadstool, x, y, size)(p)


def frame(p):
    """Crooked branches, with what grows and hangs on them."""
    def web(p):
        for turn in (0, 22, 45, 68, 90): p.add(path("M0 0H74"), "none", "#FFFFFF", 3, 0.8, (turn, 0, 0))
        for r in (30, 50, 68): p.add(path(f"M{r} 0Q{r * 0.62} {r * 0.62} 0 {r}"), "none", "#FFFFFF", 3, 0.8)
        with p.at(22, 18, 0.3): spooky.spider(p)
    def feet(p):
        things.leaf(p, 10, -20, 0.7, -80, "#58B83A")
        with p.at(-28, -62, 0.36): spooky.toadstool(p)
    slots.beams(p, ("#9A6AC8", "#6A3F9A", "#3A1E62"), 42, web, feet, numbers=True)


def company(p):
    """On the left: what she brews."""
    p.glow(214, 250, 180, "#A8F07A", 0.6)
    for x, size in ((150, 1.2), (280, 1.2), (215, 1.6)): spooky.flame(p, x, 498, size)
    with p.at(72, 214, 1.2): spooky.cauldron(p)
    for x, y, size in ((4, 404, 0.62), (282, 434, 0.46)):
        with p.at(x, y, size): spooky.pumpkin(p)
    p.ground(200, 552, 190)


def pedestal(p):
    """A stone in the clearing, with what she has spilled."""
    p.add(oval(220, 118, 214, 30), "#7BE03C", opacity=0.4)
    p.solid(rounded(18, (50, 30), (390, 30), (430, 146), (10, 146)), ("#8A7AC8", "#54449A", "#2A1E5E"), *((path(line), "#2A1E5E", 5) for line in ("M96 60L120 96L106 140", "M330 54L312 92L330 140")))
    p.solid(oval(220, 40, 172, 30), ("#B8A8F0", "#7A68C0", "#54449A"), line=5)
    p.add(blob((90, 44), (130, 26), (230, 32), (300, 26), (352, 44), (300, 58), (280, 92), (262, 58), (170, 60), (150, 78), (134, 56)), ("#C8FF7A", "#5FC83A"))


def sign(p):
    slots.posts(p, WOOD)
    with p.joined():
        p.solid(rounded(16, (70, 34), (690, 24), (710, 134), (60, 146)), WOOD, *((path(f"M60 {y}L720 {y - 8}"), "#5A2E1E", 4) for y in (72, 108)))
        for x in (98, 664): p.solid(circle(x, 84, 13), SILVER)


def witch_flies(p):
    """Past the moon, to the right."""
    p.glow(210, 150, 150, "#C8A0FF", 0.3)
    with p.joined():
        p.solid(blob((96, 214, 1), (20, 190), (4, 236, 1), (40, 236), (10, 266, 1), (60, 256), (104, 236, 1)), "#E8A84A")
        p.limb([(90, 222), (250, 200), (398, 176)], 13, WOOD)
        p.solid(blob((232, 120, 1), (170, 96), (70, 120, 1), (112, 148), (60, 176, 1), (130, 190), (228, 196, 1)), "#43207E")
        p.solid(blob((214, 118), (266, 122), (282, 190), (240, 210), (196, 204)), "#5A2EA0")
        p.limb([(248, 140), (292, 168), (318, 186)], 20, "#5A2EA0"); p.solid(circle(322, 186, 12), "#7ACB4A")
        p.limb([(236, 200), (268, 234), (252, 264)], 18, "#3FA83A"); p.solid(blob((240, 262), (262, 256), (292, 276, 1), (244, 280)), "#2A1A52")
    heads.draw(p, "witch", 262, 82, 0.62)


def front(p):
    p.solid(even(190, (190, 372), (112, 388, 1), (104, 414, 1), (190, 424)), "#5A2EA0", line=3)
    p.solid(rect(124, 336, 132, 20, 7), GOLD, line=3); p.solid(box(190, 346, 30, 28, 6), SILVER, line=3)


def figure(f):
    f.person("#5A2EA0", "#3FA83A", "#2A1A52", "#7ACB4A", front=front, hold=placed(spooky.potion, -42, -94, 0.36))
    f.head("witch", 0.94, 186)


def tile(p, figure):
    scenes.sky(p, "#3A1E86", "#6A3FC0", "#2FA85A")
    scenes.moon(p, 380, 120, 74)
    p.draw(figure.still("cheering"), 10, 32, 1.3)
    p.glow(256, 470, 260, "#7BE03C", 0.6)
    with p.at(96, 318, 1.34): spooky.cauldron(p)


def orb(p, color):
    """A crystal ball on its foot."""
    with p.joined():
        p.solid(rounded(12, (56, 150), (152, 150), (168, 188), (40, 188)), WOOD)
        p.solid(circle(104, 90, 80), color)
    p.shine(66, 52, 11, 22, 40)


def steam(p):
    for x, y, r in ((40, 60, 12), (206, 130, 8), (30, 250, 7), (200, 300, 13), (48, 420, 9), (210, 500, 7), (36, 600, 14), (196, 660, 10)):
        p.add(circle(x, y, r), "#A8F07A", opacity=0.25); p.add(circle(x - r * 0.3, y - r * 0.3, r * 0.3), "#FFFFFF", opacity=0.5)


slots.reels(globals(), ("#1E6A5E", "#16504E", "#103A42"), "#A8F07A", ("#D8B0FF", "#6A3F9A"), steam)
slots.lines(globals(), orb, ("#B88AFF", "#7A3FD0", "#3E1E86"), ("#4A3A78", "#2A1C54"))


charm = symbols["potion"]
