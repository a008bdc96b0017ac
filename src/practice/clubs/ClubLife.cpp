#include "practice/clubs/ClubLife.h"
#include "engine/Json.h"

namespace practice {

namespace {
constexpr double Friendly = 0.5; // how often a player is answered
constexpr int MostInTheRoom = 100;
}

ClubLife::ClubLife(const RoomHouse& house, const Club& club)
    : SharedRoom(house, Zone, club.Room(), MostInTheRoom), m_House(house), m_Id(club.id),
      m_Voices(house, *house.server.FindRoom(Zone, club.Room()), 0, 0), m_Random(std::uint64_t(club.id))
{
    for (const ClubMember& member : club.members)
        if (member.IsOfTheHouse() && m_Random.Chance(0.4)) Visit(member, true);
    After(4, [this] { Live(); });
}

std::vector<wire::Variable> ClubLife::Figures(const ClubMember& member, double nextDay)
{
    return {{"soft_money", double(member.soft_money)}, {"donation", double(member.donation)}, {"today_donation", member.today_donation},
        {"league_points", double(member.league_points)}, {"next_donation_time", DateText(nextDay)}};
}

std::string ClubLife::EmotionText(int id) { return WriteJson(Table{{"id", std::to_string(id)}, {"key", EmotionMark}}); }

wire::User* ClubLife::Here(const ClubMember& member) const
{
    auto here = m_Here.find(member.user_id);
    return here == m_Here.end() ? nullptr : here->second;
}

bool ClubLife::Leaves(const std::string& user)
{
    auto here = m_Here.extract(user);
    if (here) m_House.server.Kick(*here.mapped());
    return bool(here);
}

ClubMember* ClubLife::Anybody(bool online)
{
    std::vector<ClubMember*> some;
    if (Club* club = Get())
        for (ClubMember& member : club->members)
            if (member.IsOfTheHouse() && m_Here.contains(member.user_id) == online) some.push_back(&member);
    return some.empty() ? nullptr : m_Random.Pick(some);
}

void ClubLife::Visit(const ClubMember& member, bool comes)
{
    if (m_Here.contains(member.user_id) == comes) return;
    if (!comes) {
        Leaves(member.user_id);
        return;
    }
    auto variables = Figures(member, m_World.clubs.NextDay());
    variables.insert(
        variables.end(), {{"name", member.name}, {"platform", member.platform}, {"platformId", member.platformId}, {"pic", member.pic}});
    m_Here[member.user_id] = &m_House.server.Invite(*m_House.server.FindRoom(Zone, Room().name), member.user_id, variables);
}

void ClubLife::Remark(const ClubMember& member, std::string_view occasion)
{
    wire::User* here = Here(member);
    std::string said = here ? m_Voices.Remark({*here, member.speaks, 0}, occasion) : "";
    if (!said.empty()) Keep(member, std::move(said));
}

void ClubLife::Emote(const ClubMember& member)
{
    std::vector<int> free;
    for (const ClubPrice& emotion : m_World.clubs.Rules().emotions)
        if (emotion.price_coins <= 0 && emotion.price_dinero <= 0) free.push_back(emotion.icon_id);
    wire::User* here = Here(member);
    if (free.empty() || !here) return;
    std::string text = EmotionText(m_Random.Pick(free));
    m_House.server.Say(*here, Room(), text);
    Keep(member, std::move(text));
}

void ClubLife::Ask()
{
    Club* club = Get();
    if (!club || int(club->members.size()) >= m_World.clubs.MostMembers(*club)) return;
    ClubMember who = m_World.clubs.People().Stranger(*club);
    if (club->type == Club::OnRequest) {
        m_Strangers[who.user_id] = who;
        m_World.clubs.Ask(*club, who);
        return;
    }
    m_World.clubs.Enter(*club, who);
    Visit(who, true);
    Tell(
        "direct_join_club", Table{{"result", true}, {"club_id", m_Id}, {"requested_member", Clubs::Tell(who)}, {"roomName", club->Room()}});
}

void ClubLife::Live()
{
    After(m_Random.Between(5.f, 14.f), [this] { Live(); });
    Club* club = Get();
    if (!club) return;
    ClubMember* member = Anybody(true);
    double what = m_Random.Unit();
    if (!club->IsOfTheHouse() && m_Random.Chance(0.2)) return Ask();
    if (!member || what < 0.15) {
        if (ClubMember* other = Anybody(!member || m_Random.Chance(0.5))) Visit(*other, !m_Here.contains(other->user_id));
    } else if (what < 0.6) {
        if (m_Random.Chance(0.2)) Emote(*member);
        else Remark(*member, "club");
    } else if (what < 0.75) {
        if (m_World.clubs.Donate(*club, *member, 1).empty() && m_Random.Chance(0.3)) Remark(*member, "start");
    } else {
        int game = club->events.empty() || m_Random.Chance(0.4) ? 0 : m_Random.Pick(club->events).game_id;
        m_World.clubs.Play(*club, *member, game, double(m_Random.Between(10, 120)));
        if (m_Random.Chance(0.3)) Remark(*member, "won");
        if (m_Random.Chance(0.06))
            m_World.clubs.Post(
                *club, m_Random.Chance(0.5) ? ClubMessage::WonJackpot : ClubMessage::FinishedDailyMission, *member, Clubs::Gift);
    }
}

void ClubLife::SometimesAnswer()
{
    if (!m_Random.Chance(Friendly)) return;
    After(m_Random.Between(2.f, 5.f), [this] {
        if (const ClubMember* friendly = Anybody(true)) Remark(*friendly, "answer");
    });
}

void ClubLife::Keep(const ClubMember& member, std::string line)
{
    if (Club* club = Get())
        m_World.clubs.Post(*club,
            {.content_type = ClubMessage::Normal,
                .from_user_id = member.user_id,
                .from_user_name = member.name,
                .message = std::move(line)});
}

}
