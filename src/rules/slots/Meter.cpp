#include "rules/slots/Meter.h"
#include "rules/slots/Machine.h"

namespace slots {

const Fields<Meter>& FieldsOf(Meter*)
{
    static const Fields<Meter> fields = Fields<Meter>().Required("icon", &Meter::icon).Add("full", &Meter::full);
    return fields;
}

bool Meter::Fits(const Machine& machine) const { return machine.HasIcons({icon}) && full > 0 && !machine.bonuses.empty(); }

// Free spins don't fill it, so that their share is taken out.
double Meter::Adds(const Machine& machine) const
{
    double bets = 0; // what a game brings on average, in bets
    for (const BonusGame& game : machine.bonuses) bets += game.ExpectedPoints() * game.factor / double(machine.bonuses.size());
    return bets * machine.ChanceToShow(icon) / full / machine.pricedLines / machine.RoundsPerPaidOne();
}

}
