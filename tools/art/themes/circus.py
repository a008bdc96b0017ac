"""Circus 90: the ring in the evening, and the lion who runs it."""
import rims
import scenes
from bingo import Look
from kit import *

folder = "bingo/themes/circus"
look = Look("#D8203A", ink="#2A0A2E", panel=("#3A0E34", "#5E1238"), plate=("#A82448", "#74163E"), rim=rims.curtain())
RED, MANE, FUR = "#D8203A", "#B4531A", "#F6B24A"


def background(p):
    scenes.sky(p, "#3A0E4A", "#7A1848", "#C8403A")
    scenes.sunburst(p, 1000, 980, "#FF8A5A", 0.42, 22)
    p.glow(1000, 820, 760, "#FFC46A", 0.5)
    scenes.beams(p)
    scenes.bulbs(p, (330, 20), (1000, 40), 50, 12); scenes.bulbs(p, (1000, 40), (1670, 20), 50, 12)
    scenes.stage(p, 900, "#A8482A")
    for i in range(14):                                                          # the ring's edge
        a, b = 1000 + (i - 7) * 150, 1000 + (i - 6) * 150
        edge = lambda x: 868 + (x - 1000) ** 2 / 21000
        p.solid(polygon((a, edge(a)), (b, edge(b)), (b, edge(b) + 62), (a, edge(a) + 62)), "#FFF0D8" if i % 2 else RED, line=4)
    scenes.curtain(p, "#D0203E")


pictures = {"curtain": (500, 1125)}                                          # lies over the one in the background, and sways


def curtain(p): scenes.left_curtain(p, 400, "#D0203E")


def machine(p):
    scenes.rails(p, look, glass=("#3A0A30", "#5E1238"))
    with p.joined():
        for i in range(20):                                                      # the awning
            x = 10 + i * 61
            p.solid(path(f"M{x} 76H{x + 61}V112A30.5 27 0 0 1 {x} 112Z"), "#FFF6E5" if i % 2 else RED)
            top = lambda x: 620 + (x - 620) * 0.93
            p.solid(polygon((top(x), 22), (top(x + 61), 22), (x + 61, 82), (x, 82)), "#FFF6E5" if i % 2 else RED)
        p.solid(rect(4, 74, 1232, 15, 7), GOLD)
    p.solid(polygon((568, 268), (672, 268), (692, 324), (548, 324)), GOLD)
    scenes.porthole(p, look, glass=("#C04A8A", "#6A1A5E", "#2E0A3A"), balls=True)
    p.solid(star(620, 20, 22, 5, 0.52, 0.14), GOLD)


def head(p):
    for x, y in around(190, 166, 84, 12): p.solid(circle(x, y, 29), MANE)
    p.solid(circle(190, 166, 92), MANE, line=0, rim=0)
    for side in (-1, 1): p.solid(circle(190 + side * 78, 92, 24), FUR, (circle(190 + side * 76, 96, 12), "#C9652A"))
    p.solid(even(190, (190, 96), (134, 106), (110, 164), (128, 216), (190, 240)), FUR, line=0)
    for side in (-1, 1): p.add(oval(190 + side * 62, 196, 15, 10), "#FF7A5A", opacity=0.45)
    p.solid(even(190, (190, 182), (162, 188), (144, 210), (160, 234), (190, 240)), "#FFF0D8", line=0, rim=0)
    p.solid(even(190, (190, 176), (170, 178), (178, 193), (190, 199)), "#7A3A2A", line=2)
    with p.at(190, 92, 1, -5):                                                   # the hat
        p.solid(blob((-60, 4, 1), (-66, -76, 1), (0, -88), (66, -76, 1), (60, 4, 1)), RED, (rect(-80, -26, 160, 24), GOLD),
            (rect(-52, -90, 16, 70, 8), [("#FFFFFF", 0.5), ("#FFFFFF", 0)]))
        p.solid(oval(0, 4, 98, 19), RED)
        p.solid(star(0, -14, 18, 5, 0.5, 0.1), "#FFFFFF", line=3)


def front(p):
    for side in (False, True):
        with p.at(190, 0, flip=side): p.solid(polygon((0, 346), (-44, 262), (-12, 256), (0, 262)), GOLD, line=2)
    p.solid(polygon((166, 252), (214, 252), (190, 318)), "#FFFFFF", line=2)
    p.solid(path("M190 264L164 252V280ZM190 264L216 252V280Z"), "#2A1A52", line=2)
    for y in (344, 366): p.solid(circle(190, y, 5), GOLD, line=2)


def figure(f):
    with f.part("tail", (230, 384)) as p:
        p.limb([(230, 384), (300, 392), (326, 340)], 14, FUR)
        p.solid(blob((330, 296), (350, 324), (328, 350), (308, 324)), MANE)
    f.person(RED, "#3B2A6B", "#3A2A78", "#FFFFFF", cuffs=GOLD, front=front)
    with f.part("head", (190, 262)) as p: head(p)
    f.face((158, 222), 152, 20, FUR, iris="#8A4A10", mouth=(190, 209, 36))


def tile(p, figure):
    scenes.sky(p, "#FF7A4A", "#E0304A", "#8E1248")
    p.rays(256, 280, 420, "#FFE08A", 0.7)
    p.glow(256, 250, 260, "#FFE9A8", 0.7)
    p.draw(figure.still("cheering"), -17, 40, 1.44)
