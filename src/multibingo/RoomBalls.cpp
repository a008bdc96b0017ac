#include "multibingo/RoomBalls.h"
#include "core/Localization.h"
#include "core/VOSource.h"
#include "core/events/Line.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include <algorithm>

void RoomBalls::Register(ComponentTypes& types)
{
    types.Add<RoomBalls>("RoomBalls")
        .Field("rail", &RoomBalls::m_Rail)
        .Field("count", &RoomBalls::m_Count)
        .Field("patience", &RoomBalls::m_Patience);
}

void RoomBalls::ShowCount()
{
    if (m_Count) m_Count->SetText(std::to_string(m_Drawn.size()));
}

void RoomBalls::BeginRound()
{
    m_Drawn.clear();
    m_Rail->Clear();
    m_Waited = -1;
    ShowCount();
}

void RoomBalls::Show(std::vector<int> balls)
{
    m_Drawn = std::move(balls);
    m_Rail->Show(m_Drawn);
    m_Waited = 0; // a room that tells nothing at all also counts as lost
    ShowCount();
}

void RoomBalls::RollAway()
{
    m_Rail->RollAway();
    m_Drawn.clear();
    ShowCount();
}

bool RoomBalls::Add(int number)
{
    if (std::ranges::count(m_Drawn, number)) return false;
    m_Drawn.push_back(number);
    m_Rail->Add(number);
    ShowCount();
    object().GetOrAdd<VOSource>().PlayOneShotVO(Clip(Localize("room_calls") + std::to_string(number)), true);
    return true;
}

void RoomBalls::Await(float seconds)
{
    if (m_Patience <= 0 || m_Waited < 0 || m_Waited >= m_Patience) return;
    m_Waited += seconds;
    if (m_Waited >= m_Patience) Events::Instance().Raise(events::ServerConnectionLostEvent(true, "Time out"));
}
