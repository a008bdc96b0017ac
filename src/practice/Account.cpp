#include "practice/Account.h"
#include "practice/Economy.h"
#include <algorithm>
#include <cmath>

namespace practice {

Account::Account(std::int64_t id, const Economy& economy)
    : login(Table{{"user", Table{{"id", std::to_string(id)}}}, {"score", Table{{"coins", economy.coins}, {"chips", economy.chips}, {"xp", 0}}}}), hidden(Table())
{
    SetLevel(1, economy);
}

void Account::SetLevel(int level, const Economy& economy)
{
    level = std::clamp(level, 1, economy.highestLevel);
    Value score = login["score"];
    score.Set("level", level);
    score.Set("this_level_xp", economy.ExperienceAt(level));
    score.Set("next_level_xp", economy.ExperienceAt(level + 1));
    score.Set("xp", std::max(Experience(), economy.ExperienceAt(level)));
    score.Set("all_xps", score["xp"]);
    List steps;
    for (double bet : economy.Bets(level)) steps.push_back(bet);
    login.Set("bet_steps", std::move(steps));
    login.Set("levelMultiplier", economy.Multiplier(level));
    login.Set("levelMultiplierPuzzle", economy.Multiplier(level));
    login.Set("chipsLevelMultiplier", 1);
}

void Account::AddScore(const char* key, double amount)
{
    Value score = login["score"];
    score.Set(key, std::max(0.0, std::floor(score[key].Number() + amount)));
}

}
