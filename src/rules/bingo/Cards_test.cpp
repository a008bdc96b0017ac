/*
 * Tests marks, prizes and forecasts on a small machine with two cards of three by three cells,
 * read from JSON. The numbers run from 1 to 18, so number n lies in cell (n - 1) % 9 of card (n -
 * 1) / 9. The cards point to the fixture's machine, so a test that reads another one does it
 * before it deals.
 */
#include "rules/bingo/Cards.h"
#include "engine/Json.h"
#include <gmock/gmock.h>
#include <numeric>

namespace bingo {
namespace {

using testing::ElementsAre;

// Two cards of nine: 1 to 9, 10 to 18.
struct CardsTest : testing::Test {
    CardsTest() { Read(""); }
    // `more` goes in front of the patterns and has to end with a comma if it isn't empty. The
    // constructor can't do this itself, as ASSERT_TRUE needs a function that returns void.
    void Read(const std::string& more)
    {
        std::string text =
            R"({"id": 1, "name": "a", "cards": 2, "rows": [3, 3, 3], "numbers": 30, "balls": 12, "winRule": "AllThatAreNotOverlapping", )" +
            more + R"("patterns": [
            {"name": "top",   "group": "Line", "prize": 4,  "cells": "### ... ..."},
            {"name": "bonus", "prize": 7,  "cells": "... .#. ...", "always": true, "notBeside": "bingo", "hint": false},
            {"name": "lucky", "prize": 50, "cells": "#.. ... ...", "inPlay": false},
            {"name": "cross", "prize": 90, "cells": ".#. ### .#.", "extraBall": true},
            {"name": "bingo", "prize": 500, "cells": "### ### ###"}]})";
        ASSERT_TRUE(Machine::Read(*ReadJson(text), machine, {}));
    }
    Cards Deal(int open = 2, int bet = 10)
    {
        std::vector<std::uint8_t> numbers(18);
        std::iota(numbers.begin(), numbers.end(), std::uint8_t(1));
        return Cards(machine, numbers, open, bet);
    }
    Machine machine;
};

TEST_F(CardsTest, WinByWhatIsChangedForTheRound)
{
    Cards cards = Deal();
    cards.SetFactor(1, 3);
    cards.Give(1, 2);
    cards.Give(2, 0); // there is no third card
    // Completes the top row of card 0 with 1, 2, 3, and that of card 1 with 10, 11 and the given
    // cell: 4 * 10 = 40 coins and 4 * 3 * 10 = 120.
    for (int ball : {1, 2, 3, 10, 11}) cards.Mark(ball);
    EXPECT_EQ(cards.Win(0), 40);
    EXPECT_EQ(cards.Win(1), 120) << "its last cell was marked from the start";
    cards.AddBonus(25);
    EXPECT_EQ(cards.Win(), 185);

    // This also puts "lucky" in play, which needs only cell 0, so ball 1 wins 50.
    cards.ChangePatterns([](Pattern& pattern) { pattern.inPlay = pattern.name != "top"; });
    EXPECT_EQ(cards.Prize(0), 50);
    EXPECT_EQ(cards.InPlay()[2].name, "lucky") << "patterns keep their places";
    cards.Unmark();
    EXPECT_EQ(cards.Marks(0), 0u);
    // Bit 2, the given cell, survives.
    EXPECT_EQ(cards.Marks(1), 4u);
    EXPECT_EQ(Deal(1).Marks(1), 0u) << "a closed one has none";
}

// The card gets the group's multiplied win alone if that is more, otherwise in addition to the rest.
TEST_F(CardsTest, MultiplyWhatAGroupWins)
{
    Read("");
    struct {
        std::vector<int> balls;
        int factor;
        double win;
    } cases[] = {{{1, 2, 3}, 5, 200}, {{1, 2, 3}, 1, 80}, {{1, 2, 3, 4, 5, 6, 8}, 2, 1010 + 80}, {{1, 2, 3, 4, 5, 6, 8}, 50, 2000},
        {{2, 4, 5, 6, 8}, 25, 970}};
    // Factor 50 makes 200 of the line's 4, more than 4 + 7 + 90 = 101, so only that is paid.
    // Factor 2 makes 8, which is added to the 101.
    for (const auto& [balls, factor, win] : cases) {
        Cards cards = Deal(1);
        cards.MultiplyGroup(0, "Line", factor);
        for (int ball : balls) cards.Mark(ball);
        EXPECT_EQ(cards.Win(), win) << factor;
    }
}

TEST_F(CardsTest, FollowWhatThePatternsSayOfEachOther)
{
    Cards cards = Deal(1);
    auto prizes = [&](std::vector<int> balls) {
        cards.Unmark();
        for (int ball : balls) cards.Mark(ball);
        return cards.Prize();
    };
    EXPECT_EQ(prizes({5}), 7);
    EXPECT_EQ(prizes({2, 4, 5, 6, 8}), 97) << "the richer one covers it, and it counts";
    EXPECT_EQ(prizes({1, 2, 3, 4, 5, 6, 7, 8, 9}), 500) << "but not beside Bingo";
    prizes({2, 4, 6, 8});
    EXPECT_THAT(cards.Hints(0), ElementsAre(testing::Field(&Hint::prize, 90))) << "nobody may know of the bonus";
    // Ball 5 completes the cross and the bonus; ball 20 is on no open card.
    EXPECT_EQ(cards.NextBallGain(std::vector<std::uint8_t>{5, 20}), 97.0 / 2) << "the price of a ball does";
}

TEST_F(CardsTest, KeepWhatWasWonWhereTheMachineSaysSo)
{
    for (bool keeps : {false, true}) {
        Read(keeps ? R"("keepsWins": true, )" : "");
        Cards cards = Deal(1);
        for (int ball : {1, 2, 3, 4, 5, 6, 7, 8}) cards.Mark(ball);
        EXPECT_EQ(cards.Prize(), 4 + 7 + 90);
        // Only 9 is missing, and "bingo" isn't a pattern with `extraBall`.
        double gain = cards.NextBallGain(std::vector<std::uint8_t>{9});
        cards.Mark(9);
        EXPECT_EQ(cards.Prize(), keeps ? 4 + 7 + 90 + 500 : 500);
        EXPECT_EQ(gain, 0) << "no extra-ball pattern is near";
    }
}

TEST_F(CardsTest, KnowWhichNumbersAreStillToCome)
{
    Cards cards = Deal(1);
    cards.Mark(4);
    EXPECT_TRUE(cards.Misses(5));
    for (int number : {4, 10, 30}) EXPECT_FALSE(cards.Misses(number)) << number << " is marked, on a closed card or on none";
}

TEST_F(CardsTest, TakeOtherCellsAlong)
{
    Cards cards = Deal();
    cards.AlsoMark(0, 4, 1, 7); // 5 marks the top row of the second card, too
    for (int ball : {2, 4, 6, 8}) cards.Mark(ball);
    // Ball 5 wins the cross and the bonus on card 0 and the top row on card 1, ball 20 nothing.
    EXPECT_EQ(cards.NextBallGain(std::vector<std::uint8_t>{5, 20}), (90 + 7 + 4) / 2.0);
    cards.Mark(5);
    EXPECT_EQ(cards.Marks(1), 7u);
    EXPECT_EQ(cards.Prize(1), 4);
    Cards alone = Deal(1);
    alone.AlsoMark(0, 4, 1, 7);
    alone.Mark(5);
    EXPECT_EQ(alone.Prize(), 7) << "the other card is closed";
}

}
}
