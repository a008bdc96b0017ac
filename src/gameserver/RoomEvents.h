#pragma once
#include "core/Events.h"
#include <string>

// What happens in a room that many share. A user is a table: id, userID, name, platform, platformId, isMe, pic.
namespace events {

struct MultiplayerRoundStart : GameEvent {};
struct MultiplayerRoundOver : GameEvent {};
struct MultiplayerLocked : GameEvent { // the room is closed
    MultiplayerLocked(std::string start, std::string end) : startTime(std::move(start)), endTime(std::move(end)) {}
    std::string startTime, endTime; // dates as the server writes them: when it opens again, and when it closes after that
};
struct MultiplayerUserEnterGame : TableEvent { // the table is the user
    using TableEvent::TableEvent;
};
struct MultiplayerUserExitGame : TableEvent { // Keys: id, userID
    using TableEvent::TableEvent;
};
struct MultiplayerRefused : GameEvent {}; // the server has refused a command
struct ReceiveChatMessage : TableEvent {  // the table is the user, with his message
    using TableEvent::TableEvent;
};
struct SendChatMessage : GameEvent { // the player has written this
    explicit SendChatMessage(std::string text) : message(std::move(text)) {}
    std::string message;
};

struct UpdateCoinBalanceViewEvent : GameEvent { // the game shows a win before the server has told the new balance
    explicit UpdateCoinBalanceViewEvent(double coins, bool withSound = true) : Coins(coins), sound(withSound) {}
    double Coins;
    bool sound;
};

}
