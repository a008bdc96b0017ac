#pragma once

// Which kind of screen is open.
enum class eUIState { Lobby, Game, SlotsGame, MultiplayerGame, DavEza, PokerGame };
