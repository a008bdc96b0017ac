#include "core/VOSource.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Format.h"
#include "engine/Object.h"
#include "engine/Random.h"
#include "lottery/Pages.h"
#include "ui/RollingAmount.h"
#include "ui/effects/CoinsEffect.h"
#include <cmath>

namespace {

constexpr float TurnSeconds = 1.1f, FullTurns = 4, StopSeconds = 4.2f;
constexpr float Margin = 6; // degrees that the pointer keeps from both ends of its arc
constexpr int Pegs = 24;

}

void WheelPage::Open()
{
    const auto arc = float(lottery::ArcOf(Lottery().Stake()));
    m_WheelValue->SetFill(arc / 360);
    m_WheelValue->object().SetRotation(arc / 2); // the pointer rests in its middle
    m_ExpectValue->SetText(Format(double(Lottery().Day().wheelPrize), "N0"));
    m_Angle = 0;
    m_PointNode->SetRotation(0);
    m_State = State::Ready;
    for (const Ref<Object>& hidden : {m_ScoreRoot, m_Lights}) hidden->SetActive(false);
    m_Result->object().SetActive(false);
}

void WheelPage::Refresh()
{
    m_SpinButton->object().SetActive(m_State <= State::Stopping);
    m_SpinButton->SetInteractable(m_State == State::Ready && !Lottery().Waits() && !Lottery().Day().turned);
    m_BackBtn->object().SetActive(m_State == State::Ready);
    for (std::size_t i = 0; i < m_Tickets.size(); ++i) m_Tickets[i]->SetActive(m_State <= State::Turning && int(i) < Lottery().Stake());
    m_ClaimBtn->object().SetActive(m_State == State::Won);
    m_CloseBtn->object().SetActive(m_State == State::Over);
}

void WheelPage::Spin()
{
    if (m_State != State::Ready || Lottery().Waits()) return;
    m_State = State::Turning;
    m_Turned = 0;
    Lottery().CallWheel();
    Refresh();
}

void WheelPage::Update()
{
    if (m_State != State::Turning) return;
    m_Angle = std::fmod(m_Angle + app().clock.Delta() / TurnSeconds * 360, 360.0f);
    m_PointNode->SetRotation(-m_Angle);
}

void WheelPage::Stop(std::int64_t bonus)
{
    if (m_State != State::Turning) return;
    m_Bonus = bonus;
    m_State = State::Stopping;
    const auto half = float(lottery::ArcOf(Lottery().Stake())) / 2;
    Random random(std::uint64_t(Lottery().Now() * 1000));
    const float target = bonus > 0 ? random.Between(-half + Margin, half - Margin) : random.Between(half + Margin, 360 - half - Margin);
    const float end = std::ceil(m_Angle / 360) * 360 + FullTurns * 360 + target;
    NumberTo(*this, m_Angle, end, StopSeconds,
        [this](double angle) {
        const int peg = int(std::floor(angle / 360 * Pegs));
        if (peg != int(std::floor(double(m_Angle) / 360 * Pegs))) VOSource::PlayAndDisposeGlobal(m_TickClip);
        m_Angle = float(angle);
        m_PointNode->SetRotation(-m_Angle);
    })
        .SetEase(Ease::OutCubic)
        .OnComplete([this] { Rest(); });
}

void WheelPage::Rest()
{
    const bool won = m_Bonus > 0;
    m_State = won ? State::Won : State::Over;
    m_Result->object().SetActive(!won);
    m_ScoreRoot->SetActive(won);
    m_Lights->SetActive(won);
    VOSource::PlayAndDisposeGlobal(won ? m_WinClip : m_LoseClip);
    if (won) m_ScoreValue->RollFromZero(double(m_Bonus), 2);
    Refresh();
}

void WheelPage::Claim()
{
    if (m_State != State::Won) return;
    m_State = State::Over;
    Lottery().TakeWheelPrize(m_Bonus);
    FlyRewards("effect_jackpot_flight", *m_ScoreRoot);
    m_ScoreValue->Roll(0, 2, false);
    Refresh();
}
