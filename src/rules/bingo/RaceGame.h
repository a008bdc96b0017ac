#pragma once
#include <cstdint>
#include <map>
#include <utility>
#include <vector>

class Random;

namespace bingo {

// A boat race against the clock. Each press of GO may bring a turbo. Turbos bring the boat past buoys, and each buoy pays. The boat also
// drifts: in the whole time just as far as the first buoy.
class RaceGame {
public:
    static constexpr float Seconds = 30;
    static constexpr int MostTries = 14; // presses of GO in that time
    using Boat = std::map<int, int>;     // turbos that are needed for a buoy -> what it pays, in bets

    RaceGame() = default;
    explicit RaceGame(const Boat& boat) : m_Buoys(boat.begin(), boat.end()) {}

    void Turbo() { ++m_Turbos; }
    int Buoys() const { return int(m_Buoys.size()); }
    int Passed(float seconds = Seconds) const; // buoys that are passed this time after the start
    int PrizeOf(int buoy) const { return m_Buoys[std::size_t(buoy)].second; }
    std::int64_t Prize(float seconds = Seconds) const; // of all passed buoys, in bets
    float Place(float seconds) const;                  // 0: at the start, 1: at the last buoy

    // The signs that show what GO has brought. For a turbo at least three turbo signs lie side by side; otherwise they never do.
    struct Row {
        std::vector<bool> turbos;
        int first = 0, count = 0; // of the turbo signs side by side
    };
    static Row Reveal(Random& random, int signs, bool turbo);

private:
    float Rowed() const; // how many buoys far, by turbos alone
    std::vector<std::pair<int, int>> m_Buoys;
    int m_Turbos = 0;
};

}
