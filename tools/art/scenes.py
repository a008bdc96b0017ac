"""What backgrounds are made of. Cards and panels cover the middle: light, edges and the upper third carry a place."""
import random

from kit import *


def sky(p, *colors): p.add(rect(0, 0, p.width, p.height), colors)


def stars(p, seed=1, count=90, low=None, color="#FFFFFF"):
    dice, low = random.Random(seed), low or p.height * 0.6
    for _ in range(count):
        p.add(circle(dice.uniform(p.left, p.right), dice.uniform(p.top, low), dice.choice((1.5, 2, 2.5, 3.5))), color, opacity=round(dice.uniform(0.3, 0.95), 2))
    p.sparks(*((dice.uniform(0.05, 0.95) * p.width, dice.uniform(0.03, 0.9) * low, dice.uniform(9, 18)) for _ in range(count // 15)), color=color)


def moon(p, x, y, r, color="#FFF3C4"):
    p.glow(x, y, r * 3.2, color, 0.5)
    p.add(circle(x, y, r), ("#FFFFFF", color, tint(color, -14)))
    for dx, dy, k in ((-0.35, -0.2, 0.2), (0.3, 0.25, 0.26), (-0.1, 0.5, 0.13), (0.35, -0.42, 0.12)):
        p.add(circle(x + dx * r, y + dy * r, r * k), tint(color, -16), opacity=0.5)


def cloud(p, x, y, size, color="#FFFFFF", opacity=0.5, belly=None):
    """It has a lit head and a soft belly, which may have a colour of its own."""
    puffs = (-83, 11, 26), (-50, -6, 37), (-6, -29, 48), (42, -11, 40), (78, 10, 27), (-56, 21, 24), (-18, 22, 29), (24, 24, 29), (58, 21, 24)
    shape = path("".join(f"M{dx - r} {dy}A{r} {r} 0 1 1 {dx + r} {dy}A{r} {r} 0 1 1 {dx - r} {dy}Z" for dx, dy, r in puffs))
    with p.at(x, y, size), p.inside(shape):
        p.add(rect(-112, -80, 232, 136), [(color, opacity), (color, opacity), (belly or color, opacity * (0.9 if belly else 0.45))])
        for dx, dy, r in puffs[:5]: p.add(circle(dx - r * 0.1, dy - r * 0.14, r * 0.8), [(color, opacity * 0.9), (color, 0)])


def hills(p, y, high, colors, seed=1, sharp=False, count=7):
    """A line of hills, or of mountains."""
    dice = random.Random(seed)
    step = p.width / (count - 1)
    points = [(i * step + dice.uniform(-0.25, 0.25) * step, y - high * (dice.uniform(0.55, 1) if i % 2 else dice.uniform(0, 0.4))) for i in range(count)]
    points = [(-60, points[0][1]), *points[1:-1], (p.width + 60, points[-1][1])]
    foot = [(p.width + 60, p.height + 40, 1), (-60, p.height + 40, 1)]
    p.add(polygon(*points, *(f[:2] for f in foot)) if sharp else blob((*points[0], 1), *points[1:-1], (*points[-1], 1), *foot), colors)
    return points


def beams(p, color="#FFF0C8", strength=0.4, places=((0.22, 18), (0.78, -18))):
    """Light that falls from above: where it begins (0 to 1), how far it leans."""
    for x, lean in places:
        turned = f"translate({n(x * p.width)} -60) rotate({-lean}) scale({n(p.height * 0.2)} {n(p.height * 1.1)})"
        place = f'gradientUnits="userSpaceOnUse" cx="0" cy="0" r="1" gradientTransform="{turned}"'
        paint = p.gradient("radialGradient", place, [(color, strength, 0), (color, strength * 0.6, 0.4), (color, strength * 0.2, 0.75), (color, 0, 1)])
        p.add(rect(0, 0, p.width, p.height), paint)


def sunburst(p, x, y, color, strength=0.3, count=18): p.rays(x, y, max(p.width, p.height), color, strength, count)


def bulbs(p, left, right, sag=60, count=15, colors=("#FFE9A8",), r=10):
    """A string of lights."""
    (ax, ay), (bx, by) = left, right
    middle = (ax + bx) / 2, (ay + by) / 2 + sag * 2
    p.add(path(f"M{n(ax)} {n(ay)}Q{n(middle[0])} {n(middle[1])} {n(bx)} {n(by)}"), "none", p.ink, 5)
    for i in range(count):
        t = (i + 0.5) / count
        x, y = ((1 - t) ** 2 * a + 2 * t * (1 - t) * m + t * t * b for a, m, b in zip((ax, ay), middle, (bx, by)))
        color = colors[i % len(colors)]
        p.glow(x, y + r, r * 4, color, 0.6)
        p.add(circle(x, y + r, r), p.ball("#FFFFFF", color, tint(color, -30)))


def curtain(p, color, wide=0.2, tie=0.6, trim=GOLD):
    """One on each side, held back by a cord."""
    for flip in (False, True):
        with p.at(p.right if flip else p.left, p.top, flip=flip): left_curtain(p, p.width * wide - p.left, color, tie, trim)


def left_curtain(p, w, color, tie=0.6, trim=GOLD):
    h = p.low - p.top
    shape = path(f"M-20 -20H{n(w * 1.05)}C{n(w * 1.1)} {n(h * .3)} {n(w * .8)} {n(h * .5)} {n(w * .28)} {n(h * tie)}"
                 f"C{n(w * .5)} {n(h * .75)} {n(w * .62)} {n(h * .9)} {n(w * .6)} {n(h + 20)}H-20Z")
    p.add(shape, "none", "#14062E", 46, 0.22)
    with p.inside(shape):
        p.add(rect(-20, -20, w * 1.3, h + 40), (tint(color, -12), color, tint(color, -42)))
        for i in range(7):                                                          # folds run through the cord
            x = w * (0.1 + i * 0.155)
            fold = (f"C{n(x)} {n(h * .3)} {n(x * .8)} {n(h * .45)} {n(x * .3)} {n(h * tie)}"
                    f"C{n(x * .45)} {n(h * .75)} {n(x * .6)} {n(h * .9)} {n(x * .6)} {n(h + 20)}")
            p.add(path(f"M{n(x)} -20{fold}"), "none", tint(color, -48), w * 0.05, 0.4)
            p.add(path(f"M{n(x + w * .05)} -20{fold}"), "none", tint(color, 34), w * 0.025, 0.4)
        p.add(rect(-20, -20, w * 1.3, h * 0.2), [("#14062E", 0.45), ("#14062E", 0)])
    p.add(shape, "none", trim, 9)
    p.limb([(-10, h * tie - 14), (w * 0.14, h * tie + 8), (w * 0.31, h * tie - 4)], 22, trim, 5)
    p.solid(polygon((w * 0.2, h * tie + 8), (w * 0.28, h * tie + 8), (w * 0.31, h * tie + 76), (w * 0.17, h * tie + 76)), trim, line=5)


def crowd(p, top, low, shirts, seed=3, size=1.0, shade=("#16245A", "#24407E")):
    """Rows of people, some with their arms up, each row nearer than the one behind it."""
    dice = random.Random(seed)
    p.add(rect(0, top, p.width, low - top), shade)
    y = top + 30 * size
    while y < low + 30 * size:
        near = (y - top) / (low - top)
        r, step = (11 + 9 * near) * size, (40 + 26 * near) * size
        p.add(rect(0, y + r * 1.6, p.width, r * 2.6), p.ink, opacity=0.3)
        for i in range(int(p.left / step) - 1, int(p.right / step) + 2):
            x, up = i * step + (int(y) % 3) * step / 3 + dice.uniform(-4, 4), y - dice.uniform(0, r * 0.7)
            shirt, skin = dice.choice(shirts), dice.choice(("#FFD8B0", "#D89A6A", "#9A6240", "#F0B88A"))
            if dice.random() < 0.4:
                for s in (-1, 1): p.add(path(f"M{n(x + s * r)} {n(up + r * 1.6)}L{n(x + s * r * 1.5)} {n(up - r * 0.9)}"), "none", skin, r * 0.5)
            p.add(path(f"M{n(x - r * 1.4)} {n(up + r * 3.4)}Q{n(x - r * 1.3)} {n(up + r * 0.9)} {n(x)} {n(up + r * 0.8)}T{n(x + r * 1.4)} {n(up + r * 3.4)}Z"), shirt)
            p.add(circle(x, up, r), skin)
            p.add(path(f"M{n(x - r)} {n(up)}A{n(r)} {n(r)} 0 0 1 {n(x + r)} {n(up)}Z"), dice.choice(("#3A2430", "#5A3420", shirt)))
        y += r * 2.5


def stage(p, y, color, edge=GOLD):
    """A floor that comes towards the player."""
    w, h = p.width, p.height
    floor = path(f"M0 {y + 50}Q{w / 2} {y - 50} {w} {y + 50}V{h}H0Z")
    with p.inside(floor):
        p.add(rect(0, y - 20, w, h - y + 20), (tint(color, 16), color, tint(color, -45)))
        for i in range(-9, 10) if p.left == 0 else range(-17, 18): p.add(path(f"M{w / 2 + i * 80} {y - 20}L{w / 2 + i * 230} {h}"), "none", tint(color, -50), 5, 0.4)
    p.add(path(f"M0 {y + 50}Q{w / 2} {y - 50} {w} {y + 50}"), "none", edge, 12)


def rails(p, look, shape=None, glass=("#160B3A", "#2A1A5E")):
    """Where the drawn balls line up, left and right of the big ball: two rows, as the machine's paths lie."""
    for flip in (False, True):
        with p.at(620, 0, flip=flip):
            if shape: shape(p)
            else:
                p.solid(rect(132, 116, 462, 182, 30), look.frame, line=6)
            for y in (168, 246):
                p.add(rect(146, y - 36, 434, 72, 34), look.ink)
                p.add(rect(150, y - 32, 426, 64, 31), glass)
                p.add(rect(166, y + 20, 394, 5, 2.5), "#FFFFFF", opacity=0.16)


BALLS = "{stop}", "{gold}", "{sky}", "{go}", "#9A6BFF", "#FF8FC0", "{amber}"


def porthole(p, look, x=620, y=155, r=138, lamps=12, glass=("#5A6AE0", "#232E86", "#0C1040"), rim=None, colors=("#FFFFFF", "{gold}"), balls=False):
    """The round window of the big ball, which covers the small ones in it."""
    p.solid(circle(x, y, r), rim or look.frame)
    for i, (a, b) in enumerate(around(x, y, r - 15, lamps)): p.add(circle(a, b, 7.5), look.ink); p.add(circle(a, b, 5), colors[i % len(colors)])
    p.add(circle(x, y, r - 29), look.ink)
    p.add(circle(x, y, r - 34), p.ball(*glass))
    if balls:
        with p.inside(circle(x, y, r - 34)):
            for i, (dx, dy) in enumerate(((-62, 62), (-22, 82), (22, 82), (62, 60), (-42, 32), (0, 44), (42, 30), (-20, 0), (24, -4), (-66, 12), (68, 12))):
                p.solid(circle(x + dx, y + dy, 24), p.ball(tint(BALLS[i % 7], 45), BALLS[i % 7], tint(BALLS[i % 7], -35)), line=3, rim=0.4)
                p.add(circle(x + dx, y + dy, 12), "#FFFFFF")
            p.add(circle(x, y, r - 34), p.spot(x, y - 20, r, ("#FFFFFF", 0), ("#FFFFFF", 0), (look.ink, 0.45)))
    p.add(path(f"M{x - 74} {y - 43}Q{x - 50} {y - 89} {x + 2} {y - 95}"), "none", "#FFFFFF", 9, 0.5)
