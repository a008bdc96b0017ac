#pragma once
#include "engine/Fields.h"
#include <cstdint>
#include <string>
#include <vector>

class Random;

namespace slots {

// A game that the reels open: what can come in it, and how often. The server draws it, the client shows it.
struct BonusGame {
    enum class Kind {
        PickOn,     // one value of the first stage; a 0 leads on to the next stage
        UntilZero,  // one value after another, until a 0 comes or all places are taken; the first is never a 0
        Product,    // one value of each stage, multiplied
        Sum,        // one value of each stage, added; a 0 is a miss
        MatchThree, // boxes to open; three of them hide the same value, which is won
    };
    static constexpr int Openers = 3;
    struct Choice {
        int value = 0;
        double weight = 1;
    };

    std::string name;
    int type = 0; // the number that servers have for this game
    Kind kind = Kind::PickOn;
    std::vector<std::vector<Choice>> stages;
    int places = 0;         // how many things can be opened; the last one of UntilZero always ends the game
    double factor = 1;      // what one point is worth, in bets on a line
    int icon = 0;           // `Openers` of these open it, wherever they lie; 0: a pay opens it
    std::vector<int> chips; // prices in chips, if the player buys one place after another
    bool spins = false;     // its values are free spins; without an icon it opens when the reels have brought some

    struct Drawn {
        std::vector<int> steps; // PickOn: places in the stages' lists; else values
        std::int64_t points = 0;
    };
    Drawn Draw(Random& random) const;
    Drawn Follow(const std::vector<int>& steps) const; // what these steps bring; nothing if the game can't go this way
    int Include(int value, std::size_t stage = 0);     // answers its place; an unknown value takes the last one, so that it can be shown
    // Servers tell the steps of these games in coins.
    bool InCoins() const { return kind == Kind::UntilZero || kind == Kind::Sum || kind == Kind::MatchThree; }
    double ExpectedPoints() const;
    struct Range {
        std::int64_t least, most;
    };
    Range Points() const; // the least and the most that it brings if it brings anything

    static bool Read(const Value& from, BonusGame& to, const FieldContext& context);

private:
    const std::vector<Choice>& Stage(const Drawn& drawn) const; // the choices for the next step
    bool Over(const Drawn& drawn) const;
    bool Take(Drawn& drawn, int step) const;
};

const Fields<BonusGame::Choice>& FieldsOf(BonusGame::Choice*);

int PickFrom(const std::vector<BonusGame::Choice>& choices, Random& random); // a value, each as often as its weight says
double Mean(const std::vector<BonusGame::Choice>& choices);

}
