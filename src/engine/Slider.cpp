#include "engine/Slider.h"
#include "engine/ComponentTypes.h"
#include "engine/Input.h"
#include "engine/Object.h"
#include <cmath>

void Slider::Register(ComponentTypes& types)
{
    types.Add<Slider, Control>("Slider")
        .Field("onChange", &Slider::onChange)
        .Field("onLetGo", &Slider::onLetGo)
        .Field("low", &Slider::m_Low)
        .Field("high", &Slider::m_High)
        .Field("steps", &Slider::m_Steps)
        .Field("value", &Slider::m_Value)
        .Field("knob", &Slider::m_Knob)
        .Field("bar", &Slider::m_Bar)
        .Field("vertical", &Slider::m_Vertical)
        .Call("SetValue", &Slider::SetValue);
}

double Slider::Fit(double value) const
{
    if (!(value > m_Low)) return m_Low; // what is no number too
    value = std::min(value, m_High);
    if (m_Steps < 2) return value;
    double step = (m_High - m_Low) / (m_Steps - 1);
    return step > 0 ? m_Low + std::round((value - m_Low) / step) * step : m_Low;
}

void Slider::SetValue(double value)
{
    value = Fit(value);
    if (value == m_Value) return;
    m_Value = value;
    Show();
    onChange.Tell(*this, value);
}

void Slider::SetLimits(double low, double high)
{
    m_Low = low;
    m_High = std::max(low, high);
    SetValue(m_Value);
    Show();
}

void Slider::SetSteps(int steps)
{
    m_Steps = steps;
    SetValue(m_Value);
}

double Slider::Part() const { return m_High > m_Low ? (m_Value - m_Low) / (m_High - m_Low) : 0; }

void Slider::OnEnable() { Show(); }

void Slider::Show()
{
    auto place = [&](Object& object, float from, float to) {
        Vec2 min = object.AnchorMin(), max = object.AnchorMax();
        (m_Vertical ? min.y : min.x) = from;
        (m_Vertical ? max.y : max.x) = to;
        object.SetAnchors(min, max);
    };
    float part = float(Part()), start = part * (1 - m_KnobLength);
    if (m_Knob) place(*m_Knob, start, start + m_KnobLength);
    if (m_Bar) place(*m_Bar, 0, part);
}

float Slider::PartAt(const Touch& touch) const
{
    const Object& line = m_Knob ? *m_Knob->Parent() : object();
    Rect rect = line.LocalRect();
    Vec2 at = line.ToLocal(touch.position) - rect.Min();
    return m_Vertical ? at.y / rect.height : at.x / rect.width;
}

bool Slider::TakesDrag(const Touch& touch) const { return touch.GoesAlong(m_Vertical); }

void Slider::OnClick(const Touch& touch)
{
    m_Grip = m_KnobLength / 2;
    OnDrag(touch);
    onLetGo.Tell(*this, m_Value);
}

void Slider::OnDragStart(const Touch& touch)
{
    Touch first = touch;
    first.position = touch.start;
    m_Grip = PartAt(first) - float(Part()) * (1 - m_KnobLength);
    if (m_Grip < 0 || m_Grip > m_KnobLength) m_Grip = m_KnobLength / 2;
}

void Slider::OnDrag(const Touch& touch)
{
    float free = 1 - m_KnobLength;
    float part = free > 0 ? (PartAt(touch) - m_Grip) / free : 0;
    SetValue(m_Low + (m_High - m_Low) * std::clamp(part, 0.f, 1.f));
}

void Slider::OnDragEnd(const Touch&) { onLetGo.Tell(*this, m_Value); }

void ScrollBar::SetSeen(float part)
{
    part = std::clamp(part, 0.f, 1.f);
    if (part == m_KnobLength) return;
    m_KnobLength = part;
    Show();
}
