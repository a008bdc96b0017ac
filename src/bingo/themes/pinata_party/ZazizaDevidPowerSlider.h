#pragma once
#include "engine/Component.h"
#include <algorithm>
#include <vector>

class Object;

// A bar for the strength of the next hit. It swings between empty and full, quickly at both ends and slowly in the middle.
class ZazizaDevidPowerSlider final : public Component {
public:
    static void Register(ComponentTypes& types);
    static constexpr int Full = 12;

    void Swing() { m_UpdateSliderValue = true; }
    int Stop();                                                            // returns how many parts are filled, from 0 to Full
    static int PowerOf(int filled) { return std::min(filled / 4 + 1, 3); } // as the server counts it: 1 to 3

    void Update() override;

    std::vector<Ref<Object>> m_PowerCude; // its parts, from the top; filled ones are shown
    // In a sixtieth of a second the bar moves by m_Speed * m_Rate parts at its ends, and by m_Speed * m_MinRate in the middle
    float m_Rate = 1, m_MinRate = 0.1f, m_Speed = 0.35f;

private:
    void Step();
    float m_fillValue = 0; // parts that are empty
    float m_Phase = 0;     // from 0 to Full the bar empties, from there to 2 * Full it fills
    float m_Time = 0;      // seconds that no step has used yet
    bool m_UpdateSliderValue = false;
};
