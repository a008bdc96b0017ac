#pragma once
#include "engine/Random.h"
#include "practice/rooms/BlackoutRules.h"
#include "practice/rooms/Racer.h"

namespace practice {

// The power-ups of a race. Marks charge them, everybody gets them in the same order, and what they do they do to a racer's clock, balls
// and card. What all must hear of it comes back as a table.
class RacePowerUps {
public:
    RacePowerUps(const BlackoutRules& rules, Random& random) : m_Rules(rules), m_Random(random) {}

    void Begin(const std::string& first);                   // another race; first: that comes first, if any
    void Next(const Racer& racer, const std::string& type); // he gets this one next
    Table Charge(Racer& racer, double energy);              // what he has earned by it
    // none: he hasn't got it. mostLeft: that his clock may still run
    std::optional<Table> Use(Racer& racer, const std::string& id, double mostLeft);
    static Table Told(const Racer& racer, const Racer::Effect& effect);
    static bool Choose(Racer& racer, Racer::Effect& goldBall, int number); // his next ball; false: it isn't on offer

private:
    std::vector<int> Choices(const Racer& racer);
    const BlackoutRules& m_Rules;
    Random& m_Random;
    std::vector<std::string> m_Order;
    int m_Last = 0; // the number of the one that was given last
};

}
