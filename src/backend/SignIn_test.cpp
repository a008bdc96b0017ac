#include "backend/AnalyticsManager.h"
#include "backend/DeepLinkManager.h"
#include "backend/LoginSteps.h"
#include "backend/SignInEvents.h"
#include "backend/TestBackend.h"
#include "core/events/Line.h"
#include "core/events/Rounds.h"
#include "core/events/Session.h"
#include "core/events/Views.h"
#include "engine/Files.h"
#include "engine/Http.h"
#include "engine/Json.h"
#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

// An account whose player answers at once.
struct ReadyAccount : AccountClient {
    bool IsSignedIn() const override { return signedIn; }
    void SignIn(Done done) override
    {
        signedIn = answer.Ok();
        done(answer);
    }
    void SignOut() override { signedIn = false; }
    Answer answer{{"77", "Ana Lima", "", "token-7", "code-7"}, "", false};
    bool signedIn = false;
};

struct SignInTest : testing::Test, Tracked {
    SignInTest()
    {
        Listen<events::SocialNetworkInitCompleteEvent>();
        Listen<events::SocialLogingInEvent>();
        Listen<events::SocialLoginEvent>();
        Listen<events::SocialLoginFailEvent>();
        Listen<events::SocialUserBlockedEvent>();
        Listen<events::ServerStartLogoutEvent>();
        Listen<events::ServerLogoutEvent>();
        Listen<events::ServerConnectionLostEvent>();
    }
    template<class E> void Listen() { Events::Instance().AddListener(*this, &SignInTest::Hear<E>); }
    template<class E> void Hear(const E&)
    {
        std::string name = testing::internal::GetTypeName<E>();
        heard.push_back(name.substr(name.rfind(':') + 1));
    }
    std::vector<std::string> Heard() { return std::exchange(heard, {}); }

    SocialImpl& Use(eSocialEnvType method)
    {
        SocialEngine::Instance().server = std::make_shared<SocialImpl>(method);
        return SocialImpl::Instance();
    }
    void Await(const std::string& event)
    {
        ASSERT_TRUE(app.StepUntil([&] { return !heard.empty() && heard.back() == event; })) << event;
    }

    TestApp app;
    TestBackend backend;
    std::vector<std::string> heard;
};

TEST_F(SignInTest, AGuestGetsAnAccountOnceAndComesBackToIt)
{
    DeepLinkManager::Instance().Bonus_id = "b 1";
    Use(eSocialEnvType::GuestImpl).Init();
    Await("SocialLoginEvent");
    EXPECT_THAT(Heard(), ElementsAre("SocialLogingInEvent", "SocialLoginEvent"));
    EXPECT_NE(backend.Next("get_guest_token.php")["device_id"], "");
    auto connect = backend.Next("guest_connect.php");
    EXPECT_EQ(connect.form["token"], "token-1");
    EXPECT_EQ(connect.query["bonus_id"], "b 1");
    EXPECT_EQ(connect.query["locale"], "en_US");
    EXPECT_EQ(SocialImpl::Instance().GetUserVO().Level, 3);

    SocialImpl& again = Use(Storage::Instance().PrefferedLoginMethod);
    again.Init();
    EXPECT_THAT(Heard(), ElementsAre("SocialNetworkInitCompleteEvent"));
    again.Login();
    Await("SocialLoginEvent");
    EXPECT_FALSE(backend.HasCalled("get_guest_token.php"));
    backend.Next("guest_connect.php");
    again.callAPI("x");
    EXPECT_EQ(backend.Next("x").query["token"], "token-1");
}

TEST_F(SignInTest, EachAccountProvesItselfInItsOwnWay)
{
    struct Case {
        eSocialEnvType method;
        const char* page;
        std::vector<std::pair<const char*, const char*>> sent;
    };
    const Case cases[] = {
        {eSocialEnvType::FacebookImpl, "facebook_connect.php", {{"access_token", "token-7"}, {"network", "facebook"}}},
        {eSocialEnvType::GoogleImpl, "google_connect.php", {{"auth_code", "code-7"}, {"network", "google"}}},
        {eSocialEnvType::AppleImpl, "appleid_connect.php",
            {{"apple_id", "77"}, {"identityToken", "token-7"}, {"fullName", "Ana Lima"}, {"network", "apple"}}},
    };
    for (const Case& each : cases) {
        auto account = std::make_shared<ReadyAccount>();
        AccountClient::All()[each.method] = account;
        backend.Answer(each.page,
            TestBackend::Login(R"("facebook": {"name": "Ana Lima"}, "google": {"name": "Ana Lima"}, "apple": {"name": "Ana Lima"})"));
        SocialImpl& session = Use(each.method);

        account->answer.cancelled = true;
        session.Login();
        EXPECT_THAT(Heard(), ElementsAre("SocialLoginFailEvent"));
        account->answer.cancelled = false;
        session.Login();
        Await("SocialLoginEvent");
        Heard();
        auto call = backend.Next(each.page);
        for (const auto& [key, value] : each.sent) EXPECT_EQ(call[key], value) << key;
        EXPECT_EQ(session.GetUserVO().UserPersonalName(), "Ana Lima");
        EXPECT_TRUE(session.IsLoggedIn());
        EXPECT_EQ(Storage::Instance().PrefferedLoginMethod, each.method);
    }
}

TEST_F(SignInTest, AGamesAccountHasItsPictureWhereTheBackendSays)
{
    struct Account : ReadyAccount {
        void GetPicture(const std::string&, std::function<void(const Sprite&)> done) override { done({}); }
    };
    app.scene.SetReference({40, 30});
    app.Picture(app.files.player.PathOf("ana.png"), 40, 30);
    AccountClient::All()[eSocialEnvType::GoogleImpl] = std::make_shared<Account>();
    std::vector<float> heights;
    auto look = [&](const char* file) {
        backend.Answer("google_connect.php", TestBackend::Login(R"("google": {"pic": ")" + UrlEncoded(backend.Url() + file) + R"("})"));
        Use(eSocialEnvType::GoogleImpl).Login();
        Await("SocialLoginEvent");
        Heard();
        std::size_t before = heights.size();
        SocialImpl::Instance().GetUserPicture("me", [&](const Sprite& picture) { heights.push_back(picture ? picture.Size().y : 0); });
        EXPECT_TRUE(app.StepUntil([&] { return heights.size() > before; }));
    };
    backend.Answer("ana.png", *app.files.player.Read("ana.png"));
    look("ana.png");
    EXPECT_EQ(backend.Next("ana.png").query["sz"], "100");
    look("nothing.png");
    EXPECT_THAT(heights, ElementsAre(30, 0)) << "then the device is asked";
}

TEST_F(SignInTest, RefusesWhatNoSessionCanBeBuiltOf)
{
    const std::string refusal = R"({"status": "error"})", odd = TestBackend::Login(R"("time": "soon")"),
                      noGames = TestBackend::Login(R"("mobile_data": null)");
    for (const std::string& reply : {refusal, std::string("{}"), std::string(R"({"status": "ok"})"), odd, noGames}) {
        Storage::Instance().GuestAccessToken = "old";
        backend.Answer("guest_connect.php", reply);
        SocialImpl& session = Use(eSocialEnvType::GuestImpl);
        session.Login();
        Await("SocialLoginFailEvent");
        EXPECT_THAT(Heard(), ElementsAre("SocialLoginFailEvent")) << reply;
        EXPECT_EQ(session.IsLoggedIn(), reply != refusal) << "only a clear refusal makes the device forget him: " << reply;
        EXPECT_FALSE(Storage::Instance().m_UserDataDictionary);
    }
    for (const std::string& reply : {TestBackend::Login(R"("is_block": "true")"), std::string(R"({"status": "ok", "is_block": true})")}) {
        Storage::Instance().GuestAccessToken = "";
        backend.Answer("guest_connect.php", reply);
        Use(eSocialEnvType::GuestImpl).Login();
        Await("SocialUserBlockedEvent");
        EXPECT_THAT(Heard(), ElementsAre("SocialLogingInEvent", "SocialLoginFailEvent", "SocialUserBlockedEvent"));
    }
}

TEST_F(SignInTest, TriesABrokenLineAgainAtOnceThenSaysSo)
{
    Storage::Instance().GuestAccessToken = "token";
    for (const char* broken : {TestBackend::Error, "", "<html>Welcome to our hotel</html>", "[]"})
        backend.Once("guest_connect.php", broken);
    Use(eSocialEnvType::GuestImpl).Login();
    Await("SocialLoginEvent");
    Heard();

    SocialImpl::TheServer().url = "http://127.0.0.1:1/";
    Use(eSocialEnvType::GuestImpl).Login();
    Await("ServerConnectionLostEvent");
    EXPECT_EQ(Storage::Instance().GuestAccessToken, "token");
}

TEST_F(SignInTest, BuildsInOrderAndLeavesOutWhatFails)
{
    std::string built;
    auto& steps = LoginSteps::Instance();
    steps.Set("missions", [&](SocialImpl&, const Value& login) { built += "missions " + login["user"]["id"].Text() + " "; });
    steps.Set("vip club", [&](SocialImpl&, const Value&) {
        built += "vip ";
        throw std::runtime_error("no club today");
    });
    steps.Set("clubs", [&](SocialImpl&, const Value&) { built += heard.back() + " clubs"; });
    backend.SignIn(R"("external_contents": {"list": 5})");
    EXPECT_EQ(built, "vip missions 1001 SocialLoginEvent clubs");
}

TEST_F(SignInTest, TheFirstStepsOfANewPlayerAreReportedOnce)
{
    backend.SignIn(R"("is_new": true)");
    std::map<std::string, std::string> games;
    for (int game : {39, 42}) {
        SocialImpl::Instance().MachineID = game;
        Events::Instance().Raise(events::UIEnterGame(game));
        Events::Instance().Raise(events::ServerSpinEvent());
    }
    for (int i = 0; i < 2; ++i) {
        auto call = backend.Next("save_action_log");
        games[call["type"]] = call["game_id"];
    }
    EXPECT_THAT(games, ElementsAre(testing::Pair("click_enter_room", "39"), testing::Pair("click_first_spin", "39")));
    EXPECT_FALSE(backend.HasCalled("save_action_log"));
}

TEST_F(SignInTest, TellsWhoseLinkBroughtThePlayerUntilItIsHeard)
{
    constexpr const char* Page = "mobile_user_install_update.php";
    DeepLinkManager::Instance().Open("https://quillmar.example/app?id=1&referrer=ana%20lima&lobby=slot");
    EXPECT_EQ(DeepLinkManager::Instance().LobbyDestination, "slot");
    auto hear = [&] { // all answers
        while (app.http.Running()) app.http.Update(1);
        app.Step();
    };
    for (const char* reply : {R"({"status": "ok"})", R"({"status": "success"})"}) {
        backend.Answer(Page, reply);
        backend.SignIn();
        auto told = backend.Next(Page);
        EXPECT_EQ(told.query["referrer"] + " " + told.query["type"], "ana lima install");
        hear();
    }
    backend.SignIn();
    hear();
    EXPECT_FALSE(backend.HasCalled(Page));
}

TEST_F(SignInTest, KnowsSinceWhenTheGameIsInstalled)
{
    EXPECT_EQ(DayCountSinceInstall(), 0);
    app.clock.SetDate(app.clock.Date() + 3.5 * 86400);
    EXPECT_EQ(DayCountSinceInstall(), 3);
    EXPECT_TRUE(IsNewInstall());
    EXPECT_FALSE(IsNewInstall());
}

TEST_F(SignInTest, ForgetsAnAccountBeforeTheBackendHasAnswered)
{
    auto account = std::make_shared<ReadyAccount>();
    AccountClient::All()[eSocialEnvType::FacebookImpl] = account;
    backend.Answer("facebook_connect.php", TestBackend::Login(R"("facebook": {"name": "Ana Lima"})"));
    Use(eSocialEnvType::FacebookImpl).Login();
    Await("SocialLoginEvent");
    ASSERT_TRUE(account->IsSignedIn());
    SocialImpl::Instance().Logout();
    EXPECT_FALSE(account->IsSignedIn()) << "the program may be killed now";
    EXPECT_EQ(backend.Next("logout").query["access_token"], "token-7");
}

TEST_F(SignInTest, LeavesEvenWhenTheBackendDoesNotHear)
{
    for (const char* reply : {R"({"status": "ok"})", TestBackend::Error, TestBackend::Silence}) {
        backend.SignIn();
        Heard();
        backend.Answer("logout", reply);
        SocialImpl::Instance().Logout();
        while (heard.back() != "ServerLogoutEvent") app.App::Step(0.5f);
        app.Step();
        EXPECT_THAT(Heard(), ElementsAre("ServerStartLogoutEvent", "ServerLogoutEvent")) << reply;
        EXPECT_FALSE(Storage::Instance().m_UserDataDictionary);
        EXPECT_EQ(Storage::Instance().PrefferedLoginMethod, eSocialEnvType::Default);
        EXPECT_EQ(Storage::Instance().GuestAccessToken, "token-1") << "the guest may come back";
    }
}

TEST_F(SignInTest, WhoDeletesHisAccountIsSignedOut)
{
    backend.SignIn();
    backend.Answer("delete_user", R"({"status": "ok"})");
    SocialImpl::Instance().CallDeleteUser();
    Await("ServerLogoutEvent");
    EXPECT_FALSE(Storage::Instance().m_UserDataDictionary);
    EXPECT_EQ(Storage::Instance().GuestAccessToken, "");
}

}
