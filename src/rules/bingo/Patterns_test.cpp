/*
 * Checks which patterns a set of marks wins, nearly wins or could win with one more mark, under
 * both win rules. Cards are drawn as rows of # and dots, which Marks turns into cell bits, and
 * Table builds one small paytable of five patterns for a card of 15 cells. Matches carry only an
 * index into the sorted list, so Names turns them back into names for comparison. The expected
 * orders rest on that sorting: bottom, top, left, corners, full.
 */
#include "rules/bingo/Patterns.h"
#include "engine/Json.h"
#include <gmock/gmock.h>

namespace bingo {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

Cells Marks(std::string_view drawn)
{
    Shape shape;
    // A drawing without # gives 0 and doesn't reach Read; so does one that Read refuses.
    return drawn.find('#') != drawn.npos && Shape::Read(drawn, shape, {}) ? shape.cells : 0;
}

Patterns Table(WinRule rule)
{
    std::vector<Pattern> patterns;
    // The rows go through the same field reader as a list of patterns in JSON, so "cells" may be
    // one drawing or a list of them.
    FieldType<std::vector<Pattern>>::Read(*ReadJson(R"([
        {"name": "full",    "prize": 500, "cells": "##### ##### #####"},
        {"name": "top",     "prize": 2,   "cells": "##### ..... ....."},
        {"name": "bottom",  "prize": 2,   "cells": "..... ..... #####"},
        {"name": "left",    "prize": 3,   "cells": "#.... #.... #...."},
        {"name": "corners", "prize": 10,  "cells": ["##... ##... .....", "...## ...## .....", "..... ##... ##...", "..... ...## ...##"]}
    ])"),
        patterns, {});
    return Patterns(patterns, rule);
}

std::vector<std::string> Names(const Patterns& patterns, const std::vector<Match>& matches)
{
    std::vector<std::string> names;
    for (const Match& match : matches) names.push_back(patterns[match.pattern].name);
    return names;
}

// Top and bottom both pay 2, so with both rows full the single win goes to top, the later of the
// two in the order. Left and corners share cells 0 and 5, but neither lies within the other, so
// the rule for all keeps both.
TEST(Patterns, EachRuleWinsItsOwn)
{
    struct {
        const char* marks;
        std::vector<std::string> all, biggest;
    } cases[] = {
        {"##### ..... .....", {"top"}, {"top"}},
        {"##### ..... #####", {"bottom", "top"}, {"top"}}, // apart: both
        {"##### #.... #....", {"top", "left"}, {"left"}},  // one cell in common: both
        {"##### ##### #####", {"full"}, {"full"}},         // all others lie within
        {"##... ##... #....", {"left", "corners"}, {"corners"}},
        {"####. ..... .####", {}, {}},
    };
    Patterns all = Table(WinRule::AllThatAreNotOverlapping), biggest = Table(WinRule::BiggestPrizeWins);
    for (const auto& each : cases) {
        EXPECT_EQ(Names(all, all.Won(Marks(each.marks))), each.all) << each.marks;
        EXPECT_EQ(Names(biggest, biggest.Won(Marks(each.marks))), each.biggest) << each.marks;
        std::int64_t sum = 0;
        for (const Match& match : all.Won(Marks(each.marks))) sum += all[match.pattern].prize;
        // Prize has to agree with the list from Won, whatever the rule leaves out.
        EXPECT_EQ(all.Prize(Marks(each.marks)), sum) << each.marks;
    }
}

TEST(Patterns, KnowWhatOneMarkCompletes)
{
    Patterns patterns = Table(WinRule::AllThatAreNotOverlapping);
    EXPECT_THAT(patterns.GetNearPatterns(0), IsEmpty());

    auto near = patterns.GetNearPatterns(Marks("####. #.... #....")); // "left" is won, so it is not near
    // Top lacks cell 4. The first shape of corners lacks only cell 6, while its other shapes lack
    // two or more cells and add nothing to `missing`.
    EXPECT_THAT(Names(patterns, near), ElementsAre("top", "corners"));
    EXPECT_EQ(near[0].missing, Marks("....# ..... ....."));
    EXPECT_EQ(near[1].missing, Marks("..... .#... ....."));

    // Of several shapes each may miss its own cell.
    near = patterns.GetNearPatterns(Marks("##... #..## ....#"));
    EXPECT_THAT(Names(patterns, near), ElementsAre("left", "corners"));
    // The first shape lacks cell 6 and the last one cell 13. Either completes the pattern, so both
    // bits are set in one match.
    EXPECT_EQ(near[1].missing, Marks("..... .#... ...#."));
    // Index 2 is left in the sorted list; it lacks cell 10.
    EXPECT_THAT(patterns.GetNearPatterns(Marks("##... ##... ....#")), ElementsAre(testing::Field(&Match::pattern, 2))); // "corners" is won
}

TEST(Patterns, HintsGoToTheRichestOfNestedOnes)
{
    Patterns patterns = Table(WinRule::BiggestPrizeWins);
    Cells marks = Marks("####. ##### #####");
    EXPECT_THAT(Names(patterns, patterns.GetNearPatterns(marks)), ElementsAre("top", "full"));
    // Cell 4 completes both, but the top row lies within the full card and is dropped.
    EXPECT_THAT(Names(patterns, patterns.GetNearPatternsNotOverlapping(marks)), ElementsAre("full"));
    // Two rows without a common cell both stay. The richest come first here, so the equal prizes
    // appear in the reverse of the table's order.
    EXPECT_THAT(Names(patterns, patterns.GetNearPatternsNotOverlapping(Marks("####. ..... .####"))), ElementsAre("top", "bottom"));
}

// Cell by cell, what one more mark would win: the whole prize of what it completes, and only if the card gets more by it.
TEST(Patterns, TellWhatEachCellWouldWin)
{
    // In the second case cell 0 completes top and left, which gives 2 + 3 = 5 when all count and 3
    // when only the biggest does. In the fourth, cell 10 completes left and bottom, also 5, but
    // neither beats the 10 that the card already has, so the other rule hints at nothing.
    struct {
        const char* marks;
        std::map<int, int> all, biggest;
    } cases[] = {
        {"####. ##### #####", {{4, 500}}, {{4, 500}}},
        {".#### #.... #....", {{0, 5}}, {{0, 3}}}, // two at once; of two the richer one
        {"####. ..... .####", {{4, 2}, {10, 2}}, {{4, 2}, {10, 2}}},
        {"##... ##... .####", {{10, 5}}, {}}, // "corners" is won already
        {"##### ##### #####", {}, {}},
    };
    for (const auto& each : cases)
        for (WinRule rule : {WinRule::AllThatAreNotOverlapping, WinRule::BiggestPrizeWins}) {
            std::map<int, int> prizes;
            // Hints returns a vector of its own, so the loop doesn't need the temporary table any
            // longer. Cells without a hint get no entry, and the comparison of the maps also finds
            // hints that shouldn't be there.
            for (const Hint& hint : Table(rule).Hints(Marks(each.marks))) prizes[hint.cell] = hint.prize;
            EXPECT_EQ(prizes, rule == WinRule::BiggestPrizeWins ? each.biggest : each.all) << each.marks;
        }
}

}
}
