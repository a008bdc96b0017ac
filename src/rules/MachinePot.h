#pragma once
#include "engine/Fields.h"

// The one jackpot of a machine, in coins. A player at the highest bet wins all that is in it, others their part.
struct MachinePot {
    double start = 0;     // its content at first, and after each win
    double perSecond = 0; // what other players add
    double most = 0;      // its limit; 0: none
    int minBet = 1;       // the lowest bet that can win it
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
