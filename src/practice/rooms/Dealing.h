#pragma once
#include "engine/Random.h"
#include "practice/Account.h"
#include "rules/rooms/Cards.h"

namespace practice {

// Cards, balls and free cards, as all rooms handle them before a round.
struct CardShape {
    int numbers = 75, height = 5, width = 5;
    std::vector<rooms::CardVO::Position> free; // cells that are marked from the start
};
rooms::CardVO DealCard(Random& random, const CardShape& shape, std::string uuid); // each column has numbers of its own, as on printed cards
void Renumber(rooms::CardVO& card, const Value& told);                            // gives a card the numbers that a script wants

// All balls in the order in which they are drawn. A script can name the first ones. {"one short": 12}: after twelve balls the first row
// of the first card misses one number, which comes next; no other number of a card is drawn before.
std::vector<int> FillDrum(Random& random, int numbers, const Value& script, const std::vector<rooms::CardVO>& cards);

int FreeCards(const Account& player, int game, int level); // free cards that the player has for this game at this price level
void ChangeFreeCards(Account& player, int by);

}
