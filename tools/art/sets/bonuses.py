"""The prize wheels, the night fair and the theatre where they stand, and what is won there: data/art/bonuses."""
import math
import random

import letters
import scenes
import things
from kit import *

sin, cos = (lambda degrees: math.sin(math.radians(degrees))), (lambda degrees: math.cos(math.radians(degrees)))
EDGE = "{amber-60}"
RADIUS, HALF = 420, 11.25                                       # of a wedge: its length, and half its angle


def sector(r, half, foot=RADIUS):
    """A wedge within the wedge, its tip at this height."""
    x, y = r * sin(half), RADIUS - r * cos(half)
    return path(f"M82 {foot}L{n(82 - x)} {n(y)}A{r} {r} 0 0 1 {n(82 + x)} {n(y)}Z")


def rim_of(r, half):
    x, y = r * sin(half), RADIUS - r * cos(half)
    return path(f"M{n(82 - x)} {n(y)}A{r} {r} 0 0 1 {n(82 + x)} {n(y)}")


def wedge(p):                                                   # white: templates tint it
    p.add(sector(RADIUS, HALF), p.spot(82, RADIUS, RADIUS, "#7C7C92", "#B6B6CA", "#E6E6F0", "#DCDCEA"), "#FFFFFF", 3)
    p.add(rim_of(404, 9.6), "none", "#FFFFFF", 7, 0.35)


def wedge_black(p):
    p.add(sector(RADIUS, HALF), p.spot(82, RADIUS, RADIUS, "#06030F", "#1B0F38", "#3A2368"), "{gold}", 3)
    for r, opacity in ((392, 1), (372, 0.5)): p.add(sector(r, 9.2, RADIUS - 90), "none", "{gold+10}", 5, opacity)


def wedge_won(p):
    p.add(sector(RADIUS, HALF), [("#FFFFFF", 0.55), ("#FFFFFF", 0.05)])
    for color, width in (("{gold+30}", 12), ("#FFFFFF", 5)): p.add(sector(410, 9.9, RADIUS - 30), "none", color, width)


def wheel_peg(p): p.solid(circle(20, 20, 15), GOLD, line=3)


def wheel_rim(p):
    def ring(r, width, paint, opacity=None): p.add(circle(500, 500, r), "none", paint, width, opacity)
    p.add(circle(500, 512, 450), "none", "{night}", 72, 0.45)
    p.add(circle(500, 506, 412), "none", "{night}", 22, 0.3)
    ring(450, 76, EDGE); ring(450, 66, ("{gold+55}", "{gold}", "{amber-8}", "{amber-30}")); ring(474, 6, "#FFFFFF", 0.55)
    ring(450, 38, "{stop-55}"); ring(450, 32, ("{stop-12}", "{stop-35}")); ring(423, 5, "{amber-55}")
    for x, y in around(500, 500, 450, 32):                                       # sockets of the lamps
        p.add(circle(x, y, 15), EDGE); p.add(circle(x, y, 12), p.ball("{gold+20}", "{amber-15}", "{amber-45}"))


def wheel_lamp(p):
    p.glow(32, 32, 32, "{gold+30}", 0.9)
    p.add(circle(32, 32, 12), p.ball("#FFFFFF", "#FFFDF0", "{gold+45}"))


def wheel_hub(p):
    p.solid(circle(110, 108, 98), GOLD)
    p.solid(circle(110, 108, 74), "{stop}", line=5)
    p.solid(star(110, 110, 62, 5, 0.5, 0.12), GOLD, line=6)
    p.shine(56, 50, 22, 9, -42)


def wheel_pin(p):
    p.solid(path("M60 172Q46 130 24 92A43 43 0 1 1 96 92Q74 130 60 172Z"), GOLD, line=5)
    p.solid(circle(60, 62, 25), "{sky}", line=4)
    p.shine(51, 52, 9, 5)


def wheel_stand(p):
    p.ground(450, 532, 430, 0.45)
    for side in (-1, 1):
        p.solid(polygon(*((450 + side * x, y) for x, y in ((30, 0), (90, 0), (330, 520), (230, 520)))), tint("{stop}", -12), (path(f"M{450 + side * 58} 0L{450 + side * 272} 520"), "{gold+15}", 8))
    p.solid(rect(90, 470, 720, 70, 28), GOLD)
    for i in range(9): p.solid(circle(146 + i * 76, 506, 9), "{stop}", line=3)


def lights(p, y, sag, count, colors):                                            # from side to side
    p.add(path(f"M-20 {y}Q1125 {y + sag * 2} 2270 {y}"), "none", "{night}", 5, 0.8)
    for i in range(count):
        t, color = (i + 0.5) / count, colors[i % len(colors)]
        x, at = -20 + 2290 * t, y + sag * 4 * t * (1 - t) + 15
        p.glow(x, at, 46, color, 0.7)
        p.add(oval(x, at, 10, 13), p.ball("#FFFFFF", color, color))


def tent(p, x, y, width, height, color):
    p.add(path(f"M{n(x - width * .42)} {y}H{n(x + width * .42)}V1125H{n(x - width * .42)}Z"), (tint(color, -50), "{night}"))
    for i in range(8):
        a, b = x - width / 2 + width * i / 8, x - width / 2 + width * (i + 1) / 8
        cloth = (color, tint(color, -35)) if i % 2 else ("{paper}", tint(color, 60))
        p.add(path(f"M{n(x)} {n(y - height)}Q{n((x + a) / 2)} {n(y - height * .3)} {n(a)} {y}H{n(b)}Q{n((x + b) / 2)} {n(y - height * .3)} {n(x)} {n(y - height)}Z"), cloth)
        p.add(path(f"M{n(a)} {y - 1}H{n(b)}A{n(width / 16)} {n(width / 16)} 0 0 1 {n(a)} {y - 1}Z"), cloth[1])
    top = y - height
    p.add(path(f"M{n(x)} {n(top)}V{n(top - 60)}"), "none", "{gold}", 6)
    p.add(path(f"M{n(x)} {n(top - 60)}Q{n(x + 30)} {n(top - 64)} {n(x + 58)} {n(top - 44)}Q{n(x + 28)} {n(top - 42)} {n(x)} {n(top - 28)}Z"), "{gold}")


def fair(p):
    dice = random.Random(9)
    scenes.sky(p, "#150B3D", "{dusk-10}", "{haze-18}", "#A0449A")
    scenes.stars(p, 9, 150, 640)
    p.glow(1125, 470, 900, "{haze+25}", 0.8)
    for r, width in ((270, 12), (216, 6)): p.add(circle(1930, 560, r), "none", "{dusk+15}", width)                   # the big wheel
    p.add(polygon((1930, 560), (1790, 1000), (1830, 1000), (1930, 620), (2030, 1000), (2070, 1000)), "{dusk+12}")
    for i, (x, y) in enumerate(around(1930, 560, 270, 12)):
        color = ("{gold+20}", "{stop+20}", "{sky+20}")[i % 3]
        p.add(path(f"M1930 560L{n(x)} {n(y)}"), "none", "{dusk+15}", 6); p.glow(x, y, 44, color, 0.7); p.add(circle(x, y, 15), color)
    for x, y, width, height, color in ((300, 700, 640, 300, "{stop}"), (1700, 800, 420, 190, "{sky}"), (720, 830, 340, 150, "{amber}")):
        tent(p, x, y, width, height, color)
        p.glow(x, y + 190, width * 0.55, "{gold}", 0.4)
    p.add(path("M0 1125V985Q1125 880 2250 985V1125Z"), ("#3A1A62", "#160A38")); p.add(path("M0 988Q1125 883 2250 988"), "none", "{haze+20}", 6, 0.5)
    for _ in range(46): p.glow(dice.uniform(0, 2250), dice.uniform(720, 1060), dice.uniform(12, 40), dice.choice(("{gold+20}", "{stop+30}", "{sky+20}", "{haze+40}")), 0.45)
    lights(p, 60, 92, 25, ("{gold+10}", "{stop+10}", "{sky}", "{go+10}")); lights(p, -30, 120, 21, ("{gold+10}", "{haze+30}", "{amber+10}"))


def stage(p):
    p.add(rect(0, 0, 2250, 1125), ("#24063A", "#5A0F4E", "#8E1E4C"))
    p.glow(1125, 430, 1000, "{stop+10}", 0.6)
    for r, opacity in ((880, 0.2), (760, 0.28), (640, 0.36)):                      # arches of the back wall
        arch = path(f"M{1125 - r} 960V430A{r} {r * 0.62:.0f} 0 0 1 {1125 + r} 430V960")
        p.add(arch, "none", "{gold-10}", 22, opacity); p.add(arch, "none", "{gold+40}", 5, opacity + 0.2)
    for i in range(18):
        x, y = 1125 - 760 * cos(i * 10.6), 430 - 471 * sin(i * 10.6)
        p.glow(x, y, 34, "{gold+30}", 0.8); p.add(circle(x, y, 9), "#FFFBE8")
    p.add(rect(0, 930, 2250, 195), ("#A4472E", "#5A1E24", "#2A0B1E"))
    for i in range(-14, 15): p.add(path(f"M{1125 + i * 90} 930L{1125 + i * 190} 1125"), "none", "#2A0B1E", 4, 0.55)
    p.add(rect(0, 922, 2250, 12), "{amber-30}")
    for rx, ry, color in ((760, 92, "{gold+30}"), (520, 58, "{gold+50}")): p.add(oval(1125, 1020, rx, ry), color, opacity=0.2)


def curtain(p):                                                                 # the left half, with gold where it meets the other
    dice, wide = random.Random(5), 1200 / 11
    p.add(rect(0, 0, 1200, 1125), ("{stop-20}", "{stop-42}", "{stop-62}"))
    for i in range(11):
        x, w = i * wide, wide * dice.uniform(0.8, 1.25)
        p.add(path(f"M{n(x)} 0Q{n(x + w * .5)} 562 {n(x + w * .1)} 1125H{n(x + w * .62)}Q{n(x + w * .95)} 562 {n(x + w * .55)} 0Z"), [("{stop+12}", 0.85), ("{stop-8}", 0.75), ("{stop-30}", 0.7)])
        p.add(path(f"M{n(x + w * .28)} 0Q{n(x + w * .66)} 562 {n(x + w * .3)} 1125"), "none", "#FFFFFF", wide * 0.1, 0.13)
        p.add(path(f"M{n(x + w * .86)} 0Q{n(x + w * 1.1)} 562 {n(x + w * .82)} 1125"), "none", "#2A0418", wide * 0.16, 0.35)
    p.add(rect(1168, 0, 32, 1125), EDGE); p.add(rect(1172, 0, 24, 1125), ("{gold+40}", "{gold}", "{amber-10}", "{gold+10}"))
    for x in range(8, 1200, 30): p.add(path(f"M{x} 1060V1112"), "none", "{gold}", 12); p.add(circle(x, 1112, 8), "{amber}")
    p.add(rect(0, 1044, 1200, 26), EDGE); p.add(rect(0, 1047, 1200, 20), ("{gold+50}", "{gold}", "{amber}"))


def valance(p):                                                                 # hangs over the stage, in front of the curtains
    for x in range(0, 2500, 250):
        swag = path(f"M{x - 8} 0H{x + 258}V70Q{x + 125} 260 {x - 8} 70Z")
        p.add(swag, ("{stop-2}", "{stop-34}"), "{stop-66}", 6)
        for k in (0.35, 0.6, 0.82): p.add(path(f"M{x + 6} {n(70 * k)}Q{x + 125} {n(220 * k)} {x + 244} {n(70 * k)}"), "none", "{stop-52}", 8, 0.5)
        for color, width, y in ((EDGE, 22, 72), ("{gold}", 15, 72), ("{gold+60}", 4, 67)): p.add(path(f"M{x - 4} {y}Q{x + 125} {y + 190} {x + 254} {y}"), "none", color, width)
    for x in range(0, 2501, 250):
        p.solid(polygon((x - 16, 60), (x + 16, 60), (x + 24, 150), (x - 24, 150)), GOLD, line=4)
        p.solid(circle(x, 58, 22), GOLD, line=4)
    p.add(rect(0, 0, 2500, 34), EDGE); p.add(rect(0, 0, 2500, 28), ("{gold+40}", "{gold}", "{amber-10}"))


def coin_heap(p):
    dice, coins = random.Random(12), []
    top = lambda x: 330 - 270 * math.exp(-((x - 650) / 330) ** 2) - 24 * math.exp(-((x - 650) / 600) ** 4)
    p.ground(650, 340, 620, 0.4)
    p.add(polygon((60, 344), *((x, top(x) + 22) for x in range(80, 1240, 40)), (1240, 344)), "{amber-22}")
    while len(coins) < 150:                                                      # hardly one right on another
        x = 650 + dice.gauss(0, 1) * 280
        y = dice.uniform(top(x) + 4, 330)
        free = 50 < x < 1250 and all(abs(x - a) > 34 or abs(y - b) > 15 for b, a in coins)
        if free or dice.random() < 0.002: coins.append((y, min(max(x, 50), 1250)))
    for y, x in sorted(coins):
        x, y, r, turn = round(x), round(y), dice.randrange(32, 39), dice.randrange(-26, 27)
        high = r * cos(dice.choice((45, 52, 58, 64)))
        p.add(oval(x, y + r * 0.22, r, high), "{amber-18}", "{amber-58}", 4, turn=(turn, x, y))
        p.add(oval(x, y, r, high), ("{gold+62}", "{gold+4}", "{amber}"), "{amber-40}", 3, turn=(turn, x, y))
        p.add(oval(x, y, r * 0.7, high * 0.7), "none", "{amber-8}", 3, turn=(turn, x, y))


def cloth(p):                                                                   # spread out below a prize
    shape = path("M60 70Q620 10 1180 70Q1226 280 1196 452Q1110 520 1040 470Q960 540 860 486Q760 552 620 492Q480 552 380 486Q280 540 200 470Q130 520 44 452Q14 280 60 70Z")
    p.add(shape, ("{stop-4}", "{stop-26}", "{stop-48}"), "{stop-66}", 30)
    for foot, head in ((200, 230), (380, 390), (620, 620), (860, 850), (1040, 1010)):
        for x, color, width, opacity in ((0, "{stop-58}", 22, 0.45), (-34, "#FFFFFF", 16, 0.12)):
            p.add(path(f"M{foot + x} 472Q{(foot + head) // 2 + x + 12} 270 {head + x} 64"), "none", color, width, opacity)
    p.add(shape, "none", "{gold}", 12); p.add(path("M64 78Q620 18 1176 78"), "none", "{gold+60}", 5)


def vip_lounge(p):
    p.add(rect(0, 0, 640, 460, 28), ("#3A0E5A", "#6A1A5E", "#C8743A")); p.glow(320, 200, 330, "{gold+20}", 0.6)
    with p.inside(rect(0, 0, 640, 460, 28)):
        p.rays(320, 210, 460, "{gold+30}", 0.3, 16)
        p.add(rect(0, 388, 640, 80), ("#7A2A3A", "#3A0E2A"))
        for x, flip in ((0, False), (640, True)):
            with p.at(x, 0, flip=flip): p.solid(path("M0 -10H150Q130 180 60 260Q110 330 96 470H0Z"), tint("{stop}", -14), (path("M52 -10Q60 170 20 260M104 -10Q96 170 44 262"), "{stop-50}", 9))
    sign = Picture(240, 240); things.crown(sign); p.draw(sign, 185, 92, 1.12)
    letters.word(p, "VIP", 320, 396, 84, "#FFFFFF", line=8)


def vip_present(p):
    p.add(rect(0, 0, 1080, 280, 28), ("{haze}", "{dusk}")); p.glow(540, 140, 420, "{gold+10}", 0.7)
    with p.inside(rect(0, 0, 1080, 280, 28)):
        p.rays(540, 150, 640, "{gold+40}", 0.3, 18)
        for draw, x, size in ((things.bag, 270, 0.9), (things.chest, 430, 1), (things.crown, 630, 0.85)):
            thing = Picture(240, 240); draw(thing); p.draw(thing, x, 30, size)
        p.sparks((160, 90, 34), (930, 80, 40), (880, 210, 24), (210, 220, 22))


# --- In front of amounts: texts name them

def ticket(color, mark):
    def draw(p):
        with p.at(120, 120, 0.86, -14):
            p.solid(path("M-108 -62H108V-22A22 22 0 0 0 108 22V62H-108V22A22 22 0 0 0 -108 -22Z"), color, (path("M-60 -62V62M60 -62V62"), "#FFFFFF", 5))
            mark(p)
    return draw


def puzzle_piece(p):
    p.solid(path("M24 74H74C54 22 138 22 118 74H184V130C232 110 232 194 184 174V220H24V164C72 184 72 100 24 120Z"), "{go}")


SIGNS = {
    "invite_coins": things.coin, "balance_chip": things.chip, "double_xp": lambda p: (things.lucky_star(p), letters.word(p, "2X", 120, 128, 70, "#FFFFFF", line=6)), "VIP CROWN": things.crown,
    "loyalty_point": things.crest, "puzzle_piece": puzzle_piece,
    "free_spin": ticket("{stop}", lambda p: p.solid(star(0, 0, 44, 5, 0.5, 0.12), GOLD, line=4)), "free_card": ticket("{sky}", lambda p: p.solid(rect(-30, -36, 60, 72, 9), "{paper}", *((rect(x, y, 17, 17, 4), "{haze}") for x in (-22, 4) for y in (-25, 6)), line=4)),
}

SIZES = {
    wedge: (164, 420), wedge_black: (164, 420), wedge_won: (164, 420), wheel_peg: (40, 40), wheel_rim: (1000, 1000), wheel_lamp: (64, 64), wheel_hub: (220, 220),
    wheel_pin: (120, 180), wheel_stand: (900, 560), fair: (2250, 1125), stage: (2250, 1125), curtain: (1200, 1125), valance: (2500, 230), coin_heap: (1300, 360), cloth: (1240, 560),
    vip_lounge: (640, 460), vip_present: (1080, 280),
}


def pictures():
    for draw, size in SIZES.items():
        p = Picture(*size)
        draw(p)
        yield "bonuses/" + draw.__name__, p
    for name, draw in SIGNS.items():
        whole, p = Picture(240, 240), Picture(128, 128)
        draw(whole)
        p.draw(whole, scale=128 / 240)
        yield "icons/" + name, p
