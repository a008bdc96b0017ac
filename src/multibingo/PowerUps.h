#pragma once
#include "engine/Graphic.h"
#include "engine/Sound.h"
#include "multibingo/RoomMessages.h"
#include <memory>
#include <vector>

namespace multibingo {

// How a power-up looks and sounds.
struct PowerUpData {
    PowerupType m_Type = PowerupType::None;
    TextKey m_Title, m_Describe;
    Sprite m_Icon, m_Mark; // mark: lies on the cells that it changes
    Clip m_ActiveSound;
};
const Fields<PowerUpData>& FieldsOf(PowerUpData*);
struct PowerUpList { // <powerUps><powerUp type="autoDaubing" .../></powerUps>
    std::vector<PowerUpData> powerUps;
};
const Fields<PowerUpList>& FieldsOf(PowerUpList*);
const PowerUpData* Find(const std::shared_ptr<const PowerUpList>& list, PowerupType type);

}
