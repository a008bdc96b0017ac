#pragma once
#include "practice/World.h"

namespace practice {

// What a sign-in answers: what everybody is told, and over it what is the player's own.
Value LoginData(const World& world, Account& player);

bool IsOpen(const World& world, const Account& player, int game); // his level and his loyalty allow it, or a video that he has watched

// Brings a player into the present day: days in a row, what may be had once a day.
void StartDay(const World& world, Account& player);

}
