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
struct SocialWheelResponseEvent : TableEvent {
    using TableEvent::TableEvent;
}; // balance_before, balance, value
struct CloseNewUserGiftPopup : GameEvent {};
struct RewardAdBonusReceivedEvent : TableEvent {
    using TableEvent::TableEvent;
}; // reward
struct UIDoubleXpUpdateEvent : TableEvent {
    using TableEvent::TableEvent;
}; // value
struct SocialPendingRoundFoundEvent : GameEvent {};

}
