#pragma once
#include "engine/Fields.h"
#include "engine/Routine.h"
#include "rules/slots/Machine.h"

class SlotMachine;

// How a machine shows its wins.
struct ShowStyle {
    float seconds = 0;     // lights one won line after another, each for this time; 0: all won lines together
    float together = 1.5f; // seconds in which all won lines are lit first
    float inAuto = 0;      // seconds that a win is shown in auto play, at least
    int passes = 100;      // how often the won lines are lit one after another
    double greatFrom = 10; // times the price of the round: such a win is celebrated only after the first pass
    bool total = false;    // free spins are celebrated once, with their sum
    bool first = false;    // the sum of free spins includes the round that has brought them
};
const Fields<ShowStyle>& FieldsOf(ShowStyle*);

// Lights what the last round has won, on the reels and in the bar of lines.
class WinShow {
public:
    explicit WinShow(SlotMachine& machine) : m_Machine(machine) {}
    void Show();
    void Hide();
    void LightCells(slots::CellSet cells); // lights these cells and darkens the others; without cells all look as usual
    float FirstPass() const;               // seconds until the player has seen all that has won

private:
    void Light(const std::vector<slots::LineWin>& wins); // lights all these wins together
    void ShowPrize(const slots::LineWin& win);
    Routine ShowLines(std::vector<slots::LineWin> wins);
    SlotMachine& m_Machine;
    RoutineHandle m_Lines;
};
