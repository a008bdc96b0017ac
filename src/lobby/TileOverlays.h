#pragma once
#include "lobby/LobbyButtonUI.h"
#include <span>

// What can lie on a tile, in the order in which it is put there. One without an asset is the overlay that the tile names.
struct TileOverlay {
    const char* asset;
    bool (*shows)(const LobbyButtonUI& cell);
    void (*then)(LobbyButtonUI& cell, Object& overlay) = nullptr;
    LobbyButtonUI::Place place = LobbyButtonUI::Place::OnTop;
};
std::span<const TileOverlay> TileOverlays();
std::span<const TileOverlay> LongTileOverlays(); // of the rooms' own tab
