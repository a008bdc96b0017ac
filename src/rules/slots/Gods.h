#pragma once
#include "rules/slots/Part.h"
#include <optional>

namespace slots {

// A meter grows in each round that shows its icon. When it is full, a god comes and turns all icons of one kind into another; they win as
// what they have become.
struct Gods final : Part {
    struct Swap {
        int from = 0, to = 0; // icons
    };
    struct Visit {
        int god = 0; // from 1
        Swap change;
        std::vector<int> cells; // the cells that he changes
    };
    int icon = 0, full = 3;
    std::vector<Swap> changes; // the changes of the first god, the second...

    // Brings one of the gods that find something to change; nothing if none does.
    std::optional<Visit> Come(std::vector<int>& icons, Random& random) const;

    bool Fits(const Machine& machine) const override;
    std::vector<int> Change(const Machine& machine, std::vector<int>& icons, Random& random) const override;
    double Adds(const Machine& machine) const override; // counted by playing many rounds, as there are too many ways to reckon them
};
const Fields<Gods::Swap>& FieldsOf(Gods::Swap*);
const Fields<Gods>& FieldsOf(Gods*);

}
