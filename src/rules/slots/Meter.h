#pragma once
#include "rules/slots/Part.h"

namespace slots {

// A meter for each bet. Paid rounds that show this icon fill it by one; when it is full, it opens one of the bonus games.
struct Meter final : Part {
    int icon = 0, full = 6;

    bool Fits(const Machine& machine) const override;
    double Adds(const Machine& machine) const override;
    int Opener() const override { return icon; }
};
const Fields<Meter>& FieldsOf(Meter*);

}
