#pragma once
#include "core/Events.h"

namespace events {

struct UILobbyButtonClicked : TableEvent { // name, id, type
    using TableEvent::TableEvent;
};
struct UIGetTournamentArenaData : GameEvent {};
struct UILoadTournamentArena : GameEvent { // the player wants to see the tournaments
    explicit UILoadTournamentArena(int tab = -1) : tabIndex(tab) {}
    int tabIndex; // of TournamentArena; -1: whichever has something to show
};
struct WatchAdToUnlockGameEvent : TableEvent { // gameID
    using TableEvent::TableEvent;
};
struct OnISInterstitialAdClosedEvent : GameEvent {};
struct PigBankOnBuyEvent : GameEvent {};
struct PigBanlReachMaxEvent : GameEvent {};

}
