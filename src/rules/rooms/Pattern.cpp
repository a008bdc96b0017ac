#include "rules/rooms/Pattern.h"
#include "engine/EnumNames.h"
#include <algorithm>

namespace rooms::Pattern {

namespace {

// The bottom row and the right column come first.
const std::vector<Mask> Full{FULL}, Corners{CORNERS}, Rows{0x1F, 0x3E0, 0x7C00, 0xF8000, 0x1F00000},
    Columns{0x108421, 0x210842, 0x421084, 0x842108, 0x1084210}, Slashes{0x1041041, 0x111110}, None;

auto TypeOf(std::string_view name) { return EnumValue<Type>(name); }

}

Mask ToPattern(const std::vector<int>& cells, int cardLength)
{
    Mask mask = 0;
    for (int cell : cells) mask |= Bit(cell, cardLength);
    return mask;
}

std::vector<int> CellsOf(Mask mask, int cardLength)
{
    std::vector<int> cells;
    for (int cell = 0; cell < cardLength; ++cell)
        if (IsInPattern(mask, cell, cardLength)) cells.push_back(cell);
    return cells;
}

std::string DigitsOf(Mask mask)
{
    std::string digits;
    for (int cell = 0; cell < CardLength; ++cell) digits += IsInPattern(mask, cell) ? '1' : '0';
    return digits;
}

Mask FromDigits(std::string_view digits)
{
    Mask mask = 0;
    for (std::size_t cell = 0; cell < digits.size(); ++cell)
        if (digits[cell] == '1') mask |= Bit(int(cell));
    return mask;
}

const std::vector<Mask>& GetPatterns(std::string_view name)
{
    auto type = TypeOf(name);
    if (!type) return None;
    switch (*type) {
    case Type::full_house_pattern: return Full;
    case Type::corners: return Corners;
    case Type::any_column_pattern: return Columns;
    case Type::any_row_pattern: return Rows;
    case Type::slash_pattern: return Slashes;
    default: return None;
    }
}

std::vector<Mask> GetWinPatterns(Mask marks, std::string_view name)
{
    std::vector<Mask> won;
    std::ranges::copy_if(GetPatterns(name), std::back_inserter(won), [&](Mask pattern) { return IsTargetPattern(marks, pattern); });
    return won;
}

bool IsBingo(Mask marks, std::string_view name)
{
    if (TypeOf(name) == Type::any_double_row_pattern) return RowOfCount(marks) == 2;
    return std::ranges::any_of(GetPatterns(name), [&](Mask pattern) { return IsTargetPattern(marks, pattern); });
}

int RowOfCount(Mask marks)
{
    return int(std::ranges::count_if(Rows, [&](Mask row) { return IsTargetPattern(marks, row); }));
}

std::optional<int> GetIndexDelta(Mask marks, Mask pattern)
{
    Mask missing = pattern & ~marks;
    return std::has_single_bit(missing) ? std::optional(CardLength - 1 - std::countr_zero(missing)) : std::nullopt;
}

}
