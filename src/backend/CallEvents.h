#pragma once
#include "core/Events.h"

// How calls to the backend go.
namespace events {

struct SocialDelayEvent : GameEvent {};

// A call that pays or takes something has ended without an answer: nobody knows what the balance is now.
struct SocialAnswerLostEvent : GameEvent {};

// Keys: api
struct SocialResponseEvent : TableEvent {
    using TableEvent::TableEvent;
};

}
