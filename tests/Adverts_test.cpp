#include "app/RegisterFeatures.h"
#include "models/Adverts.h"
#include "engine/TestApp.h"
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
