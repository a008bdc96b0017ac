#include "core/StateMachine.h"
#include "engine/ComponentTypes.h"
#include "engine/TestApp.h"
#include <gtest/gtest.h>

namespace {

std::string heard;

struct Told : State {
    explicit Told(std::string name) : name(std::move(name)) {}
    void BeginEnter() override { heard += name + ".BeginEnter "; }
    void EndEnter() override { heard += name + ".EndEnter "; }
    void EndExit() override { heard += name + ".EndExit "; }
    Routine Execute() override
    {
        for (int i = 0; i < 3; ++i) {
            heard += name + std::to_string(i) + " ";
            co_await NextFrame();
        }
    }
    std::string name;
};

struct ToldTransition : StateTransition {
    Routine Exit() override
    {
        heard += "Exit ";
        co_await NextFrame();
    }
    Routine Enter() override
    {
        heard += "Enter ";
        co_await NextFrame();
    }
};

struct Host : Component {};

TEST(StateMachine, RunsOneStateAfterAnother)
{
    heard.clear();
    TestApp app;
    app.types.Add<Host>("Host");
    auto& host = app.scene.Root().AddChild("Host").Add<Host>();
    auto a = std::make_shared<Told>("a"), b = std::make_shared<Told>("b");
    StateMachine machine(a);
    RoutineHandle running = host.StartRoutine(machine.Execute(host));
    app.Step();
    a->Leave(b, std::make_shared<ToldTransition>());
    for (int i = 0; i < 10; ++i) app.Step();
    EXPECT_EQ(heard, "a.BeginEnter a.EndEnter a0 a1 Exit a.EndExit b.BeginEnter Enter b.EndEnter b0 b1 b2 ");
    EXPECT_TRUE(running.Running()) << "b waits until it is told to leave";
    b->Leave(nullptr, std::make_shared<ToldTransition>());
    app.Step();
    EXPECT_FALSE(running.Running());
    EXPECT_EQ(heard.substr(heard.size() - 3), "b2 ");
}

} // namespace
