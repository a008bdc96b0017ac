#include "practice/rooms/ParisRules.h"

namespace practice {

const Fields<ParisRules::Feature>& FieldsOf(ParisRules::Feature*)
{
    using Feature = ParisRules::Feature;
    static const Fields<Feature> fields =
        Fields<Feature>()
            .Required("name", &Feature::name)
            .Add("price", &Feature::price)
            .Add("chips", &Feature::chips)
            .Add("cells", &Feature::cells)
            .Add("pays", &Feature::pays);
    return fields;
}

const Fields<ParisRules::Hunt>& FieldsOf(ParisRules::Hunt*)
{
    using Hunt = ParisRules::Hunt;
    static const Fields<Hunt> fields = Fields<Hunt>().Required("name", &Hunt::name).Required("cells", &Hunt::cells);
    return fields;
}

const Fields<ParisRules>& FieldsOf(ParisRules*)
{
    using Rules = ParisRules;
    static const Fields<Rules> fields =
        CommonFields<Rules>()
            .Required("rounds", &Rules::rounds)
            .Required("factors", &Rules::factors)
            .Required("features", &Rules::features)
            .Required("hunts", &Rules::hunts)
            .Add("alone", &Rules::alone)
            .Add("oneOf", &Rules::oneOf)
            .Add("huntShare", &Rules::huntShare)
            .Add("huntGrows", &Rules::huntGrows)
            .Add("luckyNumber", &Rules::luckyNumber)
            .Add("shoppers", &Rules::shoppers)
            .Add("shoppersPay", &Rules::shoppersPay);
    return fields;
}

}
