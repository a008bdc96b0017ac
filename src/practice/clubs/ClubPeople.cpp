#include "practice/clubs/ClubPeople.h"
#include "practice/World.h"
#include <algorithm>

namespace practice {

namespace {
constexpr std::int64_t FirstMember = 900000, FirstStranger = 800000; // their numbers, a range for each club
}

ClubPeople::ClubPeople(const World& world, Random& random)
    : m_World(world), m_Random(random), m_People(ReadData(world.files, "practice/crowd.json")["people"])
{}

ClubMember ClubPeople::Make(std::size_t place, std::int64_t number, int level) const
{
    const Value& person = m_People[place];
    ClubMember member(std::to_string(number));
    member.name = person["name"].Text();
    member.platform = "bot";
    member.platformId = std::to_string(place + 1);
    member.pic = person["pic"].Text();
    member.level = level;
    member.PriceDonations();
    member.soft_money = 100000;
    member.speaks = person["speaks"].Text("en");
    return member;
}

void ClubPeople::Fill(Club& club, int count, double donated, const Value& comments) const
{
    std::vector<int> games;
    for (const auto& [id, machine] : m_World.machines) games.push_back(id);
    count = std::min(count, int(m_People.Size()));
    double share = 0, points = double(club.league_points);
    for (int i = 0; i < count; ++i) share += 1.0 / (i + 2);
    for (int i = 0; i < count; ++i) {
        // steps of 5 reach everybody, as the number of people isn't a multiple of 5
        std::size_t place = std::size_t(club.id * 11 + i * 5) % m_People.Size();
        ClubMember member = Make(place, FirstMember + club.id * 100 + i, int(m_Random.Between(5, 60)));
        member.soft_money = m_Random.Between(20, 900) * 1000;
        double part = 1.0 / (i + 2) / share;
        member.donation = std::int64_t(donated * part);
        member.league_points = std::int64_t(points * part);
        for (int k = 1 + int(m_Random.Below(3)); k > 0 && !games.empty(); --k)
            if (int game = m_Random.Pick(games); !std::ranges::count(member.favorite_games, game)) member.favorite_games.push_back(game);
        const Value& words = comments[member.speaks];
        if (words.Size() && m_Random.Chance(0.7)) member.comment = m_Random.Pick(*words.AsList()).Text();
        club.members.push_back(std::move(member));
    }
    if (!club.members.empty()) club.owner_id = club.members.front().user_id;
    club.donation = std::int64_t(donated);
}

ClubMember ClubPeople::Stranger(const Club& club) const
{
    std::size_t place = std::size_t(m_Random.Below(std::int64_t(m_People.Size())));
    auto isHere = [&] {
        return std::ranges::any_of(
            club.members, [&](const ClubMember& member) { return member.name == m_People[place]["name"].TextView(); });
    };
    for (std::size_t i = 0; i < m_People.Size() && isHere(); ++i) place = (place + 1) % m_People.Size();
    std::int64_t number = FirstStranger + club.id * 1000 + std::int64_t(place);
    while (club.Find(std::to_string(number))) number += std::int64_t(m_People.Size());
    ClubMember stranger = Make(place, number, int(m_Random.Between(5, 40)));
    stranger.first_joined_time = DateText(m_World.now);
    return stranger;
}

}
