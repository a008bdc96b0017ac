#pragma once
#include "core/Events.h"
#include "gameserver/TournamentData.h"

namespace events {

// A tournament at the player's machine has been announced, or runs.
struct TournamentNews : GameEvent {
    std::shared_ptr<const TournamentData> tournamentData;
    double currentTreshold = 0; // what the player has staked
    double threshold = 0;       // what he must have staked before his wins count
    bool eligible = false;      // the player may take part
};
struct ServerTournamentOnLogin : TournamentNews {};
struct ServerTournamentPreEvent : TournamentNews {};
struct ServerTournamentStartEvent : TournamentNews {};
struct ServerTournamentUserLevelUp : TournamentNews {}; // prizes go by the level

struct ServerTournamentUpdateEvent : GameEvent {
    std::shared_ptr<const TournamentData> tournamentData; // who has which place now
};
struct ServerTournamentChargeEvent : GameEvent {
    int tourId = 0; // 0: the server names none
    double currentTreshold = 0, threshold = 0;
};
struct ServerTournamentEndEvent : GameEvent {
    std::string tournamentName;
    std::shared_ptr<const TournamentData> tournamentData;
    std::int64_t pending_round_id = 0; // the number under which the player's prize waits; 0: he has won none
};

// The player wanted to take part.
struct ServerJoinTournament : GameEvent {
    bool result = false;
    std::string message;                                  // why he can't
    std::shared_ptr<const TournamentData> tournamentData; // who has which place, if he takes part now
};

// The tournaments in which the player took part, as the backend tells them.
struct SocialTournamentHistoryEvent : GameEvent {
    std::vector<TournamentHistory> histories;
};

// All tournaments.
struct ServerResponseTournamentArena : GameEvent {
    std::vector<TournamentInfo> tournaments;
};

}
