#pragma once
#include "engine/Fields.h"
#include "engine/Routine.h"
#include "rules/slots/Machine.h"

class SlotMachine;

// How a machine shows its wins. A win is great from `greatFrom` times the price of the round.
struct ShowStyle {
    float seconds = 0;     // each won line is lit alone for this time, one after another until the next spin; 0: all together
    float together = 0;    // seconds in which all are seen before
    float inAuto = 0;      // seconds that auto play looks at a win, at least
    int passes = 100;      // how often the lines are lit
    double greatFrom = 10; // is told after the first pass
    bool total = false;    // of free spins only the sum is celebrated
    bool first = false;    // the round that brought them counts with them
};
const Fields<ShowStyle>& FieldsOf(ShowStyle*);

// Lights what the last round has won, on the reels and in the bar of lines.
class WinShow {
public:
    explicit WinShow(SlotMachine& machine) : m_Machine(machine) {}
    void Show();
    void Hide();
    void LightCells(slots::CellSet cells); // the other symbols go dark. None: all are as they were
    float FirstPass() const;               // seconds; 0: no lines are lit alone

private:
    void Light(const std::vector<slots::LineWin>& wins); // together
    void ShowPrize(const slots::LineWin& win);
    Routine ShowLines(std::vector<slots::LineWin> wins);
    SlotMachine& m_Machine;
    RoutineHandle m_Lines;
};
