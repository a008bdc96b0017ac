#include "rules/lotto/Draw.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Random.h"
#include <gtest/gtest.h>

namespace lotto {
namespace {

const Machine& Lottery()
{
    static const auto machines = ReadMachines(Files(ProjectData, ""));
    return machines.at(40);
}

double Won(const std::vector<int>& card, const std::vector<int>& balls, int silver = -1, int gold = -1)
{
    Draw draw(Lottery(), 10, card);
    for (int i = 0; i < int(balls.size()); ++i)
        draw.Ball(balls[std::size_t(i)], i == silver ? BallType::Slive : i == gold ? BallType::Gold : BallType::Normal);
    return draw.Win();
}

// Of the data: 10, 70, 500 and 5000 for sequences, 3, 40 and 110 for digits anywhere.
TEST(DigitLottery, PaysSequencesAndDigitsAnywhere)
{
    const std::vector<int> card{0, 1, 2, 3, 4};
    EXPECT_EQ(Won(card, {1, 0, 4, 2, 3}), 0); // the right digits in wrong places
    EXPECT_EQ(Won(card, {0, 1, 9, 9, 9}), 100);
    EXPECT_EQ(Won(card, {0, 9, 9, 9, 4}), 30);
    EXPECT_EQ(Won(card, {0, 1, 9, 3, 9}), 100 + 400); // the sequence stays, three anywhere come on top
    EXPECT_EQ(Won(card, {0, 1, 2, 3, 4}), 50000);
    EXPECT_EQ(Won(card, {9, 1, 2, 3, 4}), 1100);
}

TEST(DigitLottery, SilverAndGoldRaiseTheOtherRow)
{
    const std::vector<int> card{0, 1, 2, 3, 4};
    EXPECT_EQ(Won(card, {0, 1, 9, 9, 9}, 1), 2 * 100);
    EXPECT_EQ(Won(card, {0, 1, 9, 9, 9}, 1, 0), 6 * 100);
    EXPECT_EQ(Won(card, {0, 1, 9, 9, 9}, 3), 100); // it hit nothing
    EXPECT_EQ(Won(card, {0, 1, 9, 3, 9}, 1), 2 * 100 + 2 * 400);
    EXPECT_EQ(Won(card, {0, 1, 9, 3, 9}, 3), 100 + 400); // the first amount stays as it was, the second takes none of its own
}

TEST(DigitLottery, GivesBackWhatTheHouseWants)
{
    const Machine& machine = Lottery();
    double pot = machine.jackpot.start / machine.maxBet, back = machine.GivesBack(pot);
    EXPECT_GE(back, 0.92);
    EXPECT_LE(back, 0.945);

    Random random(5); // and that whatever the player sets: no card ever loses what it has reached
    for (int round = 0; round < 20'000; ++round) {
        std::vector<int> digits(20);
        for (int& digit : digits) digit = int(random.Below(2));
        Draw draw(machine, 1, digits);
        for (int i = 0; i < 5; ++i) draw.Ball(int(random.Below(2)), BallType(random.Below(3)));
        double sum = 0;
        for (const Card& card : draw.Cards()) sum += card.Win();
        ASSERT_EQ(draw.Win(), sum);
    }
}

}
}
