#pragma once
#include "core/Events.h"
#include <optional>
#include <string>

namespace events {

struct SocialUserLoyaltyLevelDownEvent : GameEvent {};
struct UIClickOnLoginDialog : GameEvent {
    explicit UIClickOnLoginDialog(std::string platform, std::optional<bool> loggedIn = {})
        : login_platform(std::move(platform)), isLoggedIn(loggedIn)
    {}

    std::string login_platform;     // "Guest", "Facebook"...
    std::optional<bool> isLoggedIn; // false: the player has pressed the button of his present way in
};

}
