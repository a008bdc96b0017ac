#pragma once
#include "engine/Fields.h"
#include <cmath>
#include <vector>

namespace practice {

// Prices, bonuses and levels, from data/practice/economy.json. Amounts are multiples of the highest bet that the player's level allows,
// so that they are worth the same at every level.
struct Economy {
    double coins = 0, chips = 0;        // of a new player
    std::vector<std::vector<int>> bets; // {bet, level that opens it}
    int highestLevel = 1;
    // How many rounds the first level takes, how many more each level takes than the one before, and the most.
    double firstRounds = 1, moreRounds = 0, mostRounds = 1;
    double levelUp = 0, levelUpShare = 0; // the least bonus for a new level, in highest bets; the share of the stakes that it has taken
    double hourly = 0;                    // bonus, in highest bets
    double hourlySeconds = 3600;
    int hourlyCount = 1;
    std::vector<int> wheel;                         // of the hourly wheel, in highest bets
    std::vector<int> daily;                         // for days in a row, in highest bets
    double piggyShare = 0, newcomersPiggyShare = 0; // share of a round's price that the house adds to the piggy bank
    std::vector<std::vector<double>> freeSpins;     // for beginners: {from experience, to experience, free spins earned on the way}
    std::vector<double> loyalty;                    // points at which each loyalty level begins

    Economy() = default;
    explicit Economy(const Value& data); // throws if the numbers make no sense

    std::vector<double> Bets(int level) const;
    double HighestBet(int level) const { return Bets(level).back(); }
    double Multiplier(int level) const; // for amounts in data files, which are those of level 1
    double AtLevel(double amount, int level) const { return std::round(amount * Multiplier(level)); }
    double ExperienceAt(int level) const; // at which the level begins
    int LevelAt(double experience) const;
    double LevelUpBonus(int level) const;
    double HourlyBonus(int level) const { return hourly * HighestBet(level); }
    double FreeBet(int level) const;   // at which free spins are played that the house gives
    double FreePlace(int level) const; // its place, as the game reckons it: 0 for the lowest bet and close to 1 for the highest
    std::vector<double> InHighestBets(const std::vector<int>& amounts, int level) const;

private:
    double StakesFor(int level) const; // what a player stakes at this level until the next one, in highest bets
};
const Fields<Economy>& FieldsOf(Economy*);

}
