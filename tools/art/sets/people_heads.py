"""People of the house: data/art/people."""
import heads
import people
from kit import fitted


def pictures():
    for name in sorted(people.PEOPLE): yield "people/" + name, fitted(lambda p: heads.draw(p, name))
