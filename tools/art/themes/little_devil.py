"""Little Devil: a cave of fire, and somebody who plays the violin there."""
import places
import scenes
import slots
import spooky
import things
from bingo import Look
from kit import *
from letters import word

folder, tile_name = "slots/dodedevodo", "little_devil"
look = Look("#C81E2E", "#FF8A2E", ink="#22061C", panel=("#3A0A1E", "#6A1424"), card=("#FFF0E0", "#F0C8A8"))
pictures = {f"place_{name}": (2000, 1125) for name in ("cauldrons", "strawberries", "devil")} | {"cauldron": (240, 240), "frame": slots.SLICED}
symbols = {name: getattr(spooky, name) for name in "pepper horn torch drum bat violin trident".split()} | {
    "cauldron": lambda p: spooky.cauldron(p, "#FF7A2E"), "bat": lambda p: spooky.bat(p, "#D8384E"), "dice": lambda p: things.dice(p, "{stop}",
        "#FFFFFF"), "strawberry": things.strawberry, "devil": spooky.head_of("devil")}


def background(p):
    scenes.sky(p, "#2A0820", "#8E1428", "#F0502A", "#FFB04A")
    p.glow(1000, 900, 900, "#FFD04A", 0.7)
    scenes.hills(p, 780, 420, ("#7A1428", "#B8301E"), 4, True, 13); scenes.hills(p, 900, 260, ("#4A0C22", "#7A1A1E"), 8, True, 17)
    lava = path("M0 960Q500 900 1000 960T2000 950V1125H0Z")
    with p.inside(lava):
        p.add(rect(0, 880, 2000, 250), ("#FFE04A", "#FF8A1E", "#D8301E"))
        for x, y, w in ((560, 1000, 260), (1040, 975, 200), (1420, 1020, 300), (860, 1060, 240)): p.add(rect(x, y, w, 12, 6), "#FFF3A0", opacity=0.7)
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            p.add(blob((-40, -40, 1), (520, -40, 1), (420, 90), (330, 110), (300, 330), (210, 420), (240, 640), (150, 800), (230, 1170, 1), (-40, 1170, 1)),
                ("#3A0C26", "#22061C"))
            for x in (380, 470, 590, 700): p.add(polygon((x, -10), (x + 74, -10), (x + 34, 130 - x * 0.08)), "#3A0C26")
            for x, y, size in ((110, 330, 1.5), (80, 760, 1.8)):
                p.glow(x, y, 260, "#FFA03A", 0.5)
                placed(spooky.torch, x - 120 * size * 0.7, y - 90 * size, size * 0.7)(p)


def cauldron(p): spooky.cauldron(p, "#FF7A2E")


def place_cauldrons(p):
    """His kitchen, heated from below."""
    places.bricks(p, ("#8E2430", "#6A1428", "#3A0A1E"), 0, 640, 92, 220)
    for x in (420, 1000, 1580):
        with places.niche(p, x, 460, 300, 340, ("#FFF0A0", "#FFB02E", "#E8402A"), ("#6A2A3A", "#3A0C26")):
            for dx, size in ((-88, 1.2), (88, 1.2), (0, 1.9)): spooky.flame(p, x + dx, 436, size)
    for x in (180, 700, 1300, 1820):
        p.glow(x, 260, 210, "#FFA03A", 0.5)
        placed(spooky.torch, x - 84, 170, 0.7)(p)
    places.ground(p, 620, ("#A83A2A", "#6A1424", "#2A0818"))
    for x, y in ((340, 726), (670, 790), (1000, 818), (1330, 790), (1660, 726)): places.pool(p, x, y, 230, "#FFB04A", 0.7)
    places.edges(p)


def place_strawberries(p):
    """What grows where it is hot."""
    scenes.sky(p, "#3A0A1E", "#A8202E", "#F0702A", "#FFC04A")
    p.glow(1000, 860, 760, "#FFE07A", 0.6)
    scenes.hills(p, 820, 330, ("#7A1428", "#A8301E"), 6, True, 13)
    places.ground(p, 900, ("#8E2A2A", "#5A1020", "#22061C"))
    for x in (300, 760, 1250, 1710): spooky.flame(p, x, 910, 1.5)
    for x in (66, 1934): p.limb([(x, 1000), (x + 20, 520), (x, 40)], 40, ("#7A3A4A", "#4A1428", "#2A0818"))
    for y, seed in ((196, 4), (486, 8)):
        places.vine(p, [(40, y + 30), (420, y - 6), (710, y + 14), (1000, y - 8), (1290, y + 14), (1580, y - 6), (1960, y + 30)], 17, "#6A1A2E", "#FF8A2E", 88, seed)
    for x, y, size in ((1690, 880, 0.8), (1560, 950, 0.5)): placed(spooky.pepper, x, y, size)(p)


def place_devil(p):
    """A stage for whoever likes to play with him."""
    places.planks(p, ("#7A1228", "#A81E2E", "#5A0E24"), 16)
    p.rays(1000, 330, 1300, "#FFB04A", 0.5, 18)
    scenes.stage(p, 820, "#8E1A2A")
    scenes.curtain(p, "#C81E3A", 0.16, 0.5)
    scenes.bulbs(p, (240, 20), (1760, 20), 50, 21, ("#FFE9A8", "#FF8A5A"))
    for x in (330, 1670): spooky.flame(p, x, 880, 2.2)
    p.solid(rounded(30, (420, 690), (1580, 690), (1640, 930), (360, 930)), ("#E8303A", "#A8142E", "#5A0A1E"), line=9)
    p.add(path("M424 706H1576"), "none", GOLD, 14)


def frame(p):
    """Hot iron; it burns at the corners."""
    def horn(p): p.solid(blob((-24, 24, 1), (-22, -14), (14, -24), (70, -10, 1), (28, 4), (14, 28, 1)), ("#FFF0D0", "#E8C08A", "#A8683A"), line=6)
    def fire(p):
        for x, y, size in ((-4, -10, 0.9), (32, 2, 0.6)): spooky.flame(p, x, y, size)
    slots.beams(p, ("#FF8A5A", "#C8283A", "#5A0A1E"), 42, horn, fire)


def sign(p):
    with p.joined():
        for flip in (False, True):
            with p.at(380, 0, flip=flip): p.solid(blob((270, 60, 1), (330, 40), (352, -6, 1), (372, 60), (320, 112, 1)), ("#FFF0D0", "#E8C08A", "#A8683A"))
        p.solid(rounded(26, (80, 30), (680, 30), (650, 140), (110, 140)), look.head)
    word(p, "LITTLE DEVIL", 380, 86, 56, ("#FFF6B0", "#FFB02E", "#F0502A"), 24, 7, 500)


def figure(f):
    with f.part("tail", (230, 390)) as p:
        p.limb([(230, 392), (306, 404), (330, 340)], 12, "#C81E2E")
        p.solid(polygon((330, 300), (352, 346), (330, 338), (308, 346)), "#C81E2E")
    f.person("#E8303A", "#8E1230", "#5A0E2C", "#E8303A",
        front=lambda p: p.solid(even(190, (190, 300), (152, 312), (150, 372), (190, 386)), "#FF8A6A", line=0), hold=placed(spooky.trident, -134, -170, 0.9))
    f.head("devil", 1.14, 166)


def tile(p, figure):
    scenes.sky(p, "#FFB04A", "#E8402A", "#6A0E24")
    p.rays(256, 260, 440, "#FFF0A0", 0.6)
    p.draw(figure.still("cheering"), -17, 36, 1.44)
    for x, size in ((30, 1.3), (480, 1.5), (140, 0.8), (390, 0.9)): spooky.flame(p, x, 480, size)


def crest(p, color):
    with p.joined():
        for flip in (False, True):
            with p.at(104, 0, flip=flip): p.solid(blob((34, 44, 1), (62, 36), (74, 4, 1), (92, 44), (64, 70, 1)), ("#FFF0D0", "#E8C08A", "#A8683A"))
        p.solid(blob((104, 26), (176, 36), (184, 110), (104, 188, 1), (24, 110), (32, 36)), color)


slots.lines(globals(), crest, ("#FF6A5A", "#D0203A", "#7A0E28"), ("#6A2A3A", "#3A1020"))


charm = symbols["trident"]
