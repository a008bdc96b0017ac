#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/Scene.h"
#include <gtest/gtest.h>
#include <stdexcept>

namespace {
// Adds a letter when it goes, as a lock or a spinner would let go.
struct Letter {
    std::string& told;
    ~Letter() { told += "~"; }
};

struct Worker : Component {
    std::string told;
    bool open = false;

    std::string Told() { return std::exchange(told, {}); }
    void LateUpdate() override { told += "|"; }

    Routine Steps()
    {
        Letter letter{told};
        told += "a";
        co_await NextFrame();
        told += "b";
        co_await EndOfFrame();
        told += "c";
        co_await EndOfFrame();
        told += "d";
    }
    Routine Waits()
    {
        co_await Seconds(0.25f);
        told += "s";
        co_await RealSeconds(0.25f);
        told += "r";
        co_await Until([this] { return open; });
        told += "o";
    }
    Routine AsksToEnd()
    {
        Letter letter{told};
        co_await Until([this] {
            StopAllRoutines();
            return true;
        });
        told += "never";
    }
    Routine AsksInVain()
    {
        co_await Until([]() -> bool { throw std::runtime_error("no answer"); });
        told += "never";
    }
    Routine Nothing() { co_return; }
    Routine Many(int count)
    {
        for (int i = 0; i < count; ++i) co_await Nothing();
        told += "m";
    }
    Routine Deep(int depth)
    {
        if (depth > 0) co_await Deep(depth - 1);
        else co_await NextFrame();
    }
    Routine Fails()
    {
        co_await NextFrame();
        throw std::runtime_error("no ball");
    }
    Routine Catches()
    {
        try {
            co_await Fails();
        } catch (const std::exception& error) {
            told += error.what();
        }
    }
    Routine EndsItself()
    {
        Letter letter{told};
        object().SetActive(false);
        told += "e";
        co_await NextFrame();
        told += "never";
    }
    Routine WaitsFor(RoutineHandle other)
    {
        co_await Finished(other);
        told += "f";
    }
};

struct RoutineTest : testing::Test {
    App app{{.window = false}};
    Worker& worker = app.scene.Root().AddChild("worker").Add<Worker>();
    std::string Frame(float seconds = 0.1f)
    {
        app.Step(seconds);
        return worker.Told();
    }
};
}

TEST_F(RoutineTest, RunsItsFirstStretchInsideTheStart)
{
    auto handle = worker.StartRoutine(worker.Steps());
    EXPECT_EQ(worker.Told(), "a");
    EXPECT_EQ(Frame(), "b|c");
    EXPECT_TRUE(handle.Running());
    EXPECT_EQ(Frame(), "|d~");
    EXPECT_FALSE(handle.Running());
}

TEST_F(RoutineTest, WaitsForGameTimeRealTimeAndConditions)
{
    worker.StartRoutine(worker.Waits());
    app.clock.SetTimeScale(0.5f);
    for (int i = 0; i < 4; ++i) EXPECT_EQ(Frame(), "|");
    EXPECT_EQ(Frame(), "s|");
    app.clock.SetTimeScale(0);
    EXPECT_EQ(Frame(), "|");
    EXPECT_EQ(Frame(), "|");
    EXPECT_EQ(Frame(), "r|");
    EXPECT_EQ(Frame(), "|");
    worker.open = true;
    EXPECT_EQ(Frame(), "o|");
}

TEST_F(RoutineTest, ZeroLengthStepsNeedNoStack)
{
    worker.StartRoutine(worker.Many(1000000));
    EXPECT_EQ(worker.Told(), "m");
    auto deep = worker.StartRoutine(worker.Deep(1000));
    Frame();
    EXPECT_FALSE(deep.Running());
}

TEST_F(RoutineTest, EndsWithItsObjectAndLetsGoOfWhatItHolds)
{
    worker.StartRoutine(worker.Steps());
    worker.object().SetActive(false);
    EXPECT_EQ(worker.Told(), "a~");
    EXPECT_FALSE(worker.StartRoutine(worker.Steps()).Running());
    EXPECT_EQ(worker.Told(), "");
    worker.object().SetActive(true);
    EXPECT_EQ(Frame(), "|");

    worker.StartRoutine(worker.EndsItself()); // goes on to its next wait
    EXPECT_EQ(worker.Told(), "e~");
    worker.object().SetActive(true);

    worker.StartRoutine(worker.AsksToEnd());
    EXPECT_EQ(Frame(), "~|");

    auto one = worker.StartRoutine(worker.Steps()), other = worker.StartRoutine(worker.Steps());
    worker.StopRoutine(one);
    EXPECT_FALSE(one.Running());
    EXPECT_TRUE(other.Running());
    EXPECT_EQ(worker.Told(), "aa~");
    worker.object().Destroy();
    EXPECT_FALSE(other.Running());
    app.Step(0.1f);
}

TEST_F(RoutineTest, AFailureEndsOneRoutineAndReachesTheOneThatAwaitsIt)
{
    std::string log;
    LogListener listener([&](std::string_view line, LogLevel) { log += line; });
    worker.StartRoutine(worker.Fails());
    worker.StartRoutine(worker.Catches());
    EXPECT_EQ(Frame(), "no ball|");
    EXPECT_NE(log.find("of worker failed: no ball"), log.npos) << log;
    worker.StartRoutine(worker.AsksInVain());
    EXPECT_EQ(Frame(), "|");
    EXPECT_NE(log.find("no answer"), log.npos) << log;
}

TEST_F(RoutineTest, WaitsForAnother)
{
    auto first = worker.StartRoutine(worker.Deep(0));
    worker.StartRoutine(worker.WaitsFor(first));
    EXPECT_EQ(worker.Told(), "");
    worker.StartRoutine(worker.WaitsFor({})); // over already: at once
    EXPECT_EQ(worker.Told(), "f");
    EXPECT_EQ(Frame(), "f|");
}

TEST_F(RoutineTest, CallsFallDueOnTheGameClockInTheOrderTheyWereSet)
{
    auto tell = [this](const char* what) { return [this, what] { worker.told += what; }; };
    worker.Invoke("late", 0.2f, tell("l"));
    worker.Invoke("early", 0.1f, tell("1"));
    worker.Invoke("early", 0.1f, tell("2"));
    worker.Invoke("now", 0, [&, tell] {
        worker.told += "n";
        worker.Invoke("next", 0, tell("x"));
    });
    EXPECT_EQ(worker.Told(), "");
    EXPECT_EQ(Frame(0.15f), "n12|");
    worker.object().SetActive(false); // they go on
    EXPECT_EQ(Frame(), "xl");
    EXPECT_FALSE(worker.IsInvoking());
}

TEST_F(RoutineTest, CallsRepeatUntilTheyAreCancelled)
{
    int count = 0;
    worker.InvokeRepeating("tick", 1, 0.5f, [&] {
        if (++count == 5) worker.CancelInvoke("tick");
    });
    app.Step(0.9f);
    EXPECT_EQ(count, 0);
    app.Step(0.2f);
    EXPECT_EQ(count, 1);
    app.Step(1); // a long frame misses none
    EXPECT_EQ(count, 3);
    EXPECT_TRUE(worker.IsInvoking("tick"));
    app.clock.SetTimeScale(0);
    app.Step(5);
    EXPECT_EQ(count, 3);
    app.clock.SetTimeScale(1);
    app.Step(5);
    EXPECT_EQ(count, 5);
    EXPECT_FALSE(worker.IsInvoking("tick"));
    worker.Invoke("gone", 0.1f, [&] { count = -1; });
    worker.object().Destroy();
    app.Step(1);
    EXPECT_EQ(count, 5);
}
