#include "core/NotificationManager.h"
#include "engine/TestApp.h"
#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

TEST(NotificationManager, TellsInTheBackgroundWhatWaits)
{
    TestApp app;
    auto& manager = NotificationManager::Instance();
    auto& device = Service<Notices>();
    manager.Set("wheel", [] { return Notice{60, "The wheel is ready"}; });
    manager.Set("bonus", [] { return Notice{0, "The bonus is there already"}; });
    auto leave = [&] {
        manager.OnPause(true);
        device.Pass(59);
        EXPECT_THAT(device.Shown(), ElementsAre());
    };
    leave();
    manager.OnPause(false);
    device.Pass(3600);
    EXPECT_THAT(device.Shown(), ElementsAre()) << "switched off";

    manager.SetNotificationsEnabled(true);
    leave();
    device.Pass(60);
    device.Pass(61);
    EXPECT_THAT(device.Shown(), ElementsAre("The wheel is ready"));
}

}
