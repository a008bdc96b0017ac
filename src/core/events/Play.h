#pragma once
#include "core/Events.h"

// What a game tells of the round that is shown.
namespace events {

struct GPBallMoveEvent : TableEvent {
    using TableEvent::TableEvent;
}; // bingoBall
struct GPCardWinEvent : TableEvent {
    using TableEvent::TableEvent;
}; // paytable, win, paytable_prize

}
