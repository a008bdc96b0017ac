#pragma once
#include "practice/World.h"

namespace practice {

// The last rounds of a player, kept with his account: an award waits there until he collects it.
namespace BlackoutHistory {
List Of(const Account& player);                   // the newest first
void Add(Account& player, Table round, int game); // what falls off its end waits in the lobby
bool Collect(Account& player, const std::string& id);
}

}
