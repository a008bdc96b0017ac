/*
 * Measures what the game costs at its start by running this program anew, once as the game and
 * once as a bare window, and taking the difference. Start launches it with --start, StartFor does
 * the work in the new process, and one printed line brings back the clock and the memory.
 */
#include "Bench.h"
#include "Measure.h"
#include "app/RegisterFeatures.h"
#include "engine/App.h"
#include "engine/Scene.h"
#include <SDL.h>
#include <algorithm>
#include <cstdio>
#include <memory>
#include <string>
#include <unistd.h>

namespace {

void OpenBareWindow() // as the game's own where there is no graphics card
{
    SDL_Init(SDL_INIT_VIDEO);
    // Has to be set before the window's surface is asked for, as that is when SDL decides how to
    // show it.
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    SDL_Window* window = SDL_CreateWindow("", 0, 0, 1280, 720, 0);
    SDL_FillRect(SDL_GetWindowSurface(window), nullptr, 0);
    SDL_UpdateWindowSurface(window);
}

struct Started {
    double seconds = 0, megabytes = 0;
};

Started Start(const char* kind)
{
    std::string command = "SDL_VIDEODRIVER=offscreen '" + ThisProgram() + "' --start " + kind + " 2>/dev/null";
    double before = Now(), first = 0, megabytes = 0;
    std::FILE* answer = popen(command.c_str(), "r");
    if (!answer) return {};
    // The first number is the child's steady clock, which both processes share, so subtracting the
    // time before popen gives the whole start.
    bool read = std::fscanf(answer, "%lf %lf", &first, &megabytes) == 2;
    pclose(answer);
    return read ? Started{first - before, megabytes} : Started{};
}

// What the game needs on top of a window with nothing in it.
void StartTime(benchmark::State& state)
{
    Against(state, 0.280);
    for (auto _ : state) state.SetIterationTime(std::max(1e-9, Start("game").seconds - Start("window").seconds));
}
BENCHMARK(StartTime)->Name("process start to the first frame, above a bare window")->UseManualTime()->Iterations(5);

void StartMemory(benchmark::State& state)
{
    // At least 1, because the table takes a size of 0 to mean that memory wasn't measured.
    for (auto _ : state) Memory(state, std::max(1.0, Start("game").megabytes - Start("window").megabytes), 90);
}
BENCHMARK(StartMemory)->Name("memory at that moment")->Iterations(1);

}

// The program that is started: says when its first frame was there, and its memory.
int StartFor(const std::string& kind)
{
    std::unique_ptr<App> app;
    if (kind == "game") {
        app = std::make_unique<App>(App::Settings{});
        RegisterFeatures(app->types);
        app->scene.Load(app->settings.scene);
        app->Step(0);
        app->Step(1 / 60.f);
    } else {
        OpenBareWindow();
    }
    std::printf("%f %f\n", Now(), MemoryInUse());
    // _exit doesn't write out stdio's buffers, so without the flush the parent would read nothing.
    std::fflush(stdout);
    _exit(0);
}
