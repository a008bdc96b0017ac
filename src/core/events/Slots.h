#pragma once
#include "core/Events.h"

// Slot machines. Behind an event or above it: the keys that its table can have.
namespace events {

struct GameBarDimAllButton : GameEvent {
    using GameEvent::GameEvent;
    explicit GameBarDimAllButton(bool isDim) : m_IsDim(isDim) {}

    bool m_IsDim = false; // dim (true) or restore (false) every game-bar button
};

struct SlotsButtonActive : GameEvent {
    using GameEvent::GameEvent;
};
struct SlotsButtonDisActive : GameEvent {
    using GameEvent::GameEvent;
};

struct UseDollar : GameEvent {
    using GameEvent::GameEvent;
    explicit UseDollar(double cost_) : cost(cost_) {}

    double cost = 0; // coins spent
};

}
