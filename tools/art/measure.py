"""How far a drawing reaches. It knows what kit.py writes, not all of SVG."""
import re
from math import cos, radians, sin

NUMBER = re.compile(r"-?[\d.]+(?:e-?\d+)?")


def _numbers(text): return [float(x) for x in NUMBER.findall(text or "")]


def _change(text):
    """A transform as (a, b, c, d, e, f)."""
    now = (1, 0, 0, 1, 0, 0)
    for name, numbers in re.findall(r"(\w+)\(([^)]*)\)", text or ""):
        v = _numbers(numbers)
        if name == "translate": steps = [(1, 0, 0, 1, *v)]
        elif name == "scale": steps = [(v[0], 0, 0, v[-1], 0, 0)]
        else:
            turn = (cos(radians(v[0])), sin(radians(v[0])), -sin(radians(v[0])), cos(radians(v[0])), 0, 0)
            steps = [(1, 0, 0, 1, v[1], v[2]), turn, (1, 0, 0, 1, -v[1], -v[2])] if len(v) > 1 else [turn]
        for step in steps: now = _joined(now, step)
    return now


def _joined(m, k):
    return (m[0] * k[0] + m[2] * k[1], m[1] * k[0] + m[3] * k[1], m[0] * k[2] + m[2] * k[3], m[1] * k[2] + m[3] * k[3],
            m[0] * k[4] + m[2] * k[5] + m[4], m[1] * k[4] + m[3] * k[5] + m[5])


def _corners(kind, get):
    if kind in ("circle", "ellipse"):
        x, y = float(get("cx")), float(get("cy"))
        rx, ry = (float(get("r")),) * 2 if kind == "circle" else (float(get("rx")), float(get("ry")))
        return [(x - rx, y - ry), (x + rx, y - ry), (x - rx, y + ry), (x + rx, y + ry)]
    if kind == "rect":
        x, y, w, h = (float(get(key)) for key in ("x", "y", "width", "height"))
        return [(x, y), (x + w, y), (x, y + h), (x + w, y + h)]
    points = []
    for command, text in re.findall(r"([A-Z])([^A-Z]*)", get("d")):
        v, last = _numbers(text), points[-1] if points else (0, 0)
        if command == "H": points += [(x, last[1]) for x in v]
        elif command == "V": points += [(last[0], y) for y in v]
        elif command == "A":
            for i in range(0, len(v), 7):
                r, x, y = v[i], v[i + 5], v[i + 6]
                middle = (points[-1][0] + x) / 2, (points[-1][1] + y) / 2
                points += [(middle[0] - r, middle[1] - r), (middle[0] + r, middle[1] + r), (x, y)]
        else: points += zip(v[::2], v[1::2])
    return points


def reach(defs, body):
    changes, clipped, xs, ys = [(1, 0, 0, 1, 0, 0)], [0], [], []
    for part in body:
        kind = re.match(r"</?(\w+)", part)[1]
        if part.startswith("</"):
            changes.pop(), clipped.pop()
            continue
        get = lambda key, text=part: (re.search(rf' {key}="([^"]*)"', text) or (None, ""))[1]
        change = _joined(changes[-1], _change(get("transform")))
        if kind == "g":
            changes.append(change)
            clipped.append(clipped[-1] or "clip-path" in part)
            continue
        if clipped[-1]: continue                                    # the outline, or a light fill, reaches further
        shape = part
        if kind == "use":
            kind, place, _ = defs[get("href")[1:]]
            shape = f"< {place}"
        wide = float(get("stroke-width") or 0) / 2 if get("stroke") else 0
        for x, y in _corners(kind, lambda key: (re.search(rf' {key}="([^"]*)"', shape) or (None, "0"))[1]):
            for dx in (-wide, wide):
                xs.append(change[0] * (x + dx) + change[2] * (y + dx) + change[4]); xs.append(change[0] * (x + dx) + change[2] * (y - dx) + change[4])
                ys.append(change[1] * (x + dx) + change[3] * (y + dx) + change[5]); ys.append(change[1] * (x + dx) + change[3] * (y - dx) + change[5])
    return min(xs), min(ys), max(xs), max(ys)
