#pragma once
#include "practice/GameServers.h"

namespace practice {

// Makes a player somebody else: {"level": 12, "coins": 5000, "loyalty": 3, "tiles": {...}, "login": {...}}, or {"as": "regular"}
// for one of data/practice/players.json. False if nothing was understood.
bool ChangePlayer(const World& world, Account& player, const Value& told);

// Makes something happen, for tests and for trying the game out. docs/practice.md lists everything. Answers
// {"status": "ok", "player": ...}, or an error that says what is wrong.
Value RunScript(World& world, GameServers& games, const Value& told);

}
