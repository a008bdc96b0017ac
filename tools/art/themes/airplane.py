"""Sky High: a fox in a red biplane, and a sky that is another one at every height."""
import heads
import scenes
from bingo import Look
from kit import *

folder = "airplane"
look = Look("#E8352E", "#F6B32A", ink="#12204A")
LOW, MIDDLE, HIGH = ("#6FA0E8", "#3E68C0", "#27458E"), ("#7FE08A", "#2FA85A", "#146A3A"), ("#FFE27A", "#FFB020", "#D86A10")
SHARES = "28 28 28 28"
pictures = {
    "background": (2000, 1125), "sky": (1510, 2600), "clouds": (1510, 668), "window": (300, 300, "70 70 70 70"), "plane": (450, 350), "board": (300, 246, "60 60 60 60"),
    "low": (110, 56, SHARES), "middle": (110, 56, SHARES), "high": (110, 56, SHARES), "result": (300, 246, "60 60 60 60"),
}


def background(p):
    scenes.sky(p, "#0E2A6A", "#1E4FA0", "#3E86D0")
    for x, y, size in ((160, 180, 2.2), (1780, 120, 1.8), (1000, 1040, 2.6), (300, 980, 1.6), (1700, 900, 2)): scenes.cloud(p, x, y, size, "#FFFFFF", 0.12)
    for i in range(9): p.add(path(f"M{i * 260 - 120} 1125L{i * 260 + 420} 0"), "none", "#FFFFFF", 2, 0.05)


def sky(p):
    """From the runway through the clouds to where the stars are."""
    stops = ("#0A0A2E", 0), ("#1A1450", 0.16), ("#3A2A90", 0.32), ("#4A5AD0", 0.46), ("#4FA0F0", 0.62), ("#8FD0FF", 0.8), ("#DFF6FF", 0.93), ("#FFF4D0", 1)
    p.add(rect(0, 0, p.width, p.height), p.light(*((color, 1, at) for color, at in stops)))
    scenes.stars(p, 4, 150, 1000)
    scenes.moon(p, 1190, 250, 105, "#FFE9A8")
    with p.at(340, 330, 1, -14):
        p.add(circle(0, 0, 74), p.ball("#FFC8A0", "#E87A6A", "#7A2A6A"))
        p.add(path("M-62 -18Q0 8 66 -26"), "none", "#FFFFFF", 9, 0.25)
        p.add(path("M-70 14Q0 44 70 8"), "none", "#7A2A6A", 12, 0.35)
        p.add(oval(0, 0, 136, 26), "none", "#FFE0B0", 9, 0.85)
        p.add(path("M-74 0A74 74 0 0 1 74 0Z"), p.ball("#FFC8A0", "#E87A6A", "#7A2A6A"))
    for x, y, turn in ((760, 640, 24), (170, 820, 32), (1350, 720, 20)):
        with p.at(x, y, 1, turn): p.add(polygon((0, -4), (190, 0), (0, 4)), p.gradient("linearGradient", 'x2="1" y2="0"', [("#FFFFFF", 0.9), ("#FFFFFF", 0)])); p.add(circle(0, 0, 6), "#FFFFFF")
    for i, (x, y, size) in enumerate(((250, 1230, 2.4), (1230, 1330, 3), (660, 1480, 2.2), (1420, 1620, 2), (120, 1680, 3), (900, 1790, 2.7), (380, 1990, 2), (1260, 2050, 2.6))):
        scenes.cloud(p, x, y, size, "#FFFFFF", 0.3 + i * 0.07)
    p.glow(1230, 2250, 330, "#FFF3B0", 0.9)
    p.add(circle(1230, 2250, 74), ("#FFFDE0", "#FFE27A"))
    scenes.hills(p, 2430, 130, ("#A8D8F0", "#7FB8D8"), 4, True)
    scenes.hills(p, 2490, 110, ("#7FD08A", "#3E9B5A"), 7)
    scenes.hills(p, 2545, 66, ("#5FC06A", "#2E8A4A"), 2)
    p.add(rect(0, 2520, p.width, 80), ("#6A748E", "#414A66"))
    p.add(rect(0, 2520, p.width, 5), "#FFFFFF", opacity=0.5)
    for x in range(20, p.width, 150): p.add(rect(x, 2556, 80, 9), "#FFFFFF", opacity=0.85)
    with p.joined():
        p.solid(rect(1318, 2390, 44, 132, 6), "#FFFFFF", (rect(1300, 2430, 80, 18), "{stop}"), (rect(1300, 2472, 80, 18), "{stop}"))
        p.solid(polygon((1292, 2346), (1388, 2346), (1372, 2396), (1308, 2396)), "#9FE6FF")
        p.solid(rect(1284, 2332, 112, 18, 8), "{stop}")
    with p.at(1150, 2436):
        p.add(path("M0 0V86"), "none", p.ink, 7)
        p.solid(polygon((0, -2), (78, 10), (78, 26), (0, 36)), "{amber}", (rect(24, -10, 18, 60), "#FFFFFF"), (rect(60, -10, 18, 60), "#FFFFFF"), line=4)


def clouds(p):
    for x, y, size, strength in ((210, 150, 1.5, 0.7), (640, 420, 1.15, 0.6), (1010, 120, 1.2, 0.55), (1330, 330, 1.6, 0.75), (330, 560, 0.9, 0.5)): scenes.cloud(p, x, y, size, "#FFFFFF", strength)
    for x, y in ((760, 210), (812, 190), (866, 214)): p.add(path(f"M{x - 20} {y - 8}Q{x - 8} {y - 14} {x} {y}Q{x + 8} {y - 14} {x + 20} {y - 8}"), "none", look.ink, 4, 0.55)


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
    for x, y, size in ((100, 430, 1.6), (420, 120, 1.1), (400, 480, 1.5), (80, 110, 0.9)): scenes.cloud(p, x, y, size, "#FFFFFF", 0.95)
    p.add(path("M-20 520Q180 470 250 330"), "none", "#FFFFFF", 26, 0.6)
    other = Picture(450, 350, ink=look.ink)
    plane(other)
    p.draw(other, -8, 48, 1.16)
