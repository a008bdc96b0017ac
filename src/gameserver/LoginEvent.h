#pragma once
#include "core/Events.h"
#include "gameserver/HappyHour.h"
#include "gameserver/MachineNews.h"
#include <vector>

namespace events {

// The player is in: at a machine, in a room or in the lobby, which tells nothing of this.
struct ServerLoginEvent : GameEvent, MachineNews {
    std::vector<int> cardNumbers;                 // of all cards in a row; empty: a game without cards
    int cardQtd = 0;                              // cards that are open
    std::optional<double> jackpot, small_jackpot; // none: this game has none
    std::optional<double> savings;                // set aside for the player; none: this server saves nothing
    std::optional<HappyHour> happyHour;
    std::optional<float> ballSpeed, ballDelay; // the server may have a say in them
    Value reply;                               // as it came, for what only one game knows
};

}
