#include "core/EffectManager.h"
#include "core/RegisterCore.h"
#include "core/events/Play.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/TestApp.h"
#include "ui/RegisterUI.h"
#include "ui/RollingAmount.h"
#include "ui/effects/Mascot.h"
#include "ui/effects/WinCelebration.h"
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
    EXPECT_NEAR(Lasts("effect/pattern_line"), 1.6f, 0.1f);
}

TEST_F(Celebrations, AWinClimbsAsFarAsItDeserves)
{
    EXPECT_FALSE(CelebrateWin(9 * 20, 20));
    EXPECT_FALSE(CelebrateWin(100, 0));
    for (auto [bets, last, next] : {std::tuple{10, "win_nice", "win_big"}, {99, "win_big", "win_mega"}, {5000, "win_mega", ""}}) {
        Ref<WinCelebration> win = CelebrateWin(bets * 20, 20);
        EXPECT_TRUE(app.StepUntil([&] { return app.Shows(last); }, 5)) << last;
        EXPECT_TRUE(app.StepUntil([&] { return !win || (*next && app.Shows(next)); }, 15));
        EXPECT_FALSE(win) << next;
    }
}

TEST_F(Celebrations, GamesAddSomethingOfTheirOwn)
{
    app.scene.Root().AddChild("Game").Add<OwnWins>().m_Wins = {{"big", TemplateRef("effect/twinkle")}};
    CelebrateWin(30000, 1000);
    EXPECT_TRUE(app.StepUntil([&] { return app.Shows("Twinkle"); }, 5));
}

TEST_F(Celebrations, ATapShowsAllAndTheNextOneLeaves)
{
    Ref<WinCelebration> win = CelebrateWin(30000, 1000);
    app.Step(0.8f);
    EXPECT_LT(win->m_Amount->CurrentAmount(), 30000);
    app.Tap("Veil");
    EXPECT_EQ(app.TextOf("Amount"), "30,000");
    EXPECT_TRUE(app.Shows("win_big"));
    app.Tap("Veil");
    app.Step(0.5f);
    EXPECT_FALSE(win);
}

TEST_F(Celebrations, AMascotCheersWithItsPartsAndCalmsDown)
{
    Object& figure = app.scene.Root().AddChild("Figure");
    figure.Add<Image>().SetSprite(Sprite("bingo/themes/circus/figure_idle"));
    figure.Add<Mascot>();
    app.Step(0.1f);
    EXPECT_TRUE(app.Shows("Parts/pupils"));
    EXPECT_FALSE(app.Shows("Parts/joy"));
    Events::Instance().Raise(events::GPCardWinEvent(0, 100));
    app.Step(1);
    EXPECT_TRUE(app.Shows("Parts/joy"));
    EXPECT_GT(app.Find("Parts/other_arm")->Rotation(), -130);
    EXPECT_LT(app.Find("Parts/other_arm")->Rotation(), -80);
    app.Step(3);
    EXPECT_FALSE(app.Shows("Parts/joy"));
    app.Tap("Figure");
    app.Step(0.2f);
    EXPECT_TRUE(app.Shows("Parts/joy")) << "it greets whoever taps it";
}
