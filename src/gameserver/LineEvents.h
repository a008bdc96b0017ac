#pragma once
#include "core/Events.h"
#include <string>

// How a line to a game server fares.
namespace events {

struct ServerConnectionEvent : GameEvent {};
struct ServerConnectionResumeEvent : GameEvent {};
struct ServerConnectionRetryEvent : GameEvent {};
struct ServerDelayEvent : GameEvent {};
struct ServerDisconnectEvent : GameEvent {
    explicit ServerDisconnectEvent(bool lobby) : isLobby(lobby) {}
    bool isLobby; // it was the lobby's line
};
struct ServerResponseEvent : GameEvent {};
struct ServerInternalError : GameEvent {
    explicit ServerInternalError(std::string message = {}) : message(std::move(message)) {}
    std::string message; // why the server refuses
};
struct ServerRefusedAsideEvent : GameEvent {}; // it refuses something beside the round, which goes on
struct ServerRoomJoinEvent : GameEvent {
    explicit ServerRoomJoinEvent(Value reply = {}) : reply(std::move(reply)) {}
    Value reply; // for the game whose room it is; none at machines
};
struct ServerZoneJoinEvent : GameEvent {
    explicit ServerZoneJoinEvent(Value reply) : reply(std::move(reply)) {}
    Value reply; // for the game whose zone it is
};
struct MultiplayerRoomInit : GameEvent {};

}
