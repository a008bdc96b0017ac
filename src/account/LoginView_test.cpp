#include "account/LoginView.h"
#include "account/RegisterAccount.h"
#include "backend/TestBackend.h"
#include "core/AssetManager.h"
#include "core/RegisterCore.h"
#include "core/events/Downloads.h"
#include "engine/Links.h"
#include "ui/PopupManager.h"
#include "ui/RegisterUI.h"
#include <gmock/gmock.h>

namespace {

struct LoginViewTest : testing::Test {
    LoginViewTest()
    {
        RegisterCore(app.types);
        RegisterUI(app.types);
        RegisterAccount(app.types);
        AssetManager::Instance();
        SocialEngine::Instance().views = {{"Login", TemplateRef("views/Login"), {}}, {"Lobby", TemplateRef("ui/panel"), {}}};
        backend.Answer("mobile/status.htm", Status("1.0", false));
    }
    static std::string Status(const std::string& version, bool force)
    {
        return R"({"status": "ok", "maintenance": false, "facebook_scope": "", "platform": {"Android": {"app_url": "https://shop.example/game", "force_update": )" +
            std::string(force ? "true" : "false") + R"(, "app_version": ")" + version + "\"}}}";
    }
    void Open()
    {
        PopupManager::Instance().closeAll();
        SocialEngine::Instance().loadView("Login");
        app.Step();
    }
    bool Await(std::string_view name)
    {
        return app.StepUntil([&] { return app.Shows(name); }, 20);
    }

    TestApp app;
    TestBackend backend;
};

TEST_F(LoginViewTest, LeadsAGuestIntoTheLobbyAndNextTimeStraightThere)
{
    Open();
    ASSERT_TRUE(Await("Play"));
    EXPECT_FALSE(app.Shows("Loading"));
    app.Tap("Play");
    EXPECT_TRUE(app.Shows("Preloader"));
    ASSERT_TRUE(Await("Loading"));
    ASSERT_TRUE(Await("Lobby"));
    EXPECT_FALSE(app.Shows("Login"));

    Open();
    ASSERT_TRUE(app.StepUntil([&] {
        EXPECT_FALSE(app.Shows("Play"));
        return app.Shows("Lobby");
    }, 20));
    EXPECT_EQ(app.Reports(), std::vector<std::string>());
}

TEST_F(LoginViewTest, AlwaysOffersAWayOn)
{
    for (const char* reply : {TestBackend::Silence, TestBackend::Error, R"({"status": "closed"})"})
        backend.Once("mobile/status.htm", reply);
    Open();
    for (int refused = 0; refused < 3; ++refused) {
        ASSERT_TRUE(app.StepUntil([&] { return app.Shows("Lost_connection_dialog-LoginView"); }, 40));
        app.Press(Key::Escape);
        app.Step(1);
        EXPECT_TRUE(app.Shows("Lost_connection_dialog-LoginView"));
        app.Tap("Confirm");
        app.Step(0.5f);
    }
    ASSERT_TRUE(Await("Play"));

    backend.Once("guest_connect.php", R"({"status": "error"})");
    app.Tap("Play");
    app.Step(0.2f);
    ASSERT_TRUE(Await("Play")) << "refused";
    backend.Once("get_guest_token.php", TestBackend::Error);
    app.Tap("Play");
    ASSERT_TRUE(Await("popup_text_fail"));
    app.Step(0.5f);
    app.Tap("Confirm");
    app.Step(0.5f);
    app.Tap("Play");
    EXPECT_TRUE(Await("Lobby"));
}

TEST_F(LoginViewTest, SendsAnOldBuildToTheStore)
{
    struct Case {
        const char* wanted;
        bool force, old;
    };
    for (const Case& each : {Case{"1.0.1", true, true}, {"1.10", true, true}, {"2", true, true}, {"1", true, false},
             {"1.0.0.0", true, false}, {"0.9.9", true, false}, {"2", false, false}}) {
        backend.Answer("mobile/status.htm", Status(each.wanted, each.force));
        Open();
        ASSERT_TRUE(Await(each.old ? "Update_game_dialog-LoginView" : "Play")) << each.wanted;
    }
    backend.Answer("mobile/status.htm", Status("3", true));
    Open();
    ASSERT_TRUE(Await("Update_game_dialog-LoginView"));
    app.Step(0.5f);
    app.Tap("Confirm");
    app.Step(0.5f);
    EXPECT_EQ(OpenedLinks().back(), "https://shop.example/game");
    EXPECT_TRUE(app.Shows("Update_game_dialog-LoginView")) << "there is no other way on";
}

TEST_F(LoginViewTest, WaitsForAllThatTheLobbyNeeds)
{
    backend.Answer("guest_connect.php",
        TestBackend::Login(R"("mobile_data": {"asset_list": {"Android": {"assets": [{"referenceID": "a", "url": ")" + backend.Url() +
            R"(a", "onLoad": true}, {"referenceID": "b", "url": "x"}]}}})"));
    Open();
    ASSERT_TRUE(Await("Play"));
    app.Tap("Play");
    ASSERT_TRUE(Await("Loading"));
    auto* bar = app.scene.First<UIFloatLoading>();
    auto progress = [](const char* name, float value) { Events::Instance().Raise(events::AssetBundleLoadProgressEvent(name, value)); };
    bar->MoveFloat(0, 0);
    progress("unknown", 1);
    app.Step();
    float before = bar->Process();
    progress("game_asset", 0.6f);
    app.Step(0.1f);
    EXPECT_GT(bar->Process(), before);
    EXPECT_TRUE(Await("Lobby"));
}

TEST_F(LoginViewTest, LetsThePlayerChooseAnAccountOrThinkAgain)
{
    backend.Answer("facebook_connect.php", TestBackend::Login(R"("facebook": {"id": "9001", "name": "Ana Lima"})"));
    Open();
    ASSERT_TRUE(Await("Play"));
    app.Tap("FacebookImpl");
    ASSERT_TRUE(Await("popup_accounts"));
    app.Step(0.5f);
    app.Tap("popup_accounts/Close");
    app.Step(0.5f);
    ASSERT_TRUE(Await("Play")) << "he changed his mind";
    app.Tap("FacebookImpl");
    app.Step(0.5f);
    app.Tap("Ana Lima");
    EXPECT_EQ(backend.Next("facebook_connect.php")["access_token"], "facebook:9001");
    ASSERT_TRUE(Await("Lobby"));
    EXPECT_TRUE(SocialImpl::Instance().IsLoggedIn());
}

TEST_F(LoginViewTest, WritesToTheSupport)
{
    Open();
    app.Tap("Help");
    std::string mail = OpenedLinks().back();
    EXPECT_TRUE(mail.starts_with("mailto:support@quillmar.example?subject=Quillmar%20support-")) << mail;
    EXPECT_NE(mail.find("%0AVersion%3A1.0.0%0A"), mail.npos);
}

}
