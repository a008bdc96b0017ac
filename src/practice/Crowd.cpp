#include "practice/Crowd.h"
#include <algorithm>

namespace practice {

namespace {
constexpr double Mood = 0.25; // chance that somebody comes or leaves without a reason
}

Crowd::Crowd(const RoomHouse& house, wire::Room& room, int least, int most)
    : m_House(house), m_Room(room), m_Data(ReadData(house.world.files, "practice/crowd.json")), m_Least(least),
      m_Most(std::min(most, int(m_Data["people"].Size()))), m_Random(std::uint64_t(room.id))
{
    while (int(m_People.size()) < (m_Least + 2 * m_Most) / 3) Come();
}

void Crowd::Come()
{
    const Value& all = m_Data["people"];
    int place = int(m_Random.Below(std::int64_t(all.Size())));
    while (std::ranges::count(m_People, place, &Person::place)) place = (place + 1) % int(all.Size());
    Value person = all[place];
    wire::User& user = m_House.server.Invite(m_Room, "house " + std::to_string(place + 1),
        {{"name", person["name"]}, {"platform", "bot"}, {"platformId", std::to_string(place + 1)}, {"pic", person["pic"]}});
    m_People.push_back({user, person["speaks"].Text("en"), place});
}

void Crowd::Clear()
{
    for (; !m_People.empty(); m_People.pop_back()) m_House.server.Kick(m_People.back().user);
}

void Crowd::Change(int players)
{
    int wanted = std::clamp(m_Most - 2 * players, m_Least, m_Most), there = int(m_People.size());
    if (m_Random.Chance(Mood)) wanted += m_Random.Chance(0.5) ? 1 : -1;
    if (there < wanted && there < int(m_Data["people"].Size())) return Come();
    if (there <= std::max(wanted, 1)) return;
    auto person = Anybody();
    left(*person);
    wire::User& user = person->user;
    m_People.erase(person);
    m_House.server.Kick(user);
}

std::string Crowd::Remark(const Person& person, std::string_view occasion)
{
    const Value& words = m_Data["says"][occasion][person.speaks];
    if (!words.Size()) return {};
    std::string text = m_Random.Pick(*words.AsList()).Text();
    if (std::exchange(m_Last, text) == text) return {};
    m_House.server.Say(person.user, m_Room, text);
    return text;
}

void Crowd::Welcome(std::string_view name)
{
    if (m_People.empty()) return;
    const Person& person = *Anybody();
    const Value& words = m_Data["says"]["welcome"][person.speaks];
    if (words.Size()) m_House.server.Say(person.user, m_Room, m_Random.Pick(*words.AsList()).Text() + " " + std::string(name) + "!");
}

}
