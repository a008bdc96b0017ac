#pragma once
#include <cstdint>

// The four clocks. A test sets them; nothing else in the program asks the system for the time.
class Clock {
public:
    // Game time stops and slows with the time scale; everything that is played runs on it.
    double Game() const { return m_Game; }
    float Delta() const { return m_Delta; } // seconds of this frame, or of the fixed step while one runs
    void SetTimeScale(float scale) { m_Scale = scale < 0 ? 0 : scale; }

    double Real() const { return m_Real; } // seconds since the start, pauses included
    float RealDelta() const { return m_RealDelta; }
    std::uint64_t Frame() const { return m_Frame; }

    double Date() const { return m_DateAtZero + m_Real; } // the device's date: seconds since 1970, UTC
    int ZoneMinutes() const { return m_ZoneMinutes; }     // what the device's local time is ahead of UTC
    void SetDate(double date) { m_DateAtZero = date - m_Real; }
    void SetZoneMinutes(int minutes) { m_ZoneMinutes = minutes; }

    double Server() const { return m_ServerAtZero + m_Real; } // the server's date, as last told
    void SetServer(double date) { m_ServerAtZero = date - m_Real; }

private:
    friend class App;
    friend class Scene;
    double m_Game = 0, m_Real = 0, m_DateAtZero = 0, m_ServerAtZero = 0;
    float m_Delta = 0, m_RealDelta = 0, m_Scale = 1;
    int m_ZoneMinutes = 0;
    std::uint64_t m_Frame = 0;
};
