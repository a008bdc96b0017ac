/*
 * Keeps one level per bet, takes over what the server tells, and lets the coins drain in between.
 * Tell is the only way to add a level; Spend and Drain change known ones and keep the former
 * amount in `before`.
 */
#include "rules/bingo/SpendMeter.h"
#include <algorithm>
#include <utility>

namespace bingo {

void SpendMeter::Tell(const Level& news)
{
    auto known = std::ranges::find(m_Levels, news.bet, &Level::bet);
    if (known == m_Levels.end()) return m_Levels.push_back(news);
    // Negative means not told, so a message with only `spent` leaves target and max alone.
    for (double Level::* told : {&Level::target, &Level::max, &Level::spent})
        if (news.*told >= 0) (*known).*told = news.*told;
}

void SpendMeter::Spend(int bet, double spent)
{
    if (auto level = std::ranges::find(m_Levels, bet, &Level::bet); level != m_Levels.end())
        level->before = std::exchange(level->spent, spent);
}

void SpendMeter::Drain(double seconds)
{
    for (Level& level : m_Levels) {
        // This is set even when nothing drains, so `before` then equals `spent`.
        level.before = level.spent;
        // An amount that was never told is -1 and stays so. A drain of 5 in 10 seconds takes 0.5
        // in one second.
        if (drainSeconds > 0 && level.drain > 0 && level.spent > 0)
            level.spent = std::max(0.0, level.spent - level.drain * seconds / drainSeconds);
    }
}

const SpendMeter::Level* SpendMeter::At(int bet) const
{
    auto level = std::ranges::find(m_Levels, bet, &Level::bet);
    // The pointer leads into the vector, so it must not be kept across a Tell that adds a bet.
    return level == m_Levels.end() ? nullptr : &*level;
}

}
