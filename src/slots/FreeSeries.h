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
    void Add(int spins) { m_Left.Add(1, spins); }

    void OnLogin(const Value& reply);                  // plays those that wait since the last visit
    int OnSpin(const Value& reply);                    // counts, and answers by how much the wins of this spin are multiplied
    void OnRoundOver(double won, const Value& reply);  // plays on, if there are any
    void LeaveOut(double coins) { m_LeftOut = coins; } // of what the round brings: the series hasn't won it
    void Stop();                                       // at once

private:
    void AddGroups(const Value& rows);
    void GoOn(); // opens the series, or plays on in it
    Routine Next();
    Routine End();

    SlotMachine& m_Machine;
    slots::FreeSpinsLeft m_Left; // as the server has told, or as we count them
    bool m_Runs = false;
    double m_Won = 0, m_LeftOut = 0;
    bool m_AutoAfter = false; // auto play waits for the end of the series
};
