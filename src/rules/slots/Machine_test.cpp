#include "rules/slots/Machine.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Random.h"
#include "rules/slots/Lanterns.h"
#include <gmock/gmock.h>
#include <numeric>

namespace slots {
namespace {

using testing::ElementsAre;

const std::map<int, Machine>& Machines()
{
    static const auto machines = ReadMachines(Files(ProjectData, ""));
    return machines;
}

// Counted over strips and pays, with bonus games and without jackpots. Single lines count too, as the player may choose only some.
TEST(SlotMachines, GiveBackWhatTheHouseWants)
{
    ASSERT_FALSE(Machines().empty());
    for (const auto& [id, machine] : Machines()) {
        double back = machine.GivesBack(), comes = 0;
        for (const auto& share : machine.Shares()) {
            comes += share.chance;
            EXPECT_GT(share.chance, 0) << machine.name << ": nobody can win " << share.pay->name;
        }
        EXPECT_GE(back, 0.92) << machine.name;
        EXPECT_LE(back, 0.945) << machine.name;
        EXPECT_GE(comes * double(std::max(std::size_t(1), machine.lines.size())), 0.15) << machine.name << " wins too seldom";
        if (!machine.chosenLines) continue;
        for (const auto& line : {machine.lines.front(), machine.lines.back()}) { // the kinds of lines that there are
            Machine alone = machine;
            alone.lines = {line};
            auto shares = alone.Shares();
            double ofLine =
                std::accumulate(shares.begin(), shares.end(), 0.0, [](double sum, const auto& share) { return sum + share.back; });
            EXPECT_LE(ofLine, 0.95) << machine.name << ": playing only this line wins in the long run";
        }
    }
}

// Three arenas bring free spins and three bottles open a game, wherever they lie; two are nothing.
TEST(SlotMachines, ShowWhatHasOpenedSomething)
{
    EXPECT_EQ(Machines().at(92).Openers(std::vector{10, 2, 3, 4, 10, 0, 1, 1, 6, 7, 4, 5, 10, 9, 2}), 1u | 1u << 4 | 1u << 12);
    EXPECT_EQ(Machines().at(92).Openers(std::vector{10, 2, 3, 4, 10, 0, 1, 1, 6, 7, 4, 5, 8, 9, 2}), 0u);
    EXPECT_EQ(Machines().at(95).Openers(std::vector{11, 10, 10, 0, 11, 0, 1, 1, 6, 7, 4, 5, 11, 9, 2}), 1u | 1u << 4 | 1u << 12)
        << "the two saloons beside them are nothing";
}

// Free spins come from anywhere; a line makes only its last reel hold its breath.
TEST(SlotMachines, TellWhereAReelMayOpenAGame)
{
    struct Case {
        const char* what;
        int machine;
        std::vector<int> icons;
        std::string reels; // the reels that may bring the missing icon
    };
    const Case cases[] = {
        {"two arenas, and the third", 92, {10, 2, 3, 4, 5, 0, 10, 10, 6, 7, 4, 5, 8, 9, 2}, "2"},
        {"two arenas", 92, {10, 2, 3, 4, 5, 0, 10, 1, 6, 7, 4, 5, 8, 9, 2}, "234"},
        {"two cans on the middle line", 79, {1, 2, 3, 4, 5, 9, 1, 9, 2, 3, 4, 5, 6, 7, 8}, "4"},
        {"two cans on no line", 79, {9, 2, 3, 4, 5, 1, 1, 2, 2, 3, 9, 5, 6, 7, 8}, ""},
    };
    for (const Case& each : cases) {
        const Machine& machine = Machines().at(each.machine);
        std::string reels;
        for (int reel = 1; reel < machine.Reels(); ++reel)
            if (machine.MissesOne(each.icons, reel, machine.AllLines())) reels += std::to_string(reel);
        EXPECT_EQ(reels, each.reels) << each.what;
    }
}

TEST(SlotMachines, SharesAreWhatSpinsBring)
{
    const Machine& machine = Machines().at(83);
    std::vector<int> all(machine.lines.size());
    std::iota(all.begin(), all.end(), 1);
    Random random(3);
    double won = 0, expected = 0;
    const int Rounds = 200'000;
    for (int i = 0; i < Rounds; ++i)
        for (const LineWin& win : machine.Wins(machine.Spin(random), all)) won += machine.pays[std::size_t(win.pay)].prize;
    for (const auto& share : machine.Shares()) expected += share.chance * share.pay->prize;
    EXPECT_NEAR(won / Rounds / double(all.size()), expected, 0.02);
}

// Compares the computed shares with those of many rounds, for lanterns, a wild icon and wins in ways.
TEST(SlotMachines, WildsAndWaysGiveBackWhatIsComputed)
{
    Machine ways = Machines().at(77);
    ways.ways = true;
    ways.lines.clear();
    ways.parts.clear();
    ways.wilds = {8};
    std::erase_if(ways.pays, [](const Pay& pay) { return pay.icon == 8 && pay.length < 5; });
    ways.pricedLines = 25;
    const Machine& kingdom = Machines().at(77);
    const Lanterns& lanterns = *kingdom.Get<Lanterns>();
    std::vector<int> all(kingdom.lines.size());
    std::iota(all.begin(), all.end(), 1);

    Random random(11);
    double won = 0, expected = 0, spins = 0, lit = 0, dark = 0;
    const int Rounds = 300'000;
    for (int i = 0; i < Rounds; ++i) {
        auto icons = ways.Spin(random);
        for (const LineWin& win : ways.Wins(icons, {})) won += ways.Coins(win, 1) / 25;
        spins += ways.FreeSpinsIn(icons);
        if (i % 3) continue;
        CellSet wild = 0;
        for (int cell : lanterns.Send(kingdom, icons, random)) wild |= 1u << cell;
        ASSERT_TRUE(wild);
        for (const LineWin& win : kingdom.Wins(icons, all, wild)) lit += kingdom.Coins(win, 1);
        for (const LineWin& win : kingdom.Wins(icons, all)) dark += kingdom.Coins(win, 1);
    }
    for (const auto& share : ways.Shares()) expected += share.back;
    EXPECT_NEAR(won / Rounds / expected, 1, 0.05);
    EXPECT_NEAR(spins / Rounds / ways.FreeSpinsPerSpin(), 1, 0.05);
    double rounds = Rounds / 3 * 20.0, full = lanterns.full, goes = lanterns.rounds;
    double back = (full * dark + goes * lit) / rounds / (full + goes) / (1 - kingdom.FreeSpinsPerSpin());
    EXPECT_NEAR(back / kingdom.GivesBack(), 1, 0.05);
}

TEST(SlotMachines, WaysTakeOneCellOfEachReel)
{
    Machine machine = Machines().at(77);
    machine.ways = true;
    machine.wilds = {8};
    auto won = [&](std::vector<int> icons) {
        std::vector<std::tuple<int, int, int>> found; // icon, length, ways
        for (const LineWin& win : machine.Wins(icons, {}))
            found.emplace_back(machine.pays[std::size_t(win.pay)].icon, machine.pays[std::size_t(win.pay)].length, win.times);
        return found;
    };
    using Found = std::vector<std::tuple<int, int, int>>;
    EXPECT_EQ(won({3, 3, 3, 4, 5, 3, 2, 3, 4, 5, 6, 2, 9, 4, 5}), (Found{{3, 3, 4}}));
    EXPECT_EQ(won({8, 5, 5, 4, 2, 9, 6, 6, 4, 2, 9, 7, 7, 4, 3}), (Found{{7, 3, 1}, {6, 3, 1}, {5, 3, 1}}))
        << "a wild begins a way of each icon that follows";
    EXPECT_EQ(won({4, 3, 3, 3, 3, 4, 3, 3, 3, 3, 4, 3, 3, 3, 3}), Found{}) << "not from the first reel on";
    EXPECT_EQ(won(std::vector<int>(15, 7)), (Found{{7, 5, 243}}));
    EXPECT_EQ(won(std::vector<int>(15, 8)), (Found{{8, 5, 243}}));
}

TEST(SlotMachines, LinesShowTheirRunsAndPatterns)
{
    const Machine& witch = Machines().at(83);
    auto on = [&](std::vector<int> line) { // the middle row, which is line 1
        std::vector<int> icons(15, 10);
        for (std::size_t i = 0; i < 5; ++i) icons[5 + i] = line[i];
        for (std::size_t i = 0; i < 5; ++i) { // the other rows win nothing
            icons[i] = i % 2 ? 7 : 8;
            icons[10 + i] = i % 2 ? 6 : 5;
        }
        auto win = witch.WinOn(1, icons);
        return win ? win->cells >> 5 : 0;
    };
    EXPECT_EQ(on({1, 3, 3, 3, 4}), 0b01110u); // a run may begin anywhere
    EXPECT_EQ(on({3, 3, 1, 3, 3}), 0u);
    EXPECT_EQ(on({9, 1, 9, 1, 9}), 0b10101u); // those that open a game need not be neighbours
    EXPECT_EQ(on({3, 3, 3, 3, 3}), 0b11111u);

    const Machine& classic = Machines().at(76);
    auto prize = [&](std::vector<int> icons) {
        auto win = classic.WinOn(1, icons);
        return win ? classic.pays[std::size_t(win->pay)].prize : 0;
    };
    EXPECT_EQ(prize({7, 7, 7}), 2000);
    EXPECT_EQ(prize({1, 0, 0}), 2); // the blank is an icon of its own
    EXPECT_EQ(prize({1, 3, 0}), 0);
    EXPECT_THAT(witch.Column(std::vector<int>{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 0, 1, 2, 3}, 1), ElementsAre(1, 6, 0));
}

TEST(SlotMachines, TakePricesAndPrizesOfTheirServer)
{
    Machine arena = Machines().at(92);
    EXPECT_EQ(arena.PricedLines(0), 24);
    Value pattern = Table{{"id", 0}, {"pattern", "i7i7i7"}, {"value", 9}}, own = Table{{"id", 1}, {"pattern", "i2i2"}, {"value", 5}};
    arena.Take(Table{{"bet_rate", 5.0}, {"patterns", List{pattern, own}}});
    EXPECT_EQ(arena.PricedLines(0), 48);
    auto wins = arena.Wins(std::vector{7, 7, 7, 0, 0, 2, 2, 1, 1, 1, 3, 3, 3, 3, 3}, {});
    ASSERT_EQ(wins.size(), 2u) << "of these patterns alone";
    EXPECT_EQ(arena.Coins(wins[0], 100), 9 * 100 / 5);
    EXPECT_EQ(arena.Coins(wins[1], 100), 5 * 100 / 5);
    arena.Take(Table{{"bet_rate", 9.72}});
    EXPECT_EQ(arena.PricedLines(0), 25);
    EXPECT_EQ(arena.Coins(wins[0], 100), 92);
}

// With the icon of each reel, or only with those of the run.
TEST(SlotMachines, TakePaysAsEachServerWritesThem)
{
    auto take = [](int machine, const char* text) {
        Machine taken = Machines().at(machine);
        taken.Take(Table{{"patterns", List{Table{{"id", 1}, {"pattern", text}, {"value", 9999}}}}});
        return taken.pays.front();
    };
    for (const char* text : {"7i7i7i0i0", "7i7i7i-1i-1", "i7i7i7"}) {
        Pay pay = take(92, text);
        EXPECT_TRUE(pay.icon == 7 && pay.length == 3 && pay.icons.empty()) << text;
    }
    for (const char* text : {"0i0i0i-1i-1", "i0i0i0"}) {
        Pay pay = take(92, text);
        EXPECT_TRUE(pay.icon == 0 && pay.length == 3 && pay.icons.empty()) << text;
    }
    EXPECT_THAT(take(79, "0i3i3i3i0").icons, ElementsAre(0, 3, 3, 3, 0));
    EXPECT_THAT(take(76, "1i0i0").icons, ElementsAre(1, 0, 0)) << "the blank is an icon of its own";
}

// Its lines and pays have other numbers than ours, and it knows better what has won.
TEST(SlotMachines, SeeWhatTheServerNames)
{
    Machine kingdom = Machines().at(77);
    auto pay = [](int id, const char* text) { return Table{{"id", id}, {"pattern", text}, {"value", 5}}; };
    kingdom.Take(Table{{"line_position", List{List{0, 1, 2, 3, 4}, List{5, 6, 7, 8, 9}}},
        {"patterns", List{pay(40, "3i3i3i0i0"), pay(41, "0i0i4i4i4"), pay(42, "4i4i4i0i0")}}});
    const std::vector<int> icons{3, 3, 3, 1, 2, 3, 3, 4, 4, 4, 5, 6, 7, 5, 6};
    auto cells = [&](int line, int id) {
        auto wins = kingdom.WinsNamed(List{Table{{"line", line}, {"pattern_id", id}}}, icons);
        return wins.empty() ? 0 : wins.front().cells;
    };
    EXPECT_EQ(cells(1, 40), 0b111u);
    EXPECT_EQ(cells(2, 41), 0b11100u << 5);
    EXPECT_EQ(cells(2, 42), 0b111u << 5) << "it isn't there, but it was paid";
    EXPECT_EQ(cells(1, 7), 0b111u) << "without a pay that is known, what lies on the line";
    EXPECT_EQ(cells(3, 40), 0u);
}

TEST(BonusGames, BringWhatIsComputed)
{
    for (const auto& [id, machine] : Machines())
        for (const BonusGame& game : machine.bonuses) {
            Random random(7);
            double points = 0;
            const int Games = 40'000;
            for (int i = 0; i < Games; ++i) {
                auto drawn = game.Draw(random);
                points += double(drawn.points);
                ASSERT_EQ(game.Follow(drawn.steps).points, drawn.points) << game.name;
                if (game.kind == BonusGame::Kind::UntilZero)
                    ASSERT_TRUE(int(drawn.steps.size()) <= game.places && drawn.steps.back() == 0) << game.name;
            }
            EXPECT_NEAR(points / Games / game.ExpectedPoints(), 1, 0.03) << machine.name << ", " << game.name;
        }
}

}
}
