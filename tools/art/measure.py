"""How far a drawing reaches. It knows what kit.py writes, not all of SVG."""
import re
from math import atan2, ceil, cos, hypot, pi, radians, sin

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


# --- Exactly, for what must not be cut

def _arc(x, y, rx, ry, turn, large, sweep, to_x, to_y):
    a, rx, ry = radians(turn), abs(rx), abs(ry)
    dx, dy = (x - to_x) / 2, (y - to_y) / 2
    u, v = cos(a) * dx + sin(a) * dy, cos(a) * dy - sin(a) * dx
    if not rx or not ry or not (u or v): return [(to_x, to_y)]
    grown = max(1, hypot(u / rx, v / ry))
    rx, ry = rx * grown, ry * grown
    far = (max(0, 1 / ((u / rx) ** 2 + (v / ry) ** 2) - 1)) ** 0.5 * (-1 if large == sweep else 1)
    cu, cv = far * rx * v / ry, -far * ry * u / rx
    first, last = atan2((v - cv) / ry, (u - cu) / rx), atan2((-v - cv) / ry, (-u - cu) / rx)
    if sweep and last < first: last += 2 * pi
    if not sweep and last > first: last -= 2 * pi
    middle = (x + to_x) / 2 + cos(a) * cu - sin(a) * cv, (y + to_y) / 2 + sin(a) * cu + cos(a) * cv
    steps = [first + (last - first) * i / 12 for i in range(1, 13)]
    return [(middle[0] + cos(a) * rx * cos(t) - sin(a) * ry * sin(t), middle[1] + sin(a) * rx * cos(t) + cos(a) * ry * sin(t)) for t in steps]


def _along(d):
    """Points along a path."""
    points, at, start, handle, before = [], (0, 0), (0, 0), None, ""
    for command, text in re.findall(r"([A-Za-z])([^A-Za-z]*)", d):
        v, step = _numbers(text), command.upper()
        if step == "Z": at = start
        size = {"M": 2, "L": 2, "T": 2, "H": 1, "V": 1, "Q": 4, "S": 4, "C": 6, "A": 7}.get(step, 1)
        for i in range(0, len(v), size):
            part, (ox, oy) = v[i:i + size], at if command.islower() else (0, 0)
            if step == "A": new = _arc(*at, *part[:5], part[5] + ox, part[6] + oy)
            elif step == "H": new = [(part[0] + ox, at[1])]
            elif step == "V": new = [(at[0], part[0] + oy)]
            else:
                new = [(x + ox, y + oy) for x, y in zip(part[::2], part[1::2])]
                if step in "ST": new.insert(0, (2 * at[0] - handle[0], 2 * at[1] - handle[1]) if handle and before in {"S": "SC", "T": "TQ"}[step] else at)
                bend = [at, *new]
                if len(bend) > 2:
                    handle = bend[-2]
                    def mix(points, t): return points[0] if len(points) == 1 else mix([(a + (c - a) * t, b + (d - b) * t) for (a, b), (c, d) in zip(points, points[1:])], t)
                    new = [mix(bend, k / 12) for k in range(1, 13)]
            points += new
            at, before = new[-1], step
            if step == "M" and i == 0: start = at
    return points


def outline(defs, body):
    """Left, top, right and lower end of the ink line around what is drawn, or None without one."""
    inks = {m[1] for part in body if (m := re.match(r'<use [^>]*fill="([^"]*)" stroke="\1"', part))}
    changes, clipped, found = [(1, 0, 0, 1, 0, 0)], [False], []
    for part in body:
        if part.startswith("</"):
            changes.pop(), clipped.pop()
            continue
        get = lambda key, text=part: (re.search(rf' {key}="([^"]*)"', text) or (None, ""))[1]
        m = _joined(changes[-1], _change(get("transform")))
        if part.startswith("<g"):
            changes.append(m)
            clipped.append(clipped[-1] or "clip-path" in part)
            continue
        if clipped[-1] or get("opacity") or not inks & {get("stroke"), get("fill")}: continue
        kind, shape = re.match(r"<(\w+)", part)[1], part
        if kind == "use": kind, shape = defs[get("href")[1:]][0], " " + defs[get("href")[1:]][1]
        own = lambda key: (re.search(rf' {key}="([^"]*)"', shape) or (None, "0"))[1]
        if kind in ("circle", "ellipse"):
            rx, ry = (float(own("r")),) * 2 if kind == "circle" else (float(own("rx")), float(own("ry")))
            points = [(float(own("cx")) + rx * cos(pi * i / 12), float(own("cy")) + ry * sin(pi * i / 12)) for i in range(24)]
        else: points = _along(own("d")) if kind == "path" else _corners(kind, own)
        wide = float(get("stroke-width") or 0) / 2 * abs(m[0] * m[3] - m[1] * m[2]) ** 0.5
        for x, y in points:
            x, y = m[0] * x + m[2] * y + m[4], m[1] * x + m[3] * y + m[5]
            found.append((x - wide, y - wide, x + wide, y + wide))
    return found and (min(f[0] for f in found), min(f[1] for f in found), max(f[2] for f in found), max(f[3] for f in found)) or None


def beyond(outline, x, y, width, height, stands=False, near=0.5):
    """How far an outline goes beyond the borders, or comes near them: left, top, right and below, unless it stands there."""
    over = (x - outline[0], y - outline[1], outline[2] - x - width, -9 if stands else outline[3] - y - height) if outline else ()
    return [ceil(more) + 2 if more > near else 0 for more in over]


def cut(text, stands=False):
    """Whether the outline of what kit.py wrote goes beyond its picture."""
    if 'stroke-linejoin="round">\n' not in text: return False
    box, defs, body = read(text)
    return any(beyond(outline(defs, body), *box, stands))


def read(text):
    """What kit.py wrote: its box, and what `outline` wants."""
    defs = {name: (kind, place, inner or "") for kind, name, place, inner in re.findall(r'<(\w+) id="(\w+)" ([^>]*?)(?:/>|>(.*?)</\1>)', text.split("</defs>")[0])}
    body = [line.strip() for line in text.split('stroke-linejoin="round">\n')[1].split("\n")[:-3]]
    return _numbers(re.search(r'viewBox="([^"]*)"', text)[1]), defs, body
