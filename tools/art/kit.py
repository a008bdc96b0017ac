"""Draws pictures that look as if one hand had made them: light from above, one ink line around each thing, soft edges inside.

    p = Picture(240, 240)
    with p.joined():                                    # one outline around both
        p.solid(circle(120, 130, 80), "#E8304A")
        p.solid(leaf, "{go}")
    return p
"""
import hashlib
import re
from contextlib import contextmanager
from pathlib import Path

import measure
from shapes import *

ART = Path(__file__).resolve().parent.parent.parent / "data" / "art"

INK = "#1E0F3C"                                                     # the line around things; a theme may have its own
SCREEN = 1125                                                       # a picture of this height fills it from top to foot
LINE = 7                                                            # its width on a thing of 240 units; 0.45 of it within a thing
RIM = [("#FFFFFF", 0.75), ("#FFFFFF", 0.12), (INK, 0.0), (INK, 0.26)]           # the light along an edge, from above to below

# Materials: what is lit, what it is, what lies in shadow.
GOLD = ("#FFE9A8", "{gold}", "{amber}")
SILVER = ("#FFFFFF", "#D3DAEE", "#8E98C4")
WOOD = ("#C98A4E", "#9C5A2C", "#64331F")
STEEL = ("#8E9CC8", "#56649A", "#2C3468")


PALETTE = dict(line.split() for line in (ART / "palette").read_text().splitlines() if line and not line.startswith("//"))


def tint(color, percent):
    """Lighter, or with less than 0 darker: never towards grey, light is warm and shadows are violet."""
    color = PALETTE.get(color.strip("{}"), color)
    r, g, b = rgb = bytes.fromhex(color[1:])
    # yellows turn orange, skin turns red
    to = (255, 250, 232) if percent > 0 else (140, 28, 18) if r > g > r * 0.6 and b < r * 0.6 else (150, 30, 50) if r > g > b and b < r * 0.8 else (34, 6, 62)
    return "#" + "".join(f"{round(c + (t - c) * abs(percent) / 100):02X}" for c, t in zip(rgb, to))


def lit(color):
    """A colour as light from above shows it."""
    if not isinstance(color, str) or color.startswith("url"): return color
    return (tint(color, 26), color, tint(color, -26))


def placed(draw, x=0, y=0, scale=1, turn=0):
    """The same drawing elsewhere: `hold=placed(spooky.potion, -42, -110, 0.36)`."""
    def there(p):
        with p.at(x, y, scale, turn): draw(p)
    return there


def fitted(draw, width=240, height=240, margin=4, ink=INK, foot=0):
    """A picture of its own of what `draw(p)` draws, as large as it can be above `foot`."""
    drawn, p = Picture(240, 240, ink=ink), Picture(width, height, ink=ink)
    draw(drawn)
    p.fit(drawn, margin, margin, width - 2 * margin, height - 2 * margin - foot)
    return p


class Picture:
    def __init__(self, width, height, slices=None, ink=INK, line=None, grid=None):
        self.width, self.height, self.ink = width, height, ink
        self.line = line or LINE * max(min(width, height) / 240, 0.5) ** 0.5
        self.head = (f' data-slice="{slices}"' if slices else "") + (f' data-grid="{grid}"' if grid else "")
        self.defs, self.body, self.under = {}, [], None
        self.left, self.top, self.right, self.low = 0, 0, width, height             # how far it is seen
        self.stands = False                                          # on its lower border, which hides the rest

    # --- Paint: a colour, several from above to below, or one of the lights below. Each alone, with its opacity, or with that and its place (0 to 1)

    def light(self, *stops, across=False): return self.gradient("linearGradient", 'x2="1" y2="0"' if across else 'x2="0" y2="1"', stops)
    def ball(self, *stops): return self.gradient("radialGradient", 'cx=".36" cy=".27" r=".8"', stops)
    def spot(self, x, y, r, *stops): return self.gradient("radialGradient", f'gradientUnits="userSpaceOnUse" cx="{n(x)}" cy="{n(y)}" r="{n(r)}"', stops)

    def gradient(self, kind, place, stops):
        stops = [(s, 1, i / (len(stops) - 1)) if isinstance(s, str) else s if len(s) > 2 else (*s, i / (len(stops) - 1)) for i, s in enumerate(stops)]
        text = "".join(f'<stop offset="{at:.2g}" stop-color="{c}"' + (f' stop-opacity="{a:g}"' if a != 1 else "") + "/>" for c, a, at in stops)
        return f"url(#{self._define(kind, place, text)})"

    def _define(self, kind, place, text=""):                         # named by what it is, so that pictures can be drawn on others
        number, name = int.from_bytes(hashlib.sha1(f"{kind} {place} {text}".encode()).digest()[:4], "big"), ""
        while number: name, number = name + "abcdefghijklmnopqrstuvwxyz0123456789"[number % (36 if name else 26)], number // (36 if name else 26)
        if self.defs.setdefault(name, (kind, place, text)) != (kind, place, text): raise ValueError("two things have the same name: change one a little")
        return name

    def _paint(self, paint): return paint if isinstance(paint, str) else self.light(*paint)

    # --- Drawing

    def add(self, shape, fill="none", stroke=None, width=0, opacity=None, turn=None):
        """A shape without an outline. `turn`: degrees, around x, y."""
        more = f' stroke="{self._paint(stroke)}" stroke-width="{n(width)}"' if stroke else ""
        if opacity is not None: more += f' opacity="{opacity:g}"'
        if turn: more += f' transform="rotate({" ".join(map(n, turn))})"'
        else: shape = self._seen(shape)
        self.body.append(f'{shape[:-2]} fill="{self._paint(fill)}"{more}/>')

    def solid(self, shape, color, *marks, line=None, rim=1.0, turn=None):
        """A thing: its line, its lit colour, marks painted on it as (shape, paint) or (shape, paint, stroke's width), and the light along its edge."""
        line = self.line if line is None else line
        if not turn: shape = self._seen(shape)
        same = f'#{self._shape(shape)}"' + (f' transform="rotate({" ".join(map(n, turn))})"' if turn else "")
        if line:
            ink = f'<use href="{same} fill="{self.ink}" stroke="{self.ink}" stroke-width="%s"/>'
            if self.under is None: self.body.append(ink % n(line * 2))
            else:
                self.under.append(ink % n(line * 2))
                self.body.append(ink % n(line * 0.9))
        with self.inside(shape, turn):
            self.body.append(f'<use href="#{self._shape(shape)}" fill="{self._paint(lit(color))}"/>')
            for mark in marks: self.add(mark[0], *(("none", mark[1], mark[2]) if len(mark) > 2 else (mark[1],)))
            if rim: self.body.append(f'<use href="#{self._shape(shape)}" fill="none" stroke="{self.light(*RIM)}" stroke-width="{n(self.line * 1.5 * rim)}"/>')

    def _seen(self, shape): return shape                            # a Place goes on beyond its edges

    def _shape(self, shape):
        name = re.match(r"<(\w+) (.*)/>", shape)
        return self._define(name[1], name[2])

    @contextmanager
    def inside(self, shape, turn=None):
        """What is drawn now shows only inside the shape."""
        if not turn: shape = self._seen(shape)
        clip = self._define("clipPath", "", f'<use href="#{self._shape(shape)}"/>')
        self.body.append(f'<g clip-path="url(#{clip})"' + (f' transform="rotate({" ".join(map(n, turn))})"' if turn else "") + ">")
        yield self
        self.body.append("</g>")

    @contextmanager
    def joined(self):
        """One outline around all that is drawn now, thin lines between its parts."""
        outer, body, self.under, self.body = self.under, self.body, [], []
        yield self
        if outer is None: body += self.under
        else: outer += self.under
        self.under, self.body = outer, body + self.body

    @contextmanager
    def at(self, x=0, y=0, scale=1, turn=0, flip=False, thin=1):
        """What is drawn now is moved, then turned and scaled around that place. `thin`: how much of its width is left."""
        change = f'<g transform="translate({n(x)} {n(y)})' + (f" rotate({n(turn)})" if turn else "")
        if scale != 1 or flip or thin != 1: change += f" scale({(-scale if flip else scale) * thin:.3g} {scale:.3g})"
        change += '">'
        outer, self.under = self.under, None if self.under is None else []
        self.body.append(change)
        yield self
        self.body.append("</g>")
        if outer is not None: outer += [change, *self.under, "</g>"]
        self.under = outer

    def both(self, draw, x=0):
        """What `draw()` draws, and the same mirrored, left and right of x."""
        for flip in (False, True):
            with self.at(x, flip=flip): draw()

    def limb(self, points, width, color, line=None):
        """A round arm, leg, tail or branch along points."""
        shape, line, tones = self._seen(along(*points)), self.line if line is None else line, lit(color)
        def stroke(to, paint, width, move=0, more=""):
            if move: more = f' transform="translate({n(-move)} {n(-move * 1.4)})"{more}'
            to.append(f'{shape[:-2]} fill="none" stroke="{paint}" stroke-width="{n(width)}"{more}/>')
        if line:
            if self.under is not None: stroke(self.under, self.ink, width + line * 2)
            stroke(self.body, self.ink, width + line * (2 if self.under is None else 0.9))
        stroke(self.body, tones[2], width)
        stroke(self.body, tones[1], width * 0.8, width * 0.06)
        stroke(self.body, tones[0], width * 0.22, width * 0.15, ' opacity=".5"')

    # --- Light

    def glow(self, x, y, r, color="#FFFFFF", strength=0.6):
        self.add(circle(x, y, r), self.spot(x, y, r, (color, strength), (color, strength * 0.35), (color, 0)))

    def shine(self, x, y, rx, ry, turn=-35, opacity=0.85):
        self.add(oval(x, y, rx, ry), "#FFFFFF", opacity=opacity, turn=(turn, x, y))

    def rays(self, x, y, r, color, strength=0.25, count=12):
        paint = self.spot(x, y, r, (color, strength), (color, 0))
        for i in range(count): self.add(slice(x, y, r, i / count, (i + 0.5) / count), paint)

    def sparks(self, *places, color="#FFFFFF"):
        for x, y, r in places: self.add(spark(x, y, r), color)

    def ground(self, x, y, rx, strength=0.3): self.add(oval(x, y, rx, rx * 0.14), self.ink, opacity=strength)

    def draw(self, other, x=0, y=0, scale=1.0, turn=0, flip=False):
        """Another picture, on this one."""
        for name, what in other.defs.items(): self.defs[name] = what
        with self.at(x, y, scale, turn, flip): self.body += other.body

    def fit(self, other, x, y, width, height):
        """Another picture, as large as this box allows, in its middle."""
        left, top, right, low = other.reach()
        scale = min(width / (right - left), height / (low - top))
        self.draw(other, x + width / 2 - (left + right) / 2 * scale, y + height / 2 - (top + low) / 2 * scale, scale)

    # --- The file

    def reach(self):
        """Left, top, right and lower end of what is drawn."""
        return measure.reach(self.defs, self.body)

    def text(self, box=None):
        x, y, width, height = box or (self.left, self.top, self.right - self.left, self.low - self.top)
        head = self.head
        if not box and not head and height < SCREEN:                 # a raised sword is seen whole, and everything keeps its place
            left, top, right, low = room = measure.beyond(measure.outline(self.defs, self.body), x, y, width, height, self.stands, 0.02) or (0, 0, 0, 0)
            if any(room): head = f' data-room="{left} {top} {right} {low}"'
            x, y, width, height = x - left, y - top, width + left + right, height + top + low
        defs = "".join(f'\n    <{kind} id="{name}" {place}' + (f">{text}</{kind}>" if text else "/>") for name, (kind, place, text) in self.defs.items())
        return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{n(width)}" height="{n(height)}" viewBox="{n(x)} {n(y)} {n(width)} {n(height)}"{head}>\n'
                f'  <defs>{defs}\n  </defs>\n  <g stroke-linecap="round" stroke-linejoin="round">\n    ' + "\n    ".join(self.body) + "\n  </g>\n</svg>\n")


PLACE = "place"                                                     # what a theme writes in place of a size


class Place(Picture):
    """Where something is played, on every shape of screen. What matters stands within 2000 x 1125, which all show; long phones show more on both sides,
    tablets above and below. What is as wide as the middle goes on to the sides by itself, and what reaches its top or foot goes on there."""
    SIDE, MORE = 315, 220

    def __init__(self, ink=INK):
        super().__init__(2000, 1125, ink=ink, line=6.5)
        self.left, self.top, self.right, self.low, self.moved = -self.SIDE, -self.MORE, 2000 + self.SIDE, 1125 + self.MORE, 0

    @contextmanager
    def at(self, *place, **more):
        self.moved += 1
        with super().at(*place, **more): yield self
        self.moved -= 1

    def _seen(self, shape):
        if self.moved: return shape
        if shape.startswith("<rect"):
            x, y, w, h = (float(re.search(rf' {key}="([^"]*)"', shape)[1]) for key in ("x", "y", "width", "height"))
            (a, c), (b, d) = self._on((x, x + w), 0), self._on((y, y + h), 1)
            return re.sub(r'x="[^"]*" y="[^"]*" width="[^"]*" height="[^"]*"', f'x="{n(a)}" y="{n(b)}" width="{n(c - a)}" height="{n(d - b)}"', shape)
        steps = re.findall(r"([A-Za-z])([^A-Za-z]*)", shape[9:-3]) if shape.startswith("<path") else []
        if not steps or any(step in "AaHhVv" and (step in "Aa" or step.islower()) for step, _ in steps): return shape
        places, kinds = [], []                                      # every number, and whether it is an x (0) or a y (1)
        for step, text in steps:
            numbers = [float(x) for x in measure.NUMBER.findall(text)]
            places += numbers
            kinds += [None if step.islower() else "HV".index(step) if step in "HV" else i % 2 for i in range(len(numbers))]
        for axis in (0, 1):
            which = [i for i, kind in enumerate(kinds) if kind == axis]
            for i, to in zip(which, self._on([places[i] for i in which], axis)): places[i] = to
        rest = iter(places)
        return '<path d="' + "".join(step + " ".join(n(next(rest)) for _ in measure.NUMBER.findall(text)) for step, text in steps) + '"/>'

    def _on(self, places, axis):
        """What spans the middle reaches the end; upright, one end is enough."""
        size, more = ((2000, self.SIDE), (1125, self.MORE))[axis]
        if not places or max(places) <= 0 or min(places) >= size or (axis == 0 and (min(places) > 0 or max(places) < size)): return places
        return [at - more if at <= 0 else at + more if at >= size else at for at in places]
