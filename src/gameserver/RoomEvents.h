#pragma once
#include "core/Events.h"

// What happens in a room that many share. A user is a table: id, userID, name, platform, platformId, isMe, pic.
namespace events {

struct MultiplayerRoundStart : TableEvent {
    using TableEvent::TableEvent;
}; // isMultiplayer
struct MultiplayerRoundOver : GameEvent {};
struct MultiplayerLocked : TableEvent {
    using TableEvent::TableEvent;
}; // currentTime, startTime, endTime: the room is closed
struct MultiplayerUserEnterGame : TableEvent {
    using TableEvent::TableEvent;
}; // the user
struct MultiplayerUserExitGame : TableEvent {
    using TableEvent::TableEvent;
}; // id, userID
struct MultiplayerRefused : GameEvent {}; // the server doesn't do what it was asked for
struct ReceiveChatMessage : TableEvent {
    using TableEvent::TableEvent;
}; // the user, and message
struct SendChatMessage : TableEvent {
    using TableEvent::TableEvent;
}; // message: the player has written it

struct UpdateCoinBalanceViewEvent : GameEvent { // the game shows what has been won before it is told
    explicit UpdateCoinBalanceViewEvent(double coins, bool withSound = true) : Coins(coins), sound(withSound) {}
    double Coins;
    bool sound;
};

}
