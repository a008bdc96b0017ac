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
    double levelUp = 0, hourly = 0; // bonuses, in highest bets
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
    double LevelUpBonus(int level) const { return levelUp * HighestBet(level); }
    double HourlyBonus(int level) const { return hourly * HighestBet(level); }
    std::vector<double> InHighestBets(const std::vector<int>& amounts, int level) const;
};
const Fields<Economy>& FieldsOf(Economy*);

}
