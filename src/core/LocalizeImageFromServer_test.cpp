#include "core/LocalizeImageFromServer.h"
#include "core/RegisterCore.h"
#include "core/Storage.h"
#include "core/events/Products.h"
#include "engine/Graphic.h"
#include "engine/Json.h"
#include "engine/TestApp.h"
#include <gtest/gtest.h>

// The sheet is part of this program: nothing is downloaded.
TEST(LocalizeImageFromServer, FollowsTheOpenOffer)
{
    TestFolder folder;
    TestApp app(folder);
    RegisterCore(app.types);
    std::string entries;
    for (const char* name : {"wheel", "summer", "winter"}) {
        app.files.data.Write("art/" + std::string(name) + ".svg",
            R"(<svg xmlns="http://www.w3.org/2000/svg" width="60" height="40"><rect width="60" height="40"/></svg>)");
        entries += "<object name=\"" + std::string(name) + "\"><SpritesData localized=\"false\"><picture language=\"English\" sprite=\"" +
            name + "\"/></SpritesData></object>";
    }
    app.files.data.Write("lobby/btnicon_asset.xml", "<object name=\"Sheet\">" + entries + "</object>");
    app.files.data.Write("bundles.xml", R"(<bundles><bundle name="btnicon_asset" assets="lobby/btnicon_asset"/></bundles>)");
    Storage::Instance().Init(*ReadJson(R"({"time": 1000, "chipsLevelMultiplier": 1, "levelMultiplier": 1, "external_contents": {"list": [
        {"type": "po", "product": {"product_id": 9, "event_name": "winter", "googlePlayID": "a", "hash": "b", "items": []}},
        {"type": "wheel", "products": [{"product_id": 1, "event_name": "Winter", "start_purchase_time": 5000, "googlePlayID": "a", "hash": "b", "items": []},
                                       {"product_id": 2, "event_name": "Summer", "googlePlayID": "a", "hash": "b", "items": []},
                                       {"product_id": 3, "event_name": "winter"}]}]}})"));

    Object& button = app.scene.Root().AddSleepingChild("Wheel");
    auto& image = button.Add<Image>();
    button.Add<LocalizeImageFromServer>().m_DefaultSpriteName = "Wheel";
    button.Wake();
    EXPECT_EQ(image.GetSprite().Name(), "summer"); // the first one isn't open yet
    EXPECT_EQ(button.Size(), (Vec2{60, 40}));
    Events::Instance().Raise(events::SetProductStartPurchaseTime("1", 900));
    app.Step(1.1f);
    EXPECT_EQ(image.GetSprite().Name(), "winter");
    Events::Instance().Raise(events::SetpProductPurchasedState());
    EXPECT_EQ(image.GetSprite().Name(), "wheel");
    app.Step(1.1f);
    EXPECT_EQ(image.GetSprite().Name(), "wheel");
}
