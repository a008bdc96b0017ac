#pragma once
#include "core/Events.h"

// Clubs and chat. Behind an event or above it: the keys that its table can have.
namespace events {

struct ClientCheckJoinClubRequest : GameEvent { using GameEvent::GameEvent; };  // userID, isAgree
struct ClientCollectActivityMessage : GameEvent { using GameEvent::GameEvent; };  // messageId
struct ClientUpdateSeasonInfo : GameEvent { using GameEvent::GameEvent; };
struct CommonUpdateChips : GameEvent { using GameEvent::GameEvent; };
struct CommonUpdateCoins : GameEvent { using GameEvent::GameEvent; };
struct OnBuyClubEmotionSuccess : GameEvent { using GameEvent::GameEvent; };  // result, iconId, type, message
struct OnBuyClubIconSuccess : GameEvent { using GameEvent::GameEvent; };  // result, iconId, type, message
struct OpenSeasonUI : GameEvent { using GameEvent::GameEvent; };
struct ShowScrollTips : GameEvent { using GameEvent::GameEvent; };        // message
struct UserEnterRoom : GameEvent { using GameEvent::GameEvent; };         // id, userID
struct UserExitRoom : GameEvent { using GameEvent::GameEvent; };          // id, userID

}
