#pragma once
#include "core/Events.h"
#include <memory>

class BasicBingoCard;
class BingoBall;
struct Paytable;

// What a game tells of the round that is shown.
namespace events {

struct BallEvent : GameEvent { // the base of all that a ball does
    BallEvent() = default;
    explicit BallEvent(Ref<BingoBall> ball) : bingoBall(std::move(ball)) {}
    Ref<BingoBall> bingoBall; // may be gone when somebody hears it later
};
struct GPBallMoveEvent : BallEvent {
    using BallEvent::BallEvent;
};

struct GPCardWinEvent : GameEvent {
    GPCardWinEvent() = default;
    GPCardWinEvent(double win, int prize) : win(win), paytable_prize(prize) {}
    double win = 0;                           // coins so far: of the card, else of the round
    int paytable_prize = 0;                   // how much has just been won, in bets
    std::shared_ptr<const Paytable> paytable; // the pattern that has won, in games with cards
    Ref<BasicBingoCard> card;
};
}
