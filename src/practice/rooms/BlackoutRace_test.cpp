#include "engine/App.h"
#include "practice/rooms/BlackoutRace.h"
#include "practice/rooms/LiveBingo.h"
#include <gtest/gtest.h>
#include <numeric>

TEST(BlackoutLevels, GiveBackWhatAllMachinesDo)
{
    practice::World world(ProjectData, "", 1);
    for (const auto& level : practice::ReadRoom<practice::BlackoutRules>(world, "blackout").levels) {
        double back = std::accumulate(level.awards.begin(), level.awards.end(), 0.0) / level.seats;
        EXPECT_GE(back, 0.92);
        EXPECT_LE(back, 0.945);
        EXPECT_EQ(level.awards.size(), level.seats == 5 ? 2u : 1u);
    }
}
