#include "practice/Daily25.h"
#include "practice/Rewards.h"
#include <cmath>

namespace practice {

namespace {

constexpr const char* Collected = "collected_daily_bonus_twenty_five";
constexpr const char* Days = "daily_bonus_twenty_five";
constexpr int VisitsWithCalendar = 5;
constexpr int SecondDaySpins = 10;

Value Wheel(const Value& all, double highestBet)
{
    List parts;
    for (std::size_t i = 0; i < all["wheel"].Size(); ++i) parts.push_back(std::int64_t(all["wheel"][i].Number() * highestBet));
    Table product{{"product_id", "daily_wheel"}, {"googlePlayID", "daily_wheel"}, {"hash", "daily_wheel"}, {"flag", "gift_free_wheel"},
        {"items", List{Table{{"type", "wheel"}, {"coins", std::move(parts)}}}}};
    return Table{{"type", "wheel"}, {"data", Table{{"wheel_id", "daily"}, {"product", std::move(product)}}}};
}

// Today's entry in the player's list of days.
Value Today(const Account& player)
{
    const Value& days = player.login[Days];
    for (std::size_t i = 0; i < days.Size(); ++i)
        if (days[i]["is_current_days"].TextView() == "1") return days[i];
    return {};
}

Table Collect(Call& call)
{
    Account& player = *call.player;
    Value today = Today(player);
    if (!today || player.login[Collected].Text() != "0") return Refused("had today");
    player.login.Set(Collected, "1");
    player.hidden.Set("days_collected", player.hidden["days_collected"].Int() + 1);

    // the reply tells the chips before the present, as the game adds the day's chips itself
    const double privilege = call.world.Privilege(player, "daily_bonus").Number(), chips = player.Chips();
    double won = 0; // by the wheel, which turns at once
    Value items = today["reward_items"];
    List given;
    for (std::size_t i = 0; i < items.Size(); ++i) {
        std::string_view type = items[i]["type"].TextView();
        if (type == "wheel") won = TurnWheel(call.world, player, items[i]["data"]["product"]["items"][0]["coins"]);
        else given.push_back(items[i]);
        if (type == "coins") player.AddCoins(std::floor(items[i]["data"].Number() * privilege));
    }
    Give(call.world, player, std::move(given));
    player.AddCoins(won);
    return {{"coins", player.Coins()}, {"chips", chips}, {"reward", Table{{"value", std::int64_t(won)}}}};
}

}

void ShowDay25(const World& world, Account& player, int day)
{
    Value all = ReadData(world.files, "practice/daily25.json"), coins = all["coins"], days{List{}};
    double bet = world.economy.HighestBet(player.Level());
    for (std::size_t i = 0; i < coins.Size(); ++i) {
        List items{Coins(coins[i].Number() * bet), Wheel(all, bet)};
        Value more = all["more"][std::to_string(i + 1)];
        for (std::size_t k = 0; k < more.Size(); ++k) items.push_back(more[k]);
        bool today = i == std::size_t(day - 1) % coins.Size();
        days.Add(Table{{"id", std::to_string(i + 1)}, {"day", std::to_string(i + 1)}, {"is_current_days", today ? "1" : "0"},
            {"reward_items", std::move(items)}});
    }
    player.hidden.Set("days_collected", day - 1);
    player.login.Set(Days, days);
    player.login.Set(Collected, "0");
    player.login.Set("collected_daily_bonus", 1);
}

void ShowDay5(Account& player, int day)
{
    player.login.Set("days_in_a_row", day);
    player.login.Set("collected_daily_bonus", 0);
    player.login.Set(Collected, "1");
}

void StartDailyGift(const World& world, Account& player, bool cameYesterday)
{
    int visits = player.hidden["visits"].Int() + 1;
    player.hidden.Set("visits", visits);
    ShowDay5(player, cameYesterday ? player.login["days_in_a_row"].Int() + 1 : 1);
    if (player.hidden.Has("guest")) { // new players are promised free spins for their second day
        player.login.Set("display_second_day_free_spin_reward", visits == 1 ? SecondDaySpins : 0);
        player.login.Set("second_day_free_spin_reward", visits == 2 ? SecondDaySpins : 0);
    }
    if (visits > VisitsWithCalendar) ShowDay25(world, player, player.hidden["days_collected"].Int() + 1);
}

void AddDaily25(Backend& backend) { backend.ForPlayers("collect_daily_bonus_twenty_five", Collect); }

}
