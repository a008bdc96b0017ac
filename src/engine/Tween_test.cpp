/*
 * Checks tweens, sequences, paths, swings and eases from outside, by stepping a windowless App
 * through chosen spans of time and comparing values after each step. Callbacks write words into
 * one string, so a single comparison covers which of them ran and in what order. Reading that
 * string empties it, and a check therefore sees only what happened since the one before. Many
 * tests call SetEase(Ease::Linear) to keep the expected numbers plain; where they don't, the
 * default quadratic ease is part of the sum.
 */
#include "engine/Tween.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "engine/Scene.h"
#include <gtest/gtest.h>

namespace {
// Has no behaviour of its own; it stands in wherever a tween or sequence needs a component as its
// target or owner.
struct Owner final : Component {};

struct TweenTest : testing::Test {
    // The fixed seed makes the random directions of Shake the same in each run.
    App app{{.window = false, .seed = 1}};
    Object& ball = app.scene.Root().AddChild("Ball");
    Owner& owner = ball.Add<Owner>();
    std::string told;

    // The returned function keeps its own copy of the word but writes through this, so it must not
    // be called after the fixture is gone.
    std::function<void()> Tell(std::string what)
    {
        return [this, what] { told += what + " "; };
    }
    std::string Told() { return std::exchange(told, {}); }
    // Leaves out OnUpdate, whose number of calls would depend on how the time is cut into steps.
    Tween Report(Tween tween, const std::string& name)
    {
        return tween.OnStart(Tell(name + ":start"))
            .OnStep(Tell(name + ":step"))
            .OnComplete(Tell(name + ":complete"))
            .OnKill(Tell(name + ":kill"));
    }
    float X() { return ball.Position().x; }
    void Steps(int count, float seconds)
    {
        while (count-- > 0) app.Step(seconds);
    }
};
}

TEST_F(TweenTest, DrivesFromTheValueAtItsStart)
{
    Tween move = MoveTo(ball, {100, 50}, 1).SetDelay(1).SetEase(Ease::Linear);
    ball.SetPosition({20, 50});
    app.Step(0.5f);
    // Moved during the wait: the tween must start from 40, not from the 0 or 20 that held earlier.
    ball.SetPosition({40, 50});
    app.Step(0.5f);
    EXPECT_EQ(ball.Position(), (Vec2{40, 50}));
    app.Step(0.5f);
    // Half of the way from 40 to 100 is 70. Elapsed leaves out the delay, hence 0.5 and not 1.5.
    EXPECT_EQ(ball.Position(), (Vec2{70, 50}));
    EXPECT_FLOAT_EQ(move.Elapsed(), 0.5f);
    EXPECT_TRUE(move.Running());
    Steps(5, 0.1f); // sums up to a little less than it should
    EXPECT_EQ(ball.Position(), (Vec2{100, 50}));
    EXPECT_FALSE(move.Running());
    EXPECT_EQ(app.tweens.Count(), 0);

    MoveTo(ball, {0, 50}, 1); // quadratic out without a name
    app.Step(0.5f);
    // Halfway in time, quadratic out has covered 1 - 0.5 * 0.5 = 0.75 of the way from 100 to 0.
    EXPECT_FLOAT_EQ(X(), 25);
}

TEST_F(TweenTest, DrivesEachKindOfValue)
{
    // Steps only half a second, so a tween of one second is still running when the next one is
    // made and ends during that one's step.
    auto half = [&](Tween tween) {
        tween.SetEase(Ease::Linear);
        app.Step(0.5f);
    };
    half(ScaleTo(ball, 3, 1));
    EXPECT_EQ(ball.Scale(), (Vec2{2, 2}));
    half(SizeTo(ball, {200, 100}, 1));
    EXPECT_EQ(ball.Size(), (Vec2{150, 100}));
    half(MoveYTo(ball, 10, 1));
    half(MoveXTo(ball, 10, 1)); // both at once
    // The step that brought x to 5 also finished y, which had been left at 5.
    EXPECT_EQ(ball.Position(), (Vec2{5, 10}));
    app.Step(1);
    Object& child = ball.AddChild("Child");
    half(MoveWorldTo(child, {0, 0}, 0.5f));
    EXPECT_NEAR(child.WorldPosition().Length(), 0, 1e-3);
    double amount = 0;
    // Near 1e15 neighbouring floats lie millions apart, while doubles lie 0.125 apart, so 500.5
    // comes out exactly only if the whole sum is done in double.
    half(NumberTo(owner, 1e15, 1e15 + 1001, 1, [&](double value) { amount = value; }));
    EXPECT_EQ(amount, 1e15 + 500.5);
    app.Step(0.5f);
    EXPECT_EQ(amount, 1e15 + 1001);
}

TEST_F(TweenTest, DrivesTheLookOfGraphicsAlsoWhileHidden)
{
    Image& image = ball.Add<Image>();
    CanvasGroup& group = ball.Add<CanvasGroup>();
    ColorTo(image, {0, 1, 0, 1}, 1).SetEase(Ease::Linear);
    FillTo(image, 0, 1).SetEase(Ease::Linear);
    FadeTo(group, 0, 1).SetEase(Ease::Linear);
    ball.SetActive(false);
    app.Step(0.5f);
    EXPECT_EQ(image.GetColor(), (Color{0.5f, 1, 0.5f, 1}));
    EXPECT_EQ(image.Fill(), 0.5f);
    EXPECT_EQ(group.Alpha(), 0.5f);
    app.Step(0.5f);
    // No length and a step of no time: the tween still has to reach its end in that step, and
    // change nothing but the alpha.
    FadeTo(image, 0.25f, 0);
    app.Step(0);
    EXPECT_EQ(image.GetColor(), (Color{0, 1, 0, 0.25f}));
}

TEST_F(TweenTest, LeavesOutTheCallbacksOfADestroyedOwner)
{
    Object& popup = app.scene.Root().AddChild("Popup");
    MoveXTo(ball, 100, 1).SetOwner(popup.Add<Owner>()).OnStart(Tell("start")).OnComplete(Tell("never"));
    app.Step(0.5f);
    popup.Destroy();
    app.Step(0.5f);
    EXPECT_EQ(Told(), "start ");
    // Only the callbacks belong to the popup; the move belongs to the ball and runs to its end.
    EXPECT_EQ(X(), 100);
}

TEST_F(TweenTest, TurnsBeyondWholeTurns)
{
    for (int spin = 0; spin < 2; ++spin) { // again, though it stands at -720
        RotateTo(ball, -720, 1).SetEase(Ease::Linear);
        app.Step(0.25f);
        // A quarter of -720. The second spin reads its start as 0 instead of -720, otherwise it
        // would not move at all.
        EXPECT_FLOAT_EQ(ball.Rotation(), -180);
        app.Step(0.75f);
        EXPECT_EQ(ball.Rotation(), -720);
    }
    ball.SetRotation(-15);
    RotateTo(ball, 15, 1).SetEase(Ease::Linear);
    app.Step(0.5f);
    EXPECT_FLOAT_EQ(ball.Rotation(), 0);
}

TEST_F(TweenTest, KillCompletesNothingAndCompleteRunsTheRest)
{
    Tween killed = Report(MoveTo(ball, {100, 0}, 1), "a");
    app.Step(0.5f);
    killed.Kill();
    EXPECT_EQ(Told(), "a:start a:kill ");
    app.Step(1);
    // Killed at half time, it stays where quadratic out had brought it: 0.75 of 100.
    EXPECT_FLOAT_EQ(X(), 75);
    // The handle now refers to a tween that is gone, and both calls must do nothing.
    killed.Complete();
    killed.Kill();
    EXPECT_EQ(Told(), "");

    // Complete skips the wait of 5 seconds but still tells each loop. The third of three loops
    // runs forward again, so x ends at 0 and not at the 75 it came from.
    Report(MoveTo(ball, {0, 0}, 1).SetDelay(5).SetLoops(3, Loop::BackAndForth), "b").Complete();
    EXPECT_EQ(Told(), "b:start b:step b:step b:step b:complete b:kill ");
    EXPECT_EQ(X(), 0);

    Tween endless = Report(MoveTo(ball, {10, 0}, 1).SetLoops(-1), "c");
    app.Step(1.5f);
    Told();
    // An endless tween has no last loop, so Complete finishes the one it is in: one step, then the
    // end.
    endless.Complete();
    EXPECT_EQ(Told(), "c:step c:complete c:kill ");
    EXPECT_EQ(X(), 10);
}

TEST_F(TweenTest, EndsSilentlyWithItsTarget)
{
    Object& other = app.scene.Root().AddChild("Other");
    // Held by the callback as well; the count is back at 1 only when the ended tween has let go of
    // its functions.
    auto held = std::make_shared<int>();
    Report(MoveTo(other, {100, 0}, 1), "a").OnUpdate([held] {});
    Report(Sequence(owner).Append(Report(MoveTo(other, {0, 0}, 1), "part")).AppendCall(Tell("call")), "whole");
    app.Step(0.1f);
    // Neither "a" nor "part" says kill later on: losing the target is not told, unlike a call of
    // Kill.
    EXPECT_EQ(Told(), "a:start whole:start part:start ");
    other.Destroy();
    app.Step(0.5f);
    app.Step(0.5f);
    EXPECT_EQ(Told(), "call whole:step whole:complete whole:kill "); // a sequence outlives its part
    EXPECT_EQ(held.use_count(), 1);
    Report(NumberTo(owner, 0, 1, 1, [](double) {}), "b");
    owner.Destroy();
    app.Step(2);
    EXPECT_EQ(Told(), "");
    EXPECT_EQ(app.tweens.Count(), 0);
}

TEST_F(TweenTest, LoopsAgainBackAndForthAndFurther)
{
    struct {
        Loop loop;
        float after[5];
    } cases[] = {
        {Loop::Restart, {50, 0, 50, 0, 50}},
        {Loop::BackAndForth, {50, 100, 50, 0, 50}},
        {Loop::Increment, {50, 100, 150, 200, 250}},
    };
    for (auto& each : cases) {
        ball.SetPosition({0, 0});
        Tween tween = MoveXTo(ball, 100, 1).SetEase(Ease::Linear).SetLoops(-1, each.loop);
        for (float x : each.after) {
            app.Step(0.5f);
            EXPECT_FLOAT_EQ(X(), x);
        }
        tween.Kill();
    }
    Report(ScaleTo(ball, 2, 1).SetLoops(5, Loop::BackAndForth), "a");
    app.Step(3.5f);
    EXPECT_EQ(Told(), "a:start a:step a:step a:step ");
    // The step overshoots the end by far, yet loops four and five are told one by one, and the
    // fifth, running forward, leaves the scale at 2.
    app.Step(10);
    EXPECT_EQ(ball.Scale().x, 2);
    EXPECT_EQ(Told(), "a:step a:step a:complete a:kill ");
}

TEST_F(TweenTest, ObeysItsClock)
{
    Tween game = MoveXTo(ball, 100, 1).SetEase(Ease::Linear).SetDelay(1);
    MoveYTo(ball, 100, 1).SetEase(Ease::Linear).SetRealTime();
    app.clock.SetTimeScale(0);
    app.Step(0.5f);
    // With the game's time stopped, only the tween in real time moves.
    EXPECT_EQ(ball.Position(), (Vec2{0, 50}));
    app.clock.SetTimeScale(1);
    game.SetTimeScale(2); // its wait is shortened too
    app.Step(0.75f);
    // 0.75 seconds at double speed are 1.5: one for the wait and half of the way.
    EXPECT_FLOAT_EQ(X(), 50);
    game.Pause();
    app.Step(5);
    EXPECT_FLOAT_EQ(X(), 50);
    EXPECT_TRUE(game.Running());
    game.Play();
    game.SetTimeScale(0.5f);
    app.Step(0.5f);
    // Half a second at half speed adds a quarter to the 50.
    EXPECT_FLOAT_EQ(X(), 75);
}

TEST_F(TweenTest, WhatIsMadeInAFrameHasItsFirstStepInTheNext)
{
    struct Starter final : Component {
        // Runs inside a step, so the tween is born in the middle of a frame and that frame's half
        // second must not count for it.
        void Start() override { MoveXTo(object(), 100, 1).SetEase(Ease::Linear); }
    };
    ball.Add<Starter>();
    app.Step(0.5f);
    EXPECT_EQ(X(), 0);
    app.Step(0.5f);
    EXPECT_FLOAT_EQ(X(), 50);
}

TEST_F(TweenTest, MayBeKilledOrStartedByACallback)
{
    Tween first, second;
    second = Report(MoveYTo(ball, 100, 1), "b");
    // "b" is older and has already ended when this runs, so killing it does nothing. Killing the
    // tween whose own callback is running must leave out its step and complete but still tell its
    // kill.
    first = Report(MoveXTo(ball, 100, 1), "a").OnUpdate([&] {
        told += "update ";
        second.Kill();
        first.Kill();
        for (int i = 0; i < 1000; ++i) ScaleTo(ball, 2, 0); // more room is needed meanwhile
    });
    app.Step(2);
    EXPECT_EQ(Told(), "b:start b:step b:complete b:kill a:start update a:kill ");
    // All that were made in the callback are still waiting for their first frame, though they have
    // no length.
    EXPECT_EQ(app.tweens.Count(), 1000);
    app.Step(0);
    EXPECT_EQ(app.tweens.Count(), 0);

    // Destroys the target that both tweens share. The one that is just completing still tells its
    // kill, the other ends without a word.
    MoveXTo(ball, 0, 1).OnComplete([&] { ball.Destroy(); }).OnKill(Tell("kill"));
    MoveYTo(ball, 0, 1).OnStep([&] { throw std::runtime_error("it goes on"); }).OnKill(Tell("none"));
    app.Step(1);
    EXPECT_EQ(Told(), "kill ");
}

TEST_F(TweenTest, SequencesRunTheirPartsInOrder)
{
    Sequence all(owner);
    all.Append(Report(MoveXTo(ball, 100, 1), "x")).Join(Report(MoveYTo(ball, 50, 0.5f).SetDelay(0.25f), "y"));
    all.AppendInterval(1).AppendCall(Tell("call")).Append(Report(MoveXTo(ball, 0, 1), "back")).InsertCall(0.5f, Tell("half"));
    Report(all, "all");
    // x takes 0 to 1, with y joined at 0 and done by 0.75; the interval lasts until 2, where the
    // call sits, and "back" takes 2 to 3.
    EXPECT_FLOAT_EQ(all.Duration(), 3);
    app.Step(0.5f);
    EXPECT_EQ(Told(), "all:start x:start y:start half ");
    app.Step(10); // all at once, still one after another
    EXPECT_EQ(Told(),
        "y:step y:complete y:kill x:step x:complete x:kill call back:start back:step back:complete back:kill "
        "all:step all:complete all:kill ");
    EXPECT_EQ(ball.Position(), (Vec2{0, 50}));
    EXPECT_EQ(app.tweens.Count(), 0);

    // At 1.5 "x" has ended and "z" is halfway, so Kill tells only the part still running, and it
    // before the sequence.
    Tween killed = Sequence(owner).Append(Report(MoveXTo(ball, 5, 1), "x")).Append(Report(MoveXTo(ball, 6, 1), "z")).OnKill(Tell("kill"));
    app.Step(1.5f);
    Told();
    killed.Kill();
    EXPECT_EQ(Told(), "z:kill kill ");
    app.Step(0);
    EXPECT_EQ(app.tweens.Count(), 0);
}

TEST_F(TweenTest, SequencesLoopWithAllTheirParts)
{
    auto zigzag = [&](Loop loop) {
        ball.SetPosition({0, 0});
        Sequence inner(owner);
        inner.Append(MoveXTo(ball, 100, 1).SetEase(Ease::Linear)).Append(MoveXTo(ball, 50, 1).SetEase(Ease::Linear));
        return Sequence(owner).Append(inner).AppendCall(Tell("call")).SetLoops(-1, loop);
    };
    struct {
        Loop loop;
        float after[9];
    } cases[] = {
        {Loop::Restart, {50, 100, 75, 0, 50, 100, 75, 0, 50}},
        {Loop::BackAndForth, {50, 100, 75, 50, 75, 100, 50, 0, 50}},
        {Loop::Increment, {50, 100, 75, 50, 100, 150, 125, 100, 150}},
    };
    for (auto& each : cases) {
        Tween tween = zigzag(each.loop);
        for (float x : each.after) {
            app.Step(0.5f);
            EXPECT_FLOAT_EQ(X(), x) << int(each.loop);
        }
        // 4.5 seconds hold two full loops, but on the way back calls are left out.
        EXPECT_EQ(Told(), each.loop == Loop::BackAndForth ? "call " : "call call ");
        tween.Kill();
    }
}

TEST_F(TweenTest, LoopsOfNoLengthNeverHang)
{
    // Without a limit on the loops run in one frame, the step below would work through billions of
    // them.
    int steps = 0, calls = 0;
    Tween endless = Sequence(owner).AppendCall([&] { ++calls; }).SetLoops(-1);
    MoveXTo(ball, 5, 0).SetLoops(2'000'000'000).OnStep([&] { ++steps; });
    MoveYTo(ball, 5, 1e-9f).SetLoops(2'000'000'000, Loop::BackAndForth).OnStep([&] { ++steps; });
    // 50 million times 50 million loops: more than 32 bits can count.
    Sequence(owner).Append(Sequence(owner).AppendCall([&] { ++calls; }).SetLoops(50'000'000)).SetLoops(50'000'000);
    app.Step(3);
    EXPECT_EQ(X(), 5);
    EXPECT_EQ(app.tweens.Count(), 1);
    EXPECT_GT(steps, 0);
    calls = 0;
    app.Step(3);
    EXPECT_EQ(calls, 1); // once a frame
    EXPECT_TRUE(endless.Running());

    // A chain of calls that start one another goes on from frame to frame.
    std::function<void()> again = [&] {
        ++calls;
        Sequence(owner).AppendCall(again);
    };
    again();
    Steps(10, 0.01f);
    // 1 from before, 1 from calling again() here, then 10 steps with one call each from the
    // endless sequence and from the chain.
    EXPECT_EQ(calls, 22);
}

TEST_F(TweenTest, PathsPassTheirPointsEvenly)
{
    auto reached = [&](int point) { told += std::to_string(point) + " "; };
    ball.SetLocalPosition({0, 0});
    PathTo(ball, {{0, 0}, {300, 0}, {300, 100}}, 1, PathKind::Straight).SetEase(Ease::Linear).OnPoint(reached).OnComplete(Tell("end"));
    app.Step(0.25f);
    EXPECT_EQ(Told(), "0 ");
    // The path is 300 + 100 = 400 long and its speed even, so a quarter of the time is 100. Point
    // 0 lies at the start and counts as reached at once.
    EXPECT_NEAR(X(), 100, 1e-3);
    app.Step(0.6f);
    EXPECT_EQ(Told(), "1 ");
    // 0.85 * 400 = 340: past the corner and 40 up.
    EXPECT_NEAR(ball.LocalPosition().y, 40, 1e-3);
    app.Step(1);
    EXPECT_EQ(Told(), "2 end ");
    EXPECT_EQ(ball.LocalPosition(), (Vec2{300, 100}));

    ball.SetLocalPosition({0, 0});
    PathTo(ball, {{100, 100}, {200, 0}}, 1).SetEase(Ease::Linear).SetLoops(2, Loop::BackAndForth).OnPoint(reached);
    app.Step(0.5f);
    EXPECT_NEAR((ball.LocalPosition() - Vec2{100, 100}).Length(), 0, 0.1f);
    app.Step(0.25f);
    // By length this is the middle of the second half; on a straight line y would be 50.
    EXPECT_GT(ball.LocalPosition().y, 50.5f); // a bow, not a corner
    app.Step(1.25f);
    // Point 1 is told once at the turn, point 0 once on the way out and once on the way back.
    EXPECT_EQ(Told(), "0 1 0 ");
    EXPECT_EQ(ball.LocalPosition(), (Vec2{0, 0}));

    PathTo(ball, {{0, 0}, {0, 0}}, 1).OnPoint(reached); // stays where it is, and has been everywhere
    // Without points there is nothing to reach, so the numbers told below come from the path
    // above.
    PathTo(ball, {}, 1).OnPoint(reached);
    app.Step(0.5f);
    EXPECT_EQ(Told(), "0 1 ");
    EXPECT_EQ(ball.LocalPosition(), (Vec2{0, 0}));
}

TEST_F(TweenTest, SwingsComeToRestWhereTheyBegan)
{
    ball.SetPosition({10, 20});
    // 2 * 0.2 rounds to 0 swings and is raised to 2. A quarter of the way in, y is about 20 - 50 *
    // 0.75 = -17.5.
    PunchPosition(ball, {0, -50}, 0.2f, 2);
    PunchScale(ball, {0.5f, 0.5f}, 1, 10, 0);
    PunchRotation(ball, 70, 1);
    float lowest = 100, least = 1, most = 0;
    for (int i = 0; i < 40; ++i) {
        app.Step(0.01f);
        lowest = std::min(lowest, ball.Position().y);
        least = std::min(least, ball.Scale().x);
        most = std::max(most, ball.Scale().x);
    }
    EXPECT_LT(lowest, -10);
    EXPECT_EQ(least, 1); // without elasticity to one side only
    EXPECT_GT(most, 1.3f);
    // Exact, since the last value written is rest without an offset.
    EXPECT_EQ(ball.Position(), (Vec2{10, 20}));

    Shake(ball, 30, 1);
    app.Step(0.33f);
    Shake(ball, 30, 1); // again before it rests, and moved meanwhile
    app.Step(0.33f);
    // Both shakes see the jump and move their middle by it, so they settle at 110 rather than
    // pulling the ball back to 10.
    ball.SetPosition(ball.Position() + Vec2{100, 0});
    Steps(2, 1);
    EXPECT_NEAR((ball.Position() - Vec2{110, 20}).Length(), 0, 1e-3);
    EXPECT_EQ(ball.Scale(), (Vec2{1, 1}));
    EXPECT_EQ(ball.Rotation(), 0);
}

TEST_F(TweenTest, RoutinesWaitForIt)
{
    struct Waiter final : Component {
        Routine Fly()
        {
            co_await Finished(MoveXTo(object(), 100, 1));
            // An empty handle must count as finished, or the routine would wait forever.
            co_await Finished(Tween());
            arrived = true;
        }
        bool arrived = false;
    };
    auto& waiter = ball.Add<Waiter>();
    waiter.StartRoutine(waiter.Fly());
    Steps(2, 0.5f);
    EXPECT_FALSE(waiter.arrived); // it looks again in the next frame
    app.Step(0);
    EXPECT_TRUE(waiter.arrived);
}

TEST_F(TweenTest, KillsByTargetAndById)
{
    Object& other = app.scene.Root().AddChild("Other");
    int id = 0;
    Report(MoveXTo(ball, 100, 1), "x");
    Report(NumberTo(owner, 0, 1, 1, [](double) {}), "n");
    Tween rest = Sequence(other.Add<Owner>()).Append(Report(MoveYTo(ball, 100, 1), "y")).AppendInterval(5);
    MoveXTo(other, 7, 1).SetId(&id);
    EXPECT_TRUE(app.tweens.IsTweening(ball));
    // The three are x, n, whose target is a component of the ball, and y, which is a part of a
    // sequence on another object. That sequence itself goes on.
    EXPECT_EQ(app.tweens.Kill(ball), 3);
    EXPECT_EQ(Told(), "x:kill n:kill y:kill ");
    EXPECT_FALSE(app.tweens.IsTweening(ball));
    EXPECT_TRUE(rest.Running());
    // Only the address serves as the mark; true completes the tween, hence x is 7.
    EXPECT_EQ(app.tweens.Kill(&id, true), 1);
    EXPECT_EQ(other.Position().x, 7);
}

TEST(Ease, BeginsAndEndsExactly)
{
    // Walks the eases by number, so one added behind InOutBounce is not covered until this bound
    // changes.
    for (int i = 0; i <= int(Ease::InOutBounce); ++i) {
        auto ease = Ease(i);
        EXPECT_EQ(Eased(ease, 0), 0) << i;
        EXPECT_EQ(Eased(ease, 1), 1) << i;
        EXPECT_NEAR(Eased(ease, 0.001f), 0, 0.05f) << i; // without a jump
        EXPECT_NEAR(Eased(ease, 0.999f), 1, 0.05f) << i;
    }
    EXPECT_GT(Eased(Ease::OutBack, 0.6f), 1.05f);
    EXPECT_LT(Eased(Ease::InBack, 0.4f), -0.05f);
    // 4 * 0.25 * 0.25 * 0.25.
    EXPECT_FLOAT_EQ(Eased(Ease::InOutCubic, 0.25f), 0.0625f);
    EXPECT_FLOAT_EQ(Eased(Ease::OutBounce, 0.5f), 0.765625f);
    EXPECT_GT(Eased(Ease::OutElastic, 0.15f), 1.2f);
}
