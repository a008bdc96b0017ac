#include "engine/App.h"
#include "practice/rooms/PlayedRoom.h"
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

// Skill pays, but neither does it print coins, nor is a beginner without a chance.
TEST(Blackout, FollowsItsPlayers)
{
    practice::World world(ProjectData, "", 1);
    practice::PlayedRace race(world);
    auto back = [&](const practice::BlackoutRules::Skill& skill) {
        constexpr int First = 15, Races = 400;
        auto player = world.accounts.Find(world.accounts.Create().Id());
        double won = 0;
        for (int i = -First; i < Races; ++i) {
            double prize = race.Play(player, skill, 0);
            if (i >= 0) won += prize;
        }
        return won / Races;
    };
    double good = back({0.9, 1.8, 0.98}), beginner = back({1.5, 4, 0.75});
    EXPECT_LT(good, 1.05);
    EXPECT_GT(beginner, 0.75);
    EXPECT_GT(good, beginner);
}
