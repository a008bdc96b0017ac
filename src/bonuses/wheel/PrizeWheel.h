#pragma once
#include "engine/Component.h"
#include "engine/Geometry.h"
#include "engine/Signal.h"
#include "engine/Templates.h"
#include "rules/Wheel.h"
#include <vector>

class SliceWheel;

// A wheel of wedges with prizes. It stops at the prize that the backend has drawn, and that wedge lights up. Its object also has a
// SliceWheel, and is as large as the wheel.
class PrizeWheel final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(Wheel wheel);        // begins with the highest prize below the pin
    void Turn(std::int64_t value); // if no wedge has this value, one of them gets it, so that the player reads what he is paid
    bool Turning() const;
    Signal<> onStop;

    TemplateRef m_Wedge;         // stands on the middle of the wheel, and has the objects "Slice", "Label", "Black" and "Won"
    std::vector<Color> m_Colors; // the colors of the wedges, in turn
    bool m_Short = false;        // 12K in place of 12,000, for many narrow wedges

    void Awake() override;

private:
    SliceWheel& Slices() const;
    void Write(int wedge, std::int64_t value);
    void Crown(); // lights up the wedge that has won, and darkens the others
    Wheel m_Wheel;
    std::vector<Ref<Object>> m_Wedges;
    int m_Won = 0;
};
