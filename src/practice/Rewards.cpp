#include "practice/Rewards.h"
#include "practice/Contents.h"
#include <algorithm>
#include <set>

namespace practice {

namespace {

constexpr int RoundsForPiece = 40;

void AddFreeGames(Account& player, const char* key, int count)
{
    if (player.login[key]["count"].Int() <= 0) player.login.Set(key, Table{{"game_id", "-1"}, {"machine_type", 0}, {"multi", "1"}});
    Value grant = player.login[key];
    grant.Set("count", grant["count"].Int() + count);
}

Value OpenPuzzle(const World& world, Account& player) { return FindIn(Own(world, player, "puzzle"), "status", "current"); }

std::set<int> PiecesOf(const Value& puzzle)
{
    std::set<int> numbers;
    for (std::size_t i = 0; i < puzzle["puzzle_piece"].Size(); ++i) numbers.insert(puzzle["puzzle_piece"][i].Int());
    return numbers;
}

void AddPieces(const World& world, Account& player, const Value& pieces) // those that he doesn't have
{
    Value puzzle = OpenPuzzle(world, player);
    std::set<int> own = PiecesOf(puzzle);
    for (std::size_t i = 0; puzzle && i < pieces.Size(); ++i)
        if (own.insert(pieces[i].Int()).second) Value(puzzle["puzzle_piece"]).Add(pieces[i]);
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
        else if (type == "puzzle") AddPieces(world, player, data);
        else if (type == "loyalty") {
            player.AddLoyalty(data.Number(), world.economy);
            item.Set("data", player.login["loyalty"].Copy());
        } else if (type == "free_spin" || type == "free_card")
            AddFreeGames(player, type == "free_spin" ? "free_spin" : "free_card", data.Int());
        else if (type == "double_xp") {
            double end = std::max(world.now, player.login["double_xp_expired_time"].Number()) + data.Number();
            player.login.Set("double_xp_expired_time", std::int64_t(end));
            item.Set("double_xp_expired_time", std::int64_t(end));
        }
    }
    return told.IsList() ? told : Value(List());
}

bool Names(const Value& list, int number)
{
    return ("," + list.Text("-1") + ",").find("," + std::to_string(number) + ",") != std::string::npos;
}

Value Own(const World& world, Account& player, const char* key)
{
    if (!player.login.Has(key)) player.login.Set(key, world.everybody[key].Copy());
    return player.login[key];
}

bool IsWhole(const Value& puzzle) { return PiecesOf(puzzle).size() >= std::size_t(puzzle["pieces_number"].Int(1)); }

std::optional<RoundRewards::Way> WayToPiece(const World& world, Account& player)
{
    const Value lesson = FindIn(world.everybody["user_experience"]["setting"], "step_desc", "collect_system");
    Value puzzle = player.Level() < lesson["trigger_level"].Int() ? Value() : OpenPuzzle(world, player);
    if (!puzzle || IsWhole(puzzle)) return {};
    return RoundRewards::Way{player.hidden["rounds for a piece"].Int(), RoundsForPiece};
}

std::optional<int> CountForPiece(const World& world, Account& player)
{
    auto way = WayToPiece(world, player);
    if (!way) return {};
    player.hidden.Set("rounds for a piece", ++way->rounds % RoundsForPiece);
    if (way->rounds < RoundsForPiece) return {};
    const std::set<int> own = PiecesOf(OpenPuzzle(world, player));
    int piece = 1;
    while (own.contains(piece)) ++piece;
    AddPieces(world, player, List{piece});
    return piece;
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
