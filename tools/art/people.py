"""What makes a person: heads.py draws them. Hair and hats stand behind or before the face, whose radius is some 78."""
from kit import *

FAIR, TAN, BROWN, DEEP = "#FFD2B0", "#EFB07E", "#B87648", "#7E4A32"


# Behind the face
def ears(p, a): p.both(lambda: p.solid(circle(76, 6, 15), a["fur"]))
def long_hair(p, a): p.solid(even(0, (0, -98), (-70, -84), (-98, -6), (-96, 84), (-60, 104), (0, 96)), a["hair"])
def bob(p, a): p.solid(even(0, (0, -98), (-72, -82), (-98, 0), (-88, 62), (-50, 72), (0, 60)), a["hair"])
def curls(p, a):
    p.solid(even(0, (0, -104), (-78, -84), (-102, -4), (-84, 56), (0, 60)), a["hair"])
    p.both(lambda: [p.solid(circle(x, y, r), a["hair"]) for x, y, r in ((88, 4, 27), (92, 46, 28), (76, 82, 27), (46, 96, 20))])
def afro(p, a): [p.solid(circle(x, y, 34), a["hair"]) for x, y in around(0, -22, 74, 11)]; p.solid(circle(0, -22, 80), a["hair"], line=0, rim=0)
def bun(p, a): p.solid(circle(0, -98, 30), a["hair"]); p.solid(even(0, (0, -92), (-62, -78), (-86, -10), (-70, 34), (0, 40)), a["hair"])
# On the face
def fringe(p, a): p.solid(blob((-80, -8, 1), (-76, -72), (0, -98), (76, -72), (80, -8, 1), (58, -44), (10, -60), (-30, -40), (-62, -34)), a["hair"], line=3)
def short(p, a): p.solid(blob((-80, -2, 1), (-82, -70), (-20, -102), (60, -90), (82, -50), (80, -2, 1), (64, -40), (0, -56), (-62, -42)), a["hair"], line=3)


def quiff(p, a):
    p.solid(blob((-80, -6, 1), (-84, -66), (-44, -104), (30, -116), (74, -92), (80, -6, 1), (64, -46), (24, -52), (-24, -66), (-60, -40)), a["hair"], line=3)


def swept(p, a):
    """From one side over the brow, with a flower."""
    p.solid(blob((-82, 0, 1), (-84, -66), (-30, -104), (50, -96), (84, -46), (84, 4, 1), (70, -32), (30, -62), (-10, -56), (-44, -34), (-66, -20)), a["hair"], line=3)
    p.solid(star(-66, -62, 27, 6, 0.66, 0.35), a.get("flower", "#FFFFFF"), line=4); p.solid(circle(-66, -62, 9), GOLD, line=3)


def sides(p, a): p.both(lambda: p.solid(blob((84, 8, 1), (90, -34), (72, -56), (62, -30, 1)), a["hair"], line=3))
def parted(p, a): p.both(lambda: p.solid(blob((0, -88, 1), (56, -84), (84, -34), (84, 20, 1), (60, -26)), a["hair"], line=3))
def small_nose(p, a): p.add(bow(0, 18, 18, 5), "none", tint(a["fur"], -45), 5)
def big_nose(p, a): p.solid(oval(0, 16, 17, 14), tint(a["fur"], -10), line=2.5)


def beard(p, a):
    p.solid(blob((-78, 0, 1), (-52, 26), (0, 20), (52, 26), (78, 0, 1), (70, 74), (0, 106), (-70, 74)), a["beard_of"],
        (oval(0, 46, 24, 12), tint(a["fur"], -8)), line=3)


def long_beard(p, a):
    p.solid(blob((-80, -6, 1), (-50, 26), (0, 20), (50, 26), (80, -6, 1), (84, 74), (40, 130), (0, 156, 1), (-40, 130), (-84, 74)), a["beard_of"],
        (oval(0, 48, 24, 13), "#C04A5A"), line=3)
    moustache(p, a)


def moustache(p, a): p.both(lambda: p.solid(blob((0, 26, 1), (22, 20), (46, 28), (66, 18, 1), (50, 48), (18, 46)), a.get("beard_of", a.get("hair")), line=3))


def lashes(p, a):
    x, y, r = a["eyes"]
    p.both(lambda: p.add(path(f"M{x + r - 3} {y - 8}L{x + r + 10} {y - 16}M{x + r - 7} {y - 14}L{x + r + 2} {y - 25}"), "none", p.ink, 5))


def rings(p, a): p.both(lambda: p.solid(circle(80, 34, 10), GOLD, line=3))
def mask(p, a): p.solid(blob((-84, -28, 1), (0, -30), (84, -28, 1), (72, 18), (30, 22), (0, 6), (-30, 22), (-72, 18)), a["mask"], line=3)
def horns(p, a): p.both(lambda: p.solid(blob((26, -66, 1), (40, -104), (78, -122, 1), (76, -86), (64, -48, 1)), a["horns"]))
def fangs(p, a): p.both(lambda: p.solid(polygon((12, 44), (26, 43), (20, 60)), "#FFFFFF", line=2.5))


# Over the eyes
def glasses(p, a):
    x, y, r = a["eyes"]
    p.both(lambda: p.add(circle(x, y, r + 11), "none", a.get("frames", "#5A2EA0"), 6)); p.add(path(f"M-8 {y}H8"), "none", a.get("frames", "#5A2EA0"), 6)


def patch(p, a): p.add(path("M-82 -40L80 -2"), "none", p.ink, 7); p.solid(oval(a["eyes"][0], -12, 24, 22), "#2A1E3E", line=3)


# Hats
def hat(brim, crown, color, band=None):
    """A brim's half width, the crown's half width and height."""
    def draw(p, a):
        p.solid(blob((-crown[0], -50, 1), (-crown[0] * 0.92, -50 - crown[1] * 0.9), (0, -54 - crown[1]), (crown[0] * 0.92, -50 - crown[1] * 0.9),
            (crown[0], -50, 1)), color, *([(rect(-crown[0] - 9, -84, crown[0] * 2 + 18, 24), band)] if band else ()))
        p.solid(blob((-brim, -62), (-brim * 0.6, -50), (0, -70), (brim * 0.6, -50), (brim, -62), (brim * 0.7, -34), (0, -44), (-brim * 0.7, -34)), color)
    return draw


def witch_hat(p, a):
    p.solid(blob((-66, -50, 1), (-34, -120), (-6, -166), (48, -190, 1), (34, -136), (66, -50, 1)), a["hat"], (rect(-80, -88, 160, 26), a["band"]))
    p.solid(oval(0, -50, 116, 22), a["hat"])
    p.solid(box(0, -72, 30, 26, 5), GOLD, line=4)


def tricorn(p, a):
    p.solid(blob((-112, -36, 1), (-74, -94), (0, -124), (74, -94), (112, -36, 1), (50, -62), (0, -52), (-50, -62)), a["hat"])
    p.add(path("M-104 -42Q-50 -70 0 -60Q50 -70 104 -42"), "none", GOLD[1], 6)
    p.add(circle(0, -92, 15), "#FFFFFF"); p.both(lambda: p.add(circle(6, -94, 4), p.ink)); p.add(path("M-20 -74L20 -66M20 -74L-20 -66"), "none", "#FFFFFF", 6)


def bicorn(p, a):
    """A captain's: wide, with a plume and a coin."""
    p.solid(blob((52, -98, 1), (84, -160), (140, -168), (158, -128), (126, -112), (116, -88), (78, -82, 1)), "#FFF6E5", (path("M66 -94Q104 -132 148 -140"), "#E8C8A8", 5))
    p.solid(blob((-122, -26, 1), (-96, -98), (0, -140), (96, -98), (122, -26, 1), (58, -64), (0, -56), (-58, -64)), a["hat"],
        (path("M-122 -26Q-96 -98 0 -140Q96 -98 122 -26"), GOLD[1], 17))
    p.solid(circle(0, -92, 21), GOLD, (star(0, -92, 12, 5, 0.5, 0.1), "#FFF6C8"), line=4)


def toque(p, a):
    for x, y, r in ((-46, -112, 34), (46, -112, 34), (0, -130, 40)): p.solid(circle(x, y, r), "#FFFFFF")
    p.solid(rect(-62, -106, 124, 58, 10), "#FFFFFF", (rect(-62, -66, 124, 8), "#D8D0E8"))


def cap(p, a):
    p.solid(blob((-78, -42, 1), (-66, -92), (0, -108), (66, -92), (78, -42, 1)), a["hat"])
    p.solid(blob((-78, -44), (0, -66), (96, -50), (112, -34), (40, -40), (-70, -30)), a["hat"], line=4)
    p.solid(star(0, -78, 17, 5, 0.5, 0.1), "#FFFFFF", line=3)


def turban(p, a):
    for y, turn in ((-92, 10), (-70, -8), (-48, 8)):
        p.solid(blob((-84, y + 18), (-60, y - 18), (20, y - 26), (84, y + 10), (60, y + 26), (-20, y + 22)), a["cloth"], turn=(turn, 0, y))
    p.solid(drop(0, -78, 17), "{stop}", line=4)


def helmet(p, a):
    p.solid(blob((-20, -86, 1), (-66, -130), (0, -160), (66, -130), (20, -86, 1)), "#D8283E",
        *((path(f"M{x} -170V-80"), "#8E1230", 4) for x in (-40, -20, 0, 20, 40)))
    p.solid(blob((-86, 60, 1), (-92, -50), (0, -108), (92, -50), (86, 60, 1), (46, 84, 1), (40, 6), (72, -14, 1), (64, -42), (12, -38), (10, 30, 1),
        (-10, 30, 1), (-12, -38), (-64, -42), (-72, -14, 1), (-40, 6), (-46, 84, 1)), GOLD)


def jester(p, a):
    for points, color, bell in ((((-70, -44, 1), (-78, -100), (-124, -96), (-136, -46, 1), (-104, -64), (-60, -30)), "#2FA85A", (-136, -40)),
        (((70, -44, 1), (78, -100), (124, -96), (136, -46, 1), (104, -64), (60, -30)), "#7A3FD0", (136, -40)),
        (((-44, -60, 1), (-26, -130), (0, -150, 1), (26, -130), (44, -60, 1)), GOLD, (0, -154))):
        p.solid(blob(*points), color); p.solid(circle(*bell, 12), GOLD, line=4)
    p.solid(blob((-82, -24, 1), (-56, -64), (0, -76), (56, -64), (82, -24, 1), (0, -46)), "#E0304A", line=4)


def headset(p, a):
    p.add(path("M-84 0A86 92 0 0 1 84 0"), "none", p.ink, 20)
    p.add(path("M-84 0A86 92 0 0 1 84 0"), "none", "{sky}", 10)
    p.both(lambda: p.solid(rect(68, -16, 28, 48, 12), "{sky}"))
    p.limb([(82, 30), (70, 66), (30, 70)], 6, STEEL)
    p.solid(circle(28, 70, 9), STEEL, line=4)


def laurel(p, a):
    p.both(lambda: [p.solid(oval(x, y, 19, 9), GOLD, line=4, turn=(turn, x, y)) for x, y, turn in ((80, -30, -80), (70, -58, -52), (46, -78, -32),
        (18, -88, -10))])


def flowers(p, a):
    for x, y, c in ((-66, -58, "#FF7A3A"), (-34, -82, "#FF4F9A"), (0, -90, "#FFC93C"), (34, -82, "#FF4F9A"), (66, -58, "#FF7A3A")):
        p.solid(star(x, y, 27, 7, 0.7, 0.3), c, line=4)
        p.solid(circle(x, y, 9), GOLD, line=2)


def crowned(p, a):
    p.solid(rounded(5, (-64, -52), (-74, -118), (-36, -88), (0, -130), (36, -88), (74, -118), (64, -52)), GOLD, line=5)
    for x, c in ((-34, "{go}"), (0, "{stop}"), (34, "{go}")): p.solid(circle(x, -66, 8), c, line=3)


def feather_cap(p, a):
    p.solid(blob((60, -70), (96, -130), (60, -150, 1), (30, -100)), "{go}")
    p.solid(blob((-80, -48, 1), (-70, -96), (10, -110), (82, -74), (86, -46, 1), (0, -62)), a["hat"])


def one(skin, hair, behind=(ears,), front=(short, small_nose), eyes=(30, -8, 15), **more):
    return dict(fur=skin, hair=hair, behind=list(behind), front=list(front), shape="face", muzzle_of=None, eyes=eyes, smile=(44, 21), bare=True,
        brows=more.pop("brows", hair), stern=more.pop("stern", -6), **more)


PEOPLE = {
    "anna": one(FAIR, "#7A4A2E", (long_hair, ears), (fringe, small_nose, lashes)),
    "omar": one(TAN, "#3A2A3A", front=(beard, short, small_nose), beard_of="#3A2A3A"),
    "rosa": one(FAIR, "#D8D4E8", (bun, ears), (parted, small_nose, rings), over=[glasses]),
    "leo": one(BROWN, "#3A2430", front=(cap, small_nose), hat="{stop}"),
    "maya": one(DEEP, "#2A1A2E", (afro, ears), (small_nose, lashes, rings)),
    "lucy": one(FAIR, "#F2C050", (bob, ears), (fringe, small_nose, lashes)),
    "otto": one(FAIR, "#E8E4F0", front=(sides, big_nose, moustache), over=[glasses], frames="#3A3460"),
    "kim": one(TAN, "#9A5AE0", (bob, ears), (parted, small_nose, lashes)),
    "hostess": one(TAN, "#7A2E3E", (curls, ears), (swept, small_nose, lashes, headset), flower="#FF9AC0"),
    "witch": one("#7ACB4A", "#FF8A2E", (long_hair, ears), (fringe, big_nose, witch_hat), hat="#5A2EA0", band="#9A5AE0", iris="{amber}"),
    "pirate": one(TAN, "#3A2430", front=(beard, big_nose, tricorn), beard_of="#3A2430", hat="#2E2A5A", over=[patch]),
    "captain": one(FAIR, "#E8702A", (long_hair, ears), (beard, big_nose, moustache, bicorn, rings), beard_of="#F08A3A", hat=("#E0405A", "#B81E3E", "#7E1030"),
        brows="#B84E1A"),
    "chef": one(FAIR, "#4A2A24", front=(sides, big_nose, moustache, toque)),
    "cowboy": one(FAIR, "#8A4A24", front=(sides, big_nose, moustache, hat(128, (64, 66), "#9A5A2E", "#D8A04A"))),
    "hero": one(FAIR, "#2A2E6A", front=(mask, quiff, small_nose), mask="{sky}"),
    "genie": one("#38B8E8", "#1E3A8E", front=(small_nose, moustache, turban, rings), cloth="#B860E0", beard_of="#1E3A8E"),
    "gladiator": one(TAN, "#4A2A24", front=(small_nose, helmet)),
    "zeus": one(FAIR, "#FFFFFF", (long_hair, ears), (long_beard, parted, laurel, big_nose), beard_of="#FFFFFF", brows="#D0CCE4", stern=12, iris="{sky}"),
    "emperor": one(TAN, "#6A3A24", front=(short, laurel, big_nose), brows="#4A2418", stern=10),
    "poseidon": one("#8FD8D0", "#2F8AC0", (long_hair, ears), (long_beard, parted, crowned, big_nose), beard_of="#2F8AC0"),
    "hades": one("#B0A8D0", "#3A2A5E", (long_hair, ears), (beard, crowned, big_nose), beard_of="#3A2A5E"),
    "joker": one("#FFF6F0", "#2FA85A", front=(big_nose, jester)),
    "devil": one("#E8303A", "#8E1230", (horns, ears), (big_nose, fangs), horns=("#FFF0D0", "#E8C08A", "#A8683A"), stern=16, iris="{gold}"),
    "santa": one(FAIR, "#FFFFFF", front=(beard, big_nose, moustache), beard_of="#FFFFFF"),
    "king": one(FAIR, "#B8642A", (bob, ears), (beard, big_nose, moustache, crowned), beard_of="#B8642A"),
    "queen": one(FAIR, "#F2B43A", (long_hair, ears), (parted, small_nose, lashes, crowned)),
    "jack": one(FAIR, "#8A4A2A", (bob, ears), (fringe, small_nose, feather_cap), hat="{sky}"),
    "skull": dict(fur="#FFFDF6", behind=[], front=[flowers], shape="cheeks", muzzle_of=None, smile=(52, 26), eyes=(32, -4, 20), iris="#E8407A"),
}
