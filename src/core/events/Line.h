#pragma once
#include "core/Events.h"

// The line to a server, or to the backend, is lost.
namespace events {

struct ServerConnectionLostEvent : TableEvent {
    using TableEvent::TableEvent;
}; // error, is_game_play, machine_type

}
