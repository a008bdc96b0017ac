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

std::int64_t Account::AddClaim(double coins, int game, Claim type)
{
    std::int64_t id = hidden["last_claim"].Integer() + 1;
    hidden.Set("last_claim", id);
    if (!login["claim_bonuses"]) login.Set("claim_bonuses", List());
    login["claim_bonuses"].AsList()->push_back(Table{{"id", std::to_string(id)}, {"user_id", login["user"]["id"]}, {"coins", coins}, {"game_id", game},
                                                     {"type", int(type)}, {"is_credit", "N"}});
    return id;
}

std::string Account::FinishStep(std::int64_t id)
{
    Value steps = login["user_experience"]["setting"], done = login["user_experience"]["step_ids"];
    for (std::size_t i = 0; i < done.Size(); ++i)
        if (done[i].Integer() == id) return {};
    for (std::size_t i = 0; i < steps.Size(); ++i) {
        if (steps[i]["step_id"].Integer() != id || steps[i]["trigger_level"].Int() > Level()) continue;
        done.Add(id);
        return steps[i]["step_desc"].Text();
    }
    return {};
}

void Account::AddScore(const char* key, double amount)
{
    Value score = login["score"];
    score.Set(key, std::max(0.0, std::floor(score[key].Number() + amount)));
}

}
