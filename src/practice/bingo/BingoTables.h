#pragma once
#include <cstdint>
#include <map>
#include <memory>

namespace bingo {
struct Machine;
}

namespace practice {

class MachineGame;
class Player;

// Where a machine with rules of its own is played: a class derived from BingoTable. All others are played at a plain one.
using OpenBingoTable = std::unique_ptr<MachineGame> (*)(const bingo::Machine& machine, Player& player, std::uint64_t seed);
using BingoTables = std::map<int, OpenBingoTable>; // by the game's id

template<class T> std::unique_ptr<MachineGame> OpensTable(const bingo::Machine& machine, Player& player, std::uint64_t seed)
{
    return std::make_unique<T>(machine, player, seed);
}

}
