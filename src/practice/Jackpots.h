#pragma once
#include "engine/Random.h"
#include "practice/Machines.h"

namespace practice {

// What is in the machines' jackpots. They grow with every bet, those of the many who play elsewhere too, and now and then one
// of these wins.
class Jackpots {
public:
    explicit Jackpots(const Machines& machines);

    double In(int game) const { return m_All.at(game).coins; }
    void Add(int game, double coins);                              // below 0: a win. It never falls below its start
    void Pass(double seconds, Random& random);

    Value Kept() const;
    void Restore(const Value& kept);
    bool TakeChanged() { return std::exchange(m_Changed, false); }

    struct Pot { double start, coins; };
    auto begin() const { return m_All.begin(); }                   // by the game's id
    auto end() const { return m_All.end(); }

private:
    std::map<int, Pot> m_All;
    bool m_Changed = false;
};

}
