#pragma once
#include "core/Events.h"
#include "gameserver/MachineNews.h"
#include <vector>

namespace events {

// The server has paid the round.
struct ServerRoundOverResponseEvent : GameEvent, MachineNews {
    double totalWin = 0;
    double happy_hour_bonus = 0; // paid on top of it
    std::optional<std::int64_t> happy_hour_min_bet;
    std::int64_t mission_id = 0, mission_value = 0; // a mission that the round has advanced, and its new value; id 0: none
    std::vector<int> puzzle_piece_ids;              // the numbers of the puzzle pieces that the round has brought
    std::vector<int> missed_ebs;                    // numbers of the balls that the player didn't buy
    int left_free_spin_amount = 0;                  // free rounds that the machine itself has given
    Value reply;                                    // the whole reply, for what a single game adds
};

}
