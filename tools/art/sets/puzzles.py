"""Puzzles of three by three pieces: the covers of those that are missing, and the cuts between them. They lie over a tile of the lobby."""
from kit import *

WHOLE, SIDE = 512, 512 / 3
TAB = 0.24                                                          # how far a piece reaches into the next, in sides
COVER = 256                                                         # a piece with its tabs


def edge(a, b, bulge):
    """On from a to b, with a tab towards `bulge`; straight without."""
    if not bulge: return f"L{n(b[0])} {n(b[1])}"
    def at(along, out): return " ".join(n(a[i] + (b[i] - a[i]) * along + bulge[i] * out * SIDE) for i in (0, 1))
    return f"L{at(0.38, 0)}C{at(0.47, 0.02)} {at(0.3, TAB)} {at(0.5, TAB)}C{at(0.7, TAB)} {at(0.53, 0.02)} {at(0.62, 0)}L{at(1, 0)}"


def across(column, row): return row % 3 and (0, 1 if (column + row) % 2 else -1)        # the edge above this piece
def down(column, row): return column % 3 and (1 if (column + row) % 2 else -1, 0)       # the one to its left


def piece(column, row):
    x, y, far, low = (i * SIDE for i in (column, row, column + 1, row + 1))
    return path(f"M{n(x)} {n(y)}" + edge((x, y), (far, y), across(column, row)) + edge((far, y), (far, low), down(column + 1, row))
        + edge((far, low), (x, low), across(column, row + 1)) + edge((x, low), (x, y), down(column, row)) + "Z")


def cover(column, row):
    p = Picture(COVER, COVER)
    with p.at(COVER / 2 - (column + 0.5) * SIDE, COVER / 2 - (row + 0.5) * SIDE), p.inside(rect(2, 2, WHOLE - 4, WHOLE - 4, 72)):
        p.add(piece(column, row), [("#3A2A6E", 0.8), ("#241650", 0.86)], "#6E5AB8", 5)
    return p


def cuts():
    p = Picture(WHOLE, WHOLE)
    for column in range(3):
        for row in range(3):
            corner = column * SIDE, row * SIDE
            for to, bulge in (((corner[0] + SIDE, corner[1]), across(column, row)), ((corner[0], corner[1] + SIDE), down(column, row))):
                if bulge: p.add(path(f"M{n(corner[0])} {n(corner[1])}" + edge(corner, to, bulge)), "none", INK, 4, 0.5)
    return p


def pictures():
    for i in range(9): yield f"puzzles/cover_{i}", cover(i % 3, i // 3)
    yield "puzzles/cuts", cuts()
