#pragma once
#include "core/Events.h"
#include <string>

// The steps of signing in and out.
namespace events {

struct SocialStatusEvent : GameEvent {
    std::string status = "failed"; // "ok": the backend lets players in
    bool force_update = false;     // versions older than app_version can't be played any more
    std::string app_version, app_url;
};
struct SocialNetworkInitCompleteEvent : GameEvent {};
struct SocialLogingInEvent : GameEvent {};
struct SocialLoginFailEvent : GameEvent {};
struct SocialGuestLinkCompleteEvent : GameEvent {};
struct SocialUserBlockedEvent : GameEvent {};
struct ServerStartLogoutEvent : GameEvent {};
struct AnalyticsServerLogoutEvent : GameEvent {};
struct OnServerDeleteUser : GameEvent {
    explicit OnServerDeleteUser(bool deleteUserStatus) : m_DeleteUserStatus(deleteUserStatus) {}

    bool m_DeleteUserStatus = false; // the account deletion succeeded
};
struct ServerConfirmAgeEvent : GameEvent {};

}
