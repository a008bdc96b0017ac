"""Animals: data/art/animals."""
import animals
from kit import fitted


def pictures():
    for name in sorted(animals.ANIMALS | animals.WHOLE): yield "animals/" + name, fitted(lambda p: animals.draw(p, name))
