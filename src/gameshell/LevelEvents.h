#pragma once
#include "core/Events.h"
#include <memory>

struct TournamentData;

namespace events {

struct UILevelUpEvent : GameEvent {};
struct UIObtainXpEvent : GameEvent {};
struct UIUpdateLevel : GameEvent {
    explicit UIUpdateLevel(int level) : level(level) {}
    int level; // of the player, as it is shown now
};
struct UpdateTournamentOnUserLevelUp : GameEvent {
    explicit UpdateTournamentOnUserLevelUp(std::shared_ptr<const TournamentData> data) : data(std::move(data)) {}
    std::shared_ptr<const TournamentData> data; // the tournament whose prizes go by the player's level
};
struct UIClickJoinTournament : GameEvent {
    explicit UIClickJoinTournament(std::shared_ptr<const TournamentData> data) : data(std::move(data)) {}
    std::shared_ptr<const TournamentData> data;
};
}
