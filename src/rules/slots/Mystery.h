#pragma once
#include "rules/slots/Part.h"

namespace slots {

// Cells with this icon are covered. In each round all of them turn out to be the same icon, one of these.
struct Mystery final : Part {
    int icon = 0;
    std::vector<int> becomes;

    bool Fits(const Machine& machine) const override;
    double Adds(const Machine& machine) const override;
    std::vector<int> Change(const Machine& machine, std::vector<int>& icons, Random& random) const override;
};
const Fields<Mystery>& FieldsOf(Mystery*);

}
