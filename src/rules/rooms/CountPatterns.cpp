#include "rules/rooms/CountPatterns.h"
#include "engine/EnumNames.h"
#include <numeric>
#include <ranges>

namespace rooms {

namespace {

constexpr int NearTheCard = 3; // marks that a whole card may miss

std::vector<int> Row(const CardVO& card, int row)
{
    std::vector<int> cells(std::size_t(card.Width));
    std::iota(cells.begin(), cells.end(), row * card.Width);
    return cells;
}

// Another row that has this number of marks.
bool HasOther(const CardVO& card, int row, int marks)
{
    for (int other = 0; other < card.Height; ++other)
        if (other != row && card.MarksInRow(other) == marks) return true;
    return false;
}

}

int GetCountProperty(std::string_view patternName)
{
    constexpr int Marks[]{0, 3, 4, 5, 10, 15};
    return Marks[int(EnumValue<CountPattern>(patternName).value_or(CountPattern::empty))];
}

std::vector<const PatternVO*> Reached(const std::vector<PatternVO>& patterns, const CardVO& card, int cell)
{
    std::vector<const PatternVO*> reached;
    int row = cell / card.Width, inRow = card.MarksInRow(row);
    for (const PatternVO& pattern : patterns | std::views::reverse) {
        if (pattern.winCount <= 0) continue;
        auto type = EnumValue<CountPattern>(pattern.patternName);
        bool whole = type == CountPattern::bingo, two = type == CountPattern::double_row;
        bool complete = inRow == pattern.limitCount;
        if (whole) complete = card.MarkCount() == pattern.limitCount;
        if (two) complete = inRow == pattern.limitCount / 2 && HasOther(card, row, inRow);
        if (!complete) continue;
        reached.push_back(&pattern);
        if (whole || two) break; // the smaller ones lie within it
    }
    return reached;
}

bool IsReached(std::string_view patternName, const CardVO& card, int cell)
{
    int needed = GetCountProperty(patternName), row = cell / card.Width;
    if (needed <= 0 || cell < 0 || cell >= card.Length()) return false;
    if (needed <= card.Width) return card.MarksInRow(row) >= needed;
    if (needed >= card.Length()) return card.MarkCount() == card.Length();
    return card.MarksInRow(row) == card.Width && HasOther(card, row, card.Width);
}

std::vector<Missing> NearlyWon(const PatternVO& pattern, const CardVO& card)
{
    std::vector<Missing> near;
    auto type = EnumValue<CountPattern>(pattern.patternName);
    if (!type || *type == CountPattern::empty) return near;
    if (type == CountPattern::bingo) {
        int missing = pattern.limitCount - card.MarkCount();
        if (missing < 1 || missing > NearTheCard) return near;
        near.push_back({std::vector<int>(std::size_t(card.Length())), missing});
        std::iota(near.back().cells.begin(), near.back().cells.end(), 0);
        return near;
    }
    bool two = type == CountPattern::double_row;
    int needed = two ? pattern.limitCount / 2 : pattern.limitCount;
    for (int row = 0; row < card.Height; ++row) {
        if (needed - card.MarksInRow(row) != 1) continue;
        if (!two) {
            near.push_back({Row(card, row)});
            continue;
        }
        for (int other = 0; other < card.Height; ++other)
            if (other != row && card.MarksInRow(other) == needed) {
                near.push_back({Row(card, row)});
                std::ranges::copy(Row(card, other), std::back_inserter(near.back().cells));
            }
    }
    return near;
}

}
