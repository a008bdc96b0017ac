#pragma once
#include "rules/rooms/Cards.h"

namespace rooms {

// Patterns that count marks: three, four or five in a row, two full rows, or the whole card.
enum class CountPattern { empty, one_row_match_3, one_row_match_4, one_row, double_row, bingo };

int GetCountProperty(std::string_view patternName); // the marks that it needs; 0: it doesn't count marks

// The patterns that the last mark, in this cell, has completed. `patterns` must be sorted by SortPatterns. Patterns without wins left are
// skipped.
std::vector<const PatternVO*> Reached(const std::vector<PatternVO>& patterns, const CardVO& card, int cell);

// Whether the pattern is complete around this cell, whichever mark came last.
bool IsReached(std::string_view patternName, const CardVO& card, int cell);

// Cells that are nearly a win: one more mark among them completes the pattern. For the whole card up to three marks may be missing.
struct Missing {
    std::vector<int> cells;
    int marks = 1; // the number of marks that are missing
};
std::vector<Missing> NearlyWon(const PatternVO& pattern, const CardVO& card);

}
