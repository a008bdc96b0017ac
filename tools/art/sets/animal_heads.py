"""Animals: data/art/animals."""
import animals
import heads
from kit import fitted


def pictures():
    for name in sorted(animals.ANIMALS | animals.WHOLE): yield "animals/" + name, fitted(lambda p: heads.draw(p, name))
