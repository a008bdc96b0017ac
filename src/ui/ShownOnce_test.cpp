#include "ui/ShownOnce.h"
#include "engine/TestApp.h"
#include <gtest/gtest.h>

TEST(ShownOnce, ComesOnceOrUntilThePlayerHasTappedIt)
{
    TestApp app;
    auto show = [&](const char* key, bool before, bool untilDone) -> ShownOnce& {
        Object& hint = app.scene.Root().AddChild("Hint");
        auto& once = hint.Add<ShownOnce>();
        once.m_Key = key;
        once.m_Before = before;
        once.m_UntilDone = untilDone;
        app.Step();
        return once;
    };
    EXPECT_TRUE(show("seen", false, false).object().ActiveSelf());
    EXPECT_FALSE(show("seen", false, false).object().ActiveSelf());

    for (int entry = 0; entry < 2; ++entry) EXPECT_TRUE(show("to tap", true, true).object().ActiveSelf());
    show("to tap", true, true).Done();
    EXPECT_FALSE(show("to tap", true, true).object().ActiveSelf());
}
