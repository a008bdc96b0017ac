/*
 * Takes a meter through partial news, draining and spending, each step building on the amounts
 * that the last one left.
 */
#include "rules/bingo/SpendMeter.h"
#include <gtest/gtest.h>

namespace bingo {
namespace {

TEST(SpendMeter, FillsWithWhatIsSpentAndDrains)
{
    SpendMeter meter;
    meter.Tell({.bet = 5, .target = 1000, .max = 2000, .drain = 5});
    meter.Tell({.bet = 5, .spent = 500});
    meter.Tell({.bet = 10, .spent = 0.3, .drain = 5});
    meter.Tell({.bet = 20, .spent = 7}); // nobody has told how it drains
    ASSERT_EQ(meter.Levels().size(), 3u);
    EXPECT_EQ(meter.At(5)->target, 1000) << "what isn't told stays";
    EXPECT_TRUE(meter.At(5)->Usable() && !meter.At(5)->Ripe());
    // drainSeconds is still 0, so no time makes the meter lose coins.
    meter.Drain(1);
    EXPECT_EQ(meter.At(5)->spent, 500) << "in no time nothing is lost";

    meter.drainSeconds = 10;
    meter.Drain(1);
    EXPECT_EQ(meter.At(5)->spent, 499.5);
    EXPECT_EQ(meter.At(5)->before, 500);
    // One second would take 0.5 from 0.3, and the result stops at 0.
    EXPECT_EQ(meter.At(10)->spent, 0) << "and never less";
    EXPECT_EQ(meter.At(20)->spent, 7);
    meter.Spend(5, 1200);
    // No level was told for bet 6, so this changes nothing and adds none.
    meter.Spend(6, 1200);
    EXPECT_EQ(meter.At(5)->before, 499.5);
    EXPECT_TRUE(meter.At(5)->Ripe());
    EXPECT_EQ(meter.At(6), nullptr);
}

}
}
