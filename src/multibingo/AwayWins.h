#pragma once

// The player has left a room while he plays there. The house plays his cards to their end, and what they win waits in the lobby: from now
// on the game asks for it until the round must be over.
void ExpectAwayWins();
