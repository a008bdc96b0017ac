"""Mascots: 380 by 460, made of parts that an animation can move.

    def figure(f):
        f.person(coat="#D8203A", trousers="#3B2A6B", shoes="#2A1A52", hands="#FFFFFF")       # body, arm, other_arm
        with f.part("head", (190, 250)) as p: p.solid(circle(190, 150, 100), "#F2A33C")
        f.face((150, 230), 150, 22, "#F2A33C", iris="#5A2A10", mouth=(190, 200, 40))         # mouth, pupils, lids, joy
"""
import json
import math
from contextlib import contextmanager

import animals
import heads
from kit import INK, Picture, blob, bow, circle, even, n, oval, tint

SIZE = 380, 460
MOODS = {                                                           # the parts that are seen, and how far arms and head are turned
    "idle": ({"pupils", "mouth"}, {}),
    "happy": ({"pupils", "mouth"}, {"arm": -100, "held": 92, "head": 3}),
    "cheering": ({"joy"}, {"arm": -106, "other_arm": 106, "held": 110, "head": -3}),
}
CHANGING = {"pupils", "mouth", "lids", "joy"}


class Figure:
    def __init__(self, ink=INK): self.ink, self.parts = ink, {}

    @contextmanager
    def part(self, name, pivot, on=None):
        """What moves as one. It turns around `pivot` and goes along with the part that it is `on`."""
        p = Picture(*SIZE, ink=self.ink, line=6.5)
        with p.joined(): yield p
        self.parts[name] = p, pivot, on if on is not None else "" if name == "body" else "body"

    def person(self, coat, trousers, shoes, hands, sleeves=None, cuffs=None, front=None, width=66, hold=None):
        """Arms, legs and a torso, whose shoulders lie at y 272. `front(p)` draws on the torso, `hold(p)` what the hand on the right
        holds, upright and 0, 0 in the hand. What lies behind all this, a tail perhaps, is drawn before."""
        middle, sleeves = 190, sleeves or coat
        for name, side in (("other_arm", -1), ("arm", 1)):
            shoulder, elbow, hand = [(middle + side * (width + dx), y) for dx, y in ((-18, 290), (22, 322), (32, 374))]
            if hold and side > 0:
                with self.part("held", (hand[0], hand[1] + 14), "arm") as p, p.at(hand[0], hand[1] + 14): hold(p)
            with self.part(name, shoulder) as p:
                p.limb([shoulder, elbow, hand], 36, sleeves)
                if cuffs: p.solid(oval(hand[0], hand[1] - 4, 23, 10), cuffs)
                p.solid(circle(hand[0] - side * 2, hand[1] + 14, 21), hands)
                p.solid(oval(hand[0] - side * 19, hand[1] + 6, 9, 12), hands, line=3, rim=0.5)
        with self.part("body", (middle, 440)) as p:
            for side in (-1, 1):
                p.limb([(middle + side * 28, 370), (middle + side * 30, 414)], 42, trousers)
                p.solid(blob((middle + side * 4, 440, 1), (middle + side * 6, 420), (middle + side * 30, 406), (middle + side * 62, 422),
                    (middle + side * 66, 440, 1)), shoes)
            p.solid(even(middle, (middle, 254), (middle - width + 14, 262), (middle - width - 2, 310), (middle - width + 4, 384, 1), (middle, 396)), coat)
            if front: front(p)

    def head(self, name, size=1.2, y=164, on=None):
        """A head of heads.py on these shoulders; `on(p)` draws a hat or so on it, around the head's middle."""
        with self.part("head", (190, 262)) as p:
            with p.at(190, y, size):
                heads.head(p, name, mouth=False)
                if on: on(p)
        a, ((dx, dy, r), mouth) = heads.about(name), heads.face_of(name)
        covers = a["mark"] if a.get("marks") in (animals.pale_eyes, animals.mask) else a["fur"]
        self.face((190 - dx * size, 190 + dx * size), y + dy * size, r * size, covers, a.get("iris", "#5A3420"),
            mouth and (190, y + mouth[0] * size, mouth[1] * size * 1.5), a.get("brows"), double="bare" not in a)
        if "over" in a:
            with self.part("glasses", (190, y), "head") as p, p.at(190, y, size):
                for part in a["over"]: part(p, a)

    def face(self, eyes, y, r, skin, iris="#4A2A10", mouth=(190, 200, 40), brows=None, white="#FFFFFF", tongue="#FF7A8A", teeth=True, double=False):
        """Eyes at these x, and a mouth (x, y, width). `skin` is what closed lids show."""
        head, pivot, _ = self.parts["head"]
        under, head.under = head.under, []
        for x in eyes: head.solid(oval(x, y, r, r * 1.12), (tint(white, -8), white, white), line=3, rim=0)
        if brows:
            for i, x in enumerate(eyes): head.add(bow(x, y - r * 1.55, r * 1.7, -r * 0.3), "none", brows, r * 0.36, turn=(-8 if i else 8, x, y - r * 1.5))
        head.under = under
        def arcs(p, up):
            for x in eyes: p.add(bow(x, y + r * 0.3 * up, r * 1.8, -r * 0.8 * up), "none", self.ink, r * 0.34)
        def covered(p):
            for x in eyes: p.add(oval(x, y, r + 3, r * 1.12 + 3), skin)
        x, low, wide = mouth or (190, y, 0)
        with self.part("mouth", (x, low), "head") as p:
            for side in (-1, 1) if double else (0,):
                p.add(bow(x + side * wide / 3, low, wide * 2 / 3 if double else wide, wide * (0.18 if double else 0.3)), "none", self.ink, 6 if mouth else 0)
        with self.part("pupils", (190, y), "head") as p:
            for x1 in eyes:
                p.add(circle(x1, y + r * 0.08, r * 0.74), p.ball(tint(iris, 35), iris, tint(iris, -35)))
                p.add(circle(x1, y + r * 0.08, r * 0.44), self.ink)
                p.add(circle(x1 - r * 0.26, y - r * 0.3, r * 0.25), "#FFFFFF")
                p.add(circle(x1 + r * 0.24, y + r * 0.36, r * 0.12), "#FFFFFF", opacity=0.8)
        with self.part("lids", (190, y), "head") as p: covered(p); arcs(p, -1)
        with self.part("joy", (x, low), "head") as p:
            covered(p); arcs(p, 1)
            deep, w = wide * 0.78, wide * 0.62
            hole = blob((x - w, low - 3, 1), (x, low + 3), (x + w, low - 3, 1), (x + w * 0.72, low + deep * 0.62), (x, low + deep),
                (x - w * 0.72, low + deep * 0.62))
            if mouth:
                p.solid(hole, ("#5A0E2C", "#7A1638"), (oval(x, low + deep, w * 0.62, deep * 0.42), tongue),
                    *([(oval(x, low - 2, w * 0.8, deep * 0.2), "#FFFFFF")] if teeth else []), line=4, rim=0)

    def still(self, mood):
        """The whole figure in one picture."""
        seen, turns = MOODS[mood]
        p = Picture(*SIZE, ink=self.ink)
        p.ground(190, 442, 92)
        for name, (part, pivot, on) in self.parts.items():
            if name in CHANGING and name not in seen: continue
            chain = [(turns.get(name, 0), pivot)]
            if on: chain.insert(0, (turns.get(on, 0), self.parts[on][1]))
            p.body += [f'<g transform="rotate({n(turn)} {n(x)} {n(y)})">' for turn, (x, y) in chain if turn]
            p.draw(part)
            p.body += ["</g>" for turn, _ in chain if turn]
        return p

    def files(self):
        """The parts as small pictures, and the list that tells where they lie."""
        rows = []
        for name, (part, pivot, on) in self.parts.items():
            left, top, right, low = part.reach()
            x, y = math.floor(left) - 1, math.floor(top) - 1
            box = x, y, math.ceil(right) + 1 - x, math.ceil(low) + 1 - y
            rows.append({"name": name, "box": box, "pivot": pivot, "on": on})
            yield f"figure/{name}.svg", part.text(box)
        yield "figure/parts.json", '{"size": [380, 460], "parts": [\n' + ",\n".join("    " + json.dumps(row) for row in rows) + "\n]}\n"
        for mood in MOODS: yield f"figure_{mood}.svg", self.still(mood).text()
