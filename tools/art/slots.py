"""What all slots share. The reels lie on `reel`, `reel_shade` lies on them, and `frame` around all of it."""
from functools import partial

from bingo import frame as panel
from bingo import plate, stud
from kit import GOLD, Picture, around, circle, path, polygon, rect, tint

OWN = {"sign": (760, 170)}                                           # stands on the frame


def frame(look):
    """Only the border: the reels are seen through its middle."""
    p, edge = Picture(400, 400, "80 80 80 80", ink=look.ink), 44

    def way(inset, r):
        far = 400 - inset
        return (f"M{inset + r} {inset}H{far - r}A{r} {r} 0 0 1 {far} {inset + r}V{far - r}A{r} {r} 0 0 1 {far - r} {far}"
                f"H{inset + r}A{r} {r} 0 0 1 {inset} {far - r}V{inset + r}A{r} {r} 0 0 1 {inset + r} {inset}Z")

    def ring(inset, r): return path(way(inset, r) + way(edge, 20)).replace("/>", ' fill-rule="evenodd"/>')

    p.add(ring(0, 52), look.ink)
    p.add(ring(6, 46), look.frame)
    p.add(rect(9, 9, 382, 382, 43), "none", [("#FFFFFF", 0.9), ("#FFFFFF", 0.1), ("#FFFFFF", 0)], 5)
    p.add(rect(edge / 2 + 2, edge / 2 + 2, 400 - edge - 4, 400 - edge - 4, 33), "none", look.ink, 15)
    p.add(rect(edge / 2 + 2, edge / 2 + 2, 400 - edge - 4, 400 - edge - 4, 33), "none", look.head, 9)
    p.add(rect(edge - 2, edge - 2, 404 - 2 * edge, 404 - 2 * edge, 21), "none", look.ink, 6)
    for x in (26, 374):
        for y in (26, 374): stud(p, look, x, y)
    return p


LINE = (208, 196)                                                    # of a theme's own line button


def lines(theme, draw, color, off):
    """The buttons of lines as things: `draw(p, color)` paints one, for lines that play, have won, and are off. To be called at the theme's end."""
    for state, paint in (("", color), ("_won", ("#FFFFFF", "#FFE45A", "#FFB020")), ("_off", off)):
        theme["line_plate" + state] = partial(draw, color=paint)
        theme["pictures"]["line_plate" + state] = LINE


def posts(p, color):
    """On which a sign stands on the frame. Its board is drawn on them."""
    for x in (190, 570): p.solid(rect(x - 15, 110, 30, 70, 6), color, line=5)


SLICED = (400, 400, "120 120 120 120")                               # of a theme's own frame: what lies in its corners keeps its shape


def beams(p, color, wide=42, top=None, foot=None, numbers=False):
    """A frame of round beams. `top(p)` and `foot(p)` are drawn around the upper and lower corners, on the right mirrored. With `numbers`
    there's a groove above and below, in which the buttons of lines lie."""
    edge, thick = (38, 62) if numbers else (30, wide)
    with p.joined():
        for x in (30, 370): p.limb([(x, edge), (x, 400 - edge)], wide, color, 6)
        for y in (400 - edge, edge): p.limb([(edge, y), (400 - edge, y)], thick, color, 6)
    for y in (edge, 400 - edge) if numbers else ():
        p.add(rect(70, y - 21, 260, 42, 21), p.ink, opacity=0.45)
        p.add(path(f"M91 {y + 21}H309"), "none", "#FFFFFF", 3, 0.35)
    for y, draw in ((edge, top), (400 - edge, foot)):
        for flip in (False, True):
            if draw:
                with p.at(370 if flip else 30, y, flip=flip): draw(p)


def reels(theme, colors, light, bar, paint=None, rows=3):
    """Reels of the theme's own material: its colours from above to below, the light in which each symbol lies, the bar between two of them,
    and what else `paint(p)` draws. To be called at the theme's end."""
    high = rows * 240

    def reel(p):
        p.add(rect(0, 0, 240, high), colors)
        if paint: paint(p)
        for y in range(120, high, 240): p.add(circle(120, y, 124), p.spot(120, y, 124, (light, 0.8, 0), (light, 0.5, 0.5), (light, 0, 1)))
        for x, to in ((0, 26), (240, -26)): p.add(rect(min(x, x + to), 0, 26, high), p.light(*((p.ink, a) for a in ((0.5, 0) if to > 0 else (0, 0.5))), across=True))
        for x in (-5, 235):
            p.add(rect(x - 3, 0, 16, high), p.ink)
            p.add(rect(x, 0, 10, high), p.light(*bar, across=True))

    def reel_shade(p):
        p.add(rect(0, 0, 240, 54), [(p.ink, 0.6), (p.ink, 0)])
        p.add(rect(0, high - 30, 240, 30), [(p.ink, 0), (p.ink, 0.4)])

    for draw in (reel, reel_shade):
        theme[draw.__name__] = draw
        theme["pictures"][draw.__name__] = (240, high)
    plates(theme, colors, light, bar)


def plates(theme, colors, light, bar):
    """What lies behind symbols in the help."""
    def pay_plate(p):
        p.add(rect(0, 0, 400, 190, 34), p.ink)
        p.add(rect(4, 4, 392, 180, 30), bar)
        p.add(rect(13, 12, 374, 162, 22), p.ink)
        p.add(rect(17, 16, 366, 154, 19), colors)
        p.add(rect(17, 16, 366, 154, 19), p.spot(110, 92, 150, (light, 0.7, 0), (light, 0.35, 0.5), (light, 0, 1)))
    theme["pay_plate"] = pay_plate
    theme["pictures"]["pay_plate"] = (400, 190, "180 60 60 60")


def reel(look):
    p = Picture(240, 660, "24 60 24 60", ink=look.ink)
    p.add(rect(0, 0, 240, 660, 14), look.ink)
    p.add(rect(3, 0, 234, 660, 12), look.card)
    p.add(rect(3, 0, 234, 660, 12), p.light((look.ink, 0.3), (look.ink, 0), (look.ink, 0), (look.ink, 0), (look.ink, 0), (look.ink, 0), (look.ink, 0.3),
        across=True))
    return p


def shade(look):
    p = Picture(240, 660, "24 150 24 150", ink=look.ink)
    p.add(rect(0, 0, 240, 150), [(look.ink, 0.62), (look.ink, 0.2), (look.ink, 0)])
    p.add(rect(0, 510, 240, 150), [(look.ink, 0), (look.ink, 0.2), (look.ink, 0.62)])
    return p


def marker(look):
    """Around a symbol that wins."""
    p = Picture(240, 240, "40 40 40 40", ink=look.ink)
    for width, paint, opacity in ((26, look.won[1], 0.25), (18, look.won[1], 0.4), (12, look.ink, 1), (8, look.won, 1), (3, "#FFFFFF", 0.8)):
        p.add(rect(14, 14, 212, 212, 26), "none", paint, width, opacity)
    return p


WHEEL = {"wheel_rim": (1000, 1000), "wheel_hub": (220, 220)}         # a game's own prize wheel


def wheel_rim(p, rim, groove):
    """Around its wedges. The lamps lie on the groove."""
    def ring(r, width, paint, opacity=None): p.add(circle(500, 500, r), "none", paint, width, opacity)
    ring(450, 84, p.ink); ring(450, 72, rim); ring(476, 6, "#FFFFFF", 0.5); ring(450, 42, p.ink); ring(450, 34, groove); ring(418, 8, p.ink, 0.6)
    for x, y in around(500, 500, 450, 32): p.add(circle(x, y, 14), p.ink, opacity=0.7)


RIBBON = 30                                                          # of a symbol's height, is left to it: `ribbons = "wild gong"` of a theme


def ribbon(look):
    """Across the foot of a symbol that does more than others. Its word is the game's own text."""
    p = Picture(240, 68, ink=look.ink)
    with p.joined():
        for flip in (False, True):
            with p.at(240 if flip else 0, 0, flip=flip): p.solid(polygon((8, 20), (44, 20), (44, 62), (8, 62), (22, 41)), tint(look.main, -34), line=4)
        p.solid(path("M26 8Q120 0 214 8V52Q120 44 26 52Z"), look.head, line=4)
    p.add(path("M32 46Q120 38 208 46"), "none", GOLD[1], 3, 0.9)
    return p


def pictures(look):
    yield "frame", frame(look)
    yield "ribbon", ribbon(look)
    yield "reel", reel(look)
    yield "reel_shade", shade(look)
    yield "marker", marker(look)
    yield "line_plate", plate(look, look.plate, look.ink)
    yield "line_plate_won", plate(look, look.won, "#FFF9DC")
    yield "line_plate_off", plate(look, (tint(look.main, -70), tint(look.main, -78)), look.ink)
