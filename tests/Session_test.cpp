#include "EachFrame.h"
#include "app/RegisterFeatures.h"
#include "backend/FriendEvents.h"
#include "backend/SocialImpl.h"
#include "bonuses/DailyPopupController.h"
#include "bonuses/HourlyBonusController.h"
#include "bonuses/ScratchCard.h"
#include "bonuses/SecondDayBonus.h"
#include "bonuses/wheel/WheelOffer.h"
#include "core/LocalFile.h"
#include "core/events/Line.h"
#include "engine/Json.h"
#include "engine/TestApp.h"
#include "gameshell/LevelCalls.h"
#include "models/ContactInfo.h"
#include "models/Friends.h"
#include "models/PendingRounds.h"
#include "models/Survey.h"
#include "models/VIPClubVO.h"
#include "practice/PracticeServer.h"
#include "shop/PigBank.h"
#include <filesystem>
#include <gtest/gtest.h>

// The backend client and the practice server, without a picture: what a player collects, and what he is refused.
namespace {

using Result = Request::Result;

struct Session : testing::Test, Tracked {
    Session() { Start(); }
    ~Session() override
    {
        app.reset();
        server.reset();
        std::filesystem::remove_all(home);
    }

    void Start()
    {
        std::filesystem::create_directories(home + "/player");
        server = std::make_unique<PracticeServer>(PracticeServer::Settings{.folder = home + "/server"});
        App::Settings settings = TestApp::Headless();
        settings.home = home + "/player";
        app = std::make_unique<TestApp>(settings);
        RegisterFeatures(app->types);
        EachFrame::Do(*app, [this] {
            if (server) server->CatchUp();
        });
        SocialImpl::TheServer().url = server->Url();
    }
    void SignIn(eSocialEnvType method = eSocialEnvType::GuestImpl, const char* person = "")
    {
        if (*person) LocalFile<std::string>(std::string("account_") + AccountNetwork(method)) = person;
        SocialEngine::Instance().server = std::make_shared<SocialImpl>(method);
        Storage::Instance().Clean();
        SocialImpl::Instance().Login();
        ASSERT_TRUE(app->StepUntil([] { return bool(Storage::Instance().m_UserDataDictionary); }));
    }
    void Restart()
    {
        app.reset();
        server.reset();
        Start();
    }

    Result End(Request& request)
    {
        std::optional<Result> end;
        request.OnEnd(*this, [&](Result result) { end = result; });
        EXPECT_TRUE(app->StepUntil([&] { return end.has_value(); }));
        return end.value_or(Result::Failed);
    }
    // It pays now, and not a second time.
    void CollectsOnce(const char* what, const std::function<Request&()>& collect)
    {
        SCOPED_TRACE(what);
        double before = Coins();
        EXPECT_EQ(End(collect()), Result::Ok);
        EXPECT_GT(Coins(), before);
        before = Coins();
        EXPECT_EQ(End(collect()), Result::Refused);
        EXPECT_EQ(Coins(), before);
    }
    Value Script(const std::string& told) { return server->Script(told); }
    SocialImpl& Client() { return SocialImpl::Instance(); }
    double Coins() { return Storage::Instance().Coins; }
    std::string Code() // the code that he was sent last
    {
        std::string text;
        Client().callAPI("cmd.php", {}, {{"action", "mail"}}).OnReply(*this, [&](const Value& reply) {
            text = reply["mail"][0]["text"].Text();
        });
        EXPECT_TRUE(app->StepUntil([&] { return !text.empty(); }));
        return text.substr(text.find_first_of("0123456789"), 6);
    }

    std::string home = testing::TempDir() + "session-" + std::to_string(getpid());
    std::unique_ptr<PracticeServer> server;
    std::unique_ptr<TestApp> app;
};

TEST_F(Session, PaysEverythingOnceAndKeepsIt)
{
    SignIn();
    CollectsOnce("hourly bonus", [&]() -> Request& { return CallCollectHourly(); });
    CollectsOnce("daily bonus", [&]() -> Request& { return CallCollectDaily(); });
    EXPECT_EQ(End(CallLevelUp()), Result::Refused) << "not reached";
    Script(R"({"experience": 100000})");
    int level = Storage::Instance().Level;
    double before = Coins();
    EXPECT_EQ(End(CallLevelUp()), Result::Ok);
    EXPECT_EQ(Storage::Instance().Level, level + 1);
    EXPECT_GT(Coins(), before);

    Table answers{{"answers", R"([{"question_id": "1", "option_id": "1", "answer_text": ""}])"}};
    EXPECT_EQ(End(CallSubmitSurvey(answers)), Result::Ok);
    Storage::Instance().Coins += QuestionerReward(); // as its popup does
    EXPECT_EQ(End(CallSubmitSurvey(answers)), Result::Refused);
    EXPECT_EQ(End(CallCollectInfoBonus("email")), Result::Refused) << "nothing is proven";
    EXPECT_EQ(End(CallSubmitEmail("ana@mail.com")), Result::Ok);
    EXPECT_EQ(End(CallVerifyPersonalInfo("000000", "email")), Result::Refused);
    EXPECT_EQ(End(CallVerifyPersonalInfo(Code(), "email")), Result::Ok);
    CollectsOnce("e-mail", [&]() -> Request& { return CallCollectInfoBonus("email"); });

    before = Coins();
    Restart();
    SignIn();
    EXPECT_EQ(Coins(), before);
    EXPECT_EQ(Storage::Instance().Level, level + 1);
    EXPECT_TRUE(IsEmailVerified);
    for (auto* collect : {CallCollectHourly, CallWheelSpin}) {
        Storage::Instance().ServerTime = Client().GameVO.HourlyTime; // the server's clock was set back since
        EXPECT_EQ(End(collect()), Result::Refused) << "the hour isn't over";
        EXPECT_GT(Client().GameVO.TimeTillHourlyCollect(), 0);
    }
    Script(R"({"later": 3600})");
    EXPECT_EQ(End(CallCollectHourly()), Result::Ok);
}

// A backend that can't give an answer again is started anew just then. A refusal would mean that the bonus was asked for twice.
TEST_F(Session, SendsAPaymentOnceToServersOfOthers)
{
    PracticeServer::Settings settings{.folder = home + "/server", .speaksOtherwise = true};
    auto start = [&] {
        server.reset();
        server = std::make_unique<PracticeServer>(settings);
        settings.webPort = server->WebPort();
        SocialImpl::TheServer().url = server->Url();
    };
    start();
    SignIn();
    const std::string player = R"({"later": 0, "player": )" + Storage::Instance().UserID.Get() + "}";
    auto kept = [&] { return Script(player)["player"]["score"]["coins"].Number(); };
    Script(R"({"on": "collect_bonus", "do": "delay", "seconds": 5})");
    std::optional<Result> end;
    CallCollectHourly().OnEnd(*this, [&](Result result) { end = result; });
    ASSERT_TRUE(app->StepUntil([&] { return kept() > Coins(); }, 20));
    start();
    ASSERT_TRUE(app->StepUntil([&] { return end.has_value(); }));
    EXPECT_EQ(*end, Result::Failed);
    EXPECT_TRUE(app->StepUntil([&] { return Coins() == kept(); }, 60));
}

TEST_F(Session, EndsWhenTheAccountIsOpenedElsewhere)
{
    struct Ear : Tracked {
        Ear() { Events::Instance().AddListener(*this, &Ear::OnLost); }
        void OnLost(const events::ServerConnectionLostEvent& event) { heard = event.error; }
        std::string heard;
    } ear;
    SignIn();
    Value here = ReadLoginData("sid");
    SignIn(); // on another device
    WriteLoginData("sid", here);
    EXPECT_EQ(End(CallCollectHourly()), Result::Refused);
    EXPECT_EQ(ear.heard, "no session");
}

TEST_F(Session, HandsOutWhatWaits)
{
    SignIn(eSocialEnvType::FacebookImpl, "9003");
    ASSERT_EQ(PendingRoundVOs().size(), 2u);
    for (std::string id : {"901", "902"}) CollectsOnce(id.c_str(), [&]() -> Request& { return CallCollectPendingBonus(id); });

    Client().HasRoundPending = true;
    Script(R"({"login": {"claim_bonuses": [{"id": "7", "user_id": "0", "coins": 40, "game_id": 39, "type": 0, "is_credit": "N"}]}})");
    CallGetClaimBonuses();
    ASSERT_TRUE(app->StepUntil([&] { return PendingRoundVOs().size() == 1; }));
    Script(R"({"on": "get_claim_bonuses", "do": "delay", "seconds": 0.2})");
    AskForClaims();
    CollectsOnce("a prize that is asked for meanwhile", [&]() -> Request& { return CallCollectPendingBonus("7"); });
    ASSERT_TRUE(app->StepUntil([&] { return !Client().HasRoundPending; }));
    EXPECT_TRUE(PendingRoundVOs().empty());
    // The line is bad: what was asked before there was a prize is answered after the question about it has failed.
    Script(R"({"on": "get_claim_bonuses", "do": "delay", "seconds": 0.5})");
    AskForClaims();
    EXPECT_EQ(End(CallCollectPendingBonus("7")), Result::Refused); // it has arrived by now
    Script(R"({"login": {"claim_bonuses": [{"id": "8", "user_id": "0", "coins": 40, "game_id": 39, "type": 0, "is_credit": "N"}]}})");
    Script(R"({"on": "get_claim_bonuses", "do": "spoil"})");
    AskForClaims();
    EXPECT_TRUE(app->StepUntil([&] {
        app->http.Update(1000); // no time passes until there is an answer
        return PendingRoundVOs().size() == 1;
    }, 10));

    int level = Storage::Instance().LoyaltyLevel;
    EXPECT_EQ(End(CallSubmitPhone("+55 98765-4321")), Result::Ok);
    EXPECT_EQ(End(CallVerifyPersonalInfo(Code(), "telephone")), Result::Ok);
    EXPECT_EQ(End(CallCollectInfoBonus("telephone")), Result::Ok);
    EXPECT_EQ(Storage::Instance().LoyaltyLevel, level + 1);
    EXPECT_GT(Storage::Instance().LoyaltyBuffEndTime, Storage::Instance().ServerTime);
    EXPECT_EQ(End(CallCollectInfoBonus("telephone")), Result::Refused);
}

TEST_F(Session, GivesPresentsAndTurnsWheels)
{
    SignIn(eSocialEnvType::FacebookImpl, "9001");
    Script(R"({"contents": [{"id": "w", "type": "wheel_purchased", "products": [{"items": [{"coins": [100, 200]}]}]}], "login": {
        "free_pig_bank": {"is_free": true, "coins": 300}, "invites": [{"id": 1, "hash": "h", "reward": 50, "invitee_platform": "google"}], "second_day_free_spin_reward": 3,
        "vip_club": {"message": [{"id": "5", "is_collected": "0", "reward_items": [{"type": "coins", "data": 70}]}]}}})");
    SignIn(eSocialEnvType::FacebookImpl);
    CollectsOnce("a link's bonus", [&]() -> Request& { return CallCollectBonusLink("welcome-back"); });
    CollectsOnce("a piggy bank", [&]() -> Request& { return CallCollectNewUserPigbank(); });
    CollectsOnce("a friend's coming", [&]() -> Request& { return CallClaimInviteReward("h"); });
    CollectsOnce("a message's gift", [&]() -> Request& { return CallConfirmVIPMessage(5, true); });
    CollectsOnce("a bought wheel", [&]() -> Request& { return CallPurchasedWheelSpin(); });
    EXPECT_EQ(End(CallCollectSecondDayBonus()), Result::Ok);
    EXPECT_EQ(End(CallCollectSecondDayBonus()), Result::Refused);

    for (int hour = 0; hour < Client().GameVO.BonusCountMax; ++hour) {
        EXPECT_EQ(End(CallCollectHourly()), Result::Ok);
        Script(R"({"later": 3600})");
    }
    EXPECT_EQ(Client().GameVO.BonusCount, Client().GameVO.BonusCountMax);
    CollectsOnce("the free wheel", [&]() -> Request& { return CallWheelSpin(); });
    EXPECT_EQ(Client().GameVO.BonusCount, 0);
    double before = Coins();
    SignIn(eSocialEnvType::FacebookImpl);
    EXPECT_EQ(Coins(), before);
}

TEST_F(Session, BringsFriendsTogether)
{
    struct Gifts : Tracked {
        Gifts() { Events::Instance().AddListener(*this, &Gifts::OnCollected); }
        void OnCollected(const events::SocialGiftCollectResponseEvent& event) { coins = event.CoinsGotten; }
        int coins = -1;
    };
    SignIn(eSocialEnvType::FacebookImpl, "9002");
    SignIn(eSocialEnvType::FacebookImpl, "9001");
    CallSendGifts({{"9002", "Bruno Costa"}});
    ASSERT_TRUE(app->StepUntil([&] { return app->Shows("Confirm"); }));
    app->Step(0.5f);
    app->Tap("Confirm");
    app->Step(0.5f);
    SignIn(eSocialEnvType::FacebookImpl, "9002");
    double before = Coins();
    Gifts gifts;
    CallCollectAllGifts();
    ASSERT_TRUE(app->StepUntil([&] { return gifts.coins >= 0; }));
    EXPECT_GT(gifts.coins, 0);
    EXPECT_EQ(Coins(), before + gifts.coins);
}

TEST_F(Session, KeepsAGuestsCoinsInTheAccountHeChooses)
{
    SignIn();
    std::string id = Storage::Instance().UserID;
    double before = Coins();
    Client().LinkAccount(eSocialEnvType::FacebookImpl);
    ASSERT_TRUE(app->StepUntil([&] { return app->Shows("popup_accounts"); }));
    app->Step(0.5f);
    app->Tap("Ana Lima");
    ASSERT_TRUE(app->StepUntil([&] { return Client().GetUserVO().IsLinked(); }));
    EXPECT_GT(Coins(), before);
    before = Coins();
    SignIn(eSocialEnvType::FacebookImpl);
    EXPECT_EQ(Storage::Instance().UserID, id);
    EXPECT_EQ(Coins(), before);
}

TEST_F(Session, LetsAGuestPlayOnWhenHisGamesAccountIsLinkedLate)
{
    SignIn();
    Script(R"({"on": "link_account.php", "do": "spoil"})");
    Client().LinkAccount(eSocialEnvType::GoogleImpl);
    ASSERT_TRUE(app->StepUntil([&] { return app->Shows("popup_accounts"); }));
    app->Step(0.5f);
    app->Tap("Elena Torres");
    ASSERT_TRUE(app->StepUntil([&] { return Client().GetUserVO().IsLinked(); }));
    app->Step(1);
    EXPECT_EQ(Client().Method, eSocialEnvType::GuestImpl);
    EXPECT_TRUE(HasLoginData());
}

}
