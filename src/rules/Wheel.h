#pragma once
#include "engine/Value.h"
#include <cstdint>
#include <vector>

// A wheel of prizes: what its wedges are worth, and how far it is turned when one of them lies under the pin. Fewer than sixteen
// values are repeated until it is full. Wedges count from 0.
struct Wheel {
    static constexpr std::size_t Fewest = 16;

    Wheel() = default;
    explicit Wheel(const Value& item);                            // {"coins": [500, 100], "max_coin_index": 0, "black_wedge_index": [1]}
    static Wheel Sorted(const std::vector<std::int64_t>& values); // the smallest first, then repetitions in the given order

    bool Empty() const { return Coins.empty(); }
    int WedgeOf(std::int64_t value) const; // the last one that is worth it; -1: none
    float AngleOf(int wedge) const;        // degrees, counter-clockwise
    float AnglePerSlice() const { return 360 / float(Coins.size()); }

    std::int64_t GetMaxValue() const { return CoinsAt(MaxCoinsIndex); } // the prize that the wheel's popup promises
    bool GetIsBlackWedge() const { return !BlackWedgeIndex.empty(); }
    std::int64_t GetBlackWedgeMaxValue() const;

    std::vector<std::int64_t> Coins;
    int MaxCoinsIndex = -1;
    std::vector<int> BlackWedgeIndex; // wedges that glow

private:
    std::int64_t CoinsAt(int wedge) const { return wedge >= 0 && wedge < int(Coins.size()) ? Coins[std::size_t(wedge)] : 0; }
    void Fill(const std::vector<std::int64_t>& more);
};
