#pragma once
#include "rules/slots/Part.h"

namespace slots {

// Reels of two rows that now and then rest on a single icon in the middle. It is told as the upper one, above a blank.
struct Halves final : Part {
    double chance = 0; // the chance that a reel rests so

    bool Fits(const Machine& machine) const override;
    double OtherRest(std::vector<int>& column) const override;
    static bool Read(const Value& from, Halves& to, const FieldContext& context); // reads the chance
};

}
