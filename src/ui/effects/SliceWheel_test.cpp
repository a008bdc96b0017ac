#include "ui/effects/SliceWheel.h"
#include "engine/TestApp.h"
#include <gtest/gtest.h>

TEST(SliceWheel, TurnsToItsPlaceWhileThePegsPushThePin)
{
    TestApp app;
    Object& pin = app.scene.Root().AddChild("Pin");
    auto& wheel = app.scene.Root().AddChild("Wheel").Add<SliceWheel>();
    wheel.m_Stopper = pin;
    wheel.SetPegs(16, 0);
    wheel.SetAngle(100);
    int started = 0, stopped = 0;
    wheel.onStart.Add(wheel, [&] { ++started; });
    wheel.onStop.Add(wheel, [&] { ++stopped; });

    wheel.Spin(78.5f); // between two pegs
    app.Step(1);
    EXPECT_EQ(started, 1);
    EXPECT_LT(pin.Rotation(), -5) << "the wheel pushes it along";
    app.Step(2);
    wheel.Hurry();
    app.Step(0.4f);
    EXPECT_EQ(stopped, 1);
    EXPECT_FLOAT_EQ(wheel.object().Rotation(), 78.5f + 4 * 360);
    app.Step(0.2f);
    EXPECT_FLOAT_EQ(pin.Rotation(), 0);

    wheel.m_FullTurns = -1;
    wheel.Spin(0);
    app.Step(7);
    EXPECT_FLOAT_EQ(wheel.object().Rotation(), -360);
}
