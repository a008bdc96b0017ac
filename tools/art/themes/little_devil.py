"""Little Devil: a cave of fire, and somebody who plays the violin there."""
import random

import places
import scenes
import slots
import spooky
import things
from bingo import Look
from kit import *

folder = "slots/little_devil"
look = Look("#C81E2E", "#FF8A2E", ink="#22061C", panel=("#3A0A1E", "#6A1424"), card=("#FFF0E0", "#F0C8A8"))
pictures = {f"place_{name}": PLACE for name in ("souls", "peppers", "devil")} | {"first": (240, 240), "second": (240, 240), "leads_on": (240, 240), "ripe": (240, 240),
    "rotten": (240, 240), "medal": (200, 200), "pedestal": (440, 146), "company": (400, 560), "frame": slots.SLICED} | slots.WHEEL
BONE = ("#FFF6E0", "#F0D8B0", "#B88A6A")
NIGHT = ("#6A4A9E", "#3E2468", "#1E0C3A")


def fire(p):
    """Somebody who likes to burn."""
    p.glow(120, 130, 116, "#FF8A2E", 0.7)
    p.solid(blob((124, 8, 1), (96, 62), (74, 84), (58, 60, 1), (26, 120), (40, 190), (120, 226), (200, 190), (216, 124), (184, 66, 1), (166, 92), (150, 50)), ("#FFD84A", "#FF8A1E", "#E8321E"),
        (blob((122, 96, 1), (86, 146), (80, 190), (120, 214), (160, 190), (156, 146)), ("#FFFBD0", "#FFE04A")))
    for side in (-1, 1): p.add(oval(120 + side * 20, 166, 8, 11), p.ink); p.add(circle(117 + side * 20, 161, 3), "#FFFFFF")
    p.add(bow(120, 186, 30, 7), "none", p.ink, 5)


def horn(p):
    """A headband with two horns."""
    p.add(path("M34 214Q120 96 206 214"), "none", p.ink, 34); p.add(path("M34 214Q120 96 206 214"), "none", ("#FF7A6A", "#C81E3A"), 19)
    p.both(lambda: p.solid(blob((24, 148, 1), (34, 84), (20, 22, 1), (92, 70), (76, 168, 1)), ("#FF9A7A", "#E8303A", "#8A0E2E"), *((path(f"M{28 + i * 3} {130 - i * 30}Q{52 + i * 3} {140 - i * 30} {82 - i * 5} {130 - i * 30}"), "#8A0E2E", 6) for i in range(3))), 120)


def jar(p, soul=True):
    """A soul that waits for better days."""
    if soul: p.glow(120, 140, 112, "#5FF0FF", 0.8)
    with p.joined():
        p.solid(rounded(40, (44, 66), (196, 66), (204, 222), (36, 222)), ("#C8F8FF", "#6AC8E8", "#2A6AA8"))
        p.solid(rect(56, 28, 128, 44, 12), ("#F0A05A", "#B0623A", "#6A2E2A"))
    if soul:
        p.solid(blob((120, 82), (78, 108), (72, 196, 1), (96, 182), (120, 204, 1), (144, 182), (168, 196, 1), (162, 108)), ("#FFFFFF", "#D8FFFF", "#7AE0F0"), line=4)
        for side in (-1, 1): p.add(oval(120 + side * 17, 128, 8, 12), p.ink)
        p.add(oval(120, 156, 8, 10), p.ink)
    p.add(path("M62 96V186"), "none", "#FFFFFF", 10, 0.7)


def cocktail(p):
    """Lava, shaken."""
    p.glow(110, 120, 110, "#FF8A2E", 0.6)
    with p.joined():
        p.limb([(150, 120), (196, 30)], 8, BONE)
        p.solid(blob((146, 44, 1), (184, 10), (232, 24, 1), (212, 62, 1)), ("#C86AF8", "#7A2EB8"), (path("M190 40L184 12M190 40L226 34"), "#E8B0FF", 5))
        p.solid(rounded(10, (34, 62), (176, 62), (158, 196), (52, 196)), ("#FFE9A0", "#FF8A1E", "#D82A1E"), (rect(20, 50, 180, 34), ("#FFFFFF", 0.0) if False else "#FFF0C8"))
        p.solid(rect(44, 196, 122, 26, 10), BONE)
    for x, y, r in ((80, 130, 10), (124, 156, 13), (104, 108, 7), (136, 118, 8)): p.add(circle(x, y, r), "#FFF6B0", opacity=0.8)
    p.add(path("M54 96L64 178"), "none", "#FFFFFF", 8, 0.6)


def contract(p):
    """Sign here."""
    with p.at(120, 120, 1, -8):
        with p.joined():
            p.solid(blob((-74, -92, 1), (74, -92, 1), (68, 0), (76, 92, 1), (-74, 92, 1), (-68, 0)), ("#FFF6DC", "#F0D4A0", "#C89A6A"))
            for y in (-94, 92): p.solid(rect(-90, y - 15, 180, 30, 15), ("#FFF6DC", "#E0B87A", "#A8744A"))
        for i, wide in enumerate((96, 110, 80, 104)): p.add(path(f"M-54 {-58 + i * 26}q10 -10 20 0" + "t20 0" * int(wide / 24)), "none", "#7A3A4A", 6)
        p.solid(star(30, 56, 36, 12, 0.84, 0.2), ("#FF6A5A", "#D0203A", "#7A0E28")); p.solid(star(30, 56, 19, 5, 0.5, 0.1), ("#FF9A8A", "#E8404A"), line=3)


def skull(p):
    with p.joined():
        p.both(lambda: p.solid(blob((36, 76, 1), (66, 50), (80, 8, 1), (106, 60), (74, 108, 1)), ("#FF7A6A", "#C81E3A", "#7A0E28")), 120)
        p.solid(blob((120, 40), (46, 66), (36, 136), (66, 172, 1), (74, 216, 1), (166, 216, 1), (174, 172, 1), (204, 136), (194, 66)), BONE)
    for side in (-1, 1): p.add(circle(120 + side * 38, 126, 26), p.ink); p.glow(120 + side * 38, 128, 24, "#FF8A2E", 1); p.add(circle(120 + side * 38, 130, 8), "#FFE98A")
    p.add(polygon((120, 146), (108, 170), (132, 170)), p.ink)
    for x in (96, 120, 144): p.add(path(f"M{x} 190V214"), "none", p.ink, 5)


def guitar(p):
    """Loud, and always in flames."""
    with p.at(120, 120, 1, 38):
        with p.joined():
            p.solid(rect(-10, -112, 20, 140, 5), ("#B8683E", "#7A3A34", "#3E1A2E"))
            p.solid(blob((-20, -118, 1), (0, -134), (20, -118, 1), (16, -92, 1), (-16, -92, 1)), BONE)
            p.solid(blob((-18, -4, 1), (18, -4, 1), (44, 50), (98, 110, 1), (50, 100), (0, 66, 1), (-50, 100), (-98, 110, 1), (-44, 50)), ("#FFC83A", "#F0501E", "#A8142E"), (blob((-10, 10), (10, 10), (22, 48), (0, 60), (-22, 48)), "#2A0A2E"))
        for x in (-5, 0, 5): p.add(path(f"M{x} -108V44"), "none", "#FFFFFF", 2)
        p.solid(rect(-16, 40, 32, 9, 4), SILVER, line=3)


def glasses(p):
    """Cool, where it is hot."""
    with p.joined():
        p.limb([(84, 118), (120, 106), (156, 118)], 13, GOLD)
        p.both(lambda: p.solid(blob((12, 110, 1), (20, 72, 1), (44, 88), (62, 46, 1), (80, 84), (112, 62, 1), (106, 140), (60, 178), (18, 152)), ("#FFD84A", "#F0681E", "#B01E2E")), 120)
    p.both(lambda: (p.solid(blob((30, 114), (60, 96), (92, 108), (88, 142), (58, 160), (32, 144)), ("#6A4A9E", "#1E0C3A"), line=4), p.add(path("M44 118L62 108"), "none", "#FFFFFF", 7, 0.8)), 120)


def peppers(p):
    for x, y, turn in ((10, 14, -24), (26, 4, 18)):
        with p.at(x + 100, y + 100, 0.86, turn): placed(spooky.pepper, -120, -120)(p)


symbols = {"flame": fire, "horn": horn, "jar": jar, "cocktail": cocktail, "contract": contract, "skull": skull, "guitar": guitar, "glasses": glasses, "trident": spooky.trident,
    "pepper": peppers, "devil": spooky.head_of("devil")}
ribbons = "jar pepper devil"


def first(p): jar(p)
def leads_on(p): jar(p, False); p.glow(120, 140, 100, "#FFE08A", 0.9); placed(things.key, 62, 82, 0.5)(p)
def ripe(p): spooky.pepper(p)


def rotten(p):
    """Not hot at all."""
    with p.joined():
        p.limb([(174, 64), (186, 36), (170, 20)], 14, "#4E9A3A")
        p.solid(blob((140, 66), (196, 56), (212, 104), (176, 166), (110, 206), (30, 210, 1), (92, 172), (120, 120)), ("#D8F0B0", "#8AC06A", "#3E7A4A"))
        p.solid(blob((130, 74), (170, 42), (212, 70), (190, 82), (172, 74), (152, 86)), "{go}")
    for x in (136, 166): p.add(path(f"M{x - 7} 112l14 14m0 -14l-14 14"), "none", p.ink, 5)
    p.add(bow(146, 152, 26, -6), "none", p.ink, 5)


def second(p):
    """A small volcano."""
    p.glow(120, 60, 100, "#FF8A2E", 0.8)
    for x, y, r in ((92, 30, 12), (146, 22, 14), (120, 8, 10), (170, 50, 8), (70, 54, 9)): p.solid(circle(x, y, r), ("#FFF08A", "#FF9A2A", "#E0381E"), line=4)
    p.solid(blob((8, 222, 1), (60, 140), (86, 64, 1), (154, 64, 1), (180, 140), (232, 222, 1)), ("#9A5A8E", "#5A2A5E", "#2A0E34"))
    p.solid(blob((86, 64, 1), (120, 76), (154, 64, 1), (164, 104), (150, 140), (140, 106), (126, 176), (108, 112), (94, 132), (80, 96)), ("#FFF08A", "#FF9A2A", "#E0381E"), line=5)


def medal(p):
    p.solid(circle(100, 100, 90), ("#FF9A6A", "#D8283A", "#7A0E28"), line=7)
    p.solid(circle(100, 100, 66), ("#7A0E28", "#B01E34"), line=5)
    with p.at(44, 42, 0.47): horn(p)


def wheel_rim(p):
    slots.wheel_rim(p, ("#FF9A6A", "#C81E3A", "#5A0A1E"), ("#3E2468", "#1E0C3A"))
    for i, (x, y) in enumerate(around(500, 500, 478, 8, math.pi / 8)):
        with p.at(x, y, 0.62, i * 45 + 22): p.solid(blob((-26, 12, 1), (-14, -24), (0, -70, 1), (14, -24), (26, 12, 1)), BONE)


def wheel_hub(p):
    p.solid(circle(110, 108, 98), ("#FF9A6A", "#C81E3A", "#5A0A1E")); p.solid(circle(110, 108, 78), NIGHT, line=5)
    with p.at(26, 20, 0.7): placed(spooky.head_of("devil"))(p)


ROCK = ("#5E2A4A", "#3A1434", "#1C081E")
LAVA = ("#FFF08A", "#FF9A2A", "#E0381E")


def background(p):
    """His cave: a kettle that never cools on the left, a fall of lava behind him on the right."""
    scenes.sky(p, "#1E0824", "#5A1030", "#C8302A", "#FF8A3A")
    p.glow(1000, 860, 1000, "#FFC04A", 0.8)
    scenes.hills(p, 760, 420, ("#6A1830", "#A82E26"), 4, True, 13); scenes.hills(p, 830, 240, ("#45102A", "#7A1E22"), 8, True, 17)
    for x, wide in ((1690, 70), (1800, 120)):                                            # what falls
        p.glow(x, 700, 330, "#FFA03A", 0.6)
        p.add(path(f"M{x - wide / 2} 240Q{x - wide * 0.4} 600 {x - wide * 0.8} 880H{x + wide * 0.8}Q{x + wide * 0.4} 600 {x + wide / 2} 240Z"), ("#B8241E", "#FF7A1E", "#FFE07A"))
        for i in range(4): p.add(path(f"M{x + (i - 1.5) * wide * 0.2} {280 + i * 40}Q{x + (i - 1.5) * wide * 0.24} 600 {x + (i - 1.5) * wide * 0.34} 860"), "none", "#FFF6B0", 7, 0.6)
    lake = path("M0 830Q500 800 1000 830T2000 822V1125H0Z")
    with p.inside(lake):
        p.add(rect(0, 790, 2000, 340), ("#D8401E", "#FF8A2A", "#FFD05A", "#FFD05A"))
        dice = random.Random(3)
        for _ in range(46): p.add(rect(dice.uniform(-60, 1960), dice.uniform(836, 960), dice.uniform(60, 220), 9, 5), dice.choice(("#FFFBD0", "#FFFBD0", "#B8241E")), opacity=0.6)
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            p.solid(blob((-40, -40, 1), (560, -40, 1), (440, 70), (350, 96), (250, 250), (150, 300), (100, 430), (70, 620), (46, 760), (60, 1170, 1), (-40, 1170, 1)), ROCK, line=8)
            for x, y, wide, long in ((460, 20, 70, 130), (350, 84, 60, 170), (570, -10, 64, 110), (700, -20, 60, 90), (232, 250, 44, 110)): p.solid(polygon((x - wide / 2, y), (x + wide / 2, y), (x, y + long)), ROCK, line=6)
    for x, y, size in ((66, 420, 1.0), (38, 560, 0.8), (150, 352, 0.7), (1968, 520, 0.9)):                  # who else is at home
        for side in (-1, 1):
            p.glow(x + side * 17 * size, y, 26 * size, "#FFB04A", 0.8)
            p.add(oval(x + side * 17 * size, y, 11 * size, 8 * size), "#FFE07A", turn=(side * 14, x + side * 17 * size, y)); p.add(oval(x + side * 16 * size, y, 3 * size, 7 * size), p.ink)


def company(p):
    """On the left: his kettle, which never cools."""
    p.glow(200, 440, 200, "#FFB04A", 0.9)
    p.solid(blob((4, 556, 1), (30, 492), (120, 466), (290, 466), (372, 496), (396, 556, 1)), ROCK, line=6)
    for x, size in ((104, 1.5), (296, 1.5), (154, 2.1), (246, 2.1), (200, 2.5)): spooky.flame(p, x, 476, size)
    with p.joined():
        p.solid(blob((36, 246, 1), (24, 330), (88, 448), (312, 448), (376, 330), (364, 246, 1)), ("#8A8AB0", "#4A4678", "#221C48"), (oval(110, 330, 22, 56), [("#FFFFFF", 0.35), ("#FFFFFF", 0)]))
        p.solid(rect(14, 222, 372, 46, 22), ("#A8A8D0", "#5E5A92", "#2E2858"))
    for x, y, r in ((90, 216, 36), (160, 196, 48), (240, 198, 46), (312, 216, 34), (200, 168, 30)): p.solid(circle(x, y, r), ("#FFF08A", "#FF9A2A", "#E0381E"))
    p.add(rect(30, 222, 340, 20, 10), ("#FF9A2A", "#5E5A92"))
    with p.at(140, 284, 0.5): skull(p)


def pedestal(p):
    """A rock in the lava."""
    p.add(oval(220, 122, 214, 30), LAVA)
    p.solid(rounded(14, (46, 34), (130, 14), (312, 12), (396, 36), (430, 146), (10, 146)), ROCK, line=6)
    p.add(oval(220, 40, 160, 20), "#FF9A5A", opacity=0.3)
    for line in ("M90 60L120 92L104 140", "M330 56L300 96L322 140", "M210 74L226 104L206 142"): p.add(path(line), "none", "#E0381E", 12); p.add(path(line), "none", "#FFE07A", 5)


def place_souls(p):
    """His cellar, where he keeps what he has won."""
    places.bricks(p, ("#4A2E78", "#33205E", "#1E0E3E"), 0, 640, 92, 220)
    for x in (420, 1000, 1580):
        with places.niche(p, x, 430, 330, 330, ("#FFF0A0", "#FFB02E", "#E8402A"), ("#8A5AB8", "#3E1E68")):
            for dx, size in ((-98, 1.2), (98, 1.2), (0, 1.9)): spooky.flame(p, x + dx, 406, size)
    for x in (180, 700, 1300, 1820):
        with p.at(x - 60, 210, 0.5): skull(p)
    places.ground(p, 600, ("#6A3A8A", "#3E1E5E", "#180A2E"))
    for x, y in ((340, 726), (670, 790), (1000, 818), (1330, 790), (1660, 726)): places.pool(p, x, y, 230, "#5FF0FF", 0.7)
    places.edges(p)


def place_peppers(p):
    """What grows where it is hot."""
    scenes.sky(p, "#1E0C3A", "#4A1E6E", "#C8303A", "#FFA03A")
    p.glow(1000, 860, 760, "#FFE07A", 0.6)
    scenes.hills(p, 820, 330, ("#5A1E5E", "#8A2032"), 6, True, 13)
    places.ground(p, 900, ("#5E2A5A", "#3A1434", "#1C081E"))
    for x in (300, 760, 1250, 1710): spooky.flame(p, x, 910, 1.5)
    for x in (66, 1934): p.limb([(x, 1000), (x + 20, 520), (x, 40)], 40, ("#8A5A9E", "#4A2468", "#1E0C3A"))
    for y, seed in ((196, 4), (486, 8)):
        places.vine(p, [(40, y + 30), (420, y - 6), (710, y + 14), (1000, y - 8), (1290, y + 14), (1580, y - 6), (1960, y + 30)], 17, "#3E8A4A", "#7AD85A", 88, seed)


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
    slots.beams(p, ("#FF8A5A", "#C8283A", "#5A0A1E"), 42, horn, fire, numbers=True)


def sign(p):
    slots.posts(p, ("#FF8A5A", "#C8283A", "#5A0A1E"))
    with p.joined():
        for flip in (False, True):
            with p.at(380, 0, flip=flip): p.solid(blob((270, 60, 1), (330, 40), (352, -6, 1), (372, 60), (320, 112, 1)), ("#FFF0D0", "#E8C08A", "#A8683A"))
        p.solid(rounded(26, (80, 30), (680, 30), (650, 140), (110, 140)), look.head)


def figure(f):
    with f.part("tail", (230, 390)) as p:
        p.limb([(230, 392), (306, 404), (330, 340)], 12, "#C81E2E")
        p.solid(polygon((330, 300), (352, 346), (330, 338), (308, 346)), "#C81E2E")
    with f.part("cape", (190, 270)) as p: p.solid(even(190, (190, 256), (118, 272), (76, 350), (66, 412, 1), (100, 400), (128, 416, 1), (160, 400), (190, 414, 1)), ("#7A3AB8", "#4A1E7E", "#2A0E4E"))
    def front(p):
        p.solid(even(190, (190, 306), (156, 318), (154, 372), (190, 386)), "#FF8A6A", line=0)
        for side in (-1, 1): p.solid(polygon((190, 288), (190 + side * 50, 250), (190 + side * 62, 274), (190 + side * 24, 304)), ("#7A3AB8", "#4A1E7E"), line=3)
        p.solid(circle(190, 292, 15), GOLD, line=3)
    f.person("#E8303A", "#8E1230", "#5A0E2C", "#E8303A",
        front=front, hold=placed(spooky.trident, -134, -170, 0.9))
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


def embers(p):
    """Cracks, in which it still glows."""
    p.add(rect(0, 470, 240, 250), [("#FF5A1E", 0), ("#FF5A1E", 0.4)])
    for line in ("M18 720L40 660L26 600L38 556", "M224 720L202 676L218 622"): p.add(path(line), "none", "#A8201E", 10, 0.7); p.add(path(line), "none", "#FF9A3A", 4, 0.8)


slots.reels(globals(), ("#3E2450", "#2C163C", "#240E22"), "#9A6AC0", ("#FFC88A", "#C8483A"), embers)
slots.lines(globals(), crest, ("#FF6A5A", "#D0203A", "#7A0E28"), ("#6A2A3A", "#3A1020"))


charm = symbols["trident"]
