#include "rules/Wheel.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include <algorithm>

namespace {

constexpr float FirstSliceAngleStart = 11.25f; // degrees from the pin to the first wedge

std::vector<std::int64_t> InOrder(std::vector<std::int64_t> values)
{
    std::ranges::sort(values);
    return values;
}

}

void Wheel::Fill(const std::vector<std::int64_t>& more)
{
    if (more.empty()) return;
    for (std::size_t next = more.size() + 1; Coins.size() < Fewest; ++next) Coins.push_back(more[next % more.size()]);
}

Wheel::Wheel(const Value& item)
{
    for (std::size_t i = 0; i < item["coins"].Size(); ++i) {
        const Value& coins = item["coins"][i];
        if (!coins.IsNumber()) Log("ERROR data: " + coins.Text(), LogLevel::Error);
        Coins.push_back(coins.IsNumber() ? coins.Integer() : 0);
    }
    Fill(InOrder(Coins));
    MaxCoinsIndex = item["max_coin_index"].Int(-1);
    for (std::size_t i = 0; i < item["black_wedge_index"].Size(); ++i)
        if (int wedge = item["black_wedge_index"][i].Int(-1); wedge >= 0 && wedge < int(Coins.size())) BlackWedgeIndex.push_back(wedge);
}

Wheel Wheel::Sorted(const std::vector<std::int64_t>& values)
{
    Wheel wheel;
    wheel.Coins = InOrder(values);
    wheel.Fill(values);
    return wheel;
}

int Wheel::WedgeOf(std::int64_t value) const
{
    auto found = std::find(Coins.rbegin(), Coins.rend(), value);
    return int(Coins.rend() - found) - 1;
}

float Wheel::AngleOf(int wedge) const
{
    int half = 360 / std::max(int(Coins.size()), 1) / 2; // whole degrees
    return FirstSliceAngleStart + float(half) + float(wedge) * AnglePerSlice();
}

std::int64_t Wheel::GetBlackWedgeMaxValue() const
{
    std::int64_t most = 0;
    for (int wedge : BlackWedgeIndex) most = std::max(most, CoinsAt(wedge));
    return most;
}
