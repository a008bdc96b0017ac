#include "practice/rooms/Rooms.h"
#include "practice/airplane/AirplaneRoom.h"
#include "practice/lottery/LotteryRoom.h"
#include "practice/rooms/BlackoutHall.h"
#include "practice/rooms/ClassicRoom.h"
#include "practice/rooms/MexicoRoom.h"
#include "practice/rooms/ParisRoom.h"

namespace practice {

namespace {

template<class T> std::unique_ptr<SharedRoom> Makes(const RoomHouse& house) { return std::make_unique<T>(house); }

}

const std::map<int, RoomMaker>& GameRooms()
{
    static const std::map<int, RoomMaker> rooms{{72, Makes<ClassicRoom>}, {73, Makes<ParisRoom>}, {74, Makes<MexicoRoom>},
        {75, Makes<BlackoutHall>}, {101, Makes<AirplaneRoom>}, {102, Makes<LotteryRoom>}};
    return rooms;
}

}
