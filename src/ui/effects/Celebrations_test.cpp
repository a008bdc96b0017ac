#include "core/EffectManager.h"
#include "core/RegisterCore.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/TestApp.h"
#include "ui/RegisterUI.h"
#include "ui/effects/WinCelebration.h"
#include "ui/RollingAmount.h"
#include <gtest/gtest.h>

namespace {
struct Celebrations : testing::Test {
    TestApp app;
    Celebrations()
    {
        RegisterCore(app.types);
        RegisterUI(app.types);
    }
    float Lasts(std::string_view effect)
    {
        Ref<Object> shown = app.Show(effect);
        double start = app.clock.Game();
        EXPECT_TRUE(app.StepUntil([&] { return !shown; }, 20)) << effect;
        return float(app.clock.Game() - start);
    }
};
}

TEST_F(Celebrations, EndByThemselves)
{
    EXPECT_NEAR(Lasts("effect/pattern_frame"), 2 + 2 + 4 * 0.2f + 1, 0.2f);
    EXPECT_NEAR(Lasts("effect/pattern_bingo"), 4.3f, 0.2f);
    EXPECT_NEAR(Lasts("effect/pattern_line"), 2.2f, 0.1f);
}

TEST_F(Celebrations, AWinGetsTheOneItDeserves)
{
    for (auto [amount, name] : {std::pair{9.0, ""}, {10.0, "win_nice"}, {99.0, "win_big"}, {5000.0, "win_mega"}}) {
        WinCelebration* shown = CelebrateWin(amount * 20, 20);
        EXPECT_EQ(shown ? shown->object().Name() : "", name);
        if (shown) shown->object().Destroy();
    }
    EXPECT_FALSE(CelebrateWin(100, 0));
}

TEST_F(Celebrations, ATapShowsAllAndTheNextOneLeaves)
{
    Ref<WinCelebration> win = CelebrateWin(30000, 1000);
    app.Step(0.5f);
    EXPECT_LT(win->m_Amount->CurrentAmount(), 30000);
    app.Tap("Veil");
    EXPECT_EQ(app.TextOf("Amount"), "30,000");
    app.Tap("Veil");
    app.Step(0.5f);
    EXPECT_FALSE(win);
}
