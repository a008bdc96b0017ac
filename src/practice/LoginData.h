#pragma once
#include "practice/World.h"

namespace practice {

// The answer to a sign-in: what everybody is told, overwritten with the player's own data.
Value LoginData(const World& world, Account& player);

bool IsOpen(const World& world, const Account& player, int game); // his level and loyalty open the game, or a video that he has watched

// On the player's first visit of a day: counts his days in a row, and lets him have again what can be had once a day.
void StartDay(const World& world, Account& player);

}
