#include "practice/Jackpots.h"
#include <algorithm>

namespace practice {

namespace {
constexpr double GrowthPerSecond = 1e-4;                           // of its start
constexpr double SecondsBetweenWins = 7200;
}

Jackpots::Jackpots(const Machines& machines)
{
    for (const auto& [id, machine] : machines) m_All[id] = {machine.jackpot, machine.jackpot};
}

void Jackpots::Add(int game, double coins)
{
    Pot& pot = m_All.at(game);
    pot.coins = std::max(pot.start, pot.coins + coins);
    m_Changed = true;
}

void Jackpots::Pass(double seconds, Random& random)
{
    for (auto& [game, pot] : m_All) {
        bool won = random.Chance(seconds / SecondsBetweenWins);
        Add(game, won ? -pot.coins : pot.start * GrowthPerSecond * seconds);
    }
}

Value Jackpots::Kept() const
{
    Table kept;
    for (const auto& [game, pot] : m_All) kept.Set(std::to_string(game), pot.coins);
    return kept;
}

void Jackpots::Restore(const Value& kept)
{
    for (auto& [game, pot] : m_All) pot.coins = std::max(pot.start, kept[std::to_string(game)].Number());
}

}
