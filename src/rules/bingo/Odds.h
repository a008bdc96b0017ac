#pragma once
#include "rules/bingo/Machine.h"
#include <vector>

namespace bingo {

// What the patterns of a machine give back of the bet on one card: exact, over all possible draws. Extra balls, the jackpot and games of
// the theme come on top.
struct Odds {
    struct Share {
        double chance = 0; // the chance that a card wins this pattern
        double back = 0;   // 0.1: a tenth of all bets comes back by it
    };
    std::vector<Share> patterns; // in the order of the machine's list
    std::vector<Share> games;    // games that patterns open, when all cards are played
    double wins = 0, back = 0;   // wins: the chance that a card wins anything. back: of all patterns and games
};

// Throws when the patterns together have too many shapes to count with.
Odds OddsOf(const Machine& machine);

}
