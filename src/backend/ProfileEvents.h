#pragma once
#include "core/Events.h"
#include <optional>
#include <string>

// What the player has told of himself.
namespace events {

struct SocialUserInfoUpdateEvent : GameEvent {
    explicit SocialUserInfoUpdateEvent(std::string kind, std::string result = {}, std::string why = {})
        : type(std::move(kind)), status(std::move(result)), msg(std::move(why))
    {}

    std::string type;                  // "email", "phone", "verify": a code was checked; "SMS": whether he wants messages
    std::string status;                // "ok", "error", or what else the backend says
    std::string msg;                   // the key of a text that tells why not
    bool forPhone = false;             // "verify": the code was sent to the phone, not to the e-mail address
    std::optional<int> error_code_num; // why a code is refused. None: the backend hasn't answered
    double block_timers = 0;           // minutes until the player may try again
};
struct SocialUserPreferenceUpdateEvent : GameEvent {};

}
