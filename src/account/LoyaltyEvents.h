#pragma once
#include "core/Events.h"

namespace events {

struct SocialUserLoyaltyLevelDownEvent : GameEvent {};
struct UIClickOnLoginDialog : TableEvent {
    using TableEvent::TableEvent;
}; // login_platform, isLoggedIn

}
