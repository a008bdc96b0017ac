"""Wild Saloon: the only street of a town in the west, at noon."""
import random

import heads
import places
import scenes
import slots
import spooky
import things
from bingo import Look
from kit import *

folder = "slots/wild_saloon"
look = Look("#C8642E", "{gold}", ink="#2E1610", frame=("#F0C080", "#B8743A", "#6A3A1E"), card=("#FFF4DC", "#EACFA0"), panel=("#4A2414", "#8A4A24"))
pictures = {"bottle": (200, 300), "shards": (200, 300), "shard": (60, 60), "tumbleweed": (150, 150), "pedestal": (440, 140), "company": (400, 560), "frame": slots.SLICED, "free": (2000, 1125), "place_bottles": PLACE}
PLANK = ("#D89A5A", "#A8683A", "#6A3E24")
GREEN = ("#9FE8A8", "#3FA86A", "#1A5E3E")


def cactus(p):
    with p.joined():
        p.limb([(120, 214), (120, 120), (120, 42)], 50, GREEN)
        p.limb([(120, 150), (58, 146), (56, 92)], 30, GREEN)
        p.limb([(120, 126), (182, 122), (184, 66)], 30, GREEN)
    for x, y in ((108, 70), (128, 110), (112, 160), (56, 110), (184, 86)): p.add(path(f"M{x - 7} {y - 5}L{x} {y}L{x + 7} {y - 5}"), "none", "#FFFFFF", 4)
    p.solid(circle(120, 34, 17), "#FF7AA8", line=4)


def house(p, x, w, h, color, sells=None, window=("#FFE9A0", "#F0B45A")):
    """A wooden front with a porch."""
    with p.at(x, 880 - h):
        p.solid(rect(0, 0, w, h, 4), color, *((path(f"M0 {y}H{w}"), "#5A2E1E", 3) for y in range(30, h, 30)))
        p.solid(rect(-14, -16, w + 28, 30, 6), PLANK)
        for i in range(2): p.solid(rect(w * (0.14 + i * 0.46), h * 0.26, w * 0.26, h * 0.2, 4), window, (path(f"M{w * (0.27 + i * 0.46)} 0V{h}"), "#5A2E1E", 6), line=4)
        p.solid(polygon((-20, h * 0.58), (w + 20, h * 0.58), (w + 44, h * 0.68), (-44, h * 0.68)), "{stop}", *((rect(i, 0, 22, h), "#FFF4DC") for i in range(-40, w + 40, 46)), line=4)
        for i in (0.02, 0.96): p.solid(rect(w * i - 6, h * 0.66, 16, h * 0.34), PLANK, line=4)
        if sells:
            p.solid(rect(w * 0.12, 22, w * 0.76, h * 0.18, 8), PLANK, line=4)
            for i in range(3):
                with p.at(w * (0.32 + i * 0.18) - h * 0.065, 22 + h * 0.025, h * 0.13 / 240): sells(p)


def background(p):
    scenes.sky(p, "#3FB0E8", "#A8E0F0", "#FFE9B8")
    p.glow(1000, 200, 500, "#FFFFFF", 0.8)
    for x, y, size in ((330, 130, 1.2), (1420, 90, 1.0)): scenes.cloud(p, x, y, size, opacity=0.8)
    for x, w, h in ((620, 200, 240), (860, 130, 330), (1130, 260, 280)):                      # tables of rock
        p.add(polygon((x - 40, 800), (x, 800 - h), (x + w, 800 - h), (x + w + 40, 800)), ("#F0A070", "#C8643E", "#A84A2E"))
        p.add(polygon((x + w * 0.6, 800 - h), (x + w, 800 - h), (x + w + 40, 800), (x + w * 0.7, 800)), "#7A2E1E", opacity=0.3)
    p.add(path("M-20 790Q1000 750 2020 790V1145H-20Z"), ("#F4CE90", "#D89A5A", "#A8683A"))
    house(p, -60, 330, 620, ("#E8A86A", "#B8743E"), things.horseshoe); house(p, 300, 210, 430, ("#8AC0C8", "#4A8A9A"))
    house(p, 1730, 330, 620, ("#D88A7A", "#A84E3E"), things.coin); house(p, 1490, 210, 430, ("#E8CC8A", "#B8944A"))
    p.add(path("M-20 880Q1000 850 2020 880V1145H-20Z"), ("#F0C484", "#C88A4E"))
    dice = random.Random(3)
    for i in range(40): p.add(oval(dice.uniform(0, 2000), dice.uniform(900, 1110), dice.uniform(20, 70), 5), "#7A4624", opacity=0.22)
    for x, size in ((560, 0.7), (1440, 0.8)):
        with p.at(x - 120 * size, 905 - 214 * size, size): cactus(p)


def free(p):
    """The whole town is up until late."""
    scenes.sky(p, "#10123E", "#2A2A7A", "#7A3E8A", "#F08A5A")
    scenes.stars(p, 6, 110, 520)
    scenes.moon(p, 1000, 170, 96)
    for x, w, h in ((620, 200, 240), (860, 130, 330), (1130, 260, 280)): p.add(polygon((x - 40, 800), (x, 800 - h), (x + w, 800 - h), (x + w + 40, 800)), ("#6A3A6E", "#3A1E4E"))
    p.add(path("M-20 790Q1000 750 2020 790V1145H-20Z"), ("#A8684E", "#6A3A44"))
    lit = "#FFFBD0", "#FFC84A"
    house(p, -60, 330, 620, ("#A86A5A", "#6A3E4A"), things.horseshoe, lit); house(p, 300, 210, 430, ("#5A7A9A", "#2E4A6E"), None, lit)
    house(p, 1730, 330, 620, ("#9A5A6A", "#5E2E4A"), things.coin, lit); house(p, 1490, 210, 430, ("#A88A6A", "#6A4E4E"), None, lit)
    for x, y in ((40, 480), (200, 480), (370, 560), (1560, 560), (1790, 480), (1960, 480)): p.glow(x, y, 170, "#FFC04A", 0.6)
    p.add(path("M-20 880Q1000 850 2020 880V1145H-20Z"), ("#9A5E4A", "#4A2A3E"))
    for left, right, sag in (((270, 300), (1000, 240), 60), ((1000, 240), (1730, 300), 60), ((510, 470), (1490, 470), 70)): scenes.bulbs(p, left, right, sag, 13, ("#FFE98A", "#FF8A7A", "#8AE8FF", "#9FF0A0"), 12)


def place_bottles(p):
    """Behind the bar, where the bottles stand."""
    places.planks(p, ("#A84A3A", "#7E2E2E", "#4E1A20"), 17, 0, 700)
    p.add(rect(0, 430, 2000, 260), ("#8A5230", "#5A321E")); p.add(rect(0, 424, 2000, 16), PLANK[0])
    for x in range(-440, 2320, 240): p.solid(rect(x, 470, 196, 180, 12), ("#A0643A", "#6E4024"), line=4)
    p.solid(rounded(40, (560, 60), (1440, 60), (1440, 420), (560, 420)), GOLD)                            # a mirror
    p.add(rounded(30, (592, 92), (1408, 92), (1408, 392), (592, 392)), ("#DFF6FF", "#8AC0D8", "#4A7A9A"))
    with p.inside(rounded(30, (592, 92), (1408, 92), (1408, 392), (592, 392))):
        for x in (700, 900, 1230): p.add(polygon((x, 420), (x + 70, 420), (x + 270, 60), (x + 200, 60)), "#FFFFFF", opacity=0.3)
    for left, things_there in ((90, (bottle, hat, bottle)), (1490, (bottle, boot, bottle))):
        for y in (200, 400):
            for i, thing in enumerate(things_there):
                with p.at(left + 20 + i * 130, y - (178 if thing is bottle else 128), 0.6): thing(p)
            places.shelf(p, y, left, left + 420, PLANK, False)
    for x in (300, 1000, 1700): places.lamp(p, x, 0, "#FFE0A0", "#2F8A5E", 640)
    p.add(rect(-10, 640, 2020, 60), [("#2E1610", 0), ("#2E1610", 0.5)])                                      # the counter
    p.add(rect(-10, 700, 2020, 440), ("#8A4A24", "#5A2E1A"))
    for x in range(-500, 2500, 250): p.solid(rect(x + 24, 770, 202, 330, 14), ("#A85E30", "#6A3820"), line=5)
    p.solid(rect(-20, 664, 2040, 72, 16), PLANK, (rect(-20, 668, 2040, 12), "#FFE0B0"))
    places.edges(p, 0.4)


def boot(p):
    with p.joined():
        p.solid(blob((72, 18, 1), (150, 18, 1), (150, 120), (176, 150), (226, 170), (226, 206, 1), (74, 206, 1), (78, 120)), ("#D8783A", "#9A4A1E", "#5E2A12"),
            (path("M78 56Q112 80 148 56"), "#FFD98A", 7), (path("M88 110Q112 90 138 112"), "#FFD98A", 6))
        p.solid(rect(66, 200, 160, 20, 6), "#3A1E14")
    p.solid(star(66, 168, 20, 6, 0.5, 0), SILVER, line=4)


def hat(p):
    with p.joined():
        p.solid(blob((6, 142), (60, 170), (120, 160), (180, 170), (234, 142), (216, 190), (120, 208), (24, 190)), ("#C8844A", "#8A5230", "#54301C"))
        p.solid(blob((58, 164), (66, 70), (98, 44), (120, 62), (142, 44), (174, 70), (182, 164), (120, 180)), ("#D8945A", "#9A5E36", "#54301C"), (rect(40, 134, 160, 26), "{stop}"))
    p.solid(star(120, 148, 18, 5, 0.5, 0), GOLD, line=4)


def badge(p):
    with p.joined():
        p.solid(star(120, 122, 106, 5, 0.56, 0), GOLD)
        for i in range(5): p.solid(circle(120 + 100 * math.sin(i * math.tau / 5), 122 - 100 * math.cos(i * math.tau / 5), 14), GOLD)
    p.add(circle(120, 124, 42), "none", "#9A5E1E", 5)
    p.solid(star(120, 124, 28, 5, 0.5, 0), "{stop}", line=4)
    p.shine(94, 84, 16, 8)


def wagon_wheel(p):
    with p.joined():
        for a in range(0, 360, 45): p.limb([(120, 120), (120 + 50 * math.cos(math.radians(a)), 120 + 50 * math.sin(math.radians(a))), (120 + 90 * math.cos(math.radians(a)), 120 + 90 * math.sin(math.radians(a)))], 15, PLANK)
        p.solid(circle(120, 120, 30), GOLD)
        p.solid(ring(120, 120, 106, 80).replace("/>", ' fill-rule="evenodd"/>'), PLANK)


def bottle(p):
    p.glow(100, 170, 120, "#FFFFFF", 0.35)
    with p.joined():
        p.solid(blob((82, 40, 1), (82, 92), (44, 142), (42, 200), (46, 284, 1), (154, 284, 1), (158, 200), (156, 142), (118, 92), (118, 40, 1)), GREEN, (rect(30, 160, 140, 74), "#FFF4DC"))
        p.solid(rect(76, 22, 48, 28, 8), PLANK)
    p.solid(star(100, 197, 27, 5, 0.5, 0), "{stop}", line=4)
    p.shine(66, 150, 8, 24, 0)


def shards(p):
    p.glow(100, 190, 100, "#FFFFFF", 0.7)
    with p.joined():
        p.solid(polygon((46, 284), (42, 214), (62, 236), (74, 196), (94, 232), (112, 204), (126, 238), (146, 206), (158, 232), (154, 284)), GREEN, (rect(30, 248, 140, 30), "#FFF4DC"))
    for x, y, turn in ((26, 110, 20), (150, 70, -30), (176, 150, 50), (62, 50, 70), (104, 120, 10)):
        with p.at(x, y, 1, turn): p.solid(polygon((-12, 14), (0, -18), (14, 10)), GREEN, line=4)
    p.sparks((100, 150, 26), (40, 170, 16), (160, 110, 16))


def tumbleweed(p):
    p.add(circle(75, 75, 58), ("#D8A860", "#9A6A34"), p.ink, 5, 0.75)
    for i in range(9):
        a = i * math.tau / 9
        p.add(path(f"M{75 + 62 * math.cos(a):.0f} {75 + 62 * math.sin(a):.0f}Q{75 + 40 * math.cos(a + 2):.0f} {75 + 40 * math.sin(a + 2):.0f} {75 + 60 * math.cos(a + 2.6):.0f} {75 + 60 * math.sin(a + 2.6):.0f}"), "none", "#6E4420", 6)


def shard(p): p.solid(polygon((8, 46), (26, 6), (52, 38)), GREEN, line=4)


def bonus_bottle(p):
    with p.at(36, -6, 0.84): bottle(p)


def saloon(p):
    """Swing doors that bring free spins."""
    p.glow(120, 130, 116, "#FFE9A0", 0.8)
    with p.joined():
        for side in (-1, 1):
            x = 120 + side * 54
            p.solid(blob((x - 46, 74 + (side < 0) * 0, 1), (x, 58), (x + 46, 74, 1), (x + 46, 206, 1), (x, 216), (x - 46, 206, 1)), PLANK, *((rect(x - 30, y, 60, 10), "#6A3A1E") for y in range(92, 196, 20)))


def poster(p):
    with p.at(120, 120, 1, -4):
        with p.joined(): p.solid(polygon((-90, -108), (-30, -112), (40, -106), (92, -110), (88, 0), (92, 108), (10, 112), (-88, 108), (-92, 10)), ("#FFF4DC", "#E8CC98", "#C8A06A"))
        with p.at(0, -18, 0.8): heads.head(p, "cowboy"); heads.eyes(p, "cowboy")


symbols = {"cactus": cactus, "horseshoe": things.horseshoe, "boot": boot, "fiddle": spooky.violin, "hat": hat, "badge": badge, "wheel": wagon_wheel, "horse": spooky.head_of("horse"),
    "bull": spooky.head_of("bull"), "cowboy": spooky.head_of("cowboy"), "saloon": saloon, "bottle": bonus_bottle, "poster": poster}
ribbons = "saloon bottle poster"


def frame(p):
    """Logs, held by stars of tin."""
    def top(p): p.solid(star(6, 8, 34, 5, 0.54, 0), GOLD, line=5); p.solid(circle(6, 8, 9), "{stop}", line=3)
    def foot(p):
        with p.at(-25, -36, 0.26): things.horseshoe(p)
    slots.beams(p, PLANK, 42, top, foot)


def barrel(p, x, y, size):
    with p.at(x, y, size):
        with p.joined(): p.solid(blob((20, 0, 1), (180, 0, 1), (206, 120), (180, 240, 1), (20, 240, 1), (-6, 120)), PLANK, *((path(f"M{a} 0Q{100 + (a - 100) * 1.26} 120 {a} 240"), "#5A2E1E", 5) for a in (52, 84, 116, 148)))
        for y1 in (34, 190): p.solid(rect(-2, y1, 204, 20, 6), STEEL, line=5)


def company(p):
    """On the left: what stands before the saloon."""
    with p.at(150, 70, 1.15): cactus(p)
    barrel(p, 24, 316, 0.98)
    with p.at(20, 196, 0.78): hat(p)
    with p.at(206, 336, 0.88): wagon_wheel(p)
    p.solid(rect(-10, 536, 420, 30, 4), PLANK, line=6)


def pedestal(p):
    """Of boards, like the whole street."""
    for x in (60, 340): p.solid(rect(x, 50, 44, 110), PLANK, line=6)
    p.solid(rounded(8, (20, 18), (420, 18), (432, 62), (8, 62)), ("#F2BE80", "#C0824A", "#7A4624"), *((path(f"M{x} 18L{220 + (x - 220) * 1.06} 62"), "#5A2E1E", 4) for x in range(80, 400, 56)), line=7)
    with p.at(184, 66, 0.3): things.horseshoe(p)


def sign(p):
    with p.joined():
        for x in (110, 650): p.solid(rect(x - 12, 0, 24, 60), PLANK)
        p.solid(rounded(16, (50, 36), (712, 28), (704, 140), (58, 148)), PLANK, *((path(f"M50 {y}L720 {y - 6}"), "#5A2E1E", 4) for y in (74, 110)))


def figure(f):
    def front(p):
        p.solid(rect(160, 262, 60, 130, 6), "#FFF4DC", line=3)
        p.solid(polygon((150, 254), (230, 254), (190, 306)), "{stop}", line=3)
        p.solid(rect(124, 344, 132, 22, 7), "#3A1E14", line=3); p.solid(rect(172, 339, 36, 32, 6), GOLD, line=3)
    f.person("#3A66B8", "#4A5A8A", "#5A2E1E", "#EFC09A", front=front, hold=placed(badge, -36, -66, 0.3))
    f.head("cowboy", 0.96, 184)


def tile(p, figure):
    scenes.sky(p, "#3FB0E8", "#A8E0F0", "#FFE9B8")
    p.rays(256, 256, 440, "#FFFFFF", 0.3)
    p.add(polygon((300, 420), (340, 210), (520, 210), (560, 420)), ("#F0A070", "#C8643E"))
    p.add(path("M-20 400Q256 370 540 400V520H-20Z"), ("#F4CE90", "#D89A5A"))
    with p.at(-14, 200, 0.9): cactus(p)
    p.draw(figure.still("cheering"), 10, 34, 1.26)



def denim(p):
    """With a seam in orange."""
    for i in range(-30, 40): p.add(path(f"M{i * 12} 0l240 720"), "none", "#FFFFFF", 2, 0.07)
    for x in (24, 216):
        for y in range(4, 720, 24): p.add(path(f"M{x} {y}v13"), "none", "#FFB45A", 4, 0.75)


slots.reels(globals(), ("#3A6AB0", "#274E8E", "#16305E"), "#8AC8FF", ("#F2BE80", "#8A4E2A"), denim)

charm = symbols["horseshoe"]
