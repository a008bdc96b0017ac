#pragma once
#include "rules/rooms/Cards.h"

namespace rooms {

// Patterns that count marks: three, four or all five of a row, two rows, the whole card.
enum class CountPattern { empty, one_row_match_3, one_row_match_4, one_row, double_row, bingo };

int GetCountProperty(std::string_view patternName); // marks that it needs; 0: it counts none

// What this card has reached with the mark that was made last, in this cell. The patterns come as SortPatterns leaves them;
// those without wins are passed over.
std::vector<const PatternVO*> Reached(const std::vector<PatternVO>& patterns, const CardVO& card, int cell);

// Whether the pattern is complete around this cell, whatever was marked last.
bool IsReached(std::string_view patternName, const CardVO& card, int cell);

// A group of cells of which one more mark would win the pattern. A whole card tells also when two or three are missing.
struct Missing {
    std::vector<int> cells;
    int marks = 1;
};
std::vector<Missing> NearlyWon(const PatternVO& pattern, const CardVO& card);

}
