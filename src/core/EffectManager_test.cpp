#include "core/EffectManager.h"
#include "core/Busy.h"
#include "core/RegisterCore.h"
#include "core/UIManager.h"
#include "engine/ComponentTypes.h"
#include "engine/TestApp.h"
#include <gmock/gmock.h>

namespace {

struct EffectManagerTest : testing::Test {
    TestFolder folder;
    TestApp app{folder};
    EffectManager& effects = Make();
    EffectManager& Make()
    {
        RegisterCore(app.types);
        for (const char* file : {"effect/effect_wait", "effect/effect_wait_secret_purchase", "effect/stars", "effect/coins", "own/coins",
                 "own/last", "bars/lobby", "gameshell/GameUserBar"})
            app.files.data.Write(std::string(file) + ".xml", "<object name=\"it\" tag=\"" + std::string(file) + "\"/>");
        return EffectManager::Instance();
    }
    int Count(std::string_view name)
    {
        int count = 0;
        for (Object* layer : effects.object().Children())
            for (Object* effect : layer->Children()) count += effect->Name() == name;
        return count;
    }
};

TEST_F(EffectManagerTest, ShowsOneSpinnerForSeveralWaits)
{
    EXPECT_FALSE(effects.IsEffectActive("effect_wait"));
    {
        Busy first;
        Busy second = std::move(first);
        Busy third;
        EXPECT_EQ(Count("effect_wait"), 1);
        EXPECT_EQ(effects.WaitEffectCount, 2);
        third.Release();
        third.Release();
        EXPECT_TRUE(effects.IsEffectActive("effect_wait"));
    }
    EXPECT_EQ(Count("effect_wait"), 0);

    auto old = std::make_unique<Busy>();
    effects.removeAll();
    Busy fresh;
    old.reset(); // its spinner has gone long ago
    EXPECT_EQ(Count("effect_wait"), 1);
    effects.removeByName("effect_wait");
    effects.removeByName("effect_wait");
    EXPECT_EQ(effects.WaitEffectCount, 0);
    EXPECT_EQ(Count("effect_wait"), 0);
}

TEST_F(EffectManagerTest, CountsTheWaitForAPurchaseUntilSomebodyClearsIt)
{
    const char* name = EffectNameConstants::m_EffectWaitSecretPurchase;
    effects.AddEffect(name);
    effects.AddEffect(name);
    EXPECT_EQ(Count(name), 1);
    effects.removeByName(name);
    effects.AddEffect(name);
    EXPECT_EQ(Count(name), 0);
    effects.WaitPurchaseCount = 0;
    effects.AddEffect(name);
    EXPECT_EQ(Count(name), 1);
}

TEST_F(EffectManagerTest, FindsEffectsInTheListThenAmongItsOwn)
{
    using enum EffectManager::eEffectLayer;
    effects.m_EffectList = {TemplateRef("own/coins")};
    EXPECT_EQ(effects.Add("coins", NormalEffect)->Tag(), "own/coins");
    EXPECT_EQ(effects.Add("stars", PopupEffect)->Tag(), "effect/stars");
    EXPECT_EQ(effects.Add("unknown", PopupEffect), nullptr);
    effects.AddEffect("stars");
    effects.removeByName("stars");
    EXPECT_EQ(Count("stars"), 0);
    EXPECT_EQ(Count("coins"), 1);
    effects.getLayer(NormalEffect).SetActive(false);
    EXPECT_FALSE(effects.IsEffectActive("coins"));
}

TEST_F(EffectManagerTest, PlaysASequenceAndTellsItsEnd)
{
    struct Listener : Component {
        int told = 0;
        void Over() { ++told; }
    };
    app.types.Add<Listener>("Listener").Call("Over", &Listener::Over);
    auto& listener = app.scene.Root().AddChild("Listener").Add<Listener>();
    effects.addSequance(
        {TemplateRef("own/coins"), TemplateRef("own/last")}, 0, &listener.object(), "Over", EffectManager::eEffectLayer::PopupEffect);
    app.Step(0.1f);
    EXPECT_EQ(Count("coins"), 1);
    for (const char* shown : {"coins", "last"}) {
        EXPECT_EQ(Count(shown), 1);
        effects.removeCurrentEffect();
        EXPECT_EQ(listener.told, 0);
        app.Step(0.1f);
    }
    app.Step(0.1f);
    EXPECT_EQ(listener.told, 1);
}

TEST_F(EffectManagerTest, EachKindOfScreenHasItsBarAndItsCanvas)
{
    UIManager& bars = UIManager::Instance();
    bars.m_UserBars.push_back({eUIState::Lobby, TemplateRef("effect/stars")});
    bars.m_UserBars.push_back({eUIState::Lobby, TemplateRef("bars/lobby")}); // the last one counts
    bars.LoadState(eUIState::Lobby);
    Ref<Object> lobby = bars.GetCurrentBar();
    ASSERT_TRUE(lobby);
    EXPECT_EQ(lobby->Tag(), "bars/lobby");
    EXPECT_EQ(app.scene.Canvas().y, 2250 / 16.f * 9);
    bars.LoadState(eUIState::Game); // part of the game
    EXPECT_FALSE(lobby);
    EXPECT_EQ(bars.GetCurrentBar()->Tag(), "gameshell/GameUserBar");
    bars.LoadState(eUIState::DavEza);
    EXPECT_EQ(bars.GetCurrentBar(), nullptr);
    EXPECT_EQ(app.scene.Canvas().y, 1125);
    EXPECT_EQ(bars.CurrentModeType(), eUIState::SlotsGame);
}

}
