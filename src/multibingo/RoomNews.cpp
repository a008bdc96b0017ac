#include "multibingo/RoomNews.h"
#include "core/Localization.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include <algorithm>

using namespace events;

namespace {
constexpr float ShoutTime = 2.4f; // seconds
}

void RoomNews::Register(ComponentTypes& types)
{
    types.Add<RoomNews>("RoomNews")
        .Field("chat", &RoomNews::m_Chat)
        .Field("users", &RoomNews::m_Users)
        .Field("total", &RoomNews::m_Total)
        .Field("shouts", &RoomNews::m_Shouts)
        .Field("shout", &RoomNews::m_Shout)
        .Field("welcome", &RoomNews::m_Welcome)
        .Field("enters", &RoomNews::m_Enters)
        .Field("roundStarts", &RoomNews::m_RoundStarts)
        .Field("roundOver", &RoomNews::m_RoundOver)
        .Field("bingo", &RoomNews::m_Bingo);
}

void RoomNews::Awake()
{
    Events::Instance().AddListener(*this, &RoomNews::OnEnters);
    Events::Instance().AddListener(*this, &RoomNews::OnCounts);
}

Object* RoomNews::Tell(const TemplateRef& entry, const Value& user)
{
    if (!m_Chat) return nullptr;
    return user ? m_Chat->Add(entry, user) : m_Chat->Add(entry);
}

void RoomNews::EnterRoom(const std::vector<Table>& users)
{
    if (m_Users) m_Users->LoadUsers(users);
    ShowCounts();
    Tell(m_Welcome);
}

void RoomNews::RoundStarts()
{
    m_Winners.clear();
    if (m_Users) m_Users->ClearExitUser();
    Tell(m_RoundStarts);
}

void RoomNews::OnCounts(const MultiplayerCountCard& event)
{
    m_Counts = event;
    ShowCounts();
}

void RoomNews::ShowCounts()
{
    if (!m_Total) return;
    int people = m_Users ? int(m_Users->UserImages().size()) : 0;
    m_Total->SetText(
        m_Counts.cards || !people ? Localize("total_info", {m_Counts.users, m_Counts.cards}) : Localize("room_people", {people}));
}

Object* RoomNews::Bingo(const MultiplayerResponseBingo& event, bool isOwn)
{
    if (int id = event.user["id"].Int(); !std::ranges::count(m_Winners, id)) m_Winners.push_back(id);
    m_LastWinner = event.user;
    m_LastWords = event.isTreasureHunt ? "paris_found" : "room_" + event.patternName;
    if (!isOwn) Shout(ShoutTime);
    return Tell(m_Bingo, event.user);
}

void RoomNews::ShowLastWin(float seconds)
{
    if (!m_Winners.empty()) Shout(seconds);
}

void RoomNews::Shout(float seconds)
{
    if (!m_Shouts) return;
    for (Object* before : m_Shouts->Children()) before->Destroy();
    Object* shout = m_Shout.Create(m_Shouts.Get());
    auto* entry = shout ? shout->GetBelow<ChatEntry>() : nullptr;
    if (!entry) return;
    entry->Show(m_LastWinner, Localize(m_LastWords));
    ShowPicture(*this, m_LastWinner, entry->m_Picture.Get());
    if (auto* animator = shout->Get<Animator>()) animator->m_Speed = ShoutTime / seconds;
    shout->Destroy(seconds);
}
