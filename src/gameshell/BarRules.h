#pragma once
#include "core/FreeGameVO.h"

// How the bars of bingo, slots and poker differ.
struct BarRules {
    FreeGameVO::EMachineType kind = FreeGameVO::Bingo;
    bool betGoesRound = false; // minus on the first step leads to the last, plus on the last to the first
    bool IsBingo() const { return kind == FreeGameVO::Bingo; }
};
