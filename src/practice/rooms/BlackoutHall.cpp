#include "practice/rooms/BlackoutHall.h"
#include "practice/rooms/BlackoutHistory.h"
#include "practice/rooms/Dealing.h"
#include "practice/rooms/LiveBingo.h"
#include <cmath>

namespace practice {

namespace {
constexpr const char* RaceZone = "BlackoutZone";
}

BlackoutHall::BlackoutHall(const RoomHouse& house)
    : SharedRoom(house, RaceZone, "Hall"), m_House(house), m_Rules(ReadRoom<BlackoutRules>(house.world, "blackout"))
{}

wire::User* BlackoutHall::UserOf(const Account& player) const
{
    for (wire::User* user : m_House.server.UsersNamed(std::to_string(player.Id())))
        if (m_House.server.ZoneOf(*user) == RaceZone) return user;
    return nullptr;
}

void BlackoutHall::TellCoins(const Account& player)
{
    if (wire::User* user = UserOf(player)) m_House.server.SetVariables(*user, {{"soft_money", player.Coins(), true}});
}

SharedRoom::Messages BlackoutHall::Greet(Account& player)
{
    List prices, awards;
    const double factor = m_Factors[player.Id()] = m_World.economy.HighestBet(player.Level());
    for (const auto& level : m_Rules.levels) {
        double price = std::floor(factor * level.price);
        prices.push_back(List{Value(Table{{"coinsType", 1}, {"cardPrice", price}})});
        awards.push_back(List{Value(Table{{"coinsType", 1}, {"award", std::floor(price * level.awards.front())},
            {"second", level.awards.size() > 1 ? std::floor(price * level.awards[1]) : 0}, {"seats", level.seats}})});
    }
    Table told{{"free_card", player.login["free_card"]["count"].Int()}, {"card_price_by_group", std::move(prices)},
        {"award_by_group", std::move(awards)}, {"past_joined_rooms", BlackoutHistory::Of(player)}};
    for (const BlackoutRace* race : m_Races)
        if (race->Has(player)) told.Set("last_joined_room_id", race->Room().name);
    return {{"afterJoinZone", std::move(told)}};
}

BlackoutRace& BlackoutHall::RaceFor(int level)
{
    BlackoutRace* free = nullptr;
    for (BlackoutRace* race : m_Races)
        if (race->HasSeat(level)) {
            if (race->IsOpening()) return *race;
            free = race;
        }
    if (free) return *free;
    auto race = std::make_unique<BlackoutRace>(m_House, m_Rules, RaceZone, "Race " + std::to_string(m_Races.size() + 1));
    race->Script(Table{{"speed", m_Speed}});
    m_Races.push_back(race.get());
    m_House.open(std::move(race));
    return *m_Races.back();
}

SharedRoom::Messages BlackoutHall::Reserve(Account& player, int level)
{
    wire::User* user = UserOf(player);
    auto account = m_World.accounts.Find(player.Id());
    Messages refused{{"preBuyCard", Table{{"result", false}, {"userId", std::to_string(player.Id())}}}};
    if (!user || !account || level < 0 || level >= int(m_Rules.levels.size())) return refused;
    BlackoutRace& race = RaceFor(level);
    const double factor = m_Factors[player.Id()];
    if (player.Coins() < race.Due(player, factor, level)) { // his game may not know that he has spent them elsewhere
        TellCoins(player);
        return refused;
    }
    race.Script(std::exchange(m_Script, Table()));
    return {{"preBuyCard", race.Sit(*user, std::move(account), factor, level)}};
}

SharedRoom::Messages BlackoutHall::AnswerZone(Account& player, const std::string& command, const Value& keys)
{
    if (command == "preBuyCard") return Reserve(player, keys["multiple"].Int(1) - 1);
    if (command != "collectAward") return {};
    bool paid = BlackoutHistory::Collect(player, keys["collect_id"].Text());
    if (paid) TellCoins(player);
    return {{command, Table{{"result", paid}, {"collect_id", keys["collect_id"]}}}};
}

void BlackoutHall::Script(const Value& told)
{
    if (told.Has("speed")) { // of all races
        m_Speed = told["speed"].Number(1);
        for (BlackoutRace* race : m_Races) race->Script(Table{{"speed", m_Speed}});
    }
    for (BlackoutRace* race : m_Races)
        if (race->IsOpening()) return race->Script(told);
    m_Script = Value(m_Script.AsTable()->With(*told.AsTable()));
}

}
