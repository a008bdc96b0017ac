"""How the frames of bingo cards and panels are worked: Look(rim=rims.snow). Each is a function(p, width, height, top): where the headline ends, or 0."""
import random

from kit import *


def along_rim(width, height, step, deep=8.5, corner=44):
    """Places along the middle of the frame, without its corners: x, y, and whether they lie on an upright side."""
    for long, upright in ((width, False), (height, True)):
        count = max(1, round((long - 2 * corner) / step))
        for i in range(count):
            at = corner + (i + 0.5) * (long - 2 * corner) / count
            for side in (deep, (height if not upright else width) - deep): yield (side, at, True) if upright else (at, side, False)


def plain(p, width, height, top): pass


def bulbs(color="#FFE9A8", step=46):
    def rim(p, width, height, top):
        for x, y, _ in along_rim(width, height, step): p.glow(x, y, 17, color, 0.8); p.add(circle(x, y, 6), p.ink); p.add(circle(x, y, 4.4), ("#FFFFFF", color))
    return rim


def curtain(fringe="{gold}"):
    """The headline hangs in folds."""
    def rim(p, width, height, top):
        count = round(width / 30)
        for i in range(count):
            x, wide = 15 + i * (width - 30) / count, (width - 30) / count
            p.add(rect(x, 15, wide * 0.5, top - 16), [(p.ink, 0.05), (p.ink, 0.3)]); p.add(rect(x + wide * 0.62, 15, wide * 0.16, top - 16), "#FFFFFF", opacity=0.2)
            p.add(path(f"M{n(x)} {top - 7}a{n(wide / 2)} 9 0 0 0 {n(wide)} 0"), "none", fringe, 4)
    return rim


def awning(*colors):
    """Stripes that end in a wavy edge."""
    def rim(p, width, height, top):
        count = round(width / 42)
        for i in range(count):
            x, wide = 15 + i * (width - 30) / count, (width - 30) / count
            shape = path(f"M{n(x)} {top - 8}h{n(wide)}v7a{n(wide / 2)} 11 0 0 1 {n(-wide)} 0Z")
            p.add(shape, colors[i % len(colors)], p.ink, 2)
        p.add(rect(15, top - 10, width - 30, 4), p.ink, opacity=0.35)
    return rim


def snow(p, width, height, top):
    """It lies on the upper edge and hangs over."""
    dice, points, x = random.Random(width), [(4, 20)], 16
    while x < width - 24: points.append((x, dice.choice((13, 17, 26, 19)))); x += dice.uniform(18, 34)
    p.solid(blob((3, 12, 1), *points, (width - 4, 20), (width - 3, 12, 1), (width - 34, 3), (34, 3)), ("#FFFFFF", "#EAF4FF", "#BAD6F4"), line=3, rim=0.4)


def rope(p, width, height, top):
    """Wound around the frame; the headline is a plank."""
    for x, y, upright in along_rim(width, height, 13, corner=34):
        a, b = (5, 4) if upright else (4, 5)
        p.add(path(f"M{n(x - a)} {n(y + b)}L{n(x + a)} {n(y - b)}"), "none", p.ink, 3, 0.55); p.add(path(f"M{n(x - a + 3)} {n(y + b)}L{n(x + a + 3)} {n(y - b)}"), "none", "#FFF0C0", 2.5, 0.6)
    for y in (top * 0.42, top * 0.7) if top else (): p.add(path(f"M18 {n(y)}q{n(width / 4)} 5 {n(width / 2)} 0t{n(width / 2 - 36)} 0"), "none", p.ink, 2.5, 0.3)


def steel(p, width, height, top):
    """Plates with rivets."""
    for x, y, upright in along_rim(width, height, 58):
        p.add(path(f"M{n(x - 8)} {n(y + 22)}h16" if upright else f"M{n(x + 22)} {n(y - 8)}v16"), "none", p.ink, 2.5, 0.6)
        p.add(circle(x, y, 5), p.ink, opacity=0.8); p.add(circle(x - 0.7, y - 0.9, 3.6), ("#FFFFFF", "#A8B4CC"))


def hazard(color="{gold}"):
    """Slanted stripes along the foot of the headline."""
    def rim(p, width, height, top):
        if not top: return
        with p.inside(rect(15, top - 10, width - 30, 8)):
            p.add(rect(15, top - 10, width - 30, 8), color)
            for i in range(round(width / 24)): p.add(path(f"M{15 + i * 24} {top}l12 -13"), "none", p.ink, 8)
    return rim


def facets(p, width, height, top):
    """Cut like a jewel."""
    for i, (x, y, upright) in enumerate(along_rim(width, height, 26, corner=34)):
        shape = polygon((x - 7, y - 13), (x + 7, y), (x - 7, y + 13)) if upright else polygon((x - 13, y - 7), (x, y + 7), (x + 13, y - 7))
        p.add(shape, ("#FFFFFF", p.ink)[i // 2 % 2], opacity=(0.5, 0.16)[i // 2 % 2])


def flowers(draw, step=52, r=8):
    """A garland on the upper edge, above the words: draw(p, x, y, r)."""
    def rim(p, width, height, top):
        for x, y, upright in along_rim(width, height, step, 9):
            if not upright and y < height / 2: draw(p, x, y, r)
    return rim


def waves(color="#FFFFFF"):
    """The headline is water."""
    def rim(p, width, height, top):
        count = round(width / 36)
        wide = (width - 30) / count
        for low, shade, high in ((top - 3, color, 12), (top - 15, color, 9)):
            shape = f"M15 {low}" + "".join(f"q{n(wide / 2)} {-high * 2} {n(wide)} 0" for _ in range(count))
            p.add(path(shape), "none", shade, 4, 0.85 if low > top - 9 else 0.3)
    return rim
