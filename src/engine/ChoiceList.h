#pragma once
#include "engine/Control.h"
#include "engine/Signal.h"
#include "engine/Templates.h"
#include <bitset>
#include <cstdint>
#include <string>
#include <vector>

class ChoiceMenu;
class Text;

// Shows what is chosen and opens the list of options when it is tapped: one of them, or any number.
class ChoiceList : public Control {
public:
    static void Register(ComponentTypes& types);
    ChoiceList() { m_Gives = true; }
    Signal<std::int64_t> onChange; // the index, or the mask where several may be chosen

    const std::vector<std::string>& Options() const { return m_Options; }
    void SetOptions(std::vector<std::string> options); // forgets the choice where it no longer fits
    int Chosen() const;                                // the first chosen option; -1: none is chosen
    void Choose(int index);                            // chooses this option alone; -1: none
    std::uint32_t Mask() const { return std::uint32_t((m_On & Bits(0xffffffff)).to_ulong()); } // bit i: option i
    void SetMask(std::uint32_t mask) { Set(mask); }

    void Open();
    void Close();
    bool IsOpen() const { return bool(m_Menu); }

    Ref<Text> m_Caption;                          // gets the chosen texts
    TemplateRef m_MenuTemplate, m_OptionTemplate; // a ChoiceMenu; a Toggle with a Text below
    bool m_Multiple = false;

    void Awake() override;
    void OnDisable() override;
    void OnClick(const Touch&) override { Open(); }
    bool OnKey(Key key) override; // back closes the list

private:
    using Bits = std::bitset<128>; // the most options that can be shown; where several may be chosen, only 32, as the mask has no more
    void Set(Bits on);
    void ShowCaption();
    void PlacePanel(const ChoiceMenu& menu) const;

    int m_ChosenAtFirst = -1; // what the template says; -1 once code has chosen
    std::vector<std::string> m_Options;
    Bits m_On;
    Ref<Object> m_Menu;
};

// The opened list: its object covers the screen and closes it when touched beside the panel.
class ChoiceMenu final : public Component {
public:
    static void Register(ComponentTypes& types);
    Ref<Object> m_Panel; // put under the control, or above it where there is more room
    Ref<Object> m_Rows;  // where the options go; as high as they are
    float m_Highest = 600;
};
