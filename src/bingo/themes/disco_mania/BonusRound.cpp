#include "bingo/themes/disco_mania/BonusRound.h"
#include "bingo/engine/BingoBoard.h"
#include "core/MachineSounds.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Random.h"
#include "gameserver/ReplyKeys.h"
#include <algorithm>

namespace {
constexpr int Lights = 4;         // how many shine at once
constexpr float LightEach = 0.2f; // seconds from one light to the next
constexpr float WedgeAngle = 360.f / BonusRound::Wedges;
}

void BonusRound::Register(ComponentTypes& types)
{
    types.Add<BonusRound, PatternGame>("BonusRound")
        .Field("wheel", &BonusRound::m_Wheel)
        .Field("wedges", &BonusRound::m_WheelItemGroup)
        .Field("button", &BonusRound::m_SpinBtn)
        .Field("lap", &BonusRound::m_LapTime)
        .Field("stays", &BonusRound::m_Stays)
        .Call("Turn", &BonusRound::Turn);
}

void BonusRound::Awake()
{
    m_Wheel->SetPegs(Wedges, WedgeAngle / 2);
    m_Wheel->onStop.Add(*this, &BonusRound::OnStopped);
}

// The round may end while the wheel turns.
void BonusRound::OnDisable()
{
    CancelInvoke();
    if (m_Wheel) m_Wheel->SetAngle(0);
}

// If the server tells too few prizes, some of them stand on several wedges. If the prize that was won isn't among them, it takes the first
// wedge.
std::optional<double> BonusRound::Take(const Value& reply)
{
    auto wheel = Read<std::vector<double>>(reply, "wheel");
    if (wheel.empty() || reply["wheel_bonus"].Number() <= 0) return {};
    m_Win = reply["wheel_bonus"].Number();
    m_Values = wheel;
    m_Values.resize(Wedges);
    for (std::size_t i = wheel.size(); i < Wedges; ++i) m_Values[i] = app().random.Pick(wheel);
    double wanted = m_Win / BingoBoard::Of(*this).Bet();
    auto found = std::ranges::find(m_Values, wanted);
    if (found == m_Values.end()) {
        found = m_Values.begin();
        *found = wanted;
    }
    m_WinIndex = int(found - m_Values.begin());
    return m_Win;
}

void BonusRound::Play()
{
    for (std::size_t i = 0; i < m_WheelItemGroup.size(); ++i) {
        m_WheelItemGroup[i]->GetBelow<Text>()->SetText(Utils::FormatBalance(m_Values[i]));
        m_WheelItemGroup[i]->Part("Light").GetOrAdd<CanvasGroup>().SetAlpha(0); // one may still shine from the last time
    }
    m_End->SetActive(false);
    m_SpinBtn->SetActive(true);
    m_Wheel->SetAngle(0);
    MachineSounds::Play("bonusgame_Intro_eff");
    RunLight(0);
}

void BonusRound::RunLight(int wedge)
{
    auto& light = m_WheelItemGroup[std::size_t(wedge)]->Part("Light").GetOrAdd<CanvasGroup>();
    light.SetAlpha(1);
    FadeTo(light, 0, LightEach * float(Lights));
    Invoke("Light", LightEach, [this, wedge] { RunLight((wedge + 1) % Wedges); });
}

void BonusRound::Turn()
{
    if (!m_SpinBtn->ActiveSelf()) return;
    m_SpinBtn->SetActive(false);
    CancelInvoke("Light");
    MachineSounds::Play("bonusgame_ClickSpin_eff");
    MachineSounds::Play("bonusgame_Spin_eff");
    int laps = int(app().random.Between(2, 4));
    m_Wheel->m_FullTurns = -laps; // clockwise
    m_Wheel->m_Seconds = m_LapTime * (float(laps) + float(m_WinIndex) / Wedges);
    m_Wheel->Spin(float(m_WinIndex) * WedgeAngle);
}

void BonusRound::OnStopped()
{
    auto& light = m_WheelItemGroup[std::size_t(m_WinIndex)]->Part("Light").GetOrAdd<CanvasGroup>();
    light.SetAlpha(1);
    Invoke("Total", 1, [this] {
        MachineSounds::Play("basegame_Bonus_Win_eff");
        ShowEnd(m_Win);
    });
    Invoke("Finish", 1 + m_Stays, [this] { Finish(); });
}
