#pragma once
#include "core/Events.h"

// What the session's models ask of the lobby.
namespace events {

// Keys: gameID, changeLayer
struct UIHighlightButtonEvent : TableEvent {
    using TableEvent::TableEvent;
};

// Keys: lobbyType
struct UISwitchLobby : TableEvent {
    using TableEvent::TableEvent;
};
struct SocialUserSurveyUpdateEvent : GameEvent {};

}
