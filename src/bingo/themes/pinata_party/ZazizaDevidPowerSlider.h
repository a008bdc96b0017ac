#pragma once
#include "engine/Component.h"
#include <vector>

class Object;

// How hard the next hit is: a bar that swings between empty and full, quickly at both ends and slowly in the middle.
class ZazizaDevidPowerSlider final : public Component {
public:
    static void Register(ComponentTypes& types);
    static constexpr int Full = 12;

    void Swing() { m_UpdateSliderValue = true; }
    int Stop(); // 0 to 12
    static int PowerOf(int value) { return value < Full ? value / 4 + 1 : 3; }

    void Update() override;

    std::vector<Ref<Object>> m_PowerCude;                // from the top: those that are filled are seen
    float m_Rate = 1, m_MinRate = 0.1f, m_Speed = 0.35f; // at the ends, in the middle; each sixtieth of a second

private:
    void Step();
    float m_fillValue = 0, m_Phase = 0, m_Time = 0; // fillValue: how much of the bar is empty
    bool m_UpdateSliderValue = false;
};
