"""Heads of animals and people: tables say what makes one, one way of drawing does the rest. Around 0, 0, with a radius of some 80.

    heads.draw(p, "owl")                        # in the middle of a picture of 240, with eyes
    f.head("fox")                               # on a figure's shoulders, with eyes that move
"""
from animals import ANIMALS, SMILES, WHOLE, smile
from kit import *
from people import PEOPLE

HEADS = ANIMALS | PEOPLE
ROUND = ((0, -76), (-58, -60), (-82, 0), (-60, 58), (0, 80))
SHAPES = {"round": ROUND, "wide": ((0, -66), (-62, -56), (-92, 4), (-62, 60), (0, 74)), "long": ((0, -80), (-50, -68), (-64, -10), (-52, 50), (0, 86)),
          "cheeks": ((0, -68), (-54, -62), (-80, -8), (-104, 30, 1), (-60, 60), (0, 80)), "bird": ((0, -74), (-52, -58), (-68, 0), (-56, 60), (0, 84)),
          "face": ((0, -78), (-56, -64), (-74, -6), (-60, 52), (-22, 80), (0, 84))}


def about(name):
    """The table of a head."""
    if name not in HEADS: raise LookupError(f"there is no head {name!r}; animals.py and people.py have {', '.join(sorted(HEADS))}")
    return HEADS[name]


def face_of(name):
    """Eyes (x, y, radius) and mouth (y, half its width, none for a beak), as `head` places them."""
    a = about(name)
    size, down = a.get("small", 1), 8 if "small" in a else 0
    (x, y, r), smile = a["eyes"], a.get("smile", SMILES.get(a["muzzle_of"]))
    return (x * size, y * size + down, r * size), smile and (smile[0] * size + down, smile[1] * size)


def head(p, name, mouth=True):
    """All but the eyes, around 0, 0."""
    a = about(name)
    size = a.get("small", 1)
    with p.joined():
        for part in a["behind"]: part(p, a)
        if "wool" in a:
            for x, y in around(0, -6, 66, 11): p.solid(circle(x, y, 30), a["wool"])
        if "beard" in a: p.solid(blob((-24, 66), (24, 66), (4, 112, 1), (-4, 112, 1)), a["beard"])
        with p.at(0, 0 if size == 1 else 8, size):
            shape = even(0, *SHAPES[a.get("shape", "round")])
            p.solid(shape, a["fur"], *(a["marks"](p, a) if "marks" in a else ()), *([(rect(-100, 46, 200, 80), a["lower"])] if "lower" in a else ()))
            if "wool_top" in a: [p.solid(circle(x, y, 22), a["wool_top"], line=3) for x, y in ((-26, -70), (26, -70), (0, -80))]
            p.both(lambda: p.add(oval(52, 22, 13, 9), "#FF5A6A", opacity=0.3))
            for part in a.get("front", ()): part(p, a)
            if a.get("tusks"): p.both(lambda: p.solid(blob((26, 36, 1), (40, 30, 1), (52, 66, 1), (34, 60)), "#FFFFFF", line=3))
            if a["muzzle_of"]: a["muzzle_of"](p, a)
            if a.get("teeth"): p.solid(rect(-9, 44, 18, 15, 4), "#FFFFFF", line=2.5)
        if mouth and face_of(name)[1]:
            y, half = face_of(name)[1]
            p.add(bow(0, y, half * 2, half * 0.4), "none", p.ink, 5.5) if "bare" in a else smile(p, y, half)
        with p.at(0, 0 if size == 1 else 8, size):
            if a.get("ring"): p.add(circle(0, 46, 12), "none", GOLD[1], 6)


def eyes(p, name):
    a = about(name)
    x, y, r = a["eyes"]
    with p.at(0, 0 if "small" not in a else 8, a.get("small", 1)):
        for side in (-1, 1):
            p.solid(oval(side * x, y, r, r * 1.12), "#FFFFFF", line=3, rim=0)
            iris = a.get("iris", "#5A3420")
            p.add(circle(side * x, y + r * 0.08, r * 0.74), p.ball(tint(iris, 35), iris, tint(iris, -35)))
            p.add(circle(side * x, y + r * 0.08, r * 0.46), p.ink)
            p.add(circle(side * x - r * 0.26, y - r * 0.3, r * 0.26), "#FFFFFF")
            if a.get("lids"): p.solid(path(f"M{side * x - r - 2} {y}A{r + 2} {r * 1.2} 0 0 1 {side * x + r + 2} {y}Z"), a["fur"], line=2.5, rim=0)
            if "brows" in a:
                p.add(bow(side * x, y - r * 1.5, r * 2.1, -r * 0.16), "none", a["brows"], 7, turn=(-side * a.get("stern", 14), side * x, y - r * 1.4))
        for part in a.get("over", ()): part(p, a)


def draw(p, name, x=120, y=126, scale=1.0):
    if name in WHOLE:
        with p.at(x - 120 * scale, y - 126 * scale, scale): return WHOLE[name](p)
    with p.at(x, y, scale): head(p, name); eyes(p, name)
