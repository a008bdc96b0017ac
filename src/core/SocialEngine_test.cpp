#include "core/SocialEngine.h"
#include "core/AspectRatioHelper.h"
#include "core/Localization.h"
#include "core/RegisterCore.h"
#include "core/SoundManager.h"
#include "core/Storage.h"
#include "core/events/Session.h"
#include "core/events/Views.h"
#include "engine/ComponentTypes.h"
#include "engine/Drawing.h"
#include "engine/TestApp.h"
#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

// What stands above core, as the root object meets it.
struct Above : SocialEngine {
    bool popup = false;
    std::vector<std::string> told;

    bool HasPopup() const override { return popup; }
    void CloseAllPopups() override { told.push_back("close all"); }
    void ShowExitPopup() override { told.push_back("exit?"); }
    void ShowGameLoading(int gameID) override { told.push_back("loading " + std::to_string(gameID)); }
    void GameViewLoaded() override { told.push_back("loaded"); }
    void SetClubPage(const std::string& page) override { told.push_back("page " + page); }
    void BeforeViewGoes(Object& view) override { told.push_back("leaves " + view.Name()); }
};

struct Backend : ISocialServer {
    bool in = false;
    double away = -1;
    int frames = 0;
    void Login(const Value&) override { in = true; }
    bool IsLoggedIn() const override { return in; }
    void Update(float) override { ++frames; }
    void Resume(double seconds) override { away = seconds; }
};

struct SocialEngineTest : testing::Test {
    struct Shown {
        std::string now, before;
    };
    struct Ears : Tracked {
        std::vector<std::string> views;
        std::vector<int> back;
        void OnView(const events::UILoadViewEvent& event)
        {
            views.push_back((event.last_view.empty() ? "-" : event.last_view) + ">" + event.view);
        }
        void OnBack(const events::UIClickBackButtonEvent& event) { back.push_back(int(event.Action)); }
    };

    TestFolder folder;
    TestApp app{folder};
    Ears ears;
    Above* engine = nullptr;
    std::shared_ptr<Backend> backend = std::make_shared<Backend>();

    void SetUp() override
    {
        RegisterCore(app.types);
        app.types.Add<Above, SocialEngine>("Above");
        for (const char* file : {"stage/first", "views/Lobby", "views/Bingo", "views/club_system_2", "effect/effect_club_loading"})
            app.files.data.Write(std::string(file) + ".xml", "<object name=\"template\"/>");
        app.files.data.Write("games.json", R"([{"id": 42, "referenceID": "Bingo"}, {"id": 43, "referenceID": "Newer"}])");
        app.files.data.Write("scenes/list.xml", "<scenes><scene name=\"main\"/></scenes>");
        app.files.data.Write("scenes/main.xml", R"(<object name="Main"><Above games="games.json">
            <view name="Login" view="stage/first" prefab="Lobby"/><view name="Lobby" prefab="Lobby"/><view name="club_system_2" prefab="club_system_2"/></Above></object>)");
        Events::Instance().AddListener(ears, &Ears::OnView);
        Events::Instance().AddListener(ears, &Ears::OnBack);
        Begin();
    }
    void Begin()
    {
        app.scene.Load("main");
        app.Step();
        engine = static_cast<Above*>(&SocialEngine::Instance());
        engine->server = backend;
    }
};

TEST_F(SocialEngineTest, ShowsOneViewAtATime)
{
    engine->loadView("Login"); // the scene's own template comes at once
    Ref<Object> login = engine->currentView;
    ASSERT_TRUE(login);
    EXPECT_EQ(login->Name(), "Login");
    engine->loadView("Nothing");
    EXPECT_TRUE(login);
    engine->loadView("Lobby");
    engine->loadView("Bingo"); // dropped: another one is on its way
    app.Step(0.1f);
    EXPECT_FALSE(login);
    EXPECT_EQ(engine->getCurrentViewName(), "Lobby");
    EXPECT_THAT(ears.views, ElementsAre("->Login", "Login>Lobby"));
    EXPECT_THAT(engine->told, ElementsAre("loaded", "loaded", "leaves Login"));
}

TEST_F(SocialEngineTest, ShowsTheFirstViewInTheSameFrame)
{
    engine->loadView("Lobby");
    EXPECT_TRUE(app.Shows("Lobby")) << "the screen would be black";
}

TEST_F(SocialEngineTest, KnowsTheGamesThatItCanShow)
{
    EXPECT_TRUE(engine->IsViewExist("Newer"));
    EXPECT_FALSE(engine->IsViewPrefabExist("Newer")); // it needs a download
    EXPECT_TRUE(engine->IsViewPrefabExist("Bingo"));
    EXPECT_TRUE(engine->IsViewPrefabExist("Login"));
    EXPECT_FALSE(engine->IsViewPrefabExist("Nothing"));
    EXPECT_EQ(engine->FindView(42)->name, "Bingo");
    EXPECT_EQ(engine->FindView(7), nullptr);
}

TEST_F(SocialEngineTest, OpensGamesAndClubsBehindALoadingScreen)
{
    engine->LoadGameView("Bingo", 42);
    engine->LoadGameView("Bingo", 43); // a second tap
    engine->LoadClubView("ranking");
    EXPECT_THAT(engine->told, ElementsAre("close all", "loading 42"));
    EXPECT_THAT(Storage::Instance().GetRecentPlayedMachines(), ElementsAre(42));
    app.Step(0.3f);
    EXPECT_EQ(engine->getCurrentViewName(), "");
    app.Step(0.5f);
    EXPECT_EQ(engine->getCurrentViewName(), "Bingo");

    engine->told.clear();
    engine->LoadClubView("ranking");
    EXPECT_TRUE(app.Shows("effect_club_loading"));
    app.Step(1);
    EXPECT_EQ(engine->getCurrentViewName(), "club_system_2");
    EXPECT_THAT(engine->told, ElementsAre("close all", "page ranking", "loaded", "leaves Bingo"));
}

TEST_F(SocialEngineTest, TheBackKeyClosesPopupsLeavesGamesAndAsksInTheLobby)
{
    engine->loadView("Lobby");
    app.Step(0.1f);
    engine->told.clear();
    engine->popup = true;
    app.Press(Key::Escape);
    engine->popup = false;
    app.Press(Key::Escape);
    EXPECT_THAT(engine->told, ElementsAre("exit?"));
    engine->loadView("Login");
    app.Press(Key::Escape);
    EXPECT_THAT(ears.back, ElementsAre(0, 1));
}

TEST_F(SocialEngineTest, BeginsAnewAfterALongPauseAndAfterLogout)
{
    struct {
        bool in;
        double away;
        bool anew;
    } cases[] = {{true, 299.9, false}, {false, 9000, false}, {true, 300, true}};
    for (auto& each : cases) {
        Ref<SocialEngine> before = engine;
        backend->in = each.in;
        app.Pause();
        app.Resume(each.away);
        app.Step();
        EXPECT_EQ(backend->away, each.away);
        EXPECT_EQ(!before, each.anew) << each.away;
    }
    Begin();
    engine->loadView("Login");
    Ref<SocialEngine> before = engine;
    Events::Instance().Raise(events::ServerLogoutEvent());
    EXPECT_TRUE(before); // until the end of the frame
    app.Step();
    EXPECT_FALSE(before);
    EXPECT_EQ(SocialEngine::Instance().getCurrentViewName(), "");
}

TEST_F(SocialEngineTest, CallsBackInRealTime)
{
    std::string called;
    app.clock.SetTimeScale(0);
    engine->RunLater([&] { called += "later "; });
    engine->RunLater(0, [&] { called += "now "; });
    EXPECT_EQ(called, "now ");
    app.Step(0.15f);
    EXPECT_EQ(called, "now ");
    app.Step(0.1f);
    EXPECT_EQ(called, "now later ");
    engine->RunLater([&] { called += "never "; });
    Begin();
    app.Step(1);
    EXPECT_EQ(called, "now later ");
}

TEST_F(SocialEngineTest, AppliesThePlayersSettings)
{
    auto& storage = Storage::Instance();
    storage.SFXVolume = 0;
    storage.MusicVolume = 0;
    storage.Language = int(eLocalizationLanguages::Spanish);
    engine->ApplySettings();
    EXPECT_FALSE(SoundManager::Instance().SFXEnabled());
    EXPECT_FALSE(SoundManager::Instance().m_MusicEnabled);
    EXPECT_EQ(Localization::Instance().CurrentLanguage(), eLocalizationLanguages::Spanish);
}

TEST(AspectRatioHelper, LeavesBarsBesideWhatTheGameIsDrawnFor)
{
    struct {
        int width, height;
        float safe;
        Rect expected;
    } cases[] = {
        {2400, 1080, 1, {0, 0, 1, 1}},
        {2400, 1080, 0.95f, {0.025f, 0, 0.95f, 1}},
        {2800, 1080, 1, {0.05f, 0, 0.9f, 1}},
        {1024, 1024, 1, {0, 0.125f, 1, 0.75f}},
    };
    for (auto& each : cases) {
        auto settings = TestApp::Headless();
        settings.width = each.width;
        settings.height = each.height;
        TestApp app(settings);
        app.scene.SetSafeArea({(1 - each.safe) / 2, 0, each.safe, 1});
        app.scene.Root().AddChild("Camera").Add<AspectRatioHelper>();
        Rect seen = app.scene.Viewport();
        app.drawing.SetScreenSize(1600, 900); // a window is drawn larger
        app.Step();
        EXPECT_EQ(app.scene.Viewport().height, 1);
        for (auto side : {&Rect::x, &Rect::y, &Rect::width, &Rect::height})
            EXPECT_NEAR(seen.*side, each.expected.*side, 1e-4) << each.width;
    }
}

}
