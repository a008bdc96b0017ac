#include "practice/bingo/BingoTables.h"
#include "practice/Machines.h"
#include "practice/bingo/BakeryTable.h"
#include "practice/bingo/ChampionTable.h"
#include "practice/bingo/DiscoTable.h"
#include "practice/bingo/FiestaTable.h"
#include "practice/bingo/GooseTable.h"
#include "practice/bingo/LetterTable.h"
#include "practice/bingo/OldTable.h"
#include "practice/bingo/PinataTable.h"
#include "practice/bingo/PizzaTable.h"
#include "practice/bingo/RegattaTable.h"
#include "practice/bingo/RevueTable.h"
#include "practice/bingo/SuperLineTable.h"

namespace practice {

namespace {

constexpr double JackpotGrowth = 1e-4;                             // of its start, each second

// The game's own: {62, OpensTable<OwlTable>}
const BingoTables Tables{
    {19, OpensTable<LetterTable>},
    {45, OpensTable<RegattaTable>},
    {46, OpensTable<PizzaTable>},
    {51, OpensTable<RevueTable>},
    {52, OpensTable<FiestaTable>},
    {54, OpensTable<SuperLineTable>},
    {55, OpensTable<LetterTable>},
    {59, OpensTable<ChampionTable>},
    {60, OpensTable<BakeryTable>},
    {61, OpensTable<GooseTable>},
    {64, OpensTable<DiscoTable>},
    {56, OpensTable<PinataTable>},
};

}

void AddBingoTables(Machines& machines, const Files& files, BingoTables tables)
{
    tables.insert(Tables.begin(), Tables.end());
    for (auto& [id, machine] : bingo::ReadMachines(files)) {
        auto rules = std::make_shared<const bingo::Machine>(std::move(machine));
        auto own = tables.find(id);
        OpenBingoTable open = own != tables.end() ? own->second : rules->cardTable ? OpensTable<OldTable> : OpensTable<BingoTable>;
        machines[id] = {1, rules->minBet, rules->maxBet, {{.start = rules->jackpot.start, .perSecond = rules->jackpot.start * JackpotGrowth}},
                        [rules, open](Player& player, std::uint64_t seed) { return open(*rules, player, seed); }};
    }
}

}
