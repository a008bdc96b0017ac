#pragma once
#include "practice/MachineGame.h"
#include "practice/bingo/BingoTables.h"
#include <functional>
#include <map>
#include <memory>

class Files;

namespace practice {

// A game that can be played here.
struct Machine {
    int kind = 1;                                                  // 1 bingo, 2 slots, 3 poker: for missions and free games
    int minBet = 1, maxBet = 1'000'000;                            // on one card, line or hand
    double jackpot = 0;                                            // coins in it at first, and again after a win
    std::function<std::unique_ptr<MachineGame>(Player& player, std::uint64_t seed)> open;
};
using Machines = std::map<int, Machine>;                           // by the game's id

// Each kind of game adds its own.
void AddBingoTables(Machines& machines, const Files& files, BingoTables tables = {});      // `tables` go before those that the game has

}
