#pragma once
#include "engine/Random.h"
#include "practice/Account.h"
#include "rules/rooms/Cards.h"

namespace practice {

// What all rooms do with cards, balls and free cards before a round.
struct CardShape {
    int numbers = 75, height = 5, width = 5;
    std::vector<rooms::CardVO::Position> free; // cells that are marked from the start
};
rooms::CardVO DealCard(Random& random, const CardShape& shape, std::string uuid); // each column has its own numbers, as printed cards do
void Renumber(rooms::CardVO& card, const Value& told);                            // as a script wants it

// All balls in the order in which they come: by chance, or as a script has them. {"one short": 12}: the first card's first row
// misses one cell until the ball after this one; nothing else that lies on a card comes before.
std::vector<int> FillDrum(Random& random, int numbers, const Value& script, const std::vector<rooms::CardVO>& cards);

int FreeCards(const Account& player, int game, int level); // that he can play there, at this price level
void ChangeFreeCards(Account& player, int by);

}
