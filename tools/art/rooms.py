"""What all live rooms share: cards of their own size, daubs, panels. A theme names its colours in a Look, as for bingo machines."""
import bingo
import letters
from figure import Figure
from kit import GOLD, Picture, circle, lit, math, path, rect, star, tint

OWN = {}


def daub(look):
    """The player's stamp: a translucent ink that has been pressed on the number."""
    p = Picture(96, 96, ink=look.ink)
    p.add(circle(48, 48, 42), lit(look.main), opacity=0.62)
    p.add(circle(48, 48, 42), "none", tint(look.main, -30), 4, 0.7)
    p.add(star(48, 48, 30, 5, 0.52, 0.12), "#FFFFFF", opacity=0.55)
    return p


def won(look):
    p = Picture(96, 96, ink=look.ink)
    p.add(circle(48, 48, 44), [("#FFFFFF", 0.95), ("#FFFFFF", 0.75)])
    p.add(circle(48, 48, 38), "none", "#FFFFFF", 5)
    p.solid(star(48, 50, 34, 5, 0.54, 0.14), GOLD, line=4)
    return p


def near(look):
    """Around a cell: white, so that the pattern colours it."""
    p = Picture(120, 96, "34 34 34 34", ink=look.ink)
    p.add(rect(3, 3, 114, 90, 18), "none", "#FFFFFF", 6)
    p.add(rect(9, 9, 102, 78, 13), "#FFFFFF", opacity=0.28)
    return p


def small_card(look, columns, rows):
    """A card to buy."""
    p = Picture(150, 170, ink=look.ink)
    with p.joined(): p.solid(rect(8, 8, 134, 154, 18), look.card, (rect(8, 8, 134, 38), look.head))
    w, h = 114 / columns, 100 / rows
    for row in range(rows):
        for column in range(columns):
            marked = (row * 7 + column * 3) % 5 == 0
            p.add(rect(18 + column * w + 1.5, 54 + row * h + 1.5, w - 3, h - 3, 4), look.main if marked else "#FFFFFF", tint(look.card[1], -25), 1.5)
    return p


LESSON = 1040, 470                                                   # a picture of a tutorial


def played_card(look, marked, golden=()):
    """A card in the middle of a round, 400 by 430. Cells are counted row by row."""
    p = Picture(400, 430, ink=look.ink, line=6)
    with p.joined(): p.solid(rect(6, 6, 388, 418, 30), look.card, (rect(6, 6, 388, 62), look.head))
    for i, letter in enumerate("BINGO"): letters.word(p, letter, 54 + i * 73, 40, 32, GOLD[0], 24, 4)
    for cell in range(25):
        x, y = 20 + cell % 5 * 73, 76 + cell // 5 * 68
        p.add(rect(x, y, 68, 62, 12), GOLD if cell in golden else look.cell)
        if cell == 12: p.solid(star(x + 34, y + 32, 25, 5, 0.54, 0.14), GOLD, line=4)
        elif cell in marked: p.draw(daub(look), x + 3, y, 0.65)
        if cell != 12: letters.word(p, str(cell % 5 * 15 + cell // 5 * 2 + 3), x + 34, y + 31, 26, look.ink, 19, 0)
    return p


def ball(p, number, x, y, r, color):
    p.glow(x, y, r * 1.6, "#FFFFFF", 0.5)
    p.solid(circle(x, y, r), p.ball(tint(color, 45), color, tint(color, -35)), line=6)
    p.add(circle(x, y, r * 0.62), "#FFFFFF")
    letters.word(p, str(number), x, y, r * 0.62, "#2A1850", 20, 0)


def host(theme, mood):
    """The room's figure as it stands there."""
    f = Figure(theme["look"].ink)
    theme["figure"](f)
    return f.still(mood)


def lesson(p, scene):
    """What `scene()` draws, in a frame."""
    p.add(rect(0, 0, *LESSON, 44), p.ink)
    with p.inside(rect(7, 7, LESSON[0] - 14, LESSON[1] - 14, 38)): scene()
    p.add(rect(12, 12, LESSON[0] - 24, LESSON[1] - 24, 33), "none", [("#FFFFFF", 0.8), ("#FFFFFF", 0.15)], 7)


def sign(look):
    """The balls roll over it."""
    p = Picture(1080, 150, "130 30 130 30", ink=look.ink)
    p.solid(rect(20, 16, 1040, 118, 59), look.frame)
    p.add(rect(32, 28, 1016, 94, 47), look.ink)
    p.add(rect(36, 32, 1008, 86, 43), look.panel)
    p.add(rect(60, 36, 960, 22, 11), [("#FFFFFF", 0.16), ("#FFFFFF", 0.02)])
    for i in range(27): p.add(circle(84 + i * 35, 22 if i % 2 else 128, 5.5), "#FFF3C4", opacity=0.95)
    return p


def disc(look):
    """Shows how many balls there were, and the seconds until the next round."""
    p = Picture(300, 300, ink=look.ink)
    p.solid(circle(150, 150, 142), look.frame)
    p.add(circle(150, 150, 116), look.ink)
    p.add(circle(150, 150, 110), look.panel)
    p.add(path("M66 108A94 94 0 0 1 234 108"), "none", [("#FFFFFF", 0.4), ("#FFFFFF", 0)], 9)
    for i in range(16): p.add(circle(150 + 129 * math.sin(i * math.pi / 8), 150 + 129 * math.cos(i * math.pi / 8), 7), "#FFF3C4")
    return p


def pictures(look):
    """Names and pictures of what every room has."""
    yield "card", bingo.frame(look, 560, 560, "44 96 44 44", look.card, (88, look.head))
    yield "panel", bingo.frame(look, 360, 520, "48 92 48 48", look.panel, (80, look.head), 40)
    yield "cell", bingo.cell(look, look.cell, width=104, height=88)
    yield "daub", daub(look)
    yield "won", won(look)
    yield "near", near(look)
    yield "sign", sign(look)
    yield "board", bingo.frame(look, 360, 200, "48 48 48 48", look.panel)
    yield "disc", disc(look)
    yield "plate", bingo.plate(look, ("#FFFFFF", "#E4E4EC"), look.ink)
