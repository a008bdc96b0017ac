#pragma once
#include "rules/bingo/Cards.h"

namespace bingo {

// The advantages that rounds can have, by the numbers that the servers call them by.
enum class Buff {
    None = 0,
    Square = 1,    // one more pattern pays
    FreeBalls = 2, // some extra balls cost nothing
    MoreBalls = 3,
    Colors = 4,      // the coming extra balls show their colours
    DoubleLines = 5, // pay more
    Columns = 7,     // some numbers mark their whole column
    Marks = 8,       // some cells are marked from the start
    Bomb = 9,        // the middle of a card marks the four cells around it crosswise
    SilverBall = 10, // the player chooses one ball's number
    Race = 11,       // no round: a boat race, then one cell further
};
std::optional<Buff> ReadBuff(int id);

// Cells that the advantage lies on, counted over all cards of 3 rows of 5: the server chose them, or they are always the same.
std::vector<int> CellsOf(Buff buff, const std::vector<int>& chosen);

// A number on one of the upper cards takes its column along on the card below it, too.
std::vector<int> CardsOfColumn(int card);

// Changes the round's record, on the server before the first ball and on the cards that show it.
void PlayWith(Buff buff, const std::vector<int>& chosen, Cards& cards);

}
