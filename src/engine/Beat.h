#pragma once
#include "engine/Clock.h"
#include <cmath>

// What barely moves takes its steps together, twenty times a second; what is large and barely moves, at every other one of them.
// The frames between them cost next to nothing.
enum class Beat { None, Small, All };

inline Beat BeatOf(const Clock& clock)
{
    constexpr double steps = 20;
    double now = std::floor(clock.Real() * steps), before = std::floor((clock.Real() - double(clock.RealDelta())) * steps);
    return now == before ? Beat::None : std::floor(now / 2) == std::floor(before / 2) ? Beat::Small : Beat::All;
}
