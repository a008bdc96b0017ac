#include "gameserver/RoomClient.h"
#include "core/FreeGameManager.h"
#include "core/Localization.h"
#include "core/QA.h"
#include "core/Storage.h"
#include "core/Utils.h"
#include "core/events/Balances.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Letters.h"
#include "gameserver/LineEvents.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoomEvents.h"
#include <algorithm>

namespace {

constexpr float LongestOutside = 15; // seconds until the player must be in his room
constexpr std::size_t MostUnsaid = 10;
constexpr float SpeakEvery = 1.1f; // seconds

// Which of the player's variables are his balances, and where they go.
bool StoreBalance(std::string_view variable, const Value& value)
{
    const Storage& storage = Storage::Instance();
    if (variable == "soft_money") storage.Coins = value.Number(storage.Coins);
    else if (variable == "hard_currency") storage.Chips = value.Number(storage.Chips);
    else if (variable == "xp") storage.Experience = value.Number(storage.Experience);
    else if (variable == "level") storage.Level = value.Int(storage.Level);
    else return false;
    return true;
}

}

RoomClient::RoomClient(Profile profile) : GameLine(std::move(profile))
{
    On("afterJoinZone", &RoomClient::OnZone);
    On("afterJoinRoom", &RoomClient::RoomJoined);
    On("timeOver", [this](const Value&) {
        if (auto room = GetRoom(); room && (*room)["timePlan"]) TellClosed((*room)["timePlan"]);
    });
    On("erro", [](const Value& reply) {
        QA::LogError("error: " + reply["mensagem"].Text());
        Events::Instance().Raise(events::MultiplayerRefused());
    });
    OnRoom("gameState", [this](const Value& state) { TellState(state); });
    OnRoom("timePlan", [this](const Value&) { CheckTimePlan(); });
}

void RoomClient::FixedStep()
{
    Ref<RoomClient> alive = this;
    GameLine::FixedStep();
    if (!alive) return;
    m_Quiet = std::max(0.f, m_Quiet - TheApp().clock.Delta());
    Speak();
    if (m_Outside < 0 || !client().Connected()) return;
    m_Outside += TheApp().clock.Delta();
    if (m_Outside < LongestOutside) return;
    m_Outside = -1;
    Lost("no room");
}

void RoomClient::Take(const wire::Event& event)
{
    using enum wire::Event::Kind;
    switch (event.kind) {
    case RoomVariablesUpdate:
        if (event.room != GetRoom()) return;
        for (const std::string& name : event.changed) {
            QA::Log("OnRoomVarsUpdate: " + name);
            if (auto handler = m_OfRoom.find(name); handler != m_OfRoom.end()) handler->second((*event.room)[name]);
        }
        return RoomChanged(event.changed);
    case UserVariablesUpdate: return UserChanged(*event.user, event.changed);
    case UserEnterRoom: return UserCame(*event.user);
    case UserExitRoom: return UserWent(*event.user);
    case RoomJoinError: return JoinFailed(event.text);
    case PublicMessage:
        if (event.user == client().Me()) return QA::Log("I said " + event.text); // SendMessage has shown it already
        QA::Log("User " + event.user->name + " said: " + event.text);
        return Events::Instance().Raise(events::ReceiveChatMessage(TableOf(*event.user), event.text));
    default: GameLine::Take(event);
    }
}

// Coming in

void RoomClient::onLogin()
{
    Events::Instance().Raise(events::ServerLoginEvent());
    if (client().FindRoom(profile().room)) CallJoinRoom(profile().room);
    else if (!profile().room.empty()) m_Outside = 0;
}

void RoomClient::Join(std::string_view room, Way way)
{
    m_Outside = 0;
    m_Joining.push_back(way);
    client().Join(room);
}

// The room where the player was last may be gone: then he stays where he is.
void RoomClient::JoinFailed(const std::string& reason)
{
    const Way way = m_Joining.empty() ? Way::In : m_Joining.front();
    if (!m_Joining.empty()) m_Joining.pop_front();
    if (way == Way::In) return ShutOut(reason);
    QA::Log("Room join failed: " + reason);
    if (GetRoom() || profile().room.empty()) m_Outside = -1;
}

void RoomClient::onJoinRoom()
{
    m_Outside = -1;
    if (!m_Joining.empty()) m_Joining.pop_front();
    m_IsPlaying = (*GetRoom())["gameState"].TextView() == "PLAYING";
}

void RoomClient::ReadFreeCards(const Value& reply)
{
    if (reply["free_card"]) FreeGameManager::Instance().SynFreeCardCount(reply["free_card"].Int(), true);
}

void RoomClient::OnZone(const Value& reply)
{
    ReadFreeCards(reply);
    Events::Instance().Raise(events::ServerZoneJoinEvent(reply));
    std::string last = reply["last_joined_room_id"].Text();
    if (last.empty() || (last == profile().room && client().FindRoom(last))) return; // onLogin has joined it
    Join(last, Way::Back);
}

void RoomClient::RoomJoined(const Value& reply) { Events::Instance().Raise(events::ServerRoomJoinEvent(reply)); }

// The room

void RoomClient::CallRoom(std::string_view cmd, Table keys)
{
    if (auto room = GetRoom()) CallRoomSFS(cmd, std::move(keys), *room);
    else QA::LogError("In no room: " + std::string(cmd));
}

void RoomClient::TellState(const Value& state)
{
    QA::Log("game state: " + state.Text());
    bool playing = state.TextView() == "PLAYING";
    if (!playing && state.TextView() != "idle") return;
    m_IsPlaying = playing;
    if (playing) Events::Instance().Raise(events::MultiplayerRoundStart());
    else Events::Instance().Raise(events::MultiplayerRoundOver());
}

void RoomClient::CheckTimePlan()
{
    auto room = GetRoom();
    const Value& plan = room ? (*room)["timePlan"] : Value();
    if (!plan) return;
    if (!plan.IsTable()) QA::LogError("timePlan is null");
    else if (plan["isLocked"].Bool()) TellClosed(plan);
}

void RoomClient::TellClosed(const Value& plan)
{
    if (std::exchange(m_IsShowClosedPopup, true)) return;
    Events::Instance().Raise(events::MultiplayerLocked(plan["startTime"].Text(), plan["endTime"].Text()));
}

// Users

Table RoomClient::TableOf(const wire::User& user) const
{
    return {{"id", user.id}, {"userID", user.name}, {"name", Utils::NameOrGuest(user["name"].Text(), user[GuestNumber()].Text())},
        {"platform", user["platform"].Text()}, {"platformId", user["platformId"].Text()}, {"isMe", &user == client().Me().get()},
        {"pic", user["pic"].Text()}};
}

std::vector<Table> RoomClient::GetUsers() const
{
    std::vector<Table> users;
    if (auto room = GetRoom())
        for (const auto& user : room->users) users.push_back(TableOf(*user));
    return users;
}

void RoomClient::UserCame(const wire::User& user) { Events::Instance().Raise(events::MultiplayerUserEnterGame(TableOf(user))); }

void RoomClient::UserWent(const wire::User& user) { Events::Instance().Raise(events::MultiplayerUserExitGame(user.id)); }

void RoomClient::UserChanged(const wire::User& user, const std::vector<std::string>& variables)
{
    if (&user != client().Me().get()) return;
    bool balances = false;
    for (const std::string& name : variables) {
        QA::Log("user changed var: " + name);
        balances = StoreBalance(name, user[name]) || balances;
        if (auto handler = m_Mine.find(name); handler != m_Mine.end()) handler->second(user[name]);
    }
    if (balances) Events::Instance().Raise(events::ServerUserUpdateEvent());
}

void RoomClient::SendMessage(std::string_view message)
{
    if (!GetRoom() || !client().Me() || m_Unsaid.size() >= MostUnsaid || Trimmed(message).empty()) return;
    m_Unsaid.emplace_back(message);
    Speak();
    Events::Instance().Raise(events::ReceiveChatMessage(TableOf(*client().Me()), std::string(message)));
}

void RoomClient::Speak()
{
    if (m_Unsaid.empty() || m_Quiet > 0 || !GetRoom() || !client().Connected()) return;
    m_Quiet = SpeakEvery;
    client().Say(m_Unsaid.front());
    m_Unsaid.pop_front();
}
