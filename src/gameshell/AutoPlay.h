#pragma once
#include "gameshell/IMachine.h"

// Presses buttons for the player: each round and each extra ball in auto play, each extra ball while he buys all of them, and the next
// round if he has asked for it during the celebration of the last one. Auto play and buying all end when a mega ball is offered, as it
// costs chips, and when he has to choose something.
class AutoPlay {
public:
    void Press(IGame& game); // what the round offers at the moment, if anything

    bool m_BuyAll = false;
    bool m_PlaysOn = false; // he has asked for the next round
};
