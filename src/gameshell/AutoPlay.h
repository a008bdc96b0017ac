#pragma once
#include "gameshell/IMachine.h"

// Presses for the player: the next round in auto play, or when he has asked for it while the last one was celebrated; the next ball in auto
// play and while he buys all. Mega balls cost chips, and choices are his: these end both.
class AutoPlay {
public:
    void Press(IGame& game); // if the round stands where there is something to press

    bool m_BuyAll = false;
    bool m_PlaysOn = false; // he has asked for the next round
};
