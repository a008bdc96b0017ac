#include "bonuses/wheel/WheelPopup.h"
#include "backend/TestBackend.h"
#include "bonuses/RegisterBonuses.h"
#include "core/RegisterCore.h"
#include "core/SoundManager.h"
#include "ui/Offers.h"
#include "ui/PopupManager.h"
#include "ui/RegisterUI.h"
#include "ui/effects/SliceWheel.h"
#include <gmock/gmock.h>

namespace {

constexpr const char* Wheels =
    R"("external_contents": {"list": [{"type": "wheel", "wheel_id": "1", "product": {"product_id": "7", "items": [
    {"type": "wheel", "coins": [100, 200, 9000], "max_coin_index": 2, "black_wedge_index": [2]}]}}]}, "bonus": {"random": [100, 200, 300]})";
constexpr const char* Prize =
    R"({"status": "ok", "time": 1700000000, "reward": {"value": 300}, "update": {"score": {"coins": 1300}, "bonus": {"time_next_bonus": 5, "hourly_bonus_count": 0}}})";

struct WheelPopupTest : testing::Test {
    WheelPopupTest()
    {
        RegisterCore(app.types);
        RegisterUI(app.types);
        RegisterBonuses(app.types);
    }
    ~WheelPopupTest() override { EXPECT_EQ(app.Reports(), std::vector<std::string>()); }
    double Angle() { return std::fmod(app.scene.First<SliceWheel>()->object().Rotation(), 360); }

    TestApp app;
    TestBackend backend;
};

TEST_F(WheelPopupTest, ARefusedPlayerTriesAgainOrLeaves)
{
    backend.SignIn(Wheels);
    WheelOffer::Free().Open();
    app.Step(3);
    EXPECT_FALSE(app.Shows("Close"));
    backend.Once("collect_bonus", R"({"status": "error"})");
    app.Tap("Spin");
    ASSERT_TRUE(app.StepUntil([&] { return app.Shows("Close"); }));
    backend.Answer("collect_bonus", Prize);
    app.Tap("Spin");
    ASSERT_TRUE(app.StepUntil([&] { return !app.Shows("Spin"); }));
    app.Step(6.5f);
    EXPECT_NEAR(Angle(), Wheel::Sorted({100, 200, 300}).AngleOf(13), 0.01);
    app.Step(8);
    EXPECT_EQ(app.TextOf("Prize/Amount"), "300");
    app.Tap("Prize/Collect");
    app.Step(1);
    EXPECT_FALSE(app.scene.First<WheelPopup>()) << "nobody sells one";
}

TEST_F(WheelPopupTest, GivesBackTheMusicThatWasHeard)
{
    backend.SignIn(Wheels);
    SoundManager& sound = SoundManager::Instance();
    const Clip music("sounds/loop_diamond_cave");
    sound.PlayMusic(music, false);
    app.Step(3);
    WheelOffer::Free().Open();
    app.Step(3);
    EXPECT_NE(sound.GetCurrentMusicLayer().GetClip(), music);
    PopupManager::Instance().closeAll();
    app.Step(5);
    EXPECT_EQ(sound.GetCurrentMusicLayer().GetClip(), music);
}

TEST_F(WheelPopupTest, AWheelOnSaleIsBoughtAndThenTurnsOnce)
{
    backend.SignIn(Wheels);
    EXPECT_FALSE(WheelOffer::OnSale());
    Offers& shop = Offers::Instance();
    bool pays = false;
    shop.IsStoreReady = [] { return true; };
    shop.PriceOf = [](const Value& product) { return product["product_id"].Text() + " $"; };
    shop.Buy = [&](const Value&, std::function<void(bool)> done) { done(pays); };
    auto sale = WheelOffer::OnSale();
    ASSERT_TRUE(sale);
    sale->startPurchaseTime = Storage::Instance().ServerTime + 5;
    sale->Open();
    app.Step(3);
    EXPECT_EQ(app.TextOf("Spin/Label"), "7 $");
    EXPECT_EQ(app.TextOf("Promise/Amount"), "9,000");
    app.Tap("Spin");
    EXPECT_TRUE(app.Shows("Wait")) << "it can't be had yet";
    app.Step(3);
    EXPECT_FALSE(app.Shows("Wait"));
    app.Tap("Spin");
    EXPECT_EQ(app.TextOf("Spin/Label"), "7 $") << "he changed his mind";

    app.Tap("Close");
    app.Step(1);
    EXPECT_THAT(app.TextOf("popup_wheel_back_to_lobby/Content/Message"), testing::HasSubstr("9,000"));
    app.Tap("Confirm");
    app.Step(1);
    pays = true;
    app.Tap("Spin");
    EXPECT_EQ(app.TextOf("Spin/Label"), "Spin!");
    EXPECT_FALSE(app.Shows("Close"));
    backend.Answer("collect_purchased_wheel", Prize);
    app.Tap("Spin");
    backend.Next("collect_purchased_wheel");
    ASSERT_TRUE(app.StepUntil([&] { return app.Shows("Prize/Collect"); }, 20));
    std::vector<std::string> texts;
    for (auto* text : app.scene.First<PrizeWheel>()->object().GetAllBelow<Text>()) texts.push_back(text->GetText());
    EXPECT_THAT(texts, testing::Contains("300")) << "no wedge was worth it: one is now";
}

// It has waited behind the free one, which leads to it.
TEST_F(WheelPopupTest, TheOwnWheelOpensOnce)
{
    backend.SignIn(std::string(Wheels).replace(std::string(Wheels).find(R"("wheel")"), 7, R"("wheel_purchased")"));
    WheelOffer::OpenOwned();
    WheelOffer::Free().Open();
    app.Step(3);
    backend.Answer("collect_bonus", Prize);
    app.Tap("Spin");
    ASSERT_TRUE(app.StepUntil([&] { return app.Shows("Prize/Collect"); }, 20));
    app.Step(2);
    app.Tap("Prize/Collect");
    app.Step(3);
    EXPECT_EQ(PopupManager::Instance().object().GetAllBelow<WheelPopup>(Inactive::Include).size(), 1u);
}

TEST_F(WheelPopupTest, OneWithoutWedgesSaysSoAndStaysThePlayers)
{
    backend.SignIn(
        R"("external_contents": {"list": [{"type": "wheel_purchased", "wheel_id": "1", "product": {"product_id": "7", "items": []}}]})");
    WheelOffer::OpenOwned();
    app.Step(1);
    EXPECT_TRUE(app.Shows("wheel_broken"));
    app.Tap("Confirm");
    app.Step(1);
    EXPECT_FALSE(PopupManager::Instance().HasPopup());
    EXPECT_TRUE(WheelOffer::Owned());
}

}
