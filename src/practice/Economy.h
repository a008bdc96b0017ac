#pragma once
#include "engine/Fields.h"
#include <vector>

namespace practice {

// What things cost and bring. Everything grows with the highest bet that a level allows, so that an evening is as long at the
// top as at the bottom. The numbers are those of data/practice/economy.json.
struct Economy {
    double coins = 0, chips = 0;        // of a new player
    std::vector<std::vector<int>> bets; // each bet with the level that opens it
    int highestLevel = 1;
    double firstRounds = 1, moreRounds = 0, mostRounds = 1; // that the first level takes, each one more, and at most
    double levelUp = 0, hourly = 0;                         // bonuses, in highest bets
    double hourlySeconds = 3600;
    int hourlyCount = 1;
    std::vector<int> wheel;                         // of the hourly wheel, in highest bets
    std::vector<int> daily;                         // for days in a row, in highest bets
    double piggyShare = 0, newcomersPiggyShare = 0; // of what a round costs: the house puts it into the piggy bank
    std::vector<std::vector<double>> freeSpins;     // for beginners: from this experience to that one they earn so many
    std::vector<double> loyalty;                    // points with which each loyalty level begins

    Economy() = default;
    explicit Economy(const Value& data); // throws when they make no sense

    std::vector<double> Bets(int level) const;
    double HighestBet(int level) const { return Bets(level).back(); }
    double Multiplier(int level) const;   // of what is told as an amount for the first level
    double ExperienceAt(int level) const; // with which the level begins
    int LevelAt(double experience) const;
    double LevelUpBonus(int level) const { return levelUp * HighestBet(level); }
    double HourlyBonus(int level) const { return hourly * HighestBet(level); }
    std::vector<double> InHighestBets(const std::vector<int>& amounts, int level) const;
};
const Fields<Economy>& FieldsOf(Economy*);

}
