#include "practice/World.h"
#include <algorithm>
#include <cmath>

// Records of clubs, prices and seasons, as players are told them.
namespace practice {

namespace {

template<class T> List Told(const std::vector<T>& records)
{
    List list;
    for (const T& record : records) list.push_back(WriteRecord(record));
    return list;
}

}

Table Clubs::Tell(const Club& club) const
{
    return {{"id", club.id}, {"name", club.name}, {"des", club.des}, {"level", club.level}, {"donation", club.donation},
        {"league_points", club.league_points}, {"symbol_id", club.symbol_id}, {"guard_days", club.guard_days}, {"type", club.type},
        {"owner_id", club.owner_id}, {"current_members", int(club.members.size())}, {"max_members", MostMembers(club)},
        {"category_id", club.category_id}, {"donation_base_coins", m_Rules.donationCoins}, {"max_donation", m_Rules.donationsADay},
        {"max_donation_times_24_hours", m_Rules.donationsADay}};
}

Table Clubs::Tell(const ClubMember& member)
{
    Table told = *WriteRecord(member).AsTable();
    told.Erase("speaks");
    return told;
}

Table Clubs::Tell(const ClubMessage& message, const Account& reader) const
{
    std::string me = std::to_string(reader.Id());
    Table told = *WriteRecord(message).AsTable();
    told.Set("already_collected_bonus_users", Value::ArrayOf(message.already_collected_bonus_users));
    told.Set("bonus_amount", int(m_World.economy.AtLevel(message.bonus_amount, reader.Level())));
    told.Set("is_confirm", message.is_confirm || std::ranges::count(message.already_collected_bonus_users, me) > 0);
    return told;
}

List Clubs::History(const Club& club, const Account& reader) const
{
    List told;
    for (const ClubMessage& message : club.messages)
        if (message.to_user_id.empty() || message.to_user_id == std::to_string(reader.Id())) told.push_back(Tell(message, reader));
    return told;
}

Table Clubs::Zone(const Account& reader) const
{
    return {{"club_level_setting", Told(m_Rules.levels)},
        {"create_club_coins_required", int(m_World.economy.AtLevel(m_Rules.createCoins, reader.Level()))},
        {"create_club_guard_days_collections", Value::ArrayOf(m_Rules.guardDays)},
        {"club_icon_price_setting", Told(m_Shop.PricesFor(reader, ClubShop::Icon))}, {"purchased_icons", ClubShop::PurchasedBy(reader)}};
}

Table Clubs::Season(const Account& reader)
{
    Club* own = Of(reader);
    int league = own ? own->category_id : m_Rules.leagues.front().id;
    List leagues, clubs, rewards;
    for (const ClubLeague& each : m_Rules.leagues) {
        std::size_t count = 0, people = 0;
        for (const Club* club : In(each.id)) {
            ++count;
            people += club->members.size();
        }
        leagues.push_back(Table{{"id", std::to_string(each.id)}, {"name", each.name}, {"reward_per", std::to_string(each.reward_per)},
            {"club_count", std::to_string(count)}, {"total_club_members", std::to_string(people)},
            {"current_category", each.id == league ? "1" : "0"}});
    }
    std::vector<Club*> race = In(league);
    for (std::size_t i = 0; i < race.size(); ++i) {
        Table told = Tell(*race[i]);
        told.Set("join_type", std::to_string(race[i]->type));
        told.Set("rank", int(i) + 1);
        told.Set("coming_soon_category_id", Coming(*race[i], int(i) + 1, int(race.size())));
        told.Set("current_club", race[i] == own ? "1" : "0");
        clubs.push_back(std::move(told));
    }
    for (const ClubRankReward& each : m_Rules.rewards) { // without an end the game shows "after the 6th"
        Table told{{"from_rank", std::to_string(each.to ? each.from : each.from - 1)},
            {"reward", std::to_string(std::int64_t(m_World.economy.AtLevel(each.coins, reader.Level())))}};
        if (each.to) told.Set("to_rank", std::to_string(each.to));
        rewards.push_back(std::move(told));
    }
    return {{"season_end_time", SeasonEnd()}, {"category_list", std::move(leagues)}, {"club_list", std::move(clubs)},
        {"rank_list", std::move(rewards)}};
}

std::string Clubs::SeasonEnd() const { return DateText(m_SeasonEnd); }
std::string Clubs::SeasonStart() const { return DateText(m_SeasonEnd - SecondsPerWeek); }
double Clubs::NextDay() const { return (std::floor(m_World.now / SecondsPerDay) + 1) * SecondsPerDay; }

std::vector<int> Clubs::EventGames(const Account& player) const
{
    std::vector<int> games;
    if (const Club* club = Of(player))
        for (const ClubEvent& event : club->events)
            if (event.current_league_points < event.target_league_points) games.push_back(event.game_id);
    return games;
}

}
