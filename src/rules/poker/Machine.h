#pragma once
#include "rules/MachinePot.h"
#include "rules/poker/Hand.h"
#include <map>

class Files;
class Random;

// Video poker as the client and the practice server both know it. A round is a first deal and others that keep what is held; each
// costs the bet, and what the last hand is worth is paid.
namespace poker {

struct Prize {
    EHoldPokerType hand{};
    int prize = 0; // times the bet
    bool jackpot = false;
    std::vector<std::string> example; // five cards that make it, by the names of their pictures
};

struct Machine {
    enum class Holds { Free, Paid, Over }; // for the deal after this one: they count, they cost chips, there is no such deal

    int id = 0;
    std::string name;
    std::vector<Prize> prizes;  // the richest first
    std::vector<int> paidLocks; // deals after which holding costs chips; the one behind the last of them ends the round
    double lockPrice = 1;       // times what the next deal is worth
    int points = 10, bonus = 0; // so many rounds without a win at one bet pay this, times that bet
    int minBet = 1, maxBet = 1;
    MachinePot jackpot;

    const Prize* PrizeOf(EHoldPokerType hand) const; // none: it wins nothing
    Holds HoldsAfter(int deal) const;                // the first deal has number 1

    // What one more deal adds to this hand on average, in bets, for who holds what is best. Four cards or five are never changed for less
    // than the suggestion brings.
    double WorthOfNextDeal(std::span<const PokerCardInfo> hand, Random& random) const;
};
const Fields<Machine>& FieldsOf(Machine*);

std::map<int, Machine> ReadMachines(const Files& files); // data/poker/machines

}
