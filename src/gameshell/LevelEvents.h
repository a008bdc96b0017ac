#pragma once
#include "core/Events.h"

namespace events {

struct UILevelUpEvent : GameEvent {};
struct UIObtainXpEvent : GameEvent {};
struct UIUpdateLevel : TableEvent {
    using TableEvent::TableEvent;
}; // level
struct UpdateTournamentOnUserLevelUp : TableEvent {
    using TableEvent::TableEvent;
}; // data
struct UIClickJoinTournament : TableEvent {
    using TableEvent::TableEvent;
}; // data

}
