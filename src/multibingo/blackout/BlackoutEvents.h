#pragma once
#include "multibingo/RoomMessages.h"

// Events from the views of Blackout to the room.
namespace events {

struct UICollectReward : GameEvent {
    explicit UICollectReward(std::string id = {}) : collectID(std::move(id)) {}
    std::string collectID; // empty: the round that has just ended
};
struct UISelectBall : GameEvent { // the player has chosen one of the balls that a gold ball offers
    explicit UISelectBall(int number_) : number(number_) {}
    int number;
};

}
