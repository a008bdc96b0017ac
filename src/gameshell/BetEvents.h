#pragma once
#include "core/Events.h"

namespace events {

struct GBBetChangeEvent : TableEvent {
    using TableEvent::TableEvent;
}; // bet
struct AnalyticsBetChange : GameEvent {
    AnalyticsBetChange(double newBet, double previousBet) : NewBet(newBet), PreviousBet(previousBet) {}

    double NewBet = 0;      // bet after the change
    double PreviousBet = 0; // bet before the change
};

}
