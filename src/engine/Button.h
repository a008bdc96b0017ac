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

    float m_LongPress = 0; // seconds until onLongPress, which replaces the click; 0: none
    Clip m_Sound;          // on press

    void OnDisable() override;
    void OnPress(const Touch& touch) override;
    void OnInside(const Touch& touch, bool inside) override;
    void OnRelease(const Touch& touch) override;
    void OnClick(const Touch& touch) override;

private:
    void OnHold(bool held) override { (held ? onDown : onUp).Tell(*this); }
    bool m_LongPressed = false;
};
