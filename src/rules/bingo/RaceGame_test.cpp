/*
 * Checks the race by turbos and time, the drawn place of the boat, and the signs for a press of
 * GO. The first test uses fixed numbers. The others run seeded random trials and check rules that
 * must hold in each of them.
 */
#include "rules/bingo/RaceGame.h"
#include "engine/Random.h"
#include <algorithm>
#include <gtest/gtest.h>

namespace bingo {

TEST(RaceGame, PaysTheBuoysThatTurbosReachAndTheFirstByTimeAlone)
{
    struct {
        int turbos;
        int passed;
        int prize;
    } cases[] = {{0, 1, 8}, {2, 1, 8}, {3, 1, 8}, {4, 1, 8}, {5, 2, 18}, {8, 3, 33}, {50, 3, 33}};
    for (auto [turbos, passed, prize] : cases) {
        // The buoys are given out of order on purpose, since the map sorts them by turbos. Five
        // turbos then pass those at 3 and 5, which pay 8 + 10 = 18.
        RaceGame race({{5, 10}, {3, 8}, {8, 15}});
        for (int i = 0; i < turbos; ++i) race.Turbo();
        EXPECT_EQ(race.Passed(), passed) << turbos;
        EXPECT_EQ(race.Prize(), prize) << turbos;
    }
    RaceGame idle({{3, 8}, {5, 10}});
    // Without turbos the drift reaches 1.05 * 27 / 30 = 0.945 of the first buoy, and 1.015 two
    // seconds later.
    EXPECT_EQ(idle.Passed(27), 0);
    EXPECT_EQ(idle.Passed(29), 1);
    EXPECT_EQ(RaceGame().Prize(), 0);
}

// What is seen of the boat never passes a buoy that isn't paid, and never falls back.
TEST(RaceGame, ShowsTheBoatWhereItIs)
{
    Random random(3);
    for (int trial = 0; trial < 50; ++trial) {
        RaceGame race({{2, 1}, {4, 1}, {7, 1}, {9, 1}});
        float before = 0;
        for (float at = 0; at <= RaceGame::Seconds; at += 0.1f) {
            if (random.Chance(0.03)) race.Turbo();
            float place = race.Place(at);
            EXPECT_GE(place, before);
            EXPECT_LE(place, 1);
            // Place is a share of four buoys, so times 4 its whole part is the number passed. The
            // small addition makes up for rounding when the boat is right at a buoy.
            EXPECT_EQ(int(place * 4 + 1e-4f), race.Passed(at));
            before = place;
        }
    }
}

TEST(RaceGame, TellsATurboByThreeSignsInARow)
{
    Random random(5);
    for (int signs : {0, 1, 2, 3, 5, 8}) {
        for (bool turbo : {true, false}) {
            for (int i = 0; i < 200; ++i) {
                auto row = RaceGame::Reveal(random, signs, turbo);
                ASSERT_EQ(int(row.turbos.size()), signs);
                int longest = 0, run = 0;
                for (bool each : row.turbos) longest = std::max(longest, run = each ? run + 1 : 0);
                // With fewer than three signs, all of them must be turbos. Without any sign the
                // longest run of 0 would meet the minimum of 0, hence the check of `signs`.
                EXPECT_EQ(signs && longest >= std::min(3, signs), turbo && signs);
                // The reported run must be the longest one, including random turbos that touch it.
                EXPECT_EQ(row.count, turbo ? longest : 0);
            }
        }
    }
}

}
