#pragma once
#include "engine/Fields.h"

// The one jackpot of a machine, in coins. A player at the highest bet wins all that is in it, others their part.
struct MachinePot {
    double start = 0, perSecond = 0, most = 0; // in it at first; what other players add; as much as it takes
    int minBet = 1;                            // from this bet on it can be won
};

inline const Fields<MachinePot>& FieldsOf(MachinePot*)
{
    static const Fields<MachinePot> fields =
        Fields<MachinePot>()
            .Required("start", &MachinePot::start)
            .Add("perSecond", &MachinePot::perSecond)
            .Add("most", &MachinePot::most)
            .Add("minBet", &MachinePot::minBet);
    return fields;
}
