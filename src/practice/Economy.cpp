#include "practice/Economy.h"
#include "engine/Json.h"
#include <algorithm>
#include <stdexcept>

namespace practice {

namespace {
constexpr double CoinsPerRound = 4 * 0.6;                          // in highest bets: four cards, and not always the highest
}

const Fields<Economy>& FieldsOf(Economy*)
{
    static const Fields<Economy> fields = Fields<Economy>()
        .Required("coins", &Economy::coins).Required("chips", &Economy::chips).Required("bets", &Economy::bets)
        .Required("highestLevel", &Economy::highestLevel).Required("firstRounds", &Economy::firstRounds)
        .Required("moreRounds", &Economy::moreRounds).Required("mostRounds", &Economy::mostRounds)
        .Required("levelUp", &Economy::levelUp).Required("hourly", &Economy::hourly).Required("hourlySeconds", &Economy::hourlySeconds)
        .Required("hourlyCount", &Economy::hourlyCount).Required("wheel", &Economy::wheel);
    return fields;
}

Economy Economy::Read(std::string_view json)
{
    Economy economy;
    std::string error;
    auto data = ReadJson(json, &error);
    auto makesSense = [](const std::vector<int>& step) { return step.size() == 2 && step[0] > 0; };
    if (!data || !ReadRecord(*data, economy) || !std::ranges::all_of(economy.bets, makesSense) || economy.Bets(1).empty())
        throw std::runtime_error("the economy's numbers make no sense " + error);
    return economy;
}

std::vector<double> Economy::Bets(int level) const
{
    std::vector<double> open;
    for (const auto& step : bets)
        if (step[1] <= level) open.push_back(step[0]);
    return open;
}

double Economy::Multiplier(int level) const { return HighestBet(level) / HighestBet(1); }

double Economy::ExperienceAt(int level) const
{
    double sum = 0;
    for (int each = 1; each < level; ++each) sum += std::min(firstRounds + moreRounds * (each - 1), mostRounds) * CoinsPerRound * HighestBet(each);
    return std::round(sum);
}

}
