/*
 * Shuffles one list of 90 numbers over and over, starting from a fixed seed.
 */
#include "Bench.h"
#include "engine/Random.h"
#include <vector>

namespace {

void Shuffle(benchmark::State& state)
{
    Random random(7);
    std::vector<int> balls(90);
    for (auto _ : state) {
        random.Shuffle(balls);
        benchmark::DoNotOptimize(balls.data());
    }
}
BENCHMARK(Shuffle)->Name("90 balls shuffled");

}
