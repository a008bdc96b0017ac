#include "rules/slots/Ladder.h"
#include "rules/slots/Machine.h"
#include <algorithm>

namespace slots {

bool Ladder::Read(const Value& from, Ladder& to, const FieldContext& context)
{
    return FieldType<std::vector<int>>::Read(from, to.factors, context);
}

bool Ladder::Fits(const Machine&) const
{
    return !factors.empty() && std::ranges::all_of(factors, [](int factor) { return factor > 0; });
}

int Ladder::After(int lost) const { return lost < 1 || factors.empty() ? 1 : factors[std::min(std::size_t(lost), factors.size()) - 1]; }

// It lifts prizes, not bonus games. Each round is lost with the same chance, which tells how many of them stand on each step.
double Ladder::Adds(const Machine& machine) const
{
    double wins = machine.ChanceToWin(), factor = 0, here = wins;
    for (int lost = 0; here > 1e-9; ++lost, here *= 1 - wins) factor += here * After(lost);
    double prizes = 0;
    for (const auto& share : machine.Shares()) prizes += share.chance * share.pay->prize;
    return (factor - 1) * prizes * double(machine.AllLines().size()) / (double(machine.pricedLines) * machine.betRate);
}

}
