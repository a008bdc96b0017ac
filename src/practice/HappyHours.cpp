#include "practice/HappyHours.h"
#include "engine/Date.h"
#include <cmath>

namespace practice {

namespace {

constexpr double Every = 3600, Lasts = 1800;                   // seconds
constexpr int MinBet = 2;

double StartOfPeriod(const World& world) { return std::floor(world.now / Every) * Every; }
bool Runs(const World& world) { return world.now < StartOfPeriod(world) + Lasts; }

}

HappyHour NextHappyHour(const World& world)
{
    double start = StartOfPeriod(world) + (Runs(world) ? 0 : Every);
    auto text = [](double date) { return FormatDate(date, "yyyy-MM-dd HH:mm:ss"); };
    HappyHour happy{text(start), text(start + Lasts), {}, MinBet};
    auto turn = std::size_t(start / Every) % std::max<std::size_t>(world.machines.size(), 1);
    if (!world.machines.empty()) happy.games.push_back(std::next(world.machines.begin(), std::ptrdiff_t(turn))->first);
    return happy;
}

std::optional<HappyHour> CurrentHappyHour(const World& world)
{
    if (!Runs(world)) return {};
    return NextHappyHour(world);
}

}
