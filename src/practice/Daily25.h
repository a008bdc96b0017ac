#pragma once
#include "practice/Backend.h"

namespace practice {

// A present for each day: on a player's first five days that of a calendar, which begins anew when he stays away, from then on one
// of 25, with a turn of a wheel.
void StartDailyGift(const World& world, Account& player, bool cameYesterday);

void ShowDay5(Account& player, int day); // he is on this day, and hasn't collected it
void ShowDay25(const World& world, Account& player, int day);

void AddDaily25(Backend& backend);

}
