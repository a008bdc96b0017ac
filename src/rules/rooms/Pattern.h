#pragma once
#include <bit>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace rooms {

// A set of cells of a card. Cell 0 is the highest bit, so that a binary number reads like the card, row by row.
using Mask = std::uint32_t;

// The patterns of cards of five by five, by their names in the rooms.
namespace Pattern {

enum class Type {
    full_house_pattern,
    corners,
    any_double_row_pattern,
    any_column_pattern,
    any_row_pattern,
    slash_pattern,
    any_double_column_pattern,
    solid_square,
    cross,
    hollow_rectangle,
    fork,
    up_arrow,
    down_arrow,
    left_T,
    right_T,
    little_cross,
    hash_square
};

constexpr int CardLength = 25;
constexpr Mask FULL = 0x1FFFFFF, CORNERS = 0x1100011;

constexpr Mask Bit(int cell, int cardLength = CardLength)
{
    return cell >= 0 && cell < cardLength ? Mask(1) << (cardLength - 1 - cell) : 0;
}
Mask ToPattern(const std::vector<int>& cells, int cardLength = CardLength);
std::vector<int> CellsOf(Mask mask, int cardLength = CardLength);
std::string DigitsOf(Mask mask); // as the servers tell shapes: one digit for each cell, 1 if it belongs to the shape
Mask FromDigits(std::string_view digits);
constexpr bool IsInPattern(Mask marks, int cell, int cardLength = CardLength) { return marks & Bit(cell, cardLength); }
constexpr bool IsTargetPattern(Mask marks, Mask pattern) { return (marks & pattern) == pattern; }

// The shapes of a pattern; each of them wins it. Empty: this pattern has no fixed shapes.
const std::vector<Mask>& GetPatterns(std::string_view name);
std::vector<Mask> GetWinPatterns(Mask marks, std::string_view name); // the shapes that are complete
bool IsBingo(Mask marks, std::string_view name);
int RowOfCount(Mask marks); // the number of full rows

// The missing cell, if just one is missing.
std::optional<int> GetIndexDelta(Mask marks, Mask pattern);

}

}
