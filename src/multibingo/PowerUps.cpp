#include "multibingo/PowerUps.h"
#include <algorithm>

namespace multibingo {

const Fields<PowerUpData>& FieldsOf(PowerUpData*)
{
    using Data = PowerUpData;
    static const Fields<Data> fields =
        Fields<Data>()
            .Required("type", &Data::m_Type)
            .Add("title", &Data::m_Title)
            .Add("text", &Data::m_Describe)
            .Add("icon", &Data::m_Icon)
            .Add("mark", &Data::m_Mark)
            .Add("sound", &Data::m_ActiveSound);
    return fields;
}

const Fields<PowerUpList>& FieldsOf(PowerUpList*)
{
    static const Fields<PowerUpList> fields = Fields<PowerUpList>().Add("powerUp", &PowerUpList::powerUps);
    return fields;
}

const PowerUpData* Find(const std::shared_ptr<const PowerUpList>& list, PowerupType type)
{
    if (!list) return nullptr;
    auto found = std::ranges::find(list->powerUps, type, &PowerUpData::m_Type);
    return found == list->powerUps.end() ? nullptr : &*found;
}

}
