/*
 * Produces repeatable random numbers from one 64-bit state; the other draws are all built on Next,
 * so each call's result depends on the draws before it.
 */
#pragma once
#include <concepts>
#include <cstddef>
#include <cstdint>
#include <utility>

// The one random source of a program. The same seed gives the same numbers on every machine.
class Random {
public:
    explicit Random(std::uint64_t seed = 1) { Seed(seed); }
    void Seed(std::uint64_t seed) { m_State = seed; }

    std::uint64_t Next()
    {
        // The odd step takes the state through all 2^64 values before it repeats, so any seed
        // works, 0 too.
        std::uint64_t z = m_State += 0x9E3779B97F4A7C15ull;
        z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9ull;
        z = (z ^ z >> 27) * 0x94D049BB133111EBull;
        return z ^ z >> 31;
    }
    // An end of 1 or less gives 0 without using up a number.
    std::int64_t Below(std::int64_t end) { return end <= 1 ? 0 : std::int64_t(Next() % std::uint64_t(end)); }           // 0 to end - 1
    std::int64_t Between(std::integral auto first, std::integral auto last) { return first + Below(last - first + 1); } // both included
    // The top 53 bits fit a double exactly, so the result stays below 1.
    double Unit() { return double(Next() >> 11) * 0x1p-53; }                                                            // 0 to below 1
    float Between(float low, float high) { return low + float(Unit()) * (high - low); }
    bool Chance(double probability) { return Unit() < probability; }

    // The items must not be empty: Below(0) is 0, and there is no first item.
    template<class Items> auto& Pick(Items& items) { return items[std::size_t(Below(std::int64_t(items.size())))]; }
    template<class Items> void Shuffle(Items& items)
    {
        for (std::size_t i = items.size(); i > 1; --i) std::swap(items[i - 1], items[std::size_t(Below(std::int64_t(i)))]);
    }

private:
    std::uint64_t m_State = 0;
};
