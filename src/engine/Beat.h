#pragma once
#include "engine/Clock.h"
#include <cmath>

// Slow decorations move together, twenty times a second, and large ones ten times a second. So most frames have nothing new to paint.
enum class Beat { None, Small, All };

inline Beat BeatOf(const Clock& clock)
{
    constexpr double steps = 20;
    double now = std::floor(clock.Real() * steps), before = std::floor((clock.Real() - double(clock.RealDelta())) * steps);
    return now == before ? Beat::None : std::floor(now / 2) == std::floor(before / 2) ? Beat::Small : Beat::All;
}
