#include "engine/Control.h"
#include "engine/Graphic.h"
#include "engine/Object.h"

bool Control::Interactable() const
{
    if (!m_Interactable || !ActiveAndEnabled()) return false;
    for (const Object* o = &object(); o; o = o->Parent())
        if (const auto* group = o->Get<CanvasGroup>(); group && group->Enabled() && !group->m_Interactable) return false;
    return true;
}

