#pragma once
#include "core/Events.h"

// One view gives way to another, or speaks another language.
namespace events {

struct UIClickBackButtonEvent : GameEvent {
    enum class BackAction { ClosePopup, BackToLobby, ExitGame };

    explicit UIClickBackButtonEvent(BackAction action) : Action(action) {}

    BackAction Action{}; // ClosePopup 0, BackToLobby 1, ExitGame 2
};
struct UIEnterGame : TableEvent {
    using TableEvent::TableEvent;
};
struct UILanguageUpdate : GameEvent {};

// Keys: last_view, view
struct UILoadViewEvent : TableEvent {
    using TableEvent::TableEvent;
};
struct UILobbyInitializedEvent : GameEvent {};

// Keys: coins
struct UIOnInitialGift : TableEvent {
    using TableEvent::TableEvent;
};

}
