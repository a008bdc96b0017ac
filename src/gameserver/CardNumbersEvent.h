#pragma once
#include "core/Events.h"
#include <vector>

namespace events {

struct ServerChangeNumberEvent : GameEvent {
    std::vector<int> cardNumbers; // of all cards in a row
    Value reply;                  // the whole reply, for what a single game adds
};

}
