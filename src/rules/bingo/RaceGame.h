#pragma once
#include <cstdint>
#include <map>
#include <utility>
#include <vector>

class Random;

namespace bingo {

// A boat race against the clock: each press of GO may bring a turbo, turbos bring the boat past buoys, and each of these pays. It
// also drifts, so slowly that time alone just brings the first one.
class RaceGame {
public:
    static constexpr float Seconds = 30;
    static constexpr int MostTries = 14; // that anybody can make meanwhile
    using Boat = std::map<int, int>;     // turbos that a buoy takes -> what it pays, times the bet

    RaceGame() = default;
    explicit RaceGame(const Boat& boat) : m_Buoys(boat.begin(), boat.end()) {}

    void Turbo() { ++m_Turbos; }
    int Buoys() const { return int(m_Buoys.size()); }
    int Passed(float seconds = Seconds) const; // buoys, so long after the start
    int PrizeOf(int buoy) const { return m_Buoys[std::size_t(buoy)].second; }
    std::int64_t Prize(float seconds = Seconds) const; // of those that are passed, times the bet
    float Place(float seconds) const;                  // 0: at the start, 1: at the last buoy

    // How GO tells what it has brought: a turbo shows at least three of its signs next to each other, anything else doesn't.
    struct Row {
        std::vector<bool> turbos;
        int first = 0, count = 0; // of those that made it
    };
    static Row Reveal(Random& random, int signs, bool turbo);

private:
    float Rowed() const; // in buoys, by turbos alone
    std::vector<std::pair<int, int>> m_Buoys;
    int m_Turbos = 0;
};

}
