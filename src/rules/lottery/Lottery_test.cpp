#include "engine/Date.h"
#include "rules/lottery/BetSheet.h"
#include "rules/lottery/DrawSchedule.h"
#include <gtest/gtest.h>

namespace lottery {
namespace {

double At(const char* date) { return ReadDate(date).value(); }

TEST(DrawSchedule, KnowsTheDrawsAroundEachMoment)
{
    DrawSchedule schedule;
    for (int day = 1; day <= 7; ++day) schedule.Add(1, day, "21:00:00");
    schedule.Add(2, 4, "12:00:00"); // Wednesdays
    schedule.Add(3, 8, "12:00:00");
    schedule.Add(3, 1, "noon");
    struct Case {
        const char *now, *next;
        int game;
        const char *last, *before;
    };
    for (const Case& c : {Case{"2026-12-22 20:59:59", "2026-12-22 21:00:00", 1, "2026-12-21 21:00:00", "2026-12-20 21:00:00"},
             // the moment itself is the next one
             {"2026-12-22 21:00:00", "2026-12-22 21:00:00", 1, "2026-12-21 21:00:00", "2026-12-20 21:00:00"},
             {"2026-12-22 21:00:01", "2026-12-23 12:00:00", 2, "2026-12-22 21:00:00", "2026-12-21 21:00:00"},
             // from Saturday to Sunday
             {"2026-12-26 23:00:00", "2026-12-27 21:00:00", 1, "2026-12-26 21:00:00", "2026-12-25 21:00:00"}}) {
        SCOPED_TRACE(c.now);
        auto next = schedule.Next(At(c.now));
        ASSERT_TRUE(next);
        EXPECT_EQ(next->time, At(c.next));
        EXPECT_EQ(next->game, c.game);
        EXPECT_EQ(schedule.Last(At(c.now))->time, At(c.last));
        EXPECT_EQ(schedule.Last(At(c.now), 1)->time, At(c.before));
    }
    EXPECT_FALSE(DrawSchedule().Next(0));
    EXPECT_FALSE(DrawSchedule().Last(0));
}

TEST(BetSheet, FillsBarAfterBar)
{
    BetSheet sheet(BetWay::Animal, 2, 3);
    ASSERT_EQ(sheet.Bars().size(), 4u);
    sheet.Select(2);
    for (int i = 1; i <= 8; ++i) {
        EXPECT_FALSE(sheet.Full());
        EXPECT_TRUE(sheet.Add(i));
    }
    EXPECT_TRUE(sheet.Full());
    EXPECT_FALSE(sheet.Add(9));
    EXPECT_EQ(sheet.Bars()[2], (Bar{1, 2}));
    EXPECT_EQ(sheet.Bars()[3], (Bar{3, 4}));
    EXPECT_EQ(sheet.Bars()[1], (Bar{7, 8}));
    sheet.Clear(3);
    sheet.Add(5);
    Random random(1);
    sheet.Fill(random);
    EXPECT_TRUE(sheet.Full());
    EXPECT_EQ(sheet.Bars()[3][0], 5) << "the player's own picks stay";
    EXPECT_EQ(sheet.Bars()[2], (Bar{1, 2}));
    EXPECT_FALSE(BetSheet(BetWay::Animal, 1, 0).Full());
}

TEST(BetSheet, KeepsDigitsAsText)
{
    BetSheet sheet(BetWay::Number, 2, 1);
    for (int digit : {0, 0, 8}) sheet.Add(digit);
    sheet.DeleteLast();
    sheet.Add(7);
    EXPECT_EQ(Written(sheet.Bars()[0]), "007");
    EXPECT_EQ(ReadDigits("007"), (Bar{0, 0, 7}));
}

TEST(Lottery, KnowsWhoWins)
{
    const std::vector<std::string> drawn{"0007", "1200", "5598", "3121", "9999"};
    EXPECT_EQ(NumbersOf(1), "01 02 03 04");
    EXPECT_EQ(NumbersOf(25), "97 98 99 00");
    EXPECT_TRUE(Wins(BetWay::Number, {0, 0, 7}, drawn));
    EXPECT_FALSE(Wins(BetWay::Number, {1, 2}, drawn));
    EXPECT_TRUE(Wins(BetWay::Animal, {25, 25, 25}, drawn)) << "00, 98 and 99";
    EXPECT_FALSE(Wins(BetWay::Animal, {2, 2}, drawn)) << "the same animal twice needs two numbers";
    EXPECT_TRUE(Wins(BetWay::Animal, {6, 2}, drawn));
    EXPECT_FALSE(Wins(BetWay::Empty, {}, drawn));
    EXPECT_EQ(Hits(BetWay::Animal, {2, 2, 6}, drawn), (std::vector<bool>{true, false, true}));
}

// Every level is worth about the same to a player who picks as well as he can.
TEST(Lottery, LevelsAreWorthTheSame)
{
    Random random(3);
    constexpr int Draws = 400000;
    std::vector<std::vector<std::string>> draws(Draws);
    for (auto& numbers : draws)
        for (int i = 0; i < DrawnNumbers; ++i)
            numbers.push_back(Written({int(random.Below(10)), int(random.Below(10)), int(random.Below(10)), int(random.Below(10))}));
    for (BetWay way : {BetWay::Animal, BetWay::Number})
        for (int level = 1; level <= Levels; ++level) {
            Bar bar;
            for (int i = 1; i <= CardsOf(way, level); ++i) bar.push_back(i);
            const double won = double(std::ranges::count_if(draws, [&](auto& drawn) { return Wins(way, bar, drawn); }));
            EXPECT_NEAR(won / Draws * MultiplierOf(way, level), 0.19, 0.035) << int(way) << " " << level;
        }
}

}
}
