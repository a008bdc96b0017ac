#include "practice/Economy.h"
#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace practice {

namespace {
constexpr double FreeBetShare = 0.2;      // of the highest bet, at most
constexpr double CoinsPerRound = 4 * 0.6; // in highest bets: four cards at 60 percent of the highest bet
}

const Fields<Economy>& FieldsOf(Economy*)
{
    static const Fields<Economy> fields =
        Fields<Economy>()
            .Required("coins", &Economy::coins)
            .Required("chips", &Economy::chips)
            .Required("bets", &Economy::bets)
            .Required("highestLevel", &Economy::highestLevel)
            .Required("firstRounds", &Economy::firstRounds)
            .Required("moreRounds", &Economy::moreRounds)
            .Required("mostRounds", &Economy::mostRounds)
            .Required("levelUp", &Economy::levelUp)
            .Required("levelUpShare", &Economy::levelUpShare)
            .Required("hourly", &Economy::hourly)
            .Required("hourlySeconds", &Economy::hourlySeconds)
            .Required("hourlyCount", &Economy::hourlyCount)
            .Required("wheel", &Economy::wheel)
            .Required("daily", &Economy::daily)
            .Required("loyalty", &Economy::loyalty)
            .Required("piggyShare", &Economy::piggyShare)
            .Required("newcomersPiggyShare", &Economy::newcomersPiggyShare)
            .Required("freeSpins", &Economy::freeSpins);
    return fields;
}

Economy::Economy(const Value& data)
{
    auto makesSense = [](const std::vector<int>& step) { return step.size() == 2 && step[0] > 0; };
    if (!ReadRecord(data, *this) || !std::ranges::all_of(bets, makesSense) || Bets(1).empty() || wheel.empty() || daily.empty() ||
        loyalty.empty() || freeSpins.empty() || !std::ranges::all_of(freeSpins, [](const auto& award) { return award.size() == 3; }))
        throw std::runtime_error("the economy's numbers make no sense");
}

std::vector<double> Economy::Bets(int level) const
{
    std::vector<double> open;
    for (const auto& step : bets)
        if (step[1] <= level) open.push_back(step[0]);
    return open;
}

double Economy::FreeBet(int level) const
{
    auto open = Bets(level);
    auto above = std::ranges::upper_bound(open, FreeBetShare * open.back());
    return above == open.begin() ? open.front() : *(above - 1);
}

double Economy::FreePlace(int level) const { return (FreeBet(level) - Bets(level).front()) / HighestBet(level); }

int Economy::LevelAt(double experience) const
{
    int level = 1;
    while (level < highestLevel && ExperienceAt(level + 1) <= experience) ++level;
    return level;
}

std::vector<double> Economy::InHighestBets(const std::vector<int>& amounts, int level) const
{
    std::vector<double> coins(amounts.begin(), amounts.end());
    for (double& amount : coins) amount *= HighestBet(level);
    return coins;
}

double Economy::Multiplier(int level) const { return HighestBet(level) / HighestBet(1); }

double Economy::StakesFor(int level) const { return std::min(firstRounds + moreRounds * (level - 1), mostRounds) * CoinsPerRound; }

double Economy::ExperienceAt(int level) const
{
    double sum = 0;
    for (int each = 1; each < level; ++each) sum += StakesFor(each) * HighestBet(each);
    return std::round(sum);
}

double Economy::LevelUpBonus(int level) const
{
    return std::max(levelUp, std::round(levelUpShare * StakesFor(level - 1))) * HighestBet(level);
}

}
