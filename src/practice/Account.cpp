#include "practice/Account.h"
#include "practice/Economy.h"
#include <algorithm>
#include <cmath>

namespace practice {

namespace {
constexpr double RoundsToLast = 150; // the suggested bet leaves the player this many rounds
}

Account::Account(std::int64_t id, const Economy& economy)
    : login(Table{
          {"user", Table{{"id", std::to_string(id)}}}, {"score", Table{{"coins", economy.coins}, {"chips", economy.chips}, {"xp", 0}}}}),
      hidden(Table())
{
    SetLevel(1, economy);
}

void Account::AddScore(const char* key, double amount)
{
    Value score = login["score"];
    score.Set(key, std::max(0.0, std::floor(score[key].Number() + amount)));
}

double Account::EarnExperience(double amount, double now)
{
    if (login["double_xp_expired_time"].Number() > now) amount *= 2;
    AddExperience(amount);
    return amount;
}

void Account::SetLevel(int level, const Economy& economy)
{
    level = std::clamp(level, 1, economy.highestLevel);
    Value score = login["score"];
    score.Set("level", level);
    score.Set("this_level_xp", economy.ExperienceAt(level));
    score.Set("next_level_xp", economy.ExperienceAt(std::min(level + 1, economy.highestLevel))); // the highest level has no next one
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
    login["claim_bonuses"].AsList()->push_back(Table{{"id", std::to_string(id)}, {"user_id", login["user"]["id"]}, {"coins", coins},
        {"game_id", game}, {"type", int(type)}, {"is_credit", "N"}});
    return id;
}

void Account::KeepOpenRound(double coins, int game)
{
    std::string key = std::to_string(game);
    if (coins > 0) Inside(hidden, "open_rounds").Set(key, coins);
    else if (hidden["open_rounds"].Has(key)) hidden["open_rounds"].AsTable()->Erase(key);
}

void Account::ClaimOpenRounds()
{
    Value rounds = hidden["open_rounds"];
    if (!rounds.IsTable()) return;
    for (const auto& [game, coins] : *rounds.AsTable()) AddClaim(coins.Number(), Value(game).Int(), Claim::Round);
    hidden.AsTable()->Erase("open_rounds");
}

std::string Account::FinishStep(std::int64_t step, const Value& allSteps)
{
    Value experience = Inside(login, "user_experience");
    if (!experience["step_ids"]) experience.Set("step_ids", List());
    Value done = experience["step_ids"];
    for (std::size_t i = 0; i < done.Size(); ++i)
        if (done[i].Integer() == step) return {};
    for (std::size_t i = 0; i < allSteps.Size(); ++i) {
        if (allSteps[i]["step_id"].Integer() != step || allSteps[i]["trigger_level"].Int() > Level()) continue;
        done.Add(step);
        return allSteps[i]["step_desc"].Text();
    }
    return {};
}

double Account::SuggestedBet(const std::vector<double>& steps, double units) const
{
    double bet = steps.empty() ? 1 : steps.front();
    for (double step : steps)
        if (step * units * RoundsToLast <= Coins()) bet = step;
    return bet;
}

void Account::AddLoyalty(double points, const Economy& economy)
{
    Value loyalty = Inside(login, "loyalty");
    double has = loyalty["loyalty_point"].Number() + points;
    const auto& begins = economy.loyalty;
    auto level = std::upper_bound(begins.begin() + 1, begins.end(), has) - begins.begin() - 1;
    loyalty.Set("loyalty_point", has);
    loyalty.Set("loyalty_level", std::max<std::int64_t>(level, LoyaltyLevel()));
    loyalty.Set("loyalty_this_level_begin", begins[std::size_t(level)]);
    loyalty.Set("loyalty_next_level_begin", begins[std::min(std::size_t(level) + 1, begins.size() - 1)]);
}

void Account::SetLoyalty(int level, const Economy& economy)
{
    login.Set("loyalty", Table());
    AddLoyalty(economy.loyalty[std::size_t(std::clamp(level, 0, int(economy.loyalty.size()) - 1))], economy);
}

void Account::LiftLoyalty(double until, const Economy& economy)
{
    Value loyalty = Inside(login, "loyalty");
    if (LoyaltyLevel() + 1 >= int(economy.loyalty.size())) return;
    if (loyalty["loyalty_level_buff_end_time"].Number() <= 0) loyalty.Set("loyalty_level", LoyaltyLevel() + 1);
    loyalty.Set("loyalty_level_buff_end_time", std::floor(until));
}

void Account::EndLift(double now)
{
    Value loyalty = Inside(login, "loyalty");
    double end = loyalty["loyalty_level_buff_end_time"].Number();
    if (end <= 0 || now <= end) return;
    loyalty.Set("loyalty_level", std::max(0, LoyaltyLevel() - 1));
    loyalty.Set("loyalty_level_buff_end_time", 0);
}

Account::Face Account::ShownAs() const
{
    for (const char* network : Networks)
        if (const Value& account = login[network]; account["id"]) return {network, account};
    return {};
}

bool Account::Once(std::string_view what)
{
    Value had = Inside(hidden, what.starts_with("today:") ? "today" : "had");
    if (had.Has(what)) return false;
    had.Set(what, true);
    return true;
}

Value FindIn(const Value& list, std::string_view key, std::string_view text)
{
    for (std::size_t i = 0; i < list.Size(); ++i)
        if (Value entry = list[i]; !text.empty() && entry[key].Text() == text) return entry;
    return {};
}

Value TakeFrom(const Value& list, std::string_view key, std::string_view text)
{
    Value found = FindIn(list, key, text);
    if (found) list.AsList()->erase(std::ranges::find(*list.AsList(), text, [&](const Value& entry) { return entry[key].Text(); }));
    return found;
}

Value Inside(Value table, std::string_view key)
{
    if (!table[key].IsTable()) table.Set(key, Table());
    return table[key];
}

void Merge(Value into, const Value& more)
{
    if (!more.IsTable()) return;
    for (const auto& [key, value] : *more.AsTable())
        if (into[key].IsTable() && value.IsTable()) Merge(into[key], value);
        else into.Set(key, value.Copy());
}

}
