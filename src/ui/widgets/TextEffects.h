#pragma once
#include "engine/Component.h"
#include "engine/Curve.h"

class Text;

// Bends the text on its object along a curve.
class CurveRichText final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    Curve VertexCurve{{{0, {0}, {}}, {0.5f, {1}, Ease::OutSine}, {1, {0}, Ease::InSine}}}; // height along the text's width
    float CurveScale = 35;                                                                 // units on the screen for a height of 1
};

// A number that counts down: each next number rolls up from below.
class ScrollText final : public Component {
public:
    static void Register(ComponentTypes& types);
    void InitValue(double value);
    void SetTarget(double target); // smaller than the present value

    Ref<Text> m_UpText, m_DownText; // the number that is shown, and the next one below it
    float m_RollTime = 0.3f;        // seconds for one step
    int m_MaxScrollTimes = 1;

private:
    void Roll();
    double currentValue = 0, m_Target = 0;
    int m_TatalScrollTimes = 0, m_CurrentScrollTimes = 0;
    float m_Top = 0, m_Height = 0;
};
