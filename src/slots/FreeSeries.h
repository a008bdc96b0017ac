#pragma once
#include "engine/Routine.h"
#include "engine/Value.h"
#include "rules/slots/FreeSpinsLeft.h"

class SlotMachine;

// A series of free spins. The machine plays them by itself, each a round like any other, and `FreeSpins` shows them.
class FreeSeries {
public:
    explicit FreeSeries(SlotMachine& machine) : m_Machine(machine) {}
    bool Runs() const { return m_Runs; }
    int Left() const { return m_Left.Count(); }
    bool Grows() const { return m_Grows; } // the last spin has won further ones
    void Add(int spins) { m_Left.Add(1, spins); }

    void OnLogin(const Value& reply);                  // plays free spins that have waited since the last visit
    int OnSpin(const Value& reply);                    // counts a spin, and returns by how much its wins are multiplied
    void OnReelsRest();                                // shows the free spins that this one has won
    void OnRoundOver(double won, const Value& reply);  // plays on, if there are any
    void LeaveOut(double coins) { m_LeftOut = coins; } // call it for coins that the round brings and that don't belong to the series
    void Stop();                                       // ends the series at once

private:
    void ReadLeft(const Value& reply);
    void AddGroups(const Value& rows);
    void GoOn(); // opens the series, or plays on in it
    Routine Next();
    Routine End();

    SlotMachine& m_Machine;
    slots::FreeSpinsLeft m_Left; // as the server has told, or as we count them
    bool m_Runs = false, m_Grows = false;
    double m_Won = 0, m_LeftOut = 0;
    bool m_AutoAfter = false; // auto play goes on after the series
};
