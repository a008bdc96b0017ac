/*
 * Measures bingo at two levels: pattern matching by itself, and a machine that runs without a
 * window. Machine loads a view, logs in with cards dealt from a fixed seed and keeps one draw
 * ready, which Draw raises as often as a benchmark needs it. Where a draw only prepares a turn,
 * the timer is paused around it.
 */
#include "Bench.h"
#include "app/RegisterFeatures.h"
#include "bingo/engine/BingoBall.h"
#include "bingo/engine/BingoMachine.h"
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "engine/Log.h"
#include "engine/Random.h"
#include "engine/Scene.h"
#include "engine/Templates.h"
#include "gameserver/LoginEvent.h"
#include "gameshell/Presses.h"
#include "rules/bingo/Patterns.h"
#include <array>
#include <bit>

namespace {

// What the client asks for at every ball: what each card has won, what it is near to, and the hints beside the paytable.
void MatchBall(benchmark::State& state)
{
    Random random(7);
    std::vector<bingo::Pattern> list(40);
    // Patterns grow by one cell every four entries: entry 0 has 3 cells, entry 39 has 3 + 39 / 4 =
    // 12 of the 15. A cell that comes up twice doesn't raise the count, so the inner loop goes on
    // until enough different ones are set.
    for (std::size_t i = 0; i < list.size(); ++i) {
        bingo::Cells cells = 0;
        while (std::popcount(cells) < int(3 + i / 4)) cells |= bingo::Cells(1) << random.Below(15);
        list[i] = {.name = std::to_string(i), .prize = int(2 + i * i), .cells = {{cells, 15}}};
    }
    bingo::Patterns patterns(list, bingo::WinRule::AllThatAreNotOverlapping);
    std::array<bingo::Cells, 4> cards{};
    int balls = 0;
    for (auto _ : state) {
        // Marks only pile up, so without this the cards would soon be full and each turn would
        // match the same cells.
        if (++balls % 40 == 0) cards = {};
        for (bingo::Cells& marks : cards) {
            marks |= bingo::Cells(1) << random.Below(15);
            benchmark::DoNotOptimize(patterns.Won(marks).data());
            benchmark::DoNotOptimize(patterns.GetNearPatternsNotOverlapping(marks).data());
            benchmark::DoNotOptimize(patterns.GetNearPatterns(marks).data());
        }
    }
}
BENCHMARK(MatchBall)->Name("a ball matched over 4 cards and 40 patterns");

// A machine without a server: it hears what one would say.
struct Machine {
    App app{{.window = false}};

    explicit Machine(const char* view = "views/90T")
    {
        RegisterFeatures(app.types);
        app.templates.Create(view, nullptr);
        app.Step(0);
        const bingo::Machine& rules = BingoMachine::GetInstance()->Board().Rules();
        auto numbers = bingo::DealCards(rules, 1);
        events::ServerLoginEvent login;
        login.cardNumbers.assign(numbers.begin(), numbers.end());
        login.cardQtd = rules.cards;
        Events::Instance().Raise(login);
        // Takes every second number that was dealt, so each ball is on a card. For 30 balls the
        // last index is 58: the deal must hold at least 59 numbers.
        for (int i = 0; i < rules.balls; ++i) draw.numbers.push_back(numbers[std::size_t(i * 2)]);
    }
    void Draw() { Events::Instance().Raise(draw); }
    events::ServerSpinEvent draw;
};

// Genie's Wish: each ball is looked for on twenty small cards and on the large one.
void MarkTwenty(benchmark::State& state)
{
    Machine machine("views/RerurOrov");
    auto& ball = *machine.app.templates.Create("bingo/engine/ball", nullptr)->Get<BingoBall>();
    const std::vector<int>& balls = machine.draw.numbers;
    std::size_t next = 0;
    for (auto _ : state) {
        // True before the first ball and again after the last: with 30 balls, at turns 0, 30 and
        // 60.
        if (next % balls.size() == 0) {
            state.PauseTiming();
            machine.Draw();
            state.ResumeTiming();
        }
        ball.setNumber(balls[next++ % balls.size()], false, false);
        Events::Instance().Raise(events::GPBallMoveEvent(ball));
    }
}
BENCHMARK(MarkTwenty)->Name("a ball marked on 20 cards and the large one")->Unit(benchmark::kMillisecond);

void StopDraw(benchmark::State& state)
{
    Machine machine;
    for (auto _ : state) {
        // The draw and its first frame stay outside the time, which holds the stop and the frame
        // after it.
        state.PauseTiming();
        machine.Draw();
        machine.app.Step(1.f / 60);
        state.ResumeTiming();
        Events::Instance().Raise(events::UIStopClicked());
        machine.app.Step(1.f / 60);
    }
}
BENCHMARK(StopDraw)->Name("a draw that is stopped at once: 4 cards and a frame")->Unit(benchmark::kMillisecond);

void Flight(benchmark::State& state)
{
    Machine machine;
    int frame = 0;
    for (auto _ : state) {
        if (frame++ % 240 == 0) machine.Draw(); // the last of thirty balls lands four seconds later
        machine.app.Step(1.f / 60);
    }
}
BENCHMARK(Flight)->Name("a frame of a machine with balls in flight")->Unit(benchmark::kMillisecond);

}
