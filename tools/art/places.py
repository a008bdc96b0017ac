"""Rooms and gardens in which the games of slot machines are played. What the player taps lies in the middle; walls, light and what stands at the
edges make the place. The lowest 180 units are covered by what was won."""
import random

from kit import *
from things import leaf


def planks(p, colors, count=9, top=0, low=1125, seed=2, upright=True):
    """A wall of boards, or with `upright` false of logs."""
    dice = random.Random(seed)
    p.add(rect(0, top, p.width, low - top), colors)
    long, room = (p.width, low - top) if upright else (low - top, p.width)
    step = long / count
    for i in range(math.floor(p.left / step), math.ceil(p.right / step)) if upright else range(count):
        a = i * step
        board = rect(a, top, step, room) if upright else rect(0, top + a, room, step)
        p.add(board, dice.choice(("#FFFFFF", p.ink)), opacity=round(dice.uniform(0.02, 0.1), 2))
        edge = f"M{n(a)} {n(top)}V{n(low)}" if upright else f"M0 {n(top + a)}H{n(p.width)}"
        p.add(path(edge), "none", p.ink, 7, 0.5)
        for _ in range(3):                                          # grain
            b, at = dice.uniform(0.1, 0.9) * step + a, dice.uniform(0, 0.7) * room
            line = f"M{n(b)} {n(top + at)}q{n(dice.uniform(-14, 14))} 70 0 {n(dice.uniform(120, 260))}" if upright else f"M{n(at)} {n(top + b)}q70 {n(dice.uniform(-9, 9))} {n(dice.uniform(160, 320))} 0"
            p.add(path(line), "none", p.ink, 4, 0.22)


def bricks(p, colors, top=0, low=1125, high=74, wide=170, seed=5):
    dice = random.Random(seed)
    p.add(rect(0, top, p.width, low - top), colors)
    first, last = math.floor(p.top / high) if top <= 0 else 0, math.ceil(p.low / high) if low >= p.height else int((low - top) / high) + 1
    for row in range(first, last):
        for i in range(math.floor(p.left / wide), int(p.right / wide) + 2):
            x, y = (i - (row % 2) * 0.5) * wide, top + row * high
            p.add(rect(x + 5, y + 5, wide - 10, high - 10, 14), dice.choice(("#FFFFFF", "#FFFFFF", p.ink)), opacity=round(dice.uniform(0.03, 0.12), 2))


def ground(p, y, colors, seed=7, spots=30):
    """A floor of earth, snow or stone that comes towards the player."""
    dice = random.Random(seed)
    floor = path(f"M0 {y + 24}Q{p.width / 2} {y - 30} {p.width} {y + 24}V{p.height}H0Z")
    p.add(floor, colors)
    with p.inside(floor):
        for _ in range(spots):
            far = dice.uniform(0, 1)
            p.add(oval(dice.uniform(p.left, p.right), y + far * (p.low - y), 30 + 90 * far, 6 + 14 * far), dice.choice(("#FFFFFF", p.ink)), opacity=0.09)
        p.add(rect(0, y - 40, p.width, 110), [(p.ink, 0.4), (p.ink, 0)])


def shelf(p, y, left=120, right=1880, color=WOOD, brackets=True):
    """A board on which things stand; their feet are at y."""
    p.add(rect(left + 10, y + 40, right - left - 20, 60), [(p.ink, 0.5), (p.ink, 0)])
    if brackets:
        for x in (left + 130, right - 130): p.solid(polygon((x - 13, y + 20), (x + 13, y + 20), (x + 10, y + 120), (x - 10, y + 120)), color, line=5)
    p.solid(rect(left, y, right - left, 44, 9), color, (rect(left, y, right - left, 12), [("#FFFFFF", 0.4), ("#FFFFFF", 0.1)]), line=6)


def table(p, y, cloth, trim=GOLD, folds=12):
    """Across the whole front, with a cloth on it."""
    p.add(rect(0, y - 40, p.width, 60), [(p.ink, 0), (p.ink, 0.45)])
    more = 2 * p.left                                               # a place is as wide as it
    top = polygon((120 + more, y), (1880 - more, y), (2040 - more, y + 230), (more - 40, y + 230))
    p.add(top, "none", p.ink, 16)
    p.add(top, (tint(cloth, 20), cloth))
    p.add(rect(-40, y + 226, 2080, 700), (cloth, tint(cloth, -40)))
    step = 2040 / folds
    for i in range(math.floor(p.left / step), math.ceil(p.right / step)): p.add(rect(-20 + i * step, y + 238, 46, 700), [(p.ink, 0.05), (p.ink, 0.4)])
    p.add(path(f"M-20 {y + 234}H2020"), "none", trim, 16)


def niche(p, x, y, wide, high, colors, edge=GOLD):
    """A round-headed opening whose middle stands at x and whose foot at y. `with niche(...)`: what is seen through it."""
    shape = path(f"M{n(x - wide / 2)} {n(y)}V{n(y - high + wide / 2)}A{n(wide / 2)} {n(wide / 2)} 0 0 1 {n(x + wide / 2)} {n(y - high + wide / 2)}V{n(y)}Z")
    p.add(shape, "none", p.ink, 40)
    p.add(shape, "none", edge, 26)
    p.add(shape, colors)
    return p.inside(shape)


def lamp(p, x, y, color="#FFD88A", shade="{stop}", reach=760):
    """It hangs from above and throws a cone of light."""
    p.add(path(f"M{x} -10V{y}"), "none", p.ink, 9)
    p.add(polygon((x - 50, y + 60), (x + 50, y + 60), (x + 50 + reach * 0.45, y + 60 + reach), (x - 50 - reach * 0.45, y + 60 + reach)), [(color, 0.42), (color, 0)])
    p.solid(polygon((x - 24, y), (x + 24, y), (x + 76, y + 66), (x - 76, y + 66)), shade, line=6)
    p.glow(x, y + 76, 120, color, 0.9)
    p.add(oval(x, y + 68, 34, 12), "#FFFFFF")


def vine(p, points, wide=15, color="#2F8A45", leaves="{go}", every=88, seed=3):
    """A branch with leaves on both sides."""
    dice = random.Random(seed)
    p.limb(points, wide, color)
    for (ax, ay), (bx, by) in zip(points, points[1:]):
        count = max(1, int(math.dist((ax, ay), (bx, by)) / every))
        for i in range(count):
            t = (i + dice.uniform(0.1, 0.9)) / count
            leaf(p, ax + (bx - ax) * t, ay + (by - ay) * t, dice.uniform(0.5, 0.86), dice.choice((-140, -60, 20, 100)) + dice.uniform(-20, 20), leaves)


def fence(p, y, color=WOOD, count=17, high=190):
    for at in (y + high * 0.3, y + high * 0.68): p.solid(rect(-20, at, p.width + 40, 30, 8), color, line=5)
    step = p.width / count
    for i in range(math.floor(p.left / step), math.ceil(p.right / step)):
        x = (i + 0.5) * step
        p.solid(rounded(8, (x - 30, y + 26), (x, y - 8), (x + 30, y + 26), (x + 30, y + high), (x - 30, y + high)), color, line=5)


def pool(p, x, y, rx, color="#FFF0C8", strength=0.5):
    """Light that lies on the floor."""
    with p.at(x, y): p.add(oval(0, 0, rx, rx * 0.2), color, opacity=strength * 0.5); p.add(oval(0, 0, rx * 0.7, rx * 0.13), color, opacity=strength * 0.5)


def edges(p, strength=0.5):
    """Darker towards the corners, so that the middle is where one looks."""
    p.add(rect(0, 0, p.width, p.height), p.spot(p.width / 2, p.height * 0.46, p.width * 0.62, (p.ink, 0, 0), (p.ink, 0, 0.55), (p.ink, strength, 1)))
