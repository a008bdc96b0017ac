/*
 * Plays short games through the public calls and checks which moves are allowed, when the game
 * ends and what it pays. Kitchen() turns all its plates first, because a game can't be over while
 * plates are left.
 */
#include "rules/bingo/KitchenGame.h"
#include <gtest/gtest.h>

namespace bingo {
namespace {

using enum KitchenGame::Tool;

// The three turns use up the three plates. Topping 0 needs 2 and pays 5, topping 1 needs 3 and
// pays 10, topping 2 needs 1 and pays 20.
KitchenGame Kitchen(int rounds, int knives, int scissors)
{
    KitchenGame kitchen(3, {2, 3, 1}, {5, 10, 20});
    kitchen.Turn({int(None), rounds});
    kitchen.Turn({int(Knife), knives});
    kitchen.Turn({int(Scissors), scissors});
    kitchen.NextRow();
    return kitchen;
}

TEST(KitchenGame, PaysFullToppings)
{
    KitchenGame kitchen = Kitchen(3, 0, 0);
    for (auto [type, value] : {std::pair{0, 2}, {1, 1}, {2, 4}}) {
        EXPECT_FALSE(kitchen.Over());
        kitchen.Open(0, None, {type, value});
        EXPECT_TRUE(kitchen.RowOver());
        EXPECT_FALSE(kitchen.MayOpen(1, None)) << "the next row comes first";
        if (!kitchen.Over()) kitchen.NextRow();
    }
    EXPECT_TRUE(kitchen.Over());
    // Topping 1 has only 1 of 3 and pays nothing.
    EXPECT_EQ(kitchen.Prize(), 5 + 20);
    EXPECT_EQ(kitchen.On(2), 1);
}

TEST(KitchenGame, OpensTwoBoxesWithAKnife)
{
    KitchenGame kitchen = Kitchen(0, 1, 2);
    EXPECT_FALSE(kitchen.MayUse(None));
    EXPECT_FALSE(kitchen.MayUse(Scissors)) << "no round would be left to pick";
    kitchen.Open(0, Knife, {1, 1});
    EXPECT_TRUE(kitchen.Cutting());
    EXPECT_FALSE(kitchen.RowOver());
    EXPECT_FALSE(kitchen.MayOpen(0, Knife));
    // 1 + 2 reaches the target of 3, and the knife is used up only now.
    kitchen.Open(2, Knife, {1, 2});
    EXPECT_TRUE(kitchen.Over());
    EXPECT_EQ(kitchen.Prize(), 10);
}

TEST(KitchenGame, LooksIntoABoxThatIsOutOfReachThen)
{
    KitchenGame kitchen = Kitchen(1, 1, 1);
    kitchen.Open(1, Scissors, {0, 2});
    EXPECT_EQ(kitchen.On(0), 0);
    EXPECT_EQ(kitchen.Rounds(), 1);
    EXPECT_FALSE(kitchen.MayOpen(1, None));
    EXPECT_FALSE(kitchen.MayUse(Knife)) << "tools rest until the next row";
    kitchen.Open(0, None, {0, 2});
    EXPECT_TRUE(kitchen.RowOver());
    EXPECT_FALSE(kitchen.Over()) << "there is a knife";
}

// Plates without rounds and knives: it is over before the first row.
TEST(KitchenGame, IsOverWithEmptyHands)
{
    KitchenGame kitchen(2, {1, 1, 1}, {5, 5, 5});
    EXPECT_FALSE(kitchen.Over());
    kitchen.Turn({int(Scissors), 2});
    kitchen.Turn({int(Scissors), 1});
    kitchen.Turn({int(None), 5}); // one too many
    // Scissors don't count here, as they can't open a box.
    EXPECT_TRUE(kitchen.Over());
    EXPECT_EQ(kitchen.Prize(), 0);
}

}
}
