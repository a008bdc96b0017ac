#include "practice/clubs/ClubRoom.h"
#include "engine/Json.h"
#include <algorithm>

namespace practice {

namespace {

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

Table Result(std::string_view why, Table more = {})
{
    more.Set("result", why.empty());
    if (!why.empty()) more.Set("message", why);
    return more;
}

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
    if (wire::User* here = Here(member)) m_House.server.SetVariables(*here, figures);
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
    if (Leaves(user)) return;
    After(0, [this, user] {                     // after the message that says why
        if (Get() && Get()->Find(user)) return; // he is back, as the clock stood still without anybody in the room
        for (wire::User* each : m_House.server.UsersNamed(user))
            if (Room().Find(each->id)) m_House.server.Leave(*each, *m_House.server.FindRoom(Zone, Room().name));
    });
}

void ClubRoom::Inform(const std::string& user, std::string_view why)
{
    if (!why.empty() && m_World.clubs.Of(user)) return; // he has found another club
    for (wire::User* each : m_House.server.UsersNamed(user))
        if (m_House.server.ZoneOf(*each) == Zone)
            m_House.server.Send(*each, "notice_request_user", Result(why, {{"roomName", Room().name}}));
}

// Players

void ClubRoom::Joined(Guest& guest)
{
    Club* club = Get();
    ClubMember* me = club ? club->Find(guest.user.name) : nullptr;
    if (!me) return;
    Clubs& clubs = m_World.clubs;
    clubs.Renew(*me, *guest.account);
    me->PriceDonations(); // until he comes again, as it's told only now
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
    ClubMember who = stranger != m_Strangers.end() ? stranger->second : player ? m_World.clubs.Member(*player) : ClubMember(user);
    std::string why = m_World.clubs.Decide(club, user, keys["is_agree"].Bool(), who);
    Table told = Result(why, {{"request_user_id", user}});
    if (why.empty()) told.Set("requested_member", Clubs::Tell(who));
    if (why != "clubFull") {
        Inform(user, why);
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
    SometimesAnswer();
    return true;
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
    if (told.Has("say") && member && member->IsOfTheHouse()) { // players speak for themselves
        Visit(*member, true);
        m_House.server.Say(*Here(*member), Room(), told["say"].Text());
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
