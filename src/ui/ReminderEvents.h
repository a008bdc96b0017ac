#pragma once
#include "core/Events.h"

namespace events {

struct UIReminderCountUpdateEvent : GameEvent {};

}
