#pragma once
#include "engine/Component.h"
#include "engine/Geometry.h"
#include "engine/Signal.h"
#include "rules/crash/CrashCurve.h"

class CanvasGroup;
class PolyLine;

// A plane's way through the sky: up along a parabola with its trail behind it, hovering, and away. For the game and for
// practice flights.
class PlaneFlight final : public Component {
public:
    static void Register(ComponentTypes& types);
    Signal<> onLeave, onGone; // it flies off; nothing is seen of it any more

    void Launch(const crash::Flight& flight);
    void Leave(); // now, whatever was planned
    void Park();  // on the ground, at once
    bool Leaving() const { return m_State == State::Leaving; }
    void ShowHeight(double multiplier) { m_Multiplier = multiplier; } // the sky goes with it
    float Progress() const { return m_Progress; }                     // of the climb, from 0 to 1

    void Start() override { Park(); }
    void Update() override;

    Ref<Object> m_Way; // the field that it crosses, from its place on the ground; plane and trail lie in it
    Ref<Object> m_AirPlane, m_Sky, m_Clouds;
    Ref<PolyLine> m_LineTrail;

private:
    void Place(double along, double curve);
    void MoveSky(float seconds);

    enum class State { Parked, Flying, Leaving } m_State = State::Parked;
    crash::Flight m_Flight;
    float m_Time = 0, m_Progress = 0;
    Vec2 m_From; // where it flies off
    double m_Multiplier = 1;
    float m_Height = 0, m_Drift = 0; // of the sky, from 0 to 1; how far the clouds have come
};
