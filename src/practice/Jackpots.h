#pragma once
#include "engine/Random.h"
#include "practice/Machines.h"

namespace practice {

// What is in the machines' jackpots. They grow with every bet, those of the many who play elsewhere too, and now and then one
// of these wins.
class Jackpots {
public:
    explicit Jackpots(const Machines& machines);

    double In(int game, std::string_view pot = {}) const;
    void Add(int game, double coins, std::string_view pot = {}); // below 0: a win. It never falls below its start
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
