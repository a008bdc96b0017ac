#include "engine/Date.h"
#include "practice/Missions.h"
#include "practice/World.h"
#include <algorithm>
#include <array>
#include <cmath>

// Everything that happens to clubs with time: events, days, seasons, and the play of members of the house.
namespace practice {

namespace {

constexpr double PassEvery = 30;    // seconds
constexpr double PointsAnHour = 12; // what a member of the house wins on average, at level 30
constexpr std::size_t EventsAtOnce = 3;
constexpr int Climbing = 2;                              // clubs of a league that rise, and as many that fall
constexpr int Promoted = 10, Stays = 11, Relegated = 12; // values of message_template_id

}

void Clubs::Begin()
{
    m_SeasonEnd = WeekEnd(m_World.now);
    m_Day = std::floor(m_World.now / SecondsPerDay);
    m_Passed = m_World.now;
    for (auto& [id, club] : m_All) {
        for (ClubMember& member : club.members)
            if (member.first_joined_time.empty())
                member.first_joined_time = DateText(m_World.now - double(m_Random.Between(1, 90)) * SecondsPerDay);
        Remember(club);
    }
    EndEvents();
}

void Clubs::Remember(Club& club)
{
    Value says = ReadData(m_World.files, "practice/crowd.json")["says"];
    constexpr std::array Occasions{"club", "start", "won", "lost", "club"};
    constexpr std::array News{ClubMessage::WonJackpot, ClubMessage::FinishedDailyMission, ClubMessage::FirstJoinClub};
    for (int i = 0; i < 24 && !club.members.empty(); ++i) {
        const ClubMember& member = m_Random.Pick(club.members);
        const Value& words = says[m_Random.Pick(Occasions)][member.speaks];
        if (i % 8 == 5) Post(club, m_Random.Pick(News), member);
        else if (words.Size())
            Post(club,
                {.content_type = ClubMessage::Normal,
                    .from_user_id = member.user_id,
                    .from_user_name = member.name,
                    .message = m_Random.Pick(*words.AsList()).Text()});
    }
}

void Clubs::Pass()
{
    if (!m_SeasonEnd) Begin();
    onPass();
    if (std::abs(m_World.now - m_Passed) < PassEvery) return;
    double hours = std::clamp(m_World.now - m_Passed, 0.0, SecondsPerWeek) / 3600;
    m_Passed = m_World.now;
    m_Changed = true;
    if (m_World.now >= m_SeasonEnd) EndSeason();
    if (std::floor(m_World.now / SecondsPerDay) != m_Day) EndDay();
    for (auto& [id, club] : m_All) {
        std::int64_t before = club.league_points;
        for (ClubMember& member : club.members) { // members of the house also play while no player is in the room
            if (!member.IsOfTheHouse()) continue;
            auto points = std::int64_t(hours * PointsAnHour * member.level / 30 * 2 * m_Random.Unit() + m_Random.Unit());
            member.league_points += points;
            club.league_points += points;
        }
        const auto over =
            std::erase_if(club.events, [&](const ClubEvent& event) { return ReadDate(event.end_time).value_or(0) <= m_World.now; });
        AddEvents(club);
        if (over || club.league_points != before) onNumbers(club);
    }
}

void Clubs::AddEvents(Club& club)
{
    while (club.events.size() < EventsAtOnce) {
        auto kind = club.events.size() % 2 == 0 ? Machine::Bingo : Machine::Slots;
        std::vector<int> games;
        for (const auto& [id, machine] : m_World.machines)
            if (machine.kind == kind && std::ranges::none_of(club.events, [&](const ClubEvent& event) { return event.game_id == id; }))
                games.push_back(id);
        if (games.empty()) return;
        double hours = m_Rules.eventHours * double(club.events.size() + 1); // events of a club don't all end at once
        club.events.push_back({.id = ++m_LastEvent,
            .game_id = m_Random.Pick(games),
            .target_league_points = m_Rules.goals.back().value,
            .start_time = DateText(m_World.now),
            .end_time = DateText(m_World.now + hours * 3600),
            .is_active = true,
            .goals = m_Rules.goals});
        m_Changed = true;
    }
}

void Clubs::EndEvents()
{
    for (auto& [id, club] : m_All) {
        club.events.clear();
        AddEvents(club);
        onNumbers(club);
    }
}

void Clubs::EndDay()
{
    m_Day = std::floor(m_World.now / SecondsPerDay);
    for (auto& [id, club] : m_All)
        for (ClubMember& member : club.members) {
            if (member.IsOfTheHouse()) member.soft_money += std::int64_t(member.multiplier * m_Rules.donationCoins) * m_Rules.donationsADay;
            if (std::exchange(member.today_donation, 0)) onMember(club, member);
        }
    m_Changed = true;
}

int Clubs::Coming(const Club& club, int rank, int count) const
{
    const auto& leagues = m_Rules.leagues;
    auto league = std::ranges::find(leagues, club.category_id, &ClubLeague::id);
    if (league == leagues.end()) return leagues.front().id;
    bool few = count < 2 * Climbing; // one club rises, and none falls
    if (rank <= (few ? 1 : Climbing) && std::next(league) != leagues.end()) return std::next(league)->id;
    return !few && rank > count - Climbing && league != leagues.begin() ? std::prev(league)->id : league->id;
}

double Clubs::RewardFor(int rank) const
{
    for (const ClubRankReward& each : m_Rules.rewards)
        if (rank >= each.from && (!each.to || rank <= each.to)) return each.coins;
    return 0;
}

void Clubs::EndSeason()
{
    struct Result {
        Club* club;
        int rank, league;
    };
    std::vector<Result> results;
    for (const ClubLeague& league : m_Rules.leagues) {
        std::vector<Club*> race = In(league.id);
        for (std::size_t i = 0; i < race.size(); ++i)
            results.push_back({race[i], int(i) + 1, Coming(*race[i], int(i) + 1, int(race.size()))});
    }
    for (const Result& result : results) {
        Club& club = *result.club;
        std::ranges::sort(
            club.members, {}, [](const ClubMember& member) { return std::pair(-member.league_points, std::string_view(member.user_id)); });
        for (std::size_t i = 0; i < club.members.size(); ++i) // each player gets a message of his own with his reward
            if (!club.members[i].IsOfTheHouse())
                Post(club,
                    {.content_type = ClubMessage::SeasonEnded,
                        .to_user_id = club.members[i].user_id,
                        .bonus_amount = int(RewardFor(result.rank)),
                        .member_rank = std::to_string(i + 1),
                        .club_rank = std::to_string(result.rank),
                        .original_category_id = club.category_id});
        Post(club,
            {.content_type = ClubMessage::ClubCategoryChanged,
                .club_rank = std::to_string(result.rank),
                .club_category = std::to_string(result.league),
                .message_template_id = result.league > club.category_id ? Promoted
                    : result.league < club.category_id                  ? Relegated
                                                                        : Stays,
                .original_category_id = result.league});
        club.category_id = result.league;
        club.league_points = 0;
        for (ClubMember& member : club.members) {
            member.league_points = 0;
            onMember(club, member);
        }
        onNumbers(club);
    }
    m_SeasonEnd = WeekEnd(std::max(m_World.now, m_SeasonEnd));
    m_Changed = true;
}

}
