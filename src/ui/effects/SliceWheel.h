#pragma once
#include "engine/Component.h"
#include "engine/Curve.h"
#include "engine/Signal.h"
#include "engine/Sound.h"
#include "engine/Tween.h"

// Turns an object to a given angle: a wheel below its pin, or a hand over a wheel that stands still. The pegs on the wheel's rim push
// the pin aside, so that it rattles with the wheel and gets slower with it.
//
//   wheel->onStop.Add(*this, &PrizeWheel::ShowPrize);
//   wheel->Spin(angle);
class SliceWheel final : public Component {
public:
    static void Register(ComponentTypes& types);
    void SetAngle(float degrees);                      // at once
    void Spin(float degrees);                          // full turns first, then to this angle
    void Hurry() { m_RotationTween.SetTimeScale(10); } // the rest of the turn passes quickly
    bool Turning() const { return m_RotationTween.Running(); }
    void SetPegs(int count, float first); // first: the wheel's angle at which a peg touches the pin

    float m_Seconds = 6;
    int m_FullTurns = 4; // below 0: clockwise
    Curve m_StoppedOnTheLabelCurve = Ease::OutCubic;
    Ref<Object> m_Stopper;     // the pin, which hangs down from its pivot
    float m_StopperBends = 34; // degrees at which the peg slips past
    Clip m_Tick;
    Signal<> onStart, onStop;

    void Update() override;

private:
    void Bend(float turned);
    Tween m_RotationTween;
    int m_Pegs = 0;
    float m_FirstPeg = 0, m_LastRotation = 0, m_Bent = 0; // m_Bent: from 0 to 1
    double m_LastTick = 0;
};
