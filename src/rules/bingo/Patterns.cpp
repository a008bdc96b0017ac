#include "rules/bingo/Patterns.h"
#include <algorithm>
#include <bit>
#include <ranges>

namespace bingo {

namespace {

// Where the pattern lies on a card that has won it, else nowhere.
Cells Complete(const Pattern& pattern, Cells marks)
{
    for (const Shape& shape : pattern.cells)
        if (!(shape.cells & ~marks)) return shape.cells;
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
    static const Fields<Pattern> fields = Fields<Pattern>()
        .Required("name", &Pattern::name)
        .Add("group", &Pattern::group)
        .Required("prize", &Pattern::prize)
        .Required("cells", &Pattern::cells)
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

template<class Found> void Patterns::EachWon(Cells marks, Found found) const
{
    if (m_Rule == WinRule::BiggestPrizeWins) {
        for (int i = size() - 1; i >= 0; --i)
            if (Cells cells = Complete((*this)[i], marks)) return found(i, cells);
        return;
    }
    for (int i = 0; i < size(); ++i) {
        Cells cells = Complete((*this)[i], marks);
        if (!cells) continue;
        bool nested = std::any_of(begin() + i + 1, end(), [&](const Pattern& richer) {
            Cells over = Complete(richer, marks);
            return over && Nested(cells, over);
        });
        if (!nested) found(i, cells);
    }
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
            if (!(cells & mark)) return;                           // the card has it already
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
        if (std::none_of(kept.begin(), kept.end(), [&](const Match& richer) { return Nested(match.cells, richer.cells); })) kept.push_back(match);
    return kept;
}

}
