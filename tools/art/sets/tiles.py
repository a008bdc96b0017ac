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


def bingo_hall(p):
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


def loteria(p):
    for x, turn, color in ((40, -14, "{sky}"), (270, 14, "{stop}")):
        with p.at(x, 150 + (turn > 0) * -54, 1, turn): p.solid(rect(0, 0, 200, 270, 22), "#FFFFFF"); p.solid(rect(18, 18, 164, 234, 12), color, line=4)
    p.solid(rect(146, 80, 220, 330, 26), "#FFFFFF"); p.solid(rect(164, 98, 184, 294, 14), "{gold}", line=5); heads.draw(p, "rooster", 256, 252, 0.98)
def crazy_clocks(p):
    some(p, lambda p: things.clock(p, "{sky}"), (10, 20, 0.5, -10), (380, 40, 0.46, 12))
    some(p, things.clock, (60, 80, 1.64))
    face(p, 256, 276, 1.2)


def disco_mania(p):
    some(p, goods.disco, (60, 40, 1.64))
    p.add(path("M86 250A172 172 0 0 1 426 250"), "none", p.ink, 40)
    p.add(path("M86 250A172 172 0 0 1 426 250"), "none", "#FF5FC0", 24)
    for x in (54, 396): p.solid(rect(x, 216, 62, 116, 28), "#FF5FC0")
    some(p, shades_on, (256, 262, 1.9))


def shades_on(p): people.shades(p, {})


def golden_goose(p):
    heads.draw(p, "goose", 256, 200, 1.5)
    p.solid(blob((60, 380, 1), (256, 420), (452, 380, 1), (420, 490), (92, 490)), WOOD)
    for x in (150, 256, 362): p.solid(oval(x, 380, 46, 60), GOLD)
    p.add(path("M60 420Q256 450 452 420M76 456Q256 484 436 456"), "none", "#5A2E1E", 9)


def grand_prix(p):
    for i in range(8): [p.add(rect(i * 64, 60 + j * 44, 64, 44), "#FFFFFF" if (i + j) % 2 else "#2E2A4A", opacity=0.8) for j in range(2)]
    with p.joined():
        for x in (50, 382): p.solid(rect(x, 270, 84, 150, 30), STEEL[2])
        p.solid(rect(70, 250, 372, 30, 10), "{stop}")
        p.solid(blob((180, 420), (196, 250), (256, 210), (316, 250), (332, 420), (256, 450)), "{stop}", (rect(238, 200, 36, 260), "#FFFFFF"))
        p.solid(rect(90, 420, 332, 40, 14), "{stop}")
        p.solid(circle(256, 180, 72), "#FFFFFF", (rect(170, 120, 170, 22), "{stop}")); p.solid(rect(196, 160, 120, 46, 22), ("#5A6AE0", "#1E2460"))
    p.shine(226, 174, 5, 18, 70); p.solid(circle(256, 350, 34), "#FFFFFF", line=4); word(p, "7", 256, 350, 38, "{ink}", 24, 0)


def mexico(p):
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


def sweet_bakery(p): some(p, goods.cupcake, (66, 24, 1.6)); face(p, 256, 318, 0.94); some(p, goods.donut, (-10, 360, 0.52), (390, 360, 0.52))
def ring_champion(p):
    for y, c in ((250, "{stop}"), (330, "#FFFFFF"), (410, "{sky}")): p.add(path(f"M0 {y}H512"), "none", p.ink, 24); p.add(path(f"M0 {y}H512"), "none", c, 13)
    p.solid(blob((110, 520, 1), (130, 400), (256, 360), (382, 400), (402, 520, 1)), "#C98A5A"); heads.draw(p, "bulldog", 256, 224, 1.6)
    p.solid(rect(140, 462, 232, 60, 16), GOLD); p.solid(star(256, 490, 32, 5, 0.5, 0.1), "#FFFFFF", line=4)
    some(p, goods.glove, (-6, 270, 0.84)); placed(lambda p: p.draw(fitted(goods.glove), 0, 0, flip=True), 518, 270, 0.84)(p)


SKIES = {   # each tile's colours from above to below, its rays
    bingo_hall: ("#8A6BFF", "#4B3BC0", "#2A1A78"),
    blackout: ("#3A3A6E", "#1E1E4A", "#0E0E2A"),
    coming_soon_empty: ("#7A5AE0", "#3A1F8A", "#1D1147"),
    loteria: ("#5FD0A8", "#1F8A70", "#0E4A4A"),
    crazy_clocks: ("#C08AF8", "#7A3FC0", "#3A1E78"),
    disco_mania: ("#C050F0", "#5A1FA8", "#1E0E5A"),
    golden_goose: ("#D8F8B0", "#7FCB4A", "#3A8A3A"),
    grand_prix: ("#9FE0FF", "#7A8AA8", "#39434F"),
    mexico: ("#FFE08A", "#FFA83A", "#E8602E"),
    paris: ("#C8B0F8", "#F0A8C8", "#FFD0B0"),
    sweet_bakery: ("#FFE0EE", "#FFA8CC", "#F07AAE"),
    ring_champion: ("#6A8AF0", "#1D3E8C", "#0E1E5A"),
}
CALM = (paris,)


def pictures():
    for draw, colors in SKIES.items():
        def inside(p):
            scenes.sky(p, *colors)
            if draw not in CALM: p.rays(256, 256, 440, "#FFFFFF", 0.34)
            draw(p)
        yield "tiles/" + draw.__name__, framed(inside)
