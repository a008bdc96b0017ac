#pragma once
#include "engine/Random.h"
#include "practice/Machines.h"

namespace practice {

// The contents of all machines' jackpots. They grow with every bet and with time, as if many others were playing, and now and then
// one of those others wins.
class Jackpots {
public:
    explicit Jackpots(const Machines& machines);

    double In(int game, std::string_view pot = {}) const;
    void Add(int game, double coins, std::string_view pot = {}); // negative for a win. A pot never falls below its start
    void Pass(double seconds, Random& random);

    Value Kept() const;
    void Restore(const Value& kept);
    bool TakeChanged() { return std::exchange(m_Changed, false); }

    struct Filled {
        Pot pot;
        double in;
    };
    auto begin() const { return m_All.begin(); } // by the game's id
    auto end() const { return m_All.end(); }

private:
    static void Change(Filled& filled, double coins);

    std::map<int, std::vector<Filled>> m_All;
    bool m_Changed = false;
};

}
