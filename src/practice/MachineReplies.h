#pragma once
#include "practice/MachineGame.h"

// Replies that all machines share, and the payments that go with them.
namespace practice {

// The bets that a machine takes on one card, line or hand.
struct Stakes {
    int game = 0;
    int minBet = 1, maxBet = 1;
    int jackpotMinBet = 1;
    bool wholeJackpot = false; // each of these bets wins all that is in it, instead of a share
};

std::vector<double> Bets(const Player& player, const Stakes& stakes); // the bets that this player may choose from
bool TakeFreeSpin(Player& player, const Stakes& stakes, double bet);  // true if the player had one, and this round costs nothing
double JackpotRate(const Stakes& stakes, double bet);                 // the share of the jackpot that this bet can win

double CoinsPerChip(const Player& player); // what a chip is worth where something can be had for chips; it grows with his level

Table Balances(const Player& player);
Table LoginReply(const Player& player, const Stakes& stakes);
Table PayRound(Player& player, const PlayedRound& round); // answers the reply that ends a round
void TellWay(Table& reply, const RoundRewards::Way& way); // the rounds left to the next piece of the puzzle
Message JackpotNews(const Player& player, double coins, const std::string& pattern);
Message PayJackpot(Player& player, double coins, const std::string& pattern);

}
