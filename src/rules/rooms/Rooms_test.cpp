#include "rules/rooms/CountPatterns.h"
#include <gmock/gmock.h>

using namespace rooms;
using testing::ElementsAre;

namespace {

CardVO Card(std::vector<int> marks, int height = 3, int width = 5)
{
    CardVO card{.free = {}};
    card.Init(height, width);
    for (int cell : marks) card.SelectNumber(cell);
    return card;
}

std::vector<std::string> Names(const std::vector<const PatternVO*>& patterns)
{
    std::vector<std::string> names;
    for (const PatternVO* each : patterns) names.push_back(each->patternName);
    return names;
}

std::vector<PatternVO> CountPatterns(int wins = 1)
{
    std::vector<PatternVO> patterns;
    for (const char* name : {"bingo", "one_row", "double_row", "one_row_match_3", "one_row_match_4"})
        patterns.push_back({.patternName = name, .winCount = wins});
    SortPatterns(patterns);
    return patterns;
}

TEST(RoomPattern, IsWonByWholeLines)
{
    struct Case {
        const char* pattern;
        std::vector<int> marks;
        bool wins;
    };
    const Case cases[]{{"any_row_pattern", {5, 6, 7, 8, 9}, true}, {"any_row_pattern", {4, 5, 6, 7, 8}, false},
        {"any_column_pattern", {2, 7, 12, 17, 22}, true}, {"corners", {0, 4, 20, 24}, true}, {"slash_pattern", {4, 8, 12, 16, 20}, true},
        {"slash_pattern", {0, 6, 12, 18, 24}, true}, {"any_double_row_pattern", {0, 1, 2, 3, 4, 20, 21, 22, 23, 24}, true},
        {"any_double_row_pattern", {0, 1, 2, 3, 4}, false},
        {"any_double_row_pattern", {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14}, false}, {"cross", {0, 1, 2, 3, 4}, false},
        {"nonsense", {0, 1, 2, 3, 4}, false}};
    for (const Case& each : cases) EXPECT_EQ(Pattern::IsBingo(Pattern::ToPattern(each.marks), each.pattern), each.wins) << each.pattern;
    Mask top = Pattern::GetPatterns("any_row_pattern").back();
    EXPECT_EQ(Pattern::GetIndexDelta(Pattern::ToPattern({0, 1, 2, 3}), top), 4);
    EXPECT_EQ(Pattern::GetIndexDelta(Pattern::ToPattern({0, 1, 2}), top), std::nullopt);
    EXPECT_EQ(Pattern::GetIndexDelta(top, top), std::nullopt);
    EXPECT_EQ(Pattern::ToPattern({0, 24, 25, -1}), 0x1000001u);
}

TEST(RoomCard, KnowsItsMarks)
{
    CardVO card;
    ASSERT_TRUE(ReadRecord(
        Table{{"uuid", "a"}, {"numbers", Value::ArrayOf(std::vector<int>{7, 0, 9})},
            {"free", List{Table{{"column", 2}, {"row", 2}}, Table{{"column", 0}, {"row", 4}}, Table{{"column", 9}, {"row", 9}}}}},
        card));
    card.Init(5, 5);
    EXPECT_THAT(Pattern::CellsOf(card.Marks), ElementsAre(12, 20));
    EXPECT_EQ(card.GetIndex(9), 2);
    EXPECT_EQ(card.GetIndex(8), -1);
    EXPECT_TRUE(card.SelectNumber(0));
    EXPECT_FALSE(card.SelectNumber(0)) << "a cell is marked once";
    EXPECT_FALSE(card.SelectNumber(25));
    EXPECT_EQ(card.SelectedBalls()[12] + card.SelectedBalls()[0] + card.SelectedBalls()[1], 2);
}

TEST(CountPattern, IsReachedWithItsLastMark)
{
    auto patterns = CountPatterns();
    EXPECT_THAT(Names({&patterns[0], &patterns[1], &patterns[2], &patterns[3], &patterns[4]}),
        ElementsAre("one_row_match_3", "one_row_match_4", "one_row", "double_row", "bingo"));
    EXPECT_THAT(Names(Reached(patterns, Card({0, 2, 4, 7}), 4)), ElementsAre("one_row_match_3"));
    EXPECT_THAT(Names(Reached(patterns, Card({0, 2, 4, 7}), 7)), ElementsAre());
    EXPECT_THAT(Names(Reached(patterns, Card({0, 1, 2, 3, 4, 7}), 4)), ElementsAre("one_row"));
    EXPECT_THAT(Names(Reached(patterns, Card({0, 1, 2, 3, 4, 10, 11, 12, 13, 14}), 4)), ElementsAre("double_row")) << "and not the row";
    EXPECT_THAT(Names(Reached(patterns, Card({0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14}), 4)), ElementsAre("bingo"));
    EXPECT_THAT(Reached(CountPatterns(0), Card({0, 2, 4}), 4), testing::IsEmpty()) << "nothing is left to be won";
}

TEST(CountPattern, ShowsWhatIsNearlyWon)
{
    auto patterns = CountPatterns();
    auto near = [&](int pattern, std::vector<int> marks) { return NearlyWon(patterns[std::size_t(pattern)], Card(std::move(marks))); };
    ASSERT_EQ(near(0, {5, 6}).size(), 1u);
    EXPECT_THAT(near(0, {5, 6})[0].cells, ElementsAre(5, 6, 7, 8, 9));
    EXPECT_THAT(near(2, {5, 6, 7}), testing::IsEmpty());
    ASSERT_EQ(near(3, {0, 1, 2, 3, 4, 5, 6, 7, 8}).size(), 1u);
    EXPECT_EQ(near(3, {0, 1, 2, 3, 4, 5, 6, 7, 8})[0].cells.size(), 10u);
    ASSERT_EQ(near(4, {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12}).size(), 1u);
    EXPECT_EQ(near(4, {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12})[0].marks, 2);
    EXPECT_THAT(near(4, {0, 1, 2}), testing::IsEmpty());
}

TEST(RoomPrice, LeavesFreeCardsOut)
{
    struct Case {
        double price;
        int cards, free;
        double due;
    };
    for (const Case& each :
        {Case{100, 5, 2, 60}, Case{100, 5, 5, 0}, Case{100, 5, 9, 0}, Case{100, 5, 0, 100}, Case{7, 1, 0, 7}, Case{10, 3, 1, 6}})
        EXPECT_EQ(ToPay(each.price, each.cards, each.free), each.due);
}

TEST(RoomPrice, PaysWholePrizesForDearCards)
{
    for (auto [value, price, prize] : {std::tuple(12.2f, 50000, 610000), {0.9f, 50000, 45000}, {1.23f, 100, 123}, {1.5f, 5, 7}})
        EXPECT_EQ(RewardOf(value, price), prize);
}

}
