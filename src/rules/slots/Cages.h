#pragma once
#include "rules/bingo/Machine.h"
#include "rules/slots/Part.h"
#include <span>

namespace slots {

// Each reel that shows this icon opens a cage with some bingo balls. They play on the player's card if all lines are played.
struct Cages final : Part {
    int icon = 0, least = 1, most = 6; // balls in a cage
    bingo::Machine card;               // from data/bingo/boards

    // The balls of each cage that opens.
    std::vector<std::vector<int>> Draw(const Machine& machine, std::span<const int> icons, Random& random) const;

    void Load(const Files& files, const Machine& machine) override;
    bool Fits(const Machine& machine) const override;
    double Adds(const Machine& machine) const override;
};
const Fields<Cages>& FieldsOf(Cages*);

}
