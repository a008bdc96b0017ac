#pragma once
#include "core/Events.h"
#include <string>

// Results of backend calls and of signing in. Behind an event or above it: the keys that its table can have.
namespace events {

struct SocialBonusCoinsCollectedEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct SocialBonusLinkCollectedEvent : GameEvent {
    using GameEvent::GameEvent;
}; // status

struct SocialCheckUserGiftsEvent : GameEvent {
    using GameEvent::GameEvent;
    SocialCheckUserGiftsEvent(int coinsGotten, int friendAmountWhoSentGifts)
        : CoinsGotten(coinsGotten), FriendAmountWhoSentGifts(friendAmountWhoSentGifts)
    {}

    int CoinsGotten = 0;              // coins received from gifts
    int FriendAmountWhoSentGifts = 0; // number of friends who sent gifts
};

struct SocialDailyResponseEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct SocialDelayEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct SocialFriendInviteStartedEvent : GameEvent {
    using GameEvent::GameEvent;
}; // friends_count
struct SocialFriendListResponseEvent : GameEvent {
    using GameEvent::GameEvent;
}; // isGiftCenterFriendsList, friendList
struct SocialGiftInviteStartedEvent : GameEvent {
    using GameEvent::GameEvent;
}; // friends_count
struct SocialGuestLinkCompleteEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct SocialHourlyCollectEvent : GameEvent {
    using GameEvent::GameEvent;
};

// balance
struct SocialInviteResponseEvent : GameEvent {
    enum class eStatus { Ok, Cancelled, Error };

    using GameEvent::GameEvent;

    std::string Error;           // error text, if any
    eStatus Status{};            // Ok 0, Cancelled 1, Error 2
    int CoinsGotten = 0;         // coins earned by the invitation
    int FriendAmountInvited = 0; // number of friends invited
};

// bonuses, level, machine_id, level_before, level_after, loyalty_point_bonus, coins
struct SocialLevelUpEvent : GameEvent {
    using GameEvent::GameEvent;
};

struct SocialLoginEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct SocialLoginFailEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct SocialLogingInEvent : GameEvent {
    using GameEvent::GameEvent;
};

// bonuses, level, machine_id, level_before, level_after, loyalty_point_bonus, coins
struct SocialMachineBetStepsUpdate : GameEvent {
    using GameEvent::GameEvent;
};

struct SocialNetworkInitCompleteEvent : GameEvent {
    using GameEvent::GameEvent;
}; // isLoggedIn
struct SocialPendingRoundFoundEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct SocialPOTimerUpdatedEvent : GameEvent {
    using GameEvent::GameEvent;
}; // type, id, timer_seconds, expired_time, cooldown_end_time
struct SocialResponseEvent : GameEvent {
    using GameEvent::GameEvent;
}; // api

// status, send_kinesis_flag, maintenance, track_device_id, app_url, force_update, app_version, facebook_scope
struct SocialStatusEvent : GameEvent {
    using GameEvent::GameEvent;
};

struct SocialTournamentHistoryEvent : GameEvent {
    using GameEvent::GameEvent;
}; // histories
struct SocialUserBlockedEvent : GameEvent {
    using GameEvent::GameEvent;
};

// balance_before, balance, bonus, type, level_before, level_after
struct SocialUserInfoBonusCollectedEvent : GameEvent {
    using GameEvent::GameEvent;
};

struct SocialUserInfoUpdateEvent : GameEvent {
    using GameEvent::GameEvent;
}; // type, status, msg, error_code, error_code_num, block_timers
struct SocialUserInviteRewardUpdateEvent : GameEvent {
    using GameEvent::GameEvent;
}; // hash
struct SocialUserLoyaltyLevelDownEvent : GameEvent {
    using GameEvent::GameEvent;
};

// level_before, level_after, msg, store_id, product_id, balance, balance_before, current_buy, loyalty, chips, chips_before, pigCoins,
// pigBankBefore, loyaltyBefore, bonuses, level, machine_id, loyalty_point_bonus, coins, bonus, type
struct SocialUserLoyaltyLevelUpEvent : GameEvent {
    using GameEvent::GameEvent;
};

struct SocialUserPreferenceUpdateEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct SocialUserSurveyUpdateEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct SocialWheelResponseEvent : GameEvent {
    using GameEvent::GameEvent;
}; // balance_before, balance, value

// balance_before, balance
struct SocialFriendInviteResponseEvent : SocialInviteResponseEvent {
    using SocialInviteResponseEvent::SocialInviteResponseEvent;
};

// balance_before, balance
struct SocialGiftCollectResponseEvent : SocialInviteResponseEvent {
    using SocialInviteResponseEvent::SocialInviteResponseEvent;
};

// balance, balance_before
struct SocialGiftInviteResponseEvent : SocialInviteResponseEvent {
    using SocialInviteResponseEvent::SocialInviteResponseEvent;
};

}
