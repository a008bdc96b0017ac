#pragma once
#include "practice/World.h"

namespace practice {

// The happy hour that runs, or the next one: a while every few hours, at one kind of game after the other.
HappyHour NextHappyHour(const World& world);
std::optional<HappyHour> CurrentHappyHour(const World& world);

}
