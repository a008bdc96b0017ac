"""Mexico Live: a square on the evening of the feast, paper flags, and a cactus who plays the maracas."""
import goods
import rooms
import scenes
import things
from bingo import Look, frame
from figure import Figure
from kit import *

folder = "multibingo/mexico"
look = Look("#E8602E", "#2F9E5B", ink="#3A1230", panel=("#8A2A4E", "#5A1838"), plate=("#C04A3A", "#8A2A3A"))
GREEN, FLAGS = "#4CC868", ("#FF4F8A", "#FFC93C", "#37C6C0", "#FF8A3D", "#8A5AF0")


def window(p, x, y, w=54, h=84):
    """Lit, with a shutter on each side and flowers below."""
    p.glow(x, y + h / 2, 90, "#FFD070", 0.45)
    p.solid(path(f"M{x - w / 2} {y + h}V{y + w / 2}A{w / 2} {w / 2} 0 0 1 {x + w / 2} {y + w / 2}V{y + h}Z"), ("#FFF6C0", "#FFC24A"), (path(f"M{x} {y}V{y + h}M{x - w / 2} {y + h * 0.56}H{x + w / 2}"), "#C8703A", 4), line=5)
    for i in range(5): p.solid(circle(x - w * 0.6 + i * w * 0.3, y + h - 2, 9), (FLAGS[0], "#FFFFFF", FLAGS[1])[i % 3], line=3)
    p.solid(rect(x - w * 0.8, y + h + 2, w * 1.6, 15, 5), "#A8502E", line=4)


def house(p, x, w, h, color, seed, foot=905):
    """An arcade below, windows above, and a wavy gable."""
    top, arches = foot - h, max(1, round(w / 150))
    with p.joined():
        p.solid(path(f"M{x} {foot}V{top}H{x + w * 0.2}Q{x + w * 0.28} {top - 60} {x + w / 2} {top - 64}Q{x + w * 0.72} {top - 60} {x + w * 0.8} {top}H{x + w}V{foot}Z"), (tint(color, 18), color, tint(color, -34)), line=6)
        p.solid(rect(x - 12, top - 4, w + 24, 22, 8), tint(color, 40), line=5)
    p.solid(star(x + w / 2, top - 26, 17, 8, 0.5), GOLD, line=3)
    for i in range(arches):
        at, half = x + w * (i + 0.5) / arches, w / arches * 0.33
        window(p, at, top + 44)
        if h > 420: window(p, at, top + 178)
        p.solid(path(f"M{at - half} {foot}V{foot - 110}A{half} {half} 0 0 1 {at + half} {foot - 110}V{foot}Z"), ("#FFE08A", "#E8803A") if (i + seed) % 2 else ("#7A2A5A", "#3A1240"), line=5)
    stripes(p, x - 14, foot - 178, w + 28, FLAGS[seed % 5])


def stripes(p, x, y, w, color):
    """An awning."""
    count = max(4, round(w / 46))
    with p.joined():
        for i in range(count): p.solid(path(f"M{x + w * i / count} {y}h{w / count}v34a{w / count / 2} 17 0 0 1 {-w / count} 0Z"), (color, "#FFF6E5")[i % 2], line=4)


def church(p, x, foot):
    """At the end of the square, with all its lamps lit."""
    stone = ("#FFD8A0", "#F0A070", "#B8587A")
    p.glow(x, foot - 330, 520, "#FFE9A8", 0.7)
    with p.joined():
        p.solid(path(f"M{x - 120} {foot - 330}A120 130 0 0 1 {x + 120} {foot - 330}Z"), ("#6AD8D0", "#2A8AA0"), *((path(f"M{x} {foot - 470}Q{x + bend} {foot - 420} {x + bend} {foot - 330}"), "#FFF6E5", 5) for bend in (-66, 0, 66)))
        p.solid(rect(x - 230, foot - 336, 460, 340), stone)
        for side in (-1, 1):
            tower = x + side * 270
            p.solid(rect(tower - 70, foot - 520, 140, 524), stone)
            p.solid(path(f"M{tower - 64} {foot - 540}A64 74 0 0 1 {tower + 64} {foot - 540}Z"), ("#FF8AB0", "#C8406A"))
            for y in (540, 400, 190): p.solid(rect(tower - 80, foot - y, 160, 20, 6), "#FFE9C0")
    for side in (-1, 1):
        tower = x + side * 270
        p.add(path(f"M{tower} {foot - 612}V{foot - 664}M{tower - 16} {foot - 644}H{tower + 16}"), "none", GOLD[0], 8)
        p.solid(path(f"M{tower - 34} {foot - 400}V{foot - 474}A34 34 0 0 1 {tower + 34} {foot - 474}V{foot - 400}Z"), ("#FFF6C0", "#FFB84A"), line=5)
        p.fit(fitted(things.bell), tower - 25, foot - 470, 50, 58)
        window(p, tower, foot - 350, 56, 100)
    p.solid(path(f"M{x - 66} {foot}V{foot - 130}A66 66 0 0 1 {x + 66} {foot - 130}V{foot}Z"), ("#FFF6C0", "#FFB84A"), (path(f"M{x} {foot - 200}V{foot}"), "#A8502E", 6), line=6)
    p.solid(circle(x, foot - 262, 42), ("#FFF6C0", "#FFB84A"), *((path(f"M{x} {foot - 262}L{a} {b}"), "#A8502E", 4) for a, b in around(x, foot - 262, 42, 8)), line=6)
    scenes.bulbs(p, (x - 200, foot - 330), (x + 200, foot - 330), 34, 13, FLAGS, 8)


def fountain(p, x, y):
    p.ground(x, y + 36, 190, 0.4)
    for side in (-1, 1):
        for far, high in ((52, 118), (92, 84)): p.add(path(f"M{x} {y - 128}Q{x + side * far * 0.6} {y - 128 - high * 0.5} {x + side * far} {y - 10}"), "none", [("#FFFFFF", 0.95), ("#9AF0FF", 0.5)], 8)
    with p.joined():
        p.solid(rect(x - 16, y - 130, 32, 130, 8), "#3AA8A8")
        p.solid(path(f"M{x - 62} {y - 90}H{x + 62}Q{x + 50} {y - 56} {x} {y - 56}T{x - 62} {y - 90}Z"), "#FFC24A")
        p.solid(path(f"M{x - 150} {y - 14}H{x + 150}L{x + 132} {y + 44}Q{x} {y + 60} {x - 132} {y + 44}Z"), "#3AA8A8", *((rect(x - 150 + i * 44, y + 2, 22, 60), "#FFF6E5") for i in range(7)))
    p.add(oval(x, y - 12, 138, 13), ("#DFFBFF", "#4AC8E8"))


def sombrero(color):
    def draw(p):
        with p.at(0, -66, 0.86):
            p.solid(blob((-58, -8, 1), (-44, -84), (0, -108), (44, -84), (58, -8, 1)), color, (rect(-80, -40, 160, 22), "#FFF6E5"))
            p.solid(blob((-168, -36), (-100, 6), (0, -6), (100, 6), (168, -36), (138, 22), (0, 34), (-138, 22)), color, (path("M-154 -12Q0 50 154 -12"), GOLD[0], 8))
    return draw


def musician(name, coat, hat, hold=None, plays=None):
    """He has come with his band. `hold` is in his raised hand, `plays` lies before him."""
    f = Figure(look.ink)
    def sash(p):
        p.solid(polygon((166, 262), (214, 262), (204, 384), (176, 384)), "#FFFFFF", line=4)
        p.solid(blob((190, 280), (150, 262), (154, 304), (190, 288), (226, 304), (230, 262)), "{stop}", line=4)
        for y in (312, 340, 368):
            for side in (-1, 1): p.solid(circle(190 + side * 40, y, 6), GOLD, line=3)
    f.person(coat, coat, "#2A1230", "#FFFFFF", front=sash, hold=hold)
    f.head(name, 1.06, 178, sombrero(hat))
    p = f.still("happy")
    if plays: plays(p)
    return p


def guitar(p):
    with p.at(184, 348, 1, 49), p.joined():
        p.solid(rect(-10, -172, 20, 130, 5), WOOD); p.solid(rect(-17, -196, 34, 38, 8), "#7A3A24")
        p.solid(even(0, (0, -54), (-46, -40), (-40, 2), (-64, 44), (-44, 86), (0, 96)), ("#FFC06A", "#E8803A", "#A8481E"))
        p.solid(circle(0, 8, 19), "#3A1230", line=4); p.solid(rect(-24, 52, 48, 10, 3), "#3A1230", line=3)
        for x in (-5, 0, 5): p.add(path(f"M{x} -166V56"), "none", "#FFF6E5", 2)
    for x, y in ((298, 252), (156, 372)): p.solid(circle(x, y, 20), "#FFFFFF", line=5)


def trumpet(p):
    with p.at(10, -14, 0.9, -24), p.joined():
        p.solid(polygon((-60, -9), (60, -9), (112, -44), (112, 44), (60, 9), (-60, 9)), GOLD)
        p.solid(rect(-30, 4, 70, 34, 15), GOLD); p.solid(rect(-16, 14, 42, 13, 6), "#8A3A3A", line=3)
        for x in (-18, 4, 26): p.solid(rect(x - 6, -30, 12, 24, 4), GOLD, line=3)


def firework(p, x, y, r, color):
    p.glow(x, y, r * 1.3, color, 0.5)
    for i, (a, b) in enumerate(around(x, y, r, 16)):
        p.add(path(f"M{x + (a - x) * 0.3} {y + (b - y) * 0.3}L{a} {b}"), "none", [(color, 0.2), (color, 0.95)] if b > y else [(color, 0.95), (color, 0.2)], 5)
        p.add(circle(a, b, 6 if i % 2 else 4), "#FFFFFF")


def background(p):
    scenes.sky(p, "#34186E", "#8A2E86", "#E8586E", "#FFA04A", "#FFD88A")
    scenes.stars(p, 5, 70, 330)
    for x, y, r, color in ((560, 380, 74, "#FFE08A"), (1520, 350, 84, "#8AF0E0"), (420, 250, 50, "#FF9AD0"), (1660, 240, 56, "#FFB86A")): firework(p, x, y, r, color)
    scenes.hills(p, 800, 190, ("#A84A78", "#7A3068"), 4, True, 6)
    church(p, 1050, 900)
    for x, w, h, color, seed in ((-50, 320, 520, "#F08A5A", 1), (270, 200, 390, "#4AC0B0", 2), (470, 190, 300, "#F0C04A", 3), (1440, 190, 300, "#E86A8A", 4), (1630, 190, 390, "#6A9AE8", 0), (1820, 240, 520, "#F0A04A", 2)): house(p, x, w, h, color, seed)
    p.add(rect(0, 896, 2000, 240), ("#F0A070", "#B85A5A", "#7A3050"))
    for row in range(5):                                                         # tiles, larger in front
        y, wide = 906 + row * row * 10 + row * 14, 90 + row * 34
        for i in range(-1, int(2000 / wide) + 2): p.add(oval(1000 + (i - int(1000 / wide) + row % 2 / 2) * wide, y + 8, wide * 0.42, 6 + row * 2.6), "#FFE9C0", opacity=0.2)
    p.glow(1050, 930, 420, "#FFE9A8", 0.5)
    fountain(p, 1050, 960)
    for x, player in ((520, musician("wolf", "#3A4AA8", "#FFC24A", plays=guitar)), (1574, musician("cat", "#B82E5A", "#4AC0B0", hold=trumpet))):
        p.draw(player, x - 133, 654, 0.7)
    for row, (y, sag) in enumerate(((128, 90), (220, 70))):                      # paper flags
        p.add(path(f"M0 {y}Q1000 {y + sag * 2} 2000 {y}"), "none", "#FFF6E5", 4, 0.8)
        for i in range(22):
            x = 30 + i * 92 + row * 44
            top = y + sag * 4 * (x / 2000) * (1 - x / 2000)
            p.add(path(f"M{x} {top}H{x + 70}V{top + 62}L{x + 58} {top + 50}L{x + 47} {top + 62}L{x + 35} {top + 50}L{x + 23} {top + 62}L{x + 12} {top + 50}L{x} {top + 62}Z"), FLAGS[(i + row * 2) % 5], opacity=0.92)
            p.add(circle(x + 35, top + 26, 10), "#FFFFFF", opacity=0.5)


def figure(f):
    with f.part("body", (190, 450)) as p:
        p.solid(rect(128, 236, 124, 214, 56), GREEN, *((path(f"M{x} 250V440"), "#2E9A4A", 5) for x in (158, 190, 222)))
        p.solid(path("M120 288Q190 336 260 288V330Q190 378 120 330Z"), "#FF4F8A", (path("M120 306Q190 354 260 306"), GOLD[0] if isinstance(GOLD, tuple) else GOLD, 6))
    for name, side in (("arm", 1), ("other_arm", -1)):
        with f.part(name, (190 + side * 58, 286), "body") as p:
            p.limb([(190 + side * 58, 286), (190 + side * 94, 318), (190 + side * 92, 366)], 34, GREEN)
            p.draw(placed_maraca(), 190 + side * 92 - 44, 340, 0.4)
    with f.part("head", (190, 250)) as p:
        p.solid(rect(110, 96, 160, 176, 78), GREEN, *((path(f"M{x} 110V262"), "#2E9A4A", 5) for x in (134, 246)))
        p.both(lambda: p.solid(blob((0, 226, 1), (24, 216), (60, 232, 1), (28, 244)), "#3A2430", line=4), 190)
        p.solid(blob((130, 118, 1), (146, 30), (190, 6), (234, 30), (250, 118, 1)), GOLD, (rect(100, 78, 180, 20), "{stop}"))
        p.solid(blob((26, 96), (90, 136), (190, 122), (290, 136), (354, 96), (322, 152), (190, 160), (58, 152)), GOLD, (path("M40 124Q190 170 340 124"), "{go}", 8))
    f.face((160, 220), 180, 19, GREEN, iris="#3A2A10", mouth=(190, 250, 26))


def tile(p, figure):
    scenes.sky(p, "#C0406A", "#FFA04A", "#FFE0A0"); p.rays(256, 280, 440, "#FFFFFF", 0.34)
    for y, sag, row in ((4, 44, 0), (70, 40, 1)):
        p.add(path(f"M0 {y}Q256 {y + sag} 512 {y}"), "none", "#FFF6E5", 3)
        for i in range(8):
            x, w = 6 + i * 66 - row * 30, 50
            top = y + 2 * sag * max(x / 512, 0) * (1 - x / 512)
            p.add(path(f"M{x} {top}H{x + w}V{top + 46}L{x + w * 0.75} {top + 36}L{x + w / 2} {top + 46}L{x + w / 4} {top + 36}L{x} {top + 46}Z"), FLAGS[(i + row * 2) % 5])
    p.draw(figure.still("cheering"), -17, 44, 1.44)


def placed_maraca():
    p = Picture(240, 240, ink=look.ink)
    goods.maracas(p)
    return p


pictures = {"buy_card": (150, 170), "small_card": (520, 300, "40 40 40 40"), "won": (96, 96)}


def won(p):
    """Lies behind a star. It is white, so that the pattern colours it."""
    p.add(circle(48, 48, 44), [("#FFFFFF", 0.95), ("#FFFFFF", 0.75)])
    p.add(circle(48, 48, 38), "none", "#FFFFFF", 5)


def small_card(p): p.draw(frame(look, 520, 300, "40 40 40 40", look.card))


def buy_card(p): p.draw(rooms.small_card(look, 5, 3))
