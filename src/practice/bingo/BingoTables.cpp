#include "practice/Machines.h"
#include "practice/bingo/BingoTable.h"

namespace practice {

void AddBingoTables(Machines& machines, const Files& files)
{
    for (auto& [id, machine] : bingo::ReadMachines(files)) {
        auto rules = std::make_shared<const bingo::Machine>(std::move(machine));
        machines[id] = {1, rules->minBet, rules->maxBet, rules->jackpot.start,
                        [rules](Player& player, std::uint64_t seed) { return std::make_unique<BingoTable>(*rules, player, seed); }};
    }
}

}
