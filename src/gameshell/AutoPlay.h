#pragma once
#include "gameshell/IMachine.h"

// Presses buttons for the player: each round and each extra ball in auto play, each extra ball while he buys all of them, and the next
// round if he has asked for it during the celebration of the last one. A mega ball costs chips, so its offer ends auto play and buying all.
// A choice ends auto play, but buying all goes on after it.
class AutoPlay {
public:
    void Press(IGame& game); // what the round offers at the moment, if anything

    bool m_BuyAll = false;
    bool m_PlaysOn = false; // he has asked for the next round
};
