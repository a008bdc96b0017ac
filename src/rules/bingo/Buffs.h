#pragma once
#include "rules/bingo/Cards.h"

namespace bingo {

// The advantages of Regatta Bay, by the numbers of the servers.
enum class Buff {
    None = 0,
    Square = 1,      // one more pattern can be won
    FreeBalls = 2,   // some extra balls are free
    MoreBalls = 3,   // the draw has more balls
    Colors = 4,      // the colours of the coming extra balls are shown
    DoubleLines = 5, // double lines pay more
    Columns = 7,     // some numbers mark their whole column
    Marks = 8,       // some cells are marked from the start
    Bomb = 9,        // the number in the middle of a card marks four cells around it
    SilverBall = 10, // the player chooses the number of one ball
    Race = 11,       // a boat race in place of rounds
};
std::optional<Buff> ReadBuff(int id);

// The cells that an advantage changes, counted over all cards of 3 rows and 5 columns. The server has chosen them, or they are always the
// same.
std::vector<int> CellsOf(Buff buff, const std::vector<int>& chosen);

// The cards on which Buff::Columns marks a column: this card, and for an upper card also the one below it.
std::vector<int> CardsOfColumn(int card);

// Changes the record of a round. The server does it before the first ball, and the game on the cards that it shows.
void PlayWith(Buff buff, const std::vector<int>& chosen, Cards& cards);

}
