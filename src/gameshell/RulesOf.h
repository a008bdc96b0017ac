#pragma once
#include "core/QA.h"
#include <map>
#include <string>
#include <utility>

// The rules of the game with this id. A game without rules is reported, and gets empty ones.
template<class Rules> Rules RulesOf(std::map<int, Rules> all, int game)
{
    if (auto found = all.find(game); found != all.end()) return std::move(found->second);
    QA::LogError("no rules for game " + std::to_string(game));
    return {};
}
