#include "rules/slots/Envelope.h"
#include "engine/Random.h"
#include "rules/slots/Machine.h"

namespace slots {

const Fields<Envelope>& FieldsOf(Envelope*)
{
    static const Fields<Envelope> fields = Fields<Envelope>().Required("chance", &Envelope::chance).Required("prizes", &Envelope::prizes);
    return fields;
}

double Envelope::Brings(Random& random) const { return random.Chance(chance) ? PickFrom(prizes, random) : 0; }

double Envelope::Adds(const Machine& machine) const { return chance * Mean(prizes) / machine.pricedLines; }

}
