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
    std::int64_t mission_id = 0, mission_value = 0; // how far the round has brought a mission; id 0: none
    std::vector<int> puzzle_piece_ids;              // that were found
    std::vector<int> missed_ebs;                    // numbers of the balls that the player didn't buy
    int left_free_spin_amount = 0;                  // rounds that the game itself has given
    Value reply;                                    // as it came, for what only one game knows
};

}
