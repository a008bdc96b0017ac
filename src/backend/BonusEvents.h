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
struct NewUserPigBankCollected : GameEvent {
    NewUserPigBankCollected(double freeBonus, double coins, bool status) : FreeBonus(freeBonus), Coins(coins), Status(status) {}

    double FreeBonus = 0; // free bonus paid
    double Coins = 0;     // coin balance after collecting
    bool Status = false;  // the collection succeeded
};
struct CloseNewUserGiftPopup : GameEvent {};
struct SecondDayFreeSpinTimesEvent : GameEvent {
    explicit SecondDayFreeSpinTimesEvent(int times_) : times(times_) {}

    int times = 0; // free spins of the second-day reward
};
struct RewardAdBonusReceivedEvent : TableEvent {
    using TableEvent::TableEvent;
}; // reward
struct UIDoubleXpUpdateEvent : TableEvent {
    using TableEvent::TableEvent;
}; // value
struct SocialPendingRoundFoundEvent : GameEvent {};

}
