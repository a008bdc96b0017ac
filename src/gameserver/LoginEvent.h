#pragma once
#include "core/Events.h"
#include "gameserver/HappyHour.h"
#include "gameserver/MachineNews.h"
#include <vector>

namespace events {

// The player has entered a machine, a room or the lobby. Only machines fill in the fields.
struct ServerLoginEvent : GameEvent, MachineNews {
    std::vector<int> cardNumbers;                 // of all cards in a row; empty: a game without cards
    int cardQtd = 0;                              // cards that are open
    std::optional<double> jackpot, small_jackpot; // none: this game has none
    std::optional<double> savings;                // set aside for the player; none: this server saves nothing
    std::optional<HappyHour> happyHour;
    std::optional<float> ballSpeed, ballDelay; // only if the server wants to decide them
    Value reply;                               // the whole reply, for what a single game adds
};

}
