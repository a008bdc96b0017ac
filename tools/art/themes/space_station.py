"""Space Station: a hall with windows on the planets, and the robot who keeps it running."""
import goods
import rims
import scenes
from bingo import Look
from kit import *

folder = "bingo/themes/space_station"
WHITE, TEAL, ORANGE, NAVY = ("#FFFFFF", "#DCE4FA", "#8E9CD2"), ("#A8FAF4", "#34C8D8", "#1480A8"), ("#FFC880", "#FF8A3A", "#D04A22"), ("#5668D0", "#2C3A98", "#182060")
look = Look("#22A8C8", "#FF8A3A", ink="#0B0F38", frame=WHITE, stud=ORANGE, panel=("#10164E", "#26318A"), card=("#26308A", "#454CC0"), cell=("#FFFFFF", "#F2F6FF", "#C6D2F4"),
    marked=("#5AE0E8", "#1AA4C4", "#0C6E9C"), missing=("#FFEAC8", "#FFB468", "#FF7F3A"), plate=("#4656BC", "#2A3690"), rounds=30, rim=rims.hazard("#FF9A3A"))
pictures = {"door": (70, 190), "saucer": (900, 470), "planet": (560, 560)}


def world(p, x, y, r, colors, rings=None, bands=((-0.35, 0.8), (0.1, 0.95), (0.5, 0.72))):
    p.glow(x, y, r * 1.7, colors[1], 0.35)
    p.add(circle(x, y, r), p.ball(*colors))
    for down, wide in bands: p.add(oval(x, y + r * down, r * wide, r * 0.07), "#FFFFFF", opacity=0.16)
    if rings:
        p.add(path(f"M{n(x - r * .86)} {n(y + r * .1)}Q{n(x - r * 2.1)} {n(y + r * .75)} {n(x)} {n(y + r * .5)}Q{n(x + r * 2.1)} {n(y + r * .05)} {n(x + r * .9)} {n(y - r * .28)}"),
            "none", rings, r * 0.13)


def wall(p):
    """The hull on the left, with its windows."""
    hull = lambda a, b: path(f"M-10 -10H{a}Q{b} 300 {b} 620Q{b} 940 {a} 1135H-10Z")
    for a, b, paint in ((470, 330, look.ink), (455, 316, WHITE), (400, 262, NAVY), (380, 246, ("#6A7CE0", "#3A48AC"))): p.add(hull(a, b), paint)
    for y in (250, 560, 870):
        p.solid(circle(118, y, 86), WHITE)
        p.solid(circle(118, y, 60), ("#10164E", "#5A4AC0"))
        p.sparks((98, y - 12, 15), (140, y + 16, 8)); p.add(path(f"M76 {y - 22}Q90 {y - 46} 118 {y - 48}"), "none", "#FFFFFF", 6, 0.5)
    for y in (405, 715): p.solid(rect(40, y, 170, 20, 10), ORANGE, line=4)


def background(p):
    scenes.sky(p, "#0A0C3E", "#2A2C96", "#6A3FB8", "#E8609A")
    p.glow(1560, 330, 620, "#FF6FD0", 0.45); p.glow(420, 560, 640, "#3FD0F0", 0.4)
    scenes.stars(p, 4, 170, 1000)
    world(p, 1010, 1030, 430, ("#9FF4FF", "#3A8FE0", "#1A2F8E")); world(p, 1700, 250, 120, ("#FFE8B0", "#FF9A5A", "#A83A7A"), "#FFD8A0"); world(p, 480, 150, 54, ("#E8D0FF", "#A868E8", "#4A2A9A"))
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip): wall(p)
    p.add(path("M0 1125V1060Q1000 960 2000 1060V1125Z"), look.ink); p.add(path("M0 1125V1074Q1000 976 2000 1074V1125Z"), WHITE)
    for i in range(15): p.add(circle(70 + i * 133, 1112 - 58 * (1 - (i / 7 - 1) ** 2), 8), "#FFC060" if i % 2 else "#5FF0F0")


def tank(p):
    """A module of the station, with its solar panel."""
    p.limb([(120, 207), (606, 207)], 40, NAVY)
    for a in (380, 470): p.limb([(a, 130), (a, 70)], 12, WHITE)
    p.solid(rect(344, 10, 160, 74, 12), ("#6AA8FF", "#2A62D0", "#1A3A9A"), *((path(f"M{x} 0V100"), "#A8DCFF", 4) for x in (384, 424, 464)), (path("M340 46H510"), "#A8DCFF", 4))
    p.solid(rect(134, 118, 462, 180, 46), WHITE)


def machine(p):
    scenes.rails(p, look, tank, glass=("#10164E", "#35429E"))
    with p.joined():
        p.solid(polygon((556, 254), (684, 254), (720, 326), (520, 326)), NAVY)
        p.solid(polygon((600, 2), (640, 2), (650, 30), (590, 30)), ORANGE)
    scenes.porthole(p, look, glass=("#7A8CFF", "#232E86", "#0C1040"), colors=("#FFD23F", "#3FE0F0"))


def front(p):
    p.solid(rect(150, 290, 80, 54, 14), NAVY, line=4)
    for i, color in enumerate(("#FF6F8E", "#FFD23F", "#3FE0F0")): p.add(circle(170 + i * 20, 306, 6.5), color)
    p.add(rect(162, 322, 56, 10, 5), "#3FE0F0")


def figure(f):
    f.person("#F2F5FF", "#C6D0F0", "#FF8A3A", "#FF8A3A", sleeves="#E2E8FA", cuffs=TEAL, front=front)
    with f.part("head", (190, 262)) as p:
        p.limb([(190, 62), (190, 34)], 9, WHITE); p.solid(circle(190, 26, 15), ORANGE)
        for side in (-1, 1): p.solid(rect(190 + side * 112 - 18, 120, 36, 66, 15), ORANGE)
        p.solid(path("M190 52Q306 52 306 154Q306 254 190 254Q74 254 74 154Q74 52 190 52Z"), WHITE)
        p.solid(rect(98, 96, 184, 128, 56), ("#D8FFFF", "#8FE8F4", "#5FC0E0"), (polygon((120, 60), (176, 60), (130, 240), (74, 240)), [("#FFFFFF", 0.5), ("#FFFFFF", 0.1)]), line=5)
        for side in (-1, 1): p.add(oval(190 + side * 70, 190, 14, 9), "#FF6F9E", opacity=0.7)
    f.face((154, 226), 148, 20, "#9FECF4", iris="#1E5AC0", mouth=(190, 192, 34), teeth=False)


def door(p):
    """Half an airlock."""
    p.solid(rect(5, 5, 60, 180, 16), WHITE, *((polygon((0, y), (70, y - 34), (70, y - 12), (0, y + 22)), ORANGE) for y in range(30, 240, 62)))
    p.solid(circle(35, 95, 19), NAVY, line=4); p.add(circle(35, 95, 8), "#5FF0F0")


def planet(p): world(p, 280, 280, 160, ("#FFF0C0", "#FF9A5A", "#A83A7A"), "#FFE0B0")


def saucer(p):
    """Lands at a great win."""
    p.solid(blob((250, 200, 1), (270, 70), (450, 16), (630, 70), (650, 200, 1)), ("#F0FFFF", "#8FE8F4", "#4AA8D8"), (blob((320, 150), (350, 70), (440, 46), (380, 90)), [("#FFFFFF", 0.9), ("#FFFFFF", 0.2)]))
    p.solid(blob((20, 260), (180, 190), (450, 168), (720, 190), (880, 260), (700, 350), (450, 372), (200, 350)), WHITE, (oval(450, 360, 420, 54), NAVY))
    p.solid(blob((250, 350, 1), (450, 372), (650, 350, 1), (600, 420), (450, 440), (300, 420)), ORANGE)
    for i in range(9): x = 90 + i * 90; p.glow(x, 276 - abs(i - 4) * 5 + 10, 46, "#FFD23F" if i % 2 else "#5FF0F0", 0.9); p.solid(circle(x, 286 - abs(i - 4) * 5, 17), "#FFF3A0" if i % 2 else "#BFFFFF", line=4)


charm = goods.rocket


def tile(p, figure):
    scenes.sky(p, "#1A1A7E", "#5A3AC8", "#E060B0")
    scenes.stars(p, 6, 60, 500); p.glow(256, 240, 260, "#8FE8FF", 0.7)
    world(p, 420, 96, 52, ("#FFE8B0", "#FF9A5A", "#A83A7A"), "#FFD8A0")
    p.draw(figure.still("cheering"), -17, 46, 1.44)
