"""Playing cards, to be known at the size of a thumb: data/art/cards, 200 by 280. hearts_a, spades_10, clubs_q, joker, back."""
import heads
import people
from kit import *
from letters import word

RED, BLACK = "#E8203C", "#2A2058"
RANKS = "2 3 4 5 6 7 8 9 10 J Q K A".split()


def club(x, y, r):
    return path("".join(f"M{n(x + dx * r - r * .46)} {n(y + dy * r)}A{n(r * .46)} {n(r * .46)} 0 1 1 {n(x + dx * r + r * .46)} {n(y + dy * r)}"
        f"A{n(r * .46)} {n(r * .46)} 0 1 1 {n(x + dx * r - r * .46)} {n(y + dy * r)}Z" for dx, dy in ((0, -.5), (-.5, .18), (.5, .18)))
                               + f"M{n(x - r * .14)} {n(y)}H{n(x + r * .14)}Q{n(x + r * .1)} {n(y + r * .7)} {n(x + r * .42)} {n(y + r)}H{n(x - r * .42)}"
                                   f"Q{n(x - r * .1)} {n(y + r * .7)} {n(x - r * .14)} {n(y)}Z")


def spade(x, y, r):
    p = lambda a, b: f"{n(x + a * r)} {n(y + b * r)}"
    return path(f"M{p(0, -1)}C{p(.4, -.5)} {p(1, -.2)} {p(1, .26)}C{p(1, .7)} {p(.4, .78)} {p(.13, .44)}Q{p(.14, .8)} {p(.42, 1)}H{n(x - .42 * r)}"
        f"Q{p(-.14, .8)} {p(-.13, .44)}C{p(-.4, .78)} {p(-1, .7)} {p(-1, .26)}C{p(-1, -.2)} {p(-.4, -.5)} {p(0, -1)}Z")


def diamond(x, y, r):
    return path(f"M{n(x)} {n(y - r)}Q{n(x + r * .3)} {n(y - r * .35)} {n(x + r * .8)} {n(y)}Q{n(x + r * .3)} {n(y + r * .35)} {n(x)} {n(y + r)}"
        f"Q{n(x - r * .3)} {n(y + r * .35)} {n(x - r * .8)} {n(y)}Q{n(x - r * .3)} {n(y - r * .35)} {n(x)} {n(y - r)}Z")


SUITS = {"hearts": (heart, RED), "diamonds": (diamond, RED), "clubs": (club, BLACK), "spades": (spade, BLACK)}
FOOT = {RED: "#FFDCE0", BLACK: "#DAD4F4"}
COURT = {                                                            # coat, hair, skin: each suit has a family of its own
    "hearts": ("#D8203C", "#B8642A", people.FAIR), "diamonds": ("#F08A24", "#F2B43A", people.FAIR),
    "clubs": ("#1E9A5A", "#3A2430", people.BROWN), "spades": ("#3A48C0", "#5A4A9A", people.TAN),
}


def sheet(colors=("#FFFFFF", "#FFFFFF", "#EFE8F6")):
    p = Picture(200, 280)
    p.add(rect(0, 4, 200, 276, 26), p.ink, opacity=0.4)
    p.add(rect(0, 0, 200, 276, 26), p.ink)
    p.add(rect(5, 5, 190, 264, 21), colors)
    p.add(rect(9, 9, 182, 256, 17), "none", [("#FFFFFF", 0.9), ("#FFFFFF", 0.1)], 4)
    return p


def court(p, suit, rank):
    """Who lives on the card, before a window in his suit's colour."""
    coat, hair, skin = COURT[suit]
    name = {"J": "jack", "Q": "queen", "K": "king"}[rank]
    heads.HEADS["court"] = heads.HEADS[name] | {"hair": hair, "brows": tint(hair, -20), "beard_of": hair, "fur": skin, "hat": coat}
    window = rect(14, 94, 172, 168, 18)
    p.add(rect(10, 90, 180, 176, 22), GOLD)
    with p.inside(window):
        p.add(window, (tint(coat, 60), tint(coat, 18), tint(coat, -30)))
        p.rays(100, 180, 180, "#FFFFFF", 0.5, 14)
        with p.joined():
            p.solid(blob((10, 300, 1), (22, 250), (64, 230), (136, 230), (178, 250), (190, 300, 1)), coat)
            p.both(lambda: p.solid(polygon((0, 226), (44, 222), (30, 268), (0, 252)), "#FFFDF6"), 100)
            p.solid(circle(100, 256, 9), GOLD)
        heads.draw(p, "court", 100, 188, 0.66)
    p.add(window, "none", p.ink, 3)


def card(suit, rank):
    (shape, color), face = SUITS[suit], rank in "JQK"
    p = sheet(("#FFFFFF", "#FFFFFF", FOOT[color]))
    if face: court(p, suit, rank)
    else:
        p.add(rect(14, 14, 172, 246, 14), "none", color, 2.5, 0.28)
        p.glow(124, 196, 92, tint(color, 50), 0.4)
        p.solid(shape(127, 200, 55), (tint(color, 30), color, tint(color, -28)), line=0 if rank != "A" else 7)
        p.shine(*{"hearts": (103, 178), "diamonds": (112, 182), "clubs": (116, 164), "spades": (97, 197)}[suit], 8, 14, 35, 0.7)
    word(p, rank, 52 if len(rank) == 1 else 70, 50 if face else 64, 56 if face else 84, color, 25, 0, 112)
    p.add(shape(*((150, 50, 29) if face else (45, 143, 24))), color)
    return p


def pictures():
    for suit in SUITS:
        for rank in RANKS: yield f"cards/{suit}_{rank.lower()}", card(suit, rank)
    p = sheet(("#FFF6D0", "#FFD75A", "#F59A2A"))
    with p.inside(rect(9, 9, 182, 256, 17)): p.rays(100, 138, 190, "#FFFFFF", 0.7, 16)
    p.add(rect(14, 14, 172, 246, 14), "none", "#B8500E", 3, 0.5)
    heads.draw(p, "joker", 100, 148, 0.66)
    word(p, "JOKER", 100, 238, 34, ("#FFFFFF", "#FFE9F0"), 26, 6)
    yield "cards/joker", p
    p = sheet(("#8E4AE8", "#5A22B0", "#3A1478"))
    p.add(rect(17, 17, 166, 240, 13), "none", GOLD, 6)
    with p.inside(rect(24, 24, 152, 226, 8)):
        for x in range(-1, 7):
            for y in range(-1, 9): p.add(diamond(24 + x * 30 + y % 2 * 15, 32 + y * 30, 15), "#FFFFFF", opacity=0.13)
        p.glow(100, 137, 110, "#FF9AE8", 0.5)
    p.solid(circle(100, 137, 52), GOLD); p.solid(circle(100, 137, 41), "#D8203C", line=3)
    heads.draw(p, "joker", 100, 144, 0.34)
    yield "cards/back", p
