#pragma once
#include "engine/Value.h"
#include <cstdint>

// The names of the system's messages, for client and server.
namespace wire {

enum Controller : std::int8_t { System, Extension };

enum Action : std::int16_t {
    Handshake = 0,
    Login = 1,
    Logout = 2,
    JoinRoom = 4,
    Say = 7,
    RoomVariables = 11,
    UserVariables = 12,
    ExtensionCall = 13,
    LeaveRoom = 14,
    Leaving = 26,
    Ping = 29,
    UserEntered = 1000,
    CountChanged = 1001,
    UserGone = 1002,
    RoomRemoved = 1003,
    UserLeft = 1004,
    Disconnection = 1005,
    ReconnectionFailed = 1006
};

enum Refusal : std::int16_t {
    NoZone = 1,
    NoSuchName = 2,
    WrongPassword = 3,
    NameBanned = 4,
    ZoneFull = 5,
    AlreadyOnline = 6,
    ServerFull = 7,
    ZoneOff = 8,
    NoGuests = 10,
    AlreadyInRoom = 19,
    RoomFull = 20,
    WrongRoomPassword = 21,
    NoRoom = 22,
    RoomLocked = 23,
    Custom = 28
};

inline Value Message(Controller controller, Action action, Table parameters)
{
    return Table{{"c", std::int8_t(controller)}, {"a", std::int16_t(action)}, {"p", std::move(parameters)}};
}

}
