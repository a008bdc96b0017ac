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
struct RewardAdBonusReceivedEvent : GameEvent { // an advert was seen to its end
    explicit RewardAdBonusReceivedEvent(double coins) : reward(coins) {}
    double reward;
};
struct UIDoubleXpUpdateEvent : GameEvent {}; // DoubleXpVO knows until when it lasts
struct SocialPendingRoundFoundEvent : GameEvent {};

}
