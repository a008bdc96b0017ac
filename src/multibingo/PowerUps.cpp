#include "multibingo/PowerUps.h"
#include "multibingo/BingoRoom.h"
#include "engine/Object.h"
#include <algorithm>

namespace multibingo {

namespace {

// The room marks for the player until the round is over.
struct AutoPowerUp final : PowerupVO {
    void OnActive(BingoRoom& room, const Value& keys) override
    {
        if (!keys["auto"].Bool()) return;
        for (const auto& card : room.Cards().Cards())
            if (card->m_Outline) card->m_Outline->SetActive(true);
        room.SetAutoPlay(true);
    }
    void CleanUp(BingoRoom& room) override { room.SetAutoPlay(false); }
};

}

const Fields<PowerUpData>& FieldsOf(PowerUpData*)
{
    using Data = PowerUpData;
    static const Fields<Data> fields = Fields<Data>()
        .Required("type", &Data::m_Type).Add("title", &Data::m_Title).Add("text", &Data::m_Describe).Add("icon", &Data::m_Icon).Add("sound", &Data::m_ActiveSound);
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

std::unique_ptr<PowerupVO> MakePowerup(PowerupType type)
{
    std::unique_ptr<PowerupVO> made;
    if (type == PowerupType::autoDaubing) made = std::make_unique<AutoPowerUp>();
    if (made) made->Type = type;
    return made;
}

}
