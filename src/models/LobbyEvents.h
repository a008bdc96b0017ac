#pragma once
#include "core/Events.h"

// What the session's models ask of the lobby.
namespace events {

struct UIHighlightButtonEvent : TableEvent {
    using TableEvent::TableEvent;
}; // gameID, changeLayer
struct UISwitchLobby : TableEvent {
    using TableEvent::TableEvent;
}; // lobbyType
struct SocialUserSurveyUpdateEvent : GameEvent {};

}
