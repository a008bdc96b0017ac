#pragma once
#include "rules/slots/Part.h"

namespace slots {

// Lost rounds lift what the lines of the next one win.
struct Ladder final : Part {
    std::vector<int> factors; // after one lost round, two, three...; the last one holds for all further ones

    int After(int lost) const; // the factor after this many lost rounds

    bool Fits(const Machine& machine) const override;
    double Adds(const Machine& machine) const override;
    static bool Read(const Value& from, Ladder& to, const FieldContext& context); // reads the list of factors
};

}
