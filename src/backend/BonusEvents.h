#pragma once
#include "core/Events.h"

// Bonuses that the backend has paid.
namespace events {

struct SocialBonusCoinsCollectedEvent : TableEvent {
    using TableEvent::TableEvent;
};
struct SocialDailyResponseEvent : GameEvent {};
struct SocialHourlyCollectEvent : TableEvent {
    using TableEvent::TableEvent;
};

// Keys: balance_before, balance, value
struct SocialWheelResponseEvent : TableEvent {
    using TableEvent::TableEvent;
};
struct CloseNewUserGiftPopup : GameEvent {};

// Keys: reward
struct RewardAdBonusReceivedEvent : TableEvent {
    using TableEvent::TableEvent;
};

// Keys: value
struct UIDoubleXpUpdateEvent : TableEvent {
    using TableEvent::TableEvent;
};
struct SocialPendingRoundFoundEvent : GameEvent {};

}
