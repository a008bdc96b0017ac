#include "services/ActionLog.h"
#include "backend/TestBackend.h"
#include "engine/Json.h"
#include "shop/OfferContents.h"
#include <gtest/gtest.h>

namespace {

TEST(ActionLog, TellsManyActionsAtATimeAndTheRestAtTheSignOut)
{
    TestApp app;
    TestBackend backend;
    RegisterOfferContents();
    backend.SignIn(R"("external_contents": {"action_name": "regulars", "list": [{"type": "bank", "id": "1", "products": []}]})");
    auto& bus = Events::Instance();
    Service<ActionLog>();
    for (int i = 0; i < 39; ++i) bus.Raise(events::UIPopupOpenEvent("popup_settings"));
    bus.Raise(events::AnalyticsBetChange(80, 40));
    bus.Raise(events::UIPopupCloseEvent("popup_settings"));
    Value told = backend.Next("track_mobile_log.php").Json();
    ASSERT_EQ(told.Size(), 40u);
    EXPECT_EQ(told[0]["name"].Text(), "popup_settings");
    EXPECT_EQ(told[0]["crm_segment"].Text(), "regulars") << "whose prices the player sees";
    EXPECT_EQ(told[39]["previous_bet"].Number(), 40);
    bus.Raise(events::ServerStartLogoutEvent());
    EXPECT_EQ(backend.Next("track_mobile_log.php").Json().Size(), 1u);
}

}
