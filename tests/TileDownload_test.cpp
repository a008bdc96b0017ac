#include "app/RegisterFeatures.h"
#include "backend/SocialImpl.h"
#include "core/AssetManager.h"
#include "engine/TestApp.h"
#include "lobby/LobbyMachineDownloader.h"
#include "practice/PracticeServer.h"
#include "ui/PopupManager.h"
#include <chrono>
#include <gtest/gtest.h>
#include <thread>

// A game that doesn't lie in the program is fetched from its tile.
TEST(TileDownload, FetchesAGameOnceAndOffersItAgainWhenThatFails)
{
    PracticeServer practice;
    TestApp app;
    RegisterFeatures(app.types);
    SocialImpl::TheServer().url = practice.Url();
    app.scene.Load("main");
    app.Step();
    auto await = [&](auto condition) { // the server has its own time
        return app.StepUntil([&] {
            if (condition()) return true;
            std::this_thread::sleep_for(std::chrono::microseconds(200));
            return false;
        }, 1000);
    };
    ASSERT_TRUE(await([&] { return app.Shows("Play"); }));
    app.Tap("Play");
    ASSERT_TRUE(await([] { return AssetManager::Instance().IsReady(); }));
    PopupManager::Instance().closeAll();

    auto show = [&](const char* game) { app.Show<LobbyMachineDownloader>("lobby/tiles/downloader")->Init(game); };
    show("Nowhere");
    app.Tap("Download");
    ASSERT_TRUE(await([&] { return app.Shows("download_failed"); }));
    app.Step(0.6f);
    EXPECT_TRUE(app.Shows("Download"));
    PopupManager::Instance().closeAll();
    app.Find("LOBBY_BUTTON_DOWNLOADER")->Destroy();
    app.Step();

    show("Game_Asset"); // any bundle will do
    app.Tap("Download");
    EXPECT_TRUE(await([&] { return app.Shows("Progress"); }));
    EXPECT_TRUE(await([&] { return !app.Shows("LOBBY_BUTTON_DOWNLOADER"); }));
    EXPECT_TRUE(AssetManager::Instance().IsMachineBundleDownloaded("game_asset"));
    show("Game_Asset");
    EXPECT_FALSE(app.Shows("LOBBY_BUTTON_DOWNLOADER")) << "it is there";
}
