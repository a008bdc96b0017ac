#include "app/RegisterFeatures.h"
#include "backend/SocialImpl.h"
#include "core/AssetManager.h"
#include "engine/TestApp.h"
#include "lobby/LobbyMachineDownloader.h"
#include "practice/PracticeServer.h"
#include "ui/PopupManager.h"
#include <gtest/gtest.h>

// A game that doesn't lie in the program is fetched from its tile.
TEST(TileDownload, FetchesAGameOnceAndOffersItAgainWhenThatFails)
{
    PracticeServer practice;
    TestApp app;
    RegisterFeatures(app.types);
    SocialImpl::TheServer().url = practice.Url();
    app.scene.Load("main");
    app.Step();
    auto& session = SocialEngine::Instance().server = std::make_shared<SocialImpl>(eSocialEnvType::GuestImpl);
    session->Login(Table());
    ASSERT_TRUE(app.StepUntil([] { return AssetManager::Instance().IsReady(); }, 60));
    PopupManager::Instance().closeAll();

    auto show = [&](const char* game) { app.Show<LobbyMachineDownloader>("lobby/tiles/downloader")->Init(game); };
    show("Nowhere");
    app.Tap("Download");
    ASSERT_TRUE(app.StepUntil([&] { return app.Shows("download_failed"); }, 60));
    app.Step(0.6f);
    EXPECT_TRUE(app.Shows("Download"));
    PopupManager::Instance().closeAll();
    app.Find("LOBBY_BUTTON_DOWNLOADER")->Destroy();
    app.Step();

    show("Game_Asset");                                            // any bundle will do
    app.Tap("Download");
    EXPECT_TRUE(app.StepUntil([&] { return app.Shows("Progress"); }, 60));
    EXPECT_TRUE(app.StepUntil([&] { return !app.Shows("LOBBY_BUTTON_DOWNLOADER"); }, 60));
    EXPECT_TRUE(AssetManager::Instance().IsMachineBundleDownloaded("game_asset"));
    show("Game_Asset");
    EXPECT_FALSE(app.Shows("LOBBY_BUTTON_DOWNLOADER")) << "it is there";
}
