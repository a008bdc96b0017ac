#pragma once
#include "rules/slots/BonusGame.h"
#include "rules/slots/Part.h"

namespace slots {

// Now and then two red envelopes lie on the reels. What is in them is told in bets on a line.
struct Envelope final : Part {
    double chance = 0;
    std::vector<BonusGame::Choice> prizes;

    bool Fits(const Machine&) const override { return chance >= 0 && !prizes.empty(); }
    double Brings(Random& random) const override;
    double Adds(const Machine& machine) const override;
};
const Fields<Envelope>& FieldsOf(Envelope*);

}
