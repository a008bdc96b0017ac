#pragma once
#include "practice/Backend.h"

namespace practice {

// The daily present. On a player's first five visits it comes from a calendar that begins anew when he misses a day, later from a
// list of 25 days, each with a turn of a wheel.
void StartDailyGift(const World& world, Account& player, bool cameYesterday);

void ShowDay5(Account& player, int day); // puts him on this day, with the present not collected yet
void ShowDay25(const World& world, Account& player, int day);

void AddDaily25(Backend& backend);

}
