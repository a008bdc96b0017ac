#pragma once
#include "core/Events.h"
#include <string>

// What features that lie side by side tell each other. What only one folder hears is declared there, with its first user.
// Behind an event: the keys that its table can have.
namespace events {


struct MultiplayerRoomInit : GameEvent {
    using GameEvent::GameEvent;
};

struct CommonUpdateChips : GameEvent {
    using GameEvent::GameEvent;
};
struct CommonUpdateCoins : GameEvent {
    using GameEvent::GameEvent;
};
struct UserEnterRoom : GameEvent {
    using GameEvent::GameEvent;
}; // id, userID
struct UserExitRoom : GameEvent {
    using GameEvent::GameEvent;
}; // id, userID

struct UpdateTournamentOnUserLevelUp : GameEvent {
    using GameEvent::GameEvent;
}; // data

struct OnISInterstitialAdClosedEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct WatchAdToUnlockGameEvent : GameEvent {
    using GameEvent::GameEvent;
}; // gameID

struct CoinsOnDailyAnimationFinished : GameEvent {
    using GameEvent::GameEvent;
};
struct CoinsOnHourlyAnimationStarted : GameEvent {
    using GameEvent::GameEvent;
};
struct Daily25CoinPopupCloseEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct SetpProductPurchasedState : GameEvent {
    using GameEvent::GameEvent;
};

struct PigBankOnBuyEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct PigBanlReachMaxEvent : GameEvent {
    using GameEvent::GameEvent;
};

struct SetProductStartPurchaseTime : GameEvent {
    using GameEvent::GameEvent;
    SetProductStartPurchaseTime(std::string id_, double newtime_) : id(std::move(id_)), newtime(newtime_) {}

    std::string id;     // product id
    double newtime = 0; // time at which its purchase started
};

struct ShopStateEvent : GameEvent {
    using GameEvent::GameEvent;
};

}
