#pragma once
#include "core/Events.h"

// The player has signed in, or out.
namespace events {

struct SocialLoginEvent : GameEvent {};
struct ServerLogoutEvent : GameEvent {};

}
