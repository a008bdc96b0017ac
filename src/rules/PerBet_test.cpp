#include "rules/PerBet.h"
#include <gtest/gtest.h>

TEST(PerBet, ReadsWhatServersWriteAndLeavesOutWhatMakesNoSense)
{
    PerBet<int> rounds("100-3;;500-;-4;x-1;2000-0;50-2x;7-5");
    EXPECT_EQ(rounds.Get(100), 3);
    EXPECT_EQ(rounds.Get(7), 5);
    for (int bet : {500, 0, 2000, 50, 1}) EXPECT_EQ(rounds.Get(bet), 0) << bet;

    PerBet<std::vector<int>> letters("100-0,3;500-2;9-1,,2");
    EXPECT_EQ(letters.Get(100), (std::vector{0, 3}));
    EXPECT_EQ(letters.Get(500), std::vector{2});
    EXPECT_TRUE(letters.Get(9).empty());
    EXPECT_TRUE(PerBet<int>("").Empty());
}

TEST(PerBet, IsWrittenAsItIsRead)
{
    PerBet<std::vector<int>> letters;
    letters.Set(500, {2});
    letters.Set(100, {0, 3});
    letters.Set(20, {1});
    letters.Set(20, {});
    EXPECT_EQ(letters.Written(), "100-0,3;500-2");
    EXPECT_EQ(PerBet<std::vector<int>>(letters.Written(-1), 1).Get(500), std::vector{2}); // a server that writes each bet one smaller
}
