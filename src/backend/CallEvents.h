#pragma once
#include "core/Events.h"

// How calls to the backend go.
namespace events {

struct SocialDelayEvent : GameEvent {};

// Keys: api
struct SocialResponseEvent : TableEvent {
    using TableEvent::TableEvent;
};

}
