#pragma once
#include "engine/Component.h"
#include "engine/Geometry.h"
#include "engine/Signal.h"
#include "rules/crash/CrashCurve.h"

class CanvasGroup;
class PolyLine;

// Shows a flight: the plane climbs along a curve with its trail behind it, hovers, and flies away. The lessons use it, too.
class PlaneFlight final : public Component {
public:
    static void Register(ComponentTypes& types);
    Signal<> onLeave, onGone; // it begins to fly away; it has left the screen

    void Launch(const crash::Flight& flight);
    void Leave(); // it flies away now
    void Park();  // puts it on the ground at once
    bool Leaving() const { return m_State == State::Leaving; }
    void ShowHeight(double multiplier) { m_Multiplier = multiplier; } // the sky moves with the multiplier
    float Progress() const { return m_Progress; }                     // of the climb, from 0 to 1

    void Start() override { Park(); }
    void Update() override;

    Ref<Object> m_Way; // the area in which the plane flies; it holds plane and trail
    Ref<Object> m_AirPlane, m_Sky, m_Clouds;
    Ref<PolyLine> m_LineTrail;

private:
    void Place(double along, double curve);
    void MoveSky(float seconds);

    enum class State { Parked, Flying, Leaving } m_State = State::Parked;
    crash::Flight m_Flight;
    double m_Since = 0;                  // when it began to fly or to leave, in real time, which goes on while the phone hangs
    float m_Progress = 0, m_Arrived = 1; // arrived: how far the next plane has rolled to its place, from 0 to 1
    Vec2 m_From;                         // where it begins to fly away
    double m_Multiplier = 1;
    float m_Height = 0, m_Drift = 0; // how high the sky is, from 0 to 1; how far the clouds have moved
};
