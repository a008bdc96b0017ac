#include "core/Events.h"
#include "engine/Scene.h"
#include <gtest/gtest.h>
#include <stdexcept>

namespace {
struct SpinEvent : GameEvent {
    int bet = 0;
};
struct TurboSpinEvent : SpinEvent {};

struct Listener : Component {
    std::string* heard = nullptr;
    std::function<void()> then;
    void onSpin(const SpinEvent&)
    {
        *heard += object().Name();
        if (then) then();
    }
    void onTurbo(const TurboSpinEvent& event) { *heard += object().Name() + "!" + std::to_string(event.bet); }
    void onAny(const GameEvent&) { *heard += "?"; }
    void onFail(const SpinEvent&) { throw std::runtime_error("no coins"); }
};

struct EventsTest : testing::Test {
    App app{{.window = false}};
    Events& events = Events::Instance();
    std::string heard;

    Listener& Add(const char* name)
    {
        auto& listener = app.scene.Root().AddChild(name).Add<Listener>();
        listener.heard = &heard;
        return listener;
    }
    std::string Raise()
    {
        events.Raise(SpinEvent());
        return std::exchange(heard, {});
    }
};
}

TEST_F(EventsTest, ReachListenersOfTheExactRunTimeClass)
{
    Listener& a = Add("a");
    events.AddListener(a, &Listener::onAny);
    events.AddListener(a, &Listener::onSpin);
    events.AddListener(a, &Listener::onTurbo);
    TurboSpinEvent turbo;
    turbo.bet = 5;
    events.Raise(static_cast<const GameEvent&>(turbo));
    EXPECT_EQ(std::exchange(heard, {}), "a!5");
    EXPECT_EQ(Raise(), "a");
}

TEST_F(EventsTest, GoOverASnapshotInTheOrderOfAdding)
{
    Listener &a = Add("a"), &b = Add("b"), &c = Add("c"), &d = Add("d");
    for (Listener* each : {&a, &b, &c}) events.AddListener(*each, &Listener::onSpin);
    a.then = [&] {
        events.RemoveListener(c, &Listener::onSpin);
        events.AddListener(d, &Listener::onSpin);
        a.then = nullptr;
    };
    EXPECT_EQ(Raise(), "abc");
    EXPECT_EQ(Raise(), "abd");
    events.AddListener(a, &Listener::onSpin); // twice: heard twice, and the last one goes first
    EXPECT_EQ(Raise(), "abda");
    events.RemoveListener(a, &Listener::onSpin);
    events.RemoveListener(c, &Listener::onSpin);
    EXPECT_EQ(Raise(), "abd");
}

TEST_F(EventsTest, SkipOwnersThatAreGone)
{
    Listener &a = Add("a"), &b = Add("b"), &c = Add("c");
    for (Listener* each : {&a, &b, &c}) events.AddListener(*each, &Listener::onSpin);
    a.then = [&] {
        b.Destroy();
        c.object().SetActive(false);
    };
    EXPECT_EQ(Raise(), "ac"); // the inactive still hear
    app.Step(0.1f);
    a.then = nullptr;
    EXPECT_EQ(Raise(), "ac");
}

TEST_F(EventsTest, RaiseOneDueDelayedEventAPump)
{
    events.AddListener(Add("a"), &Listener::onSpin);
    events.AddListener(Add("b"), &Listener::onTurbo);
    auto pump = [&] {
        events.Update();
        return std::exchange(heard, {});
    };
    events.Raise(SpinEvent(), 0.3f);
    events.Raise(TurboSpinEvent(), 0.1f);
    events.Raise(TurboSpinEvent(), 0.1f);
    EXPECT_EQ(pump(), "");
    app.Step(0.15f);
    EXPECT_EQ(pump(), "b!0");
    app.Step(0.2f);
    EXPECT_EQ(pump(), "a"); // the oldest that is due
    EXPECT_EQ(pump(), "b!0");
    EXPECT_EQ(pump(), "");
}

TEST_F(EventsTest, AFailingHandlerHearsADelayedEventOnce)
{
    events.AddListener(Add("a"), &Listener::onFail);
    events.Raise(SpinEvent(), 0);
    EXPECT_THROW(events.Update(), std::runtime_error);
    EXPECT_NO_THROW(events.Update());
}
