#pragma once
#include "engine/Component.h"
#include "engine/Curve.h"

class Text;

// Bends the text on its object along a curve, whatever it says.
class CurveRichText final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    Curve VertexCurve{{{0, {0}, {}}, {0.5f, {1}, Ease::OutSine}, {1, {0}, Ease::InSine}}}; // height along the text's width
    float CurveScale = 35;                                                                 // units for a height of 1
};

// A number that counts down by rolling: the next one comes up from below.
class ScrollText final : public Component {
public:
    static void Register(ComponentTypes& types);
    void InitValue(double value);
    void SetTarget(double target); // a smaller one

    Ref<Text> m_UpText, m_DownText; // the number, and one that waits below it
    float m_RollTime = 0.3f;        // seconds for a roll
    int m_MaxScrollTimes = 1;

private:
    void Roll();
    double currentValue = 0, m_Target = 0;
    int m_TatalScrollTimes = 0, m_CurrentScrollTimes = 0;
    float m_Top = 0, m_Height = 0;
};
