"""People that play along: data/art/people."""
import heads
from kit import fitted


def pictures():
    for name in "anna chef cowboy jack kim leo lucy maya omar otto rosa".split(): yield "people/" + name, fitted(lambda p: heads.draw(p, name))
