#include "rules/slots/Lanterns.h"
#include "engine/Random.h"
#include "rules/slots/Machine.h"
#include <cmath>

namespace slots {

const Fields<Lanterns>& FieldsOf(Lanterns*)
{
    static const Fields<Lanterns> fields =
        Fields<Lanterns>().Required("full", &Lanterns::full).Required("rounds", &Lanterns::rounds).Required("chance", &Lanterns::chance);
    return fields;
}

bool Lanterns::Fits(const Machine&) const { return full > 0 && rounds > 0 && chance > 0 && chance <= 1; }

// They never cover what opens something.
std::vector<int> Lanterns::Send(const Machine& machine, std::span<const int> icons, Random& random) const
{
    std::vector<int> cells;
    while (cells.empty())
        for (int reel = 0; reel < machine.Reels(); ++reel) {
            if (!random.Chance(chance)) continue;
            std::vector<int> free;
            for (int cell = reel; cell < machine.CellCount(); cell += machine.Reels())
                if (!machine.Opens(icons[std::size_t(cell)])) free.push_back(cell);
            if (!free.empty()) cells.push_back(random.Pick(free));
        }
    return cells;
}

std::vector<int> Lanterns::Cover(const Machine& machine, const std::vector<int>& icons, Random& random) const
{
    return random.Chance(double(rounds) / (full + rounds)) ? Send(machine, icons, random) : std::vector<int>();
}

double Lanterns::Adds(const Machine& machine) const
{
    double dark = machine.LinesGiveBack(), lit = machine.LinesGiveBack(chance / machine.rows);
    double none = std::pow(1 - chance, machine.Reels()); // rounds in which no reel has one are played again
    lit = (lit - none * dark) / (1 - none);
    return (lit - dark) * rounds / (full + rounds);
}

}
