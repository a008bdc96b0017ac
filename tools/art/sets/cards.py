"""Playing cards, to be known at the size of a thumb: data/art/cards, 200 by 280. hearts_a, spades_10, clubs_q, joker, back."""
import heads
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


def sheet(colors=("#FFFFFF", "#FFFFFF", "#EFE8F6")):
    p = Picture(200, 280)
    p.add(rect(0, 4, 200, 276, 26), p.ink, opacity=0.4)
    p.add(rect(0, 0, 200, 276, 26), p.ink)
    p.add(rect(5, 5, 190, 264, 21), colors)
    p.add(rect(9, 9, 182, 256, 17), "none", [("#FFFFFF", 0.9), ("#FFFFFF", 0.1)], 4)
    return p


def card(suit, rank):
    p, (shape, color) = sheet(), SUITS[suit]
    word(p, rank, 54 if len(rank) == 1 else 62, 62, 76, color, 25, 0, 88)
    p.add(shape(*((146, 56, 29) if rank in "JQK" else (50, 136, 25))), color)
    if rank in "JQK":
        with p.inside(rect(8, 8, 184, 258, 18)):
            p.glow(126, 200, 110, "{gold}", 0.55); heads.draw(p, {"J": "jack", "Q": "queen", "K": "king"}[rank], 124, 204, 0.74)
    else: p.solid(shape(124, 200, 55), (tint(color, 22), color, tint(color, -25)), line=0 if rank != "A" else 6)
    return p


def pictures():
    for suit in SUITS:
        for rank in RANKS: yield f"cards/{suit}_{rank.lower()}", card(suit, rank)
    p = sheet(("#FFF6D0", "#FFE08A", "#FFC04A"))
    heads.draw(p, "joker", 100, 150, 0.62); word(p, "JOKER", 100, 244, 30, "{haze}", 26, 0)
    yield "cards/joker", p
    p = sheet(("{stop}", "#B8183E"))
    p.add(rect(18, 18, 164, 238, 12), "none", "#FFE9A8", 5)
    with p.inside(rect(24, 24, 152, 226, 8)):
        for x in range(-1, 7):
            for y in range(-1, 9): p.add(diamond(24 + x * 30 + y % 2 * 15, 32 + y * 30, 15), "#FFFFFF", opacity=0.16)
    p.solid(circle(100, 137, 46), GOLD); p.solid(star(100, 139, 30, 5, 0.52, 0.14), "#FFFFFF", line=4)
    yield "cards/back", p
