#pragma once
#include "practice/SharedRoom.h"

namespace practice {

// All rooms in which many play at once, by the id of their game. The lobby opens games that are in this list.
const std::map<int, RoomMaker>& GameRooms();

}
