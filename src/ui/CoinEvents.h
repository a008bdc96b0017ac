#pragma once
#include "core/Events.h"

// Coins on their way to the balance.
namespace events {

// A game spends chips that the server hasn't taken yet.
struct UseDollar : GameEvent {
    explicit UseDollar(double cost_) : cost(cost_) {}

    double cost = 0;
};
struct CoinOnLevelUpAnimation : GameEvent {};
struct CoinsOnHourlyAnimationStarted : GameEvent {};
struct CoinsOnPopupCloseAnimationStarted : GameEvent {};
struct Daily25CoinPopupCloseEvent : GameEvent {};
struct WelComeCoinPopupCloseEvent : GameEvent {};

}
