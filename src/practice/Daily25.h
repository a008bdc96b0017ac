#pragma once
#include "practice/Backend.h"

namespace practice {

// Presents on 25 days, each with a turn of a wheel. They are offered when everybody's "collected_daily_bonus_twenty_five" is "0".
void StartDaily25(const World& world, Account& player);            // on a new day
void AddDaily25(Backend& backend);

}
