#pragma once
#include <benchmark/benchmark.h>
#include <ctime>

// Each module measures itself in a bench/Name_bench.cpp:
//
//   void ReadSettings(benchmark::State& state)
//   {
//       Against(state, 0.074);                       // seconds that a widely used engine needs for the same work
//       for (auto _ : state) benchmark::DoNotOptimize(ParseJson(text));
//   }
//   BENCHMARK(ReadSettings)->Name("2 MB of JSON to values");

// Shown beside the time that was measured.
inline void Against(benchmark::State& state, double seconds) { state.counters["there"] = seconds; }

// For what is measured in memory: shown in place of the time.
inline void Memory(benchmark::State& state, double megabytes, double there = 0)
{
    state.counters["MB"] = megabytes;
    state.counters["there"] = there;
}

// For what is measured as a part of a whole: shown in percent in place of the time.
inline void Share(benchmark::State& state, double share) { state.counters["share"] = share; }

// Bytes handled by each turn of the loop; shown as MB/s.
inline void Handled(benchmark::State& state, std::size_t bytes) { state.SetBytesProcessed(state.iterations() * std::int64_t(bytes)); }

// Seconds that this program has computed: for what is only a part of a turn, with UseManualTime.
inline double Worked()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}
