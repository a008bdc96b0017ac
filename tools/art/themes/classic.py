"""Bingo Hall: a theatre of the old days, full of people, and the hostess who calls the numbers."""
import rooms
import scenes
from bingo import Look
from kit import *

folder = "multibingo/classic"
look = Look("#F0507A", "#1E9AB0", ink="#0E1E46", panel=("#174A7E", "#0E2A56"), plate=("#1E6A9A", "#144A78"))
CROWD = "#12306A", "#173C7C", "#1D488C"


def background(p):
    """A shell of lamps around the stage, and everybody in front of it."""
    scenes.sky(p, "#0A1E4E", "#164A8A", "#E8708A")
    scenes.stars(p, 12, 60, 260)
    colors = ("#FFC04A", "#F0507A", "#FFF0D0", "#1FA8B8")
    for i, r in enumerate(range(900, 300, -84)):                      # the shell
        color = colors[i % 4]
        p.add(circle(1060, 760, r + 8), p.ink, opacity=0.7)
        p.add(circle(1060, 760, r), (tint(color, 18), color, tint(color, -36)))
        for k in range(int(r / 21) + 1):
            a = math.pi * (k + 0.5) / (int(r / 21) + 1)
            x, y = 1060 - (r - 24) * math.cos(a), 760 - (r - 24) * math.sin(a)
            p.glow(x, y, 30, "#FFF0B0", 0.7); p.add(circle(x, y, 8), "#FFFFFF")
    p.add(circle(1060, 760, 330), ("#2A4AB8", "#8A4AB0", "#FF9A8A")); p.glow(1060, 700, 420, "#FFE0B0", 0.8)
    p.add(path("M0 800Q1060 730 2000 800V1125H0Z"), ("#FFC88A", "#C8744A", "#5E2E3E")); p.add(path("M0 800Q1060 730 2000 800"), "none", GOLD[1], 10)
    for x in (420, 1700):                                           # lamps on both sides
        p.limb([(x, 900), (x, 330)], 22, GOLD)
        for dx, dy in ((-70, 20), (0, -40), (70, 20)):
            p.limb([(x, 400), (x + dx, 350 + dy)], 10, GOLD, 4); p.glow(x + dx, 300 + dy, 130, "#FFF0B0", 0.8); p.solid(circle(x + dx, 300 + dy, 34), ("#FFFFFF", "#FFF6D0", "#FFD98A"), line=5)
    scenes.beams(p, "#FFF0D0", 0.4)
    for row, (color, y, r, step) in enumerate(zip(CROWD, (930, 1000, 1080), (52, 64, 80), (118, 146, 182))):       # heads in the dark
        for i in range(-1, 2200 // step):
            x = i * step + row * 47
            p.add(path(f"M{x - r * 1.5} 1130V{y + r * 1.9}Q{x} {y + r * 0.6} {x + r * 1.5} {y + r * 1.9}V1130Z"), color)
            p.add(circle(x, y + r * 0.4, r), color)
            p.add(path(f"M{x - r * 0.8} {y + r * 0.05}A{r} {r} 0 0 1 {x + r * 0.8} {y + r * 0.05}"), "none", "#FFC08A", 5, 0.5)


def figure(f):
    def dress(p):
        p.solid(even(190, (190, 300), (132, 326), (96, 418, 1), (190, 432)), ("#FF8AA8", "#F0507A", "#A81E56"), *((circle(x, y, 4), "#FFE9A0") for x, y in ((150, 360), (176, 392), (206, 356), (230, 396), (140, 402), (190, 340), (222, 334), (164, 330))), line=5)
        p.solid(even(190, (190, 262), (146, 268), (140, 318), (190, 330)), ("#FF8AA8", "#F0507A"), line=0, rim=0)
        p.solid(rect(138, 314, 104, 18, 8), GOLD, line=4)
        p.add(path("M152 262Q190 300 228 262"), "none", GOLD[1], 8)
    f.person("#F0507A", "#EFB07E", "#F2B632", "#EFB07E", sleeves="#EFB07E", cuffs=GOLD, front=dress)
    f.head("hostess", 1.14, 168)


def tile(p, figure):
    scenes.sky(p, "#1B2F7A", "#3A5AB8")
    for i, r in enumerate((340, 292, 244, 196, 148)):
        color = ("#FFC04A", "#F0507A", "#FFF0D0", "#1FA8B8", "#3A4AB0")[i]
        p.add(circle(256, 330, r + 5), p.ink, opacity=0.7); p.add(circle(256, 330, r), (tint(color, 18), color, tint(color, -36)))
        for k in range(i, 27 - i * 3):
            a = math.pi * (k - i + 0.5) / (27 - i * 4)
            x, y = 256 - (r - 22) * math.cos(a), 330 - (r - 22) * math.sin(a)
            if i < 4: p.glow(x, y, 18, "#FFF0B0", 0.7); p.add(circle(x, y, 5), "#FFFFFF")
    p.glow(256, 260, 200, "#FFE0B0", 0.7)
    p.draw(figure.still("cheering"), -17, 44, 1.44)


pictures = {"buy_card": (150, 170), "crank": (220, 220)}


def buy_card(p): p.draw(rooms.small_card(look, 5, 5))


def crank(p):
    """The power-up's place: a golden socket."""
    p.solid(circle(110, 110, 102), GOLD)
    p.add(circle(110, 110, 84), look.ink)
    p.add(circle(110, 110, 80), look.panel)
