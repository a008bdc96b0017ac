#include "practice/Jackpots.h"
#include <algorithm>

namespace practice {

namespace {

constexpr double SecondsBetweenWins = 7200;

// The pot with this name. A name that the machine doesn't know means its first pot.
template<class Pots> auto& Find(Pots& pots, std::string_view name)
{
    auto found = std::ranges::find(pots, name, [](const auto& filled) -> std::string_view { return filled.pot.name; });
    return found == pots.end() ? pots.front() : *found;
}

std::string KeptAs(int game, const Pot& pot) { return std::to_string(game) + (pot.name.empty() ? "" : " " + pot.name); }

}

Jackpots::Jackpots(const Machines& machines)
{
    for (const auto& [id, machine] : machines)
        for (const Pot& pot : machine.jackpots) m_All[id].push_back({pot, pot.start});
}

double Jackpots::In(int game, std::string_view pot) const { return Find(m_All.at(game), pot).in; }

void Jackpots::Add(int game, double coins, std::string_view pot)
{
    Change(Find(m_All.at(game), pot), coins);
    m_Changed = true;
}

void Jackpots::Change(Filled& filled, double coins)
{
    filled.in = std::max(filled.pot.start, filled.in + coins);
    if (filled.pot.most > 0) filled.in = std::min(filled.in, filled.pot.most);
}

void Jackpots::Pass(double seconds, Random& random)
{
    for (auto& [game, pots] : m_All)
        for (Filled& filled : pots)
            Change(filled, random.Chance(seconds / SecondsBetweenWins) ? -filled.in : filled.pot.perSecond * seconds);
    m_Changed = true;
}

Value Jackpots::Kept() const
{
    Table kept;
    for (const auto& [game, pots] : m_All)
        for (const Filled& filled : pots) kept.Set(KeptAs(game, filled.pot), filled.in);
    return kept;
}

void Jackpots::Restore(const Value& kept)
{
    for (auto& [game, pots] : m_All)
        for (Filled& filled : pots) Change(filled, kept[KeptAs(game, filled.pot)].Number() - filled.in);
}

}
