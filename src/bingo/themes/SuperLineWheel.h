#pragma once
#include "engine/Component.h"
#include "engine/Signal.h"
#include <string>
#include <vector>

class SliceWheel;

// A wheel that pops up over the game, turns to the multiplier of a line, and goes. Its object sleeps until then.
//
//   wheel->m_Closed.Add(*this, &SuperLineCards::Closed);
//   wheel->Turn(25);
class SuperLineWheel final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Turn(int multiplier);
    void Hide();                         // at once; m_Closed isn't told
    float AngleOf(int multiplier) const; // the middle of its slice, in degrees counter-clockwise
    Signal<> m_Closed;

    std::vector<int> m_SpinValues{2, 10, 25, 5}; // the multipliers of the slices, counter-clockwise from the top
    float duration = 0.7f;                       // seconds in which it pops up
    std::string m_SuperLineACKey = "superline";
    Ref<SliceWheel> m_Pointer; // the part that turns
    Ref<Object> m_Title, m_WheelBackground;

private:
    Routine Show(int multiplier);
};
