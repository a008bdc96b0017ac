#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Random.h"
#include "rules/bingo/Cards.h"
#include "rules/bingo/Odds.h"
#include <bit>
#include <cmath>
#include <gmock/gmock.h>
#include <set>

namespace bingo {
namespace {

// Extra balls and the jackpot apart.
TEST(Machines, PayBackWhatIsFair)
{
    auto machines = ReadMachines(Files(ProjectData, ""));
    ASSERT_TRUE(machines.contains(39) && machines.contains(42));
    for (const auto& [id, machine] : machines) {
        double back = OddsOf(machine).back + machine.ownShare;
        EXPECT_GT(back, 0.92) << machine.name << ": patterns and `ownShare`, see tools/odds";
        EXPECT_LT(back, 0.945) << machine.name << ": patterns and `ownShare`, see tools/odds";
    }
}

// The same as over all marks that thirty balls can make, one by one.
TEST(Machines, KnowWhatEachPatternGivesBack)
{
    auto choose = [](int from, int count) {
        return count < 0 || count > from ? 0 : std::exp(std::lgamma(from + 1) - std::lgamma(count + 1) - std::lgamma(from - count + 1));
    };
    for (const auto& [id, machine] : ReadMachines(Files(ProjectData, ""))) {
        int cells = machine.CellCount(), drum = int(Cards(machine, DealCards(machine, 1), 1).Drum().size());
        if (cells > 15) continue;
        Odds odds = OddsOf(machine);
        std::vector<double> back(odds.patterns.size());
        for (bingo::Cells marks = 0; marks >> cells == 0; ++marks)
            for (const Match& won : machine.patterns.Won(marks))
                back[std::size_t(won.pattern)] += machine.patterns[won.pattern].prize *
                    choose(drum - cells, machine.balls - std::popcount(marks)) / choose(drum, machine.balls);
        for (std::size_t i = 0; i < back.size(); ++i)
            EXPECT_NEAR(odds.patterns[i].back, back[i], 1e-6) << machine.name << " " << machine.patterns[int(i)].name;
    }
}

// Of a card with 25 cells nobody can try all marks.
TEST(Machines, KnowTheOddsOfLargeCards)
{
    Machine machine;
    ASSERT_TRUE(Machine::Read(
        *ReadJson(
            R"({"id": 1, "name": "a", "rows": [5, 5, 5, 5, 5], "numbers": 75, "balls": 40, "winRule": "AllThatAreNotOverlapping", "patterns": [
        {"name": "corners", "prize": 10, "cells": "#...# ..... ..... ..... #...#"}, {"name": "frame", "prize": 900, "cells": "##### #...# #...# #...# #####"}]})"),
        machine, {}));
    Odds odds = OddsOf(machine);
    auto together = [](int cells) {
        double chance = 1;
        for (int i = 0; i < cells; ++i) chance *= double(40 - i) / (75 - i);
        return chance;
    };
    EXPECT_NEAR(odds.patterns[1].chance, together(16), 1e-12);
    EXPECT_NEAR(odds.patterns[0].chance, together(4) - together(16), 1e-12) << "not beside the frame";
    EXPECT_NEAR(odds.back, 10 * (together(4) - together(16)) + 900 * together(16), 1e-9);
}

// Any rows win, and the cell in the middle needs no ball.
TEST(Machines, CountFullRowsAndFreeCells)
{
    Machine machine;
    ASSERT_TRUE(Machine::Read(
        *ReadJson(R"({"id": 1, "name": "a", "rows": [3, 3, 3], "free": "... .#. ...", "numbers": 30, "balls": 12, "patterns": [
        {"name": "two", "prize": 10, "rows": 2}, {"name": "three", "prize": 100, "rows": 3}]})"),
        machine, {}));
    EXPECT_EQ(machine.patterns[0].cells.size(), 3u);
    Cards cards(machine, DealCards(machine, 1), 1);
    EXPECT_EQ(cards.Marks(0), 1u << 4);
    for (int row : {0, 2})
        for (int cell = 0; cell < 3; ++cell) cards.Give(0, row * 3 + cell);
    ASSERT_EQ(cards.Won(0).size(), 1u);
    EXPECT_EQ(cards.Won(0)[0].cells, machine.Row(0) | machine.Row(2)) << "exactly the full ones";

    auto together = [](int cells) {
        double chance = 1;
        for (int i = 0; i < cells; ++i) chance *= double(12 - i) / (30 - i);
        return chance;
    };
    Odds odds = OddsOf(machine);
    EXPECT_NEAR(odds.patterns[1].chance, together(8), 1e-12);
    EXPECT_NEAR(odds.patterns[0].chance, 2 * together(5) + together(6) - 3 * together(8), 1e-12);
    EXPECT_NEAR(odds.wins, odds.patterns[0].chance + odds.patterns[1].chance, 1e-12) << "one row is nothing";
}

TEST(Machines, DealTheSameBoardTheSameNumbers)
{
    Machine machine;
    struct {
        int cards;
        std::vector<int> rows;
        int numbers;
    } cases[] = {{4, {5, 5, 5}, 90}, {20, {5, 5, 5}, 90}, {4, {5, 5, 5, 5, 5}, 75}, {2, {3, 3, 3}, 12}, {4, {1, 2, 3, 4, 5}, 90}};
    for (const auto& [cards, rows, numbers] : cases) {
        machine.cards = cards;
        machine.rows = rows;
        machine.numbers = numbers;
        auto dealt = DealCards(machine, 5);
        EXPECT_EQ(dealt, DealCards(machine, 5));
        EXPECT_NE(dealt, DealCards(machine, 6));
        auto size = std::size_t(machine.CellCount());
        ASSERT_EQ(dealt.size(), size * std::size_t(cards));
        for (auto card = dealt.begin(); card != dealt.end(); card += std::ptrdiff_t(size)) {
            std::set<int> distinct(card, card + std::ptrdiff_t(size));
            EXPECT_EQ(distinct.size(), size);
            EXPECT_TRUE(*distinct.begin() >= 1 && *distinct.rbegin() <= numbers);
        }
    }
}

// Numbers rise from left to right, and down where cells lie below each other.
TEST(Machines, CentreTheRowsOfACard)
{
    Machine machine;
    EXPECT_EQ(machine.PlaceOf(0), Vec2(-2, 1));
    EXPECT_EQ(machine.PlaceOf(7), Vec2(0, 0));
    machine.rows = {1, 2, 3, 4, 5};
    EXPECT_EQ(machine.CellCount(), 15);
    EXPECT_EQ(machine.PlaceOf(0), Vec2(0, 2));
    EXPECT_EQ(machine.PlaceOf(2), Vec2(0.5f, 1));
    EXPECT_EQ(machine.PlaceOf(14), Vec2(2, -2));
    auto dealt = DealCards(machine, 1);
    for (auto [left, right] : {std::pair{10, 6}, {6, 3}, {3, 11}, {0, 4}, {4, 12}, {13, 14}})
        EXPECT_LT(dealt[std::size_t(left)], dealt[std::size_t(right)]);
}

TEST(Machines, TellWhatTheNextBallBrings)
{
    for (const auto& [id, machine] : ReadMachines(Files(ProjectData, ""))) {
        Random random{7};
        int offers = 0;
        for (int round = 0; round < 200; ++round) {
            int board = machine.cardTable ? round % SFSBingoCardVO::Boards * 4 + 1 : round;
            Cards cards(machine, DealCards(machine, board), 1 + round % machine.cards);
            auto drum = cards.Drum();
            random.Shuffle(drum);
            for (int i = 0; i < machine.balls; ++i) cards.Mark(drum[std::size_t(i)]);
            auto left = std::span(drum).subspan(std::size_t(machine.balls));
            double gain = cards.NextBallGain(left), expected = 0;
            for (std::uint8_t ball : left) {
                Cards next = cards;
                next.Mark(ball);
                expected += double(next.Prize() - cards.Prize()) / double(left.size());
            }
            offers += gain > 0;
            if (gain > 0) EXPECT_NEAR(gain, expected, 1e-9) << machine.name << " " << round;
        }
        EXPECT_GT(offers, 10) << machine.name;
    }
}

TEST(Machines, RefuseWhatCantBePlayed)
{
    struct {
        const char* data;
        bool read;
        int patterns;
    } cases[] = {
        {R"({"id": 1, "name": "a", "patterns": [{"name": "x", "prize": 2, "cells": "##### ..... ....."}]})", true, 1},
        {R"({"id": 1, "name": "a", "patterns": [{"name": "x", "prize": 2, "cells": "#####"}, {"name": "y", "prize": 2, "cells": "..... ..... ....."}]})",
            true, 0},
        {R"({"id": 1, "name": "a", "rows": [40, 40], "patterns": []})", false, 0},
        {R"({"id": 1, "name": "a", "balls": 90, "extraBalls": 1, "patterns": []})", false, 0},
        {R"({"name": "a", "patterns": []})", false, 0},
        {R"([])", false, 0},
    };
    for (const auto& each : cases) {
        Machine machine;
        EXPECT_EQ(Machine::Read(*ReadJson(each.data), machine, {}), each.read) << each.data;
        EXPECT_EQ(machine.patterns.size(), each.patterns) << each.data;
    }
}

}
}
