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

// Makes the table of a machine with rules of its own, a class derived from BingoTable. All other machines have a plain BingoTable.
using OpenBingoTable = std::unique_ptr<MachineGame> (*)(const bingo::Machine& machine, Player& player, std::uint64_t seed);
using BingoTables = std::map<int, OpenBingoTable>; // by the id of the game

template<class T> std::unique_ptr<MachineGame> OpensTable(const bingo::Machine& machine, Player& player, std::uint64_t seed)
{
    return std::make_unique<T>(machine, player, seed);
}

}
