"""From a theme or a set to the files that the game reads."""
import importlib

import bingo
import rooms
import slots
from figure import Figure
from kit import INK, PLACE, Picture, Place, fitted, rect

TILE = 512
STANDING = "machine", "podium", "heap", "great_paw", "ears"          # something lies before their foot
CUT = "card", "paytable_panel", "extra_ball_panel", "frame"          # rope, snow or icing that touches the border: these stretch, and get no room


def framed(draw, ink=INK):
    """A tile of the lobby: what `draw(p)` draws, 512 by 512, within the frame that all have."""
    p = Picture(TILE, TILE, ink=ink)
    p.add(rect(0, 0, TILE, TILE, 74), ink)
    with p.inside(rect(6, 6, TILE - 12, TILE - 12, 68)): draw(p)
    p.add(rect(10, 10, TILE - 20, TILE - 20, 64), "none", [("#FFFFFF", 0.75), ("#FFFFFF", 0.2), ("#FFFFFF", 0.1)], 8)
    return p


def of_theme(theme):
    common = {"bingo": bingo, "slots": slots, "multibingo": rooms}.get(theme.folder.split("/")[0])       # other games share nothing but the look
    own = {"background": (2000, 1125), **(common.OWN if common else {}), **getattr(theme, "pictures", {})}
    for name, picture in common.pictures(theme.look) if common else ():
        if name not in own or not hasattr(theme, name): yield f"{theme.folder}/{name}.svg", picture.text()
    for name, size in own.items():
        if not hasattr(theme, name): continue
        p = Place(theme.look.ink) if size == PLACE else Picture(*size, ink=theme.look.ink, line=6.5 if min(size[:2]) > 300 else None)
        getattr(theme, name)(p)
        p.stands = name in STANDING
        yield f"{theme.folder}/{name}.svg", p.text()
    for name, draw in getattr(theme, "symbols", {}).items():
        foot = slots.RIBBON if name in getattr(theme, "ribbons", "").split() else 0
        yield f"{theme.folder}/symbols/{name}.svg", fitted(draw, margin=12, ink=theme.look.ink, foot=foot).text()
    if hasattr(theme, "charm"): yield f"{theme.folder}/charm.svg", fitted(theme.charm, ink=theme.look.ink).text()
    figure = Figure(theme.look.ink)
    if hasattr(theme, "figure"):
        theme.figure(figure)
        for name, text in figure.files(): yield f"{theme.folder}/{name}", text
    if hasattr(theme, "tile"): yield f"tiles/{theme.__name__}.svg", framed(lambda p: theme.tile(p, figure), theme.look.ink).text()


def files(name):
    """What a theme or a set draws: (file below data/art, its text)."""
    module = importlib.import_module(name)
    if hasattr(module, "folder"): yield from of_theme(module)
    else:
        for picture, p in module.pictures(): yield picture + ".svg", p.text()
