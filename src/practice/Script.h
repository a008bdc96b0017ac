#pragma once
#include "practice/GameServers.h"

namespace practice {

// Makes a player somebody else: {"level": 12, "coins": 5000, "loyalty": 3, "tiles": {...}, "login": {...}}, or {"as": "regular"}
// for one of data/practice/players.json. False when there is nothing to change.
bool ChangePlayer(const World& world, Account& player, const Value& told);

// Makes something happen, for tests and for whoever tries the game out. docs/practice.md lists what can be told. Answers
// {"status": "ok", "player": ...} or why not.
Value RunScript(World& world, GameServers& games, const Value& told);

}
