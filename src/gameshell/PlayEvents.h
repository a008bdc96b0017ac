#pragma once
#include "core/events/Play.h"

// Where a round with balls stands.
namespace events {

struct GPCardChangeStateEvent : GameEvent {};
struct GPExtraBallExpected : GameEvent {};
struct GPLastBallArrivedEvent : BallEvent { // without a ball: none was drawn
    using BallEvent::BallEvent;
};
struct GPMegaBallExpected : GameEvent {};
struct GPNoExtraBallExpected : GameEvent {};
struct SuperLineWonEvent : GameEvent {}; // a line pays several times its prize

}
