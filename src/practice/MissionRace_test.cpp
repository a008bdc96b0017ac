#include "practice/MissionRace.h"
#include "practice/Rewards.h"
#include <gtest/gtest.h>

using practice::MissionRace;

// The player who plays more rounds than any rival wins the first prize, once. One round is too little for a prize, but its place is told.
TEST(MissionRace, PaysItsWinnerOnce)
{
    practice::World world(ProjectData, "", 1);
    world.now = 1'767'268'800;
    practice::Account player(1001, world.economy);
    player.SetLevel(20, world.economy);
    const double highest = world.economy.HighestBet(20);
    for (int rounds : {500, 1}) {
        const Value race = MissionRace(world, player).Tell()["mission_tournament"];
        const int game = race["game_ids"][0].Int();
        for (int i = 0; i < rounds; ++i) {
            MissionRace(world, player).Count({.game = game, .bet = highest});
            MissionRace(world, player).Count({.game = game, .bet = 1}); // too low a bet
        }
        EXPECT_EQ(MissionRace(world, player).Tell()["mission_tournament"]["ranking"][0]["coinsEarn"], rounds)
            << "the rivals have just begun";

        world.now = race["limit_time"].Number() + 8 * 3600; // races in which he doesn't play have no result
        MissionRace next(world, player);
        const Value result = next.Tell()["mission_tournament"]["reward"];
        EXPECT_EQ(result["rank"].Int() == 1, rounds > 1) << result["rank"].Int();
        const double before = player.Coins();
        ASSERT_TRUE(next.Collect(result["id"].Int()));
        EXPECT_EQ(player.Coins() > before, rounds > 1);
        EXPECT_FALSE(next.Collect(result["id"].Int()));
        EXPECT_FALSE(next.Tell()["mission_tournament"]["reward"]);
    }
}
