#include "practice/Rewards.h"
#include "practice/Contents.h"
#include <algorithm>

namespace practice {

namespace {

void AddFreeGames(Account& player, const char* key, int count)
{
    if (player.login[key]["count"].Int() <= 0) player.login.Set(key, Table{{"game_id", "-1"}, {"machine_type", 0}, {"multi", "1"}});
    Value grant = player.login[key];
    grant.Set("count", grant["count"].Int() + count);
}

void AddPieces(Account& player, const Value& pieces)
{
    Value puzzle = FindIn(player.login["puzzle"], "status", "current");
    for (std::size_t i = 0; puzzle && i < pieces.Size(); ++i) Value(puzzle["puzzle_piece"]).Add(pieces[i]);
}

}

Value Give(const World& world, Account& player, const Value& items)
{
    Value told = items.Copy();
    for (std::size_t i = 0; i < told.Size(); ++i) {
        Value item = told[i], data = item["data"];
        std::string_view type = item["type"].TextView();
        if (type == "coins") player.AddCoins(data.Number());
        else if (type == "chips") player.AddChips(data.Number());
        else if (type == "wheel" || type == "wheel_purchased") AddContent(player, "wheel_purchased", data);
        else if (type == "product") AddContent(player, "po", data);
        else if (type == "puzzle") AddPieces(player, data);
        else if (type == "loyalty") {
            player.AddLoyalty(data.Number(), world.economy);
            item.Set("data", player.login["loyalty"].Copy());
        }
        else if (type == "free_spin" || type == "free_card") AddFreeGames(player, type == "free_spin" ? "free_spin" : "free_card", data.Int());
        else if (type == "double_xp") {
            double end = std::max(world.now, player.login["double_xp_expired_time"].Number()) + data.Number();
            player.login.Set("double_xp_expired_time", std::int64_t(end));
            item.Set("double_xp_expired_time", std::int64_t(end));
        }
    }
    return told.IsList() ? told : Value(List());
}

double TurnWheel(World& world, Account& player, const Value& values)
{
    Value wanted = player.hidden["wheel"];
    player.hidden.AsTable()->Erase("wheel");
    return wanted ? wanted.Number() : world.random.Pick(*values.AsList()).Number();
}

Value ForLevel(const Value& items, double multiplier)
{
    Value told = items.Copy();
    for (std::size_t i = 0; i < told.Size(); ++i)
        if (Value item = told[i]; item["type"].TextView() == "coins") item.Set("data", std::round(item["data"].Number() * multiplier));
    return told.IsList() ? told : Value(List());
}

}
