#pragma once
#include "practice/World.h"

namespace practice {

// The happy hour that runs, or the next one: half an hour in every hour, at one game after the other.
HappyHour NextHappyHour(const World& world);
std::optional<HappyHour> CurrentHappyHour(const World& world);

}
