#pragma once
#include "core/Events.h"
#include "rules/bingo/ReelGame.h"

namespace events {

// The reels stop.
struct ServerRivozaRevezMiniGameSpinEvent : GameEvent {
    bingo::ReelGame::Row iconIdx{}; // the fruit on each of them
    double prize = 0;
    bool over = false; // they don't turn again
};

}
