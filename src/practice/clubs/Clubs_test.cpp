#include "engine/App.h"
#include "practice/World.h"
#include <gtest/gtest.h>

namespace practice {
namespace {

TEST(PracticeClubs, ThePlayersLuckBringsTheOtherMembersAGift)
{
    World world(ProjectData, "", 1);
    world.now = 1.8e9;
    Account &lucky = world.accounts.Create(), &friendly = world.accounts.Create(), &stranger = world.accounts.Create();
    Club& club = *world.clubs.All().front();
    for (const Account* player : {&lucky, &friendly}) world.clubs.Enter(club, world.clubs.Member(*player));

    world.clubs.Share(stranger, ClubMessage::WonJackpot);
    EXPECT_NE(club.messages.back().content_type, ClubMessage::WonJackpot);
    world.clubs.Share(lucky, ClubMessage::WonJackpot);
    const ClubMessage news = club.messages.back();
    EXPECT_EQ(news.content_type, ClubMessage::WonJackpot);
    EXPECT_EQ(world.clubs.Collect(lucky, news.id), 0);
    EXPECT_EQ(world.clubs.Collect(stranger, news.id), 0);
    const double before = friendly.Coins(), gift = world.clubs.Collect(friendly, news.id);
    EXPECT_GT(gift, 0);
    EXPECT_EQ(friendly.Coins(), before + gift);
    EXPECT_EQ(world.clubs.Collect(friendly, news.id), 0);
}

}
}
