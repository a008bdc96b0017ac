"""Things of dark and golden nights, each 240 by 240, as in things.py: for witches, devils and pumpkins."""
import heads
from kit import *
from things import leaf

FLAME = ("#FFF6B0", "#FFB02E", "#F0502A")


def flame(p, x, y, size=1.0):
    p.glow(x, y - 10 * size, 70 * size, "#FFC04A", 0.6)
    p.solid(blob((x, y - 62 * size, 1), (x - 14 * size, y - 24 * size), (x - 24 * size, y + 6 * size), (x, y + 26 * size), (x + 24 * size, y + 6 * size),
        (x + 16 * size, y - 22 * size)), FLAME, (oval(x, y + 12 * size, 10 * size, 16 * size), "#FFFBE0"), line=5)


def candle(p):
    flame(p, 120, 62)
    with p.joined():
        p.solid(rect(84, 92, 72, 110, 12), ("#FFF8EA", "#F2DCC0", "#C89AA8"),
            (blob((84, 90), (156, 90), (150, 132), (136, 112), (122, 140), (106, 110), (92, 126)), "#FFFFFF"))
        p.solid(blob((26, 186), (120, 176), (214, 186), (190, 222), (50, 222)), GOLD); p.limb([(196, 196), (226, 186), (210, 164)], 11, GOLD)
    p.add(path("M120 94V82"), "none", p.ink, 6)


def potion(p, color="#58D83A"):
    with p.joined():
        p.solid(rect(94, 16, 52, 34, 9), WOOD)
        p.solid(blob((98, 44, 1), (98, 92), (40, 138), (52, 204), (120, 222), (188, 204), (200, 138), (142, 92), (142, 44, 1)),
            ("#D8F4FF", "#A8D8F0", "#7AA8D8"), (blob((20, 150), (80, 138), (130, 152), (220, 138), (220, 240), (20, 240)),
            (tint(color, 40), color, tint(color, -40))),
                *((circle(x, y, r), tint(color, 55)) for x, y, r in ((90, 178, 10), (140, 186, 14), (116, 164, 6), (160, 166, 7))))
        p.solid(rect(86, 44, 68, 16, 8), GOLD)
    p.shine(70, 140, 8, 20, 24)


def cauldron(p, color="#7BE03C"):
    with p.joined():
        for x in (74, 166): p.limb([(x, 196), (x + (x - 120) * 0.2, 220)], 18, STEEL[2])
        p.solid(blob((34, 92, 1), (20, 150), (66, 206), (120, 212), (174, 206), (220, 150), (206, 92, 1)), ("#6A5A9A", "#3E2E6A", "#22164A"),
            (oval(78, 136, 16, 34), [("#FFFFFF", 0.3), ("#FFFFFF", 0)]))
        for x, y, r in ((70, 66, 20), (112, 50, 27), (158, 62, 22), (92, 74, 18), (136, 76, 20)): p.solid(circle(x, y, r), color)
        p.solid(blob((24, 88), (120, 74), (216, 88), (216, 108), (120, 120), (24, 108)), ("#8A7AC0", "#54428A", "#3A2A6A"))
        p.solid(path("M56 102Q110 114 150 112V122A9 9 0 0 1 132 122V120Q124 116 118 122V146A13 13 0 0 1 92 146V124Q84 116 76 120V128A10 10 0 0 1 56 128Z"),
            color, line=4)
    for x, y, r in ((106, 40, 6), (152, 54, 5), (64, 60, 4)): p.shine(x, y, r, r * 1.4, 30)


def toadstool(p):
    with p.joined():
        p.solid(blob((88, 116, 1), (152, 116, 1), (160, 206), (120, 220), (80, 206)), ("#FFFFFF", "#FFF0DC", "#D0B0B8"))
        p.solid(blob((20, 128), (36, 62), (120, 22), (204, 62), (220, 128), (120, 142)), "{stop}",
            *((circle(x, y, r), "#FFFFFF") for x, y, r in ((120, 62, 21), (68, 94, 16), (172, 96, 17), (112, 116, 10), (32, 122, 12), (212, 122, 12))))
    p.shine(74, 60, 7, 16, 48)


def spider(p):
    p.add(path("M120 -10V60"), "none", "#FFFFFF", 5, 0.7)
    with p.joined():
        for i, y in enumerate((92, 112, 132, 150)): p.both(lambda: p.limb([(40, y), (84, y - 44 + i * 24), (102, y - 4 + i * 26)], 9, "#5A3E9A"), 120)
        p.solid(oval(120, 112, 62, 62), "#7A4FD0", (polygon((120, 64), (138, 84), (120, 104), (102, 84)), "#FF8A3A"))
    for side in (-1, 1):
        p.solid(circle(120 + side * 24, 122, 19), "#FFFFFF", line=3, rim=0)
        p.add(circle(120 + side * 21, 125, 10), p.ink)
        p.add(circle(120 + side * 21 - 4, 120, 4), "#FFFFFF")
    p.add(bow(120, 150, 30, 6), "none", p.ink, 5)


def bat(p, color="#7A4FD0"):
    with p.joined():
        for flip in (False, True):
            with p.at(120, 122, flip=flip):
                p.solid(blob((20, 8, 1), (50, -34), (116, -50, 1), (104, 34, 1), (82, 14), (66, 38, 1), (50, 18), (24, 44, 1)), color,
                    (path("M24 4L112 -44M24 8L100 30M24 10L68 34"), tint(color, -36), 5))
        for s in (-1, 1):
            p.solid(polygon((120 + s * 10, 84), (120 + s * 40, 44), (120 + s * 48, 100)), color,
                (polygon((120 + s * 22, 84), (120 + s * 38, 58), (120 + s * 42, 92)), "#FF9AC0"))
        p.solid(circle(120, 124, 52), tint(color, 10))
    for s in (-1, 1):
        p.solid(circle(120 + s * 20, 114, 16), "#FFFFFF", line=3, rim=0)
        p.add(circle(120 + s * 18, 116, 8), p.ink)
        p.add(circle(120 + s * 18 - 3, 112, 3), "#FFFFFF")
        p.solid(polygon((120 + s * 8, 144), (120 + s * 20, 142), (120 + s * 14, 158)), "#FFFFFF", line=2)
    p.add(bow(120, 141, 46, 5), "none", p.ink, 5)


def broom(p):
    with p.at(120, 120, 1, 42), p.joined():
        p.limb([(0, -112), (4, -40), (0, 30)], 16, WOOD)
        p.solid(blob((-20, 22, 1), (20, 22, 1), (46, 84), (54, 122, 1), (26, 110, 1), (8, 126, 1), (-14, 112, 1), (-36, 124, 1), (-44, 80)),
            ("#FFE08A", "#E8A83A", "#A8602A"), *((path(f"M{x * 0.3} 30Q{x * 0.7} 70 {x} 120"), "#A8602A", 4) for x in (-30, -12, 10, 30)))
        p.solid(rect(-26, 20, 52, 17, 8), "{haze}")


def pumpkin(p, face=True):
    with p.joined():
        p.limb([(120, 66), (118, 36), (146, 20)], 18, "#4E9A3A"); leaf(p, 128, 50, 0.7, -4)
        for x, rx in ((46, 38), (194, 38), (78, 46), (162, 46), (120, 46)):
            p.solid(oval(x, 134, rx, 80 - abs(x - 120) * 0.14), ("#FFB84A", "#FF8420", "#C8461A"))
    if face:
        for s in (-1, 1): p.solid(rounded(5, (120 + s * 22, 126), (120 + s * 62, 126), (120 + s * 42, 94)), ("#FFF6B0", "#FFD23F"), line=4, rim=0)
        p.solid(blob((62, 146, 1), (92, 158), (104, 152, 1), (120, 164), (136, 152, 1), (148, 158), (178, 146, 1), (150, 188), (120, 194), (90, 188)),
            ("#FFF6B0", "#FFD23F"), line=4, rim=0)
    p.shine(62, 94, 8, 18, 24)


def pepper(p):
    with p.joined():
        p.limb([(174, 64), (186, 36), (170, 20)], 14, "#4E9A3A")
        p.solid(blob((140, 66), (196, 56), (212, 104), (176, 166), (110, 206), (30, 210, 1), (92, 172), (120, 120)), "#F0283A",
            (blob((150, 76), (172, 74), (160, 130), (110, 180), (130, 130)), [("#FFFFFF", 0.4), ("#FFFFFF", 0.05)]))
        p.solid(blob((130, 74), (170, 42), (212, 70), (190, 82), (172, 74), (152, 86)), "{go}")


def horn(p):
    with p.joined():
        p.solid(blob((58, 54, 1), (126, 92), (190, 78), (224, 28, 1), (226, 120), (160, 186), (88, 190), (26, 146, 1)), ("#FFF2D0", "#E8B87A", "#A85A2E"),
            *((path(f"M{x} {y}Q{x + 24} {y + 34} {x + 14} {y + 92}"), "#A8622E", 7) for x, y in ((110, 76), (152, 78), (186, 60))))
        p.solid(oval(40, 100, 26, 60), GOLD, turn=(18, 40, 100)); p.solid(oval(36, 102, 14, 44), "#4A1E2E", line=4, turn=(18, 36, 102))


def torch(p):
    flame(p, 120, 84, 1.35)
    with p.joined():
        p.solid(rounded(8, (104, 130), (136, 130), (130, 228), (110, 228)), WOOD); p.solid(rounded(8, (74, 106), (166, 106), (146, 146), (94, 146)), GOLD)


def drum(p, color="{stop}"):
    with p.joined():
        for side in (1, -1): p.limb([(120 + side * 20, 66), (120 + side * 92, 22)], 10, WOOD); p.solid(circle(120 + side * 18, 68, 13), "#FFF2D0")
        p.solid(path("M26 94V178A94 34 0 0 0 214 178V94Z"), color, *((path(f"M{x} 90L{x + 24} 218L{x + 48} 90"), GOLD[1], 6) for x in range(22, 210, 48)))
        p.solid(oval(120, 94, 96, 34), GOLD); p.solid(oval(120, 92, 80, 25), ("#FFFFFF", "#FFF2DC"), line=3)


def violin(p):
    with p.at(120, 120, 1, 32), p.joined():
        p.solid(rect(-9, -112, 18, 110, 5), STEEL[2]); p.solid(circle(0, -108, 15), WOOD)
        p.solid(even(0, (0, -28), (-36, -22), (-38, 14), (-24, 32), (-54, 62), (-38, 108), (0, 112)), ("#F09A4A", "#C8602A", "#7A2E24"))
        for x in (-4, 4): p.add(path(f"M{x} -96V78"), "none", "#FFF2D0", 2.5)
        p.solid(rect(-18, 50, 36, 9, 3), "#FFF2D0", line=3); p.both(lambda: p.add(path("M22 18Q32 30 22 42"), "none", p.ink, 5))
    p.limb([(60, 216), (206, 196)], 7, "#FFF2D0")


def trident(p):
    with p.at(120, 120, 1, 30), p.joined():
        p.limb([(0, -20), (0, 112)], 14, WOOD)
        p.solid(blob((-7, -22, 1), (-50, -26), (-60, -62), (-52, -100, 1), (-36, -62), (-8, -46, 1), (-8, -76), (0, -116, 1), (8, -76), (8, -46, 1),
            (36, -62), (52, -100, 1), (60, -62), (50, -26), (7, -22, 1)), GOLD)


def maple(p, color="#FF7A2A"):
    p.limb([(120, 170), (126, 224)], 11, "#A8481E")
    half = ((120, 14), (98, 56), (72, 44), (80, 92), (28, 72), (36, 104), (12, 122), (62, 156), (54, 180), (112, 174))
    p.solid(rounded(6, *half, *((240 - x, y) for x, y in reversed(half[1:]))), (tint(color, 35), color, "#C8301E"),
        *((path(f"M120 172L{x} {y}"), "#B83A1A", 5) for x, y in ((120, 40), (50, 90), (190, 90), (44, 128), (196, 128))))


def lantern(p):
    with p.joined():
        p.limb([(66, 58), (120, 8), (174, 58)], 9, STEEL)
        p.solid(rounded(14, (70, 58), (170, 58), (186, 196), (54, 196)), ("#FFF6C0", "#FFC83F", "#F08A24"))
        p.solid(rounded(9, (88, 34), (152, 34), (184, 68), (56, 68)), STEEL)
        p.solid(rect(44, 188, 152, 32, 10), STEEL)
    flame(p, 120, 146, 1.0)


def acorn(p):
    with p.joined():
        p.limb([(120, 54), (124, 30), (138, 18)], 13, WOOD)
        p.solid(even(120, (120, 100), (54, 106), (58, 168), (120, 226, 1)), ("#F2B45A", "#C87A2E", "#8A421E"),
            (oval(86, 140, 12, 32), [("#FFFFFF", 0.5), ("#FFFFFF", 0)]))
        p.solid(blob((34, 112), (52, 62), (120, 44), (188, 62), (206, 112), (120, 124)), "#9A5A2E",
            *((path(f"M{x} 30L{x + 70} 130M{x + 70} 30L{x} 130"), "#6A3A1E", 4) for x in range(0, 240, 32)))


def crow(p, color="#4A3E7A"):
    with p.joined():
        p.solid(blob((60, 214, 1), (48, 120), (92, 50), (150, 44), (186, 90), (170, 170), (120, 214, 1)), color,
            (blob((70, 130), (126, 124), (140, 170), (84, 220)), tint(color, -30)))
        for y, turn in ((36, -24), (30, 6)): p.solid(oval(124, y + 6, 9, 20), color, turn=(turn, 124, 50))
        p.solid(blob((166, 74, 1), (206, 86), (234, 108, 1), (196, 116), (166, 112, 1)), GOLD)
    p.solid(circle(142, 84, 21), "#FFFFFF", line=3, rim=0); p.add(circle(147, 86, 10), p.ink); p.add(circle(143, 81, 4), "#FFFFFF")


def night(p):
    p.glow(116, 120, 118, "#FFF0B0", 0.4)
    p.solid(path("M150 20A102 102 0 1 0 222 158A82 82 0 0 1 150 20Z"), ("#FFFBE0", "#FFE08A", "#FFB84A"), (circle(70, 150, 14), "#F2B45A"),
        (circle(110, 190, 10), "#F2B45A"), (circle(64, 96, 9), "#F2B45A"))
    p.sparks((186, 76, 24), (212, 116, 11))


def scarecrow(p):
    with p.joined():
        for s in (-1, 1): p.solid(polygon((120 + s * 44, 130), (120 + s * 92, 110), (120 + s * 80, 134), (120 + s * 98, 148), (120 + s * 50, 158)), "#FFD23F")
        p.solid(blob((58, 96), (120, 80), (182, 96), (186, 170), (120, 216), (54, 170)), ("#F8D8A0", "#E0B070", "#A87448"),
            (polygon((60, 190), (90, 150), (110, 200)), "#C88A5A"))
        p.solid(blob((76, 92, 1), (86, 44), (128, 14), (160, 34, 1), (164, 92, 1)), "#8A5A9A", (rect(60, 66, 120, 18), "{amber}"))
        p.solid(oval(120, 94, 104, 18), "#8A5A9A")
    for s in (-1, 1):
        p.solid(circle(120 + s * 28, 136, 15), "#FFFFFF", line=3, rim=0)
        p.add(circle(120 + s * 27, 138, 8), p.ink)
        p.add(circle(120 + s * 27 - 3, 134, 3), "#FFFFFF")
    p.solid(rounded(4, (108, 150), (132, 150), (120, 170)), "{amber}", line=3)
    p.add(bow(120, 180, 58, 8), "none", p.ink, 5)
    p.add(path("M98 178V192M120 184V198M142 178V192"), "none", p.ink, 4)


def crystal_ball(p, color="#9A6BFF"):
    with p.joined():
        p.solid(rounded(12, (66, 186), (174, 186), (200, 226), (40, 226)), GOLD)
        p.solid(circle(120, 112, 94), p.ball("#FFFFFF", tint(color, 35), color, "#3A1E78"))
    p.glow(126, 118, 70, "#FFFFFF", 0.6); p.sparks((128, 116, 40), (78, 150, 13), (168, 70, 15)); p.shine(74, 64, 10, 26, 42)


def head_of(name): return lambda p: heads.draw(p, name)
