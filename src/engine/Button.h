#pragma once
#include "engine/Control.h"
#include "engine/Signal.h"
#include "engine/Sound.h"

// Gives in while it is held, clicks when it is let go. Disabled, it is dimmed and still swallows touches.
class Button : public Control {
public:
    static void Register(ComponentTypes& types);
    Button() { m_Gives = true; }
    Signal<> onClick, onLongPress;
    Signal<> onDown, onUp; // a finger came on it, or left it

    void Click(); // does what a tap does, if it is interactable
    void Rest();  // takes no taps for m_Rest seconds, as when it has just appeared

    float m_Rest = 0;      // such an early tap was meant for what was there before; for what lies behind a window
    float m_LongPress = 0; // seconds until onLongPress, which replaces the click; 0: none
    Clip m_Sound;          // on press

    void OnEnable() override { Rest(); }
    void OnDisable() override;
    void OnPress(const Touch& touch) override;
    void OnInside(const Touch& touch, bool inside) override;
    void OnRelease(const Touch& touch) override;
    void OnClick(const Touch& touch) override;

private:
    void OnHold(bool held) override { (held ? onDown : onUp).Tell(*this); }
    bool m_LongPressed = false;
    double m_Rests = 0; // until then
};
