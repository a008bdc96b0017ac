#pragma once
#include "core/Events.h"

// What happens in a room that many share. A user is a table: id, userID, name, platform, platformId, isMe, pic.
namespace events {

struct MultiplayerRoundStart : GameEvent {
    using GameEvent::GameEvent;
}; // isMultiplayer
struct MultiplayerRoundOver : GameEvent {
    using GameEvent::GameEvent;
};
struct MultiplayerLocked : GameEvent {
    using GameEvent::GameEvent;
}; // currentTime, startTime, endTime: the room is closed
struct MultiplayerUserEnterGame : GameEvent {
    using GameEvent::GameEvent;
}; // the user
struct MultiplayerUserExitGame : GameEvent {
    using GameEvent::GameEvent;
}; // id, userID
struct ReceiveChatMessage : GameEvent {
    using GameEvent::GameEvent;
}; // the user, and message
struct SendChatMessage : GameEvent {
    using GameEvent::GameEvent;
}; // message: the player has written it

struct UpdateCoinBalanceViewEvent : GameEvent { // the game shows what has been won before it is told
    explicit UpdateCoinBalanceViewEvent(double coins, bool withSound = true) : Coins(coins), sound(withSound) {}
    double Coins;
    bool sound;
};

}
