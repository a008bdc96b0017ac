#pragma once
#include "core/Events.h"

// Clubs, as far as the backend tells of them.
namespace events {

// Keys: messageId
struct ServerCollectActivityMessage : TableEvent {
    using TableEvent::TableEvent;
};
struct ServerUpdateSeasonInfo : GameEvent {};

}
