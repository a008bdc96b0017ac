"""Hocus Pocus: a magic stage of checks and floating cards, and the rabbit who does the tricks himself."""
import cards
import rims
import scenes
from bingo import Look
from kit import *

folder = "bingo/themes/hocus_pocus"
VIOLET, PINK, BLACK = "#7A3FD8", "#FF5FA8", ("#5A3EA0", "#2E1A66", "#180A3E")


def hearts(p, x, y): p.solid(heart(x, y + 1, 11), PINK, line=4); p.add(oval(x - 5, y - 4, 3, 2), "#FFFFFF", opacity=0.85)


look = Look("#8A3FE0", PINK, ink="#1C0A3A", frame=("#FFFFFF", "#E2D2FF", "#9A78DA"), stud=hearts, panel=("#26104E", "#47227E"), card=("#FCF6FF", "#DCC8F6"),
    cell=("#FFFFFF", "#FAF2FF", "#D9C6F0"), marked=(tint(PINK, 26), PINK, "#D82A86"), missing=("#E2F8FF", "#9FE4FF", "#4FB8F0"), plate=("#6A3AB8", "#44218A"), rounds=24, rim=rims.bulbs("#FFC0F0"))
pictures = {"hat": (620, 460), "hat_front": (620, 460), "cloth": (220, 240), "ears": (120, 92)}


def background(p):
    scenes.sky(p, "#160840", "#45188E", "#A0309E", "#FF86C0")
    p.rays(1000, 500, 1300, "#FFA8EC", 0.32, 18)
    p.glow(1000, 520, 720, "#FFC4F0", 0.55)
    scenes.stars(p, 5, 120, 640, "#FFE8FF")
    for x, y, size in ((300, 700, 2.4), (760, 760, 2.1), (1260, 760, 2.2), (1730, 700, 2.5)): scenes.cloud(p, x, y, size, "#FFC0E8", 0.5)
    deep = lambda row: 800 + 340 * (row / 7) ** 1.5                                # the floor of checks comes towards the player
    across = lambda column, y: 1000 + column * (y - 560) * 0.5
    p.add(rect(0, 796, 2000, 340), ("#E89AD8", "#FFF0FA", "#FFFFFF"))
    for row in range(7):
        a, b = deep(row), deep(row + 1)
        for column in range(-9, 9):
            if (row + column) % 2: continue
            p.add(polygon((across(column, a), a), (across(column + 1, a), a), (across(column + 1, b), b), (across(column, b), b)), ("#6A2FA8", "#3A1670"))
    p.add(rect(0, 796, 2000, 90), [("#FFB0E8", 0.9), ("#FFB0E8", 0)])
    for flip, hand in ((False, (("hearts", "Q", -16, 1.3), ("hearts", "A", 4, 1.4))), (True, (("diamonds", "K", 16, 1.3), ("spades", "A", -4, 1.4)))):
        for i, (suit, rank, turn, size) in enumerate(hand):
            x, y = (1770 - i * 30 if flip else 100 + i * 30), (420, 470)[i]
            p.draw(cards.card(suit, rank), x, y, size, turn)
    p.sparks(*((x, y, r) for x, y, r in ((430, 130, 40), (1560, 180, 46), (470, 420, 22), (1530, 470, 26), (380, 640, 30), (1640, 690, 30))), color="#FFF6C8")


def wand(p):
    """Two of them on each side; the balls roll along."""
    for y in (168, 246):
        p.solid(rect(120, y - 41, 496, 82, 41), BLACK, (rect(584, 0, 60, 330), ("#FFFFFF", "#F6E8FF", "#B89ADA")), line=6)


def machine(p):
    with p.joined():
        for flip in (False, True):                                                # the great ball has ears
            with p.at(620, 0, flip=flip):
                p.solid(blob((38, 60, 1), (62, 8), (124, -6), (166, 26), (120, 66), (80, 88, 1)), "#F6F0FF", (blob((64, 52), (86, 20), (126, 12), (146, 28), (112, 50)), "#FF9AC8"))
    scenes.rails(p, look, wand, glass=("#2A1058", "#5A2A9A"))
    with p.joined():
        p.solid(polygon((532, 262), (708, 262), (690, 328), (550, 328)), BLACK, (rect(500, 262, 240, 24), PINK))
        p.solid(oval(620, 262, 142, 18), BLACK)
    scenes.porthole(p, look, glass=("#FFA0E0", "#9A34B8", "#2E0E5A"), colors=("#FFFFFF", PINK), balls=True)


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
    p.limb([(0, 34), (10, -84)], 12, "#3A2470"); p.limb([(8, -62), (10, -84)], 12, "#FFFFFF", 0)
    p.glow(11, -100, 46, "#FFE9A0", 0.9); p.solid(star(11, -102, 23, 5, 0.5, 0.12), GOLD, line=4)


def figure(f):
    f.person(VIOLET, "#3A2470", "#2A1450", "#FFFFFF", cuffs="#FFFFFF", front=front, hold=magic_wand)
    f.head("rabbit", 1.14, 176, top_hat)


def hat(p):
    with p.joined():
        p.solid(polygon((96, 60), (524, 60), (484, 452), (136, 452)), BLACK, (rect(0, 96, 620, 70), PINK), (rect(140, 60, 40, 400), [("#FFFFFF", 0.3), ("#FFFFFF", 0.02)]))
        p.solid(oval(310, 54, 300, 48), BLACK)
    p.solid(oval(310, 50, 232, 30), ("#0E0428", "#3A1670"), line=0)
    p.solid(star(310, 300, 80, 5, 0.52, 0.14), GOLD)


def hat_front(p):
    """Lies over whatever comes out of it."""
    with p.inside(path("M-10 50H78A232 30 0 0 0 542 50H630V470H-10Z")): hat(p)


def cloth(p):
    """Silk over the great ball."""
    p.solid(blob((110, 6), (40, 26), (8, 90), (6, 168), (18, 222, 1), (44, 206), (70, 232, 1), (96, 208), (124, 234, 1), (150, 208), (178, 230, 1), (198, 206), (212, 216, 1), (214, 150), (204, 76), (172, 24)),
        (tint(PINK, 10), VIOLET, "#4A1E9A"), *((path(f"M{110 + (x - 110) * 0.2:g} 16Q{110 + (x - 110) * 0.9:g} 90 {x} 240"), "#3A1480", 6) for x in (44, 96, 150, 198)),
        *((star(x, y, 12, 5, 0.5, 0.1), "#FFE08A") for x, y in ((70, 70), (140, 60), (40, 140), (110, 130), (176, 132), (76, 190), (150, 186))))


def ears(p):
    """All that is seen of him while everybody holds his breath."""
    for flip in (False, True):
        with p.at(60, 0, flip=flip): p.solid(blob((4, 96, 1), (2, 40), (22, 6), (44, 22), (42, 96, 1)), "#F6F0FF", (oval(23, 56, 9, 30), "#FF9AC8"))


def charm(p):
    with p.at(120, 120, 1, -10): p.solid(rect(-68, -98, 136, 196, 18), "#FFFFFF"); p.solid(heart(0, 4, 48), PINK, line=5)


def tile(p, figure):
    scenes.sky(p, "#FF9AD8", "#C03FC0", "#4A1F8E")
    p.rays(256, 250, 440, "#FFFFFF", 0.4); p.glow(256, 240, 250, "#FFE0F8", 0.8)
    p.draw(cards.card("hearts", "A"), -24, 60, 0.7, -18); p.draw(cards.card("spades", "A"), 400, 20, 0.7, 16)
    p.draw(figure.still("cheering"), -17, 46, 1.44)
