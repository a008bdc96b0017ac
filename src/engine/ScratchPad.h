#pragma once
#include "engine/Control.h"
#include "engine/Signal.h"

// Lets a finger rub off the ScratchImage on its object.
class ScratchPad final : public Control {
public:
    static void Register(ComponentTypes& types);
    Signal<double> onScratch; // the share that is gone, from 0 to 1
    float m_Width = 100;      // of the finger

    bool TakesDrag(const Touch&) const override { return true; }
    void OnPress(const Touch& touch) override;
    void OnDrag(const Touch& touch) override;

private:
    void Rub(Vec2 from, Vec2 to);
};
