#include "engine/Toggle.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "engine/Tween.h"

void Toggle::Register(ComponentTypes& types)
{
    types.Add<Toggle, Control>("Toggle")
        .Field("onChange", &Toggle::onChange)
        .Field("on", &Toggle::m_On)
        .Field("alone", &Toggle::m_Alone)
        .Field("sound", &Toggle::m_Sound)
        .Field("offSound", &Toggle::m_OffSound)
        .Field("whenOn", &Toggle::m_WhenOn)
        .Field("whenOff", &Toggle::m_WhenOff)
        .Field("knob", &Toggle::m_Knob)
        .Field("tinted", &Toggle::m_Tinted)
        .Field("onColor", &Toggle::m_OnColor)
        .Field("offColor", &Toggle::m_OffColor)
        .Call("SetOn", &Toggle::SetOn);
}

void Toggle::SetOn(bool on)
{
    if (m_On == on) return;
    m_On = on;
    if (ActiveAndEnabled()) Show(true);
    ToggleGroup* group = Group();
    if (on && group) group->SwitchOffOthers(*this);
    onChange.Tell(*this, on);
    if (group && !group->m_Switching) group->onChoose.Tell(*group, group->Chosen());
}

ToggleGroup* Toggle::Group() const { return m_Alone ? nullptr : object().GetAbove<ToggleGroup>(); }

void Toggle::OnEnable() { Show(false); }

void Toggle::OnDisable()
{
    Control::OnDisable();
    if (m_Knob) app().tweens.Kill(*m_Knob, true);
}

void Toggle::OnClick(const Touch&)
{
    ToggleGroup* group = Group();
    if (m_On && group && !group->m_MayBeNone) return;
    if (const Clip& sound = m_On && m_OffSound ? m_OffSound : m_Sound) app().sound.PlayOnce(sound);
    SetOn(!m_On);
}

void Toggle::Show(bool sliding)
{
    if (m_WhenOn) m_WhenOn->SetActive(m_On);
    if (m_WhenOff) m_WhenOff->SetActive(!m_On);
    if (m_Tinted) m_Tinted->SetColor(m_On ? m_OnColor : m_OffColor);
    if (!m_Knob) return;
    Object* track = m_Knob->Parent();
    float way = std::max(0.f, track->Size().x - m_Knob->Size().x) / 2;
    Vec2 place{m_On ? way : -way, m_Knob->Position().y};
    app().tweens.Kill(*m_Knob);
    if (sliding) MoveTo(*m_Knob, place, 0.15f).SetRealTime();
    else m_Knob->SetPosition(place);
}

void ToggleGroup::Register(ComponentTypes& types)
{
    types.Add<ToggleGroup>("ToggleGroup")
        .Field("onChoose", &ToggleGroup::onChoose)
        .Field("mayBeNone", &ToggleGroup::m_MayBeNone)
        .Call("Choose", &ToggleGroup::Choose);
}

std::vector<Toggle*> ToggleGroup::Toggles() const
{
    std::vector<Toggle*> all = object().GetAllBelow<Toggle>(Inactive::Include);
    std::erase_if(all, [&](const Toggle* toggle) { return toggle->Group() != this; });
    return all;
}

int ToggleGroup::Chosen() const
{
    auto all = Toggles();
    auto on = std::ranges::find_if(all, &Toggle::On);
    return on == all.end() ? -1 : int(on - all.begin());
}

void ToggleGroup::Choose(int index)
{
    auto all = Toggles();
    int now = Chosen();
    if (index == now) return;
    if (index >= 0 && index < int(all.size())) all[std::size_t(index)]->SetOn(true);
    else if (now >= 0) all[std::size_t(now)]->SetOn(false);
}

// Silently for the group's listeners: they are told once, when the choice is complete.
void ToggleGroup::SwitchOffOthers(const Toggle& chosen)
{
    m_Switching = true;
    for (Toggle* other : Toggles())
        if (other != &chosen) other->SetOn(false);
    m_Switching = false;
}
