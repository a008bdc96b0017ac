#pragma once
#include "backend/BonusEvents.h"
#include "core/Events.h"
#include "engine/Routine.h"

// Wins of a player who has left a live room. The house plays his cards to their end, and what they win waits at the backend. This asks
// for it until nothing can come any more, and tells him wherever he is: in the lobby at once, in another game when no round runs.
class AwayWins final : public Tracked {
public:
    static void Expect();   // he has left a room with something that may win: what he had, or what the game doesn't know of
    static void Remember(); // he has something in a room that may win: it is asked for even if the program is killed now
    static void Resume();   // goes on asking, also for what the killed program has remembered
    AwayWins();

private:
    void Ask();
    void Tell();
    void OnFound(const events::SocialPendingRoundFoundEvent&);

    RoutineHandle m_Asking; // ends when the game begins anew
};
