#pragma once
#include "engine/Component.h"
#include "engine/Geometry.h"
#include "engine/Templates.h"
#include "rules/Wheel.h"
#include <vector>

// The wedges of a wheel, each with what it is worth. Lies in the middle of what turns, as large as the wheel.
class WheelFace final : public Component {
public:
    void Show(const Wheel& wheel);
    void Rename(int wedge, std::int64_t value);
    void Crown(int wedge);                                         // it has won: the others darken

    TemplateRef m_Wedge;                                           // stands on the middle, and has "Slice", "Label", "Black" and "Won"
    std::vector<Color> m_Colors;                                   // in turn

private:
    std::vector<Ref<Object>> m_Wedges;
};
