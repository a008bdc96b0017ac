#pragma once
#include <cstdint>
#include <optional>

// What a machine's server tells besides the game, when the player enters and after each round. What it leaves out is as before.
struct MachineNews {
    std::optional<std::int64_t> jackpot_min_bet, puzzle_min_bet; // the least bets that can win the jackpot, and pieces of the puzzle
    std::optional<int> freeSpin;                                 // the free spins that the player has left
};
