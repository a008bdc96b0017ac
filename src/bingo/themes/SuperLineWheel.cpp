#include "bingo/themes/SuperLineWheel.h"
#include "core/MachineSounds.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "ui/effects/SliceWheel.h"
#include <algorithm>

namespace {
constexpr float TitleWaits = 0.2f, Stays = 1, Leaves = 0.2f; // seconds
}

void SuperLineWheel::Register(ComponentTypes& types)
{
    types.Add<SuperLineWheel>("SuperLineWheel")
        .Field("values", &SuperLineWheel::m_SpinValues)
        .Field("seconds", &SuperLineWheel::duration)
        .Field("sound", &SuperLineWheel::m_SuperLineACKey)
        .Field("pointer", &SuperLineWheel::m_Pointer)
        .Field("title", &SuperLineWheel::m_Title)
        .Field("background", &SuperLineWheel::m_WheelBackground);
}

void SuperLineWheel::Turn(int multiplier)
{
    object().SetActive(true);
    StartRoutine(Show(multiplier));
}

void SuperLineWheel::Hide()
{
    StopAllRoutines();
    object().SetActive(false);
}

float SuperLineWheel::AngleOf(int multiplier) const
{
    float each = 360.0f / float(m_SpinValues.size());
    return (float(std::ranges::find(m_SpinValues, multiplier) - m_SpinValues.begin()) + 0.5f) * each;
}

Routine SuperLineWheel::Show(int multiplier)
{
    m_Pointer->SetAngle(0);
    m_Title->SetScale(0);
    m_WheelBackground->SetScale(0.3f);
    MachineSounds::Say(*this, m_SuperLineACKey);
    ScaleTo(*m_WheelBackground, 1, duration).SetEase(Ease::OutBounce);
    co_await Seconds(TitleWaits);
    ScaleTo(*m_Title, 1, duration).SetEase(Ease::OutBounce);
    co_await Seconds(duration);
    m_Pointer->Spin(AngleOf(multiplier));
    co_await While([this] { return m_Pointer && m_Pointer->Turning(); });
    co_await Seconds(Stays);
    ScaleTo(*m_WheelBackground, 0, Leaves);
    co_await Seconds(Leaves);
    ScaleTo(*m_Title, 0, Leaves);
    co_await Seconds(Leaves);
    object().SetActive(false);
    m_Closed.Tell(*this);
}
