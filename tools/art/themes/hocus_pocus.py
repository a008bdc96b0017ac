"""Hocus Pocus: a magic stage of checks and floating cards, and the rabbit who does the tricks himself."""
import cards
import rims
import scenes
from bingo import Look
from kit import *

folder = "bingo/themes/hocus_pocus"
RED, PINK, BLACK = "#C8143C", "#E8284E", ("#5A5268", "#2A2434", "#0E0A16")


def hearts(p, x, y): p.solid(heart(x, y + 1, 11), PINK, line=4); p.add(oval(x - 5, y - 4, 3, 2), "#FFFFFF", opacity=0.85)


look = Look(RED, "{gold}", ink="#18060F", frame=("#FFF6D8", "#E8BC5A", "#8E5E22"), stud=hearts, panel=("#1E0E1A", "#461228"), card=("#FFFFFF", "#F2E2E0"),
    cell=("#FFFFFF", "#FFF8F6", "#E4D2D0"), marked=(tint(PINK, 22), PINK, "#A80E34"), plate=("#7A1434", "#460A20"), head2=("#FFF0B8", "#F2BE4A", "#C07A1E"), rounds=24, rim=rims.bulbs("#FFE9A8"))
pictures = {"hat": (620, 460), "hat_front": (620, 460), "cloth": (220, 240), "ears": (120, 92)}


def background(p):
    """A theatre before midnight: velvet, a floor of checks, and one light on whatever comes out of the hat."""
    scenes.sky(p, "#12080F", "#2E0E1E", "#6A1430", "#A82A3A")
    with p.at(1000, -60, 1, 4): p.rays(0, 0, 1500, "#FFE9B0", 0.3, 22)
    p.glow(1000, 620, 820, "#FFD98A", 0.55)
    for x, y, r in ((560, 180, 5), (700, 320, 4), (1300, 240, 5), (1440, 150, 4), (860, 120, 4), (1160, 330, 4)): p.add(circle(x, y, r), "#FFF0C8", opacity=0.7)
    deep = lambda row: 800 + 340 * (row / 7) ** 1.5                                # the floor of checks comes towards the player
    across = lambda column, y: 1000 + (column - 0.5) * (y - 560) * 0.5
    p.add(rect(0, 796, 2000, 340), ("#C8A8A0", "#FFF4E8", "#FFFFFF"))
    for row in range(7):
        a, b = deep(row), deep(row + 1)
        for column in range(-9, 10):
            if (row + column) % 2: continue
            p.add(polygon((across(column, a), a), (across(column + 1, a), a), (across(column + 1, b), b), (across(column, b), b)), ("#3A2430", "#120A12"))
    p.add(rect(0, 796, 2000, 90), [("#3A0E1E", 0.9), ("#3A0E1E", 0)])
    scenes.curtain(p, "#B8102E", 0.2, 0.58)
    for i in range(11):                                                            # folds above the stage
        x = i * 200 - 100
        p.solid(path(f"M{x} -20H{x + 200}V60Q{x + 100} 190 {x} 60Z"), ("#D8203E", "#A00E2C", "#5E061C"), *((path(f"M{x + k} -20Q{x + 100 + (k - 100) * 0.8} 60 {x + 100 + (k - 100) * 0.5} 130"), "#5E061C", 6) for k in (40, 100, 160)), line=6)
        p.add(path(f"M{x} 60Q{x + 100} 190 {x + 200} 60"), "none", GOLD[1], 9)
    for flip, hand in ((False, (("hearts", "Q", -16, 1.2), ("hearts", "A", 4, 1.3))), (True, (("diamonds", "K", 16, 1.2), ("spades", "A", -4, 1.3)))):
        for i, (suit, rank, turn, size) in enumerate(hand):
            x, y = (1780 - i * 30 if flip else 100 + i * 30), (800, 850)[i]
            p.draw(cards.card(suit, rank), x, y, size, turn)


def wand(p):
    """Two of them on each side; the balls roll along."""
    for y in (168, 246):
        p.solid(rect(120, y - 41, 496, 82, 41), BLACK, (rect(584, 0, 60, 330), ("#FFFFFF", "#F8F0F0", "#B8A8B0")), line=6)


def machine(p):
    with p.joined():
        for flip in (False, True):                                                # the great ball has ears
            with p.at(620, 0, flip=flip):
                p.solid(blob((38, 60, 1), (62, 8), (124, -6), (166, 26), (120, 66), (80, 88, 1)), "#F6F0FF", (blob((64, 52), (86, 20), (126, 12), (146, 28), (112, 50)), "#FF9AC8"))
    scenes.rails(p, look, wand, glass=("#2A0E1C", "#5E1A30"))
    with p.joined():
        p.solid(polygon((532, 262), (708, 262), (690, 328), (550, 328)), BLACK, (rect(500, 262, 240, 24), PINK))
        p.solid(oval(620, 262, 142, 18), BLACK)
    scenes.porthole(p, look, glass=("#FFC0A0", "#C8284A", "#3A0618"), colors=("#FFFFFF", PINK), balls=True)


def top_hat(p):
    with p.at(4, -70, 0.56, 10):
        p.solid(blob((-34, 2, 1), (-40, -62, 1), (0, -70), (40, -62, 1), (34, 2, 1)), BLACK, (rect(-50, -20, 100, 18), PINK))
        p.solid(oval(0, 4, 62, 13), BLACK)


def front(p):
    p.solid(even(190, (190, 252), (160, 260, 1), (166, 330), (190, 350)), "#FFFFFF", line=3)
    for side in (False, True):
        with p.at(190, 0, flip=side): p.solid(blob((0, 274, 1), (-30, 258), (-32, 290)), PINK, line=3)
    p.solid(circle(190, 275, 8), PINK, line=3)
    for y in (308, 328): p.solid(circle(190, y, 5), GOLD, line=2)


def magic_wand(p):
    p.limb([(0, 34), (10, -84)], 12, "#2A2434"); p.limb([(8, -62), (10, -84)], 12, "#FFFFFF", 0)
    p.glow(11, -100, 46, "#FFE9A0", 0.9); p.solid(star(11, -102, 23, 5, 0.5, 0.12), GOLD, line=4)


def figure(f):
    f.person("#2E2838", "#1E1826", "#120D1A", "#FFFFFF", cuffs="#FFFFFF", front=front, hold=magic_wand)
    f.head("rabbit", 1.14, 176, top_hat)


def hat(p):
    with p.joined():
        p.solid(polygon((96, 60), (524, 60), (484, 452), (136, 452)), BLACK, (rect(0, 96, 620, 70), PINK), (rect(140, 60, 40, 400), [("#FFFFFF", 0.3), ("#FFFFFF", 0.02)]))
        p.solid(oval(310, 54, 300, 48), BLACK)
    p.solid(oval(310, 50, 232, 30), ("#08040C", "#2A1420"), line=0)
    p.solid(star(310, 300, 80, 5, 0.52, 0.14), GOLD)


def hat_front(p):
    """Lies over whatever comes out of it."""
    with p.inside(path("M-10 50H78A232 30 0 0 0 542 50H630V470H-10Z")): hat(p)


def cloth(p):
    """Silk over the great ball."""
    p.solid(blob((110, 6), (40, 26), (8, 90), (6, 168), (18, 222, 1), (44, 206), (70, 232, 1), (96, 208), (124, 234, 1), (150, 208), (178, 230, 1), (198, 206), (212, 216, 1), (214, 150), (204, 76), (172, 24)),
        (tint(PINK, 10), RED, "#6E0A24"), *((path(f"M{110 + (x - 110) * 0.2:g} 16Q{110 + (x - 110) * 0.9:g} 90 {x} 240"), "#5E061C", 6) for x in (44, 96, 150, 198)),
        *((star(x, y, 12, 5, 0.5, 0.1), "#FFE08A") for x, y in ((70, 70), (140, 60), (40, 140), (110, 130), (176, 132), (76, 190), (150, 186))))


def ears(p):
    """All that is seen of him while everybody holds his breath."""
    for flip in (False, True):
        with p.at(60, 0, flip=flip): p.solid(blob((4, 96, 1), (2, 40), (22, 6), (44, 22), (42, 96, 1)), "#F6F0FF", (oval(23, 56, 9, 30), "#FF9AC8"))


def charm(p):
    with p.at(120, 120, 1, -10): p.solid(rect(-68, -98, 136, 196, 18), "#FFFFFF"); p.solid(heart(0, 4, 48), PINK, line=5)


def tile(p, figure):
    scenes.sky(p, "#E8384E", "#8E1230", "#2A0816")
    p.rays(256, 250, 440, "#FFFFFF", 0.4); p.glow(256, 240, 250, "#FFE9B0", 0.8)
    p.draw(cards.card("hearts", "A"), -24, 60, 0.7, -18); p.draw(cards.card("spades", "A"), 400, 20, 0.7, 16)
    p.draw(figure.still("cheering"), -17, 46, 1.44)
