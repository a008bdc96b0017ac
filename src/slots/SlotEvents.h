#pragma once
#include "core/Events.h"

// What the parts of a slot machine tell each other. Behind an event: the keys that its table can have.
namespace events {

struct ServerSmallJackpotWinEvent : GameEvent { using GameEvent::GameEvent; };     // user_id, jackpot, gameID

}
