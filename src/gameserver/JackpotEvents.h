#pragma once
#include "core/Events.h"
#include <map>
#include <optional>
#include <string>

namespace events {

struct ServerJackpotUpdateEvent : GameEvent {
    double jackpot = 0;
    std::optional<double> small_jackpot;               // of machines that have two
    std::map<std::string, double> jackpot_per_pattern; // of games where each pattern has its own
    bool switchBet = false;                            // it is another bet's: no reason to count up to it
};

// This player has won it.
struct ServerJackpotWinEvent : GameEvent {
    double jackpotWinAmount = 0;
    double jackpot = 0;          // what is in it now
    std::string jackpot_pattern; // that has won it; empty: the only one
};

struct ServerUpdateJackpotInLobby : GameEvent {
    std::map<int, double> jackpots; // by game
};

}
