#pragma once
#include "practice/MachineGame.h"

// The keys that every machine sends, whatever is played there, and the money that goes with them.
namespace practice {

// What a machine takes on one card, line or hand.
struct Stakes {
    int game = 0;
    int minBet = 1, maxBet = 1;
    int jackpotMinBet = 1;
};

std::vector<double> Bets(const Player& player, const Stakes& stakes); // that this player may make here
bool TakeFreeSpin(Player& player, const Stakes& stakes, double bet);  // true: this round costs nothing
double JackpotRate(const Stakes& stakes, double bet);                 // the part of the jackpot that is won with it

Table Balances(const Player& player);
Table LoginReply(const Player& player, const Stakes& stakes);
Table PayRound(Player& player, const PlayedRound& round); // answers the round-over reply
void TellWay(Table& reply, const RoundRewards::Way& way); // to the next piece of his puzzle
Message JackpotNews(const Player& player, double coins, const std::string& pattern);
Message PayJackpot(Player& player, double coins, const std::string& pattern);

}
