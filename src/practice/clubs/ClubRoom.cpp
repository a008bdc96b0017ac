#include "practice/clubs/ClubRoom.h"
#include "engine/Json.h"
#include <algorithm>

namespace practice {

namespace {

constexpr const char* EmotionMark = "[@#Emotion]";
constexpr double Friendly = 0.5; // how often a player is answered
constexpr int MostInTheRoom = 100;

Value Progress(const Club& club)
{
    List points;
    for (const ClubEvent& event : club.events)
        points.push_back(Table{{"id", event.id}, {"current_league_points", event.current_league_points}});
    return points;
}

Value Events(const Club& club)
{
    List events;
    for (const ClubEvent& event : club.events) events.push_back(WriteRecord(event));
    return events;
}

std::vector<wire::Variable> Figures(const ClubMember& member, double nextDay)
{
    return {{"soft_money", double(member.soft_money)}, {"donation", double(member.donation)}, {"today_donation", member.today_donation},
        {"league_points", double(member.league_points)}, {"next_donation_time", DateText(nextDay)}};
}

std::string EmotionText(int id) { return WriteJson(Table{{"id", std::to_string(id)}, {"key", EmotionMark}}); }

Table Result(std::string_view why, Table more = {})
{
    more.Set("result", why.empty());
    if (!why.empty()) more.Set("message", why);
    return more;
}

}

ClubRoom::ClubRoom(const RoomHouse& house, const Club& club)
    : SharedRoom(house, Zone, club.Room(), MostInTheRoom), m_House(house), m_Id(club.id),
      m_Voices(house, *house.server.FindRoom(Zone, club.Room()), 0, 0), m_Random(std::uint64_t(club.id))
{
    for (const ClubMember& member : club.members)
        if (member.IsOfTheHouse() && m_Random.Chance(0.4)) Visit(member, true);
    After(4, [this] { Live(); });
}

std::optional<std::string> ClubRoom::WhyClosed(const Account& player) const
{
    const Club* club = Get();
    return club && club->Find(std::to_string(player.Id())) ? std::nullopt : std::optional<std::string>("clubNotExist");
}

// Variables, which everybody in the room knows

void ClubRoom::Show(const Club& club)
{
    if (Guests().empty()) return;
    Set({{"name", club.name}, {"describe", club.des}, {"level", club.level}, {"donation", double(club.donation)},
        {"league_points", double(club.league_points)}, {"owner_Id", club.owner_id}, {"join_type", club.type},
        {"donation_base_coins", m_World.clubs.Rules().donationCoins}, {"max_donation", m_World.clubs.Rules().donationsADay},
        {"max_donation_times_24_hours", m_World.clubs.Rules().donationsADay}, {"current_members", int(club.members.size())},
        {"max_members", m_World.clubs.MostMembers(club)}, {"guard_days", club.guard_days}, {"symbol_id", club.symbol_id},
        {"category_id", club.category_id}, {"event_list", Events(club)}, {"event_league_points", Progress(club)},
        {"coins_to_points_rate", m_World.economy.HighestBet(1)}}); // for level 1
}

void ClubRoom::Show(const ClubMember& member)
{
    if (Guests().empty()) return;
    auto figures = Figures(member, m_World.clubs.NextDay());
    if (auto here = m_Here.find(member.user_id); here != m_Here.end()) m_House.server.SetVariables(*here->second, figures);
    for (auto& [id, guest] : Guests()) {
        if (guest.user.name != member.user_id) continue;
        ClubMember now = member;
        m_World.clubs.Renew(now, *guest.account); // his coins may have changed at a machine
        Set(guest, Figures(now, m_World.clubs.NextDay()));
    }
}

void ClubRoom::Show(const Club& club, const ClubMessage& message)
{
    if (message.content_type == ClubMessage::Normal) return; // these are sent as they happen
    const ClubMember* member = club.Find(message.from_user_id);
    auto stranger = m_Strangers.find(message.from_user_id);
    auto player = m_World.accounts.Find(Value(message.from_user_id).Integer());
    for (auto& [id, guest] : Guests()) {
        if (!message.to_user_id.empty() && message.to_user_id != guest.user.name) continue;
        Table keys{{"timely_messages", List{m_World.clubs.Tell(message, *guest.account)}}};
        if (message.content_type == ClubMessage::RequestJoinClub && !member) {
            if (stranger != m_Strangers.end()) keys.Set("requested_member", Clubs::Tell(stranger->second));
            else if (player) keys.Set("requested_member", Clubs::Tell(m_World.clubs.Member(*player)));
        }
        Tell(guest, "timely_messages", keys);
    }
}

void ClubRoom::SendAway(const std::string& user)
{
    if (auto here = m_Here.extract(user)) return m_House.server.Kick(*here.mapped());
    After(0, [this, user] { // after the message that says why
        for (wire::User* each : m_House.server.UsersNamed(user))
            if (Room().Find(each->id)) m_House.server.Leave(*each, *m_House.server.FindRoom(Zone, Room().name));
    });
}

// Players

void ClubRoom::Joined(Guest& guest)
{
    Club* club = Get();
    ClubMember* me = club ? club->Find(guest.user.name) : nullptr;
    if (!me) return;
    Clubs& clubs = m_World.clubs;
    clubs.Renew(*me, *guest.account);
    auto variables = Figures(*me, clubs.NextDay());
    variables.push_back({"multiplier", me->multiplier});
    Set(guest, variables);
    Show(*club);
    List members, prices;
    for (const ClubMember& member : club->members) members.push_back(Clubs::Tell(member));
    for (const ClubPrice& price : clubs.Shop().PricesFor(*guest.account, ClubShop::Emotion)) prices.push_back(WriteRecord(price));
    Tell(guest, "on_user_join_club",
        Table{{"club_id", m_Id}, {"club_members", std::move(members)},
            {"level_coins_multi", m_World.economy.Multiplier(guest.account->Level())}, {"smile_icon_price_setting", std::move(prices)},
            {"purchased_icons", ClubShop::PurchasedBy(*guest.account)}, {"messages", clubs.History(*club, *guest.account)}});
}

SharedRoom::Messages ClubRoom::Answer(Guest& guest, const std::string& command, const Value& keys)
{
    Club* club = Get();
    ClubMember* me = club ? club->Find(guest.user.name) : nullptr;
    if (!me) return {Refusal("clubNotExist")};
    Clubs& clubs = m_World.clubs;
    bool isOwner = club->owner_id == me->user_id;

    if (command == "donation") {
        std::string why = clubs.Donate(*club, *me, keys["donation"].Int());
        return {{command, Result(why, {{"balance", guest.account->Coins()}})}};
    }
    if (command == "purchase_icon") return {{command, clubs.Sell(*guest.account, keys)}};
    if (command == "comment") {
        std::string text = keys["comment"].Text();
        SharedRoom::Says(guest, text); // cuts it like a chat line
        me->comment = text;
        Tell(command, Table{{"result", true}, {"userId", me->user_id}, {"comment", text}});
        return {};
    }
    if (command == "exit_club") {
        if (isOwner && club->members.size() > 1) return {{command, Result("clubOwnerStays", {{"exited_player_id", me->user_id}})}};
        std::string gone = me->user_id;
        clubs.Leave(*club, gone, false);
        Tell(command, Table{{"result", true}, {"exited_player_id", gone}});
        SendAway(gone);
        return {};
    }
    if (command == "update_club_info") {
        std::string why = clubs.Change(*club, *guest.account, keys);
        return {{command, Result(why)}};
    }
    if (command == "admin_kick_member") {
        std::string gone = keys["kicked_player_id"].Text();
        std::string why = !isOwner ? "clubOnlyTheOwner" : gone == me->user_id || !club->Find(gone) ? "clubNotExist" : "";
        if (!why.empty()) return {{command, Result(why, {{"kicked_player_id", gone}})}};
        clubs.Leave(*club, gone, true);
        Tell(command, Table{{"result", true}, {"kicked_player_id", gone}});
        SendAway(gone);
        return {};
    }
    if (command == "agree_request")
        return isOwner ? Decide(*club, keys)
                       : Messages{{command, Result("clubOnlyTheOwner", {{"request_user_id", keys["request_user_id"]}})}};
    return {};
}

SharedRoom::Messages ClubRoom::Decide(Club& club, const Value& keys)
{
    std::string user = keys["request_user_id"].Text();
    auto player = m_World.accounts.Find(Value(user).Integer());
    auto stranger = m_Strangers.find(user);
    ClubMember who = stranger != m_Strangers.end() ? stranger->second
        : player                                   ? m_World.clubs.Member(*player)
                                                   : ClubMember{.user_id = user};
    std::string why = m_World.clubs.Decide(club, user, keys["is_agree"].Bool(), who);
    Table told = Result(why, {{"request_user_id", user}});
    if (why.empty()) told.Set("requested_member", Clubs::Tell(who));
    if (why != "clubFull") {
        for (wire::User* each : m_House.server.UsersNamed(user))
            if (m_House.server.ZoneOf(*each) == Zone)
                m_House.server.Send(*each, "notice_request_user", Result(why, {{"roomName", club.Room()}}));
        m_Strangers.erase(user);
    }
    if (!why.empty()) return {{"agree_request", std::move(told)}};
    if (who.IsOfTheHouse()) Visit(who, true);
    Tell("agree_request", told);
    return {};
}

// An emotion is sent as a record. It is reduced to a short text, if the member may use this emotion.
bool ClubRoom::Says(Guest& guest, std::string& text)
{
    Club* club = Get();
    const ClubMember* me = club ? club->Find(guest.user.name) : nullptr;
    if (!me) return false;
    if (text.find(EmotionMark) != text.npos) {
        int id = ReadJson(text).value_or(Value())["id"].Int();
        if (!m_World.clubs.Shop().MayUse(*guest.account, ClubShop::Emotion, id)) return false;
        text = EmotionText(id);
    } else if (!SharedRoom::Says(guest, text)) return false;
    Keep(*me, text);
    if (m_Random.Chance(Friendly))
        After(m_Random.Between(2.f, 5.f), [this] {
            if (const ClubMember* friendly = Anybody(true)) Remark(*friendly, "answer");
        });
    return true;
}

// Keeps the line, so that members who come later can read it.
void ClubRoom::Keep(const ClubMember& member, std::string line)
{
    if (Club* club = Get())
        m_World.clubs.Post(*club,
            {.content_type = ClubMessage::Normal,
                .from_user_id = member.user_id,
                .from_user_name = member.name,
                .message = std::move(line)});
}

// Members played by the server

ClubMember* ClubRoom::Anybody(bool online)
{
    std::vector<ClubMember*> some;
    if (Club* club = Get())
        for (ClubMember& member : club->members)
            if (member.IsOfTheHouse() && m_Here.contains(member.user_id) == online) some.push_back(&member);
    return some.empty() ? nullptr : m_Random.Pick(some);
}

void ClubRoom::Visit(const ClubMember& member, bool comes)
{
    if (m_Here.contains(member.user_id) == comes) return;
    if (!comes) {
        wire::User* user = m_Here.extract(member.user_id).mapped();
        return m_House.server.Kick(*user);
    }
    auto variables = Figures(member, m_World.clubs.NextDay());
    variables.insert(
        variables.end(), {{"name", member.name}, {"platform", member.platform}, {"platformId", member.platformId}, {"pic", member.pic}});
    m_Here[member.user_id] = &m_House.server.Invite(*m_House.server.FindRoom(Zone, Room().name), member.user_id, variables);
}

void ClubRoom::Remark(const ClubMember& member, std::string_view occasion)
{
    auto here = m_Here.find(member.user_id);
    std::string said = here == m_Here.end() ? "" : m_Voices.Remark({*here->second, member.speaks, 0}, occasion);
    if (!said.empty()) Keep(member, std::move(said));
}

void ClubRoom::Emote(const ClubMember& member)
{
    std::vector<int> free;
    for (const ClubPrice& emotion : m_World.clubs.Rules().emotions)
        if (emotion.price_coins <= 0 && emotion.price_dinero <= 0) free.push_back(emotion.icon_id);
    auto here = m_Here.find(member.user_id);
    if (free.empty() || here == m_Here.end()) return;
    std::string text = EmotionText(m_Random.Pick(free));
    m_House.server.Say(*here->second, Room(), text);
    Keep(member, std::move(text));
}

void ClubRoom::Ask()
{
    Club* club = Get();
    if (!club || int(club->members.size()) >= m_World.clubs.MostMembers(*club)) return;
    ClubMember who = m_World.clubs.People().Stranger(*club);
    if (club->type == 2) {
        m_Strangers[who.user_id] = who;
        m_World.clubs.Ask(*club, who);
        return;
    }
    m_World.clubs.Enter(*club, who);
    Visit(who, true);
    Tell(
        "direct_join_club", Table{{"result", true}, {"club_id", m_Id}, {"requested_member", Clubs::Tell(who)}, {"roomName", club->Room()}});
}

void ClubRoom::Live()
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
            m_World.clubs.Post(*club, m_Random.Chance(0.5) ? ClubMessage::WonJackpot : ClubMessage::FinishedDailyMission, *member, 9);
    }
}

// Scripts

void ClubRoom::Script(const Value& told)
{
    Club* club = Get();
    if (!club) return;
    Clubs& clubs = m_World.clubs;
    if (told.Has("speed")) SetSpeed(told["speed"].Number(1));
    ClubMember* member = Anybody(true);
    if (!member) member = Anybody(false);
    if (!member && !club->members.empty()) member = &club->members.front();
    if (int type = told["post"].Int()) {
        ClubMessage message{
            .content_type = type, .from_user_id = member->user_id, .from_user_name = member->name, .bonus_amount = told["bonus"].Int()};
        if (!club->events.empty()) message.game_id = std::to_string(club->events.front().game_id);
        message.goal_number = message.member_rank = message.club_rank = "2";
        message.donate_times = "5";
        message.level = std::to_string(club->level);
        message.max_members = std::to_string(clubs.MostMembers(*club));
        message.message_template_id = told["template"].Int();
        message.original_category_id = club->category_id;
        message.message = told["text"].Text();
        clubs.Post(*club, std::move(message));
    }
    std::string_view end = told["end"].TextView();
    if (end == "event") clubs.EndEvents();
    if (end == "day") clubs.EndDay();
    if (end == "season") clubs.EndSeason();
    if (told.Has("ask")) Ask();
    if (told.Has("say") && member) {
        Visit(*member, true);
        m_House.server.Say(*m_Here[member->user_id], Room(), told["say"].Text());
        Keep(*member, told["say"].Text());
    }
    if (told.Has("donate") && member) clubs.Donate(*club, *member, told["donate"].Int());
    if (told.Has("play") && member)
        clubs.Play(*club, *member, told["game"].Int(club->events.empty() ? 0 : club->events.front().game_id), told["play"].Number());
    if (std::string gone = told["remove"].Text(); club->Find(gone)) {
        clubs.Leave(*club, gone, true);
        Tell("admin_kick_member", Table{{"result", true}, {"kicked_player_id", gone}});
        SendAway(gone);
    }
}

}
