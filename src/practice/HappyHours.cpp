#include "practice/HappyHours.h"
#include "engine/Date.h"
#include <algorithm>
#include <cmath>

namespace practice {

namespace {

constexpr double Every = 3600, Lasts = 1800, ShortLasts = 900; // seconds
constexpr int MinBet = 2;

double StartOfPeriod(const World& world) { return std::floor(world.now / Every) * Every; }
bool Runs(const World& world) { return world.now < StartOfPeriod(world) + Lasts; }

HappyHour Between(double start, double end, std::vector<int> games, int minBet)
{
    return {DateText(start), DateText(end), std::move(games), minBet};
}

}

HappyHour NextHappyHour(const World& world)
{
    double start = StartOfPeriod(world) + (Runs(world) ? 0 : Every);
    std::vector<int> games;
    auto turn = std::size_t(std::max(start, 0.0) / Every) % std::max<std::size_t>(world.machines.size(), 1);
    if (!world.machines.empty()) games.push_back(std::next(world.machines.begin(), std::ptrdiff_t(turn))->first);
    return Between(start, start + Lasts, std::move(games), MinBet);
}

std::optional<HappyHour> HappyHourAt(const World& world, const Account& player, int game)
{
    if (double end = player.hidden["happy hour"].Number(); end > world.now) return Between(world.now, end, {game}, 1);
    if (!Runs(world)) return {};
    return NextHappyHour(world);
}

void GiveShortHappyHour(const World& world, Account& player) { player.hidden.Set("happy hour", world.now + ShortLasts); }

bool IsOver(const World& world, const HappyHour& happy) { return world.now > ReadDate(happy.end).value_or(0); }

}
