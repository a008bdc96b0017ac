#pragma once
#include "engine/Control.h"
#include "engine/Signal.h"

// A value on a line: drag the knob, or tap the line. Setting a new value tells the listeners once, the same value nobody.
class Slider : public Control {
public:
    static void Register(ComponentTypes& types);
    Signal<double> onChange;
    Signal<double> onLetGo; // after a finger changed it

    double Value() const { return m_Value; }
    void SetValue(double value); // kept within the limits
    double Part() const;         // 0 to 1
    void SetLimits(double low, double high);
    void SetSteps(int steps); // places at which it can rest, both ends included; below 2: anywhere

    Ref<Object> m_Knob, m_Bar; // both move within their parents; the bar grows from the low end
    bool m_Vertical = false;   // its low end is the lower one

    void Awake() override { m_Value = Fit(m_Value); }
    void OnEnable() override;
    bool TakesDrag(const Touch& touch) const override;
    void OnClick(const Touch& touch) override;
    void OnDragStart(const Touch& touch) override;
    void OnDrag(const Touch& touch) override;
    void OnDragEnd(const Touch& touch) override;

protected:
    void Show();
    float m_KnobLength = 0; // its share of the line

private:
    double Fit(double value) const;
    float PartAt(const Touch& touch) const;

    double m_Value = 0, m_Low = 0, m_High = 1;
    int m_Steps = 0;
    float m_Grip = 0; // where on the knob the finger sits
};

// A slider from 0 to 1 whose knob is as long as the share of the content that is seen.
class ScrollBar final : public Slider {
public:
    float Seen() const { return m_KnobLength; }
    void SetSeen(float part);
};
