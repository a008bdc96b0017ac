#pragma once
#include "rules/slots/Part.h"
#include <span>

namespace slots {

// A meter counts the rounds at each bet. When it is full, lanterns stand on the reels for some rounds, at most one on a reel. What lies
// below a lantern is wild.
struct Lanterns final : Part {
    int full = 0, rounds = 0;
    double chance = 0; // the chance that a reel has a lantern

    // The cells of the lanterns, at least one.
    std::vector<int> Send(const Machine& machine, std::span<const int> icons, Random& random) const;

    bool Fits(const Machine& machine) const override;
    std::vector<int> Cover(const Machine& machine, const std::vector<int>& icons, Random& random) const override;
    double Adds(const Machine& machine) const override;
};
const Fields<Lanterns>& FieldsOf(Lanterns*);

}
