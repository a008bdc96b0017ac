#include "clubs/SFSClub.h"
#include "clubs/ClubEvents.h"
#include "clubs/ClubModel.h"
#include "core/QA.h"
#include "core/Storage.h"
#include "core/events/Balances.h"
#include "gameserver/LineEvents.h"
#include "gameserver/ReplyKeys.h"
#include <algorithm>

using namespace events;

namespace {

ClubVOs ReadClubs(const Value& list)
{
    ClubVOs clubs;
    for (std::size_t i = 0; i < list.Size(); ++i)
        if (auto club = ClubVO::Parse(list[i])) clubs.push_back(std::move(club));
    return clubs;
}

ClubMembers ReadMembers(const Value& list)
{
    ClubMembers members;
    for (std::size_t i = 0; i < list.Size(); ++i)
        if (auto member = ClubMemberVO::Parse(list[i])) members.push_back(std::move(member));
    return members;
}

// Variables of the club's room, and their names in a club's record.
constexpr std::pair<const char*, const char*> Names[] = {
    {"name", "name"},
    {"describe", "des"},
    {"level", "level"},
    {"donation", "donation"},
    {"league_points", "league_points"},
    {"owner_Id", "owner_id"},
    {"join_type", "type"},
    {"donation_base_coins", "donation_base_coins"},
    {"max_donation", "max_donation"},
    {"max_donation_times_24_hours", "max_donation_times_24_hours"},
    {"current_members", "current_members"},
    {"max_members", "max_members"},
    {"guard_days", "guard_days"},
    {"symbol_id", "symbol_id"},
    {"category_id", "category_id"},
};

constexpr const char* Numbers[] = {"level", "donation", "league_points", "max_members", "event_league_points"};

std::map<int, std::int64_t> PointsOf(const Value& list) // by the event's id
{
    std::map<int, std::int64_t> points;
    for (std::size_t i = 0; i < list.Size(); ++i) points[list[i]["id"].Int()] = list[i]["current_league_points"].Integer();
    return points;
}

Table InOrder(const Table& form, std::initializer_list<const char*> keys)
{
    Table ordered;
    for (const char* key : keys) ordered.Set(key, form[key]);
    return ordered;
}

template<class E> E Answer(const Value& reply)
{
    E event;
    event.result = reply["result"].Bool();
    event.message = reply["message"].Text();
    return event;
}

}

SFSClub::SFSClub() : RoomClient({.zone = "VipClub", .login = {{"club_version", CLUB_VERSION}}})
{
    On("onJoinZone", &SFSClub::OnJoinZone);
    On("on_user_join_club", [this](const Value& reply) { RoomJoined(reply); });
    On("get_club_list", [](const Value& reply) { Events::Instance().Raise(ServerGetClubList(ReadClubs(reply["club_list"]))); });
    On("search_club", [](const Value& reply) { Events::Instance().Raise(ServerSearchClubEvent(ReadClubs(reply["club_list"]))); });
    On("get_member_list", &SFSClub::OnMembers);
    On("create_vip_club", &SFSClub::OnCreated);
    On("direct_join_club", [this](const Value& reply) { OnJoined(reply, false); });
    On("request_join_club", [this](const Value& reply) { OnJoined(reply, true); });
    On("agree_request", &SFSClub::OnChecked);
    On("notice_request_user", &SFSClub::OnConfirmed);
    On("exit_club", [this](const Value& reply) { TellGone<ServerExitClubEvent>(reply, "exited_player_id"); });
    On("admin_kick_member", [this](const Value& reply) { TellGone<ServerKickMemberEvent>(reply, "kicked_player_id"); });
    On("comment", [](const Value& reply) {
        auto event = Answer<ServerChangeMindEvent>(reply);
        event.userID = reply["userId"].Text();
        event.comment = reply["comment"].Text();
        Events::Instance().Raise(event);
    });
    On("donation", &SFSClub::OnDonation);
    On("update_club_info", &SFSClub::OnUpdated);
    On("timely_messages", &SFSClub::OnMessages);
    On("update_club_status", [](const Value& reply) {
        if (reply.Has("messages")) Events::Instance().Raise(ServerClubTimelyChatMessage(ReadMessages(reply["messages"])));
    });
    On("purchase_icon", &SFSClub::OnPurchase);
    On("erro", [](const Value& reply) {
        QA::LogError("error: " + reply["mensagem"].Text());
        Events::Instance().Raise(ServerClubErrorEvent(reply["mensagem"].Text()));
    });
}

bool SFSClub::IsNews(std::string_view cmd) const
{
    constexpr std::string_view news[] = {"onJoinZone", "on_user_join_club", "notice_request_user", "timely_messages", "update_club_status"};
    return std::ranges::count(news, cmd) > 0;
}

// Looking for a club

void SFSClub::OnJoinZone(const Value& reply)
{
    std::string room = reply["roomName"].Text();
    QA::Log("OnJoinZone: " + room);
    if (!room.empty()) CallJoinRoom(room);
    Events::Instance().Raise(ServerZoneJoinEvent(reply));
}

void SFSClub::CallGetMembers(std::int64_t clubID)
{
    m_GetMembersClubID = clubID;
    callSFS("get_member_list", Table{{"club_id", clubID}});
}

void SFSClub::OnMembers(const Value& reply)
{
    ServerGetMembersEvent event;
    event.members = ReadMembers(reply["members"]);
    event.club = reply["club"] ? ClubVO::Parse(reply["club"]) : nullptr;
    event.club_id = std::exchange(m_GetMembersClubID, 0);
    Events::Instance().Raise(event);
}

void SFSClub::OnCreated(const Value& reply)
{
    auto event = Answer<ServerCreateClubEvent>(reply);
    event.result = reply["res"].Bool(); // this answer has another word for it
    if (event.result) {
        Storage::Instance().Coins = reply["balance"].Number(Storage::Instance().Coins);
        CallJoinRoom(reply["roomName"].Text());
    }
    Events::Instance().Raise(event);
}

void SFSClub::OnJoined(const Value& reply, bool isRequest)
{
    auto event = Answer<ServerJoinClubEvent>(reply);
    event.isRequest = isRequest;
    event.club_id = reply["club_id"].Integer();
    if (!event.result) QA::Log("join club: " + event.message);
    if (event.result && !isRequest) {
        event.memberInfo = ClubMemberVO::Parse(reply["requested_member"]);
        if (event.memberInfo && event.memberInfo->user_id == Storage::Instance().UserID.Get()) CallJoinRoom(reply["roomName"].Text());
    }
    Events::Instance().Raise(event);
}

void SFSClub::OnConfirmed(const Value& reply)
{
    auto event = Answer<ServerConfirmRequestEvent>(reply);
    if (event.result) CallJoinRoom(reply["roomName"].Text());
    else QA::Log("request to join: " + event.message);
    Events::Instance().Raise(event);
}

void SFSClub::BuyClubIcon(int id)
{
    Table keys{{"icon_id", id}, {"type", IconType}};
    if (GetRoom()) CallRoom("purchase_icon", std::move(keys));
    else callSFS("purchase_icon", std::move(keys));
}

void SFSClub::OnPurchase(const Value& reply)
{
    auto& bus = Events::Instance();
    auto event = Answer<OnBuyClubIconSuccess>(reply);
    if (!event.result) return bus.Raise(event);
    if (reply.Has("balance")) {
        Storage::Instance().Coins = reply["balance"].Number(Storage::Instance().Coins);
        bus.Raise(CommonUpdateCoins());
    }
    if (reply.Has("hardCurrency")) {
        Storage::Instance().Chips = reply["hardCurrency"].Number(Storage::Instance().Chips);
        bus.Raise(CommonUpdateChips());
    }
    bool isEmotion = reply["type"].Int() == EmotionType;
    event.iconId = reply["icon_id"].Int();
    if (ClubModel* model = ClubModel::Get())
        (isEmotion ? model->ClubEmotionSettingData : model->ClubIconSettingData).BuySuccess(event.iconId);
    if (isEmotion) bus.Raise(OnBuyClubEmotionSuccess(event.iconId));
    else bus.Raise(event);
}

// In the club

std::optional<ClubEntry> SFSClub::ReadEntry(const Value& reply) const
{
    auto room = GetRoom();
    if (!room) return {};
    Table record{{"id", reply["club_id"].Integer()}};
    for (auto [variable, key] : Names) record.Set(key, (*room)[variable]);
    auto club = ClubVO::Parse(record);
    if (!club) return {};
    ClubMembers members = ReadMembers(reply["club_members"]);
    for (const auto& member : members) member->IsOnline = room->Find(std::string_view(member->user_id)) != nullptr;
    club->SetMembers(std::move(members));
    if (auto me = club->GetClubMemberInfo(client().Me()->name)) {
        me->multiplier = (*client().Me())["multiplier"].Number(me->multiplier);
        me->today_donation = (*client().Me())["today_donation"].Int(me->today_donation);
    }
    auto points = PointsOf((*room)["event_league_points"]);
    ClubEntry entry{.club = std::move(club),
        .events = ReadRecords<ClubEventVO>((*room)["event_list"]),
        .messages = ReadMessages(reply["messages"]),
        .coinsToPoints = (*room)["coins_to_points_rate"].Number()};
    for (ClubEventVO& event : entry.events)
        if (auto now = points.find(event.id); now != points.end()) event.current_league_points = now->second;
    return entry;
}

void SFSClub::OnChecked(const Value& reply)
{
    auto event = Answer<ServerCheckRequestEvent>(reply);
    event.userID = reply["request_user_id"].Text();
    if (event.result) event.memberInfo = ClubMemberVO::Parse(reply["requested_member"]);
    else QA::Log("answer to a request: " + event.message);
    Events::Instance().Raise(event);
}

template<class E> void SFSClub::TellGone(const Value& reply, const char* who)
{
    E event = Answer<E>(reply);
    event.userID = reply[who].Text();
    Events::Instance().Raise(event);
}

void SFSClub::OnDonation(const Value& reply)
{
    auto event = Answer<ServerDonationEvent>(reply);
    if (event.result) Storage::Instance().Coins = reply["balance"].Number(Storage::Instance().Coins);
    Events::Instance().Raise(event);
}

void SFSClub::CreateClub(const Table& form)
{
    callSFS("create_vip_club", InOrder(form, {"name", "symbol_id", "guard_days", "type", "describe"}));
}

void SFSClub::CallUpdateClub(const Table& form)
{
    m_UpdateClubInfo = form;
    CallRoom("update_club_info", InOrder(form, {"symbol_id", "guard_days", "describe", "join_type"}));
}

void SFSClub::OnUpdated(const Value& reply)
{
    if (m_UpdateClubInfo.empty()) return;
    auto event = Answer<ServerUpdateClubEvent>(reply);
    event.settings = ClubSettings::Read(std::exchange(m_UpdateClubInfo, {}));
    Events::Instance().Raise(event);
}

void SFSClub::OnMessages(const Value& reply)
{
    if (!reply.Has("timely_messages")) return QA::LogError("Club data not find key \"timely_messages\" ");
    auto about = reply["requested_member"] ? ClubMemberVO::Parse(reply["requested_member"]) : nullptr;
    Events::Instance().Raise(ServerClubTimelyChatMessage(ReadMessages(reply["timely_messages"], about)));
}

void SFSClub::GetDonationNextTime()
{
    if (client().Me()) Events::Instance().Raise(UIOnGetDonationNextTime((*client().Me())["next_donation_time"].Text()));
}

// Settings alone aren't told: the owner's own answer has them, and others see them when something else changes.
void SFSClub::RoomChanged(const std::vector<std::string>& variables)
{
    const wire::Room& room = *GetRoom();
    auto changed = [&](const char* name) { return std::ranges::count(variables, name) > 0; };
    if (std::ranges::none_of(Numbers, changed)) return;
    ServerRoomUpdateEvent event;
    Table settings;
    for (const char* name : {"symbol_id", "describe", "guard_days", "join_type"})
        if (changed(name)) settings.Set(name, room[name]);
    event.settings = ClubSettings::Read(settings);
    if (changed("level")) event.level = room["level"].Int();
    if (changed("max_members")) event.max_members = room["max_members"].Int();
    if (changed("category_id")) event.category_id = room["category_id"].Int();
    if (changed("donation")) event.donation = room["donation"].Integer();
    if (changed("league_points")) event.league_points = room["league_points"].Integer();
    if (changed("event_list")) event.event_list = ReadRecords<ClubEventVO>(room["event_list"]);
    if (changed("event_league_points")) event.events = PointsOf(room["event_league_points"]);
    Events::Instance().Raise(event);
}

// Donations and points of others are only told on together with a change of their coins.
void SFSClub::UserChanged(const wire::User& user, const std::vector<std::string>& variables)
{
    const double before = Storage::Instance().Coins;
    RoomClient::UserChanged(user, variables);
    if (!std::ranges::count(variables, "soft_money")) return;
    if (Storage::Instance().Coins != before) Events::Instance().Raise(CommonUpdateCoins());
    auto changed = [&](const char* name) { return std::ranges::count(variables, name) > 0; };
    ServerUserUpdateEvent event;
    event.userID = user.name;
    if (changed("donation")) event.donation = user["donation"].Integer();
    if (changed("today_donation")) event.today_donation = user["today_donation"].Int();
    if (changed("league_points")) event.league_points = user["league_points"].Integer();
    Events::Instance().Raise(event);
}

void SFSClub::UserCame(const wire::User& user) { Events::Instance().Raise(UserEnterRoom(user.name)); }
void SFSClub::UserWent(const wire::User& user)
{
    if (&user == client().Me().get()) return AwaitRoom(); // he has left the club, or was removed: the server says so in a moment
    Events::Instance().Raise(UserExitRoom(user.name));
}
