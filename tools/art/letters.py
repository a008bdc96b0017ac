"""Letters and digits, drawn with one round pen: for cards, signs and symbols. Texts that are translated are no pictures."""
from kit import Picture

# Each stands in a box that is 100 high; its width, then its lines.
LETTERS = {
    "A": (76, "M4 100L38 2L72 100M17 68H59"), "B": (66, "M6 2V98H34C76 98 74 50 36 48H8M6 2H32C66 2 66 48 34 48"), "C": (70,
        "M66 20C44 -10 4 2 4 50C4 98 44 110 66 80"),
    "D": (72, "M6 2V98H26C82 98 82 2 26 2Z"), "E": (58, "M54 2H6V98H54M6 49H46"), "F": (56, "M52 2H6V98M6 50H44"), "G": (76,
        "M68 20C44 -10 4 2 4 50C4 98 48 112 70 82V54H44"),
    "H": (70, "M6 2V98M64 2V98M6 50H64"), "I": (20, "M10 2V98"), "J": (52, "M46 2V68C46 106 8 108 4 78"), "K": (70,
        "M6 2V98M62 2L8 56M26 42L66 98"), "L": (54, "M6 2V98H50"),
    "M": (88, "M6 98V2L44 62L82 2V98"), "N": (72, "M6 98V2L66 98V2"), "O": (80, "M40 2C-8 2 -8 98 40 98C88 98 88 2 40 2Z"), "P": (64,
        "M6 98V2H34C72 2 72 56 34 56H8"),
    "Q": (82, "M40 2C-8 2 -8 98 40 98C88 98 88 2 40 2ZM50 70L78 104"), "R": (68, "M6 98V2H34C70 2 70 52 34 52H8M34 54L64 98"), "S": (64,
        "M58 18C46 -8 6 -2 8 26C10 54 58 42 58 74C56 106 10 106 4 80"),
    "T": (66, "M4 2H62M33 2V98"), "U": (72, "M6 2V60C6 110 66 110 66 60V2"), "V": (74, "M4 2L37 98L70 2"), "W": (102,
        "M4 2L28 98L51 24L74 98L98 2"), "X": (70, "M6 2L64 98M64 2L6 98"),
    "Y": (70, "M4 2L35 50L66 2M35 50V98"), "Z": (66, "M6 2H60L6 98H62"),
    "0": (70, "M35 2C-8 2 -8 98 35 98C78 98 78 2 35 2Z"), "1": (40, "M6 22L28 2V98"), "2": (64, "M6 26C10 -10 58 -4 56 28C54 52 20 70 6 98H60"), "3": (62,
        "M6 16C22 -10 58 2 54 28C52 44 36 48 26 48C42 48 60 56 56 76C50 106 14 104 4 84"),
    "4": (68, "M46 98V2L4 72H64"), "5": (62, "M54 2H14L10 46C30 34 58 42 56 70C54 104 14 106 4 86"), "6": (66,
        "M50 6C20 10 6 40 6 66C6 110 60 108 60 68C60 34 18 34 8 60"), "7": (62, "M4 2H58L22 98"),
    "8": (66, "M33 48C2 46 4 2 33 2C62 2 64 46 33 48C-4 50 -2 98 33 98C68 98 70 50 33 48Z"), "9": (66,
        "M16 94C46 90 60 60 60 34C60 -10 6 -8 6 32C6 66 48 66 58 40"),
    "+": (56, "M28 26V78M2 52H54"), "!": (20, "M10 2V66M10 96V97"), "?": (56, "M4 20C14 -10 54 0 50 28C46 48 26 46 26 68M26 96V97"), " ": (34, ""), "'": (14, "M8 2L5 22"),
}


def wide(text, size, gap=26): return (sum(LETTERS[c][0] + gap for c in text) - gap) * size / 100


def word(p: Picture, text, x, y, size, color, pen=20, line=7, most=None):
    """A word around x, y: `size` high, `pen` percent of that thick, not wider than `most`."""
    if most: size = min(size, most / (wide(text, 1) + pen / 100))
    at, thick = x - wide(text, size) / 2, size * pen / 100
    strokes = []
    for letter in text:
        width, d = LETTERS[letter]
        if d: strokes.append((at, d))
        at += (width + 26) * size / 100
    scale = size / 100
    def draw(paint, width, down=0, opacity=None):
        for left, d in strokes:
            p.body.append(f'<path d="{d}" transform="translate({left:.1f} {y - size / 2 + down:.1f}) scale({scale:.3f})" fill="none" stroke="{paint}" stroke-width="{width / scale:.1f}"'
                          + (f' opacity="{opacity}"' if opacity else "") + "/>")
    if line:
        draw(p.ink, thick + line * 2, line * 0.7)
        draw(p.ink, thick + line * 2)
    if not isinstance(color, str): color = p.gradient("linearGradient", 'gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="0" y2="100"', color)
    draw(color, thick)
