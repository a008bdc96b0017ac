#include "lobby/MultiplayerButton.h"
#include "core/LoginValue.h"
#include "core/Utils.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Date.h"
#include "engine/Object.h"
#include "lobby/LobbyButtonUI.h"
#include <algorithm>
#include <cmath>

namespace {

// When a multiplayer room is open.
struct MultiBingoData {
    std::string id, game_type, room_name, start_time, end_time;
};
const Fields<MultiBingoData>& FieldsOf(MultiBingoData*)
{
    using Room = MultiBingoData;
    static const Fields<Room> fields =
        Fields<Room>()
            .Add("id", &Room::id)
            .Add("game_type", &Room::game_type)
            .Add("room_name", &Room::room_name)
            .Add("start_time", &Room::start_time)
            .Add("end_time", &Room::end_time);
    return fields;
}
const LoginValue<std::vector<MultiBingoData>> MultiBingoDatas{"mobile_data.multi_bingo_list", {}};

constexpr double Day = 86400;
double TimeOfDay(double date) { return date - std::floor(date / Day) * Day; } // in seconds
}

void MultiplayerButton::Register(ComponentTypes& types)
{
    types.Add<MultiplayerButton>("MultiplayerButton")
        .Field("closed", &MultiplayerButton::m_CloseMask)
        .Field("open", &MultiplayerButton::m_Open)
        .Field("free", &MultiplayerButton::m_Free)
        .Field("countdown", &MultiplayerButton::m_CountDown);
}

void MultiplayerButton::Init(std::string roomName)
{
    m_RoomName = std::move(roomName);
    m_HasFreeCards = false;
    if (m_Free) m_Free->SetActive(false);
    CancelInvoke("Tick");
    Tick();
    InvokeRepeating("Tick", 1, 1, [this] { Tick(); });
}

void MultiplayerButton::OpenFreeCard()
{
    m_HasFreeCards = true;
    if (m_Free) m_Free->SetActive(m_State == State::Open);
}

double MultiplayerButton::SecondsOfDay(const std::string& time) const
{
    return TimeOfDay(ReadDate(time).value_or(0) + app().clock.ZoneMinutes() * 60);
}

void MultiplayerButton::Tick()
{
    auto schedule = MultiBingoDatas.Get();
    auto room = std::ranges::find(schedule, m_RoomName, &MultiBingoData::room_name);
    if (room == schedule.end()) return; // always open
    double now = TimeOfDay(app().clock.Date() + app().clock.ZoneMinutes() * 60), start = SecondsOfDay(room->start_time),
           end = SecondsOfDay(room->end_time);
    bool overMidnight = end < start;
    bool open = overMidnight ? now >= start || now <= end : now >= start && now <= end;
    m_State = open ? State::Open : now < start ? State::NotOpen : State::AlreadyClosed;
    if (m_CloseMask) m_CloseMask->SetActive(!open);
    if (m_Open) m_Open->SetActive(open);
    if (m_Free) m_Free->SetActive(open && m_HasFreeCards);
    if (auto* tile = object().GetAbove<LobbyButtonUI>()) tile->LetIn();
    if (m_CountDown && !open) m_CountDown->SetText(Utils::formatTime(TimeOfDay(start - now)));
}
