#pragma once
#include "core/Events.h"

// How calls to the backend go.
namespace events {

struct SocialDelayEvent : GameEvent {};
struct SocialResponseEvent : GameEvent {};

}
