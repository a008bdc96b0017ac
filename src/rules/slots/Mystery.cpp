#include "rules/slots/Mystery.h"
#include "engine/Random.h"
#include "rules/slots/Machine.h"
#include <algorithm>

namespace slots {

const Fields<Mystery>& FieldsOf(Mystery*)
{
    static const Fields<Mystery> fields = Fields<Mystery>().Required("icon", &Mystery::icon).Required("becomes", &Mystery::becomes);
    return fields;
}

bool Mystery::Fits(const Machine& machine) const { return machine.HasIcons({icon}) && machine.HasIcons(becomes) && !becomes.empty(); }

std::vector<int> Mystery::Change(const Machine&, std::vector<int>& icons, Random& random) const
{
    std::vector<int> cells;
    int found = random.Pick(becomes);
    for (std::size_t cell = 0; cell < icons.size(); ++cell) {
        if (icons[cell] != icon) continue;
        icons[cell] = found;
        cells.push_back(int(cell));
    }
    return cells;
}

double Mystery::Adds(const Machine& machine) const
{
    double open = 0;
    for (int found : becomes) {
        Machine uncovered = machine;
        for (auto& strip : uncovered.strips) std::ranges::replace(strip, icon, found);
        open += uncovered.ReelsGiveBack() / double(becomes.size());
    }
    return open - machine.ReelsGiveBack();
}

}
