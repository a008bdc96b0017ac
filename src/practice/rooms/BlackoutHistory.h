#pragma once
#include "practice/World.h"

namespace practice {

// The last rounds of a player, kept with his account. Awards wait there until he collects them.
namespace BlackoutHistory {
List Of(const Account& player);                   // the newest first
void Add(Account& player, Table round, int game); // the award of a round that no longer fits in waits in the lobby
bool Collect(Account& player, const std::string& id);
}

}
