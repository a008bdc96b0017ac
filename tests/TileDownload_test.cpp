#include "app/RegisterFeatures.h"
#include "backend/SocialImpl.h"
#include "core/AssetBundleManager.h"
#include "core/AssetManager.h"
#include "core/SocialEngine.h"
#include "engine/Object.h"
#include "engine/TestApp.h"
#include "gameshell/UnlockNewGameView.h"
#include "lobby/LobbyMachineDownloader.h"
#include "models/LobbyModel.h"
#include "practice/PracticeServer.h"
#include "ui/PopupManager.h"
#include <algorithm>
#include <chrono>
#include <filesystem>
#include <gtest/gtest.h>
#include <optional>
#include <thread>
#include <unistd.h>

namespace {

namespace fs = std::filesystem;

struct TileDownload : testing::Test {
    PracticeServer practice;
    std::optional<TestApp> app;

    void Begin(const App::Settings& settings)
    {
        app.emplace(settings);
        RegisterFeatures(app->types);
        SocialImpl::TheServer().url = practice.Url();
        app->scene.Load("main");
        app->Step();
        ASSERT_TRUE(Await([&] { return app->Shows("Play"); }));
    }

    // Signs in, and comes to the lobby.
    void Open(const App::Settings& settings = TestApp::Headless())
    {
        Begin(settings);
        app->Tap("Play");
        ASSERT_TRUE(Await([] { return AssetManager::Instance().IsReady(); }));
        PopupManager::Instance().closeAll();
    }

    bool Await(const std::function<bool()>& condition) // the server has its own time
    {
        return app->StepUntil([&] {
            if (condition()) return true;
            std::this_thread::sleep_for(std::chrono::microseconds(200));
            return false;
        }, 1000);
    }
};

// The game's data, without some files and folders.
struct SmallData {
    explicit SmallData(const std::vector<std::string>& without)
    {
        fs::create_directories(path);
        Link(without, "");
    }
    ~SmallData() { fs::remove_all(path); }

    const fs::path path = fs::temp_directory_path() / ("small_data_" + std::to_string(getpid()));

private:
    void Link(const std::vector<std::string>& without, const std::string& folder)
    {
        for (const auto& entry : fs::directory_iterator(ProjectData + ("/" + folder))) {
            std::string name = folder + entry.path().filename().string();
            if (std::ranges::count(without, name)) continue;
            bool whole = std::ranges::none_of(without, [&](const std::string& each) { return each.starts_with(name + "/"); });
            if (whole) fs::create_symlink(fs::absolute(entry.path()), path / name);
            else {
                fs::create_directory(path / name);
                Link(without, name + "/");
            }
        }
    }
};

// A game that doesn't lie in the program is fetched from its tile.
TEST_F(TileDownload, FetchesAGameOnceAndOffersItAgainWhenThatFails)
{
    Open();
    auto show = [&](const char* game) { app->Show<LobbyMachineDownloader>("lobby/tiles/downloader")->Init(game); };
    show("Nowhere");
    app->Tap("Download");
    ASSERT_TRUE(Await([&] { return app->Shows("download_failed"); }));
    app->Step(0.6f);
    EXPECT_TRUE(app->Shows("Download"));
    PopupManager::Instance().closeAll();
    app->Find("LOBBY_BUTTON_DOWNLOADER")->Destroy();
    app->Step();

    show("Game_Asset"); // any bundle will do
    app->Tap("Download");
    EXPECT_TRUE(Await([&] { return app->Shows("Progress"); }));
    EXPECT_TRUE(Await([&] { return !app->Shows("LOBBY_BUTTON_DOWNLOADER"); }));
    EXPECT_TRUE(AssetManager::Instance().IsMachineBundleDownloaded("game_asset"));
    show("Game_Asset");
    EXPECT_FALSE(app->Shows("LOBBY_BUTTON_DOWNLOADER")) << "it is there";
}

TEST_F(TileDownload, GoesWellOnceTheServerIsBack)
{
    Open();
    practice.Script(R"({"on": "files", "do": "drop", "times": 2})");
    Events::Instance().Raise(events::SocialLoginEvent());
    ASSERT_TRUE(Await([] { return AssetBundleManager::Instance().GetListState() == AssetBundleManager::ListState::Failed; }));
    app->Show<LobbyMachineDownloader>("lobby/tiles/downloader")->Init("Game_Asset");
    app->Tap("Download");
    EXPECT_TRUE(Await([] { return AssetManager::Instance().IsMachineBundleDownloaded("game_asset"); }));
}

TEST_F(TileDownload, GoesOnWhenThePlayerComesBackToTheTab)
{
    Open();
    auto* tile = app->Show<LobbyMachineDownloader>("lobby/tiles/downloader");
    tile->Init("Game_Asset");
    app->Tap("Download");
    tile->object().SetActive(false);
    app->Step(1);
    tile->object().SetActive(true);
    EXPECT_TRUE(Await([&] { return !app->Shows("LOBBY_BUTTON_DOWNLOADER"); }));
    EXPECT_TRUE(AssetManager::Instance().IsMachineBundleDownloaded("game_asset"));
}

// The player has been in a game meanwhile, so the lobby has new tiles.
TEST_F(TileDownload, IsShownByTheNextTileWhileItGoesOn)
{
    Open();
    practice.Script(R"({"on": "files", "do": "delay", "seconds": 0.3, "times": 9})");
    auto show = [&] {
        auto* tile = app->Show<LobbyMachineDownloader>("lobby/tiles/downloader");
        tile->Init("offer_three"); // any bundle will do
        return tile;
    };
    auto* first = show();
    first->OnClick();
    ASSERT_TRUE(Await([&] { return first->m_Progress->Active(); }));
    first->object().Destroy();
    app->Step();
    auto* next = show();
    app->Step();
    EXPECT_FALSE(next->m_Button->Active());
    EXPECT_TRUE(Await([&] { return !next->object().ActiveSelf(); }));
}

TEST_F(TileDownload, IsOverOnAllTabsThatShowTheGame)
{
    Open();
    auto* other = app->Show<LobbyMachineDownloader>("lobby/tiles/downloader");
    other->Init("Game_Asset");
    other->object().SetActive(false);
    auto* tile = app->Show<LobbyMachineDownloader>("lobby/tiles/downloader");
    tile->Init("Game_Asset");
    tile->OnClick();
    ASSERT_TRUE(Await([&] { return !tile->object().ActiveSelf(); }));
    other->object().SetActive(true);
    EXPECT_TRUE(Await([&] { return !other->object().ActiveSelf(); }));
}

TEST_F(TileDownload, AGameThatMustBeFetchedIsAnnouncedAsTheOthersAre)
{
    SmallData data({"views/D90E.xml", "bingo/themes/diamond_cave", "art/bingo/themes/diamond_cave"});
    App::Settings settings = TestApp::Headless();
    settings.data = data.path.string();
    Open(settings);
    ASSERT_TRUE(Await([&] { return app->Shows("90T"); }));
    ASSERT_FALSE(SocialEngine::Instance().IsViewPrefabExist("D90E"));
    practice.Script(R"({"level": 3})");
    Storage::Instance().Level = 3;
    const LobbyButtonVO* game = UnlockNewGameView::GetGameForLevel();
    ASSERT_TRUE(game && game->ReferenceID == "D90E");
    PopupManager::Instance().closeAll();
    app->Step(1);
    UnlockNewGameView::Open();
    app->Step(3);
    app->Tap("popup_unlock_game/Buttons/Play");
    EXPECT_TRUE(Await([&] { return app->Shows("Play Buttons/Play"); }));
    EXPECT_EQ(SocialEngine::Instance().getCurrentViewName(), "D90E");
}

TEST_F(TileDownload, ALobbyWhoseTilesCantBeFetchedSaysSo)
{
    SmallData data({"lobby/game_asset.xml"});
    App::Settings settings = TestApp::Headless();
    settings.data = data.path.string();
    Begin(settings);
    practice.Script(R"({"on": "files", "do": "drop", "times": 99})");
    app->Tap("Play");
    EXPECT_TRUE(Await([&] { return app->Shows("Error_connection_dialog-PopupSocialHandler"); }));
}

}
