#include "ui/effects/CoinsEffect.h"
#include "engine/TestApp.h"
#include "ui/CoinEvents.h"
#include <gmock/gmock.h>

namespace {
struct Flights : testing::Test {
    TestApp app;
    Object& stage = app.scene.Root().AddChild("Stage");
    int told = 0, events = 0;

    struct Ear final : Tracked {
        int& heard;
        explicit Ear(int& heard) : heard(heard) {}
        void onArrival(const events::CoinsOnPopupCloseAnimationStarted&) { ++heard; }
    } ear{events};

    Flights()
    {
        Events::Instance().AddListener(ear, &Ear::onArrival);
        Object& label = stage.AddChild("Label");
        label.SetTag("CoinBalance");
        label.SetPosition({300, 400});
    }
    CoinsEffect& Fly(int amount, std::function<void(CoinsEffect&)> change = {})
    {
        Object& object = stage.AddSleepingChild("Effect");
        auto& effect = object.Add<CoinsEffect>();
        effect.m_Coin = TemplateRef("effect/coin");
        effect.m_FindCoinLabel = true;
        effect.m_Amount = amount;
        Object& from = object.AddChild("From");
        from.SetPosition({-300, 0});
        effect.m_PathList = {from};
        effect.onFirstCoinArrive.Add(ear, [this] { ++told; });
        effect.m_Tells = {Arrival::CoinsOnPopupCloseAnimationStarted};
        if (change) change(effect);
        object.Wake();
        return effect;
    }
    static std::vector<float> Alphas(const CoinsEffect& effect)
    {
        std::vector<float> alphas;
        for (Object* coin : effect.m_PathList[0]->Children()) alphas.push_back(coin->Get<CanvasGroup>()->Alpha());
        return alphas;
    }
};
using testing::ElementsAre;
using testing::FloatNear;
}

TEST_F(Flights, CoinsFlyToTheBalanceAndTellItOnce)
{
    Ref<CoinsEffect> effect = Fly(10);
    app.Step(0.99f);
    EXPECT_EQ(told + events, 0);
    Object* first = effect->m_PathList[0]->Children()[0];
    EXPECT_GT(first->WorldPosition().x, 250);
    app.Step(0.1f);
    EXPECT_EQ(told, 1);
    EXPECT_EQ(events, 1);
    EXPECT_TRUE(effect);
    EXPECT_TRUE(app.StepUntil([&] { return !effect; }, 2));
    EXPECT_EQ(told, 1);
}

TEST_F(Flights, TheLastOnesAreFainter)
{
    Ref<CoinsEffect> effect = Fly(3);
    app.Step(0.2f);
    EXPECT_THAT(Alphas(*effect), ElementsAre(FloatNear(0.3f, 0.01f), FloatNear(0.2f, 0.01f), FloatNear(0.1f, 0.01f)));
    effect = Fly(7, [](CoinsEffect& coins) { coins.m_Style = {.allAtOnce = true, .fades = false}; });
    app.Step();
    ASSERT_EQ(Alphas(*effect).size(), 7u);
    for (float alpha : Alphas(*effect)) EXPECT_GE(alpha, 0.8f);
}

TEST_F(Flights, OneCoinIsTheLastAndNoneEndsAtOnce)
{
    Ref<CoinsEffect> effect = Fly(1);
    app.Step(0.9f);
    EXPECT_TRUE(effect);
    app.Step(0.2f);
    EXPECT_FALSE(effect);
    EXPECT_EQ(told, 0);
    effect = Fly(0);
    app.Step();
    EXPECT_FALSE(effect);
}

TEST_F(Flights, ClosingWhereTheyStartedStopsNone)
{
    Object& button = stage.AddChild("Button");
    button.SetTag("Collect");
    Ref<CoinsEffect> effect = Fly(5, [](CoinsEffect& coins) {
        coins.m_PathList.clear();
        coins.m_StartObjectLabel = "Collect";
    });
    app.Step(0.3f);
    button.Destroy();
    app.Step(0.9f);
    EXPECT_EQ(told, 1);
}

TEST_F(Flights, BetweenTwoPlaces)
{
    Ref<CoinsEffect> effect = Fly(10, [](CoinsEffect& coins) {
        coins.m_FindCoinLabel = false;
        coins.Init({0, 0}, {50, 60}, 1);
    });
    EXPECT_FLOAT_EQ(effect->m_AnimInsertJumpTime, 0.1f);
    app.Step();
    EXPECT_THAT(effect->m_Path, ElementsAre(Vec2{0, 0}, Vec2{-300, 0}, Vec2{50, 60}));
}
