#include "bingo/themes/pinata_party/ZazizaDevidPowerSlider.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include <algorithm>
#include <cmath>

namespace {
constexpr float StepSeconds = 1 / 60.f;
}

void ZazizaDevidPowerSlider::Register(ComponentTypes& types)
{
    types.Add<ZazizaDevidPowerSlider>("ZazizaDevidPowerSlider")
        .Field("cubes", &ZazizaDevidPowerSlider::m_PowerCude)
        .Field("rate", &ZazizaDevidPowerSlider::m_Rate)
        .Field("leastRate", &ZazizaDevidPowerSlider::m_MinRate)
        .Field("speed", &ZazizaDevidPowerSlider::m_Speed);
}

int ZazizaDevidPowerSlider::Stop()
{
    m_UpdateSliderValue = false;
    return Full - int(m_fillValue);
}

void ZazizaDevidPowerSlider::Step()
{
    float middle = Full / 2.f, away = std::abs(m_fillValue - middle) / middle;
    m_Phase = std::fmod(m_Phase + (m_MinRate + (m_Rate - m_MinRate) * away) * m_Speed, 2.f * Full);
    m_fillValue = m_Phase < Full ? m_Phase : 2 * Full - m_Phase;
}

void ZazizaDevidPowerSlider::Update()
{
    if (!m_UpdateSliderValue) return;
    for (m_Time = std::min(m_Time + app().clock.Delta(), 0.25f); m_Time >= StepSeconds; m_Time -= StepSeconds) Step();
    for (std::size_t i = 0; i < m_PowerCude.size(); ++i) m_PowerCude[i]->SetActive(int(i) >= int(m_fillValue));
}
