#pragma once
#include "core/Events.h"
#include <vector>

namespace events {

// A hit in a bonus game that is played with a power.
struct BonusSpinDataEvent : GameEvent {
    std::vector<double> candy_bonus; // what falls out of it
    bool bonus_over = false;         // it was the last one
};

}
