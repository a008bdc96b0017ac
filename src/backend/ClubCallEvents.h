#pragma once
#include "core/Events.h"

// Clubs, as far as the backend tells of them.
namespace events {

struct ServerCollectActivityMessage : TableEvent {
    using TableEvent::TableEvent;
}; // messageId
struct ServerUpdateSeasonInfo : GameEvent {};

}
