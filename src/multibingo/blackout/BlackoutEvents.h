#pragma once
#include "multibingo/RoomMessages.h"

// What the views of Blackout tell their room.
namespace events {

struct UICollectReward : GameEvent {
    explicit UICollectReward(std::string id = {}) : collectID(std::move(id)) {}
    std::string collectID; // none: of the round that has just ended
};
struct UISelectBall : GameEvent { // one of those that a gold ball offers
    explicit UISelectBall(int number_) : number(number_) {}
    int number;
};

}
