"""Icons: white signs for buttons, coloured things for money and prizes, and the faces of players. data/art/icons, 128 by 128."""
from functools import partial

import heads
import things as t
from kit import *

# Each line of a sign: "-" is drawn, "o" is filled and as much thicker; then its width and way.
SIGNS = {
    "account_games": ("o3 M40 34H88C108 34 114 58 114 78C114 98 98 102 88 88L80 78H48L40 88C30 102 14 98 14 78"
        "C14 58 20 34 40 34zM74 65a8 8 0 1 0 16 0a8 8 0 1 0 -16 0zM88 51a8 8 0 1 0 16 0a8 8 0 1 0 -16 0zM34 43H46V52H55V64H46V73H34V64H25V52H34z",),
    "account_id": ("o4 M15 61a27 27 0 1 0 54 0a27 27 0 1 0 -54 0zM27 61a10 10 0 1 0 20 0a10 10 0 1 0 -20 0z", "-15 M66 61H110M94 64V80M109 64V76"),
    "account_social": ("o5 M23 52a15 15 0 1 0 30 0a15 15 0 1 0 -30 0z", "o5 M75 52a15 15 0 1 0 30 0a15 15 0 1 0 -30 0z",
        "o5 M12 100Q12 74 38 74Q54 74 60 86V100z", "o5 M116 100Q116 74 90 74Q74 74 68 86V100z", "o5 M64 40Q46 28 52 18Q59 11 64 20Q69 11 76 18Q82 28 64 40z"),
    "auto": ("-13 M24 56A41 41 0 0 1 94 34M104 66A41 41 0 0 1 34 88", "o7 M98 14V42H70z", "o7 M30 108V80H58z"),
    "back": ("-19 M56 26L22 61L56 96M28 61H106",),
    "bell": ("o6 M64 20C42 20 36 38 36 56C36 74 30 80 24 86H104C98 80 92 74 92 56C92 38 86 20 64 20z", "o6 M58 15a6 6 0 1 0 12 0a6 6 0 1 0 -12 0z",
        "o6 M50 98H78Q74 108 64 108Q54 108 50 98z"),
    "chat": ("o3 M26 20H102Q112 20 112 30V76Q112 86 102 86H64L38 106V86H26Q16 86 16 76V30"
        "Q16 20 26 20zM33 53a9 9 0 1 0 18 0a9 9 0 1 0 -18 0zM55 53a9 9 0 1 0 18 0a9 9 0 1 0 -18 0zM77 53a9 9 0 1 0 18 0a9 9 0 1 0 -18 0z",),
    "clock": ("-13 M21 61a43 43 0 1 0 86 0a43 43 0 1 0 -86 0z", "-11 M64 36V62L80 72"),
    "close": ("-22 M32 29L96 93M96 29L32 93",),
    "clubs": ("o6 M64 16L104 28V58Q104 90 64 108Q24 90 24 58V28zM61.86 39.62Q64 35 66.14 39.62L70.57 49.18Q71.64 51.48 74.17 51.79L84.63 53.05"
        "Q89.68 53.66 85.95 57.12L78.23 64.29Q76.36 66.02 76.85 68.51L78.89 78.85Q79.87 83.84 75.43 81.37L66.22 76.24Q64 75 61.78 76.24L52.57 81.37"
        "Q48.13 83.84 49.11 78.85L51.15 68.51Q51.64 66.02 49.77 64.29L42.05 57.12Q38.32 53.66 43.37 53.05L53.83 51.79Q56.36 51.48 57.43 49.18z",),
    "friends": ("o6 M29 42a17 17 0 1 0 34 0a17 17 0 1 0 -34 0z", "o6 M16 96Q16 66 46 66Q76 66 76 96z", "o6 M75 48a13 13 0 1 0 26 0a13 13 0 1 0 -26 0z",
        "o6 M88 96H110Q112 68 88 68Q82 68 79 70Q88 80 88 96z"),
    "help": ("-12 M20 61a44 44 0 1 0 88 0a44 44 0 1 0 -88 0z",
        "o1 M77.4 47.8C77.4 41.7 71.8 37 63.4 37C54.5 37 50.4 42.3 50.4 45.8C50.4 48.4 52.6 49.5 54.4 49.5C57.9 49.5 56.5 44.5 63.2 44.5"
            "C66.5 44.5 69.1 45.9 69.1 49C69.1 52.5 65.4 54.5 63.2 56.4C61.3 58 58.8 60.7 58.8 66.4C58.8 69.8 59.8 70.8 62.5 70.8"
            "C65.7 70.8 66.3 69.3 66.3 68.1C66.3 64.6 66.4 62.7 70 59.9C71.8 58.5 77.4 54 77.4 47.8ZM62.5 75.3C59.8 75.3 57.5 77.6 57.5 80.3"
            "C57.5 83 59.7 85.4 62.5 85.4C65.3 85.4 67.6 83 67.6 80.3C67.6 77.6 65.3 75.3 62.5 75.3Z"),
    "home": ("o9 M64 18L110 58H98V102H76V76H52V102H30V58H18z",),
    "info": ("o0 M54 27a10 10 0 1 0 20 0a10 10 0 1 0 -20 0z", "-15 M54 54H66V96M50 98H82"),
    "language": ("-9 M20 61a44 44 0 1 0 88 0a44 44 0 1 0 -88 0zM64 17C40 40 40 82 64 105C88 82 88 40 64 17M24 46H104M24 76H104",),
    "lock": ("-13 M42 54V40a22 22 0 0 1 44 0V54",
        "o6 M36 54h56a8 8 0 0 1 8 8v32a8 8 0 0 1 -8 8h-56a8 8 0 0 1 -8 -8v-32a8 8 0 0 1 8 -8zM64 62a11 11 0 0 1 7 19L75 96H53L57 81a11 11 0 0 1 7 -19z"),
    "logout": ("-14 M70 20H30V102H70M60 61H108M90 42L109 61L90 80",),
    "mail": ("-11 M26 27h76a8 8 0 0 1 8 8v54a8 8 0 0 1 -8 8h-76a8 8 0 0 1 -8 -8v-54a8 8 0 0 1 8 -8z", "-11 M22 34L64 68L106 34"),
    "minus": ("-23 M23 61H105",),
    "music_off": ("o4 M16 92a14 11 0 1 0 28 0a14 11 0 1 0 -28 0z", "-10 M41 90V22Q46 40 62 44", "-12 M78 56L108 88M108 56L78 88"),
    "music_on": ("o4 M28 92a14 11 0 1 0 28 0a14 11 0 1 0 -28 0z", "o4 M78 82a14 11 0 1 0 28 0a14 11 0 1 0 -28 0z", "-9 M53 90V34L103 22V80",
        "o4 M53 30L103 18V36L53 48z"),
    "pause": ("o9 M36 26h10a4 4 0 0 1 4 4v62a4 4 0 0 1 -4 4h-10a4 4 0 0 1 -4 -4v-62a4 4 0 0 1 4 -4z",
        "o9 M82 26h10a4 4 0 0 1 4 4v62a4 4 0 0 1 -4 4h-10a4 4 0 0 1 -4 -4v-62a4 4 0 0 1 4 -4z"),
    "phone": ("-21 M33 35Q33 90 88 92", "o10 M24 22H42L48 46L30 50L20 44z", "o10 M100 100L78 102L74 82L92 74L102 84z"),
    "play": ("o14 M42 24L100 61L42 98z",),
    "plus": ("-23 M64 20V102M23 61H105",),
    "question": ("o0 M87.4 38C87.4 27.2 77.6 19 62.9 19C47.4 19 40.3 28.2 40.3 34.4C40.3 38.9 44.1 40.9 47.2 40.9C53.4 40.9 50.8 32.1 62.6 32.1"
        "C68.3 32.1 72.9 34.6 72.9 39.9C72.9 46.1 66.5 49.7 62.7 52.9C59.3 55.8 55 60.5 55 70.4C55 76.3 56.6 78.1 61.3 78.1C66.9 78.1 68.1 75.5 68.1 73.4"
        "C68.1 67.4 68.2 63.9 74.5 59C77.6 56.6 87.4 48.8 87.4 38ZM61.4 86C56.6 86 52.7 90 52.7 94.8C52.7 99.6 56.5 103.7 61.4 103.7"
        "C66.4 103.7 70.3 99.6 70.3 94.8C70.3 90 66.2 86 61.4 86Z",),
    "settings": ("o7 M97.4 50.7L110 51.7L110 70.3L97.4 71.3L95 77.3L103 87L90 100L80.3 92L74.3 94.4L73.3 107L54.7 107L53.7 94.4L47.7 92L38 100L24.8 87"
        "L33 77.3L30.6 71.3L17.9 70.3L17.9 51.7L30.6 50.7L33 44.7L24.8 35L38 21.8L47.7 30L53.7 27.6L54.7 14.9L73.3 14.9L74.3 27.6L80.3 30L90 21.8L103 35"
        "L95 44.7zM48 61a16 16 0 1 0 32 0a16 16 0 1 0 -32 0z",),
    "sound_off": ("o8 M20 46H38L62 26V96L38 76H20z", "-12 M82 46L110 76M110 46L82 76"),
    "sound_on": ("o8 M20 46H38L62 26V96L38 76H20z", "-10 M80 44Q92 61 80 78M94 30Q116 61 94 92"),
    "stop": ("o10 M36 27h56a6 6 0 0 1 6 6v56a6 6 0 0 1 -6 6h-56a6 6 0 0 1 -6 -6v-56a6 6 0 0 1 6 -6z",),
    "support": ("-10 M24 68V58a40 40 0 0 1 80 0V68M104 74Q104 100 74 102",
        "o4 M25 58h6a7 7 0 0 1 7 7v18a7 7 0 0 1 -7 7h-6a7 7 0 0 1 -7 -7v-18a7 7 0 0 1 7 -7z",
        "o4 M97 58h6a7 7 0 0 1 7 7v18a7 7 0 0 1 -7 7h-6a7 7 0 0 1 -7 -7v-18a7 7 0 0 1 7 -7z", "o4 M61 102a7 7 0 1 0 14 0a7 7 0 1 0 -14 0z"),
    "trash": ("o7 M34 44H94L88 104H40z", "-11 M26 31H102M52 28V18H76V28"),
}


def sign(lines):
    p = Picture(128, 128)
    for down, paint in ((6, "#B3ABCC"), (0, "#FFFFFF")):
        with p.at(0, down):
            for line in lines:
                width, way = line[1:].split(" ", 1)
                p.add(path(way).replace("/>", ' fill-rule="evenodd"/>'), "none" if line[0] == "-" else paint, paint, float(width))
    return p


def pile(p, one, places):
    """Flat things on top of each other: (x, y of the lowest, how many), and one that leans in front."""
    with p.joined():
        for x, y, count, color in places:
            for i in range(count):
                p.solid(path(f"M{x - 52} {y - i * 20}V{y - i * 20 + 14}A52 17 0 0 0 {x + 52} {y - i * 20 + 14}V{y - i * 20}Z"), color, line=5)
            p.solid(oval(x, y - count * 20 + 20, 52, 17), color, line=4)
    with p.at(76, 116, 0.47): one(p)


def badge(level):
    """What a loyalty level wears: richer metal, then wings, then a crown."""
    color, metal = (("#B07A4E", WOOD), ("#C8703A", ("#FFD0A0", "#D88A4E", "#8E4A24")), ("#A8B4DC", SILVER), ("{amber}", GOLD), ("{go}", GOLD),
        ("{sky}", GOLD), ("#C050F0", GOLD))[level]
    def draw(p):
        with p.joined():
            if level > 2:
                def wing():
                    for i in range(level - 1):
                        p.solid(blob((60, 30 - i * 22), (98, 10 - i * 24), (118, -14 - i * 22, 1), (108, 24 - i * 19), (66, 52 - i * 18)), GOLD, line=6)
                p.both(wing, 120)
            if level > 4:
                with p.at(64, -34, 0.46): t.crown(p)
            p.solid(rounded(10, *around(120, 124, 100, 6)) if level else circle(120, 124, 92), metal)
            p.solid(rounded(8, *around(120, 124, 74, 6)) if level else circle(120, 124, 68), color,
                (polygon((120, 0), (240, 0), (240, 240), (120, 240)), [("#14062E", 0.2), ("#14062E", 0.2)]), line=4)
            if level < 6: p.solid(star(120, 126, 42, 5, 0.52, 0.14), ("#FFFFFF", "#FFF3D0"), line=5)
        if level == 6:
            with p.at(66, 70, 0.45): t.gem(p)
    return draw


def bingo_ball(p, color="{stop}"):
    p.solid(circle(120, 120, 106), p.ball(tint(color, 45), color, tint(color, -42)))
    p.add(circle(120, 120, 62), tint(color, -40))
    p.add(circle(120, 118, 61), ("#FFFFFF", "#ECE6F4"))
    p.add(path("M98 90H142L114 150"), "none", "{ink}", 18)
    p.shine(74, 54, 26, 12, -34)


def tick(p): p.limb([(44, 128), (96, 180), (200, 62)], 50, "{go}")
def cross(p): [p.limb(points, 48, "{stop}") for points in (((56, 56), (184, 184)), ((184, 56), (56, 184)))]


def envelope(p):
    p.solid(rect(14, 48, 212, 150, 18), ("#FFFFFF", "#F6ECFF", "#D8C8F0"), (path("M14 190L94 116M226 190L146 116"), "#A98BE0", 7),
        (path("M14 56L120 140L226 56"), "#8A66D0", 8))
    with p.at(72, 90, 0.4): t.coin(p, lambda p: p.solid(heart(120, 122, 44), "{stop}", line=4))


def scroll(p):
    with p.joined():
        p.solid(rect(48, 34, 144, 172), ("#FFFDF4", "#F4E4C4"))
        p.solid(rect(24, 18, 192, 34, 17), "{amber}")
        p.solid(rect(24, 190, 192, 34, 17), "{amber}")
    for y, color in ((80, "{go}"), (120, "{go}"), (158, "{haze}")):
        p.add(path(f"M68 {y}L80 {y + 12}L100 {y - 12}"), "none", color, 10)
        p.add(path(f"M118 {y}H170"), "none", "#A98BE0", 11)


def piggy(p):
    with p.joined():
        for x in (74, 168): p.solid(rect(x - 15, 176, 34, 46, 12), "#F27A98")
        p.solid(blob((30, 122), (60, 78), (130, 66), (204, 96), (222, 144), (186, 196), (84, 198), (42, 166)), "#FF9AB4",
            (oval(110, 92, 60, 18), [("#FFFFFF", 0.35), ("#FFFFFF", 0)]))
        p.solid(blob((62, 90, 1), (58, 48, 1), (100, 74, 1)), "#F27A98")
        p.solid(oval(26, 136, 18, 25), "#FF7F9C")
        p.limb([(216, 124), (236, 118), (232, 100)], 9, "#F27A98")
        p.solid(circle(138, 40, 34), GOLD)
    p.add(rect(106, 70, 62, 9, 4.5), p.ink); p.add(circle(78, 118, 10), p.ink); p.add(circle(75, 114, 3.5), "#FFFFFF"); p.add(star(138, 41, 17), "#FFF3C0")


def puzzle(p, color="{go}"):
    p.solid(path("M30 84H84C62 44 84 18 112 18C140 18 160 44 140 84H186V128C224 106 240 130 236 154C232 182 208 188 186 172V222H132C148 188 132 172 110 172"
        "C88 172 72 188 88 222H30Z"), color)


def reels(p):
    with p.joined():
        p.limb([(206, 150), (222, 120), (222, 76)], 11, SILVER); p.solid(circle(222, 64, 17), "{stop}")
        p.solid(rounded(26, (26, 20), (196, 20), (204, 222), (18, 222)), "{stop}"); p.solid(rect(34, 72, 154, 82, 14), GOLD)
    for i in range(3):
        p.solid(rect(44 + i * 46, 82, 42, 62, 6), ("#E4DCEE", "#FFFFFF", "#E4DCEE"), line=3)
        p.add(path(f"M{54 + i * 46} 98H{76 + i * 46}L{62 + i * 46} 130"), "none", "{stop}", 9)
    p.add(rect(66, 178, 90, 18, 9), p.ink); p.shine(62, 44, 4, 18, 90, 0.6)


def company(p):
    for name, x, y in (("rosa", 84, 96), ("leo", 156, 150)):
        with p.at(x, y, 0.84): heads.draw(p, name, 0, 0)


def ticket(p):
    with p.at(120, 120, 1, -14):
        p.solid(path("M-104 -56H104V-20A20 20 0 0 0 104 20V56H-104V20A20 20 0 0 0 -104 -20Z"), GOLD, (path("M48 -50V50"), "#B85A14", 5))
        p.solid(star(-24, 2, 36, 5, 0.52, 0.14), "#FFFFFF", line=4); p.add(path("M68 -20V20M84 -20V20"), "none", "#B85A14", 6)


def moods():
    """Five faces, from angry to delighted."""
    p = Picture(640, 128, grid="5x1")
    for i, color in enumerate(("{stop}", "#FF8A4A", "{gold}", "#F5D63A", "{go}")):
        x = 64 + i * 128
        p.solid(circle(x, 64, 52), color, line=4)
        for side in (-1, 1):
            p.add(oval(x + side * 19, 52, 7, 9), p.ink) if i < 4 else p.add(bow(x + side * 20, 54, 20, -7), "none", p.ink, 6)
            if i == 0: p.add(path(f"M{x + side * 32} 32L{x + side * 12} 40"), "none", p.ink, 6)
        if i == 4:
            p.solid(path(f"M{x - 26} 74H{x + 26}Q{x + 20} 102 {x} 102Q{x - 20} 102 {x - 26} 74Z"), "#7A1638", (oval(x, 102, 16, 10), "#FF7A8A"), line=3,
                rim=0)
        else: p.add(bow(x, (90, 86, 82, 78)[i], 40, (-9, -6, 0.1, 8)[i]), "none", p.ink, 6)
    return p


THINGS = {
    "bingo_ball": bingo_ball, "check": tick, "cross": cross, "chip": t.chip, "coin": t.coin, "crown": t.crown, "envelope": envelope, "gem": t.gem,
    "gift": t.gift, "heart": t.love, "lightning": t.bolt, "mission": scroll,
    "club_shield": t.crest, "piggy_bank": piggy, "puzzle": puzzle, "rooms": company, "slots": reels, "star": t.lucky_star, "ticket": ticket, "trophy": t.trophy, "wheel": t.wheel,
    "coin_pile": partial(pile, one=t.coin, places=((170, 186, 7, GOLD), (70, 186, 4, GOLD))), "chip_pile": partial(pile, one=t.chip,
        places=((170, 186, 7, "{stop}"), (70, 186, 4, "{haze}"))),
    "heart_off": lambda p: p.solid(heart(120, 122, 92), "#2A1E5C", (heart(120, 122, 92), "#FFFFFF", 34),
        rim=0), **{f"loyalty_{i}": badge(i) for i in range(7)},
}
AVATARS = (("anna", "{sky}", "{stop}"), ("omar", "{gold}", "{go}"), ("rosa", "{go}", "{haze}"), ("leo", "{haze}", "{gold}"), ("maya", "{amber}", "{sky}"),
    ("lucy", "{stop}", "{go}"), ("otto", "{sky}", "{amber}"), ("kim", "{go}", "#FFFFFF"))


def avatar(name, back, shirt):
    p = Picture(160, 160, line=4)
    p.add(circle(80, 81, 79), p.ink, opacity=0.35); p.add(circle(80, 79, 78), "#FFFFFF")
    with p.inside(circle(80, 79, 71)):
        p.add(rect(0, 0, 160, 160), (tint(back, 35), back, tint(back, -20))); p.glow(80, 60, 90, "#FFFFFF", 0.4)
        with p.at(80, 80, 0.62):
            with p.joined():
                p.solid(blob((-120, 170, 1), (-96, 104), (0, 84), (96, 104), (120, 170, 1)), shirt)
                p.solid(rect(-24, 50, 48, 56, 16), tint(heads.HEADS[name]["fur"], -14), line=3)
            heads.draw(p, name, 0, 0)
    return p


def nobody():
    """The place of somebody who hasn't come yet."""
    p = Picture(160, 160, line=4)
    p.add(circle(80, 79, 78), "#FFFFFF")
    with p.inside(circle(80, 79, 71)):
        p.add(rect(0, 0, 160, 160), (tint("{haze}", 10), "{haze}", "{dusk}"))
        p.add(circle(80, 64, 27), "#FFFFFF", opacity=0.85); p.add(blob((22, 170, 1), (30, 122), (80, 100), (130, 122), (138, 170, 1)), "#FFFFFF", opacity=0.85)
    return p


def pictures():
    for name, lines in SIGNS.items(): yield "icons/" + name, sign(lines)
    for name, draw in THINGS.items(): yield "icons/" + name, fitted(draw, 128, 128, 2)
    for i, who in enumerate(AVATARS): yield f"icons/avatar_{i + 1}", avatar(*who)
    yield "icons/mood", moods()
    yield "icons/nobody", nobody()
