#include "slots/HoldMeter.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include <algorithm>

void HoldMeter::Register(ComponentTypes& types)
{
    types.Add<HoldMeter>("HoldMeter")
        .Field("button", &HoldMeter::m_Button)
        .Field("levels", &HoldMeter::m_Levels)
        .Field("time", &HoldMeter::m_Time)
        .Field("timeUp", &HoldMeter::m_TimeUp)
        .Field("least", &HoldMeter::m_Least)
        .Field("most", &HoldMeter::m_Most)
        .Field("byItself", &HoldMeter::m_ByItself)
        .Field("onFire", &HoldMeter::onFire);
}

void HoldMeter::Start()
{
    if (m_Button) {
        m_Button->onDown.Add(*this, [this] {
            m_Held = 0;
            m_Fired = false;
        });
        m_Button->onUp.Add(*this, [this] {
            if (m_Held >= m_Least) Fire();
            m_Held = -1;
            Show();
        });
    }
    Show();
}

void HoldMeter::Update()
{
    if (m_Held < 0 || m_Fired) return;
    m_Held += app().clock.Delta();
    if (m_Held >= m_Most && m_ByItself) Fire();
    Show();
}

void HoldMeter::Fire()
{
    if (std::exchange(m_Fired, true)) return;
    onFire.Tell(*this, std::min(int(m_Held), int(m_Levels.size())));
}

void HoldMeter::Show()
{
    float held = m_Fired ? 0 : std::max(m_Held, 0.f);
    for (std::size_t i = 0; i < m_Levels.size(); ++i) m_Levels[i]->GetOrAdd<CanvasGroup>().SetAlpha(held >= float(i + 1) ? 1 : 0.4f);
    if (m_Time) m_Time->SetFill(1 - std::min(1.f, held / m_Most));
    if (m_TimeUp) m_TimeUp->SetActive(m_Fired && m_Held >= m_Most);
}
