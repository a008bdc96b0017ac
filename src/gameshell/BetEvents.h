#pragma once
#include "core/Events.h"

namespace events {

struct GBBetChangeEvent : GameEvent {
    explicit GBBetChangeEvent(int bet) : bet(bet) {}
    int bet;
};
struct AnalyticsBetChange : GameEvent {
    AnalyticsBetChange(double newBet, double previousBet) : NewBet(newBet), PreviousBet(previousBet) {}

    double NewBet = 0;      // bet after the change
    double PreviousBet = 0; // bet before the change
};

}
