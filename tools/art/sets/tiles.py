"""Lobby tiles of games that have no theme yet: data/art/tiles. A game that gets one draws its tile there, and leaves this list."""
import goods
import heads
import scenes
import spooky
import things
from animals import simple_eyes
from figure import Figure
from house import framed
from kit import *
from letters import word
from cards import card


def who(p, head, coat, mood="cheering", size=1.2, y=166, on=None, scale=1.44, x=-17, top=44, hands="#FFFFFF", **more):
    """Somebody from the waist up."""
    f = Figure()
    f.person(coat, tint(coat, -40), "#2A1A52", hands, **more)
    f.head(head, size, y, on)
    p.draw(f.still(mood), x, top, scale)


def face(p, x, y, size):
    """Things with a face of their own."""
    with p.at(x, y, size):
        simple_eyes(p, 0, 0, 26, 19)
        p.solid(path("M-24 26H24Q20 54 0 54Q-20 54 -24 26Z"), "#7A1638", (oval(0, 54, 15, 10), "#FF7A8A"), line=4, rim=0)
        for side in (-1, 1): p.add(oval(side * 50, 20, 12, 8), "#FF5A6A", opacity=0.4)


def some(p, draw, *places):
    for x, y, scale, *turn in places: placed(draw, x, y, scale, *turn)(p)


def classic(p):
    scenes.bulbs(p, (0, 30), (512, 30), 40, 9, ("#FFE08A", "#8FE0FF"))
    who(p, "hostess", "{sky}", "happy", size=0.98, y=176, hold=lambda p: p.draw(fitted(ball, 88, 88, 2), -44, -112))


def ball(p):
    p.solid(circle(120, 120, 106), p.ball("#FFB0BC", "{stop}", "#8E1248"))
    p.add(circle(120, 118, 60), "#FFFFFF")
    p.add(star(120, 120, 40), "{gold}")


def blackout(p):
    p.glow(256, 220, 290, "#FFE14D", 0.8)
    with p.joined():
        p.solid(rect(196, 372, 120, 96, 20), STEEL, *((rect(180, y, 160, 9), "#FFFFFF") for y in (394, 420)))
        p.solid(blob((256, 50), (122, 110), (110, 230), (180, 330), (200, 384, 1), (312, 384, 1), (332, 330), (402, 230), (390, 110)),
            ("#FFFBD0", "#FFE14D", "#FFB02E"))
    face(p, 256, 206, 1.5); p.shine(170, 126, 14, 34, 36); some(p, things.bolt, (10, 240, 0.5, 0), (390, 230, 0.5, 8))


def coming_soon_empty(p): some(p, lambda p: things.gift(p, "{haze}"), (54, 60, 1.7))


def zirevu(p):
    with p.joined():
        for points in ([(200, 390), (110, 380), (100, 290)], [(312, 390), (402, 380), (412, 290)]): p.limb(points, 54, "#3FB85A")
        p.solid(rect(166, 130, 180, 400, 90), "#4CC868", *((path(f"M{x} 120V520"), "#2E9A4A", 6) for x in (206, 256, 306)))
    face(p, 256, 280, 1.4); p.both(lambda: p.solid(blob((0, 326, 1), (36, 312), (86, 334, 1), (40, 352)), "#3A2430", line=5), 256)
    with p.joined():
        p.solid(blob((186, 190, 1), (206, 70), (256, 40), (306, 70), (326, 190, 1)), GOLD, (rect(150, 130, 220, 26), "{stop}"))
        p.solid(blob((40, 140), (120, 200), (256, 176), (392, 200), (472, 140), (430, 226), (256, 236), (82, 226)), GOLD,
            (path("M60 190Q256 250 452 190"), "{go}", 11))
    some(p, goods.maracas, (330, 300, 0.7, 8))


def paris(p):
    with p.at(330, 10):
        p.add(path("M0 -10L-16 150L-44 300L-110 470H-64Q0 330 64 470H110L44 300L16 150Z"), ("#A07AB0", "#5A3E7A"))
        for y, w in ((150, 34), (300, 66)): p.add(rect(-w, y, 2 * w, 17, 5), "#4A3068")
        for x, y in ((0, 20), (-14, 160), (14, 160), (-40, 310), (40, 310), (0, 90)): p.glow(x, y, 16, "#FFE9A8", 0.9)
    some(p, goods.croissant, (4, 180, 1.3))
    face(p, 160, 312, 1.1)
    for x, c in ((250, "#FF9AC0"), (374, "#8FD8B8")): p.solid(rect(x, 424, 120, 52, 24), c, (rect(x, 444, 120, 11), "#FFFFFF"))


SKIES = {   # each tile's colours from above to below, its rays
    classic: ("#8A6BFF", "#4B3BC0", "#2A1A78"),
    blackout: ("#3A3A6E", "#1E1E4A", "#0E0E2A"),
    coming_soon_empty: ("#7A5AE0", "#3A1F8A", "#1D1147"),
    zirevu: ("#FFE08A", "#FFA83A", "#E8602E"),
    paris: ("#C8B0F8", "#F0A8C8", "#FFD0B0"),
}
CALM = (paris,)


def pictures():
    for draw, colors in SKIES.items():
        def inside(p):
            scenes.sky(p, *colors)
            if draw not in CALM: p.rays(256, 256, 440, "#FFFFFF", 0.34)
            draw(p)
        yield "tiles/" + draw.__name__, framed(inside)
