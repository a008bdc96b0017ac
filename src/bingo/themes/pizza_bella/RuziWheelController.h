#pragma once
#include "engine/Component.h"
#include "ui/effects/SliceWheel.h"

// The bonus wheel. It grows out of its corner, turns to the wedge that the server has chosen, and goes back.
class RuziWheelController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void reset(); // a round begins
    void startAndStop(int wedge);

    void Start() override;

    Ref<Object> m_Block;       // keeps touches away from the game while the wheel turns
    Ref<Object> m_WheelParent; // moves and grows with the wheel in it
    Ref<Object> m_X2Overlay;   // shown while prizes are doubled
    Ref<SliceWheel> m_Wheel;
    std::vector<float> m_StopPostions{0, -60, 180, 60}; // degrees, by wedge

private:
    void OnStopped();
    void resetPosition();
    Vec2 m_StartPos;
    float m_StartScale = 1;
    int m_DestinationValue = -1;
};
