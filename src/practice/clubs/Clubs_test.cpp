#include "engine/App.h"
#include "practice/World.h"
#include <algorithm>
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

TEST(PracticeClubs, ASeasonsRewardWaitsWhileTheOthersTalk)
{
    World world(ProjectData, "", 1);
    world.now = 1.8e9;
    Account& player = world.accounts.Create();
    Club& club = *world.clubs.All().front();
    const std::string talker = club.members.front().user_id;
    world.clubs.Enter(club, world.clubs.Member(player));
    world.clubs.EndSeason();
    auto reward = std::ranges::find(club.messages, int(ClubMessage::SeasonEnded), &ClubMessage::content_type);
    ASSERT_NE(reward, club.messages.end());
    const std::int64_t id = reward->id;
    auto talk = [&] {
        for (int i = 0; i < 500; ++i) world.clubs.Post(club, ClubMessage::Normal, *club.Find(talker));
    };
    talk();
    EXPECT_GT(world.clubs.Collect(player, id), 0);
    talk();
    EXPECT_EQ(std::ranges::count(club.messages, id, &ClubMessage::id), 0) << "once it is paid it makes room like any other";
}

TEST(PracticeClubs, NoMemberOutweighsTheOthers)
{
    World world(ProjectData, "", 1);
    Club& club = *world.clubs.All().front();
    auto donated = [&](int level) {
        Account& player = world.accounts.Create();
        player.SetLevel(level, world.economy);
        player.AddCoins(1e9);
        ClubMember& member = world.clubs.Enter(club, world.clubs.Member(player));
        const double before = player.Coins();
        const std::int64_t reached = club.donation;
        EXPECT_EQ(world.clubs.Donate(club, member, world.clubs.Rules().donationsADay), "");
        EXPECT_EQ(before - player.Coins(), double(club.donation - reached));
        EXPECT_EQ(world.clubs.Collect(player, club.messages.back().id), 0) << "the thanks are for the others";
        return club.donation - reached;
    };
    const auto low = donated(10), high = donated(200);
    EXPECT_GT(high, low);
    EXPECT_LT(high, 5 * low);
}

}
}
