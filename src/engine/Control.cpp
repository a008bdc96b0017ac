#include "engine/Control.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Ease.h"
#include "engine/Graphic.h"
#include "engine/Object.h"

namespace {
constexpr float GivesIn = 0.06f, SpringsBack = 0.15f; // seconds
constexpr float Smaller = 0.05f, Darker = 0.1f;
}

void Control::Register(ComponentTypes& types)
{
    types.Add<Control>("Control")
        .Field("interactable", &Control::SetInteractable)
        .Field("gives", &Control::m_Gives)
        .Call("SetInteractable", &Control::SetInteractable);
}

bool Control::Interactable() const
{
    if (!m_Interactable || !ActiveAndEnabled()) return false;
    for (const Object* o = &object(); o; o = o->Parent())
        if (const auto* group = o->Get<CanvasGroup>(); group && group->Enabled() && !group->m_Interactable) return false;
    return true;
}

void Control::Hold(bool held)
{
    if (m_Held == held) return;
    m_GivenBefore = Given();
    m_HoldChanged = app().clock.Real();
    m_Held = held;
    OnHold(held);
}

float Control::Given() const
{
    if (!m_Gives || m_HoldChanged < 0) return 0;
    float seconds = float(app().clock.Real() - m_HoldChanged);
    if (m_Held) return Lerp(m_GivenBefore, 1, std::min(1.f, seconds / GivesIn));
    return seconds < SpringsBack ? m_GivenBefore * (1 - Eased(Ease::OutBack, seconds / SpringsBack)) : 0;
}

float Control::Brightness() const { return (m_Interactable ? 1 : 0.7f) * (1 - Darker * std::max(0.f, Given())); }
float Control::ShownSize() const { return 1 - Smaller * Given(); }
