#pragma once
#include "core/Events.h"
#include "models/LobbyModel.h"

namespace events {

struct UILobbyButtonClicked : GameEvent { // a game was chosen
    explicit UILobbyButtonClicked(const LobbyButtonVO& tile) : name(tile.ReferenceID), id(tile.id) {}
    std::string name; // of its view
    int id;
};
struct UIGetTournamentArenaData : GameEvent {};
struct UILoadTournamentArena : GameEvent { // the player wants to see the tournaments
    explicit UILoadTournamentArena(int tab = -1) : tabIndex(tab) {}
    int tabIndex; // of TournamentArena; -1: whichever has something to show
};
struct WatchAdToUnlockGameEvent : GameEvent {}; // a video has opened a game for a while
struct OnISInterstitialAdClosedEvent : GameEvent {};
struct PigBankOnBuyEvent : GameEvent {};
struct PigBanlReachMaxEvent : GameEvent {};

}
