#include "airplane/FlightClock.h"
#include "engine/Random.h"
#include "rules/crash/CrashCurve.h"
#include <gtest/gtest.h>

namespace {

constexpr double Rest = 2, Bets = 5, Crash = 2;

// A server's flights, and when each piece of its news is heard.
struct Flights {
    explicit Flights(std::function<double(double)> heard_) : heard(std::move(heard_)) {}
    void Next()
    {
        for (int count = int(Bets); count > 0; --count) clock.Count(count, heard(start + Bets - count));
        takeOff = start + Bets + prepares;
        clock.TakeOff(Crash, heard(takeOff));
        start = takeOff + crash::SecondsTo(Crash) + Rest;
    }
    std::function<double(double)> heard;
    FlightClock clock;
    double start = 100, takeOff = 0, prepares = 0;
};

// Whatever comes late, the plane is where the server's is.
TEST(FlightClock, KnowsTheTakeOffWhenItsNewsAreLate)
{
    for (double stalls : {0.0, 0.4, 1.0, 3.0, 4.9, 5.1, 7.0, 30.0})
        for (double from = 121; from < 140; from += 0.3) {
            SCOPED_TRACE(std::to_string(from) + " for " + std::to_string(stalls));
            Flights flights([&](double told) { return told >= from && told < from + stalls ? from + stalls : told; });
            for (int i = 0; i < 6; ++i) {
                flights.Next();
                const double late = flights.clock.Flown(flights.takeOff);
                EXPECT_LE(late, 0.001) << "it's never ahead";
                EXPECT_GE(late, -0.5);
            }
        }
}

TEST(FlightClock, LearnsThatAServerTakesOffAfterItsCount)
{
    Flights flights([](double told) { return told; });
    flights.prepares = 0.4;
    for (int i = 0; i < 4; ++i) flights.Next();
    EXPECT_NEAR(flights.clock.Flown(flights.takeOff), 0, 0.001) << "a plane that is ahead pays less than it shows";
}

// It would pay less than it shows.
TEST(FlightClock, IsNeverAheadOnALineThatStallsAgainAndAgain)
{
    for (std::uint64_t seed = 0; seed < 50; ++seed) {
        Random random(seed);
        std::vector<double> heard; // when the line lets through what waits
        for (double now = 100; now < 1000; now += random.Chance(0.5) ? 0.01 : 15 * random.Unit()) heard.push_back(now);
        Flights flights([&](double told) { return *std::ranges::lower_bound(heard, told); });
        for (int i = 0; i < 40; ++i) {
            flights.Next();
            EXPECT_LE(flights.clock.Flown(flights.takeOff), 0.001) << "seed " << seed << ", flight " << i;
        }
    }
}

TEST(FlightClock, TellsHowLongBetsAreTaken)
{
    FlightClock clock;
    EXPECT_EQ(clock.Left(1), 0);
    clock.Count(5, 10);
    clock.Count(4, 11);
    EXPECT_EQ(clock.Left(12), 3);
    clock.Count(3, 12.7); // late
    EXPECT_EQ(clock.Left(13), 2);
    EXPECT_EQ(clock.Left(16), 0);
    clock.TakeOff(3, 15);
    EXPECT_EQ(clock.Left(16), 0);
}

TEST(FlightClock, LearnsFromCashOutsHowHighThePlaneIs)
{
    FlightClock clock;
    clock.TakeOff(5, 100);
    EXPECT_FALSE(clock.Reached(1.5, 100 + crash::SecondsTo(1.5)));
    EXPECT_TRUE(clock.Reached(3, 102));
    EXPECT_NEAR(clock.Multiplier(102), 3, 0.011);
    EXPECT_EQ(clock.Multiplier(200), 5);
}

}
