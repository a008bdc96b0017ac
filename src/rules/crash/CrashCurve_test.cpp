#include "rules/crash/CrashCurve.h"
#include <cmath>
#include <gtest/gtest.h>

namespace crash {
namespace {

TEST(CrashCurve, LeadsFromTimeToMultiplierAndBack)
{
    EXPECT_EQ(MultiplierAt(0), 1);
    for (auto [seconds, multiplier] : {std::pair(8.33, 2.0), {27.67, 10.0}, {47.02, 50.0}}) {
        EXPECT_NEAR(MultiplierAt(seconds), multiplier, multiplier * 0.001);
        EXPECT_NEAR(SecondsTo(multiplier), seconds, 0.01);
    }
    EXPECT_EQ(SecondsTo(0), 0);
}

TEST(CrashCurve, ReadsWhatServersWrite)
{
    EXPECT_EQ(ReadCrash("AFxyzxyz"), 2.5);
    EXPECT_EQ(ReadCrash("8F30......"), 10.16);
    for (double crash : {1.0, 1.01, 2.47, 1000.0}) EXPECT_EQ(ReadCrash(WriteCrash(crash, "q7-P ")), crash);
    for (const char* nonsense : {"", "123456", "GG123456", "0123456", "-1123456"}) EXPECT_FALSE(ReadCrash(nonsense)) << nonsense;
}

TEST(CrashCurve, PlansWhatIsLeftOfAFlight)
{
    auto expect = [](const Flight& flight, double climb, double hover, double from, double top) {
        EXPECT_NEAR(flight.climb, climb, 0.001);
        EXPECT_NEAR(flight.hover, hover, 0.001);
        EXPECT_NEAR(flight.from, from, 0.001);
        EXPECT_NEAR(flight.top, top, 0.001);
    };
    expect(PlanFlight(2, 8.33, 8), 8, 0.33, 0, 0.8);
    expect(PlanFlight(1.5, 4.87, 8), 4.87, 0, 0, 0.487);
    expect(PlanFlight(1.1, 1.146, 8), 0.458, 0, 0, 0.0458);       // drawn faster than it climbs
    expect(PlanFlight(5, 19.34, 8, 5, 1.52), 3, 11.34, 0.5, 0.8); // in the middle of the climb
    expect(PlanFlight(5, 19.34, 8, 11, 2.5), 0, 8.34, 0.8, 0.8);  // while it hovers
}

TEST(CrashCurve, ReturnsTheSameToEverybody)
{
    constexpr int Flights = 1000000;
    for (double target : {1.01, 1.5, 2.0, 10.0, 100.0}) {
        int reached = 0;
        for (int i = 0; i < Flights; ++i) reached += CrashOf((i + 0.5) / Flights) >= target;
        EXPECT_NEAR(target * reached / Flights, Returns, 0.001) << target;
    }
    EXPECT_EQ(CrashOf(0), 1);
    EXPECT_EQ(CrashOf(1), MostCashOut);
}

TEST(CrashCurve, KeepsTargetsWithinReach)
{
    for (auto [wanted, target] : {std::pair(0.5, 1.01), {5000.0, 1000.0}, {3.14159, 3.14}, {std::nan(""), 1.01}, {1.0, 1.01}, {2.0, 2.0}})
        EXPECT_EQ(Target(wanted), target);
}

}
}
