#pragma once
#include "core/Events.h"
#include <vector>

namespace events {

struct ServerChangeNumberEvent : GameEvent {
    std::vector<int> cardNumbers; // of all cards in a row
    Value reply;                  // as it came, for what only one game knows
};

}
