/*
 * Draws the values of a pick game, works out what they pay, and plays them back tap by tap. Draw
 * and Total belong to the rules and need no running game; the constructor takes drawn values and
 * fixes the payout at once. Open then only moves through the values and decides when the game is
 * over, so tapping doesn't change what is paid.
 */
#include "rules/bingo/PickGame.h"
#include "engine/Random.h"
#include <algorithm>
#include <numeric>

namespace bingo {

const Fields<PickGame::Rules>& FieldsOf(PickGame::Rules*)
{
    using Rules = PickGame::Rules;
    static const Fields<Rules> fields =
        Fields<Rules>()
            .Required("key", &Rules::key)
            .Required("pattern", &Rules::pattern)
            .Add("ends", &Rules::ends)
            .Add("taps", &Rules::taps)
            .Add("paysRest", &Rules::paysRest)
            .Add("values", &Rules::values)
            .Required("prizes", &Rules::prizes);
    return fields;
}

double PickGame::Rules::Average() const
{
    // The mean prize times the mean number of values: prizes 3, 5, 10, 25 and 2 to 8 values give
    // 10.75 * 5 = 53.75.
    return std::accumulate(prizes.begin(), prizes.end(), 0.0) / double(prizes.size()) * (values[0] + values[1]) / 2;
}

std::vector<double> PickGame::Rules::Draw(Random& random, double bet) const
{
    std::vector<double> drawn(std::size_t(random.Between(values[0], values[1])));
    for (double& value : drawn) value = random.Pick(prizes) * bet;
    // With 8 taps, 7 values get a closing 0, but 8 values don't: the taps run out first.
    if (ends == Ends::Zero && int(drawn.size()) < taps) drawn.push_back(0);
    return drawn;
}

double PickGame::Rules::Total(std::span<const double> values) const
{
    // first() must not ask for more than there is, so the count is kept between 0 and the size.
    if (!paysRest) values = values.first(std::min(values.size(), std::size_t(std::max(0, taps))));
    return std::accumulate(values.begin(), values.end(), 0.0);
}

// The members are set in the order of their declaration: m_Values has taken the values before
// Total reads them, and m_Taps is known before m_Over.
PickGame::PickGame(const Rules& rules, std::vector<double> values, int things)
    : m_Values(std::move(values)), m_Ends(rules.ends), m_Taps(std::min(rules.taps, things)), m_Total(rules.Total(m_Values)),
      m_Over(m_Values.empty() || m_Taps < 1)
{}

double PickGame::Open()
{
    if (m_Over) return 0;
    double value = m_Opened < int(m_Values.size()) ? m_Values[std::size_t(m_Opened)] : 0;
    m_Found += value;
    ++m_Opened;
    // With LastValue a 0 among the values doesn't end the game, only their number does. Otherwise
    // the first 0 ends it, be it a drawn one or the one that stands for a tap past the end.
    m_Over = m_Opened >= m_Taps || (m_Ends == Ends::LastValue ? m_Opened >= int(m_Values.size()) : value <= 0);
    return value;
}

}
