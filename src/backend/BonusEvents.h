#pragma once
#include "core/Events.h"
#include <cstdint>

// Bonuses that the backend has paid.
namespace events {

struct SocialBonusCoinsCollectedEvent : GameEvent { // a VIP message is read, or its gift collected
    explicit SocialBonusCoinsCollectedEvent(int message) : id(message) {}
    int id; // of the message
};
struct SocialDailyResponseEvent : GameEvent {
    double coins = 0, extra = 0; // the day's, and the share that the loyalty level adds
};
struct SocialHourlyCollectEvent : GameEvent {
    explicit SocialHourlyCollectEvent(std::int64_t coins) : value(coins) {}
    std::int64_t value; // the coins that the bonus has brought
};
struct CloseNewUserGiftPopup : GameEvent {};
struct RewardAdBonusReceivedEvent : GameEvent { // an advert was seen to its end
    explicit RewardAdBonusReceivedEvent(double coins) : reward(coins) {}
    double reward;
};
struct UIDoubleXpUpdateEvent : GameEvent {}; // DoubleXpVO knows until when it lasts
struct SocialPendingRoundFoundEvent : GameEvent {};

}
