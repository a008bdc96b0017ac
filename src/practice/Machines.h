#pragma once
#include "practice/MachineGame.h"
#include "practice/bingo/BingoTables.h"
#include <functional>
#include <map>
#include <memory>

class Files;

namespace practice {

// A jackpot. Most machines have one, without a name.
struct Pot {
    std::string name;
    double start = 0;     // in it at first, and again after a win
    double perSecond = 0; // that those who play elsewhere add
    double most = 0;      // 0: as much as there comes
    double worth = 1;     // coins that one of it is; pots may count in bets
};

// A game that can be played here.
struct Machine {
    int kind = 1;                       // 1 bingo, 2 slots, 3 poker: for missions and free games
    int minBet = 1, maxBet = 1'000'000; // on one card, line or hand
    std::vector<Pot> jackpots;
    std::function<std::unique_ptr<MachineGame>(Player& player, std::uint64_t seed)> open;
    // How its players are told what the pots hold; without it one pot is "acumulado".
    std::function<Table(const std::function<double(std::string_view pot)>& in)> jackpotKeys = {};
};
using Machines = std::map<int, Machine>; // by the game's id

// Games of one kind that are all played at the same sort of table.
template<class T, class Rules> void AddTables(Machines& machines, std::map<int, Rules> games, int kind)
{
    for (auto& [id, game] : games) {
        auto rules = std::make_shared<const Rules>(std::move(game));
        machines[id] = {kind, rules->minBet, rules->maxBet,
            {{.start = rules->jackpot.start, .perSecond = rules->jackpot.perSecond, .most = rules->jackpot.most}},
            [rules](Player& player, std::uint64_t seed) { return std::make_unique<T>(*rules, player, seed); }};
    }
}

// Each kind of game adds its own.
void AddBingoTables(Machines& machines, const Files& files, BingoTables tables = {}); // `tables` go before those that the game has
void AddSlotTables(Machines& machines, const Files& files);
void AddPokerTables(Machines& machines, const Files& files);
void AddLottoTables(Machines& machines, const Files& files);

}
