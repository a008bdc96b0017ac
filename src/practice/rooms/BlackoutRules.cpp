#include "practice/rooms/BlackoutRules.h"
#include <cmath>

namespace practice {

const Fields<BlackoutRules::Level>& FieldsOf(BlackoutRules::Level*)
{
    using Level = BlackoutRules::Level;
    static const Fields<Level> fields =
        Fields<Level>().Required("price", &Level::price).Required("awards", &Level::awards).Required("seats", &Level::seats);
    return fields;
}

const Fields<BlackoutRules::PowerUp>& FieldsOf(BlackoutRules::PowerUp*)
{
    using PowerUp = BlackoutRules::PowerUp;
    static const Fields<PowerUp> fields = Fields<PowerUp>().Required("type", &PowerUp::type).Add("seconds", &PowerUp::seconds);
    return fields;
}

const Fields<BlackoutRules::Skill>& FieldsOf(BlackoutRules::Skill*)
{
    using Skill = BlackoutRules::Skill;
    static const Fields<Skill> fields =
        Fields<Skill>().Add("quickest", &Skill::quickest).Add("slowest", &Skill::slowest).Add("see", &Skill::see);
    return fields;
}

BlackoutRules::Skill BlackoutRules::Skill::Better(double by) const
{
    return {quickest * std::exp(-by), slowest * std::exp(-by), 1 - (1 - see) * std::exp(-1.5 * by)};
}

const Fields<BlackoutRules>& FieldsOf(BlackoutRules*)
{
    using Rules = BlackoutRules;
    static const Fields<Rules> fields =
        Fields<Rules>()
            .Required("id", &Rules::id)
            .Add("numbers", &Rules::numbers)
            .Add("free", &Rules::free)
            .Add("seatSeconds", &Rules::seatSeconds)
            .Add("seconds", &Rules::seconds)
            .Add("longest", &Rules::longest)
            .Add("ballSeconds", &Rules::ballSeconds)
            .Add("onCard", &Rules::onCard)
            .Add("countDown", &Rules::countDown)
            .Add("mostPowerUps", &Rules::mostPowerUps)
            .Add("choices", &Rules::choices)
            .Add("energy", &Rules::energy)
            .Add("quickEnergy", &Rules::quickEnergy)
            .Required("levels", &Rules::levels)
            .Required("powerUps", &Rules::powerUps)
            .Required("points", &Rules::points)
            .Add("partners", &Rules::partners);
    return fields;
}

}
