#include "ui/BalanceLabels.h"
#include "core/Storage.h"
#include "core/VOSource.h"
#include "core/events/Balances.h"
#include "engine/Graphic.h"
#include "engine/TestApp.h"
#include "models/TutorialManager.h"
#include "ui/CoinEvents.h"
#include <gtest/gtest.h>

namespace {
struct BalanceLabels : testing::Test {
    TestApp app;

    BalanceLabels() { Set(1000, 50); }
    void Set(double coins, double chips, Table more = {})
    {
        Table login = std::move(more);
        login.Set("score", Table{{"coins", coins}, {"chips", chips}, {"xp", 0}});
        Storage::Instance().m_UserDataDictionary = std::move(login);
    }
    template<class T> T& Label()
    {
        Object& object = app.scene.Root().AddSleepingChild("Label");
        object.Add<Text>();
        T& label = object.Add<T>();
        label.m_BalanceSound = Clip::FromSamples(std::vector<std::int16_t>(3200), 32000);
        object.Wake();
        app.Step();
        return label;
    }
    template<class Event> void Raise(Event event = {}) { Events::Instance().Raise(event); }
    static std::string Shown(const Component& label) { return label.object().template Get<Text>()->GetText(); }
    static bool Sounds(const Component& label)
    {
        auto* voice = label.object().Get<VOSource>();
        return voice && voice->isLooping();
    }
};
}

TEST_F(BalanceLabels, CoinsCountUpAndDropAtOnce)
{
    auto& label = Label<CoinBalanceLabel>();
    EXPECT_EQ(Shown(label), "1,000");
    Storage::Instance().Coins = 5500;
    Raise<events::UIPurchaseCoinsCollect>();
    app.Step(1);
    EXPECT_NEAR(label.CurrentAmount(), 3250, 100);
    EXPECT_TRUE(Sounds(label));
    Storage::Instance().Coins = 2000; // it rolls: on from where it is, also downwards
    Raise<events::CommonUpdateCoins>();
    app.Step(1);
    EXPECT_NEAR(label.CurrentAmount(), 2625, 100);
    app.Step(1.1f);
    EXPECT_EQ(Shown(label), "2,000");
    EXPECT_FALSE(Sounds(label));
    Storage::Instance().Coins = 10;
    Raise<events::CoinsOnPopupCloseAnimationStarted>();
    EXPECT_EQ(Shown(label), "10");
}

TEST_F(BalanceLabels, ANewPlayerGetsHisGiftLater)
{
    Set(12500, 300, {{"init_coins", 10000}, {"init_chips", 200}, {"is_first_login_chips", true}});
    auto& tutorial = TutorialManager::Instance();
    tutorial.Register<TutorialStep>("new_user_gift");
    Value step = Table{{"step_id", 1}, {"step_desc", "new_user_gift"}, {"trigger_level", 1}, {"trigger_scenes", "lobby"}};
    tutorial.Init(Table{{"is_novice", true}, {"user_experience", Table{{"setting", List{step}}}}});
    auto& coins = Label<CoinBalanceLabel>();
    auto& chips = Label<ChipBalanceLabel>();
    EXPECT_EQ(Shown(coins), "0");
    EXPECT_EQ(Shown(chips), "100");
    Raise<events::Daily25CoinPopupCloseEvent>();
    app.Step(2.1f);
    EXPECT_EQ(Shown(coins), "2,500");
    Raise<events::WelComeCoinPopupCloseEvent>();
    app.Step(2.1f);
    EXPECT_EQ(Shown(coins), "12,500");
    chips.SetBalanceLabel(150);
    EXPECT_EQ(Shown(chips), "0");
}

TEST_F(BalanceLabels, ChipsThatAreSpentGoAtOnce)
{
    auto& label = Label<ChipBalanceLabel>();
    Raise(events::UseDollar(8));
    EXPECT_EQ(Shown(label), "42");
    events::ServerUserUpdateEvent made;
    made.usefake = true;
    Raise(made);
    EXPECT_EQ(Shown(label), "42");
    made.usefake = false;
    Raise(made);
    app.Step(2.1f);
    EXPECT_EQ(Shown(label), "50");
}

TEST_F(BalanceLabels, CountsWhenItsBarTellsItTheSameOnceMore)
{
    auto& label = Label<ChipBalanceLabel>();
    Storage::Instance().Chips = 90;
    Raise<events::CommonUpdateChips>();
    label.AnimateBalanceLabel(90, 2);
    app.Step(1);
    EXPECT_NEAR(label.CurrentAmount(), 70, 2);
    app.Step(1.1f);
    EXPECT_EQ(Shown(label), "90");
    EXPECT_FALSE(Sounds(label));
}

TEST_F(BalanceLabels, TheBarRollsOnFromTheLastTarget)
{
    auto& label = Label<CoinBalanceLabelViewPresenter>();
    label.SetBalanceLabel(0);
    label.AnimateBalanceLabel(100, 2);
    app.Step(0.5f);
    EXPECT_FALSE(Sounds(label)); // from nothing: silently
    label.AnimateBalanceLabel(200, 2);
    EXPECT_EQ(Shown(label), "100");
    app.Step(0.5f);
    EXPECT_TRUE(Sounds(label));
    label.SetBalanceLabel(7);
    EXPECT_EQ(Shown(label), "7");
    EXPECT_FALSE(Sounds(label));
    app.Step(2);
    EXPECT_EQ(Shown(label), "7");
}
