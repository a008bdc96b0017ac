"""Buttons, panels, bars and white light to tint: data/art/ui, and the bar under a game."""
from kit import *

WHITE, NIGHT = "#FFFFFF", "{night}"
COLORS = "amber", "go", "gold", "haze", "sky", "stop"
FOOT = 10                                                            # how far a button's face stands out; pressed, it sinks by 6


def face(color): return (tint(color, 24), (tint(color, 7), 1, 0.45), (color, 1, 0.62), tint(color, -9))
def metal(color="{gold}"): return GOLD if color == "{gold}" else (tint(color, 45), tint(color, 10), tint(color, -15))
def gloss(strength=0.42): return [(WHITE, strength), (WHITE, 0.05)]
def edge(): return [(WHITE, 0.85, 0), (WHITE, 0.15, 0.35), (WHITE, 0.06, 1)]


def button(color, side, r, slices):
    p = Picture(side, side, slices)
    p.add(rect(0, 6, side, side - 6, r + 2), NIGHT, opacity=0.3)
    p.add(rect(1, 0, side - 2, side - 5, r + 2), tint(color, -58))
    p.add(rect(4, 3, side - 8, side - 11, r), tint(color, -30))
    p.add(rect(4, 3, side - 8, side - 11 - FOOT, r), face(color))
    p.add(rect(6, 5, side - 12, side - 15 - FOOT, r - 2), "none", edge(), 3)
    p.add(rect(14, 10, side - 28, side * 0.27, side * 0.135), gloss())
    p.shine(side * 0.17, side * 0.15, side * 0.056, side * 0.032)
    return p


def disc(color):
    p = Picture(128, 128)
    p.add(circle(64, 66, 62), NIGHT, opacity=0.3); p.add(circle(64, 62, 62), tint(color, -58)); p.add(circle(64, 61.5, 58), tint(color, -30))
    p.add(oval(64, 57, 58, 54), face(color)); p.add(oval(64, 57, 55.5, 51.5), "none", edge(), 3); p.add(oval(64, 33, 39, 22), gloss(0.5))
    p.shine(31, 29, 8, 4.5, -42)
    return p


def pill(width, height, color):
    """Dark inside, for numbers."""
    p, r = Picture(width, height, f"{height // 2 - 1} 0 {height // 2 - 1} 0"), height / 2 - 2
    p.add(rect(0, 5, width, height - 5, r), NIGHT, opacity=0.4)
    p.add(rect(0, 0, width, height - 5, r), tint(color, -62))
    p.add(rect(2, 1, width - 4, height - 9, r - 2), metal(color))
    p.add(rect(6, 5, width - 12, height - 16, r - 6), tint(NIGHT, -45)); p.add(rect(6, 8, width - 12, height - 19, r - 7), ("#190E3E", "#341F66"))
    return p


def track(width, height, slices, dark=NIGHT, inside=None):
    p, r = Picture(width, height, slices), height / 2
    p.add(rect(0, 3, width, height - 3, r), WHITE, opacity=0.25); p.add(rect(0, 0, width, height - 3, r - 1), tint(dark, -45))
    p.add(rect(4, 4, width - 8, height - 11, r - 5), [(tint(dark, -30), 1, 0), (inside or tint(dark, 8), 1, 0.35), (inside or tint(dark, 8), 1, 1)])
    return p


def fill(color, width=112, height=56, inset=6):
    p, high = Picture(width, height, f"{height // 2} 0 {height // 2} 0"), height - 2 * inset
    p.add(rect(inset, inset, width - 2 * inset, high, high / 2), tint(color, -28))
    p.add(rect(inset, inset, width - 2 * inset, high - 4, high / 2 - 2), (tint(color, 30), color, tint(color, -8)))
    p.add(rect(height * 0.34, inset + 3, width - height * 0.68, high * 0.3, high * 0.15), WHITE, opacity=0.45)
    return p


def soft(p, x, y, width, height, r, color, strength, steps=12, grow=2.4):
    """A shadow, or a light, that ends softly."""
    for i in range(steps):
        p.add(rect(x + i * grow, y + i * grow, width - 2 * i * grow, height - 2 * i * grow, max(r - i * grow, 0)), color,
            opacity=round(strength * (i + 2) / steps, 3))


def panel(inside, side=160, foot=None, line=None):
    p = Picture(side, side, "52 48 52 60")
    soft(p, 2, 14, 156, 146, 36, NIGHT, 0.1, 6, 1.6)
    p.add(rect(4, 2, 152, 146, 30), foot); p.add(rect(4, 2, 152, 140, 30), inside); p.add(rect(*line[0]), "none", line[1], 3)
    return p


def popup():
    """Paper on a wide violet rim; title_ribbon lies over its upper edge."""
    p = Picture(220, 220, "76 76 76 84")
    soft(p, 2, 14, 216, 206, 56, NIGHT, 0.1, 7, 2)
    p.add(rect(4, 2, 212, 206, 48), tint("{haze}", -60)); p.add(rect(4, 2, 212, 198, 48), ("#A98BF2", "{haze}", "#4A2A9E"))
    p.add(rect(7, 5, 206, 192, 45), "none", edge(), 3)
    p.add(rect(19, 17, 182, 170, 34), GOLD); p.add(rect(23, 21, 174, 163, 30), tint("{haze}", -60))
    p.add(rect(25, 24, 170, 158, 28), [("#EFE3D2", 1, 0), ("{paper}", 1, 0.07), (WHITE, 1, 0.3), ("{paper}", 1, 0.7), ("#F6E8D2", 1, 1)])
    return p


def gift_stage():
    """Presents lie on it, not on paper."""
    p = Picture(240, 260, "70 70 70 90")
    p.add(rect(0, 12, 240, 244, 52), NIGHT, opacity=0.16); p.add(rect(3, 10, 234, 240, 50), NIGHT, opacity=0.2)
    p.add(rect(4, 8, 232, 236, 48), tint("{amber}", -55)); p.add(rect(4, 2, 232, 232, 48), GOLD); p.add(rect(7, 5, 226, 226, 45), "none", edge(), 3)
    p.add(rect(16, 14, 208, 208, 37), tint("{amber}", -66)); p.add(rect(20, 18, 200, 200, 34), ("#5E36BE", "#3E2282", NIGHT))
    p.add(path("M22 52A32 32 0 0 1 54 20H186A32 32 0 0 1 218 52"), "none", "#B49AF4", 4, 0.6)
    return p


def stage_frame():
    """Lacquer and gold around something on a stage; the bulbs of effect/marquee run along its middle, 32 from its border."""
    p = Picture(260, 260, "84 84 84 84")
    band = rect(32, 32, 196, 196, 10)
    for paint, width in ((NIGHT, 46), (GOLD, 39), (tint("{stop}", -70), 29)): p.add(band, "none", paint, width)
    p.add(band, "none", ("#D42A40", "#A81E34", "#8A1428"), 24)
    for x in (32, 228):
        for y in (32, 228):
            for paint, r in ((NIGHT, 31), (GOLD, 27.5), (tint("{stop}", -70), 18), ("#B02038", 15.5)): p.add(circle(x, y, r), paint)
            p.add(path(f"M{x - 19} {y - 13}A23 23 0 0 1 {x + 19} {y - 13}"), "none", WHITE, 4, 0.65)
    return p


def podium():
    """Three steps in velvet; the second stands on the left."""
    p = Picture(640, 244)
    for x, y, wide, color in ((6, 52, 210, ("#F4F8FF", "#C8D4E8", "#8C9AB8")), (424, 86, 210, ("#FFD0A8", "#E89A66", "#A85E38")), (206, 2, 228, GOLD)):
        p.add(rect(x, y, wide, 246 - y, 14), NIGHT); p.add(rect(x + 5, y + 5, wide - 10, 246 - y, 10), (tint("{haze}", -6), tint("{haze}", -40), tint("{haze}", -58)))
        p.add(rect(x + 5, y + 5, wide - 10, 22, 9), color); p.add(rect(x + 10, y + 8, wide - 20, 5, 2.5), WHITE, opacity=0.7)
    return p


def tile_shade():
    """Over the foot of a tile, as round as its frame: the game's name is read on it."""
    p = Picture(500, 212)
    p.add(path("M0 0H500V144A68 68 0 0 1 432 212H68A68 68 0 0 1 0 144Z"), [(NIGHT, 0, 0), (NIGHT, 0.55, 0.55), (NIGHT, 0.85, 1)])
    return p


def ribbon(width, height, color, tail, wave):
    p = Picture(width, height, f"{tail + 22} 0 {tail + 22} 0", ink=tint(color, -62))
    body = height - 18
    for flip in (False, True):
        with p.at(width if flip else 0, 0, flip=flip):
            p.add(path(f"M3 20H{tail + 26}V{height - 3}H3L{wave} {height / 2 + 8.5}Z"), (tint(color, -24), tint(color, -42)), p.ink, 4)
            p.add(path(f"M{tail} {body}H{tail + 26}V{height - 3}Z"), tint(color, -70))
    p.add(rect(tail, 0, width - 2 * tail, body, 12), p.ink); p.add(rect(tail + 4, 4, width - 2 * tail - 8, body - 8, 9), tint(color, -34))
    p.add(rect(tail + 4, 4, width - 2 * tail - 8, body - 13, 9), (tint(color, 28), tint(color, 4), tint(color, -12)))
    p.add(rect(tail + 10, 8, width - 2 * tail - 20, body * 0.28, 8), gloss(0.5))
    return p


def white(width, height, *shapes, slices=None, grid=None):
    """Plain, to be tinted."""
    p = Picture(width, height, slices, grid=grid)
    for shape in shapes: p.add(shape, WHITE)
    return p


def lights():
    p = Picture(256, 256)
    p.add(circle(128, 128, 128), p.spot(128, 128, 128, (WHITE, 1, 0), (WHITE, 0.86, 0.12), (WHITE, 0.5, 0.3), (WHITE, 0.22, 0.5), (WHITE, 0.06, 0.75),
        (WHITE, 0, 1)))
    yield "glow", p
    p = Picture(256, 256)
    p.add(circle(128, 128, 128), p.spot(128, 128, 128, (WHITE, 0, 0.55), (WHITE, 0.35, 0.68), (WHITE, 1, 0.76), (WHITE, 0.5, 0.82), (WHITE, 0.14, 0.9),
        (WHITE, 0, 1)))
    yield "glow_ring", p
    p = Picture(512, 512)
    paint = p.spot(256, 256, 256, (WHITE, 0.95, 0), (WHITE, 0.6, 0.3), (WHITE, 0.2, 0.7), (WHITE, 0, 1))
    for i in range(12): p.add(slice(256, 256, 256, (i - 0.24) / 12, (i + 0.24) / 12), paint)
    yield "rays", p
    p = Picture(256, 384)                                            # a cone from above
    for turn, rx, ry, strength in ((17, 22, 330, 0.5), (8, 30, 400, 0.55), (-1, 26, 380, 0.5), (-9, 34, 410, 0.55), (-18, 20, 320, 0.45), (0, 126, 400, 0.3)):
        p.add(rect(0, 0, 256, 384), p.gradient("radialGradient",
            f'gradientUnits="userSpaceOnUse" cx="0" cy="0" r="1" gradientTransform="translate(128 -14) rotate({turn}) scale({rx} {ry})"',
                                               [(WHITE, round(strength * part, 3), at) for part, at in ((1, 0), (0.58, 0.3), (0.24, 0.55), (0.06, 0.8),
                                                   (0, 1))]))
    yield "light_beam", p
    p = Picture(256, 256)                                            # a light with a tail, turns clockwise; each arc lies over a longer one
    for i in range(34):
        turn = 0.36 + i * 0.0185
        x, y = around(128, 128, 104, 1, 2 * math.pi * turn)[0]
        p.add(path(f"M{x:.1f} {y:.1f}A104 104 0 {int(turn < 0.5)} 1 128 24"), "none", tint("{gold}", min(i * 2, 60)), 2 + i * 0.22,
            round(0.035 + i * 0.002, 3))
    p.glow(128, 24, 24, "#FFF0B8", 0.9); p.add(circle(128, 24, 8), WHITE)
    yield "comet", p
    p = Picture(96, 96); p.glow(48, 48, 34, WHITE, 0.6); p.add(spark(48, 48, 48), WHITE); yield "spark", p
    p = Picture(128, 128)
    for i, (x, y) in enumerate(around(64, 64, 50, 12)): p.add(circle(x, y, 5 + i * 0.41), WHITE, opacity=round(0.12 + 0.88 * (i / 11) ** 1.6, 2))
    yield "spinner", p
    p = Picture(384, 48, grid="8x1")                                 # bits for showers
    shapes = (rect(12, 8, 24, 32), polygon((10, 30), (34, 8), (40, 18), (16, 40)), polygon((24, 6), (42, 40), (6, 40)), circle(24, 24, 15),
        path("M6 30Q14 10 24 24Q34 38 42 18V27Q34 47 24 33Q14 19 6 39Z"),
              star(24, 25, 19, 5, 0.5, 0.12), heart(24, 24, 17), polygon((24, 4), (40, 24), (24, 44), (8, 24)))
    for i, shape in enumerate(shapes):
        with p.at(i * 48): p.add(shape, (WHITE, "#D8D8D8"))
    yield "confetti", p
    p = Picture(400, 200)
    place = 'gradientUnits="userSpaceOnUse" cx="0" cy="0" r="1" gradientTransform="matrix(232 0 0 128 200 96)"'
    p.add(rect(0, 0, 400, 200), p.gradient("radialGradient", place, [(NIGHT, a, at) for a, at in ((0, 0.45), (0.38, 0.75), (0.85, 1))]))
    yield "ui/vignette", p
    p = Picture(240, 240, "100 100 100 100 hollow")                  # light that comes in from all edges: frames, each over a wider one
    for i in range(1, 25):
        wide = i * 4
        p.add(rect(wide / 2 - 30, wide / 2 - 30, 300 - wide, 300 - wide, 130 - wide / 2), "none", WHITE, wide + 60, round(0.084 * (1 - i / 25), 3))
    yield "effects/edge_glow", p


def small_things():
    p = Picture(72, 72, "35 0 35 0")                                 # the number on it is a label
    for shape, paint in ((rect(2, 6, 68, 66, 33), [(NIGHT, 0.35), (NIGHT, 0.35)]), (rect(1, 0, 70, 68, 34), WHITE),
        (rect(6, 5, 60, 58, 29), tint("{stop}", -38)), (rect(6, 5, 60, 54, 27), (tint("{stop}", 25), "{stop}", tint("{stop}", -8)))):
        p.add(shape, paint)
    p.add(rect(18, 9, 36, 14, 7), WHITE, opacity=0.45)
    yield "badge", p
    p = Picture(96, 96)
    p.add(rect(2, 6, 92, 90, 26), WHITE, opacity=0.3)
    p.add(rect(2, 2, 92, 90, 26), tint("{haze}", -42))
    p.add(rect(7, 7, 82, 80, 21), ("#E6DACB", "{paper}", WHITE, WHITE))
    yield "check_box", p
    p = Picture(96, 96, ink=tint("{go}", -55))
    d = path("M24 50L41 67L74 28")
    p.add(d, "none", p.ink, 25)
    p.add(d, "none", (tint("{go}", 30), "{go}"), 16)
    p.add(path("M25 47L41 63L73 25"), "none", WHITE, 4, 0.5)
    yield "check_tick", p
    p = Picture(96, 96)
    p.add(circle(48, 50, 45), WHITE, opacity=0.3)
    p.add(circle(48, 46, 45), tint("{haze}", -42))
    p.add(circle(48, 46, 40), ("#E6DACB", "{paper}", WHITE, WHITE))
    yield "radio", p
    p = Picture(96, 96)
    p.add(circle(48, 46, 26), tint("{go}", -50))
    p.add(circle(48, 45, 23), (tint("{go}", 30), "{go}"))
    p.shine(41, 34, 9, 5, -25, 0.65)
    yield "radio_dot", p
    p = Picture(128, 104, "40 44 40 40")
    p.add(rect(0, 2, 128, 102, 28), WHITE, opacity=0.3)
    p.add(rect(0, 0, 128, 100, 28), tint("{haze}", -34))
    p.add(rect(4, 4, 120, 92, 24), [("#E2D6D2", 1, 0), ("#FBF3EA", 1, 0.14), (WHITE, 1, 0.3), (WHITE, 1, 1)])
    yield "input_field", p
    p = Picture(112, 128)                                            # over whatever a level still keeps closed
    p.add(oval(56, 119, 42, 8), NIGHT, opacity=0.35)
    with p.joined():
        arch = path("M32 62V40A24 24 0 0 1 80 40V62")
        p.add(arch, "none", p.ink, 25); p.add(arch, "none", SILVER, 15); p.add(path("M27 60V40A29 29 0 0 1 50 13"), "none", WHITE, 4, 0.7)
        p.solid(rect(12, 56, 88, 62, 16), GOLD, line=5); p.add(circle(56, 81, 10), "#6A2E10"); p.add(path("M52 84H60L64 104H48Z"), "#6A2E10")
    yield "lock", p
    for name, r, colors in (("page_dot", 11, ("#9A80E0", "#7A5ACB")), ("page_dot_on", 14, GOLD)):
        p = Picture(40, 40)
        p.add(circle(20, 22, r + 3), NIGHT, opacity=0.35)
        p.add(circle(20, 19, r + 3), tint("{amber}", -48) if r > 11 else "#2A1A60")
        p.add(circle(20, 19, r), colors)
        yield name, p
    p = Picture(160, 200, ink="{ink}")                               # points down
    with p.joined():
        p.solid(path("M36 46H124Q140 70 136 104Q134 122 118 122Q110 122 106 116Q102 128 90 127Q82 126 79 119V172Q79 190 63 190Q47 190 47 172V120"
            "Q34 118 26 104Q14 84 20 72Q26 62 36 66Z"), (WHITE, "{paper}", "#DCCBEF"))
        p.solid(rect(30, 14, 100, 32, 11), GOLD)
    p.add(path("M79 119V96M106 116V96M47 120V100"), "none", p.ink, 5)
    yield "pointing_hand", p
    p = Picture(24, 64, "0 14 0 14")
    p.add(rect(0, 0, 24, 64, 12), tint("{haze}", -50))
    p.add(rect(3, 2, 18, 57, 9), (tint("{haze}", 50), tint("{haze}", 12), "{haze}"))
    yield "scroll_thumb", p
    p = Picture(24, 64, "0 12 0 12"); p.add(rect(0, 0, 24, 64, 12), NIGHT, opacity=0.3); yield "scroll_track", p
    for name, side, colors, hole, dark in (("slider_knob", 96, GOLD, ("#C06A1E", "#FFD97A"), tint("{amber}", -48)),
        ("toggle_knob", 88, (WHITE, "#EFE2D6"), ("#D6C8C2", WHITE), "#A8988F")):
        p, m = Picture(side, side), side / 2
        p.add(circle(m, m + 3, m - 6), NIGHT, opacity=0.35)
        p.add(circle(m, m - 2, m - 6), dark)
        p.add(circle(m, m - 3, m - 9), colors)
        p.add(circle(m, m - 3, m * 0.43), hole)
        p.shine(m * 0.78, m * 0.42, 9, 4.5, -24, 0.8)
        yield name, p
    p = Picture(832, 466); dice = __import__("random").Random(3)     # what a finger rubs off
    p.add(rect(0, 0, 832, 466, 22), [("#FFE08A", 1, 0), ("{gold}", 1, 0.45), ("#FFE9A8", 1, 0.55), ("{amber}", 1, 1)])
    for i in range(40): p.add(star(dice.randrange(832), dice.randrange(466), dice.randrange(10, 26), 5, 0.45), WHITE, opacity=0.22)
    p.add(circle(416, 233, 104), "#B85A14", opacity=0.35)
    p.add(path("M386 199Q388 165 420 165Q456 165 456 197Q456 219 434 231Q422 238 422 255"), "none", WHITE, 22)
    p.add(circle(422, 291, 14), WHITE)
    yield "scratch_cover", p
    p = Picture(176, 152, "92 48 48 68")                             # the tail stays in the lower left corner
    d = path("M36 4H140A32 32 0 0 1 172 36V84A32 32 0 0 1 140 116H84Q70 136 40 144Q54 130 52 116H36A32 32 0 0 1 4 84V36A32 32 0 0 1 36 4Z")
    for down in (7, 4):
        with p.at(0, down): p.add(d, NIGHT, opacity=0.16)
    p.add(d, (WHITE, "{paper}", "#F3E4D4"), tint("{haze}", -30), 5)
    yield "speech_bubble", p
    for name, y, colors, dark in (("tab_off", 8, ("{haze}", "#4A2E8E"), tint("{dusk}", -45)), ("tab_on", 0, (WHITE, "{paper}"), tint("{haze}", -38))):
        p = Picture(128, 104, "48 48 48 30")
        for inset, paint in ((0, dark), (4, colors)):
            p.add(path(f"M{inset} 104V{y + 30}A{30 - inset} {30 - inset} 0 0 1 30 {y + inset}H98A{30 - inset} {30 - inset} 0 0 1 {128 - inset} {y + 30}"
                f"V104Z"), paint)
        p.add(path(f"M30 {y + 7.5}H98"), "none", WHITE, 3, 0.5 if y else 1)
        yield name, p
    p = Picture(112, 112, "40 40 40 44")
    soft(p, 2, 8, 108, 102, 30, NIGHT, 0.09, 5, 1.5)
    p.add(rect(4, 2, 104, 100, 28), tint("{haze}", 42))
    p.add(rect(8, 6, 96, 92, 24), ("#3A2668", NIGHT))
    yield "tooltip", p
    # overlaps the bubble by 8
    p = Picture(56, 36)
    p.add(path("M2 0H54L33 30Q28 36 23 30Z"), tint("{haze}", 42))
    p.add(path("M7 0H49L30.5 26Q28 29 25.5 26Z"), NIGHT)
    yield "tooltip_tail", p
    p = Picture(96, 96, "36 36 36 36")
    p.add(rect(0, 0, 96, 96, 28), [(NIGHT, 0.62), (NIGHT, 0.62)])
    p.add(rect(1.5, 1.5, 93, 93, 26.5), "none", [(WHITE, 0.05), (WHITE, 0.2)], 2)
    yield "plate_dark", p
    p = Picture(128, 128, "56 56 56 56"); soft(p, 2, 2, 124, 124, 54, NIGHT, 0.066, 18, 2.4); yield "shadow", p


def game_bar():
    for name, top in (("bar", tint("{haze}", -20)), ("bar_balls", tint("{stop}", -20))):   # the ground under a game; while balls are sold
        p = Picture(240, 176, "40 0 40 0")
        p.add(rect(0, 0, 240, 16), [(NIGHT, 0), (NIGHT, 0.55)])
        p.add(rect(0, 16, 240, 160), [(top, 1, 0), ("{dusk}", 1, 0.4 if name == "bar" else 0.7), (NIGHT, 1, 1)])
        p.add(rect(0, 22, 240, 38), [(WHITE, 0.2), (WHITE, 0)])
        p.add(rect(0, 14, 240, 8), tint("{amber}", -55)); p.add(rect(0, 15, 240, 6), GOLD)
        yield "gameshell/" + name, p
    p = Picture(200, 104, "48 0 48 0")                               # holds the jackpot's amount
    for shape, paint in ((rect(0, 6, 200, 98, 34), [(NIGHT, 0.4), (NIGHT, 0.4)]), (rect(0, 0, 200, 99, 34), tint("{amber}", -55)),
        (rect(3, 2, 194, 92, 32), GOLD), (rect(11, 10, 178, 76, 25), "#3A0A24"), (rect(13, 13, 174, 72, 23), ("#6A1838", "#8E2346", "#B83A58"))):
        p.add(shape, paint)
    p.add(rect(17, 15, 166, 26, 13), [(WHITE, 0.28), (WHITE, 0)]); p.add(rect(5, 4, 190, 88, 30), "none", edge(), 3)
    yield "gameshell/jackpot", p


def pictures():
    for color in COLORS:
        yield f"ui/button_{color}", button("{%s}" % color, 128, 28, "48 50 48 52")
        yield f"ui/big_button_{color}", button("{%s}" % color, 176, 40, "64 68 64 72")
        yield "ui/round_button" + ("_" + color) * (color != "haze"), disc("{%s}" % color)
    yield "ui/balance_pill", pill(160, 84, "{gold}")                 # the coin sits over its left end
    yield "ui/balance_pill_chips", pill(160, 84, "{sky}")
    yield "ui/timer_pill", pill(128, 64, "{haze}")
    yield "ui/panel_dusk", panel([(tint("{dusk}", 14), 1, 0), ("{dusk}", 1, 0.3), (tint("{dusk}", -18), 1, 1)], foot=NIGHT,
        line=((6, 4, 148, 136, 28), [(tint("{haze}", 50), 0.95), ("{haze}", 0.45), ("{haze}", 0.25)]))
    yield "ui/panel_paper", panel([(WHITE, 1, 0), ("{paper}", 1, 0.3), ("#F8ECD9", 1, 1)], foot="#D9C4B0",
        line=((11, 9, 138, 126, 23), [("#F7C58E", 0.5), ("#F7C58E", 0.3)]))
    yield "ui/popup_frame", popup()
    yield "ui/gift_stage", gift_stage()
    yield "ui/stage_frame", stage_frame()
    yield "ui/podium", podium()
    yield "ui/tile_shade", tile_shade()
    yield "ui/ribbon", ribbon(220, 92, "{amber}", 34, 17)
    yield "ui/title_ribbon", ribbon(320, 136, "{stop}", 48, 24)
    for name, color in (("", "{go}"), ("_gold", "{gold}"), ("_sky", "{sky}")): yield "ui/progress_fill" + name, fill(color)
    yield "ui/progress_track", track(112, 56, "28 0 28 0")
    yield "ui/slider_fill", fill("{gold}", 96, 40, 5)
    yield "ui/slider_track", track(96, 40, "20 0 20 0")
    yield "ui/toggle_track", track(176, 96, None, inside=tint("{dusk}", -12))
    yield "ui/toggle_track_on", track(176, 96, None, "{go}", "{go}")
    # points right, as does chevron
    yield "ui/arrow", white(128, 128, path("M20 50H62V30Q62 18 72 26L112 57Q120 64 112 71L72 102Q62 110 62 98V78H20Q12 78 12 70V58Q12 50 20 50Z"))
    p = Picture(96, 96); p.add(path("M34 18L64 48L34 78"), "none", WHITE, 18); yield "ui/chevron", p
    p = Picture(128, 128); p.add(circle(64, 64, 58), "none", WHITE, 12); yield "ui/ring", p
    p = Picture(96, 96, "36 36 36 36 hollow"); p.add(rect(4, 4, 88, 88, 26), "none", WHITE, 8); yield "ui/rounded_outline", p
    yield "ui/circle", white(128, 128, circle(64, 64, 64))
    yield "ui/square", white(32, 32, rect(0, 0, 32, 32), slices="8 8 8 8")
    yield "ui/rounded", white(96, 96, rect(0, 0, 96, 96, 28), slices="32 32 32 32")
    yield "ui/star", white(128, 128, star(64, 68, 62, 5, 0.54, 0.16))
    for name, p in lights(): yield name if "/" in name else "ui/" + name, p
    for name, p in small_things(): yield "ui/" + name, p
    yield from game_bar()
