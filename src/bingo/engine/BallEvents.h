#pragma once
#include "core/Events.h"

// Balls of a video bingo machine.
namespace events {

struct GPBallArrivedEvent : TableEvent {
    using TableEvent::TableEvent;
}; // bingoBall
struct GPEBArrivedEvent : TableEvent {
    using TableEvent::TableEvent;
}; // bingoBall
struct GPExtraBallClicked : GameEvent {};
struct GPPenddingEBEvent : GameEvent {}; // the balls have landed, and another one can be bought
struct ServerEBErrorEvent : GameEvent {};
struct UIPeekMode : GameEvent {};
struct TutorialBallArrivedEvent : TableEvent {
    using TableEvent::TableEvent;
}; // bingoBall
struct TutorialBallWillMoveEvent : TableEvent {
    using TableEvent::TableEvent;
}; // bingoBall

}
