#pragma once
#include "core/Events.h"
#include <vector>

namespace events {

// What the present bet is played with.
struct ServerZoduruvozoReceiveBuffEvent : GameEvent {
    int buffPos = 0, buffValue = 0;                         // cell of the board where the piece stands; rounds that it gives
    bool isDouble = false;                                  // the rounds were doubled for chips
    std::vector<int> buffDices;                             // what was rolled
    std::vector<int> cells;                                 // of the cards that it changes, counted over all cards
    int roll_again_price = 0, double_buff_rounds_price = 0; // chips; 0: not to be had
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
