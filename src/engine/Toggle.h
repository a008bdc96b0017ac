#pragma once
#include "engine/Control.h"
#include "engine/Geometry.h"
#include "engine/Signal.h"
#include "engine/Sound.h"
#include <vector>

class Graphic;
class ToggleGroup;

// Is on or off, and changes when it is tapped. Below a ToggleGroup it takes part in the group's choice.
class Toggle : public Control {
public:
    static void Register(ComponentTypes& types);
    Toggle() { m_Gives = true; }
    Signal<bool> onChange;

    bool On() const { return m_On; }
    void SetOn(bool on);

    // What shows it: objects that are there in one state only, and a knob that slides to the other side of its parent.
    Ref<Object> m_WhenOn, m_WhenOff, m_Knob;
    Ref<Graphic> m_Tinted; // has a colour for each state
    Color m_OnColor, m_OffColor;
    bool m_Alone = false;     // takes no part in a group
    Clip m_Sound, m_OffSound; // the second for switching off; none: the same

    void OnEnable() override;
    void OnDisable() override;
    void OnClick(const Touch& touch) override;

private:
    friend class ToggleGroup;
    void Show(bool sliding);
    ToggleGroup* Group() const;
    bool m_On = false;
};

// One choice among the toggles below it.
class ToggleGroup final : public Component {
public:
    static void Register(ComponentTypes& types);
    Signal<int> onChoose; // the chosen toggle's place; -1: none any more

    std::vector<Toggle*> Toggles() const; // in their order, hidden ones too
    int Chosen() const;                   // -1: none
    void Choose(int index);               // -1: none

    bool m_MayBeNone = false; // tapping the chosen one switches it off

private:
    friend class Toggle;
    void SwitchOffOthers(const Toggle& chosen);
    bool m_Switching = false;
};
