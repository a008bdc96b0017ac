"""Wild Forest: sun between tall trees, and everybody who lives there."""
import random
from functools import partial

import heads
import places
import scenes
import slots
import spooky
import things
from bingo import Look
from kit import *

folder = "slots/wild_forest"
look = Look("#2F8A45", "#E0873A", ink="#12301E", frame=("#D8A868", "#A8692E", "#5E3418"), card=("#FFF8E2", "#E6DDB0"), panel=("#123A26", "#1E5A38"))
pictures = {"tin": (240, 240), "honey": (240, 240), "snake": (240, 240), "runner": (300, 240), "pedestal": (440, 140), "company": (400, 560), "name_plate": (200, 52, "30 20 30 20"), "frame": slots.SLICED} | slots.WHEEL | {f"die_{dots}": (240, 240) for dots in range(1, 7)} | {f"place_{name}": PLACE for name in ("cans", "deer", "dice", "wheel")}
LEAVES = ("#8ADB5A", "#3FA850", "#1E6A42")


def trunk(p, x, wide, color=("#A8744A", "#7A4A30", "#4A2A24")):
    p.add(path(f"M{x - wide} 1130Q{x - wide * 0.5} 900 {x - wide * 0.55} -20H{x + wide * 0.55}Q{x + wide * 0.5} 900 {x + wide} 1130Z"), p.light(*color, across=True))
    for i in range(3): p.add(path(f"M{x + (i - 1) * wide * 0.3} 0Q{x + (i - 1) * wide * 0.42} 600 {x + (i - 1) * wide * 0.5} 1120"), "none", color[2], wide * 0.05, 0.5)


def bush(p, x, y, size, colors=LEAVES):
    with p.at(x, y, size):
        for dx, dy, r in ((-96, 10, 60), (96, 14, 56), (-40, -30, 74), (46, -26, 70), (0, 10, 80)):
            p.add(circle(dx, dy, r), colors); p.add(circle(dx - r * 0.2, dy - r * 0.24, r * 0.6), "#D8FF9A", opacity=0.22)


def background(p):
    """A clearing in the morning. Who lives there looks on, left and right of the reels."""
    scenes.sky(p, "#F4FFC0", "#A8E88A", "#4FB078")
    p.glow(1000, 260, 1000, "#FFFBD0", 0.9)
    dice = random.Random(4)
    for i in range(17): trunk(p, i * 125 + dice.uniform(-30, 30), 17, ("#A8DC94", "#86C48A", "#68AC80"))
    for i in range(10): trunk(p, 60 + i * 212 + dice.uniform(-40, 40), 30, ("#7FBE7C", "#5A9E70", "#3F8462"))
    for y, colors, r in ((60, ("#7FC86A", "#5AAE6A", "#3F9464"), 130), (-20, ("#4FA85A", "#338A56", "#1E6A4E"), 140)):      # the roof of leaves
        for i in range(18):
            x, more = i * 122 - 30, dice.uniform(-50, 50)
            p.add(circle(x, y + more, r + more * 0.4), colors); p.add(circle(x - 30, y + more - 20, r * 0.5), "#D8FF9A", opacity=0.14)
    scenes.beams(p, "#FFFBC8", 0.85, ((0.14, 24), (0.5, 6), (0.86, -20)))
    for i in range(12): bush(p, i * 190 - 30, 800 + (i * 37) % 34, 0.9 + (i * 29 % 5) * 0.08, ("#6FC86A", "#3F9E5A", "#2A7A4E"))
    places.ground(p, 830, ("#A8E85A", "#4FAE4A", "#1E6A3A"))

    trunk(p, 92, 150, ("#B87E50", "#8A5636", "#4E2E26"))                                 # an old oak, and who lives in it
    p.solid(oval(120, 520, 74, 92), ("#2A1A1E", "#4A2E2A"), line=9)
    with p.inside(oval(120, 520, 70, 88)): heads.draw(p, "raccoon", 120, 548, 0.8)
    for x, y, turn in ((60, 614, 200), (186, 604, -20)): things.leaf(p, x, y, 0.8, turn)
    trunk(p, 1962, 100, ("#B87E50", "#8A5636", "#4E2E26"))
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            for x, y, r in ((-20, -30, 240), (230, -70, 190), (440, -100, 150), (-30, 190, 130), (110, 250, 84)):
                p.add(circle(x, y, r), LEAVES); p.add(circle(x - r * 0.2, y - r * 0.1, r * 0.7), "#C8FF8A", opacity=0.25)
    for x, size in ((60, 0.9), (360, 0.7), (1640, 0.7), (1960, 0.9)): bush(p, x, 880, size)
    for _ in range(90):
        x, y = dice.uniform(0, 2000), dice.uniform(880, 960)
        p.add(path(f"M{n(x)} {n(y)}q4 -18 {n(dice.uniform(-12, 12))} {n(-dice.uniform(26, 44))}"), "none", "#C8F58A", 5, 0.7)
    for _ in range(22): p.add(star(dice.uniform(0, 2000), dice.uniform(880, 940), 12, 5, 0.6, 0.3), dice.choice(("#FFFFFF", "#FFE07A", "#FF9AC0")))


def company(p):
    """On the left, between the toadstools."""
    heads.draw(p, "fox", 256, 330, 1.12)
    bush(p, 268, 478, 0.82); bush(p, 96, 512, 0.6)
    for x, y, size in ((6, 272, 0.92), (136, 376, 0.6)):
        with p.at(x, y, size): spooky.toadstool(p)
    dice = random.Random(2)
    for _ in range(44):
        x, y = dice.uniform(16, 384), dice.uniform(500, 556)
        p.add(path(f"M{n(x)} {n(y)}q4 -18 {n(dice.uniform(-12, 12))} {n(-dice.uniform(26, 44))}"), "none", "#C8F58A", 5, 0.8)
    for x, y, color in ((40, 512, "#FFFFFF"), (196, 530, "#FFE07A"), (350, 520, "#FF9AC0"), (262, 506, "#FFFFFF")): p.add(star(x, y, 13, 5, 0.6, 0.3), color)


def pedestal(p):
    """The stump on which he stands."""
    with p.joined():
        p.solid(path("M44 40Q60 90 10 140H430Q380 90 396 40Z"), ("#A8744A", "#7A4A30", "#4A2A24"), *((path(f"M{x} 60Q{x - 4} 100 {x - 10} 140"), "#4A2A24", 6) for x in (110, 200, 300, 350)))
        p.solid(oval(220, 42, 178, 34), ("#FFE9B8", "#E8BE7E", "#C8904E"), *((oval(220, 42, 178 * k, 34 * k), "#C8904E", 5) for k in (0.76, 0.5, 0.24)))
    for x, y, turn in ((70, 74, 160), (366, 70, 10)): things.leaf(p, x, y, 0.7, turn)


def bees(p):
    for x, y in ((88, 138), (120, 156), (150, 138)):
        p.solid(oval(x - 4, y - 12, 7, 9), "#FFFFFF", line=2, rim=0)
        p.solid(oval(x, y, 14, 10), "{gold}", (rect(x - 5, y - 12, 5, 24), p.ink), (rect(x + 4, y - 12, 5, 24), p.ink), line=3, rim=0)


def can_with(p, color, label):
    with p.joined():
        p.solid(path("M44 84V196A76 26 0 0 0 196 196V84Z"), color, (rect(0, 118, 240, 58), "#FFF4DC"))
        p.solid(oval(120, 84, 76, 26), ("#FFFFFF", "#D3DAEE", "#8E98C4"))
        p.solid(oval(120, 82, 58, 17), ("#8E98C4", "#D3DAEE"), line=3)
    label(p)


def tin(p): can_with(p, "{stop}", placed(spooky.acorn, 92, 116, 0.25))
def honey(p): can_with(p, ("#FFE08A", "#F0A82E", "#A8641E"), bees)


def snake(p):
    """Out of the tin, on its spring."""
    with p.joined():
        p.limb([(120, 214), (84, 190), (152, 166), (90, 140), (146, 116), (112, 92)], 30, "#58C83A")
        p.solid(blob((112, 98), (62, 74), (70, 26), (122, 14), (174, 30), (176, 76)), ("#C8F58A", "#6FD83F", "#2F9A3A"))
    for side in (-1, 1):
        p.solid(circle(120 + side * 27, 46, 15), "#FFFFFF", line=3, rim=0); p.add(circle(122 + side * 27, 49, 8), p.ink)
    p.add(bow(122, 78, 44, 12), "none", p.ink, 5); p.add(path("M122 86V108M122 108L112 120M122 108L132 120"), "none", "{stop}", 5)


def runner(p):
    """A deer at full speed."""
    with p.joined():
        for points in ([(100, 132), (52, 168), (24, 214)], [(112, 138), (84, 182), (96, 222)], [(188, 134), (232, 168), (276, 196)], [(178, 140), (206, 186), (188, 226)]):
            p.limb(points, 15, "#B8743A")
        p.solid(blob((78, 108), (130, 84), (204, 92), (212, 128), (160, 152), (96, 148)), ("#E8B070", "#C8803E", "#8E5228"))
        p.limb([(196, 108), (222, 70), (226, 52)], 26, "#C8803E")
        p.solid(blob((84, 110, 1), (58, 92), (70, 120, 1)), "#FFFFFF")
    with p.at(234, 48, 0.42): heads.head(p, "deer"); heads.eyes(p, "deer")
    for x, y in ((118, 106), (146, 100), (170, 110), (132, 122)): p.add(circle(x, y, 5), "#FFF4DC", opacity=0.8)


def deer(p): heads.draw(p, "deer")


def tins(p):
    with p.at(24, 30, 0.9): tin(p)
    with p.at(66, -14, 0.62): snake(p)


PIPS = {1: "5", 2: "19", 3: "159", 4: "1379", 5: "13579", 6: "134679"}


def die(p, dots):
    """Sawn from a branch."""
    p.solid(rect(18, 18, 204, 204, 46), ("#FFE9B8", "#E8BE7E", "#A8743A"), *((circle(120, 120, r), "#C8904E", 5) for r in (92, 64, 36)))
    for place in map(int, PIPS[dots]):
        x, y = 120 + ((place - 1) % 3 - 1) * 56, 120 + ((place - 1) // 3 - 1) * 56
        p.solid(circle(x, y, 20), ("#8ADB5A", "#2F8A45", "#12503A"), line=5)


globals().update({f"die_{dots}": partial(die, dots=dots) for dots in range(1, 7)})


def dice(p):
    with p.at(120, 122, 0.94, -14), p.at(-120, -120): die(p, 5)


def wheel(p):
    """The rings of an old tree, painted for the fair."""
    colors = "#E8503A", "#FFC93C", "#5FC84A", "#3FA8D8"
    with p.joined():
        p.solid(circle(120, 128, 102), ("#A8744A", "#7A4A30", "#4A2A24"))
        p.solid(circle(120, 128, 82), colors[0], *((slice(120, 128, 100, i / 8, (i + 1) / 8), colors[i % 4]) for i in range(8)), line=4)
    with p.at(76, 80, 0.37): spooky.acorn(p)
    things.leaf(p, 116, 34, 0.7, -30); things.leaf(p, 124, 34, 0.7, 30, flip=True)
    p.solid(rounded(7, (100, 14), (140, 14), (120, 58)), "#FFF2D0")


def wheel_rim(p):
    slots.wheel_rim(p, ("#C88A54", "#8A5634", "#4E2E24"), ("#3FA850", "#1E6A42"))
    for x, y in around(500, 500, 462, 6, 0.26):
        for turn in (-50, 30): things.leaf(p, x, y, 0.7, turn)


def wheel_hub(p):
    p.solid(circle(110, 108, 98), ("#A8744A", "#7A4A30", "#4A2A24")); p.solid(circle(110, 108, 80), ("#FFE9B8", "#E8BE7E", "#C8904E"), line=5)
    with p.at(44, 40, 0.55): spooky.acorn(p)


symbols = {name: getattr(spooky, name) for name in "toadstool acorn maple".split()} | {name: spooky.head_of(name) for name in "raccoon owl fox wolf bear deer".split()} | {
    "can": tins, "dice": dice, "wheel": wheel, "owl": spooky.head_of("wood_owl")}


def wood(p, low, seed=4):
    """Between the trees."""
    scenes.sky(p, "#D8F8A8", "#8AD88A", "#3F9A68")
    scenes.beams(p, "#FFF8C0", 0.8, ((0.25, 22), (0.7, -10)))
    dice = random.Random(seed)
    for i in range(-2, 13): trunk(p, 40 + i * 190 + dice.uniform(-40, 40), 30, ("#7FC084", "#569E70", "#35805E"))
    for top in (-200, -130, -60):
        for i in range(-2, 17): p.add(circle(i * 146 - 20, top + dice.uniform(0, 70), dice.uniform(90, 160)), LEAVES)
    for x, wide in ((30, 90), (1970, 96)): trunk(p, x, wide)
    places.ground(p, low, ("#8ADB5A", "#3FA050", "#16503A"))


def place_cans(p):
    """A picnic, on a fallen tree."""
    wood(p, 700)
    p.ground(1000, 860, 960, 0.4)
    with p.joined():
        p.solid(rounded(40, (70, 694), (1900, 694), (1900, 850), (70, 850)), ("#C98A54", "#8E5A34", "#4E2E24"),
            *((path(f"M90 {y}H1900"), "#5A3422", 6) for y in (740, 784, 822)))
        p.solid(oval(1900, 772, 46, 80), ("#F2D8A0", "#D8A868"), (oval(1900, 772, 28, 52), "#B8834A", 6), (oval(1900, 772, 12, 22), "#B8834A", 6))
    for x, turn in ((150, -60), (520, -80), (1120, -70), (1700, -100)): things.leaf(p, x, 700, 0.9, turn)


def place_deer(p):
    """Open country, where they can run."""
    scenes.sky(p, "#6AC8F0", "#B8ECF0", "#FFF6D0")
    for x, y, size in ((300, 170, 1.5), (980, 110, 1.2), (1600, 200, 1.7)): scenes.cloud(p, x, y, size, opacity=0.9)
    scenes.hills(p, 420, 190, ("#9AD8B0", "#6FBE9A"), 5); scenes.hills(p, 470, 110, ("#8AD87A", "#4FAE5A"), 8)
    for i in range(-2, 15):
        x = i * 168 - 20
        with p.at(x, 430 + (i * 53) % 40, 0.8 + (i * 37 % 5) * 0.08):
            p.limb([(0, 20), (0, -50)], 16, WOOD, 0)
            p.add(even(0, (0, -190), (-46, -110), (-58, -36), (0, -20)), LEAVES)
    places.ground(p, 440, ("#A8E86A", "#5FBE50", "#1E7A46"), 9, 40)
    dice = random.Random(8)
    for _ in range(90):
        far = dice.uniform(0, 1)
        x, y, high = dice.uniform(p.left, p.right), 480 + far * 640, 14 + 30 * far
        p.add(path(f"M{n(x)} {n(y)}q4 {n(-high * 0.6)} {n(dice.uniform(-9, 9))} {n(-high)}"), "none", "#C8F58A", 4 + 3 * far, 0.7)
    for _ in range(26):
        far = dice.uniform(0, 1)
        p.add(star(dice.uniform(p.left, p.right), 500 + far * 600, 7 + 11 * far, 5, 0.6, 0.3), dice.choice(("#FFFFFF", "#FFE07A", "#FF9AC0")))


def place_dice(p):
    """A stump as large as a table."""
    wood(p, 560, 9)
    p.ground(1000, 900, 980, 0.4)
    with p.joined():
        p.solid(path("M110 620Q140 900 60 1140H1940Q1860 900 1890 620Z"), ("#A8744A", "#7A4A30", "#4A2A24"))
        p.solid(oval(1000, 620, 894, 190), ("#FFE9B8", "#E8BE7E", "#C8904E"), *((oval(1000, 620, 894 * k, 190 * k), "#C8904E", 7) for k in (0.82, 0.62, 0.42, 0.22)))
    for x, y, size in ((30, 330, 0.9), (1770, 330, 0.9)):
        with p.at(x, y, size): spooky.toadstool(p)


def place_wheel(p):
    """A fair for everybody who lives there."""
    wood(p, 800, 6)
    p.rays(1000, 470, 1100, "#FFF8C0", 0.5, 20)
    for left, right in (((60, 130), (760, 90)), ((1240, 90), (1940, 130))): scenes.bulbs(p, left, right, 90, 12, ("#FFE9A8", "#FF9A6A", "#FFFFFF"), 12)
    for x, name, size in ((1880, "raccoon", 1.0), (1690, "fox", 0.9), (1530, "wood_owl", 0.76)):
        p.ground(x, 900, 110 * size)
        heads.draw(p, name, x, 810, size)


def frame(p):
    """Young trunks, not yet without leaves."""
    def leaves(p):
        for turn, size in ((6, 0.8), (40, 0.9), (74, 0.8)): things.leaf(p, -4, -4, size, turn + 14)
        p.solid(circle(0, 0, 15), ("#F2D8A0", "#D8A868", "#A8744A"), line=5)
    def nuts(p):
        with p.at(-30, -46, 0.34): spooky.acorn(p)
    slots.beams(p, ("#D8A868", "#A8692E", "#5E3418"), 42, leaves, nuts, numbers=True)


def sign(p):
    slots.posts(p, WOOD)
    with p.joined():
        p.solid(rounded(20, (60, 40), (700, 26), (716, 138), (48, 150)), WOOD, *((path(f"M50 {y}L720 {y - 12}"), "#5A2E1E", 4) for y in (78, 114)))
        for x, y in ((92, 92), (674, 80)): p.solid(circle(x, y, 12), SILVER)
    for x, y, turn in ((86, 72, -30), (636, 44, 24), (640, 124, 160)): things.leaf(p, x, y, 1.1, turn)


def figure(f):
    def front(p):
        p.solid(polygon((166, 256), (214, 256), (190, 290)), "{gold}", line=3)
        p.solid(rect(124, 342, 132, 20, 7), WOOD, line=3); p.solid(box(190, 352, 30, 26, 6), GOLD, line=3)
    f.person("#4E9A4A", "#8A5A34", "#3A2418", "#8A5A34", front=front, hold=placed(spooky.acorn, -40, -76, 0.33))
    def hat(p):
        p.solid(oval(0, -66, 104, 20), ("#D8A868", "#B8783E", "#7A4A28"))
        p.solid(blob((-56, -70, 1), (-46, -122), (0, -108), (46, -122), (56, -70, 1)), ("#D8A868", "#B8783E", "#7A4A28"), (rect(-80, -86, 160, 14), "#5E3418"))
    f.head("bear", 1.0, 176, on=hat)


def tile(p, figure):
    scenes.sky(p, "#C8F08A", "#5FB85A", "#1E6A42")
    scenes.beams(p, "#FFF8C0", 0.7, ((0.3, 20), (0.8, -14)))
    for x in (20, 492): trunk(p, x, 36)
    p.draw(figure.still("cheering"), 20, 30, 1.24)
    heads.draw(p, "fox", 420, 430, 0.7)


def log(p, color):
    """Sawn through."""
    p.solid(circle(104, 98, 90), ("#A8744A", "#7A4A30", "#4A2A24"))
    p.solid(circle(104, 98, 72), color, (circle(104, 98, 56), "#8E5A34", 4), line=4)


def name_plate(p): p.solid(rect(5, 5, 190, 42, 12), ("#B8783E", "#8A5228", "#5E3418"), line=4)


def undergrowth(p):
    """Deep in the wood."""
    dice = random.Random(6)
    for x, wide in ((52, 30), (190, 38)): p.add(rect(x - wide / 2, 0, wide, 720), "#0A3024", opacity=0.28)
    for _ in range(26):
        x, y, turn = dice.choice((dice.uniform(0, 70), dice.uniform(170, 240))), dice.uniform(0, 720), dice.uniform(0, 360)
        with p.at(x, y, dice.uniform(0.5, 0.9), turn): p.add(blob((0, 0, 1), (22, -26), (62, -34), (92, -16, 1), (66, 12), (26, 14)), dice.choice(("#8ADB5A", "#0A3024")), opacity=0.2)


slots.reels(globals(), ("#2F8A4E", "#1F6A42", "#124A34"), "#9AE86A", ("#D8A868", "#8A5228"), undergrowth)
slots.lines(globals(), log, ("#C88E58", "#9A6236", "#6E4226"), ("#6A5E52", "#443A34"))


charm = symbols["acorn"]
