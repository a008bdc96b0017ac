#include "engine/App.h"
#include "practice/rooms/PlayedRoom.h"
#include <gtest/gtest.h>

struct LiveRoom : testing::TestWithParam<int> {};

TEST_P(LiveRoom, GivesBackWhatAllMachinesDo)
{
    practice::World world(ProjectData, "", 1);
    practice::PlayedRoom room(world, GetParam());
    const auto& played = room.Play(300);
    EXPECT_GT(played.won / played.paid, 0.92);
    EXPECT_LT(played.won / played.paid, 0.945);
    EXPECT_GT(played.wins / played.rounds, 4) << "somebody wins all the time";
}

INSTANTIATE_TEST_SUITE_P(Practice, LiveRoom, testing::Values(72, 73, 74));
