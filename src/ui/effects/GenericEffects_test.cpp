#include "ui/effects/GenericEffects.h"
#include "engine/Graphic.h"
#include "engine/TestApp.h"
#include "ui/effects/Marquee.h"
#include <gmock/gmock.h>

namespace {
struct Effects : testing::Test {
    TestApp app;
    Object& object = app.scene.Root().AddSleepingChild("Effect");
    void Steps(float seconds)
    {
        for (int i = int(std::lround(seconds * 100)); i > 0; --i) app.Step(0.01f);
    }
    std::vector<int> Lit(float seconds) // children that show, after so long
    {
        Steps(seconds);
        std::vector<int> lit;
        for (Object* child : object.Children())
            if (child->ActiveSelf()) lit.push_back(child->Index());
        return lit;
    }
};
using testing::ElementsAre;
}

TEST_F(Effects, BlinkIsVisibleAgainWhenItIsStopped)
{
    auto& blink = object.Add<GenericBlink>();
    int over = 0, off = 0;
    blink.m_Over.Add(blink, [&] { ++over; });
    blink.m_TurnsOff.Add(blink, [&] { ++off; });
    object.Wake();
    blink.Play();
    Steps(0.3f);
    EXPECT_EQ(object.Get<CanvasGroup>()->Alpha(), 0);
    blink.Stop();
    EXPECT_EQ(object.Get<CanvasGroup>()->Alpha(), 1);
    EXPECT_EQ(over, 1);
    EXPECT_FALSE(blink.IsPlaying());
    off = 0;
    blink.Play();
    Steps(1.6f);
    EXPECT_EQ(off, 3);
    EXPECT_EQ(over, 2);

    // One that begins anew each time, and is told to once more meanwhile.
    off = 0;
    blink.m_Over.Add(blink, [&] { blink.Play(); });
    blink.Play();
    Steps(0.6f);
    blink.Play();
    Steps(3.1f);
    EXPECT_EQ(off, 7);
}

TEST_F(Effects, PulseGoesThereAndBackTwiceThenRests)
{
    auto& pulse = object.Add<GenericPulse>();
    object.Wake();
    pulse.Pulse({1, 0.9f}, 1);
    for (float wanted : {0.9f, 1.f, 0.9f, 1.f}) {
        Steps(0.25f);
        EXPECT_NEAR(object.Scale().x, wanted, 0.02f);
    }
    Steps(0.2f);
    EXPECT_TRUE(pulse.IsPlaying());
    Steps(0.15f);
    EXPECT_FALSE(pulse.IsPlaying());
}

TEST_F(Effects, BounceLeavesItsObjectWhereItFoundIt)
{
    object.Add<GenericBounce>().m_Ease = Ease::Linear;
    object.SetPosition({7, 9});
    object.Wake();
    Steps(0.5f);
    EXPECT_NEAR(object.Position().y, 9 + 15, 1);
    object.SetActive(false);
    EXPECT_EQ(object.Position(), (Vec2{7, 9}));
}

TEST_F(Effects, MarqueeLightsChaseInARunOfSix)
{
    for (int i = 0; i < 12; ++i) object.AddChild("Light (" + std::to_string(i) + ")").Add<Image>().SetAlpha(0);
    object.Add<DrawMarquee>();
    object.Wake();
    auto lit = [&] {
        std::string lights;
        for (Object* light : object.Children()) lights += light->Get<Image>()->Alpha() > 0.9f ? 'x' : '.';
        return lights;
    };
    Steps(6 * 0.2f + 0.15f);
    EXPECT_EQ(lit(), "xxxxxx......");
    Steps(0.2f);
    EXPECT_EQ(lit(), ".xxxxxx.....");
    EXPECT_FLOAT_EQ(object.Children()[0]->Scale().x, 1);
    EXPECT_FLOAT_EQ(object.Children()[6]->Scale().x, 1.6f);
}

TEST_F(Effects, OneDarkLightRunsBackwards)
{
    auto& marquee = object.Add<MarqueeController>();
    for (int i = 0; i < 3; ++i) marquee.m_Lights.push_back(object.AddChild("Light"));
    object.Wake();
    EXPECT_THAT(Lit(0.13f), ElementsAre(1, 2));
    EXPECT_THAT(Lit(0.12f), ElementsAre(0, 1));
    EXPECT_THAT(Lit(0.12f), ElementsAre(0, 2));
    EXPECT_THAT(Lit(0.12f), ElementsAre(1, 2));
}

TEST_F(Effects, WhatBlinkedIsSeenWhenTheBlinkingIsTakenAway)
{
    object.AddChild("Child");
    auto& blink = object.Add<BlinkingObject>();
    object.Wake();
    EXPECT_EQ(Lit(0.4f).size(), 1u);
    EXPECT_EQ(Lit(0.3f).size(), 0u);
    blink.Destroy();
    EXPECT_EQ(Lit(0.01f).size(), 1u);
}
