#pragma once
#include "core/Events.h"
#include <string>

// One view gives way to another, or speaks another language.
namespace events {

struct UIClickBackButtonEvent : GameEvent {
    enum class BackAction { ClosePopup, BackToLobby, ExitGame };

    explicit UIClickBackButtonEvent(BackAction action) : Action(action) {}

    BackAction Action{};
};
struct UIEnterGame : GameEvent { // the game is there, and the loading screen has gone
    explicit UIEnterGame(int game) : game_id(game) {}
    int game_id;
};
struct UILanguageUpdate : GameEvent {};

struct UILeaveViewEvent : GameEvent {}; // the player leaves the view, which lives on until the next one is there
struct UILoadViewEvent : GameEvent {
    UILoadViewEvent(std::string next, std::string last) : view(std::move(next)), last_view(std::move(last)) {}
    std::string view, last_view; // last_view: empty for the first view
};
struct UILobbyInitializedEvent : GameEvent {};
struct UIOnInitialGift : GameEvent { // the player has taken his welcome gift
    explicit UIOnInitialGift(double amount) : coins(amount) {}
    double coins;
};

}
