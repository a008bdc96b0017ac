#pragma once
#include "core/Events.h"

// Bonuses, wheels and loyalty. Behind an event or above it: the keys that its table can have.
namespace events {

struct CoinsOnDailyAnimationFinished : GameEvent { using GameEvent::GameEvent; };
struct CoinsOnHourlyAnimationFinished : GameEvent { using GameEvent::GameEvent; };
struct CoinsOnHourlyAnimationStarted : GameEvent { using GameEvent::GameEvent; };
struct CoinsOnWheelPrizeStarted : GameEvent { using GameEvent::GameEvent; };
struct Daily25CoinPopupCloseEvent : GameEvent { using GameEvent::GameEvent; };
struct SetpProductPurchasedState : GameEvent { using GameEvent::GameEvent; };

}
