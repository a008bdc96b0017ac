#pragma once
#include "core/Events.h"

namespace events {

struct SocialUserLoyaltyLevelDownEvent : GameEvent {};
struct UIClickOnLoginDialog : TableEvent { // login_platform, isLoggedIn
    using TableEvent::TableEvent;
};

}
