#include "practice/bingo/BingoTables.h"
#include "practice/Machines.h"
#include "practice/bingo/DiscoManiaTable.h"
#include "practice/bingo/FlamingoRevueTable.h"
#include "practice/bingo/FruitFiestaTable.h"
#include "practice/bingo/GoldenGooseTable.h"
#include "practice/bingo/LetterTable.h"
#include "practice/bingo/OldTable.h"
#include "practice/bingo/PinataPartyTable.h"
#include "practice/bingo/PizzaBellaTable.h"
#include "practice/bingo/RegattaBayTable.h"
#include "practice/bingo/RingChampionTable.h"
#include "practice/bingo/SuperLineTable.h"
#include "practice/bingo/SweetBakeryTable.h"

namespace practice {

namespace {

constexpr double JackpotGrowth = 1e-4; // of its start, each second

// Machines with rules of their own, by their ids.
const BingoTables Tables{
    {19, OpensTable<LetterTable>},
    {45, OpensTable<RegattaBayTable>},
    {46, OpensTable<PizzaBellaTable>},
    {51, OpensTable<FlamingoRevueTable>},
    {52, OpensTable<FruitFiestaTable>},
    {54, OpensTable<SuperLineTable>},
    {55, OpensTable<LetterTable>},
    {56, OpensTable<PinataPartyTable>},
    {59, OpensTable<RingChampionTable>},
    {60, OpensTable<SweetBakeryTable>},
    {61, OpensTable<GoldenGooseTable>},
    {64, OpensTable<DiscoManiaTable>},
};

}

void AddBingoTables(Machines& machines, const Files& files, BingoTables tables)
{
    tables.insert(Tables.begin(), Tables.end());
    for (auto& [id, machine] : bingo::ReadMachines(files)) {
        auto rules = std::make_shared<const bingo::Machine>(std::move(machine));
        auto own = tables.find(id);
        OpenBingoTable open = own != tables.end() ? own->second : rules->cardTable ? OpensTable<OldTable> : OpensTable<BingoTable>;
        machines[id] = {open == OpensTable<OldTable> ? "old bingo" : "bingo", Machine::Bingo, rules->minBet, rules->maxBet,
            {{.start = rules->jackpot.start, .perSecond = rules->jackpot.start * JackpotGrowth}},
            [rules, open](Player& player, std::uint64_t seed) { return open(*rules, player, seed); }};
        machines[id].units = rules->cards;
    }
}

}
