#pragma once
#include "core/Events.h"

// Where a round with balls stands.
namespace events {

struct GPCardChangeStateEvent : GameEvent {};
struct GPExtraBallExpected : GameEvent {};
struct GPLastBallArrivedEvent : TableEvent {
    using TableEvent::TableEvent;
}; // bingoBall
struct GPMegaBallExpected : GameEvent {};
struct GPNoExtraBallExpected : GameEvent {};
struct SuperLineWonEvent : TableEvent {
    using TableEvent::TableEvent;
}; // multiplier

}
