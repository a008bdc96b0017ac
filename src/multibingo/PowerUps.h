#pragma once
#include "engine/Graphic.h"
#include "engine/Sound.h"
#include "multibingo/RoomMessages.h"
#include <memory>
#include <vector>

class BingoRoom;

namespace multibingo {

// How a power-up looks and sounds.
struct PowerUpData {
    PowerupType m_Type = PowerupType::None;
    TextKey m_Title, m_Describe;
    Sprite m_Icon;
    Clip m_ActiveSound;
};
const Fields<PowerUpData>& FieldsOf(PowerUpData*);
struct PowerUpList { std::vector<PowerUpData> powerUps; };         // <powerUps><powerUp type="autoDaubing" .../></powerUps>
const Fields<PowerUpList>& FieldsOf(PowerUpList*);
const PowerUpData* Find(const std::shared_ptr<const PowerUpList>& list, PowerupType type);

// A power-up at work. The server decides what it does and pays; this shows it, and takes it back when its time is over.
class PowerupVO {
public:
    virtual ~PowerupVO() = default;
    virtual void OnActive(BingoRoom& room, const Value& keys) = 0;         // keys: the server's answer
    virtual void CleanUp(BingoRoom&) {}

    PowerupType Type = PowerupType::None;
    double TotalPrize = 0;                                         // coins that it has brought
    int TriggerCount = 0;
};
std::unique_ptr<PowerupVO> MakePowerup(PowerupType type);          // none: nobody knows it

}
