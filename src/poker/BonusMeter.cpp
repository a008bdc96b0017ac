#include "poker/BonusMeter.h"
#include "core/MachineSounds.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"

namespace {

constexpr float PointStep = 0.1f; // seconds

}

void BonusMeter::Register(ComponentTypes& types)
{
    types.Add<BonusMeter>("BonusMeter")
        .Field("points", &BonusMeter::m_PointList)
        .Field("text", &BonusMeter::m_BonusText)
        .Field("won", &BonusMeter::m_Won);
}

void BonusMeter::SetBonusValue(double bonus)
{
    if (m_BonusText) m_BonusText->SetText("x " + Utils::FormatBalance(bonus));
}

void BonusMeter::SetValue(int value)
{
    if (value < 0 || value > int(m_PointList.size())) value = 0;
    if (value == m_CurrentValue) return;
    MachineSounds::Say(*this, "basegame_bonus_up_eff");
    StopRoutine(m_Moving);
    m_Moving = StartRoutine(MovePoints(value));
}

// Fills from the left, empties from the right.
Routine BonusMeter::MovePoints(int value)
{
    const int count = int(m_PointList.size());
    const bool fills = value > std::exchange(m_CurrentValue, value);
    for (int i = 0; i < count; ++i) {
        const int place = fills ? i : count - 1 - i;
        Object& point = *m_PointList[std::size_t(place)];
        if (point.ActiveSelf() == (place < value)) continue;
        point.SetActive(place < value);
        co_await Seconds(PointStep);
    }
}

void BonusMeter::BonusWin()
{
    StopAllRoutines();
    StartRoutine(PlayBonusWin());
}

Routine BonusMeter::PlayBonusWin()
{
    SetValue(int(m_PointList.size()));
    co_await Seconds(0.2f);
    if (m_Won) m_Won->SetActive(true);
    MachineSounds::Say(*this, "basegame_bonus_win_eff");
    co_await Seconds(0.5f);
    SetValue(0);
}
