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
struct MultiplayerUserEnterGame : GameEvent {
    explicit MultiplayerUserEnterGame(Value who) : user(std::move(who)) {}
    Value user;
};
struct MultiplayerUserExitGame : GameEvent {
    explicit MultiplayerUserExitGame(int who) : id(who) {}
    int id; // of the user
};
struct MultiplayerRefused : GameEvent {}; // the server has refused a command
struct ReceiveChatMessage : GameEvent {
    ReceiveChatMessage(Value who, std::string text) : user(std::move(who)), message(std::move(text)) {}
    Value user;
    std::string message;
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
