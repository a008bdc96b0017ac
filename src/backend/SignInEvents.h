#pragma once
#include "core/Events.h"

// The steps of signing in and out.
namespace events {

// Keys: status, send_kinesis_flag, maintenance, track_device_id, app_url, force_update, app_version, facebook_scope
struct SocialStatusEvent : TableEvent {
    using TableEvent::TableEvent;
};

// Keys: isLoggedIn
struct SocialNetworkInitCompleteEvent : TableEvent {
    using TableEvent::TableEvent;
};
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
