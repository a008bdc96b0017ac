#pragma once
#include "practice/MachineGame.h"
#include "practice/bingo/BingoTables.h"
#include <functional>
#include <map>
#include <memory>

class Files;

namespace practice {

// A machine's jackpot. Most machines have just one, without a name.
struct Pot {
    std::string name;
    double start = 0;     // its content at first, and after each win
    double perSecond = 0; // how quickly it grows by itself, as if others were playing
    double most = 0;      // 0: no limit
    double worth = 1;     // coins for each unit of the content, as some pots count in bets
};

// A game that can be played here.
struct Machine {
    enum Kind { Bingo = 1, Slots, Poker }; // the numbers that missions have for them
    std::string_view protocol;             // "bingo", "slots V3": Requests.cpp lists the requests of each
    Kind kind = Bingo;
    int minBet = 1, maxBet = 1'000'000; // on one card, line or hand
    std::vector<Pot> jackpots;
    std::function<std::unique_ptr<MachineGame>(Player& player, std::uint64_t seed)> open;
    // Writes the keys that tell players what is in the pots. Without it the first pot is told as "acumulado".
    std::function<Table(const std::function<double(std::string_view pot)>& in)> jackpotKeys = {};
    double units = 1; // price of a usual round, in bets: one for each card, line or deal
};
using Machines = std::map<int, Machine>; // by the game's id

// Adds games of one kind that are all played by the same class `T`.
template<class T, class Rules, class Units>
void AddTables(Machines& machines, std::map<int, Rules> games, std::string_view protocol, Machine::Kind kind, Units units)
{
    for (auto& [id, game] : games) {
        auto rules = std::make_shared<const Rules>(std::move(game));
        machines[id] = {protocol, kind, rules->minBet, rules->maxBet,
            {{.start = rules->jackpot.start, .perSecond = rules->jackpot.perSecond, .most = rules->jackpot.most}},
            [rules](Player& player, std::uint64_t seed) { return std::make_unique<T>(*rules, player, seed); }};
        machines[id].units = units(*rules);
    }
}

// Each kind of game adds its machines.
void AddBingoTables(Machines& machines, const Files& files, BingoTables tables = {}); // `tables` replace the game's own
void AddSlotTables(Machines& machines, const Files& files);
void AddPokerTables(Machines& machines, const Files& files);
void AddLottoTables(Machines& machines, const Files& files);

}
