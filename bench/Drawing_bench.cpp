/*
 * Measures frames of a busy screen, once up to positions and text sizes and once up to the draw
 * commands. Both benchmarks build a Fair, call Move to change the scene and then step the app, so
 * that each frame has new work to do.
 */
#include "Bench.h"
#include "engine/App.h"
#include "engine/DrawList.h"
#include "engine/Drawing.h"
#include "engine/Graphic.h"
#include "engine/Scene.h"
#include "engine/Templates.h"

namespace {

// A busy screen: balls fly, labels stand, counters run.
struct Fair {
    App app{{.window = false}};
    std::vector<Object*> balls;
    std::vector<Text*> labels;
    int frame = 0;

    Fair()
    {
        Object* crowd = app.templates.Create("gallery/crowd", nullptr);
        for (Image* image : crowd->GetAllBelow<Image>()) balls.push_back(&image->object());
        labels = crowd->GetAllBelow<Text>();
    }

    void Move()
    {
        ++frame;
        // Sprites go right by one unit a frame and wrap from 899 to -900: sprite 50 in frame 1 is
        // at 1851 % 1800 - 900 = -849.
        for (std::size_t i = 0; i < balls.size(); ++i)
            balls[i]->SetPosition({float((int(i) * 37 + frame) % 1800) - 900, float((int(i) * 91) % 1000) - 500});
        // Takes labels 0, 10 and so on to 190, so the template needs at least 191. The number
        // grows by 20 a frame, so a label's text differs each time.
        for (int i = 0; i < 20; ++i) labels[std::size_t(i) * 10]->SetText("Coins " + std::to_string(frame * 20 + i));
    }
};

void LogicAndLayout(benchmark::State& state)
{
    Against(state, 163e-6);
    Fair fair;
    for (auto _ : state) {
        fair.Move();
        fair.app.Step(1.f / 60);
        for (Object* ball : fair.balls) benchmark::DoNotOptimize(ball->World());
        for (Text* label : fair.labels) benchmark::DoNotOptimize(label->MeasuredSize());
    }
}
BENCHMARK(LogicAndLayout)->Name("a frame with 600 moving sprites and 200 texts, no drawing");

void DrawCommands(benchmark::State& state)
{
    Against(state, 504e-6);
    Fair fair;
    std::size_t calls = 0;
    for (auto _ : state) {
        fair.Move();
        fair.app.Step(1.f / 60);
        calls = fair.app.drawing.Collect().batches.size();
    }
    if (calls > 2) state.SkipWithError("more than 2 draw calls");
}
BENCHMARK(DrawCommands)->Name("the same with draw commands, no pixels");

}
