#pragma once
#include "core/Events.h"

// Video poker. Behind an event or above it: the keys that its table can have.
namespace events {

struct GameBarDimBetBar : GameEvent {
    using GameEvent::GameEvent;
    explicit GameBarDimBetBar(bool isDim) : m_IsDim(isDim) {}

    bool m_IsDim = false; // dim or restore the bet bar
};

struct GameBarDimSpinBar : GameEvent {
    using GameEvent::GameEvent;
    explicit GameBarDimSpinBar(bool dim) : m_Dim(dim) {}

    bool m_Dim = false; // dim or restore the spin bar
};

struct SuperPokerUIFreeSpinClicked : GameEvent {
    using GameEvent::GameEvent;
};

}
