#pragma once
#include "core/Events.h"
#include "gameserver/TournamentData.h"

namespace events {

// One is near, or runs, at the machine in play.
struct TournamentNews : GameEvent {
    std::shared_ptr<const TournamentData> tournamentData;
    double currentTreshold = 0, threshold = 0; // what the player has staked, and has to before his wins count
    bool eligible = false;                     // the player may take part
};
struct ServerTournamentOnLogin : TournamentNews {};
struct ServerTournamentPreEvent : TournamentNews {};
struct ServerTournamentStartEvent : TournamentNews {};
struct ServerTournamentUserLevelUp : TournamentNews {}; // prizes go by the level

struct ServerTournamentUpdateEvent : GameEvent {
    std::shared_ptr<const TournamentData> tournamentData; // who has which place now
};
struct ServerTournamentChargeEvent : GameEvent {
    double currentTreshold = 0, threshold = 0;
};
struct ServerTournamentEndEvent : GameEvent {
    std::string tournamentName;
    std::shared_ptr<const TournamentData> tournamentData;
    int pending_round_id = 0; // under which the player's prize waits; 0: there is none
};

// The player wanted to take part.
struct ServerJoinTournament : GameEvent {
    bool result = false;
    std::string message;                                  // why not
    std::shared_ptr<const TournamentData> tournamentData; // once he does
};

// Those that the player took part in, as the backend tells them.
struct SocialTournamentHistoryEvent : GameEvent {
    std::vector<TournamentHistory> histories;
};

// All that there are.
struct ServerResponseTournamentArena : GameEvent {
    std::vector<TournamentInfo> tournaments;
};

}
