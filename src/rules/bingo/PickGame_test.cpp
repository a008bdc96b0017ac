/*
 * Plays pick games to their end under each way of ending, then compares the average of many drawn
 * games with the computed one. The first test feeds fixed values, so taps, found sum and payout
 * are exact. The second uses a seeded generator and a tolerance.
 */
#include "rules/bingo/PickGame.h"
#include "engine/Random.h"
#include <gtest/gtest.h>

namespace bingo {
namespace {

// Every tap finds the next value, whatever lies there; then nothing more can be opened, and what was left counts where it should.
TEST(PickGame, EndsAsItsRulesSay)
{
    using enum PickGame::Ends;
    // What isn't named keeps its default: `last` allows 64 taps, and all but `one` pay the values
    // that were not found.
    PickGame::Rules last{.ends = LastValue}, empty{.ends = TapAfter, .taps = 6}, zero{.ends = Zero, .taps = 8},
        one{.taps = 1, .paysRest = false};
    struct Case {
        const char* name;
        PickGame::Rules rules;
        std::vector<double> values;
        // `things` goes into the game; `taps` is how many it should take until it is over.
        int things, taps;
        double found, total;
    };
    // In "a zero ends it" the third tap finds the 0, so 10 + 20 = 30 is found, yet the hidden 40
    // is paid too: 70. In "only what was lifted" the single tap finds 7, and the 100 behind it
    // isn't paid.
    for (const Case& each :
        {Case{"ends with the last value", last, {0, 500, 0}, 12, 3, 500, 500},
            {"more than there are things", last, {5, 5, 5, 5}, 3, 3, 15, 20},
            {"an empty one after the last", empty, {10, 20, 30}, 8, 4, 60, 60},
            {"no empty one is left", empty, {1, 1, 1, 1, 1, 1, 1}, 8, 6, 6, 7}, {"a zero ends it", zero, {10, 20, 0, 40}, 8, 3, 30, 70},
            {"the eighth ends it", zero, {1, 1, 1, 1, 1, 1, 1, 1, 1, 1}, 12, 8, 8, 10}, {"only what was lifted", one, {7, 100}, 3, 1, 7, 7},
            {"nothing to find", last, {}, 12, 0, 0, 0}, {"nothing to tap", last, {5}, 0, 0, 0, 5}}) {
        SCOPED_TRACE(each.name);
        PickGame game(each.rules, each.values, each.things);
        int taps = 0;
        double found = 0;
        for (; !game.Over(); ++taps) found += game.Open();
        EXPECT_EQ(taps, each.taps);
        EXPECT_EQ(found, each.found);
        EXPECT_EQ(game.Found(), each.found);
        EXPECT_EQ(game.Total(), each.total);
        // A tap after the end gives 0 and isn't counted, which the next check shows.
        EXPECT_EQ(game.Open(), 0) << "it is over";
        EXPECT_EQ(game.Opened(), taps);
    }
}

TEST(PickGame, BringsWhatItsFileSaysOnAverage)
{
    PickGame::Rules rules{.ends = PickGame::Ends::Zero, .taps = 8, .values = {2, 8}, .prizes = {3, 5, 10, 25}};
    Random random(3);
    double sum = 0;
    for (int i = 0; i < 40'000; ++i) {
        std::vector<double> values = rules.Draw(random, 20);
        // Two values at least, and a 0 follows whenever there are fewer than 8, so the shortest
        // list has 3.
        EXPECT_GE(values.size(), 3);
        EXPECT_LE(values.size(), 8);
        sum += rules.Total(values);
    }
    // Divided by the games and by the bet of 20, the sum should come close to 53.75 bets.
    EXPECT_NEAR(sum / 40'000 / 20, rules.Average(), 0.6);
}

}
}
