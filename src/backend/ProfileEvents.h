#pragma once
#include "core/Events.h"

// What the player has told of himself.
namespace events {

// Keys: type, status, msg, error_code, error_code_num, block_timers
struct SocialUserInfoUpdateEvent : TableEvent {
    using TableEvent::TableEvent;
};
struct SocialUserPreferenceUpdateEvent : GameEvent {};

}
