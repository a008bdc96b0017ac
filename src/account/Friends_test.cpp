#include "models/Friends.h"
#include "account/RegisterAccount.h"
#include "backend/FriendEvents.h"
#include "backend/TestBackend.h"
#include "core/RegisterCore.h"
#include "engine/Json.h"
#include "ui/RegisterUI.h"
#include <gmock/gmock.h>

using namespace events;
using testing::ElementsAre;
using Status = SocialInviteResponseEvent::eStatus;

namespace {

struct FriendsTest : testing::Test, Tracked {
    FriendsTest()
    {
        RegisterCore(app.types);
        RegisterUI(app.types);
        RegisterAccount(app.types);
        Use(eSocialEnvType::FacebookImpl, "9001");
        auto& bus = Events::Instance();
        bus.AddListener(*this, &FriendsTest::OnFriends);
        bus.AddListener(*this, &FriendsTest::OnGifts);
        bus.AddListener(*this, &FriendsTest::Hear<SocialInviteResponseEvent>);
        bus.AddListener(*this, &FriendsTest::Hear<SocialFriendInviteResponseEvent>);
        bus.AddListener(*this, &FriendsTest::Hear<SocialGiftInviteResponseEvent>);
        bus.AddListener(*this, &FriendsTest::Hear<SocialGiftCollectResponseEvent>);
    }
    SocialImpl& Use(eSocialEnvType method, const char* person)
    {
        LocalFile<std::string>(std::string("account_") + AccountNetwork(method)) = person;
        SocialEngine::Instance().server = std::make_shared<SocialImpl>(method);
        Storage::Instance().Init(*ReadJson(TestBackend::Login(R"("facebook": {"id": "9001"})")));
        return SocialImpl::Instance();
    }
    void OnFriends(const SocialFriendListResponseEvent& event)
    {
        names.clear();
        for (const Friend& each : event.friendList) names.push_back(each.FullName);
        ++answers;
    }
    void OnGifts(const SocialCheckUserGiftsEvent& event)
    {
        told = {Status::Ok, event.CoinsGotten, event.FriendAmountWhoSentGifts}, ++answers;
    }
    template<class E> void Hear(const E& event) { told = {event.Status, event.CoinsGotten, event.FriendAmountInvited}, ++answers; }
    void Await()
    {
        ASSERT_TRUE(app.StepUntil([&] { return std::exchange(answers, 0) > 0; }));
    }

    TestApp app;
    TestBackend backend;
    std::vector<std::string> names;
    struct Told {
        Status status;
        int coins, friends;
    } told{};
    int answers = 0;
};

TEST_F(FriendsTest, ListsWhoCanStillBeInvitedOrGivenSomething)
{
    backend.Answer("get_invite_excluded_ids",
        R"({"status": "ok", "0": {"id": "9101", "name": "Hugo Alves"}, "1": {"id": "9102", "name": ""}, "x": 5})");
    CallGetFriendInviteList();
    Await();
    EXPECT_THAT(names, ElementsAre("Isabel Moreno", "João Pereira", "Kate Wilson", "Lucas Freitas"));
    backend.Answer("request_user_ids", R"({"status": "ok", "users_sent": {"gift": [9002]}})");
    CallGetGiftSendList();
    Await();
    EXPECT_THAT(names, ElementsAre("Carmen Ruiz"));
}

TEST_F(FriendsTest, InvitesAndGivesWhenThePlayerConfirms)
{
    backend.Answer("create_invite",
        R"({"status": "ok", "time": 1, "update": {"score": {"coins": 5300}}, "coins_all_invite": 300, "apprved_list": [1, 2]})");
    CallInviteFriends({{"9101", "Hugo"}, {"9102", "Isabel"}});
    app.Step(0.5f);
    app.Tap("Cancel");
    Await();
    EXPECT_EQ(told.status, Status::Cancelled);
    app.Step(0.5f);
    CallInviteFriends({{"9101", "Hugo"}, {"9102", "Isabel"}});
    app.Step(0.5f);
    app.Tap("Confirm");
    Await();
    EXPECT_EQ(told.status, Status::Ok);
    EXPECT_EQ(told.coins, 300);
    EXPECT_EQ(told.friends, 2);
    EXPECT_EQ(Storage::Instance().Coins, 5300);
    EXPECT_EQ(backend.Next("create_invite").Json()["to"], "9101,9102");

    backend.Answer("create_request", R"({"status": "error"})");
    app.Step(0.5f);
    CallSendGifts({{"9002", "Bruno"}});
    app.Step(0.5f);
    app.Tap("Confirm");
    Await();
    EXPECT_EQ(told.status, Status::Cancelled);
}

TEST_F(FriendsTest, CollectsWhatFriendsSent)
{
    backend.Answer("list_requests",
        R"({"status": "ok", "items": [{"from": {"id": "1"}, "item": {"coins": 50}}, {"from": {"id": "1"}, "item": {"coins": 50}}, {"item": {"coins": 50}}]})");
    CallCheckIfUserGotGifts();
    Await();
    EXPECT_EQ(told.coins, 150);
    EXPECT_EQ(told.friends, 1);
    backend.Answer(
        "accept_request", R"({"status": "ok", "update": {"score": {"coins": 5150}}, "bonus_coins": 50, "accepted_requests": 3})");
    CallCollectAllGifts();
    Await();
    EXPECT_EQ(told.coins, 150);
    EXPECT_EQ(Storage::Instance().Coins, 5150);

    Use(eSocialEnvType::GoogleImpl, "7001");
    CallCollectAllGifts();
    Await();
    EXPECT_EQ(told.coins, 50) << "a games account is told the sum";
    backend.Answer("accept_request", R"({"status": "ok"})");
    CallCollectAllGifts();
    Await();
    EXPECT_EQ(told.status, Status::Error);
    EXPECT_EQ(Storage::Instance().Coins, 5150);
}

}
