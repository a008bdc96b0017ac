#include "models/Adverts.h"
#include "app/RegisterFeatures.h"
#include "core/Device.h"
#include "core/Storage.h"
#include "engine/TestApp.h"
#include "models/LobbyModel.h"
#include "services/AdsManager.h"
#include <gtest/gtest.h>
#include <optional>

TEST(Adverts, GoWithTheGameThatIsClosedMeanwhile)
{
    std::optional<TestApp> app(std::in_place);
    RegisterFeatures(app->types);
    bool told = false;
    AdsManager::Instance().PlayVideo([&](bool) { told = true; });
    EXPECT_TRUE(app->StepUntil([&] { return app->Shows("Close Advert"); }, 5));
    app.reset();
    EXPECT_FALSE(told);
}

// A phone may end the program before the player closes the advert.
TEST(Adverts, CountAsSoonAsTheyWereWatched)
{
    TestApp app;
    RegisterFeatures(app.types);
    bool counts = false;
    AdsManager::Instance().PlayVideo([&](bool watched) { counts = watched; });
    EXPECT_TRUE(app.StepUntil([&] { return counts; }, 20));
    EXPECT_TRUE(app.Shows("Close Advert"));
}

TEST(Adverts, NeedADeviceWithEnoughMemory)
{
    TestApp app;
    Table rule{{"type", "rewarded_video"}, {"trigger", "ooc"}, {"times", 3}, {"remaining_times", 3}};
    Storage::Instance().Init(Table{{"time", 1766448000}, {"levelMultiplier", 1}, {"chipsLevelMultiplier", 1}, {"ads", List{rule}},
        {"ads_memory_min_size_android", 2048}});
    EXPECT_TRUE(AdsManager::Instance().HasVideo("ooc"));
    Device::Instance().Memory = 1024;
    EXPECT_FALSE(AdsManager::Instance().HasVideo("ooc"));
}

TEST(Adverts, OpenOnlyTheLockedGamesThatTheirRuleLists)
{
    TestApp app;
    RegisterFeatures(app.types);
    Table rule{{"type", "rewarded_video"}, {"trigger", "unlock_game"}, {"times", 3}, {"remaining_times", 3}, {"game_id", "41,42"}};
    Storage::Instance().Init(Table{{"time", 1766448000}, {"levelMultiplier", 1}, {"chipsLevelMultiplier", 1}, {"ads", List{rule}}});
    EXPECT_TRUE(Adverts::Instance().HasVideo(LobbyModel::UnlockPlacement, 42));
    EXPECT_FALSE(Adverts::Instance().HasVideo(LobbyModel::UnlockPlacement, 43));
}
