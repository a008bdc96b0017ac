#pragma once
#include "core/Events.h"

// What the session's models ask of the lobby and tell it.
namespace events {

struct UIHighlightButtonEvent : GameEvent {
    UIHighlightButtonEvent(int game, bool above) : gameID(game), changeLayer(above) {}
    int gameID;
    bool changeLayer; // the tile also lies above popups
};
struct UISwitchLobby : GameEvent {
    explicit UISwitchLobby(int tab) : lobbyType(tab) {}
    int lobbyType; // the tab that opens: an eLobbyType
};
struct SocialUserSurveyUpdateEvent : GameEvent {}; // the questionnaire has changed: models/Survey.h

}
