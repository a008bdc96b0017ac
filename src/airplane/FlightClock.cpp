#include "airplane/FlightClock.h"
#include "rules/crash/CrashCurve.h"
#include <algorithm>
#include <cmath>
#include <utility>

namespace {

constexpr double Inexact = 0.1; // seconds by which lines and servers are late all the time

}

void FlightClock::Join(double crash, double multiplier, double now)
{
    m_TakeOff = now - crash::SecondsTo(multiplier);
    m_Crash = crash;
}

void FlightClock::Count(int seconds, double now)
{
    const double due = now + seconds;
    m_Due = seconds > m_Count ? due : std::min(m_Due, due);
    m_Count = seconds;
}

// When it comes before the count is over, the count has waited, too, as the player was away. Then it is the last flight that tells when
// this one began: rather late than early, as a plane that is ahead pays less than it shows.
void FlightClock::TakeOff(double crash, double now)
{
    const double late = m_Count > 0 ? now - m_Due : -1;
    double takeOff = now;
    if (late > Inexact) takeOff = m_Due + std::clamp(m_Late, 0.0, late);
    else if (late < -Inexact && m_OnGround > 0) takeOff = std::min(now, Ends() + m_OnGround);
    const bool wasSure = std::exchange(m_IsSure, std::abs(late - m_Late) <= Inexact);
    if (late >= -Inexact) m_Late = late;
    if (wasSure && m_IsSure) m_OnGround = takeOff - Ends() + Inexact;
    m_TakeOff = takeOff;
    m_Crash = crash;
    m_Count = 0;
}

bool FlightClock::Reached(double multiplier, double now)
{
    const double takeOff = now - crash::SecondsTo(multiplier);
    if (takeOff > m_TakeOff - Inexact) return false;
    m_TakeOff = takeOff;
    return true;
}

double FlightClock::Left(double now) const { return m_Count > 0 ? std::max(0.0, m_Due - now) : 0; }
double FlightClock::Ends() const { return m_TakeOff + crash::SecondsTo(m_Crash); }

double FlightClock::Multiplier(double now) const
{
    return std::min(m_Crash, std::floor(crash::MultiplierAt(Flown(now)) * 100 + 1e-6) / 100);
}
