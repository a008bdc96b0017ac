#include "engine/App.h"
#include "engine/Log.h"
#include "practice/rooms/PlayedRoom.h"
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
    EXPECT_LT(played.won / played.paid, 0.945);
    EXPECT_GT(played.wins / played.rounds, 4) << "somebody wins all the time";
}

INSTANTIATE_TEST_SUITE_P(Practice, LiveRoom, testing::Values(72, 73, 74));
