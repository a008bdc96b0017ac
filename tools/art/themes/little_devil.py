"""Little Devil: a cave of fire, and somebody who plays the violin there."""
import scenes
import spooky
import things
from bingo import Look
from kit import *
from letters import word

folder, tile_name = "slots/dodedevodo", "little_devil"
look = Look("#C81E2E", "#FF8A2E", ink="#22061C", panel=("#3A0A1E", "#6A1424"), card=("#FFF0E0", "#F0C8A8"))
symbols = {name: getattr(spooky, name) for name in "pepper horn torch drum bat violin trident".split()} | {
    "cauldron": lambda p: spooky.cauldron(p, "#FF7A2E"), "bat": lambda p: spooky.bat(p, "#D8384E"), "dice": lambda p: things.dice(p, "{stop}",
        "#FFFFFF"), "strawberry": things.strawberry, "devil": spooky.head_of("devil")}


def background(p):
    scenes.sky(p, "#2A0820", "#8E1428", "#F0502A", "#FFB04A")
    p.glow(1000, 900, 900, "#FFD04A", 0.7)
    scenes.hills(p, 780, 420, ("#7A1428", "#B8301E"), 4, True, 13); scenes.hills(p, 900, 260, ("#4A0C22", "#7A1A1E"), 8, True, 17)
    lava = path("M0 960Q500 900 1000 960T2000 950V1125H0Z")
    with p.inside(lava):
        p.add(rect(0, 880, 2000, 250), ("#FFE04A", "#FF8A1E", "#D8301E"))
        for x, y, w in ((560, 1000, 260), (1040, 975, 200), (1420, 1020, 300), (860, 1060, 240)): p.add(rect(x, y, w, 12, 6), "#FFF3A0", opacity=0.7)
    for flip in (False, True):
        with p.at(2000 if flip else 0, 0, flip=flip):
            p.add(blob((-40, -40, 1), (520, -40, 1), (420, 90), (330, 110), (300, 330), (210, 420), (240, 640), (150, 800), (230, 1170, 1), (-40, 1170, 1)),
                ("#3A0C26", "#22061C"))
            for x in (380, 470, 590, 700): p.add(polygon((x, -10), (x + 74, -10), (x + 34, 130 - x * 0.08)), "#3A0C26")
            for x, y, size in ((110, 330, 1.5), (80, 760, 1.8)):
                p.glow(x, y, 260, "#FFA03A", 0.5)
                placed(spooky.torch, x - 120 * size * 0.7, y - 90 * size, size * 0.7)(p)


def sign(p):
    with p.joined():
        for flip in (False, True):
            with p.at(380, 0, flip=flip): p.solid(blob((270, 60, 1), (330, 40), (352, -6, 1), (372, 60), (320, 112, 1)), ("#FFF0D0", "#E8C08A", "#A8683A"))
        p.solid(rounded(26, (80, 30), (680, 30), (650, 140), (110, 140)), look.head)
    word(p, "LITTLE DEVIL", 380, 86, 56, ("#FFF6B0", "#FFB02E", "#F0502A"), 24, 7, 500)


def figure(f):
    with f.part("tail", (230, 390)) as p:
        p.limb([(230, 392), (306, 404), (330, 340)], 12, "#C81E2E")
        p.solid(polygon((330, 300), (352, 346), (330, 338), (308, 346)), "#C81E2E")
    f.person("#E8303A", "#8E1230", "#5A0E2C", "#E8303A",
        front=lambda p: p.solid(even(190, (190, 300), (152, 312), (150, 372), (190, 386)), "#FF8A6A", line=0), hold=placed(spooky.trident, -134, -170, 0.9))
    f.head("devil", 1.14, 166)


def tile(p, figure):
    scenes.sky(p, "#FFB04A", "#E8402A", "#6A0E24")
    p.rays(256, 260, 440, "#FFF0A0", 0.6)
    p.draw(figure.still("cheering"), -17, 36, 1.44)
    for x, size in ((30, 1.3), (480, 1.5), (140, 0.8), (390, 0.9)): spooky.flame(p, x, 480, size)
