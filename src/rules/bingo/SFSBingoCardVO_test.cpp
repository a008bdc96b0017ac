/*
 * Checks the lookup of cards and balls, and the card tables themselves, as read from the project's
 * data. Game 19 stands for the large cards, and game 7 for the small ones. The first test pins
 * known numbers and the limits of ids and places; the second goes through all sets of four cards.
 */
#include "rules/bingo/SFSBingoCardVO.h"
#include "engine/App.h"
#include "engine/Files.h"
#include <algorithm>
#include <gmock/gmock.h>
#include <set>

namespace {

using testing::ElementsAre;

std::vector<int> First(const std::vector<int>& numbers, std::size_t count)
{
    // The count is cut to the size, so an empty result fails the comparison instead of reading
    // past the end.
    return {numbers.begin(), numbers.begin() + std::ptrdiff_t(std::min(count, numbers.size()))};
}

TEST(SFSBingoCardVO, NamesFourCardsByOneIdAndBallsByTheirPlace)
{
    SFSBingoCardVO cards(Files(ProjectData, ""));
    EXPECT_EQ(cards.get(1, 7).size(), 60u);
    EXPECT_THAT(First(cards.get(1, 7), 5), ElementsAre(4, 14, 37, 53, 72));
    EXPECT_EQ(cards.get(1, 19).size(), 100u);
    EXPECT_THAT(First(cards.get(1, 19), 5), ElementsAre(6, 30, 39, 49, 79));
    EXPECT_EQ(cards.getBall(1, 0, 7), 4);
    EXPECT_EQ(cards.getBall(1, 59, 7), 89);
    // Index -1 reads place 99, the last of the 4 * 25 numbers.
    EXPECT_EQ(cards.getBall(1, -1, 19), 76);
    EXPECT_EQ(cards.getBall(1, 60, 7), 0);
    // Card 398 would need cards up to 401, more than the table has.
    EXPECT_TRUE(cards.get(398, 7).empty());
    EXPECT_EQ(SFSBingoCardVO::getNextCardID(393), 397);
    EXPECT_EQ(SFSBingoCardVO::getNextCardID(397), 1);
}

TEST(SFSBingoCardVO, EveryCardObeysTheRulesOfItsTable)
{
    SFSBingoCardVO cards(Files(ProjectData, ""));
    // Steps of four visit 100 sets, the same ids that getNextCardID leads through.
    for (int id = 1; id <= 397; id += 4) {
        std::vector<int> small = cards.get(id, 7), large = cards.get(id, 19);
        ASSERT_EQ(small.size(), 60u) << id;
        ASSERT_EQ(large.size(), 100u) << id;
        // Only the small cards must differ across all four; the large ones are checked one by one
        // below.
        EXPECT_EQ(std::set<int>(small.begin(), small.end()).size(), 60u) << "the four cards share a number at " << id;
        for (std::size_t card = 0; card < 4; ++card) {
            std::vector<int> decades(9);
            // Numbers from 80 upwards share the last group, so a 90 doesn't need a tenth one.
            for (std::size_t i = 0; i < 15; ++i) ++decades[std::size_t(std::min(small[card * 15 + i] / 10, 8))];
            std::sort(decades.begin(), decades.end());
            // Once sorted, the counts show three groups with one number and six with two, 15 in
            // all, whichever groups these are.
            EXPECT_THAT(decades, ElementsAre(1, 1, 1, 2, 2, 2, 2, 2, 2)) << id + int(card);

            std::set<int> numbers(large.begin() + std::ptrdiff_t(card * 25), large.begin() + std::ptrdiff_t(card * 25 + 25));
            EXPECT_EQ(numbers.size(), 25u) << id + int(card);
            // The numbers come row by row, so i % 5 is the column. Each column has its own 16
            // numbers: 1 to 16 in the first, 65 to 80 in the last.
            for (std::size_t i = 0; i < 25; ++i) EXPECT_EQ((large[card * 25 + i] - 1) / 16, int(i % 5)) << id + int(card);
        }
    }
}

}
