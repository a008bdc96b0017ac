"""The fair that all games stand on: the screens before them, the name of the game, its balls, and what flies and turns."""
import random

import scenes
import things
from kit import *

LIGHTS = "#FFE08A", "#FF8FA8", "#8FE0FF", "#9CF0A8"
BALLS = "{stop}", "{amber}", "{gold}", "{go}", "#16B0A0", "{sky}", "#3A66F5", "{haze}", "#FF6FBE", "#8E9CC8"          # one each ten
PEN = {   # small letters, as letters.py has the large ones; their line is at 100
    "u": (60, "M6 44V74C6 106 54 106 54 74V44M54 44V98"), "i": (14, "M7 44V98M7 16V17"), "l": (14, "M7 4V98"), "m": (90,
        "M6 98V44M6 70C6 36 45 36 45 70V98M45 70C45 36 84 36 84 70V98"),
    "a": (62, "M54 44V98M54 71C54 32 6 34 6 71C6 108 54 110 54 71"), "r": (40, "M6 98V44M6 72C6 46 22 42 38 46"), "Q": (84,
        "M42 2C-8 2 -8 98 42 98C92 98 92 2 42 2ZM56 74L76 98"),
}


def tent(p, x, y, size, color="{haze}", flag="{stop}"):
    with p.at(x, y, size):
        p.glow(0, -60, 260, "#FFB45A", 0.35)
        p.limb([(0, -330), (0, -400)], 6, STEEL); p.solid(polygon((4, -402), (74, -382), (4, -356)), flag, line=4)
        for shape, r in ((polygon((-180, -190), (180, -190), (168, 0), (-168, 0)), 0),
            (blob((-222, -180, 1), (-70, -262), (0, -336, 1), (70, -262), (222, -180, 1)), 1)):
            p.solid(shape, tint(color, -38), *((polygon((0, -340), (i * 62 - 31, -170), (i * 62, -170)) if r else rect(i * 50 - 25, -200, 25, 220),
                tint(color, 6)) for i in range(-4, 5)))
        p.solid(blob((-46, 0, 1), (-20, -70), (0, -150, 1), (20, -70), (46, 0, 1)), ("#FFE9A0", "#FFC04A", "#F08A24"), line=5)
        for i in range(13): p.glow(-210 + i * 35, -178, 15, "#FFE9A8", 0.8); p.add(circle(-210 + i * 35, -178, 5), "#FFFBE6")


def ferris(p, x, y, r):
    p.glow(x, y, r * 1.3, "#FF8FD0", 0.3)
    for side in (-1, 1): p.add(path(f"M{x} {y}L{x + side * r * 0.5} {y + r * 1.3}"), "none", "#3A2470", r * 0.06)
    for k in (1, 0.86): p.add(circle(x, y, r * k), "none", "#5A3EA6", r * 0.03)
    for i, (a, b) in enumerate(around(x, y, r, 16)):
        p.add(path(f"M{x} {y}L{a:.0f} {b:.0f}"), "none", "#5A3EA6", 4)
        for part in (0.3, 0.55, 0.78): p.add(circle(x + (a - x) * part, y + (b - y) * part, 4), LIGHTS[i % 4])
        if i % 2:
            p.solid(path(f"M{a - r * 0.1:.0f} {b:.0f}H{a + r * 0.1:.0f}Q{a + r * 0.1:.0f} {b + r * 0.14:.0f} {a:.0f} {b + r * 0.14:.0f}"
                f"Q{a - r * 0.1:.0f} {b + r * 0.14:.0f} {a - r * 0.1:.0f} {b:.0f}Z"), BALLS[i % 9], line=4)
    for i, (a, b) in enumerate(around(x, y, r, 48)): p.glow(a, b, 15, LIGHTS[i % 4], 0.7); p.add(circle(a, b, 5), "#FFFFFF")
    p.glow(x, y, r * 0.34, "#FFE08A", 1); p.add(circle(x, y, r * 0.07), "#FFFBE0")


def fair(quiet):
    """`quiet`: what stands in the middle sinks back, since tiles lie on it."""
    p = Picture(2250, 1125)
    scenes.sky(p, "#160C44", "#3A1F8A", "#8A3AB0" if not quiet else "#6A34AE")
    scenes.stars(p, 11, 130, 700)
    p.glow(1125, 1060, 1100, "#FF7AB0", 0.45); scenes.beams(p, "#CDB6FF", 0.3, ((0.4, 9), (0.5, 0), (0.6, -9)))
    scenes.hills(p, 900, 130, ("#4A2A8E", "#2A1766"), 5)
    if not quiet:
        ferris(p, 1800, 540, 330)
        for place in ((1440, 970, 0.5, "{sky}"), (740, 975, 0.46, "{go}", "{gold}"), (90, 1000, 0.62, "{stop}", "{sky}"), (420, 1010, 1.05),
            (2110, 1010, 0.74, "{haze}", "{go}")):
            tent(p, *place)
    else:
        ferris(p, 2030, 660, 270)
        [tent(p, *place) for place in ((700, 985, 0.4, "{sky}"), (1500, 985, 0.42, "{stop}", "{gold}"), (200, 1030, 0.95),
            (2170, 1040, 0.8, "{haze}", "{go}"))]
    p.add(path("M0 985Q560 930 1125 985T2250 975V1125H0Z"), ("#241252", "#140A36"))
    if quiet: p.add(rect(0, 0, 2250, 1125), p.spot(1250, 600, 1250, ("{dusk}", 0.84), ("#2E1870", 0.66), ("#1D1147", 0.12)))
    for i in range(3): scenes.bulbs(p, (i * 750, 14), (i * 750 + 750, 14), 44, 13, LIGHTS)
    return p


def loading():
    p = Picture(2250, 1125)
    scenes.sky(p, "#24125A", "#4A2AA0", "#2A1560")
    scenes.sunburst(p, 1125, 60, "#9A78F2", 0.5, 24); p.glow(1125, 420, 620, "#FFD890", 0.45)
    dice = random.Random(2)
    for _ in range(70):
        x, y = 1125 + dice.choice((-1, 1)) * dice.uniform(260, 760), dice.uniform(160, 900)
        p.add(box(x, y, 14, 8, 2), BALLS[dice.randrange(9)], turn=(dice.randrange(180), x, y))
    p.ground(1125, 1000, 900, 0.5)
    for rx, ry, colors in ((860, 120, ("#5A3AC0", "#3A1F8A")), (800, 100, ("#8A66F0", "#5A38C0")), (430, 50, None)):
        p.add(oval(1125, 970, rx, ry), colors) if colors else p.glow(1125, 970, rx, "#FFD870", 0.5)
    scenes.curtain(p, "#D0304E", 0.17)
    for i in range(15): p.solid(path(f"M{i * 150} -10H{i * 150 + 150}V70A75 54 0 0 1 {i * 150} 70Z"), "{stop}" if i % 2 == 0 else "#FFF6E5")
    return p


def logo():
    """The name of the game, on an arch, and the feather that it is written with."""
    p, at, places = Picture(1200, 540, ink="#1A0C48"), 0, []
    for letter in "Quillmar":
        places.append((at + PEN[letter][0] / 2, letter)); at += PEN[letter][0] + 46
    size, wide = 980 / at, at - 46
    def letters(paint, pen, down=0):
        for middle, letter in places:
            part = (middle - wide / 2) / wide
            with p.at(560 + part * wide * size, 285 + part * part * 190 - part * 16 + down, size * (1.3 if letter == "Q" else 1.08), part * 26):
                p.add(path(PEN[letter][1]).replace("/>", f' transform="translate({-PEN[letter][0] / 2} -54)"/>'), "none", paint, pen)
    with p.at(930, 270, 1.05, 26):
        feather = blob((4, 130, 1), (-52, 60), (-58, -30), (-20, -130), (60, -226, 1), (82, -120), (60, -20), (30, 70))
        p.add(feather, p.ink, p.ink, 44); p.add(feather, "#FFFFFF", "#FFFFFF", 28)
        p.solid(feather, ("#FF9AB4", "{stop}", "{haze}"),
            *((path(f"M{4 + i * 5} {100 - i * 38}L{-70 + i * 6} {50 - i * 40}M{4 + i * 5} {100 - i * 38}L{80 + i * 4} {20 - i * 40}"), "#B8285A",
            6) for i in range(8)), line=6)
        p.add(path("M0 150C0 40 10 -90 56 -206"), "none", "#FFF6E5", 9)
    letters(p.ink, 62, 12); letters("#FFFFFF", 58); letters("{haze}", 49); letters("#4A1F9E", 40)
    letters(p.gradient("linearGradient", 'gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="0" y2="104"',
        ["#FFF6CC", "#FFD95A", ("{gold}", 1, 0.52), ("{amber}", 1, 0.54), ("#FFC93C", 1, 1)]), 28)
    p.sparks((190, 150, 42), (590, 120, 26), (1060, 300, 34), (450, 470, 20))
    return p


def ball(color):
    p = Picture(128, 128)
    p.add(oval(64, 122, 37, 5.4), "{night}", opacity=0.35)
    p.add(circle(64, 62, 60), tint(color, -58))
    p.add(circle(64, 61.5, 57.5), p.ball(tint(color, 50), color, tint(color, -10), tint(color, -48)))
    p.add(circle(64, 64, 43.5), tint(color, -42)); p.add(circle(64, 62, 43), ("#FFFFFF", "#EDE8F5")); p.add(circle(64, 62, 39), "none", color, 2.4)
    p.shine(36, 20, 14, 6, -32)
    return p


def magic_ball():
    """Its number is still the player's to choose."""
    p = Picture(128, 128)
    p.glow(64, 62, 63, "#E0A8FF", 0.9)
    p.add(circle(64, 62, 55), "#1E0F4E")
    p.add(circle(64, 61.5, 52), p.ball("#FFFFFF", "#E2B8FF", "#9A4FF0", "#3A1488"))
    p.glow(64, 74, 40, "#6FF0FF", 0.55)
    p.solid(star(64, 64, 31, 5, 0.55, 0.12), ("#FFFFFF", "#FFE08A", "{amber}"), line=4)
    p.sparks((34, 88, 11), (97, 44, 9), (92, 92, 7)); p.shine(38, 26, 14, 7, -32)
    return p


def cell(colors, rim, ring=None):
    p = Picture(112, 96, "36 36 36 36")
    p.add(rect(0, 0, 112, 96, 22), rim)
    p.add(rect(4, 4, 104, 88, 18), tint(colors[-1], -28))
    p.add(rect(4, 4, 104, 80, 18), colors)
    p.add(rect(7, 7, 98, 74, 15), "none", ring or [("#FFFFFF", 0.85), ("#FFFFFF", 0.1)], 9 if ring else 3)
    return p


def frame():
    p = Picture(200, 200, "40 72 40 44")
    p.add(rect(2, 8, 196, 192, 30), "{night}", opacity=0.35)
    p.add(rect(0, 0, 200, 194, 30), tint("{haze}", -60))
    p.add(rect(3, 2, 194, 186, 28), ("#A98BF2", "{haze}", "#4A2A9E"))
    p.add(rect(6, 5, 188, 180, 25), "none", [("#FFFFFF", 0.8), ("#FFFFFF", 0.1)], 3)
    p.add(rect(18, 9, 164, 20, 10), "#FFFFFF", opacity=0.22)
    p.add(rect(10, 62, 180, 116, 16), "#170C3C")
    p.add(rect(10, 66, 180, 112, 15), ("#22124E", "#341C72"))
    return p


def turning(draw, edge):
    """Half a turn, after which it looks as before."""
    p = Picture(1024, 128, grid="8x1", line=3)
    for i in range(8):
        turn = math.pi * (i + 0.4) / 8
        thin, thick, x = abs(math.cos(turn)), math.copysign(9 * math.sin(turn), math.cos(turn)), 64 + i * 128
        for dx, paint in ((-thick, p.ink), (thick, p.ink)): p.add(oval(x + dx, 64, 55 * thin + 3, 58), paint)
        p.add(box(x, 64, 2 * abs(thick), 116), p.ink); p.add(box(x, 64, 2 * abs(thick), 108), edge)
        p.add(oval(x - thick, 64, 55 * thin, 54), edge)
        with p.at(x + thick, 64, 0.53, thin=max(thin, 0.04)), p.at(-120, -120): draw(p)
    return p


def pictures():
    yield "backgrounds/login", fair(False)
    yield "backgrounds/lobby", fair(True)
    yield "backgrounds/loading", loading()
    yield "backgrounds/logo", logo()
    for i, color in enumerate(BALLS): yield f"bingo/ball_{i}", ball(color)
    yield "bingo/ball_magic", magic_ball()
    yield "bingo/card_frame", frame()
    yield "bingo/cell_empty", cell(("#FFFFFF", "{paper}", "#F1E4D2"), tint("{haze}", -45))
    yield "bingo/cell_marked", cell(lit("{haze}"), tint("{haze}", -62))
    yield "bingo/cell_missing", cell(("#FFF6D8", "#FFE9B0", "#FFDA8A"), tint("{stop}", -40), "{stop}")
    yield "bingo/cell_won", cell(GOLD, tint("{amber}", -50))
    p = Picture(112, 112, line=5)
    arrow = rounded(7, (38, 8), (74, 8), (74, 48), (104, 48), (56, 102), (8, 48), (38, 48))          # at a prize that is one ball away; it hops
    p.add(arrow, "#FFFFFF", "#FFFFFF", 13); p.solid(arrow, "{stop}", line=2); yield "bingo/near_arrow", p
    yield "effects/coin_turning", turning(things.coin, ("#FFE9A8", "{amber}", "#9A3E14"))
    yield "effects/chip_turning", turning(things.chip, ("#CFEFFF", "{sky}", "#14508E"))
