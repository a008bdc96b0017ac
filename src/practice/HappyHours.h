#pragma once
#include "practice/World.h"

namespace practice {

// The happy hour that runs, or the next one: half an hour in every hour, at one game after the other.
HappyHour NextHappyHour(const World& world);

// The happy hour that runs when the player enters this machine: everybody's, or one of his own.
std::optional<HappyHour> HappyHourAt(const World& world, const Account& player, int game);

// A player who reaches this level gets a short happy hour of his own. It follows him into each machine, as the level opens a new one.
constexpr int ShortHappyHourLevel = 5;
void GiveShortHappyHour(const World& world, Account& player);

bool IsOver(const World& world, const HappyHour& happy);

}
