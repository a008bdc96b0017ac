/*
 * Checks that only neighbouring equal icons pay, and that separate runs add up.
 */
#include "rules/bingo/ReelGame.h"
#include <gtest/gtest.h>

namespace bingo {
namespace {

TEST(ReelGame, PaysNeighboursOfAKind)
{
    EXPECT_EQ(ReelGame::Prize({0, 1, 0, 1}), 0);
    EXPECT_EQ(ReelGame::Prize({2, 2, 5, 2}), ReelGame::PrizeOf(2, 2)) << "the fourth lies alone";
    // The first 3 is cut off by the 1 and doesn't lengthen the pair on the right.
    EXPECT_EQ(ReelGame::Prize({3, 1, 3, 3}), ReelGame::PrizeOf(3, 2));
    EXPECT_EQ(ReelGame::Prize({4, 4, 0, 0}), ReelGame::PrizeOf(4, 2) + ReelGame::PrizeOf(0, 2));
    EXPECT_EQ(ReelGame::Prize({5, 5, 5, 5}), ReelGame::PrizeOf(5, 4));
    auto wins = ReelGame::Wins({1, 4, 4, 4});
    ASSERT_EQ(wins.size(), 1u);
    EXPECT_EQ(wins[0].first, 1);
    EXPECT_EQ(wins[0].length, 3);
    // An icon outside the table pays 0 instead of reading past its end.
    EXPECT_EQ(ReelGame::PrizeOf(9, 2), 0);
}

}
}
