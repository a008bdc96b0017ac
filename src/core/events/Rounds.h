#pragma once
#include "core/Events.h"
#include <optional>
#include <vector>

// What servers answer to a round. The fields are what many games tell. What one game adds is in `reply`: that game reads it there, once,
// into members of its own.
namespace events {

// The ball that the player can buy next, if any.
struct BallOffer {
    bool isExtraBallPendding = false; // one can be bought
    bool isMegaBallPending = false;   // one can be bought for chips
    double EBPrice = 0;
    bool Any() const { return isExtraBallPendding || isMegaBallPending; }
};

// What a draw and a bought ball have in common.
struct DrawEvent : GameEvent, BallOffer {
    double win = 0;                     // of the round so far
    std::optional<double> savings;      // set aside for the player, who may pay balls with it; none: this server saves nothing
    int FreeBallIndex = 0;              // the extra ball that costs nothing, from 1; 0: none
    std::vector<int> FreeEBBallIndexes; // the same, when there may be several
    int magic_ball_pos = -1;            // place of the ball whose number the player chooses; -1: none
    Value reply;                        // as it came
};

struct ServerSpinEvent : DrawEvent {
    std::vector<int> numbers; // balls, in the order in which they are drawn
    int free = -1;            // place of the one that costs nothing; -1: none
    int zoduvaRazu = -1;      // place of the ball that the player chooses before he sees it and all behind it; -1: none

    std::vector<int> icons; // of slots: row by row from the top
    double ganhoBonus = 0;  // what the bonus game brings, which isn't in `win`
};

struct ServerEBEvent : DrawEvent {
    int number = 0; // of the bought ball
};

}
