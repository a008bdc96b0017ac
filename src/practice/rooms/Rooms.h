#pragma once
#include "practice/SharedRoom.h"

namespace practice {

// The game's rooms in which many play at once, by the id of their game. From then on the lobby opens it.
const std::map<int, RoomMaker>& GameRooms();

}
