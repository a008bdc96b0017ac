#pragma once
#include "engine/Random.h"
#include "practice/rooms/BlackoutRules.h"
#include "practice/rooms/Racer.h"

namespace practice {

// The power-ups of a race. Marks bring energy, and all racers get the same power-ups in the same order. They change the clock, the balls
// or the card of a racer. Operations return what everybody must be told.
class RacePowerUps {
public:
    RacePowerUps(const BlackoutRules& rules, Random& random) : m_Rules(rules), m_Random(random) {}

    void Begin(const std::string& first);                   // a new race. first: the first power-up; empty: any
    void Next(const Racer& racer, const std::string& type); // he gets this one next
    Table Charge(Racer& racer, double energy);              // adds energy, which brings a power-up once it is full
    // None: he doesn't have it. mostLeft: the most seconds that his clock may show.
    std::optional<Table> Use(Racer& racer, const std::string& id, double mostLeft);
    static Table Told(const Racer& racer, const Racer::Effect& effect);
    static bool Choose(Racer& racer, Racer::Effect& goldBall, int number); // becomes his next ball. False: the gold ball doesn't offer it

private:
    std::vector<int> Choices(const Racer& racer);
    const BlackoutRules& m_Rules;
    Random& m_Random;
    std::vector<std::string> m_Order;
    int m_Last = 0; // the number of the last one that was given
};

}
