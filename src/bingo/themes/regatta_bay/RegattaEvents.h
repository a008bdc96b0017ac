#pragma once
#include "core/Events.h"
#include <vector>

namespace events {

// The advantage with which the next rounds at the present bet are played.
struct ServerZoduruvozoReceiveBuffEvent : GameEvent {
    int buffPos = 0, buffValue = 0;                         // the cell of the board where the piece stands, and the rounds that it gives
    bool isDouble = false;                                  // the rounds were doubled for chips
    std::vector<int> buffDices;                             // the numbers on the dice
    std::vector<int> cells;                                 // cells of the cards that the advantage changes, counted over all cards
    int roll_again_price = 0, double_buff_rounds_price = 0; // chips; 0: not possible
};

// The boat race
struct ZoduruvozoBoatStartEvent : GameEvent {
    bool state = false; // the boat that the player has chosen may start
};
struct ZoduruvozoBoatGetTurboEvent : GameEvent {
    bool isGetTurbo = false;
};
struct ZoduruvozoBoatOverEvent : GameEvent {
    int buff_pos = 0, buffValue = 0; // where the piece goes on to, and the rounds that it gives there
};

}
