#pragma once
#include "core/Events.h"

// Adverts, analytics and support. Behind an event or above it: the keys that its table can have.
namespace events {

struct OnISInterstitialAdClosedEvent : GameEvent { using GameEvent::GameEvent; };
struct RewardAdFinishEvent : GameEvent { using GameEvent::GameEvent; };
struct WatchAdToUnlockGameEvent : GameEvent { using GameEvent::GameEvent; };  // gameID

}
