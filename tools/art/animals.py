"""What makes an animal: heads.py draws them."""
from kit import *

DARK, CREAM, PINK = "#2E1B3E", "#FFF0D8", "#FF9AAE"


# What stands behind or beside the head. 0, 0 is its middle, its radius some 78; x grows to the outside.
def round_ears(p, a, r=30, x=60, y=-58): p.both(lambda: p.solid(circle(x, y, r), a["fur"], (circle(x - 3, y + 5, r * 0.58), a.get("inner", PINK))))
def small_ears(p, a): round_ears(p, a, 22, 62, -54)


def pointed_ears(p, a):
    p.both(lambda: p.solid(blob((14, -58, 1), (42, -100), (60, -118), (74, -104), (82, -62), (76, -22, 1)), a["fur"],
        (polygon((36, -56), (58, -98), (68, -40)), a.get("inner", PINK))))


def long_ears(p, a):
    p.both(lambda: p.solid(blob((14, -48, 1), (10, -96), (32, -122), (54, -100), (52, -40, 1)), a["fur"], (oval(33, -82, 9, 30), a.get("inner", PINK)),
        turn=(12, 30, -50)))


def tall_ears(p, a):
    p.both(lambda: p.solid(blob((22, -46, 1), (26, -92), (50, -120, 1), (70, -86), (62, -34, 1)), a["fur"],
        (blob((36, -52), (40, -88), (50, -106), (58, -84), (52, -46)), a.get("inner", PINK))))


def floppy_ears(p, a): p.both(lambda: p.solid(blob((34, -66), (74, -68), (104, -14), (98, 44), (72, 44), (60, -8)), a.get("ears", tint(a["fur"], -30))))


def side_ears(p, a):
    p.both(lambda: p.solid(blob((48, -44, 1), (84, -62), (116, -40, 1), (94, -14), (56, -16, 1)), a["fur"],
        (blob((62, -38), (88, -48), (106, -38), (86, -24)), a.get("inner", PINK))))


def big_ears(p, a):
    p.both(lambda: p.solid(blob((40, -58), (86, -78), (114, -32), (104, 30), (66, 44), (44, 10)), a["fur"],
        (blob((56, -40), (86, -54), (98, -24), (88, 18), (64, 24)), a.get("inner", PINK))))


def mane(p, a):
    for x, y in around(0, 4, 82, 13): p.solid(circle(x, y, 27), a["mane"])
    p.solid(circle(0, 4, 84), a["mane"], line=0, rim=0)


def horse_mane(p, a): p.solid(blob((-18, -70), (0, -112, 1), (34, -104), (60, -66), (66, -10), (50, 30), (20, -40)), a["mane"])


def bull_horns(p, a):
    p.both(lambda: p.solid(blob((26, -50, 1), (70, -56), (84, -100, 1), (112, -70), (96, -28), (56, -20, 1)), ("#FFFFFF", "#F2E2C0", "#B89A78")))


def small_horns(p, a): p.both(lambda: p.solid(blob((26, -54, 1), (36, -90), (58, -104, 1), (66, -76), (58, -44, 1)), ("#FFFFFF", "#F2E2C0", "#B89A78")))


def goat_horns(p, a):
    p.both(lambda: p.solid(blob((8, -54, 1), (16, -98), (52, -122, 1), (44, -86), (42, -48, 1)), ("#E8D2A8", "#B08A5A", "#6E4A34"),
        *((path(f"M0 {y}L60 {y - 14}"), "#6E4A34", 4) for y in (-66, -80, -94))))


def ram_horns(p, a):
    def horn():
        p.solid(circle(72, -14, 42), ("#E8D2A8", "#C09A64", "#7A5638"))
        p.add(path("M38 -34C66 -58 104 -30 96 0C90 24 58 22 60 2C62 -10 78 -8 76 0"), "none", "#6E4A34", 6)
    p.both(horn)


def antlers(p, a):
    def one():
        p.limb([(26, -58), (48, -92), (50, -120)], 13, "#A8703E"); p.limb([(46, -90), (74, -96), (84, -118)], 11, "#A8703E")
    p.both(one)


def comb(p, a): p.solid(blob((-38, -56, 1), (-44, -92), (-22, -88), (-6, -112), (10, -90), (34, -98), (40, -54, 1)), a["comb"])


def fan(p, a):
    for i in range(9):
        turn = (i - 4) * 24
        with p.at(0, 10, 1, turn):
            p.solid(oval(0, -86, 21, 38), a["fan"][i % 2]); p.add(circle(0, -98, 12), a["fan"][2]); p.add(circle(0, -98, 6), DARK)


def feathers(p, a):
    for turn in (-24, 0, 24): p.solid(blob((0, -60), (-10, -92), (0, -116, 1), (10, -92)), a["fur"], turn=(turn, 0, -50))


def crest(p, a):
    for turn in (-30, 0, 30):
        with p.at(0, -58, 1, turn): p.limb([(0, 0), (0, -40)], 6, a["fur"]); p.solid(circle(0, -46, 10), a["crest"])


# Noses and mouths. `n` is the nose's colour.
def nose(p, color, y=16, size=1.0):
    p.solid(blob((-17 * size, y - 8 * size), (0, y - 12 * size), (17 * size, y - 8 * size), (0, y + 11 * size)), color, line=2.5)
    p.add(oval(-5 * size, y - 6 * size, 5 * size, 2.5 * size), "#FFFFFF", opacity=0.6)


def smile(p, y, wide): p.both(lambda: p.add(bow(wide / 2, y, wide, wide * 0.28), "none", p.ink, 5))


def soft(p, a):                                                       # cat, dog, lion, bear
    p.solid(blob((-44, 34), (-24, 10), (0, 6), (24, 10), (44, 34), (26, 62), (0, 68), (-26, 62)), a.get("muzzle", CREAM), line=0, rim=0.4)
    nose(p, a.get("n", DARK)); p.add(path("M0 26V36"), "none", p.ink, 5)


def whiskers(p, a): soft(p, a); p.both(lambda: [p.add(path(f"M44 {30 + i * 12}L82 {24 + i * 16}"), "none", a.get("whisker", "#FFFFFF"), 4) for i in range(2)])


def wide_muzzle(p, a):                                                # cow, horse, donkey, camel
    p.solid(blob((-50, 36), (-36, 10), (0, 4), (36, 10), (50, 36), (34, 72), (0, 80), (-34, 72)), a.get("muzzle", CREAM), line=2.5)
    p.both(lambda: p.add(oval(20, 32, 8, 6), tint(a.get("muzzle", CREAM), -62)))


def snout(p, a):
    p.solid(oval(0, 30, 38, 28), a["muzzle"], line=3); p.both(lambda: p.add(oval(14, 29, 7, 11), tint(a["muzzle"], -58)))


def maw(p, a):                                                        # a dragon's
    p.solid(blob((-70, 34, 1), (0, 44), (70, 34, 1), (56, 78), (0, 90), (-56, 78)), ("#5A0E2C", "#8E1638"), (oval(0, 88, 34, 16), "#FF7A8A"), line=4)
    for x in (-56, -36, 36, 56): p.solid(polygon((x - 9, 36), (x + 9, 38), (x, 60)), "#FFFFFF", line=2.5, rim=0)
    p.solid(blob((-66, 34), (-48, 4), (0, 8), (48, 4), (66, 34), (0, 50)), "#FFB04A", line=4); p.both(lambda: p.add(oval(22, 22, 9, 7), "#8E3A1E"))
    p.both(lambda: p.limb([(58, 30), (88, 40), (104, 24)], 7, "#FFC83F"))


def trunk(p, a):
    p.limb([(0, 14), (0, 60), (14, 88), (42, 84)], 36, a["fur"])
    for y in (36, 50, 64): p.add(path(f"M-16 {y}Q0 {y + 7} 16 {y}"), "none", tint(a["fur"], -34), 4)


def hooked(p, a):
    p.solid(blob((-28, 6, 1), (0, -6), (28, 6, 1), (20, 40), (2, 72, 1), (-20, 40)), GOLD, line=3)
    p.add(path("M-24 16Q0 34 24 16"), "none", "#9A4A14", 4)


def beak(p, a):
    if "wattle" in a: p.both(lambda: p.solid(drop(11, 62, 15), a["wattle"], line=3))
    p.solid(blob((-26, 16, 1), (0, 0), (26, 16, 1), (0, 50, 1)), GOLD, line=3); p.add(path("M-22 18Q0 26 22 18"), "none", "#9A4A14", 4)


def bill(p, a): p.solid(blob((-36, 18), (0, 0), (36, 18), (48, 40), (0, 56), (-48, 40)), GOLD, line=3); p.add(bow(0, 32, 70, 8), "none", "#9A4A14", 4)


# Marks on the fur.
def stripes(p, a):
    return [(polygon((x, -90), (x + 16, -90), (x + 8, -44)), a["mark"]) for x in (-36, -8, 20)] + [(polygon((s * 90, y), (s * 90, y + 16), (s * 50, y + 12)),
        a["mark"]) for s in (-1, 1) for y in (-8, 20)]


def patches(p, a): return [(oval(-44, -30, 40, 42), a["mark"]), (oval(60, 40, 22, 26), a["mark"])]
def eye_patch(p, a): return [(oval(36, -14, 32, 34), a["mark"])]
def mask(p, a): return [(oval(s * 38, -6, 38, 26), a["mark"]) for s in (-1, 1)]
def pale_eyes(p, a): return [(oval(s * 32, -8, 36, 40), a["mark"]) for s in (-1, 1)]
def blaze(p, a): return [(blob((-10, -90), (10, -90), (16, 0), (-16, 0)), a["mark"])]
def lower(p, a): return [(blob((-100, 0), (-50, 8), (0, -10), (50, 8), (100, 0), (60, 100), (-60, 100)), a["mark"])]


ANIMALS = {     # fur, what is behind, muzzle, marks, shape, eyes (x, y, r)
    "eagle": dict(fur="#FFFFFF", behind=[], muzzle_of=hooked, shape="bird", eyes=(32, -18, 17), brows="#5A3A2E", lower="#7A4A30"),
    "donkey": dict(fur="#8E8AA8", behind=[tall_ears, horse_mane], mane="#4A4468", muzzle_of=wide_muzzle, muzzle="#EDE8F4", shape="long", eyes=(32, -22, 16)),
    "dog": dict(fur="#D89A5A", behind=[], front=[floppy_ears], ears="#8A5230", muzzle_of=soft, marks=eye_patch, mark="#8A5230", eyes=(32, -14, 17)),
    "goat": dict(fur="#F4EEE2", behind=[goat_horns, side_ears], muzzle_of=wide_muzzle, muzzle="#FFFFFF", shape="long", beard="#D8CCB8", eyes=(30, -18, 15)),
    "ram": dict(fur="#D8B894", behind=[], wool="#FFF8EA", front=[ram_horns], muzzle_of=soft, muzzle="#EAD2B4", shape="long", eyes=(26, -12, 14)),
    "camel": dict(fur="#D8A866", behind=[small_ears], wool_top="#A87438", muzzle_of=wide_muzzle, muzzle="#F0D2A0", shape="long", eyes=(32, -22, 17),
        lids=True),
    "rabbit": dict(fur="#F2F0FA", behind=[long_ears], muzzle_of=whiskers, muzzle="#FFFFFF", n="#FF7A96", whisker="#B8B0D0", teeth=True, eyes=(32, -10, 17),
        iris="#C03A6A"),
    "horse": dict(fur="#A8623A", behind=[tall_ears], front=[horse_mane], mane="#4A2A24", muzzle_of=wide_muzzle, muzzle="#D89A6E", marks=blaze, mark="#FFF0E0",
        shape="long", eyes=(36, -20, 15)),
    "elephant": dict(fur="#9AA6D0", behind=[big_ears], muzzle_of=trunk, eyes=(36, -16, 16), tusks=True),
    "rooster": dict(fur="#FFFDF6", behind=[comb], comb="#F0283E", wattle="#F0283E", muzzle_of=beak, shape="bird", eyes=(30, -18, 16)),
    "cat": dict(fur="#F2A03E", behind=[pointed_ears], muzzle_of=whiskers, n="#FF7A8E", marks=stripes, mark="#C46A1E", shape="wide", eyes=(34, -8, 19),
        iris="#2E9E5A"),
    "lion": dict(fur="#F6B24A", behind=[mane, small_ears], mane="#B4531A", muzzle_of=soft, n="#7A3A2A", small=0.84, eyes=(32, -12, 17)),
    "monkey": dict(fur="#8A5030", behind=[lambda p, a: round_ears(p, a, 30, 84, -4)], inner="#F2C49A", muzzle_of=soft, muzzle="#F2C49A", marks=pale_eyes,
        mark="#F2C49A", n="#6E3A24", eyes=(26, -12, 16)),
    "pig": dict(fur="#FFA2B8", behind=[pointed_ears], inner="#F0708E", muzzle_of=snout, muzzle="#FF7F9C", shape="wide", eyes=(38, -16, 15)),
    "peacock": dict(fur="#1E6EE0", behind=[fan, crest], fan=("#1FA88A", "#2FC46A", "#FFC93C"), crest="#3FE0D0", muzzle_of=beak, shape="bird", small=0.6,
        eyes=(34, -14, 20)),
    "turkey": dict(fur="#C8506A", behind=[fan], fan=("#8A4A2A", "#B8703A", "#FFD98A"), wattle="#F0283E", muzzle_of=beak, shape="bird", small=0.6,
        eyes=(32, -16, 19)),
    "bull": dict(fur="#5E3A4E", behind=[bull_horns, side_ears], muzzle_of=wide_muzzle, muzzle="#C99A96", ring=True, shape="wide", eyes=(36, -18, 15),
        brows=DARK),
    "tiger": dict(fur="#FF9A2E", behind=[round_ears], inner="#FFFFFF", muzzle_of=whiskers, muzzle="#FFFFFF", n="#E8587A", marks=stripes, mark="#3A1E2E",
        shape="wide", eyes=(34, -10, 17), iris="#C8901E"),
    "bear": dict(fur="#9A5E38", behind=[round_ears], inner="#D89A6A", muzzle_of=soft, muzzle="#F2CFA0", eyes=(32, -14, 14)),
    "deer": dict(fur="#C98248", behind=[antlers, side_ears], muzzle_of=soft, marks=blaze, mark="#A8622E", shape="long", eyes=(34, -12, 18)),
    "cow": dict(fur="#FFFFFF", behind=[small_horns, side_ears], muzzle_of=wide_muzzle, muzzle="#FFB0B8", marks=patches, mark="#3E2E4E", shape="long",
        eyes=(32, -20, 15)),
    "owl": dict(fur="#9A6AD8", behind=[pointed_ears], inner="#6A3AA8",
        muzzle_of=lambda p, a: p.solid(blob((-13, 6, 1), (0, 0), (13, 6, 1), (0, 34, 1)), GOLD, line=3), marks=pale_eyes, mark="#E8D4FF", shape="wide",
        eyes=(34, -8, 29), iris="{gold}"),
    "fox": dict(smile=(48, 22), fur="#FF8A3A", behind=[pointed_ears], inner="#4A2430", muzzle_of=lambda p, a: nose(p, DARK, 32), marks=lower, mark="#FFF6EA",
        shape="cheeks", eyes=(34, -10, 17), iris="#2E8E4A"),
    "wolf": dict(smile=(46, 22), fur="#8C9CC8", behind=[pointed_ears], inner="#4A5488", muzzle_of=lambda p, a: nose(p, DARK, 30), marks=lower, mark="#EEF3FF",
        shape="cheeks", eyes=(34, -12, 15), iris="#2FA8E8", brows="#4A5488"),
    "raccoon": dict(fur="#98A0BC", behind=[round_ears], inner="#E8ECF8", muzzle_of=soft, muzzle="#F4F6FF", marks=mask, mark="#3A3A5E", shape="cheeks",
        eyes=(34, -8, 16)),
    "panda": dict(fur="#FFFFFF", behind=[lambda p, a: round_ears(p, {"fur": "#3A2E4E", "inner": "#3A2E4E"})], muzzle_of=soft, muzzle="#FFFFFF", marks=mask,
        mark="#3A2E4E", eyes=(34, -8, 14)),
    "bulldog": dict(fur="#C98A5A", behind=[], front=[floppy_ears], ears="#7A4A34", muzzle_of=soft, muzzle="#FFF0E0", marks=eye_patch, mark="#8A5638",
        shape="wide", eyes=(38, -18, 15), brows="#5A3226"),
    "frog": dict(smile=(28, 44), fur="#58C040", behind=[lambda p, a: p.both(lambda: p.solid(circle(44, -52, 32), a["fur"]))], muzzle_of=None, shape="wide",
        eyes=(44, -54, 20)),
    "white_cat": dict(fur="#FFFFFF", behind=[pointed_ears], muzzle_of=whiskers, muzzle="#FFFFFF", n="#FF7A8E", whisker="#C8B8D0", marks=eye_patch,
        mark="#FFB060", shape="wide", eyes=(34, -8, 20), iris="#D89A1E"),
    "canary": dict(fur="#FFD93B", behind=[feathers], muzzle_of=beak, shape="round", eyes=(32, -14, 18)),
    "goose": dict(fur="#FFC83F", behind=[feathers], muzzle_of=bill, shape="bird", eyes=(32, -24, 17), iris="{sky}"),
    "dragon": dict(smile=None, fur="#E8402E", behind=[antlers, mane, side_ears], mane="#2FA85A", inner="#FFC83F", muzzle_of=maw, marks=blaze, mark="#FFC83F",
        shape="wide", small=0.9, eyes=(42, -20, 23), iris="#2FA85A", brows="#FFC83F", stern=16),
    "pinata": dict(fur="#FF5FA8", behind=[tall_ears, horse_mane], mane="#7A3FD0", inner="#FFD23F", muzzle_of=wide_muzzle, muzzle="#FFE08A",
        marks=lambda p, a: [(rect(-100, y, 200, 17), c) for y, c in ((-62, "#37C6C0"), (-28, "#FFD23F"), (6, "#FF9A3E"), (40, "#37C6C0"))], shape="long",
        eyes=(32, -20, 18)),
    "black_cat": dict(fur="#4E4286", behind=[pointed_ears], inner="#FF9AC0", muzzle_of=whiskers, muzzle="#6A5CA8", n="#FF8AAE", shape="wide",
        eyes=(34, -8, 20), iris="#B8E83A"),
    "temple_cat": dict(fur="#5A48A8", behind=[pointed_ears], inner="#FF9AC0", muzzle_of=soft, muzzle="#9A88E0", n="#FF7A9E", shape="wide", eyes=(34, -8, 19),
        iris="#2FC46A"),
    "penguin": dict(fur="#2E4A8A", behind=[], muzzle_of=beak, marks=pale_eyes, mark="#FFFFFF", eyes=(30, -14, 17)),
}
ANIMALS |= {      # the same in other furs
    "white_bear": ANIMALS["bear"] | dict(fur="#F2F8FF", inner="#FFB8C8", muzzle="#FFFFFF"),
    "blue_dragon": ANIMALS["dragon"] | dict(fur="#3FA0E8", mane="#FFC83F", inner="#FFF0B0", mark="#E8F4FF", iris="#E8642E", brows="#1E5AA8"),
    "snowy_owl": ANIMALS["owl"] | dict(fur="#DCE8FF", inner="#7A9AE0", mark="#FFFFFF"),
    "wood_owl": ANIMALS["owl"] | dict(fur="#B8743E", inner="#6A3A22", mark="#FFE8C0"),
}


# Those that are known by more than their head.
def simple_eyes(p, x, y, apart, r):
    for side in (-1, 1):
        p.solid(circle(x + side * apart, y, r), "#FFFFFF", line=3, rim=0)
        p.add(circle(x + side * apart, y + 1, r * 0.55), p.ink)
        p.add(circle(x + side * apart - r * 0.2, y - r * 0.25, r * 0.22), "#FFFFFF")


def butterfly(p):
    with p.joined():
        for flip in (False, True):
            with p.at(120, 126, flip=flip):
                p.solid(blob((4, 10, 1), (50, 14), (88, 50), (70, 92), (34, 84)), "#FF8A3A", (circle(56, 58, 17), "#FFE08A"))
                p.solid(blob((4, 6, 1), (24, -58), (78, -100), (108, -66), (92, -6), (44, 20)), "#FF5FA2", (circle(74, -54, 20), "#FFE08A"),
                    (circle(46, -12, 12), "#FFE08A"))
                p.limb([(4, -56), (14, -88), (34, -98)], 6, "#5A2E7A")
        p.solid(oval(120, 140, 15, 62), "#7A3FB0", (path("M96 140H144M96 158H144M96 176H144"), "#FFC93C", 6))
        p.solid(circle(120, 82, 24), "#7A3FB0")
    simple_eyes(p, 120, 79, 10, 8)


def snake(p):
    with p.joined():
        p.limb([(56, 214), (150, 218), (206, 190), (150, 168), (70, 176), (36, 146), (82, 120), (120, 116)], 38, "#4CB83E")
        p.solid(blob((120, 28), (66, 44), (50, 88), (82, 124), (120, 130), (158, 124), (190, 88), (174, 44)), "#5CCB48",
            (polygon((120, 34), (136, 56), (120, 78), (104, 56)), "#FFD23F"))
        p.add(path("M120 118V140M120 138L108 154M120 138L132 154"), "none", "{stop}", 7)
    simple_eyes(p, 120, 78, 34, 18)
    p.add(bow(120, 106, 44, 7), "none", p.ink, 5)


def octopus(p):
    with p.joined():
        for points in ([(84, 140), (40, 190), (14, 150), (34, 124)], [(156, 140), (200, 190), (226, 150), (206, 124)], [(96, 150), (70, 220), (30, 214)],
            [(144, 150), (170, 220), (210, 214)]):
            p.limb(points, 27, "#FF7F9E")
        for x in (104, 136): p.limb([(x, 150), (120 + (x - 120) * 1.6, 222)], 27, "#FF7F9E")
        p.solid(blob((120, 16), (56, 44), (48, 116), (84, 166), (156, 166), (192, 116), (184, 44)), "#FF7F9E",
            (oval(92, 54, 26, 18), [("#FFFFFF", 0.4), ("#FFFFFF", 0)]))
    simple_eyes(p, 120, 104, 28, 22); p.add(bow(120, 142, 40, 8), "none", p.ink, 5)


def flamingo(p):
    with p.joined():
        for x, y in ((108, 232), (140, 228)): p.limb([(x, 170), (x + 4, y)], 8, "#E8508E")
        p.solid(blob((54, 130), (120, 108), (206, 120, 1), (188, 162), (130, 190), (70, 176)), "#FF7FB0",
            (blob((100, 130), (160, 128), (190, 134), (150, 164), (110, 160)), "#FF5F9A"))
        p.limb([(74, 150), (40, 110), (72, 74), (108, 70), (104, 44)], 24, "#FF8FBC")
        for turn in (-30, 0, 30): p.solid(blob((96, 24), (88, 2), (96, -20, 1), (104, 2)), "{gold}", turn=(turn, 96, 30))
        p.solid(circle(96, 48, 30), "#FF8FBC")
        p.solid(blob((70, 44, 1), (40, 54), (30, 88, 1), (56, 84), (78, 68, 1)), "#FFFFFF", (rect(20, 74, 40, 20), "#2E2040"))
    p.solid(circle(94, 42, 12), "#FFFFFF", line=3, rim=0); p.add(circle(92, 43, 6), p.ink)


def toucan(p):
    with p.joined():
        p.solid(blob((96, 230, 1), (52, 170), (66, 80), (122, 42), (168, 74), (176, 150), (160, 230, 1)), "#2E3468",
            (blob((100, 118), (160, 100), (190, 160), (150, 210), (110, 190)), "#FFFFFF"))
        p.solid(blob((146, 74, 1), (186, 52), (232, 82), (238, 148, 1), (206, 128), (150, 124, 1)), ("#FFD23F", "#FF9A2E", "#F0502E"),
            (polygon((226, 100), (250, 100), (250, 160), (220, 130)), "#3A1E3E"), (path("M150 100Q200 92 236 130"), "#B8401E", 5))
    p.solid(circle(130, 86, 22), "#6FE0F0", line=3)
    p.solid(circle(130, 86, 15), "#FFFFFF", line=0, rim=0)
    p.add(circle(133, 87, 8), p.ink)
    p.add(circle(130, 83, 3), "#FFFFFF")


def ostrich(p):
    with p.joined():
        for x, y, r in ((70, 196, 34), (170, 196, 34), (96, 176, 30), (146, 176, 30), (120, 206, 40)): p.solid(circle(x, y, r), "#4A3A66")
        for x in (88, 120, 152): p.solid(circle(x, 222, 16), "#FFFFFF")
        p.limb([(120, 184), (112, 146), (120, 100)], 30, "#FFB2A0")
        for turn in (-28, 0, 28): p.solid(blob((120, 30), (112, 8), (120, -14, 1), (128, 8)), "#4A3A66", turn=(turn, 120, 40))
        p.solid(blob((120, 24), (78, 38), (70, 72), (92, 104), (120, 112), (148, 104), (170, 72), (162, 38)), "#FFC2B0")
        p.solid(blob((82, 86), (120, 74), (158, 86), (166, 104), (120, 120), (74, 104)), GOLD, line=3)
        p.add(path("M80 98Q120 108 160 98"), "none", "#9A4A14", 4)
    simple_eyes(p, 120, 56, 26, 21)
    for side in (-1, 1):
        for y in (42, 49): p.add(path(f"M{120 + side * 40} {y}L{120 + side * 54} {y - 9}"), "none", p.ink, 5)


def crocodile(p):
    with p.joined():
        for x in (74, 166): p.solid(circle(x, 62, 32), "#3FA858")
        p.solid(even(120, (120, 62), (60, 66), (40, 112), (22, 168), (52, 208), (120, 214)), "#46B25E",
            *((circle(x, y, 6), "#2C7E42") for x, y in ((96, 92), (120, 84), (144, 92), (120, 106))))
        for x in (42, 68, 94, 120, 146, 172, 198): p.solid(polygon((x - 11, 178), (x + 11, 178), (x, 200)), "#FFFFFF", line=2.5, rim=0)
        p.add(path("M32 178Q120 186 208 178"), "none", p.ink, 6)
        for x in (96, 144): p.solid(oval(x, 140, 11, 8), "#2C7E42", line=2.5)
    simple_eyes(p, 120, 60, 46, 19)


WHOLE = {"toucan": toucan, "octopus": octopus, "flamingo": flamingo, "ostrich": ostrich, "butterfly": butterfly, "snake": snake, "crocodile": crocodile}
# The animals of the lottery, in their order.
LOTTERY = ("ostrich eagle donkey butterfly dog goat ram camel snake rabbit horse elephant rooster "
           "cat crocodile lion monkey pig peacock turkey bull tiger bear deer cow").split()
SMILES = {soft: (36, 28), whiskers: (36, 28), wide_muzzle: (56, 26), snout: (64, 18)}                        # y and half the width
