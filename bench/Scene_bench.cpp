/*
 * Measures the scene without a window: frames with moving objects, building and freeing a popup,
 * and raising an event. Each benchmark builds its own App, and the objects under its root do the
 * work through their components.
 */
#include "Bench.h"
#include "core/Events.h"
#include "engine/App.h"
#include "engine/Scene.h"
#include <cmath>

namespace {

struct Mover : Component {
    float angle = 0;
    void Update() override { object().SetPosition({100 * std::sin(angle += 0.01f), 50}); }
};

void MovingObjects(benchmark::State& state)
{
    App app({.window = false});
    Object& panel = app.scene.Root().AddChild("panel");
    for (int i = 0; i < 800; ++i) {
        Object& object = panel.AddChild("object");
        if (i < 600) object.Add<Mover>();
    }
    for (auto _ : state) {
        app.Step(1.f / 60);
        // Asks all 800 for their place, also the 200 without a Mover, so the time includes working
        // out positions.
        for (Object* child : panel.Children()) benchmark::DoNotOptimize(child->World());
    }
}
BENCHMARK(MovingObjects)->Name("a frame with 800 objects, 600 moving");

void CreateAndFree(benchmark::State& state)
{
    App app({.window = false});
    for (auto _ : state) {
        // Asleep while its 199 parts are added, then woken as a whole.
        Object& popup = app.scene.Root().AddSleepingChild("popup");
        for (int i = 0; i < 199; ++i) popup.AddChild("part").Add<Mover>();
        popup.Wake();
        popup.Destroy();
        // Timed with the rest, so that whatever Destroy leaves for the next step is counted in the
        // same turn.
        app.Step(0);
    }
}
BENCHMARK(CreateAndFree)->Name("200 objects made in code and freed");

struct BellEvent : GameEvent {};
struct Ear : Component {
    int heard = 0;
    void onBell(const BellEvent&) { ++heard; }
};

void RaiseEvent(benchmark::State& state)
{
    Against(state, 0.9e-6);
    App app({.window = false});
    for (int i = 0; i < 10; ++i) Events::Instance().AddListener(app.scene.Root().AddChild("ear").Add<Ear>(), &Ear::onBell);
    BellEvent bell;
    for (auto _ : state) Events::Instance().Raise(bell);
}
BENCHMARK(RaiseEvent)->Name("an event to 10 listeners");

}
