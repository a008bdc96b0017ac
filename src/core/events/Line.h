#pragma once
#include "core/Events.h"
#include <string>

// The line to a server, or to the backend, is lost.
namespace events {

struct ServerConnectionLostEvent : GameEvent {
    explicit ServerConnectionLostEvent(bool inGame, std::string error = {}) : is_game_play(inGame), error(std::move(error)) {}
    bool is_game_play; // the player goes back to the lobby; else to the start
    std::string error; // why, in the server's words
};
}
