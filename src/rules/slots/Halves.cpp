#include "rules/slots/Halves.h"
#include "rules/slots/Machine.h"

namespace slots {

bool Halves::Read(const Value& from, Halves& to, const FieldContext& context) { return FieldType<double>::Read(from, to.chance, context); }

bool Halves::Fits(const Machine& machine) const { return chance >= 0 && chance < 1 && machine.rows == 2 && machine.blanks; }

double Halves::OtherRest(std::vector<int>& column) const
{
    column.back() = 0;
    return chance;
}

}
