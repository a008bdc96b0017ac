#pragma once
#include "core/Events.h"

namespace events {

struct UILobbyButtonClicked : TableEvent {
    using TableEvent::TableEvent;
}; // name, id, type
struct UIGetTournamentArenaData : GameEvent {};
struct UILoadTournamentArena : TableEvent {
    using TableEvent::TableEvent;
}; // tabIndex
struct WatchAdToUnlockGameEvent : TableEvent {
    using TableEvent::TableEvent;
}; // gameID
struct OnISInterstitialAdClosedEvent : GameEvent {};
struct PigBankOnBuyEvent : GameEvent {};
struct PigBanlReachMaxEvent : GameEvent {};

}
