#pragma once
#include "practice/World.h"

namespace practice {

// The happy hour that runs, or the next one: half an hour in every hour, at one game after the other.
HappyHour NextHappyHour(const World& world);

// What the player is told when he enters this machine: everybody's, or one that a script wants.
std::optional<HappyHour> HappyHourAt(const World& world, const Account& player, int game);

// Who reaches this level at a machine has a short one of his own there.
constexpr int ShortHappyHourLevel = 5;
HappyHour ShortHappyHour(const World& world, int game);

bool IsOver(const World& world, const HappyHour& happy);

}
