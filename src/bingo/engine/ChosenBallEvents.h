#pragma once
#include "core/events/Rounds.h"

// Balls whose number the player chooses.
namespace events {

struct OnMagicBallMoved : GameEvent {};
struct OnMagicBallRefused : GameEvent {}; // he may take another number

// It has its number, and the draw goes on.
struct OnMagicBallNumberUpdate : GameEvent {
    int NewBallNumber = 0;    // 0: the ball keeps its own
    std::vector<int> numbers; // the whole draw, which may be another one now; empty: it stays
    Value reply;              // as it came, for what only one game knows
};

// What is offered after a draw that had such a ball.
struct OnServerMagicEvent : GameEvent, BallOffer {};

// Some servers tell the chosen ball, and all behind it, only now.
struct ZoduruvozoServerSpinResumeEvent : GameEvent, BallOffer {
    std::vector<int> numbers; // the whole draw
};

}
