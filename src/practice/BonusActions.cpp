#include "practice/Backend.h"
#include "practice/Contents.h"
#include "practice/Missions.h"
#include "practice/Rewards.h"
#include <algorithm>
#include <cmath>

// Hourly and daily bonuses, wheels, and level-ups.
namespace practice {

namespace {

constexpr double Grace = 2; // seconds that a player's clock may be ahead
constexpr double LoyaltyPerLevel = 10;

// One command collects hourly bonuses and the wheel that follows the last of them. The wheel's prize is told only as the new balance.
Table CollectBonus(Call& call)
{
    Account& player = *call.player;
    const Economy& economy = call.world.economy;
    Value bonus = Inside(player.login, "bonus");
    int count = bonus["hourly_bonus_count"].Int();
    if (call.world.now + Grace < bonus["time_next_bonus"].Number()) return Refused("not yet").With({{"update", Table{{"bonus", bonus}}}});

    bool wheel = count >= economy.hourlyCount;
    double value = wheel ? TurnWheel(call.world, player, bonus["random"]) : economy.HourlyBonus(player.Level());
    bonus.Set("hourly_bonus_count", wheel ? 0 : count + 1);
    bonus.Set("time_next_bonus", std::floor(call.world.now + economy.hourlySeconds));
    Value items;
    if (wheel) player.AddCoins(value);
    else items = Give(call.world, player, List{Coins(std::floor(value * (1 + call.world.Privilege(player, "hourly_bonus").Number())))});
    Table reply{
        {"update", Table{{"score", player.Balance()}, {"bonus", bonus}}}, {"reward", Table{{"value", value}}}, {"reward_items", items}};
    auto mission = Missions(call.world, player).Count({{"hourly", 1}});
    return mission ? reply.With({{"mission_task_id", mission->id}, {"mission_value", mission->value}}) : reply;
}

// A wheel that was bought or given.
Table PurchasedWheel(Call& call)
{
    Account& player = *call.player;
    Value wheel = TakeContent(player, "type", "wheel_purchased");
    Value items = (wheel["product"] ? wheel["product"] : wheel["products"][0])["items"];
    Value item = FindIn(items, "type", "wheel");
    Value wedges = (item ? item : items[0])["coins"];
    if (wedges.Size() == 0) return Refused("no wheel");
    double value = TurnWheel(call.world, player, wedges);
    player.AddCoins(value);
    // a player who has never collected an hourly bonus has no values of his own yet
    Table bonus = call.world.everybody["bonus"].AsTable()->With(*Inside(player.login, "bonus").AsTable());
    return {{"update", Table{{"score", player.Balance()}, {"bonus", std::move(bonus)}}}, {"reward", Table{{"value", value}}}};
}

Table DailyBonus(Call& call)
{
    Account& player = *call.player;
    if (player.login["collected_daily_bonus"].Int() == 1 || !player.Once("today:daily_bonus")) return Refused("had today");
    Value amounts = player.login["daily_bonus"];
    double coins = amounts[std::size_t(player.login["days_in_a_row"].Int(1) - 1) % amounts.Size()].Number(),
           extra = std::floor(coins * call.world.Privilege(player, "daily_bonus").Number());
    player.login.Set("collected_daily_bonus", 1);
    return {{"daily_bonus", coins}, {"loyalty_bonus", extra}, {"reward_items", Give(call.world, player, List{Coins(coins + extra)})}};
}

// The bets that the player can choose at a machine, and the one that he should begin with: his last one there, or one that leaves him
// some rounds. Games without a machine take any bet of his level.
Table BetSteps(const Call& call, int game)
{
    const Account& player = *call.player;
    const auto& machines = call.world.machines;
    auto found = machines.find(game);
    std::vector<double> steps = call.world.economy.Bets(player.Level());
    if (found != machines.end()) std::erase_if(steps, [&](double bet) { return bet < found->second.minBet || bet > found->second.maxBet; });
    double units = found == machines.end() ? 1 : found->second.units, last = player.hidden["bets"][std::to_string(game)].Number();
    bool stays = std::ranges::count(steps, last) > 0 && last * units <= player.Coins();
    return {{"bet_steps", FieldType<std::vector<double>>::Write(steps)}, {"default_bet", stays ? last : player.SuggestedBet(steps, units)}};
}

// The game says that a level is reached, and the experience tells whether that is true. If it asks for the level that the player has
// already, the answer was lost: it is given again, but nothing is paid twice.
Table LevelUp(Call& call)
{
    Account& player = *call.player;
    const Economy& economy = call.world.economy;
    int level = call["level"].Int();
    bool again = level > 1 && level == player.Level();
    if (!again && (level != player.Level() + 1 || level > economy.highestLevel || player.Experience() < economy.ExperienceAt(level)))
        return Refused("not there yet");
    double coins = economy.LevelUpBonus(level);
    Value prize{List{Coins(coins)}};
    if (!again) {
        player.SetLevel(level, economy);
        player.AddLoyalty(LoyaltyPerLevel, economy);
        player.login.Set("bonuses", List{Table{{"level_up_bonus", coins}}});
        Give(call.world, player, prize);
    }

    const Value &score = player.login["score"], &loyalty = player.login["loyalty"];
    Table reply{{"reward_items", prize}, {"user_max_bet", economy.HighestBet(level)},
        {"free_spin", Table{{"bet_pre", player.login["free_spin"]["bet_pre"].Number(economy.FreePlace(level))}}},
        {"default_bet", BetSteps(call, call["machineId"].Int())["default_bet"]}};
    for (const char* key :
        {"bonuses", "levelMultiplier", "levelMultiplierPuzzle", "chipsLevelMultiplier", "bet_steps", "double_xp_expired_time"})
        reply.Set(key, player.login[key]);
    for (const char* key : {"level", "xp", "all_xps", "this_level_xp", "next_level_xp"}) reply.Set(key, score[key]);
    for (const auto& [key, value] : *loyalty.AsTable()) reply.Set(key, value);
    return reply;
}

Table MachineSettings(Call& call) { return BetSteps(call, call["machineId"].Int()); }

}

void AddBonuses(Backend& backend)
{
    backend.ForPlayers("collect_bonus", CollectBonus);
    backend.ForPlayers("collect_purchased_wheel", PurchasedWheel);
    backend.ForPlayers("update_user_bonus/daily_bonus", DailyBonus);
    backend.ForPlayers("update_user_bonus/level_up", LevelUp);
    backend.ForPlayers("get_machine_settings", MachineSettings);
}

}
