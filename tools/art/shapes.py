"""Shapes: each is an SVG element that hasn't got its paint yet. Places are (x, y), y grows downwards."""
import math


def n(number): return f"{round(number, 1) + 0.0:g}"


def path(d): return f'<path d="{d}"/>'
def circle(x, y, r): return f'<circle cx="{n(x)}" cy="{n(y)}" r="{n(r)}"/>'
def oval(x, y, rx, ry): return f'<ellipse cx="{n(x)}" cy="{n(y)}" rx="{n(rx)}" ry="{n(ry)}"/>'
def rect(x, y, width, height, r=0): return f'<rect x="{n(x)}" y="{n(y)}" width="{n(width)}" height="{n(height)}" rx="{n(r)}"/>'
def box(x, y, width, height, r=0): return rect(x - width / 2, y - height / 2, width, height, r)       # by its middle
def polygon(*points): return path("M" + "L".join(f"{n(x)} {n(y)}" for x, y in points) + "Z")


def blob(*points, open=False, tension=1.0):
    """A smooth line through points; one with a third value has a corner there."""
    count, d = len(points), f"M{n(points[0][0])} {n(points[0][1])}"

    def handle(i, side):
        at, before, after = points[i % count], points[(i - 1) % count], points[(i + 1) % count]
        if len(at) > 2 or (open and i in (0, count - 1)): return at[0], at[1]
        here = points[(i + side) % count]
        reach = math.dist(at[:2], here[:2]) / ((math.dist(at[:2], before[:2]) + math.dist(at[:2], after[:2])) or 1) * 0.66 * tension
        return at[0] + side * (after[0] - before[0]) * reach / 2, at[1] + side * (after[1] - before[1]) * reach / 2

    for i in range(count - bool(open)):
        to = points[(i + 1) % count]
        (ax, ay), (bx, by) = handle(i, 1), handle(i + 1, -1)
        d += f"C{n(ax)} {n(ay)} {n(bx)} {n(by)} {n(to[0])} {n(to[1])}"
    return path(d + ("" if open else "Z"))


def even(middle, *points):
    """A smooth shape that is the same on both sides: points from its top middle down the left to its lower middle."""
    return blob(*points, *((2 * middle - p[0], *p[1:]) for p in reversed(points) if p[0] != middle))


def along(*points): return blob(*points, open=True) if len(points) > 2 else path("M" + "L".join(f"{n(x)} {n(y)}" for x, y in points))


def bow(x, y, width, deep):
    """A smile; with less than 0 a brow."""
    return path(f"M{n(x - width / 2)} {n(y)}Q{n(x)} {n(y + deep * 2)} {n(x + width / 2)} {n(y)}")


def around(x, y, r, count, first=0):
    """Places on a circle, the first at the top."""
    return [(x + r * math.sin(a), y - r * math.cos(a)) for a in (first + 2 * math.pi * i / count for i in range(count))]


def star(x, y, r, tips=5, deep=0.5, soft=0.0):
    points = [p for pair in zip(around(x, y, r, tips), around(x, y, r * deep, tips, math.pi / tips)) for p in pair]
    return rounded(r * soft, *points) if soft else polygon(*points)


def rounded(r, *points):
    """A polygon whose corners are round."""
    d = ""
    for i, (x, y) in enumerate(points):
        ends = []
        for ox, oy in (points[i - 1], points[(i + 1) % len(points)]):
            long = math.hypot(ox - x, oy - y)
            part = min(r, long / 2) / long
            ends.append(f"{n(x + (ox - x) * part)} {n(y + (oy - y) * part)}")
        d += f"{'L' if d else 'M'}{ends[0]}Q{n(x)} {n(y)} {ends[1]}"
    return path(d + "Z")


def spark(x, y, r):
    k = r * 0.14
    return path(f"M{n(x)} {n(y-r)}Q{n(x+k)} {n(y-k)} {n(x+r)} {n(y)}Q{n(x+k)} {n(y+k)} {n(x)} {n(y+r)}Q{n(x-k)} {n(y+k)} {n(x-r)} {n(y)}"
        f"Q{n(x-k)} {n(y-k)} {n(x)} {n(y-r)}Z")


def heart(x, y, r):
    p = lambda a, b: f"{n(x + a * r)} {n(y + b * r)}"
    return path(f"M{p(0, .98)}C{p(-.5, .62)} {p(-1.08, .2)} {p(-1.08, -.3)}C{p(-1.08, -.7)} {p(-.8, -.92)} {p(-.5, -.92)}"
        f"C{p(-.26, -.92)} {p(-.08, -.78)} {p(0, -.58)}"
                f"C{p(.08, -.78)} {p(.26, -.92)} {p(.5, -.92)}C{p(.8, -.92)} {p(1.08, -.7)} {p(1.08, -.3)}C{p(1.08, .2)} {p(.5, .62)} {p(0, .98)}Z")


def shield(x, y, r):
    p = lambda a, b: f"{n(x + a * r)} {n(y + b * r)}"
    return path(f"M{p(0, -1)}Q{p(.42, -.74)} {p(.86, -.74)}C{p(.92, .1)} {p(.6, .72)} {p(0, 1.06)}C{p(-.6, .72)} {p(-.92, .1)} {p(-.86, -.74)}"
        f"Q{p(-.42, -.74)} {p(0, -1)}Z")


def drop(x, y, r):
    p = lambda a, b: f"{n(x + a * r)} {n(y + b * r)}"
    return path(f"M{p(0, -1.3)}C{p(.3, -.7)} {p(.85, -.25)} {p(.85, .25)}C{p(.85, .75)} {p(.45, 1)} {p(0, 1)}C{p(-.45, 1)} {p(-.85, .75)} {p(-.85, .25)}"
        f"C{p(-.85, -.25)} {p(-.3, -.7)} {p(0, -1.3)}Z")


def ring(x, y, r, inner):
    one = lambda r, way: f"M{n(x - r)} {n(y)}A{n(r)} {n(r)} 0 1 {way} {n(x + r)} {n(y)}A{n(r)} {n(r)} 0 1 {way} {n(x - r)} {n(y)}Z"
    return path(one(r, 1) + one(inner, 0))


def slice(x, y, r, first, last, inner=0):
    """A piece of a cake, or of a ring. Turns are parts of the whole, from the top on."""
    at = lambda turn, r: f"{n(x + r * math.sin(turn * 2 * math.pi))} {n(y - r * math.cos(turn * 2 * math.pi))}"
    large = int(last - first > 0.5)
    back = f"L{at(last, inner)}A{n(inner)} {n(inner)} 0 {large} 0 {at(first, inner)}Z" if inner else f"L{n(x)} {n(y)}Z"
    return path(f"M{at(first, r)}A{n(r)} {n(r)} 0 {large} 1 {at(last, r)}" + back)
