"""Sky High: a fox in a red biplane, and a sky that is another one at every height."""
import goods
import heads
import scenes
from bingo import Look
from kit import *

folder = "airplane"
look = Look("#E8352E", "#F6B32A", ink="#12204A")
LOW, MIDDLE, HIGH = ("#6FA0E8", "#3E68C0", "#27458E"), ("#7FE08A", "#2FA85A", "#146A3A"), ("#FFE27A", "#FFB020", "#D86A10")
SHARES = "28 28 28 28"
pictures = {
    "background": (2000, 1125), "sky": (2000, 2600), "clouds": (2000, 668), "sign": (700, 124), "balloon": (190, 230), "window": (300, 300, "70 70 70 70"), "plane": (450, 350), "board": (300, 246, "60 60 60 60"),
    "low": (110, 56, SHARES), "middle": (110, 56, SHARES), "high": (110, 56, SHARES), "result": (300, 246, "60 60 60 60"),
}


def background(p):
    """The evening over the airfield."""
    scenes.sky(p, "#10236A", "#2B4FB8", "#6F78DC", "#F0A0A8", "#FFD0A0")
    scenes.stars(p, 5, 60, 420)
    for x, y, size, strength in ((130, 240, 1.5, 0.4), (1880, 330, 1.7, 0.4), (500, 90, 1.1, 0.28), (1290, 60, 1.3, 0.28), (1000, 640, 1.4, 0.4), (60, 760, 1.9, 0.6), (1930, 860, 2.1, 0.6), (700, 1030, 1.9, 0.7), (1340, 1050, 2.2, 0.7), (250, 1080, 2.3, 0.8), (1780, 1090, 2, 0.8)):
        scenes.cloud(p, x, y, size * 1.25, "#FFFFFF", strength, "#C8A8E8")


def tower(p, x, y):
    with p.at(x, y), p.joined():
        p.solid(rect(-26, -146, 52, 148, 6), "#FFFFFF", (rect(-40, -104, 80, 22), "{stop}"), (rect(-40, -54, 80, 22), "{stop}"))
        p.solid(polygon((-58, -204), (58, -204), (40, -144), (-40, -144)), "#9FE6FF", (path("M-20 -210V-140M20 -210V-140"), "#FFFFFF", 6))
        p.solid(rect(-66, -220, 132, 22, 9), "{stop}"); p.limb([(0, -222), (0, -262)], 5, STEEL[0], 4)


def hangar(p, x, y):
    with p.at(x, y), p.joined():
        p.solid(path("M-150 0V-84Q0 -200 150 -84V0Z"), ("#FFC86A", "#E8863A", "#A84A2A"), (path("M-150 -84Q0 -200 150 -84"), "#FFF0C0", 16))
        p.solid(path("M-104 2V-66Q0 -138 104 -66V2Z"), ("#3A4A86", "#22306A"), *((path(f"M{k * 35} -140V2"), "#5A6CB0", 4) for k in (-2, -1, 0, 1, 2)))


def sky(p):
    """From the runway through the clouds to where the stars are."""
    stops = ("#0A0A2E", 0), ("#1A1450", 0.14), ("#4A2A98", 0.3), ("#5A62DC", 0.44), ("#3F9CF4", 0.6), ("#6CC4FF", 0.78), ("#C4EEFF", 0.9), ("#FFF0C4", 1)
    p.add(rect(0, 0, p.width, p.height), p.light(*((color, 1, at) for color, at in stops)))
    scenes.stars(p, 4, 200, 1000)
    p.glow(1435, 250, 330, "#FFE9A8", 0.35); scenes.moon(p, 1435, 250, 115, "#FFE9A8")
    with p.at(585, 330, 1.2, -14):
        p.add(circle(0, 0, 74), p.ball("#FFC8A0", "#E87A6A", "#7A2A6A"))
        p.add(path("M-62 -18Q0 8 66 -26"), "none", "#FFFFFF", 9, 0.25)
        p.add(path("M-70 14Q0 44 70 8"), "none", "#7A2A6A", 12, 0.35)
        p.add(oval(0, 0, 136, 26), "none", "#FFE0B0", 9, 0.85)
        p.add(path("M-74 0A74 74 0 0 1 74 0Z"), p.ball("#FFC8A0", "#E87A6A", "#7A2A6A"))
    for x, y, turn in ((1005, 640, 24), (415, 820, 32), (1595, 720, 20)):
        with p.at(x, y, 1, turn): p.add(polygon((0, -4), (190, 0), (0, 4)), p.gradient("linearGradient", 'x2="1" y2="0"', [("#FFFFFF", 0.9), ("#FFFFFF", 0)])); p.add(circle(0, 0, 6), "#FFFFFF")
    p.glow(560, 2130, 560, "#FFF6C0", 0.9); p.rays(560, 2130, 1100, "#FFFFFF", 0.3, 16); p.add(circle(560, 2130, 84), ("#FFFFFF", "#FFF3A8", "#FFD85A"))
    for i, (x, y, size) in enumerate(((300, 1250, 2.0), (1500, 1330, 2.4), (900, 1470, 1.9), (1760, 1600, 1.8), (240, 1660, 2.4), (1190, 1760, 2.1), (620, 1880, 1.6), (1730, 1960, 2.0), (180, 2080, 1.8), (1120, 2150, 1.3))):
        scenes.cloud(p, x, y, size * 1.25, "#FFFFFF", 0.5 + i * 0.05, ("#A8A0F0", "#A9CFF6")[i > 3])
    p.add(rect(0, 2390, p.width, 90), ("#5FD0E8", "#2FA0D8"))                                   # the sea behind the airfield
    for i in range(30): p.add(path(f"M{(i * 337) % 1980} {2402 + i * 29 % 60}q16 -7 32 0"), "none", "#FFFFFF", 4, 0.6)
    p.add(blob((1180, 2396, 1), (1300, 2330), (1420, 2352), (1560, 2300), (1720, 2350), (1860, 2330), (2010, 2396, 1)), ("#A8D0F0", "#7FB0DC"))
    scenes.hills(p, 2490, 90, ("#8FE08A", "#46A85A"), 7); scenes.hills(p, 2530, 50, ("#6FD070", "#2E8A4A"), 2)
    p.add(rect(0, 2516, p.width, 90), ("#7A86A4", "#454F70"))
    p.add(rect(0, 2516, p.width, 6), "#FFFFFF", opacity=0.7)
    for x in range(20, p.width, 150): p.add(rect(x, 2556, 84, 10, 3), "#FFFFFF", opacity=0.9)
    hangar(p, 200, 2518); hangar(p, 1850, 2518); tower(p, 1580, 2520)
    with p.at(1400, 2430):
        p.add(path("M0 0V92"), "none", p.ink, 7)
        p.solid(polygon((0, -2), (78, 10), (78, 26), (0, 36)), "{amber}", (rect(24, -10, 18, 60), "#FFFFFF"), (rect(60, -10, 18, 60), "#FFFFFF"), line=4)


def clouds(p):
    for x, y, size, strength in ((250, 130, 1.2, 0.85), (800, 400, 0.9, 0.8), (1270, 110, 1.0, 0.75), (1720, 320, 1.3, 0.85), (430, 520, 0.7, 0.7)): scenes.cloud(p, x, y, size * 1.25, "#FFFFFF", strength, "#A9CFF6")
    for x, y in ((930, 190), (986, 166), (1044, 192), (1000, 216)): p.add(path(f"M{x - 22} {y - 9}Q{x - 8} {y - 16} {x} {y}Q{x + 8} {y - 16} {x + 22} {y - 9}"), "none", look.ink, 5, 0.6)


def balloon(p):
    p.fit(fitted(goods.balloon, ink=look.ink), 4, 4, 182, 222)


def sign(p):
    """The game's name stands on it: an enamel plate with a pilot's wings."""
    def wing():
        for i, (reach, drop) in enumerate(((330, 0), (300, 24), (262, 46))): p.solid(blob((150, 30 + drop, 1), (240, 14 + drop), (reach, 20 + drop, 1), (reach - 40, 40 + drop), (150, 56 + drop, 1)), GOLD, line=5)
    with p.joined(): p.both(wing, 350)
    p.solid(rect(128, 8, 444, 104, 46), GOLD, line=6); p.solid(rect(142, 21, 416, 77, 36), ("#FF7A6A", "#E8352E", "#A8182A"), line=4)
    p.add(rect(164, 28, 372, 22, 11), "#FFFFFF", opacity=0.22)


def window(p):
    """A rim of metal. What is seen through it begins 16 units further in."""
    for inset, radius, color, width in ((7, 46, look.ink, 14), (15, 40, "#E8EEFF", 10), (22, 34, look.ink, 5)):
        p.add(rect(inset, inset, 300 - inset * 2, 300 - inset * 2, radius), "none", color, width)


def plane(p):
    with p.at(226, 206, 1, -13):
        with p.joined():
            p.solid(blob((-6, -52, 1), (-60, -70), (-112, -48), (-168, -72), (-150, -40), (-176, -22), (-110, -22), (-58, -34), (-6, -30, 1)), "{gold}")      # his scarf
            p.solid(blob((-170, -8, 1), (-196, -84), (-160, -92), (-112, -14, 1)), "{stop}", (polygon((-190, -66), (-150, -74), (-140, -56), (-190, -46)), "#FFFFFF"))
            with p.at(2, -78, 0.74): heads.head(p, "fox"); heads.eyes(p, "fox")
            p.solid(blob((-62, -96, 1), (-52, -140), (2, -152), (56, -140), (66, -96, 1), (2, -112)), "#9A5A2A")                                           # cap and goggles
            p.both(lambda: p.solid(oval(22, -120, 21, 16), ("#E8FFFF", "#8FD8F8")), 2)
            p.solid(blob((-186, 0), (-120, -26), (-30, -34), (80, -42), (140, -26), (150, 8), (132, 40), (40, 54), (-80, 36), (-160, 16)), "{stop}",
                (path("M-190 10Q-40 34 160 16V34Q-40 54 -190 24Z"), "#FFFFFF"))
            p.solid(blob((118, -36, 1), (146, -28), (158, 6), (140, 42), (112, 48, 1)), "{gold}")
            p.solid(circle(-40, 12, 24), "#FFFFFF", (star(-40, 12, 19, 5, 0.5), "{stop}"), line=4)
        with p.joined():
            p.limb([(22, 44), (6, 84)], 9, "#C8D0E8")
            p.limb([(60, 44), (66, 84)], 9, "#C8D0E8")
            p.solid(circle(38, 96, 24), "#3A4566", (circle(38, 96, 10), "#E8EEFF"))
            p.solid(rounded(12, (-46, 24), (96, 14), (116, 34), (-30, 50)), "{gold}")
        p.add(oval(166, 4, 15, 92), "#FFFFFF", opacity=0.5)
        p.add(oval(166, 4, 15, 92), "none", look.ink, 3, 0.35)
        p.add(oval(166, 4, 5, 84), look.ink, opacity=0.25)
        p.solid(blob((150, -14, 1), (182, 4), (150, 22, 1)), "#E8EEFF", line=5)


def plaque(p, colors, radius=26):
    p.add(rect(0, 0, p.width, p.height, radius), look.ink)
    p.add(rect(4, 4, p.width - 8, p.height - 10, radius - 4), colors)
    p.add(rect(7, 7, p.width - 14, p.height - 16, radius - 7), "none", [("#FFFFFF", 0.6), ("#FFFFFF", 0)], 3)


def low(p): plaque(p, LOW)
def middle(p): plaque(p, MIDDLE)
def high(p): plaque(p, HIGH)
def board(p): plaque(p, ("#2E5AB0", "#1E3E86", "#17306A"), 44)
def result(p): plaque(p, ("#FFF6C0", "#FFD04A", "#F59A20"), 44)


def tile(p, figure):
    scenes.sky(p, "#3A9AF0", "#7FCBFF", "#DFF4FF")
    p.rays(256, 300, 460, "#FFFFFF", 0.3)
    for x, y, size in ((90, 440, 1.5), (430, 110, 0.9), (420, 470, 1.3), (80, 110, 0.8)): scenes.cloud(p, x, y, size * 1.25, "#FFFFFF", 1, "#A9CFF6")
    p.add(path("M-20 520Q180 470 250 330"), "none", "#FFFFFF", 26, 0.6)
    other = Picture(450, 350, ink=look.ink)
    plane(other)
    p.draw(other, -8, 48, 1.16)
