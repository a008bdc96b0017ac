#include "rules/bingo/Patterns.h"
#include <algorithm>
#include <bit>
#include <ranges>

namespace bingo {

namespace {

// The cells of the pattern on a card that has won it; 0: the card hasn't.
Cells Complete(const Pattern& pattern, Cells marks)
{
    for (const Shape& shape : pattern.cells)
        if (!(shape.cells & ~marks)) return pattern.inPlay ? shape.cells : 0;
    return 0;
}

}

bool Shape::Read(const Value& from, Shape& to, const FieldContext& context)
{
    Shape read;
    for (char sign : from.TextView()) {
        if (sign == ' ') continue;
        if (read.size == 64 || (sign != '#' && sign != '.')) {
            read.cells = 0;
            break;
        }
        if (sign == '#') read.cells |= Cells(1) << read.size;
        ++read.size;
    }
    if (!read.cells) {
        context.Unfit(from, "shape of up to 64 cells, # and .");
        return false;
    }
    to = read;
    return true;
}

const Fields<Pattern>& FieldsOf(Pattern*)
{
    static const Fields<Pattern> fields =
        Fields<Pattern>()
            .Required("name", &Pattern::name)
            .Add("group", &Pattern::group)
            .Required("prize", &Pattern::prize)
            .Add("cells", &Pattern::cells)
            .Add("rows", &Pattern::rows)
            .Add("inPlay", &Pattern::inPlay)
            .Add("always", &Pattern::always)
            .Add("notBeside", &Pattern::notBeside)
            .Add("hint", &Pattern::hint)
            .Add("extraBall", &Pattern::extraBall)
            .Add("anticipation", &Pattern::anticipation)
            .Add("peek", &Pattern::peek)
            .Add("peekOnLastBall", &Pattern::peekOnLastBall);
    return fields;
}

Patterns::Patterns(std::vector<Pattern> patterns, WinRule rule) : m_Patterns(std::move(patterns)), m_Rule(rule)
{
    std::ranges::sort(m_Patterns, {}, [](const Pattern& pattern) { return std::pair(pattern.prize, std::string_view(pattern.name)); });
}

Patterns Patterns::Changed(const std::function<void(Pattern&)>& change) const
{
    Patterns changed = *this;
    for (Pattern& pattern : changed.m_Patterns) change(pattern);
    return changed;
}

template<class Found> void Patterns::EachWon(Cells marks, Found found) const
{
    int biggest = size() - 1;
    if (m_Rule == WinRule::BiggestPrizeWins)
        while (biggest >= 0 && !Complete((*this)[biggest], marks)) --biggest;
    for (int i = 0; i <= biggest; ++i) {
        if (m_Rule == WinRule::BiggestPrizeWins && i < biggest && !(*this)[i].always) continue;
        if (Cells cells = Complete((*this)[i], marks); cells && Counts(i, cells, marks)) found(i, cells);
    }
}

// Other wins of the card may cover this pattern or exclude it.
bool Patterns::Counts(int pattern, Cells cells, Cells marks) const
{
    const Pattern& won = (*this)[pattern];
    bool covered = !won.always && std::any_of(begin() + pattern + 1, end(), [&](const Pattern& richer) {
        Cells over = Complete(richer, marks);
        return over && Nested(cells, over);
    });
    return !covered && (won.notBeside.empty() || std::none_of(begin(), end(), [&](const Pattern& other) {
        return (other.name == won.notBeside || other.group == won.notBeside) && Complete(other, marks);
    }));
}

std::vector<Match> Patterns::Won(Cells marks) const
{
    std::vector<Match> won;
    EachWon(marks, [&](int pattern, Cells cells) { won.push_back({pattern, cells, 0}); });
    return won;
}

std::int64_t Patterns::Prize(Cells marks) const
{
    std::int64_t prize = 0;
    EachWon(marks, [&](int pattern, Cells) { prize += (*this)[pattern].prize; });
    return prize;
}

std::vector<Match> Patterns::GetNearPatterns(Cells marks) const
{
    std::vector<Match> near;
    for (int i = 0; i < size(); ++i) {
        if (!(*this)[i].inPlay) continue;
        Match match{i};
        for (const Shape& shape : (*this)[i].cells) {
            Cells missing = shape.cells & ~marks;
            if (!missing) {
                match.missing = 0;
                break;
            }
            if (!std::has_single_bit(missing)) continue;
            if (!match.missing) match.cells = shape.cells;
            match.missing |= missing;
        }
        if (match.missing) near.push_back(match);
    }
    return near;
}

std::vector<Hint> Patterns::Hints(Cells marks) const
{
    Cells missing = 0;
    for (const Match& match : GetNearPatterns(marks)) missing |= match.missing;
    std::vector<Hint> hints;
    for (; missing; missing &= missing - 1) {
        Cells mark = missing & ~(missing - 1);
        Hint hint{std::countr_zero(mark)};
        EachWon(marks | mark, [&](int pattern, Cells cells) {
            if (!(cells & mark) || !(*this)[pattern].hint) return; // the card has it already, or nobody may know
            hint.prize += (*this)[pattern].prize;
            hint.pattern = pattern;
        });
        if (hint.prize > 0) hints.push_back(hint);
    }
    return hints;
}

std::vector<Match> Patterns::GetNearPatternsNotOverlapping(Cells marks) const
{
    std::vector<Match> near = GetNearPatterns(marks), kept;
    for (const Match& match : near | std::views::reverse)
        if ((*this)[match.pattern].always ||
            std::none_of(kept.begin(), kept.end(), [&](const Match& richer) { return Nested(match.cells, richer.cells); }))
            kept.push_back(match);
    return kept;
}

}
