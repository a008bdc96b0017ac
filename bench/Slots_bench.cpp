/*
 * Measures slots at two levels: the rules alone, which spin and look for wins, and an open machine
 * whose reels roll frame by frame. Both take their rules from the project's data through Rules.
 */
#include "Bench.h"
#include "app/RegisterFeatures.h"
#include "core/events/Rounds.h"
#include "engine/Files.h"
#include "engine/Random.h"
#include "engine/Scene.h"
#include "engine/Templates.h"
#include "slots/SlotMachine.h"
#include <numeric>

namespace {

// Reads the machines on the first call and keeps them. An id that isn't among them throws.
const slots::Machine& Rules(int id)
{
    static const auto machines = slots::ReadMachines(Files(ProjectData, ""));
    return machines.at(id);
}

void Wins(benchmark::State& state, int id)
{
    const slots::Machine& machine = Rules(id);
    Random random(3);
    std::vector<int> lines(machine.lines.size());
    // Lines are numbered from 1: a machine with 50 lines plays 1 to 50.
    std::iota(lines.begin(), lines.end(), 1);
    for (auto _ : state) benchmark::DoNotOptimize(machine.Wins(machine.Spin(random), lines).data());
}
BENCHMARK_CAPTURE(Wins, ways, 92)->Name("a spin in 243 ways, and what it wins")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Wins, lines, 89)->Name("a spin on 50 lines, and what it wins")->Unit(benchmark::kMicrosecond);

// Reels, then a win show: it hears what a server would say.
void Rolls(benchmark::State& state)
{
    App app{{.window = false}};
    RegisterFeatures(app.types);
    app.templates.Create("views/UnderWater", nullptr);
    app.Step(0);
    const slots::Machine& machine = Rules(89);
    events::ServerSpinEvent spin;
    // The same symbol in each cell, to give the show after the reels something to win.
    spin.icons.assign(std::size_t(machine.CellCount()), 3);
    spin.win = 1000;
    spin.reply = Table{{"icons", Value::ArrayOf(spin.icons)}};
    auto rolls = [&] {
        auto* open = app.scene.Root().GetBelow<SlotMachine>();
        return open && open->m_Reels.size() == 5 && open->m_Reels[0]->Rolling();
    };
    int frame = 0;
    for (auto _ : state) {
        // At 60 frames a second, a new spin comes every ten seconds.
        if (frame++ % 600 == 0) Events::Instance().Raise(spin);
        app.Step(1.f / 60);
        // The counter has gone up already, so 1 means the first turn. Without this check, a view
        // that ignores the spin would be measured as an idle one.
        if (frame == 1 && !rolls()) return state.SkipWithError("nothing rolls");
    }
}
BENCHMARK(Rolls)->Name("a frame of five reels, then of their wins")->Unit(benchmark::kMillisecond);

}
