/*
 * Steps an app with 2,000 tweens whose duration of 1e6 is so long that they go on running through
 * the whole measure.
 */
#include "Bench.h"
#include "engine/App.h"
#include "engine/Scene.h"
#include "engine/Tween.h"

namespace {

void RunningTweens(benchmark::State& state)
{
    Against(state, 305e-6);
    App::Settings settings;
    settings.window = false;
    App app(settings);
    for (int i = 0; i < 2000; ++i) MoveTo(app.scene.Root().AddChild("Ball"), {float(i), 500}, 1e6f);
    for (auto _ : state) app.Step(1 / 60.0f);
}
BENCHMARK(RunningTweens)->Name("a frame with 2,000 running position tweens");

}
