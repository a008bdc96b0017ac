#include "services/ActionLog.h"
#include "backend/TestBackend.h"
#include "engine/Json.h"
#include <gtest/gtest.h>

namespace {

TEST(ActionLog, TellsManyActionsAtATimeAndTheRestAtTheSignOut)
{
    TestApp app;
    TestBackend backend;
    backend.SignIn();
    auto& bus = Events::Instance();
    Service<ActionLog>();
    for (int i = 0; i < 39; ++i) bus.Raise(events::UIPopupOpenEvent(Table{{"name", "popup_settings"}}));
    bus.Raise(events::AnalyticsBetChange(80, 40));
    bus.Raise(events::UIPopupCloseEvent(Table{{"name", "popup_settings"}}));
    Value told = backend.Next("track_mobile_log.php").Json();
    ASSERT_EQ(told.Size(), 40u);
    EXPECT_EQ(told[0]["name"].Text(), "popup_settings");
    EXPECT_EQ(told[39]["previous_bet"].Number(), 40);
    bus.Raise(events::ServerStartLogoutEvent());
    EXPECT_EQ(backend.Next("track_mobile_log.php").Json().Size(), 1u);
}

}
