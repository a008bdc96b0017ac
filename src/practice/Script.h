#pragma once
#include "practice/GameServers.h"

namespace practice {

// Makes something happen, for tests and for whoever tries the game out. docs/practice.md lists what can be told. Answers
// {"status": "ok", "player": ...} or why not.
Value RunScript(World& world, GameServers& games, const Value& told);

}
