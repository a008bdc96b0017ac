#pragma once

// Knows when the plane takes off and how high it is. `now` is in seconds of a clock that also goes on while the phone hangs or the player
// is away.
//
// What the server tells is never early, but it may come late, as lines stall. So the earliest news is right: a count of 5 that came at once
// knows better when the plane takes off than the take-off itself, if that has waited somewhere.
class FlightClock {
public:
    void Join(double crash, double multiplier, double now); // the player comes in the middle of a flight
    void Count(int seconds, double now);                    // until the take-off
    void TakeOff(double crash, double now);
    bool Reached(double multiplier, double now); // the server's plane is at least as high. True: it was lower here

    double Left(double now) const; // seconds until the take-off; 0: nobody counts
    double Flown(double now) const { return now - m_TakeOff; }
    double Multiplier(double now) const; // with two decimals
    double Crash() const { return m_Crash; }

private:
    double Ends() const;

    int m_Count = 0;       // the last one; 0: none since the take-off
    double m_Due = 0;      // when the plane takes off, as the counts tell
    double m_Late = 0;     // seconds after that when the last take-off was heard: some servers are always late
    double m_TakeOff = 0;  // when the last one took off
    double m_Crash = 0;    // the multiplier at which that flight ends
    bool m_IsSure = false; // count and take-off came in time, as they agree
    double m_OnGround = 0; // seconds from a flight's end to the next take-off at this server; 0: unknown
};
