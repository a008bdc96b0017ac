#include "rules/Wheel.h"
#include "engine/Json.h"
#include <gmock/gmock.h>

using testing::ElementsAre;

TEST(Wheel, IsFilledUpAndKnowsWhereEachValueStops)
{
    Wheel free = Wheel::Sorted({500, 100, 300});
    EXPECT_THAT(free.Coins, ElementsAre(100, 300, 500, 100, 300, 500, 100, 300, 500, 100, 300, 500, 100, 300, 500, 100));
    EXPECT_EQ(free.WedgeOf(300), 13) << "the last one";
    EXPECT_EQ(free.WedgeOf(7), -1);
    EXPECT_FLOAT_EQ(free.AngleOf(0), 22.25f);
    EXPECT_FLOAT_EQ(free.AngleOf(15), 359.75f);

    Wheel sold(*ReadJson(R"({"coins": [500, 100, 300, 200, 400], "max_coin_index": 0, "black_wedge_index": [1, 8, 99, -1]})"));
    EXPECT_THAT(sold.Coins, ElementsAre(500, 100, 300, 200, 400, 200, 300, 400, 500, 100, 200, 300, 400, 500, 100, 200));
    EXPECT_EQ(sold.GetMaxValue(), 500);
    EXPECT_THAT(sold.BlackWedgeIndex, ElementsAre(1, 8)) << "those that there are";
    EXPECT_EQ(sold.GetBlackWedgeMaxValue(), 500);
}

TEST(Wheel, TakesAnyNumberOfWedges)
{
    Wheel many(Table{{"coins", List(20, Value(5))}});
    EXPECT_EQ(many.Coins.size(), 20u);
    EXPECT_FLOAT_EQ(many.AngleOf(19) - many.AngleOf(0), 342) << "they go around once";
    EXPECT_EQ(many.GetMaxValue(), 0);
    EXPECT_TRUE(Wheel(Value()).Empty());
    EXPECT_TRUE(Wheel::Sorted({}).Empty());
}
