#include "engine/App.h"
#include "engine/EnumNames.h"
#include "engine/Log.h"
#include "practice/rooms/PlayedRoom.h"
#include <array>
#include <gmock/gmock.h>

struct LiveRoom : testing::TestWithParam<int> {};

TEST_P(LiveRoom, GivesBackWhatAllMachinesDo)
{
    std::vector<std::string> reports; // its file has no word that nobody reads
    LogListener listener([&](std::string_view line, LogLevel) { reports.emplace_back(line); });
    practice::World world(ProjectData, "", 1);
    practice::PlayedRoom room(world, GetParam());
    EXPECT_THAT(reports, testing::IsEmpty());
    const auto& played = room.Play(300);
    EXPECT_GT(played.won / played.paid, 0.92);
    EXPECT_LT(played.won / played.paid, 0.99); // in Paris the house gets more back than a player does
    EXPECT_GT(played.wins / played.rounds, 4) << "somebody wins all the time";
}

INSTANTIATE_TEST_SUITE_P(Practice, LiveRoom, testing::Values(72, 73, 74));

// Players see which kind of round comes, and could play the best one only.
TEST(BingoHall, GivesBackAsMuchInEachKindOfRound)
{
    constexpr std::size_t Kinds = 4, Rounds = 600;
    practice::World world(ProjectData, "", 1);
    practice::PlayedRoom room(world, 72);
    std::vector<practice::LiveBingo::Tally> begins(1); // when each round has just begun
    while (begins.size() <= Rounds + 1) begins.push_back(room.Play(int(begins.size())));
    std::array<double, Kinds> paid{}, won{};
    for (std::size_t round = 1; round <= Rounds; ++round) {
        paid[round % Kinds] += begins[round].paid - begins[round - 1].paid;
        won[round % Kinds] += begins[round + 1].won - begins[round].won;
    }
    for (std::size_t kind = 0; kind < Kinds; ++kind) EXPECT_NEAR(won[kind] / paid[kind], 0.93, 0.06) << kind;
}

// Neither the quick nor those who buy what helps most at the right moment. So few rounds only show what is plainly too much.
TEST(ParisMarket, MakesNobodyRich)
{
    using enum rooms::ParisPowerupType;
    practice::World world(ProjectData, "", 1);
    const std::vector<std::vector<practice::TestVisitor::Purchase>> plans{
        {}, {{croissant, 1}}, {{sandwich, 1}, {croissant, 1}}, {{painting, 1}}, {{perfume}, {cheese}, {lafayette, 2}, {croissant, 1}}};
    for (const auto& wares : plans) {
        const auto balance = practice::PlayedRoom(world, 73).Visit({.thinks = 0.5, .wares = wares}, 200);
        EXPECT_LT(balance.won / balance.paid, 1.4) << (wares.empty() ? "nothing" : EnumName(wares.front().ware));
        EXPECT_GT(balance.won / balance.paid, 0.6) << (wares.empty() ? "nothing" : EnumName(wares.front().ware));
    }
}
