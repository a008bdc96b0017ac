#include "practice/rooms/BlackoutRules.h"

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

const Fields<BlackoutRules::Partners>& FieldsOf(BlackoutRules::Partners*)
{
    using Partners = BlackoutRules::Partners;
    static const Fields<Partners> fields =
        Fields<Partners>().Add("quickest", &Partners::quickest).Add("slowest", &Partners::slowest).Add("see", &Partners::see);
    return fields;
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
