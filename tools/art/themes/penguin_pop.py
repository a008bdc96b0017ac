"""Penguin Pop: a party at the end of the world, with northern lights and far too many balloons."""
import random

import goods
import heads
import places
import scenes
import slots
import spooky
from bingo import Look
from kit import *

folder = "slots/penguin_pop"
look = Look("#2F6FD0", "{stop}", ink="#0E1E4E", frame=("#FFFFFF", "#A8DCF8", "#4A8AD0"), stud=("#FFFFFF", "#FF9AC0", "#E0407A"), card=("#FFFFFF", "#CDE8FA"), panel=("#123A7A", "#1E5AB0"))
pictures = {"flyer": (200, 200), "pedestal": (440, 140), "company": (400, 560), "basket_1": (240, 340), "basket_2": (240, 340), "basket_3": (240, 340), "basket_4": (240, 340), "ramp": (760, 560), "thrower": (240, 260), "beam": (260, 150), "ice_block": (240, 240), "cold": (240, 240), "frame": slots.SLICED, "fridge_door": (1000, 1125), "fisher": (330, 340), "cloud": (420, 180),
    "place_fridge": PLACE, "place_launch": PLACE}
ICE = ("#FFFFFF", "#BFE8FA", "#6FB4E8")


def floe(p, y, seed, colors=ICE, high=60):
    dice = random.Random(seed)
    points = [(-40, y + 400)]
    for i in range(13): points.append((i * 170 - 20, y - dice.uniform(0, high) * (i % 2)))
    p.add(polygon(*points, (2060, y + 400)), colors)


def background(p):
    scenes.sky(p, "#0E1E5E", "#1E4AA0", "#4AA0E0", "#BFE8FA")
    scenes.stars(p, 8, 80, 420)
    for i, (color, y) in enumerate((("#5FF0C0", 180), ("#8AB0FF", 250), ("#C88AF8", 130))):
        p.add(path(f"M-40 {y + 160}C400 {y - 120} 700 {y + 220} 1100 {y}S1800 {y - 60} 2060 {y + 120}V{y + 260}C1700 {y + 60} 1300 {y + 240} 1000 {y + 180}S300 {y + 60} -40 {y + 300}Z"),
            [(color, 0), (color, 0.4), (color, 0)])
    scenes.hills(p, 800, 300, ("#FFFFFF", "#A8D4F4", "#6FA8E0"), 5, sharp=True, count=8)
    floe(p, 850, 2, ("#D8F2FF", "#8AC4F0"))
    floe(p, 960, 4, ("#FFFFFF", "#C8EAFC", "#8AC4F0"), 40)
    for x, y, size, color in ((1800, 480, 0.5, "{go}"), (1900, 640, 0.4, "#C88AF8"), (1690, 650, 0.36, "{amber}")):
        balloon(p, x, y, size, color)
    for x, y, size in ((60, 812, 0.5), (130, 820, 0.42), (196, 808, 0.5), (1840, 806, 0.5), (1910, 820, 0.42), (1976, 808, 0.48)):      # the others
        with p.at(x, y, size): bird(p, ((-60, -40 if x % 4 else 24), (60, 24 if x % 4 else -40)))
    for x, low, size in ((380, 880, 0.4), (1650, 880, 0.5)):
        with p.at(x - 120 * size, low - 200 * size, size): igloo(p)


def balloon(p, x, y, size, color):
    with p.at(x, y, size):
        p.add(path("M0 100Q20 180 -6 260"), "none", "#FFFFFF", 5, 0.8)
        with p.joined():
            p.solid(blob((0, 100), (-62, 40), (-70, -30), (0, -90), (70, -30), (62, 40)), color)
            p.solid(polygon((-12, 112), (0, 96), (12, 112)), color)
        p.shine(-30, -34, 12, 26, 30)


def fish(p):
    with p.joined():
        p.solid(blob((168, 118, 1), (226, 70, 1), (214, 120), (226, 170, 1)), ("#8AE0FF", "#2FA8F0", "#1A5EB0"))
        p.solid(blob((18, 122), (60, 62), (130, 60), (186, 118), (130, 178), (60, 180)), ("#B8F0FF", "#3FB4F8", "#1A5EB0"), (oval(100, 168, 90, 40), "#FFFFFF"))
        p.solid(blob((88, 66, 1), (112, 30), (146, 74, 1)), ("#8AE0FF", "#2FA8F0"))
    p.add(circle(62, 108, 16), "#FFFFFF"); p.add(circle(60, 110, 10), p.ink); p.add(circle(57, 106, 4), "#FFFFFF")
    p.add(bow(36, 136, 26, 8), "none", p.ink, 5)
    for x, y in ((108, 104), (132, 118), (108, 132)): p.add(bow(x, y, 20, -8), "none", "#FFFFFF", 4, turn=(90, x, y))


def snowflake(p):
    p.glow(120, 120, 110, "#FFFFFF", 0.5)
    with p.joined():
        for i in range(6):
            with p.at(120, 120, 1, i * 60):
                p.limb([(0, 0), (0, -100)], 16, ICE)
                for side in (-1, 1): p.limb([(0, -56), (side * 28, -82)], 13, ICE)
    p.solid(circle(120, 120, 20), ("#FFFFFF", "#6FB4E8"), line=5)


def mitten(p):
    with p.joined():
        p.solid(blob((64, 178, 1), (56, 84), (92, 22), (160, 30), (186, 92), (178, 178, 1)), "{stop}", *((rect(0, y, 240, 13), "#FFFFFF") for y in (78, 104)))
        p.solid(blob((66, 150), (26, 132), (20, 88), (54, 84), (80, 116)), "{stop}")
        p.solid(rect(50, 170, 142, 50, 22), ("#FFFFFF", "#E8F4FF", "#B8D4F0"))


def scarf(p):
    with p.joined():
        for x, turn in ((148, -12), (108, 10)):
            with p.at(x, 120, 1, turn):
                p.solid(rect(-26, 0, 52, 96, 8), "{go}", *((rect(-30, y, 60, 12), "#FFFFFF") for y in (22, 54)))
                for i in range(4): p.limb([(-18 + i * 12, 96), (-18 + i * 12, 112)], 7, "{go}")
        p.solid(blob((28, 92), (60, 48), (120, 40), (182, 48), (214, 92), (182, 138), (120, 148), (60, 138)), "{go}",
            *((path(f"M{x} 30Q{x + 18} 92 {x} 160"), "#FFFFFF", 13) for x in (62, 112, 162)))


def igloo(p):
    with p.joined():
        p.solid(path("M14 196C14 42 226 42 226 196Z"), ICE, *((path(f"M10 {y}H230"), "#6FA8E0", 5) for y in (126, 162)),
            *((path(f"M{x} {y}V{y + 36}"), "#6FA8E0", 5) for x, y in ((80, 126), (160, 126), (50, 162), (190, 162), (120, 90))))
        p.solid(path("M78 200V168C78 112 162 112 162 168V200Z"), ICE)
        p.solid(path("M94 200V170C94 134 146 134 146 170V200Z"), ("#1E4AA0", "#0E1E5E"), line=4)


def fridge(p):
    with p.joined():
        p.solid(rect(50, 14, 140, 206, 22), ("#FFFFFF", "#BFE4FA", "#6FA8E0"), (rect(40, 84, 160, 7), "#2F6FD0"))
        for y in (52, 112): p.solid(rect(68, y, 12, 30, 6), SILVER, line=3)
    for x, y, c in ((134, 50, "{stop}"), (156, 140, "{gold}"), (120, 168, "{go}")): p.solid(heart(x, y, 15), c, line=3)


def launcher(p):
    """A penguin in a catapult."""
    with p.joined():
        p.solid(rounded(10, (30, 186), (210, 186), (190, 222), (50, 222)), WOOD)
        p.limb([(60, 190), (186, 110)], 18, WOOD)
        for x in (64, 176): p.solid(circle(x, 212, 19), GOLD)
    with p.at(150, 84, 0.66, 24): heads.head(p, "penguin"); heads.eyes(p, "penguin")


def party(p):
    for x, y, size, color in ((72, 96, 0.62, "{sky}"), (170, 92, 0.62, "{gold}"), (120, 74, 0.72, "{stop}")): balloon(p, x, y, size, color)


def bird(p, arms=((-60, 20), (60, 20))):
    """A whole penguin around 0, 0."""
    with p.joined():
        for side, (x, y) in zip((-1, 1), arms): p.limb([(side * 34, -6), (x, y)], 24, "#2A3E7E")
        for side in (-1, 1): p.solid(oval(side * 24, 78, 26, 12), "{amber}")
        p.solid(even(0, (0, -40), (-46, -20), (-54, 40), (-30, 74), (0, 78)), "#2A3E7E", (oval(0, 34, 36, 48), "#FFFFFF"))
    with p.at(0, -46, 0.58): heads.head(p, "penguin"); heads.eyes(p, "penguin")


def flyer(p):
    with p.at(100, 112, 0.94): bird(p, ((-74, -50), (74, -50)))


def basket_below(color, rim):
    """Each hangs from balloons of one colour."""
    def draw(p):
        for x, y in ((70, 80), (170, 80), (120, 58)): balloon(p, x, y, 0.66, color)
        for x in (66, 174): p.add(path(f"M120 170L{x} 250"), "none", "#FFFFFF", 5)
        with p.joined():
            p.solid(rounded(16, (44, 244), (196, 244), (176, 326), (64, 326)), ("#E8B070", "#B8743A", "#7A4624"),
                *((path(f"M{x} 240V330"), "#7A4624", 5) for x in (80, 120, 160)), (path("M40 286H200"), "#7A4624", 5))
            p.solid(rect(34, 232, 172, 26, 13), rim)
    return draw


basket_1, basket_2 = basket_below("{stop}", "{gold}"), basket_below("{go}", "{stop}")
basket_3, basket_4 = basket_below("{gold}", "{sky}"), basket_below("#B07AF8", "{go}")


def white_bear(p):
    """Sits at the catapult, around 0, 0."""
    with p.joined():
        p.solid(even(0, (0, -20), (-56, 10), (-62, 90), (0, 110)), ("#FFFFFF", "#E4F2FC", "#A8C8E4"))
        p.limb([(30, 20), (72, 34), (104, 12)], 30, ("#FFFFFF", "#E4F2FC", "#A8C8E4"))
        for x in (-36, 36): p.solid(circle(x, -84, 17), ("#FFFFFF", "#E4F2FC", "#A8C8E4"), (circle(x, -82, 8), "#F0A8B8"))
        p.solid(oval(0, -44, 56, 50), ("#FFFFFF", "#E4F2FC", "#A8C8E4"))
    p.solid(oval(6, -26, 25, 18), "#FFFFFF", line=3, rim=0.4)
    p.add(oval(6, -35, 10, 7), p.ink)
    for x in (-18, 28): p.add(circle(x, -54, 6.5), p.ink); p.add(circle(x - 2, -56, 2.4), "#FFFFFF")
    p.add(bow(6, -20, 18, 5), "none", p.ink, 4)


def ramp(p):
    """A hill of snow, from which they are thrown."""
    p.solid(blob((-20, 560, 1), (-20, 230, 1), (120, 214), (400, 210), (560, 160, 1), (610, 250), (670, 420), (750, 560, 1)), ("#FFFFFF", "#D8F0FC", "#6FAEE8"),
        *((path(f"M{x} {y}q40 -12 90 0"), "#8AC4F0", 7) for x, y in ((60, 330), (240, 400), (420, 380), (150, 480), (480, 500))))


def thrower(p):
    with p.at(104, 128): white_bear(p)


def beam(p):
    """Of the catapult; it turns on the wheel below it."""
    with p.joined():
        p.solid(rounded(12, (10, 88), (240, 4), (254, 38), (26, 128)), WOOD)
        p.solid(circle(76, 120, 28), GOLD)


def ice_block(p):
    """He is seen through it."""
    block = rect(18, 12, 204, 216, 26)
    p.add(block, "none", p.ink, 14)
    p.add(block, ("#E8F8FF", "#A8DCF8", "#5A9EDC"))
    with p.at(120, 132, 0.92): bird(p)
    p.add(block, [("#FFFFFF", 0.5), ("#BFE8FA", 0.3), ("#4A94D8", 0.55)])
    with p.inside(block):
        for x, wide in ((50, 44), (118, 16)): p.add(polygon((x, 0), (x + wide, 0), (x + wide - 90, 240), (x - 90, 240)), "#FFFFFF", opacity=0.4)
    p.add(rect(24, 18, 192, 204, 21), "none", "#FFFFFF", 6, 0.7)


def cold(p):
    with p.at(120, 128, 1.12): bird(p, ((-84, -40), (84, -40)))


SEAL = ("#D8E4F8", "#8A9EC8", "#4A5A92")


def seal_face(p, x, y, size):
    with p.at(x, y, size):
        p.solid(oval(0, 18, 46, 34), "#FFFFFF", line=3, rim=0.4)
        p.add(oval(0, 2, 17, 12), p.ink)
        for s in (-1, 1):
            p.add(circle(s * 40, -22, 15), p.ink); p.add(circle(s * 40 - 5, -27, 5), "#FFFFFF")
            for dy in (12, 26): p.add(path(f"M{s * 30} {dy}L{s * 74} {dy - 8 + (dy - 12)}"), "none", p.ink, 4)
            p.add(bow(s * 12, 20, 24, 7), "none", p.ink, 5)


def owl(p):
    """Has knitted the hat herself."""
    with p.at(0, 22, 0.92): heads.draw(p, "snowy_owl", 130, 126)
    with p.joined():
        p.solid(path("M52 92Q56 16 120 16Q184 16 188 92Z"), "{stop}", *((path(f"M{x} 84L{x + 14} 58L{x + 28} 84"), "#FFFFFF", 8) for x in range(44, 200, 28)))
        p.solid(rect(40, 78, 160, 30, 15), ("#FFFFFF", "#E8F4FF", "#B8D4F0"))
        p.solid(circle(120, 16, 20), ("#FFFFFF", "#E8F4FF", "#B8D4F0"))


def bear(p):
    """With something warm for his ears."""
    heads.draw(p, "white_bear")
    p.add(path("M34 92Q44 22 120 22Q196 22 206 92"), "none", p.ink, 26); p.add(path("M34 92Q44 22 120 22Q196 22 206 92"), "none", "#8A4FE0", 13)
    for x in (34, 206): p.solid(circle(x, 104, 31), ("#D8B0FF", "#9A5AF0", "#5A2AA8"))


def seal(p):
    """With a ball on its nose, what else."""
    with p.joined():
        p.both(lambda: p.solid(blob((40, 168, 1), (90, 176), (112, 226, 1), (50, 214)), SEAL), 120)
        p.solid(blob((120, 66), (62, 84), (44, 140), (54, 224, 1), (186, 224, 1), (196, 140), (178, 84)), SEAL)
    seal_face(p, 120, 134, 1.0)
    p.solid(circle(120, 40, 34), "#FFFFFF", *((slice(120, 40, 40, i / 6, (i + 1) / 6), c) for i, c in ((0, "{stop}"), (2, "{gold}"), (4, "{sky}"))))


symbols = {"fish": fish, "snowflake": snowflake, "mitten": mitten, "scarf": scarf, "igloo": igloo, "owl": owl, "seal": seal,
    "bear": bear, "penguin": spooky.head_of("penguin"), "fridge": fridge, "launcher": launcher, "balloon": party}
ribbons = "fridge launcher balloon"


def place_fridge(p):
    """Inside, with the light on."""
    p.add(rect(0, 0, 2000, 1125), ("#F4FCFF", "#C8ECFC", "#8AC8EC"))
    p.glow(1000, 60, 900, "#FFFFFF", 0.9)
    for x, colors in ((p.left, ("#6FB4E8", "#D8F2FF")), (1880, ("#D8F2FF", "#6FB4E8"))): p.add(rect(x, 0, 120 - p.left, 1125), p.light(*colors, across=True))
    for i in range(9): p.add(rect(700 + i * 70, 34, 40, 20, 10), "#8AC8EC")
    for y in (470, 800):
        for i in range(40): p.add(rect(126 + i * 44, y + 24, 9, 26 + (i * 37) % 44, 4), "#FFFFFF", opacity=0.8)     # icicles
        places.shelf(p, y, 110, 1890, [("#FFFFFF", 0.95), ("#A8DCF8", 0.9), ("#6FB4E8", 0.95)], brackets=False)
    for x, y, size, thing in ((20, 620, 0.72, fish), (1800, 610, 0.72, fish), (16, 300, 0.7, snowflake), (1816, 290, 0.7, snowflake)): placed(thing, x, y, size)(p)
    floe(p, 1000, 6, ("#FFFFFF", "#D8F2FF", "#8AC4F0"), 50)


def fridge_door(p):
    """One half of what closes it."""
    p.solid(rect(8, 8, 984, 1109, 60), ("#FFFFFF", "#BFE4FA", "#6FA8E0"), (rect(0, 560, 1000, 14), "#4A8AD0"), line=9)
    p.solid(rect(70, 380, 44, 360, 20), SILVER)
    for x, y, color, r in ((420, 300, "{stop}", 70), (650, 420, "{gold}", 56), (560, 760, "{go}", 60)): p.solid(heart(x, y, r), color)
    with p.at(640, 620, 1.1): bird(p)


def seal_pup(p, x, y, size, flip=False):
    """Lies on the ice and looks on."""
    with p.at(x, y, size, flip=flip):
        with p.joined():
            p.solid(blob((-96, 40, 1), (-110, 8), (-60, 14), (0, -30), (60, -20), (84, 40, 1)), SEAL)
            p.solid(circle(62, -22, 40), SEAL)
        seal_face(p, 66, -18, 0.5)


def place_launch(p):
    """The whole colony looks on from its floes."""
    scenes.sky(p, "#1E5AC8", "#5AB4F4", "#D8F6FF")
    p.rays(1400, 300, 1300, "#FFFFFF", 0.3, 14); p.glow(1400, 240, 460, "#FFFFFF", 0.8)
    for x, y, size in ((260, 250, 1.5), (1010, 200, 1.2), (1700, 300, 1.8)): scenes.cloud(p, x, y, size, opacity=0.95)
    scenes.hills(p, 780, 300, ("#FFFFFF", "#B8E0F8", "#7FB4E8"), 9, sharp=True, count=11)
    p.add(rect(0, 770, 2000, 355), ("#4AB0E8", "#1E6AC0", "#123A8A"))
    dice = random.Random(3)
    for i in range(50): p.add(rect(p.left + (i * 277) % 2580, 800 + (i * 53) % 300, 110, 5, 2), "#FFFFFF", opacity=0.5)
    for x, y, wide in ((860, 812, 200), (1250, 836, 250), (1640, 816, 210), (2060, 840, 190), (-160, 830, 180)):
        with p.at(x, y):
            p.solid(rounded(14, (-wide, 0), (wide, 0), (wide - 40, 44), (40 - wide, 44)), ("#FFFFFF", "#BFE8FA", "#5AA4E4"), line=6)
            for i in range(int(wide / 42)):
                at = (i + 0.5) * 84 - wide
                if i % 4 == 2: seal_pup(p, at, -26, 0.62, dice.random() < 0.5)
                else:
                    up = dice.choice((-1, 1)) * 30
                    with p.at(at, -40 - dice.uniform(0, 6), 0.46): bird(p, ((-58, -50 if i % 3 else 30), (58, up)))


def fisher(p):
    """Below his balloons, with a fish on the line."""
    p.limb([(150, 222), (268, 150)], 8, WOOD, 4)
    p.add(path("M268 150V262"), "none", "#FFFFFF", 3)
    with p.at(232, 250, 0.34): fish(p)
    with p.at(120, 212, 0.66): bird(p, ((-54, 30), (58, -10)))
    basket_1(p)


def cloud(p): scenes.cloud(p, 200, 100, 1.5, opacity=0.95)


def frame(p):
    """Ice, and snow on top of it."""
    def snow(p):
        p.solid(blob((-30, 6), (-26, -22), (10, -30), (60, -24), (88, -14, 1), (70, 0), (40, -6), (22, 12), (0, 0), (-10, 16)), ("#FFFFFF", "#F4FCFF", "#C8E8F8"), line=5)
        for x, y, long in ((-14, 20, 40), (6, 20, 26)): p.solid(polygon((x - 6, y), (x + 6, y), (x, y + long)), ICE, line=3)
    def below(p): p.solid(blob((-28, 26, 1), (-26, -20), (0, -34), (26, -8), (70, 4), (92, 26, 1)), ("#FFFFFF", "#F4FCFF", "#C8E8F8"), line=5)
    slots.beams(p, ("#FFFFFF", "#A8DCF8", "#4A8AD0"), 42, snow, below, numbers=True)


def company(p):
    """On the left: somebody is at home."""
    for x, y, size, color in ((84, 118, 0.72, "{stop}"), (180, 86, 0.8, "{gold}"), (270, 136, 0.7, "{go}")):
        p.add(path(f"M{x} {y + 60}Q{x + 10} 260 196 330"), "none", "#FFFFFF", 4, 0.9)
        balloon(p, x, y, size, color)
    with p.at(10, 262, 1.32): igloo(p)
    with p.at(322, 444, 0.86): bird(p, ((-50, -40), (50, 20)))
    p.solid(blob((2, 558, 1), (40, 522), (120, 526), (230, 514), (320, 526), (372, 530), (398, 558, 1)), ("#FFFFFF", "#E8F6FF", "#C8E8F8"), line=0)


def pedestal(p):
    """A floe of his own."""
    p.solid(rounded(16, (26, 44), (414, 44), (384, 150), (60, 150)), ("#D8F4FF", "#7ABEF0", "#2F78C8"), *((polygon((x, 40), (x + 26, 40), (x - 10, 150), (x - 30, 150)), "#FFFFFF") for x in (130, 300)))
    p.solid(blob((10, 56), (40, 26), (130, 20), (220, 26), (320, 18), (404, 28), (430, 56), (390, 72), (350, 60), (310, 84), (270, 64), (170, 66), (130, 88), (90, 64), (50, 76)), ("#FFFFFF", "#F4FCFF", "#C8E8F8"), line=5)


def sign(p):
    slots.posts(p, ICE)
    with p.joined():
        p.solid(blob((50, 96), (90, 30), (240, 22), (380, 16), (520, 22), (670, 30), (712, 96), (650, 150), (380, 154), (110, 150)), ICE)
        p.solid(blob((84, 94), (120, 48), (380, 36), (640, 48), (678, 94), (620, 130), (380, 136), (140, 130)), ("#4A9AF0", "#2F6FD0", "#1A3E9A"), line=4)


def figure(f):
    def front(p): p.solid(even(190, (190, 282), (142, 306), (144, 370), (190, 388)), "#FFFFFF", line=0); p.solid(rect(132, 262, 116, 26, 12), "{stop}", line=3)
    f.person("#2A3E7E", "#2A3E7E", "{amber}", "#2A3E7E", front=front, hold=lambda p: balloon(p, 6, -160, 0.5, "{gold}"))
    def hat(p):
        p.solid(polygon((-40, -66), (40, -66), (6, -146)), "{gold}", (polygon((-60, -80), (60, -100), (60, -116), (-60, -96)), "{stop}"), (polygon((-60, -110), (60, -130), (60, -144), (-60, -124)), "{stop}"))
        p.solid(circle(6, -146, 13), "#FFFFFF")
    f.head("penguin", 1.0, 180, on=hat)


def tile(p, figure):
    scenes.sky(p, "#1E4AA0", "#4AA0E0", "#BFE8FA")
    scenes.hills(p, 430, 160, ("#FFFFFF", "#A8D4F4"), 4, sharp=True, count=5)
    for x, y, size, color in ((70, 110, 0.6, "{stop}"), (440, 120, 0.7, "#C88AF8"), (400, 320, 0.4, "{go}")): balloon(p, x, y, size, color)
    p.draw(figure.still("cheering"), 10, 40, 1.22)


def small_balloon(p, color):
    with p.joined():
        p.solid(polygon((88, 192), (104, 166), (120, 192)), color)
        p.solid(even(104, (104, 6), (40, 28), (16, 90), (56, 152), (104, 174)), color)
    p.shine(56, 54, 12, 26, 34)


def frost(p):
    dice = random.Random(5)
    for x, wide in ((30, 34), (150, 16)): p.add(polygon((x + 90, 0), (x + 90 + wide, 0), (x - 60 + wide, 720), (x - 60, 720)), "#FFFFFF", opacity=0.08)
    for _ in range(24): p.add(circle(dice.uniform(10, 230), dice.uniform(0, 720), dice.uniform(2, 6)), "#FFFFFF", opacity=0.5)


slots.reels(globals(), ("#3A86DC", "#2464BC", "#17468E"), "#A8E4FF", ("#FFFFFF", "#8AC4F0"), frost)
slots.lines(globals(), small_balloon, ("#8AD4FF", "#2F8AE8", "#1A4EA8"), ("#7A90B0", "#46587E"))


charm = symbols["snowflake"]
