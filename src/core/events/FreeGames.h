#pragma once
#include "core/Events.h"

namespace events {

struct UIObtainFreeGameNumEvent : GameEvent {};
struct UpdateFreeSpinButtonTimes : GameEvent {};

}
