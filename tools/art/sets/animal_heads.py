"""Animals of the lottery, and of people that play along: data/art/animals."""
import heads
from kit import fitted

NAMES = """bear bull butterfly camel cat cow crocodile deer dog donkey eagle elephant fox frog goat horse lion monkey ostrich owl panda peacock penguin
    pig rabbit ram rooster snake tiger turkey wolf"""


def pictures():
    for name in NAMES.split(): yield "animals/" + name, fitted(lambda p: heads.draw(p, name))
