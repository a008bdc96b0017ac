#pragma once
#include "rules/MachinePot.h"
#include "rules/poker/Hand.h"
#include <map>

class Files;
class Random;

// The rules of video poker, for client and practice server. A round has a first deal, and more deals in which held cards stay. Each deal
// costs the bet, and the last hand is paid.
namespace poker {

struct Prize {
    EHoldPokerType hand{};
    int prize = 0; // multiples of the bet
    bool jackpot = false;
    std::vector<std::string> example; // five cards that make this hand, by the names of their pictures
};

struct Machine {
    enum class Holds { Free, Paid, Over }; // holding cards for the next deal is free or costs chips; Over: there is no next deal

    int id = 0;
    std::string name;
    std::vector<Prize> prizes;  // the highest first
    std::vector<int> paidLocks; // after these deals holding costs chips. The deal after the last of them ends the round
    double lockPrice = 1;       // a multiple of what the next deal is worth
    int points = 10, bonus = 0; // after `points` rounds without a win at one bet, `bonus` times that bet is paid
    int minBet = 1, maxBet = 1;
    MachinePot jackpot;

    const Prize* PrizeOf(EHoldPokerType hand) const; // null: it wins nothing
    Holds HoldsAfter(int deal) const;                // the first deal has number 1

    // What one more deal adds to this hand on average, in bets, if the player holds the best cards. At least as much as with the suggested
    // ones.
    double WorthOfNextDeal(std::span<const PokerCardInfo> hand, Random& random) const;
};
const Fields<Machine>& FieldsOf(Machine*);

std::map<int, Machine> ReadMachines(const Files& files); // data/poker/machines

}
