"""Diamond 90: a cave full of crystals, and the mole who digs there."""
import rims
import scenes
import things
from bingo import Look, gem
from kit import *

folder = "bingo/themes/diamond_cave"
ICE = ("#F4FCFF", "#9ADCFA", "#3A86D8")


def jewel(p, x, y): p.solid(polygon((x, y - 14), (x + 14, y), (x, y + 14), (x - 14, y)), ("#FFFFFF", "#8FE8FF", "#2F9BE8"), line=4)


look = Look("#1FA0D0", "#E85AA8", ink="#0B1440", frame=ICE, stud=jewel, card=("#EAF7FF", "#C4E2F6"), panel=("#0E1C5A", "#1A3A86"),
    cell=("#FFFFFF", "#F2FAFF", "#CFE4F4"),
            marked=("#6FF0F0", "#27C0DC", "#1489BE"), missing=("#FFE3F2", "#FFA8D4", "#FF6FB4"), plate=("#2A5AB0", "#1C3A86"), rounds=13, shape=gem, rim=rims.facets)
COLORS = "#49C4F8", "#A678FF", "#FF7FC0"


def crystal(p, x, y, high, turn, color):
    w = high * 0.17
    with p.at(x, y, turn=turn):
        p.solid(polygon((-w, 0), (-w, -high * 0.78), (-w * 0.1, -high), (w, -high * 0.72), (w, 0)), color,
            (polygon((-w, 0), (-w, -high * 0.78), (-w * 0.3, -high * 0.7), (-w * 0.3, 0)), tint(color, 55)),
                (polygon((w * 0.45, 0), (w * 0.45, -high * 0.66), (w, -high * 0.72), (w, 0)),
                    tint(color, -30)), (polygon((-w, -high * 0.78), (-w * 0.1, -high), (-w * 0.3, -high * 0.7)), tint(color, 78)), line=5)


def background(p):
    scenes.sky(p, "#0A1450", "#1A4A9E", "#2FA8D8")
    p.glow(1000, 420, 900, "#6FE8FF", 0.42)
    scenes.beams(p, "#CFF6FF", 0.5, ((0.38, 10), (0.52, -2), (0.64, -14)))
    for depth, (color, reach) in enumerate((("#16408E", 1.0), ("#0F2A6E", 0.8), ("#0A1A52", 0.58))):             # walls of rock
        for flip in (False, True):
            with p.at(2000 if flip else 0, 0, flip=flip):
                p.solid(blob((-40, -40, 1), (820 * reach, -40, 1), (700 * reach, 90), (560 * reach, 120), (470 * reach, 280), (350 * reach, 420),
                    (390 * reach, 620), (300 * reach, 800), (340 * reach, 1170, 1), (-40, 1170, 1)), (tint(color, 12), color, tint(color, -30)), line=0)
    water = path("M0 930Q500 890 1000 930T2000 930V1125H0Z")
    with p.inside(water):
        p.add(rect(0, 880, 2000, 260), ("#4FE0F0", "#1F8AD0", "#123A8E"))
        for x, y, w in ((620, 960, 220), (980, 990, 300), (1300, 950, 180), (820, 1040, 260), (1240, 1060, 300)):
            p.add(rect(x, y, w, 7, 3.5), "#FFFFFF", opacity=0.35)
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            p.glow(190, 760, 420, "#8FD8FF", 0.5)
            for i, (x, y, high, turn) in enumerate(((150, 900, 420, -6), (250, 930, 320, 16), (60, 960, 380, -14), (330, 990, 230, 30), (190, 1050, 200, -8),
                (290, 1090, 170, 12))):
                crystal(p, x, y, high, turn, COLORS[i % 3])
            p.solid(blob((-40, 1040, 1), (90, 1010), (260, 1050), (420, 1140, 1), (-40, 1170, 1)), "#16307A", line=0)
    scenes.stars(p, 5, 50, 700, "#CFF6FF")


def machine(p):
    for side, flip in ((1, False), (-1, True)):
        with p.at(620, 0, flip=flip):
            for i, (x, high, turn) in enumerate(((200, 70, -14), (228, 96, 2), (520, 70, -8), (548, 104, 4), (578, 66, 18))):
                crystal(p, x, 130, high, turn, COLORS[i % 3])
    scenes.rails(p, look, glass=("#0A1850", "#1A3A8E"))
    with p.joined():
        for side in (-1, 1): p.limb([(620 + side * 112, 322), (620 + side * 128, 30)], 26, WOOD)
        p.solid(rect(462, 6, 316, 34, 12), WOOD)
    scenes.porthole(p, look, glass=("#7FE0FF", "#2A6AD0", "#0E2468"), colors=("#FF8FC8", "#FFFFFF"), balls=True)
    p.solid(polygon((620, 4), (650, 28), (620, 62), (590, 28)), ("#FFD0EA", "#FF6FB4", "#C0307E"))


def front(p):
    p.solid(rounded(16, (142, 318), (238, 318), (250, 402), (130, 402)), "#2F7FE0", (rect(166, 346, 48, 30, 8), "#1F5CB4"), line=3)
    for side in (-1, 1): p.limb([(190 + side * 40, 322), (190 + side * 34, 262)], 12, "#2F7FE0"); p.solid(circle(190 + side * 38, 326, 8), GOLD, line=2)


def pick(p):
    p.limb([(0, 50), (0, -92)], 11, WOOD)
    p.solid(blob((-52, -66, 1), (-28, -92), (0, -100), (28, -92), (52, -66, 1), (26, -78), (0, -80), (-26, -78)), SILVER)


def figure(f):
    f.person("#7A6AA0", "#2A5AA8", "#8A5230", "#FF9EB4", front=front, hold=pick)
    with f.part("head", (190, 262)) as p:
        p.solid(even(190, (190, 78), (122, 96), (94, 170), (120, 238), (190, 258)), "#7A6AA0")
        p.solid(even(190, (190, 140), (136, 136), (116, 186), (142, 234), (190, 246)), "#E6DCF4", line=0, rim=0.4)
        for side in (-1, 1): p.add(oval(190 + side * 66, 200, 15, 10), "#FF6F94", opacity=0.45)
        p.solid(rect(178, 222, 24, 18, 5), "#FFFFFF", line=3)
        p.solid(blob((88, 122, 1), (92, 60), (190, 18), (288, 60), (292, 122, 1)), GOLD, (rect(176, 0, 28, 130), [("#FFFFFF", 0.45), ("#FFFFFF", 0.1)]))
        p.solid(blob((74, 122), (90, 108), (190, 100), (290, 108), (306, 122), (290, 136), (190, 126), (90, 136)), GOLD)
        p.solid(circle(190, 72, 26), STEEL); p.solid(circle(190, 72, 17), ("#FFFFFF", "#E6FCFF", "#9FE6FF"), line=2)
        p.solid(oval(190, 186, 25, 21), ("#FFC0D0", "#FF7A9C", "#D84A78")); p.shine(182, 177, 7, 4, -20)
    f.face((150, 230), 162, 20, "#E6DCF4", iris="#1F8AC8", mouth=(190, 218, 42))


charm = things.gem


def tile(p, figure):
    scenes.sky(p, "#6FE8FF", "#2A8AE0", "#1A2A8E")
    p.rays(256, 300, 440, "#FFFFFF", 0.45)
    for x, y, high, turn, c in ((60, 470, 300, -12, 1), (130, 500, 200, 8, 2), (450, 470, 300, 12, 1), (384, 500, 200, -8, 2)):
        crystal(p, x, y, high, turn, COLORS[c])
    p.draw(figure.still("cheering"), -17, 60, 1.44)
