#include "rules/rooms/Race.h"
#include <gtest/gtest.h>
#include <numeric>

using namespace rooms;

// Cells 0 to 24 have the numbers 1 to 25; the one in the middle is free.
struct Race : testing::Test {
    Race()
    {
        CardVO card{.uuid = "a", .numbers = std::vector<int>(25), .free = {{2, 2}}};
        std::iota(card.numbers.begin(), card.numbers.end(), 1);
        card.numbers[12] = 0;
        card.Init(5, 5);
        racer = RaceCard(card, rules);
    }
    RaceRules rules{.patterns = {"any_row_pattern", "any_column_pattern", "slash_pattern", "corners"}, .quickSeconds = 4};
    RaceCard racer;
};

TEST_F(Race, QuickMarksBringMoreAndWrongOnesCost)
{
    racer.Call(1, 10);
    racer.Call(2, 10);
    EXPECT_EQ(racer.Tap(0, 10, false)->points, 200);
    EXPECT_EQ(racer.Tap(1, 99, false)->points, 100);
    EXPECT_FALSE(racer.Tap(0, 10, false)) << "it is marked";
    EXPECT_FALSE(racer.Tap(25, 10, false));
    EXPECT_EQ(racer.Tap(2, 11, true)->points, -50) << "and it isn't doubled";
    EXPECT_EQ(racer.Score().Sum(), 250);
    racer.Call(3, 12);
    auto gain = racer.Tap(2, 14, true);
    EXPECT_EQ(gain->points + gain->doubled, 300);
    EXPECT_EQ(racer.Score().Sum(), 550);
}

TEST_F(Race, EachPatternIsClaimedOnceAndSeveralBringMore)
{
    EXPECT_FALSE(racer.Claim(false));
    for (int cell : {10, 11, 13, 14, 2, 7, 17}) racer.Mark(cell, false);
    EXPECT_EQ(racer.Claim(false)->points, 500); // a row
    racer.Mark(22, false);
    for (int cell : {0, 4, 20, 24, 6, 18}) racer.Mark(cell, false);
    auto gain = racer.Claim(true); // a column, a diagonal, the corners
    EXPECT_EQ(gain->won.size(), 3u);
    EXPECT_EQ(gain->points, 1000);
    EXPECT_EQ(gain->doubled, 1000);
    EXPECT_FALSE(racer.Claim(false));
    EXPECT_EQ(racer.Score().Sum(), 14 * 100 + 500 + 2000);
}

TEST_F(Race, ARacerWhoComesBackGetsHisCardWithItsMarks)
{
    for (int cell : {0, 1, 2, 3, 4, 9}) racer.Mark(cell, false);
    racer.Claim(false);
    CardVO back;
    ASSERT_TRUE(ReadRecord(racer.Written(), back));
    back.Init(5, 5);
    EXPECT_EQ(back.Marks, racer.Card().Marks);
    ASSERT_EQ(back.bingoByPattern.size(), 1u);
    EXPECT_EQ(Pattern::FromDigits(back.bingoByPattern[0].patternName), Pattern::ToPattern({0, 1, 2, 3, 4}));
}
