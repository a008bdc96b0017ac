#pragma once
#include "engine/Fields.h"
#include <cstdint>
#include <string>
#include <vector>

class Random;

namespace slots {

// A game that a line opens: what can come in it, and how often. The server draws it, the client shows it.
struct BonusGame {
    enum class Kind {
        PickOn,     // one value; a 0 leads on to the next stage
        UntilZero,  // value after value, until a 0 or until all places are taken; the first is none
        Product,    // one value of each stage, multiplied
        Sum,        // one value of each stage, added; a 0 is a miss
        MatchThree, // so many places; the value that lies below three of them is won
    };
    struct Choice {
        int value = 0;
        double weight = 1;
    };

    std::string name;
    int type = 0; // by which the servers call it
    Kind kind = Kind::PickOn;
    std::vector<std::vector<Choice>> stages;
    int places = 0;         // so many can be turned over; UntilZero: the last one always ends it
    double factor = 1;      // what one point is worth, in bets on a line
    int icon = 0;           // three of these anywhere open it; else a pay does
    std::vector<int> chips; // its places are bought, for so many each
    bool spins = false;     // its values are free spins. Without an icon it opens when some were won

    struct Drawn {
        std::vector<int> steps; // PickOn: places in the stages' lists; else values
        std::int64_t points = 0;
    };
    Drawn Draw(Random& random) const;
    Drawn Follow(const std::vector<int>& steps) const; // what these bring; nothing when the game can't go so
    bool InCoins() const { return kind == Kind::UntilZero || kind == Kind::Sum || kind == Kind::MatchThree; } // how servers tell its steps
    double ExpectedPoints() const;
    struct Range {
        std::int64_t least, most;
    };
    Range Points() const; // that it can bring, nothing apart

    static bool Read(const Value& from, BonusGame& to, const FieldContext& context);

private:
    const std::vector<Choice>& Stage(const Drawn& drawn) const; // from which the next step comes
    bool Over(const Drawn& drawn) const;
    bool Take(Drawn& drawn, int step) const;
};

const Fields<BonusGame::Choice>& FieldsOf(BonusGame::Choice*);

int PickFrom(const std::vector<BonusGame::Choice>& choices, Random& random); // a value, as often as it weighs

}
