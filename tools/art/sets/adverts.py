"""What our own adverts show: things of a town that doesn't exist. Their words are texts of the game. data/art/services."""
import goods
import scenes
import things as t
from kit import *


def cakes(p):
    scenes.sky(p, "#FFD9EC", "#FF9CC8", "#F0609C")
    p.rays(1380, 560, 1300, "#FFFFFF", 0.4, 20)
    for x, y, r in ((180, 180, 70), (420, 980, 110), (900, 120, 50), (1900, 160, 90), (1820, 980, 70), (120, 640, 40)): p.add(circle(x, y, r), "#FFFFFF", opacity=0.22)
    p.ground(1380, 1010, 460, 0.25)
    with p.at(1000, 250, 3.1): goods.cupcake(p)
    with p.at(880, 740, 1.2, -10): goods.donut(p)
    with p.at(1640, 740, 1.2, 10): goods.donut(p, "#8A5AE8")
    p.sparks((1090, 300, 50), (1700, 260, 60), (1560, 140, 34))


def balloons(p):
    scenes.sky(p, "#5CC8FF", "#A8E4FF", "#FFF3D6")
    for x, y, size in ((300, 240, 1.9), (900, 160, 1.3), (1820, 330, 1.8), (1240, 860, 2.2)): scenes.cloud(p, x, y, size, opacity=0.9)
    scenes.hills(p, 980, 140, ("#7FD46A", "#3E9E5A"), 5)
    scenes.hills(p, 1060, 110, ("#5CBF5A", "#2A7E48"), 8)
    for x, y, size in ((1080, 120, 3), (840, 520, 1.3), (1760, 470, 1.5)):
        with p.at(x, y, size): goods.balloon(p)


def drinks(p):
    scenes.sky(p, "#FFF0A8", "#FFC84A", "#FF8A2A")
    p.rays(1380, 520, 1400, "#FFFFFF", 0.45, 24)
    p.ground(1380, 1040, 480, 0.3)
    for x, y, size, turn in ((900, 700, 1.25, -16), (1660, 720, 1.2, 12)):
        with p.at(x, y, size, turn): t.lemon(p)
    with p.joined():
        p.solid(rounded(40, (1190, 330), (1570, 330), (1520, 1030), (1240, 1030)), ("#FFFDE8", "#FFE98A", "#FFD23A"), (rect(1150, 330, 460, 130), "#FFFFFF"))
        p.limb([(1420, 360), (1500, 110), (1600, 90)], 34, "{stop}")
        with p.at(1470, 240, 1): t.lemon(p)
    for x, y, r in ((1300, 820, 24), (1380, 900, 32), (1450, 760, 20), (1340, 640, 18), (1430, 620, 26)): p.add(circle(x, y, r), "#FFFFFF", opacity=0.6)
    p.add(blob((1240, 480), (1276, 470), (1290, 900), (1264, 910)), "#FFFFFF", opacity=0.6)


def pictures():
    for draw in (cakes, balloons, drinks):
        p = Picture(2000, 1125, line=9)
        draw(p)
        yield "services/" + draw.__name__, p
