#pragma once
#include "engine/Component.h"
#include "engine/Curve.h"
#include "engine/Signal.h"
#include "engine/Sound.h"
#include "engine/Tween.h"

// Turns to where it is told: a wheel below its pin, or a hand over a wheel that stands still. The pegs on its rim push the pin
// aside, so that it rattles, slows down and hesitates with the wheel.
//
//   wheel->onStop.Add(*this, &PrizeWheel::ShowPrize);
//   wheel->Spin(angle);
class SliceWheel final : public Component {
public:
    static void Register(ComponentTypes& types);
    void SetAngle(float degrees);                      // at once
    void Spin(float degrees);                          // there, after its full turns
    void Hurry() { m_RotationTween.SetTimeScale(10); } // what is left of it
    bool Turning() const { return m_RotationTween.Running(); }
    void SetPegs(int count, float first); // first: the wheel's angle when one of them is at the pin

    float m_Seconds = 6;
    int m_FullTurns = 4; // below 0: clockwise
    Curve m_StoppedOnTheLabelCurve = Ease::OutCubic;
    Ref<Object> m_Stopper;     // the pin; hangs down from its pivot
    float m_StopperBends = 34; // degrees, until the peg slips past
    Clip m_Tick;
    Signal<> onStart, onStop;

    void Update() override;

private:
    void Bend(float turned);
    Tween m_RotationTween;
    int m_Pegs = 0;
    float m_FirstPeg = 0, m_LastRotation = 0, m_Bent = 0; // bent: of all that it can, from 0 to 1
    double m_LastTick = 0;
};
