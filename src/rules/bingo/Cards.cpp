/*
 * Records which cells are marked on a player's open cards as bit sets and works out the wins from
 * them on demand. A ball enters through Mark(int), which finds its cells in the flat list of
 * numbers and hands them to the private Mark; Won and Prize then ask the patterns in play about
 * the bits. NextBallGain and GainOf try marks that haven't come, on plain bit sets or on a copy.
 * Links must be set before the balls they concern, as earlier balls aren't looked at again.
 */
#include "rules/bingo/Cards.h"
#include <algorithm>
#include <bit>
#include <map>
#include <numeric>

namespace bingo {

// The machine is kept as a pointer and must outlive this object and its copies.
Cards::Cards(const Machine& machine, std::vector<std::uint8_t> numbers, int open, int bet)
    : balls(machine.balls), m_Machine(&machine), m_Numbers(std::move(numbers)), m_Cards(std::size_t(std::clamp(open, 0, machine.cards))),
      m_Bet(bet)
{
    // A short list is filled up with zeros, so each cell of an open card has an entry at card *
    // CellCount() + cell.
    m_Numbers.resize(std::size_t(machine.cards * machine.CellCount()));
    for (Card& card : m_Cards) Mark(card, card.given = machine.free.cells);
}

// Marks

void Cards::Mark(Card& card, Cells cells)
{
    card.marks |= cells;
    // Won merges the wins kept so far into the new list, so a win stays when a later ball makes a
    // richer pattern cover it.
    if (m_Machine->keepsWins) card.kept = Won(card, card.marks);
}

void Cards::Mark(int ball)
{
    auto cells = std::size_t(m_Machine->CellCount());
    // Only open cards are searched. With nine cells, i = 13 is cell 4 of card 1. Linked cells are
    // marked directly, so one link never sets off another.
    for (std::size_t i = 0; i < m_Cards.size() * cells; ++i) {
        if (m_Numbers[i] != ball) continue;
        Mark(m_Cards[i / cells], Cells(1) << i % cells);
        for (const Link& link : m_Links)
            if (link.card == int(i / cells) && link.cell == int(i % cells)) Mark(m_Cards[std::size_t(link.other)], link.cells);
    }
}

void Cards::AlsoMark(int card, int cell, int other, Cells cells)
{
    if (Plays(card) && Plays(other)) m_Links.push_back({card, cell, other, cells});
}

void Cards::Give(int card, int cell)
{
    if (!Plays(card) || cell < 0 || cell >= m_Machine->CellCount()) return;
    Card& to = m_Cards[std::size_t(card)];
    // Recorded apart from the marks, so that Unmark can bring the cell back.
    to.given |= Cells(1) << cell;
    Mark(to, to.given);
}

void Cards::Unmark()
{
    for (Card& card : m_Cards) {
        card.marks = 0;
        // Must be emptied before Mark, or Won would carry the old wins over.
        card.kept.clear();
        Mark(card, card.given);
    }
}

bool Cards::Misses(int number) const
{
    auto cells = std::size_t(m_Machine->CellCount());
    for (std::size_t i = 0; i < m_Cards.size() * cells; ++i)
        if (m_Numbers[i] == number && !(m_Cards[i / cells].marks >> i % cells & 1)) return true;
    return false;
}

// Wins

void Cards::ChangePatterns(const std::function<void(Pattern&)>& change)
{
    // Starts from the patterns in play, so several changes add up. Copies of these cards that
    // share the former list keep it.
    m_Patterns = std::make_shared<const Patterns>(InPlay().Changed(change));
}

void Cards::SetFactor(int card, int factor)
{
    if (Plays(card)) m_Cards[std::size_t(card)].factor = factor;
}

void Cards::MultiplyGroup(int card, std::string group, int factor)
{
    if (!Plays(card)) return;
    m_Cards[std::size_t(card)].group = std::move(group);
    m_Cards[std::size_t(card)].groupFactor = factor;
}

std::vector<Match> Cards::Won(const Card& card, Cells marks) const
{
    std::vector<Match> won = InPlay().Won(marks);
    for (const Match& before : card.kept)
        if (!std::ranges::count(won, before.pattern, &Match::pattern)) won.push_back(before);
    std::ranges::sort(won, {}, &Match::pattern);
    return won;
}

std::int64_t Cards::Prize(const Card& card, Cells marks) const
{
    if (card.kept.empty() && card.group.empty()) return InPlay().Prize(marks) * card.factor;
    std::int64_t prize = 0, multiplied = 0;
    for (const Match& match : Won(card, marks)) {
        const Pattern& pattern = InPlay()[match.pattern];
        prize += pattern.prize;
        if (!card.group.empty() && pattern.group == card.group) multiplied = std::int64_t(pattern.prize) * card.groupFactor;
    }
    // `prize` already has the group's win once. A line of 4 with factor 5 gives 20 > 4, so 20
    // alone; with factor 1 it gives 4 + 4 = 8.
    return (multiplied > prize ? multiplied : prize + multiplied) * card.factor;
}

// Tells for each card and each shape of this pattern which cells are still missing.
template<class F> void Cards::EachShape(std::string_view name, F use) const
{
    for (const Pattern& pattern : InPlay())
        for (std::size_t card = 0; card < m_Cards.size() && pattern.name == name; ++card)
            for (const Shape& shape : pattern.cells) use(card, shape.cells & ~m_Cards[card].marks);
}

int Cards::CardWith(std::string_view pattern) const
{
    int found = -1;
    EachShape(pattern, [&](std::size_t card, Cells missing) {
        if (!missing && found < 0) found = int(card);
    });
    return found;
}

std::vector<std::uint8_t> Cards::Completing(std::string_view pattern) const
{
    std::vector<std::uint8_t> numbers;
    EachShape(pattern, [&](std::size_t card, Cells missing) {
        if (std::popcount(missing) == 1)
            numbers.push_back(m_Numbers[card * std::size_t(m_Machine->CellCount()) + std::size_t(std::countr_zero(missing))]);
    });
    return numbers;
}

std::vector<Match> Cards::Won(int card) const { return Plays(card) ? Won(m_Cards[std::size_t(card)], Marks(card)) : std::vector<Match>(); }
std::int64_t Cards::Prize(int card) const { return Plays(card) ? Prize(m_Cards[std::size_t(card)], Marks(card)) : 0; }

std::int64_t Cards::Prize() const
{
    std::int64_t prize = 0;
    for (const Card& card : m_Cards) prize += Prize(card, card.marks);
    return prize;
}

std::vector<Hint> Cards::Hints(int card) const
{
    std::vector<Hint> hints = InPlay().Hints(Marks(card));
    for (Hint& hint : hints) hint.prize *= m_Cards[std::size_t(card)].factor;
    return hints;
}

// Draws

std::vector<std::uint8_t> Cards::Drum() const
{
    std::vector<std::uint8_t> balls(std::size_t(m_Machine->numbers));
    std::iota(balls.begin(), balls.end(), std::uint8_t(1));
    // m_Numbers has the closed cards as well, so their numbers stay in the drum.
    if (m_Machine->everyBallHits) std::erase_if(balls, [&](std::uint8_t ball) { return !std::ranges::count(m_Numbers, ball); });
    return balls;
}

double Cards::NextBallGain(std::span<const std::uint8_t> left) const
{
    bool near = false;
    std::int64_t gain = 0;
    auto size = std::size_t(m_Machine->CellCount());
    for (std::size_t at = 0; at < m_Cards.size(); ++at) {
        const Card& card = m_Cards[at];
        Cells missing = 0, extra = 0;
        for (const Match& match : InPlay().GetNearPatterns(card.marks)) {
            missing |= match.missing;
            if (InPlay()[match.pattern].extraBall) extra |= match.missing;
        }
        std::int64_t now = missing ? Prize(card, card.marks) : 0;
        for (; missing; missing &= missing - 1) {
            auto cell = std::size_t(std::countr_zero(missing));
            if (!std::ranges::count(left, m_Numbers[at * size + cell])) continue;
            auto mark = Cells(1) << cell;
            // Other near patterns add to the gain, too, but `near` needs a cell that completes one
            // for which extra balls are sold.
            std::int64_t more = Prize(card, card.marks | mark) - now;
            gain += more;
            near = near || (more > 0 && extra & mark);
        }
    }
    // Sums over whole balls instead, each marked on a copy, so that wins on linked cards are
    // included.
    if (near && !m_Links.empty()) { // a ball may mark more than its own cell
        gain = 0;
        for (std::uint8_t ball : left) {
            Cards next = *this;
            next.Mark(ball);
            gain += next.Prize() - Prize();
        }
    }
    // `near` implies that a number was found in `left`, so this never divides by zero.
    return near ? double(gain) / double(left.size()) : 0;
}

std::int64_t Cards::GainOf(int number) const
{
    Cards with = *this;
    with.Mark(number);
    return with.Prize() - Prize();
}

// Counts what each pattern can still become, as if it were the only one.
int Cards::BestNumber(int following, int left) const
{
    auto size = std::size_t(m_Machine->CellCount());
    std::vector<double> chances{1}; // [n]: that n of the numbers come in what follows
    // With 2 balls out of 10 to follow: 1, 2/10, 2/10 * 1/9 = 0.022, then 0. The test of `left`
    // avoids a division by zero.
    for (int i = 0; i < int(size); ++i) chances.push_back(left > i ? chances.back() * std::max(0, following - i) / (left - i) : 0);
    std::map<int, double> worth;
    for (std::size_t at = 0; at < m_Cards.size(); ++at) {
        Cells marks = m_Cards[at].marks;
        // Enters unmarked numbers with no worth, so that one can be chosen even if no pattern
        // needs it.
        for (std::size_t cell = 0; cell < size; ++cell)
            if (!(marks >> cell & 1)) worth[m_Numbers[at * size + cell]] += 0;
        for (const Pattern& pattern : InPlay()) {
            if (!pattern.inPlay) continue;
            for (const Shape& shape : pattern.cells)
                for (Cells missing = shape.cells & ~marks, each = missing; each; each &= each - 1) {
                    auto misses = std::size_t(std::popcount(missing));
                    // Choosing one of n missing numbers leaves n - 1 to chance. With two missing
                    // in the example above, the chance rises from 0.022 to 0.2, so the number
                    // earns 0.178 of the prize.
                    worth[m_Numbers[at * size + std::size_t(std::countr_zero(each))]] +=
                        pattern.prize * m_Cards[at].factor * (chances[misses - 1] - chances[misses]);
                }
        }
    }
    // The map is ordered by number, so the lowest wins a tie.
    auto best = std::ranges::max_element(worth, {}, &std::pair<const int, double>::second);
    return best == worth.end() ? 0 : best->first;
}

}
