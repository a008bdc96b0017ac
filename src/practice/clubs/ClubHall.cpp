#include "practice/clubs/ClubHall.h"
#include "engine/Letters.h"

namespace practice {

namespace {
constexpr double ThinksFor = 5; // seconds until an owner of the house answers a request to join
}

ClubHall::ClubHall(const RoomHouse& house) : SharedRoom(house, ClubRoom::Zone, "Hall"), m_House(house)
{
    Clubs& clubs = m_World.clubs;
    for (auto& [id, club] : clubs) {
        Open(club);
        if (!club.IsOfTheHouse()) continue;
        for (const ClubMessage& message : club.messages) // requests that were open when the server ended
            if (message.content_type == ClubMessage::RequestJoinClub && !message.is_confirm)
                m_Asked.push_back({id, Value(message.from_user_id).Integer(), m_World.now + ThinksFor});
    }
    clubs.onPass = [this] { AnswerAsked(); };
    clubs.onMessage = [this](Club& club, const ClubMessage& message) {
        if (auto* room = RoomOf(club)) room->Show(club, message);
    };
    clubs.onNumbers = [this](Club& club) {
        if (auto* room = RoomOf(club)) room->Show(club);
    };
    clubs.onMember = [this](Club& club, const ClubMember& member) {
        if (auto* room = RoomOf(club)) room->Show(member);
    };
}

void ClubHall::Open(const Club& club)
{
    auto room = std::make_unique<ClubRoom>(m_House, club);
    m_Rooms[club.id] = room.get();
    m_House.open(std::move(room));
}

ClubRoom* ClubHall::RoomOf(const Club& club)
{
    auto room = m_Rooms.find(club.id);
    return room == m_Rooms.end() ? nullptr : room->second;
}

SharedRoom::Messages ClubHall::Greet(Account& player)
{
    Table keys = m_World.clubs.Zone(player);
    if (Club* club = m_World.clubs.Of(player)) keys.Set("roomName", club->Room());
    return {{"onJoinZone", std::move(keys)}};
}

List ClubHall::Told(const std::vector<Club*>& clubs) const
{
    List told;
    for (const Club* club : clubs) told.push_back(m_World.clubs.Tell(*club));
    return told;
}

SharedRoom::Messages ClubHall::AnswerZone(Account& player, const std::string& command, const Value& keys)
{
    Clubs& clubs = m_World.clubs;
    Club* meant = clubs.Find(keys["club_id"].Integer());
    if (command == "get_club_list") return {{command, Table{{"club_list", Told(clubs.All())}}}};
    if (command == "search_club") {
        std::vector<Club*> found = clubs.All();
        std::string wanted = LowerCase(keys["name"].Text());
        std::erase_if(found, [&](const Club* club) { return LowerCase(club->name).find(wanted) == std::string::npos; });
        return {{command, Table{{"club_list", Told(found)}}}};
    }
    if (command == "get_member_list") {
        List members;
        if (meant)
            for (const ClubMember& member : meant->members) members.push_back(Clubs::Tell(member));
        Table told{{"members", std::move(members)}};
        if (meant) told.Set("club", clubs.Tell(*meant));
        return {{command, std::move(told)}};
    }
    if (command == "create_vip_club") {
        Club* made = nullptr;
        std::string why = clubs.Create(player, keys, made);
        if (!made) return {{command, Table{{"res", false}, {"message", why}}}};
        Open(*made);
        return {{command, Table{{"res", true}, {"roomName", made->Room()}, {"balance", std::int64_t(player.Coins())}}}};
    }
    if (command == "purchase_icon") return {{command, clubs.Sell(player, keys)}};
    if (command == "direct_join_club") return Join(player, meant, keys["club_id"]);
    if (command == "request_join_club") return Ask(player, meant, keys["club_id"]);
    return {};
}

SharedRoom::Messages ClubHall::Join(Account& player, Club* club, const Value& id)
{
    std::string why = m_World.clubs.WhyNotJoin(club, player);
    if (why.empty() && club->type != Club::Open) why = "clubOnRequest";
    if (!why.empty()) return {{"direct_join_club", Table{{"result", false}, {"club_id", id}, {"message", why}}}};
    const ClubMember& member = m_World.clubs.Enter(*club, m_World.clubs.Member(player));
    Table told{{"result", true}, {"club_id", id}, {"requested_member", Clubs::Tell(member)}, {"roomName", club->Room()}};
    RoomOf(*club)->Say("direct_join_club", told);
    return {{"direct_join_club", std::move(told)}};
}

SharedRoom::Messages ClubHall::Ask(Account& player, Club* club, const Value& id)
{
    std::string why = m_World.clubs.WhyNotJoin(club, player);
    if (why.empty()) why = m_World.clubs.Ask(*club, m_World.clubs.Member(player));
    Table told{{"result", why.empty()}, {"club_id", id}};
    if (!why.empty()) return {{"request_join_club", told.With({{"message", why}})}};
    if (club->IsOfTheHouse()) m_Asked.push_back({club->id, player.Id(), m_World.now + ThinksFor});
    return {{"request_join_club", std::move(told)}};
}

void ClubHall::AnswerAsked()
{
    std::erase_if(m_Asked, [this](const Asked& each) {
        if (m_World.now < each.decided) return false;
        Decide(each.club, each.player);
        return true;
    });
}

void ClubHall::Decide(std::int64_t id, std::int64_t player)
{
    Club* club = m_World.clubs.Find(id);
    auto account = m_World.accounts.Find(player);
    if (!club || !account) return;
    ClubMember who = m_World.clubs.Member(*account);
    std::string why = m_World.clubs.Decide(*club, who.user_id, true, who);
    if (why.empty())
        RoomOf(*club)->Say(
            "agree_request", Table{{"result", true}, {"request_user_id", who.user_id}, {"requested_member", Clubs::Tell(who)}});
    RoomOf(*club)->Inform(who.user_id, why);
}

}
