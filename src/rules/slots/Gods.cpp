#include "rules/slots/Gods.h"
#include "engine/Random.h"
#include "rules/slots/Machine.h"
#include <algorithm>

namespace slots {

const Fields<Gods::Swap>& FieldsOf(Gods::Swap*)
{
    static const Fields<Gods::Swap> fields = Fields<Gods::Swap>().Required("from", &Gods::Swap::from).Required("to", &Gods::Swap::to);
    return fields;
}

const Fields<Gods>& FieldsOf(Gods*)
{
    static const Fields<Gods> fields =
        Fields<Gods>().Required("icon", &Gods::icon).Add("full", &Gods::full).Required("changes", &Gods::changes);
    return fields;
}

bool Gods::Fits(const Machine& machine) const
{
    return machine.HasIcons({icon}) && full > 0 &&
        std::ranges::all_of(changes, [&](const Swap& change) { return machine.HasIcons({change.from, change.to}); });
}

std::optional<Gods::Visit> Gods::Come(std::vector<int>& icons, Random& random) const
{
    std::vector<Visit> visits;
    for (std::size_t god = 0; god < changes.size(); ++god) {
        Visit visit{int(god) + 1, changes[god], {}};
        for (std::size_t cell = 0; cell < icons.size(); ++cell)
            if (icons[cell] == visit.change.from) visit.cells.push_back(int(cell));
        if (!visit.cells.empty()) visits.push_back(std::move(visit));
    }
    if (visits.empty()) return {};
    Visit visit = random.Pick(visits);
    for (int cell : visit.cells) icons[std::size_t(cell)] = visit.change.to;
    return visit;
}

std::vector<int> Gods::Change(const Machine&, std::vector<int>& icons, Random& random) const
{
    if (!std::ranges::count(icons, icon) || !random.Chance(1.0 / full)) return {};
    auto visit = Come(icons, random);
    return visit ? visit->cells : std::vector<int>();
}

double Gods::Adds(const Machine& machine) const
{
    constexpr int Tries = 200'000;
    Random random{1};
    std::vector<int> all = machine.AllLines();
    auto won = [&](const std::vector<int>& icons) {
        double prizes = 0;
        for (const LineWin& win : machine.Wins(icons, all)) prizes += machine.pays[std::size_t(win.pay)].prize;
        return prizes;
    };
    double more = 0;
    for (int round = 0; round < Tries; ++round) {
        std::vector<int> icons = machine.Spin(random);
        if (!std::ranges::count(icons, icon)) continue;
        double before = won(icons);
        if (Come(icons, random)) more += won(icons) - before;
    }
    return more / Tries / full / (double(machine.pricedLines) * machine.betRate);
}

}
