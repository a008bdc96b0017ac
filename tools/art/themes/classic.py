"""Bingo Hall: a theatre of the old days, full of people, and the hostess who calls the numbers."""
import rooms
import scenes
from bingo import Look
from kit import *

folder = "multibingo/classic"
look = Look("#E8407A", "#4B6BF0", ink="#23104E", panel=("#3A2488", "#24125E"), plate=("#5A3CB8", "#3C2488"))
CROWD = "#2A1668", "#35207C", "#43298E"


def background(p):
    scenes.sky(p, "#1C0F52", "#4A2AA8", "#B0509A")
    scenes.sunburst(p, 1060, 620, "#C08AF8", 0.34, 20)
    p.glow(1060, 560, 760, "#FFC0E0", 0.5)
    for x in (640, 1480):                                                        # pillars of the stage
        p.solid(rect(x - 34, 100, 68, 880, 20), ("#7A4AD8", "#4A2A9E"), (rect(x - 18, 110, 12, 860, 6), [("#FFFFFF", 0.3), ("#FFFFFF", 0.05)]))
        p.solid(rect(x - 52, 92, 104, 40, 12), GOLD)
        p.solid(rect(x - 52, 950, 104, 40, 12), GOLD)
    scenes.beams(p, "#FFE0F4", 0.34)
    scenes.bulbs(p, (0, 130), (640, 130), 60, 11); scenes.bulbs(p, (640, 130), (1480, 130), 34, 15); scenes.bulbs(p, (1480, 130), (2000, 130), 60, 9)
    for row, (color, y, r, step) in enumerate(zip(CROWD, (930, 1000, 1080), (52, 64, 80), (118, 146, 182))):       # heads in the dark
        for i in range(-1, 2200 // step):
            x = i * step + row * 47
            p.add(path(f"M{x - r * 1.5} 1130V{y + r * 1.9}Q{x} {y + r * 0.6} {x + r * 1.5} {y + r * 1.9}V1130Z"), color)
            p.add(circle(x, y + r * 0.4, r), color)
            p.add(path(f"M{x - r * 0.8} {y + r * 0.05}A{r} {r} 0 0 1 {x + r * 0.8} {y + r * 0.05}"), "none", "#FF9AD0", 5, 0.4)


def figure(f):
    def front(p):
        p.solid(star(190, 300, 15, 5, 0.5, 0.1), GOLD, line=3)
        p.add(path("M150 268Q190 300 230 268"), "none", GOLD[0] if isinstance(GOLD, tuple) else GOLD, 7)
    f.person(look.main, "#5A2AA8", "#F2B632", "#FFD9B8", cuffs=GOLD, front=front)
    f.head("hostess")


pictures = {"buy_card": (150, 170), "crank": (220, 220)}


def buy_card(p): p.draw(rooms.small_card(look, 5, 5))


def crank(p):
    """The power-up's place: a golden socket."""
    p.solid(circle(110, 110, 102), GOLD)
    p.add(circle(110, 110, 84), look.ink)
    p.add(circle(110, 110, 80), look.panel)
