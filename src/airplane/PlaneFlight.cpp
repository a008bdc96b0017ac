#include "airplane/PlaneFlight.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "engine/PolyLine.h"
#include <algorithm>
#include <cmath>

namespace {

constexpr double Steepness = 2, Wobble = 0.09, WobbleSpeed = 2.4; // the plane is at steepness * x * x
constexpr int TrailPoints = 24;
constexpr float LeaveSeconds = 1.3f; // shorter than the time for bets
constexpr Vec2 LeaveWay{1500, 760};
constexpr float RollWay = 700, RollSeconds = 0.8f, OnGround = 0.03f;                      // the next one comes when the ground is in sight
constexpr double Highest = 50;                                                            // the multiplier at which the sky ends
constexpr float SkyRises = 2.5f, SkyFalls = 7, CloudsOnGround = 16, CloudsInFlight = 260; // units a second

}

void PlaneFlight::Register(ComponentTypes& types)
{
    types.Add<PlaneFlight>("PlaneFlight")
        .Field("way", &PlaneFlight::m_Way)
        .Field("plane", &PlaneFlight::m_AirPlane)
        .Field("trail", &PlaneFlight::m_LineTrail)
        .Field("sky", &PlaneFlight::m_Sky)
        .Field("clouds", &PlaneFlight::m_Clouds);
}

void PlaneFlight::Launch(const crash::Flight& flight)
{
    m_Flight = flight;
    m_Since = app().clock.Real();
    m_State = State::Flying;
    m_Arrived = 1;
    m_AirPlane->SetActive(true);
    Place(flight.from, Steepness);
}

void PlaneFlight::Park()
{
    m_State = State::Parked;
    m_Multiplier = 1;
    m_Progress = 0;
    m_AirPlane->SetActive(true);
    Place(0, Steepness);
}

void PlaneFlight::Update()
{
    const float seconds = app().clock.Delta();
    MoveSky(seconds);
    const double passed = app().clock.Real() - m_Since;
    if (m_State == State::Flying) {
        m_Progress = m_Flight.climb > 0 ? std::min(1.0f, float(passed / m_Flight.climb)) : 1;
        if (passed >= m_Flight.climb + m_Flight.hover) return Leave();
        const double hovered = std::max(0.0, passed - m_Flight.climb);
        Place(std::lerp(m_Flight.from, m_Flight.top, double(m_Progress)), Steepness + Wobble * std::sin(hovered * WobbleSpeed));
    } else if (m_State == State::Leaving) {
        const float part = float(passed) / LeaveSeconds;
        m_AirPlane->SetLocalPosition(m_From + LeaveWay * (part * part));
        if (part < 1) return;
        Park();
        m_Arrived = 0;
        m_AirPlane->SetLocalPosition({-RollWay, 0});
        onGone.Tell(*this);
    } else if (m_Arrived < 1 && m_Height < OnGround) {
        m_Arrived = std::min(1.0f, m_Arrived + seconds / RollSeconds);
        m_AirPlane->SetLocalPosition({-RollWay * (1 - m_Arrived) * (1 - m_Arrived), 0});
    }
}

void PlaneFlight::Place(double along, double curve)
{
    const Vec2 size = m_Way->Size();
    auto at = [&](double x) { return Vec2{float(size.x * x), float(size.y * curve * x * x)}; };
    m_AirPlane->SetLocalPosition(at(along));
    std::vector<Vec2> trail;
    if (along > 0)
        for (int i = 0; i <= TrailPoints; ++i) trail.push_back(at(along * i / TrailPoints));
    m_LineTrail->SetPoints(std::move(trail));
}

void PlaneFlight::Leave()
{
    m_State = State::Leaving;
    m_Since = app().clock.Real();
    m_From = m_AirPlane->LocalPosition();
    m_LineTrail->SetPoints({});
    onLeave.Tell(*this);
}

void PlaneFlight::MoveSky(float seconds)
{
    const float height = std::clamp(float(std::log(m_Multiplier) / std::log(Highest)), 0.0f, 1.0f);
    m_Height += (height - m_Height) * std::min(1.0f, seconds * (m_State == State::Parked ? SkyFalls : SkyRises));
    const float window = m_Sky->Parent()->Size().y;
    m_Sky->SetPosition({0, -m_Height * (m_Sky->Size().y - window)});
    const float width = m_Clouds->Size().x / 2; // the picture stands there twice
    m_Drift = std::fmod(m_Drift + seconds * (m_State == State::Flying ? CloudsInFlight : CloudsOnGround), width);
    m_Clouds->SetPosition({-m_Drift, -m_Height * 2 * window});
}
