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
    bool switchBet = false;                            // the player has chosen another bet, so the display doesn't count up to it
};

// The player has won the jackpot.
struct ServerJackpotWinEvent : GameEvent {
    double jackpotWinAmount = 0;
    double jackpot = 0;          // what is in it now
    std::string jackpot_pattern; // the pattern that has won; empty on machines with one jackpot
};

struct ServerUpdateJackpotInLobby : GameEvent {
    std::map<int, double> jackpots; // by game
};

}
