#pragma once
#include "core/Events.h"
#include "rules/bingo/ReelGame.h"

namespace events {

// The server has decided where the reels stop.
struct ServerRivozaRevezMiniGameSpinEvent : GameEvent {
    bingo::ReelGame::Row iconIdx{}; // the fruit on each reel; -1: one that this game doesn't have
    std::vector<int> prizeIconIdx;  // the fruits that have won
    double prize = 0;
    bool over = false; // this was the last turn
};

}
