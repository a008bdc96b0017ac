#pragma once
#include "practice/MachineGame.h"

namespace practice {

// A player at a machine without a server, for tests of single games.
struct TestSeat : Player {
    double coins = 1e9, chips = 1e6, experience = 0, jackpot = 4e7, unclaimed = 0, league = 0;
    double now = 1e9;
    std::optional<HappyHour> happy;
    std::vector<PlayedRound> rounds;
    RoundRewards rewards;
    std::string lesson;
    Value kept = Table();
    std::vector<double> bets{1, 5, 100, 50000};
    int freeSpins = 0; // at the lowest bet

    std::int64_t Id() const override { return 7; }
    double Now() const override { return now; }
    double Coins() const override { return coins; }
    double Chips() const override { return chips; }
    double Experience() const override { return experience; }
    std::vector<double> BetSteps() const override { return bets; }
    void AddCoins(double amount) override { coins += amount; }
    void AddChips(double amount) override { chips += amount; }
    void AddExperience(double amount) override { experience += amount; }
    int FreeSpins() const override { return freeSpins; }
    bool TakeFreeSpin(float place) override { return place == 0 && freeSpins > 0 && freeSpins--; }
    double Jackpot(std::string_view = {}) const override { return jackpot; }
    void AddToJackpot(double amount, std::string_view = {}) override { jackpot += amount; }
    std::optional<HappyHour> CurrentHappyHour() const override { return happy; }
    void AddLeaguePoints(double points) override { league += points; }
    RoundRewards CountRound(const PlayedRound& round) override
    {
        rounds.push_back(round);
        return rewards;
    }
    Value Kept() override { return kept; }
    void KeepUnclaimedWin(double amount) override { unclaimed += amount; }
    std::string FinishTutorialStep(std::int64_t) override { return lesson; }
};

}
