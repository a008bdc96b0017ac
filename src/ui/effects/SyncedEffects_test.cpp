#include "ui/effects/SyncedEffects.h"
#include "engine/Graphic.h"
#include "engine/TestApp.h"
#include <gtest/gtest.h>

namespace {
template<class T> T& New(TestApp& app, std::string tag = "Mark")
{
    Object& object = app.scene.Root().AddSleepingChild("Member");
    T& made = object.Add<T>();
    made.m_Tag = std::move(tag);
    object.Wake();
    return made;
}
float Alpha(const Component& effect) { return effect.object().Get<CanvasGroup>()->Alpha(); }
}

TEST(SyncedBlinkEffect, AllOfATagBlinkInStep)
{
    TestApp app;
    auto& first = New<SyncedBlinkEffect>(app);
    auto& other = New<SyncedBlinkEffect>(app, "Line");
    other.m_Speed = 10;
    app.Step(0.3f);
    auto& second = New<SyncedBlinkEffect>(app);
    Ref<SyncedBlinkEffect> third = New<SyncedBlinkEffect>(app);
    EXPECT_TRUE(app.StepUntil([&] { return Alpha(first) == 0; }, 0.2f));
    int changes = 0;
    auto inStep = [&](const SyncedBlinkEffect& one, const SyncedBlinkEffect& two, float seconds) {
        float last = Alpha(one);
        for (double end = app.clock.Game() + seconds; app.clock.Game() < end; last = Alpha(one)) {
            app.Step(0.02f);
            EXPECT_EQ(Alpha(one), Alpha(two));
            changes += Alpha(one) != last;
        }
    };
    app.Step(0.42f);
    inStep(first, second, 4.2f);
    EXPECT_EQ(changes, 10);

    // The one that beats time goes, then the next one: the others go on.
    first.object().SetActive(false);
    app.Step(0.9f);
    inStep(second, *third, 1.7f);
    second.object().Destroy();
    app.Step(0.9f);
    float before = Alpha(*third);
    EXPECT_TRUE(app.StepUntil([&] { return Alpha(*third) != before; }, 0.5f));
    EXPECT_EQ(Alpha(other), 1);

    EXPECT_TRUE(app.StepUntil([&] { return Alpha(*third) == 0; }, 1));
    third->StopBlink();
    app.Step(1);
    EXPECT_EQ(Alpha(*third), 0);
}

TEST(SyncedBlinkEffect, GoesOnWhenWhatTheSourceBlinksIsGone)
{
    TestApp app;
    auto& source = New<SyncedBlinkEffect>(app);
    auto& other = New<SyncedBlinkEffect>(app);
    source.m_ToBlink = source.object().AddChild("Light");
    app.Step(0.1f);
    source.m_ToBlink->Destroy();
    EXPECT_TRUE(app.StepUntil([&] { return Alpha(other) == 0; }, 1));
    EXPECT_TRUE(app.StepUntil([&] { return Alpha(other) == 1; }, 1));
}

TEST(SyncedTweenEffect, ThePulseBeginsAnewWhenTheGroupChanges)
{
    TestApp app;
    auto& first = New<SyncedTweenEffect>(app);
    auto& line = New<SyncedTweenEffect>(app, "Line");
    app.Step(0.3f);
    EXPECT_GT(first.object().Scale().x, 1.02f);
    auto& second = New<SyncedTweenEffect>(app);
    app.Step(0.06f);
    EXPECT_LT(first.object().Scale().x, 1.02f);
    EXPECT_GT(line.object().Scale().x, 1.02f);
    for (int i = 0; i < 50; ++i) {
        app.Step(0.03f);
        EXPECT_EQ(first.object().Scale(), second.object().Scale());
    }
    second.object().Destroy();
    app.Step(0.06f);
    EXPECT_LT(first.object().Scale().x, 1.02f);

    // One comes as another one goes.
    app.Step(0.3f);
    line.object().Destroy();
    auto& next = New<SyncedTweenEffect>(app, "Line");
    app.Step(0.3f);
    EXPECT_GT(next.object().Scale().x, 1.02f);
}
