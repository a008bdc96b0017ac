"""What all video bingo machines share. A theme names its colours in a Look, and draws what is its own.

    look = Look("#C81E3A", second="{gold}")                          # two colours are enough, each other one may be named too
"""
from dataclasses import dataclass, fields

import rims
from kit import GOLD, INK, Picture, circle, lit, n, oval, path, polygon, rect, tint


# Shapes of cells: rect, or one of these

def gem(x, y, w, h, r): return polygon((x + r, y), (x + w - r, y), (x + w, y + r), (x + w, y + h - r), (x + w - r, y + h), (x + r, y + h), (x, y + h - r), (x, y + r))


def ticket(x, y, w, h, r):
    bite = lambda dx, dy: f"a{n(r)} {n(r)} 0 0 0 {n(dx * r)} {n(dy * r)}"
    return path(f"M{n(x + r)} {n(y)}H{n(x + w - r)}{bite(1, 1)}V{n(y + h - r)}{bite(-1, 1)}H{n(x + r)}{bite(-1, -1)}V{n(y + r)}{bite(1, -1)}Z")


def biscuit(x, y, w, h, r):
    a, b = (w - 12) / 9, (h - 12) / 5
    side = lambda count, dx, dy: "".join(f"a{n(max(a, b) * 0.56)} {n(max(a, b) * 0.56)} 0 0 1 {n(dx)} {n(dy)}" for _ in range(count))
    return path(f"M{n(x + 6)} {n(y + 6)}{side(9, a, 0)}{side(5, 0, b)}{side(9, -a, 0)}{side(5, 0, -b)}Z")


def paper(x, y, w, h, r):
    return path(f"M{n(x + 6)} {n(y)}H{n(x + w - 6)}L{n(x + w)} {n(y + 6)}V{n(y + h - 9)}" + "".join(f"L{n(x + w - (i + 0.5) * w / 8)} {n(y + h)}L{n(x + w - (i + 1) * w / 8)} {n(y + h - 9)}" for i in range(8)) + f"V{n(y + 6)}Z")


@dataclass
class Look:
    main: str                                                        # headlines, marked cells
    second: str = "{gold}"                                           # the panel for extra balls
    ink: str = INK
    frame: tuple = GOLD                                              # around cards and panels
    stud: tuple = GOLD                                               # in their corners: colours, or a function(p, x, y)
    head: tuple = None
    head2: tuple = None
    panel: tuple = None                                              # inside the panels
    card: tuple = ("#FFF6E5", "#F3DDBB")                             # below the cells
    cell: tuple = ("#FFFFFF", "#FFF9EC", "#E9DCC8")
    marked: tuple = None
    missing: tuple = ("#FFFFFF", "#FFE6EE", "#FFC4D6")
    won: tuple = ("#FFF2A0", "#FFD02E", "#FFA51F")
    plate: tuple = None
    rounds: float = 14                                               # corners of a cell
    shape: object = rect                                             # of a cell
    trim: object = None                                              # function(p, width, y): what hangs below a card's headline
    rim: object = rims.plain                                         # how frames are worked: one of rims.py

    def __post_init__(self):
        deep = tint(self.main, -62)
        defaults = {"head": lit(self.main), "head2": lit(self.second), "panel": (tint(self.main, -70), deep), "marked": lit(self.main),
            "plate": (tint(self.main, -28), tint(self.main, -48))}
        for field in fields(self):
            if getattr(self, field.name) is None and field.name in defaults: setattr(self, field.name, defaults[field.name])


def stud(p, look, x, y):
    if callable(look.stud): return look.stud(p, x, y)
    p.solid(circle(x, y, 11), look.stud, line=4)
    p.add(oval(x - 3, y - 4, 4, 2.5), "#FFFFFF", opacity=0.85)


def frame(look, width, height, slices, inside, head=None, r=34, trim=None):
    """A panel: frame, inner shadow, its ground, and a headline (height, colours)."""
    p = Picture(width, height, slices, ink=look.ink)
    p.add(rect(0, 0, width, height, r), look.ink)
    p.add(rect(4, 4, width - 8, height - 8, r - 4), look.frame)
    p.add(rect(6, 6, width - 12, height - 12, r - 6), "none", [("#FFFFFF", 0.95), ("#FFFFFF", 0.1), ("#FFFFFF", 0)], 4)
    p.add(rect(12, 12, width - 24, height - 24, r - 12), look.ink, opacity=0.7)
    ground = rect(15, 15, width - 30, height - 30, r - 15)
    with p.inside(ground):
        p.add(ground, inside)
        top = head[0] if head else 0
        if head:
            p.add(rect(0, 0, width, top), head[1])
            p.add(rect(21, 20, width - 42, max(top - 48, 14) * 0.9, 9), "#FFFFFF", opacity=0.2)
            if trim: trim(p, width, top + 8)
            else: p.add(rect(0, top - 5, width, 5), look.ink, opacity=0.5)
        p.add(rect(0, top, width, 26), [(look.ink, 0.34), (look.ink, 0)])
    look.rim(p, width, height, head[0] if head else 0)
    for x in (21, width - 21):
        for y in (21, height - 21): stud(p, look, x, y)
    return p


def cell(look, colors, ring=None, width=110, height=66):
    """A key that has a lit face and a darker foot."""
    p, r = Picture(width, height, "30 30 30 30", ink=look.ink), look.rounds
    p.add(look.shape(0, 0, width, height, r + 1), tint(colors[-1], -58))
    p.add(look.shape(2, 2, width - 4, height - 5, r), tint(colors[-1], -28))
    p.add(look.shape(2, 2, width - 4, height - 10, r), colors)
    p.add(look.shape(4.5, 4.5, width - 9, height - 15, r - 2.5), "none", ring or [("#FFFFFF", 0.9), ("#FFFFFF", 0.15), ("#FFFFFF", 0)], 5 if ring else 3)
    return p


def plate(look, colors, rim):
    p = Picture(156, 124, "30 30 30 30", ink=look.ink)
    p.add(rect(0, 0, 156, 124, 22), rim)
    p.add(rect(4, 4, 148, 114, 18), colors)
    p.add(rect(7, 7, 142, 108, 15), "none", [("#FFFFFF", 0.45), ("#FFFFFF", 0)], 3)
    return p


def slot(look):
    p = Picture(84, 84, ink=look.ink)
    for r, paint in ((42, look.ink), (39, look.frame), (31, look.ink), (29, look.panel)): p.add(circle(42, 42, r), paint)
    p.add(path("M22 52A22 22 0 0 0 62 52"), "none", "#FFFFFF", 3, 0.25)
    return p


def pictures(look):
    """Names and pictures of what every machine has."""
    yield "card", frame(look, 632, 300, "40 74 40 40", look.card, (66, look.head), trim=look.trim)
    yield "paytable_panel", frame(look, 360, 640, "48 92 48 48", look.panel, (80, look.head), 40)
    yield "extra_ball_panel", frame(look, 340, 520, "60 100 60 60", look.panel, (88, look.head2))
    yield "cell", cell(look, look.cell)
    yield "cell_marked", cell(look, look.marked)
    yield "cell_missing", cell(look, look.missing, "#FF2E5F")
    yield "cell_won", cell(look, look.won, "#FFF9DC")
    yield "paytable_plate", plate(look, look.plate, look.ink)
    yield "paytable_plate_won", plate(look, look.won, "#FFF9DC")
    yield "ball_slot", slot(look)


OWN = {"machine": (1240, 330)}                                       # what a theme draws itself, besides its background
