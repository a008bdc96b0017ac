#pragma once
#include "core/events/Play.h"

// Balls of a video bingo machine.
namespace events {

struct GPBallArrivedEvent : BallEvent {
    using BallEvent::BallEvent;
};
struct GPEBArrivedEvent : BallEvent {
    using BallEvent::BallEvent;
};
struct GPExtraBallClicked : GameEvent {};
struct GPPenddingEBEvent : GameEvent {}; // the balls have landed, and another one can be bought
struct ServerEBErrorEvent : GameEvent {};
struct TutorialBallArrivedEvent : BallEvent {
    using BallEvent::BallEvent;
};
struct TutorialBallWillMoveEvent : BallEvent {
    using BallEvent::BallEvent;
};
}
