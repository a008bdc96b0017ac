#pragma once
#include "lobby/LobbyButtonUI.h"
#include <span>

// What can lie on a tile, in the order in which it is put there. Where `asset` is null, the tile itself names the template.
struct TileOverlay {
    const char* asset;
    bool (*shows)(const LobbyButtonUI& cell);
    void (*then)(LobbyButtonUI& cell, Object& overlay) = nullptr;
    LobbyButtonUI::Place place = LobbyButtonUI::Place::OnTop;
};
std::span<const TileOverlay> TileOverlays();
std::span<const TileOverlay> LongTileOverlays(); // for the tab of the rooms
