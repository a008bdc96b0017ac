#pragma once
#include "backend/BonusEvents.h"
#include "core/Events.h"
#include "engine/Routine.h"

// Wins of a player who has left a live room. The house plays his cards to their end, and what they win waits at the backend. This asks
// for it until it has come, and tells him wherever he is: in the lobby at once, in another game when no round runs.
class AwayWins final : public Tracked {
public:
    static void Expect(int game);   // he has left this room with cards
    static void Remember(int game); // he has something in this room that may win, even if the program is killed now; 0: no more
    static void Resume();           // expects what the killed program has remembered
    AwayWins();

private:
    void Ask();
    void Tell();
    void OnFound(const events::SocialPendingRoundFoundEvent&);

    int m_Game = 0;
    double m_Until = 0;     // real time
    RoutineHandle m_Asking; // ends when the game begins anew
};
