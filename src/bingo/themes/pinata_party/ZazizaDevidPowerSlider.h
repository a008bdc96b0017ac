#pragma once
#include "engine/Component.h"
#include <vector>

class Object;

// A bar for the strength of the next hit. It swings between empty and full, quickly at both ends and slowly in the middle.
class ZazizaDevidPowerSlider final : public Component {
public:
    static void Register(ComponentTypes& types);
    static constexpr int Full = 12;

    void Swing() { m_UpdateSliderValue = true; }
    int Stop(); // 0 to 12
    static int PowerOf(int value) { return value < Full ? value / 4 + 1 : 3; }

    void Update() override;

    std::vector<Ref<Object>> m_PowerCude;                // its parts, from the top. Filled ones can be seen
    float m_Rate = 1, m_MinRate = 0.1f, m_Speed = 0.35f; // how far it moves in a sixtieth of a second: at the ends, in the middle

private:
    void Step();
    float m_fillValue = 0, m_Phase = 0, m_Time = 0; // fillValue: the empty part of the bar
    bool m_UpdateSliderValue = false;
};
