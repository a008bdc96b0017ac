#pragma once
#include "core/Events.h"
#include <cstdint>

// Clubs, as far as the backend tells of them.
namespace events {

struct ServerCollectActivityMessage : GameEvent { // what came with a message of the club's chat is credited
    explicit ServerCollectActivityMessage(std::int64_t message) : messageId(message) {}
    std::int64_t messageId;
};
struct ServerUpdateSeasonInfo : GameEvent {};

}
