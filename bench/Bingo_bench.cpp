#include "Bench.h"
#include "engine/Random.h"
#include "rules/bingo/Patterns.h"
#include <array>
#include <bit>

namespace {

// What the client asks for at every ball: what each card has won, what it is near to, and the hints beside the paytable.
void MatchBall(benchmark::State& state)
{
    Random random(7);
    std::vector<bingo::Pattern> list(40);
    for (std::size_t i = 0; i < list.size(); ++i) {
        bingo::Cells cells = 0;
        while (std::popcount(cells) < int(3 + i / 4)) cells |= bingo::Cells(1) << random.Below(15);
        list[i] = {.name = std::to_string(i), .prize = int(2 + i * i), .cells = {{cells, 15}}};
    }
    bingo::Patterns patterns(list, bingo::WinRule::AllThatAreNotOverlapping);
    std::array<bingo::Cells, 4> cards{};
    int balls = 0;
    for (auto _ : state) {
        if (++balls % 40 == 0) cards = {};
        for (bingo::Cells& marks : cards) {
            marks |= bingo::Cells(1) << random.Below(15);
            benchmark::DoNotOptimize(patterns.Won(marks).data());
            benchmark::DoNotOptimize(patterns.NearNotNested(marks).data());
            benchmark::DoNotOptimize(patterns.Near(marks).data());
        }
    }
}
BENCHMARK(MatchBall)->Name("a ball matched over 4 cards and 40 patterns");

}
