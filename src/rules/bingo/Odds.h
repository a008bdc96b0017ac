#pragma once
#include "rules/bingo/Machine.h"
#include <vector>

namespace bingo {

// What a machine's patterns give back of the bet on one card, exactly, over all draws that there can be. Bought balls, the jackpot
// and whatever a theme changes for a round come on top.
struct Odds {
    struct Share {
        double chance = 0; // that a card wins this pattern
        double back = 0;   // 0.1: a tenth of all bets
    };
    std::vector<Share> patterns; // as in the machine's list
    std::vector<Share> games;    // that patterns open, of those who play all cards
    double wins = 0, back = 0;   // that a card wins anything; of all patterns and games together
};

// Throws when its patterns have more than 22 shapes in all.
Odds OddsOf(const Machine& machine);

}
