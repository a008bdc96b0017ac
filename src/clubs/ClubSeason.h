#pragma once
#include "backend/Request.h"
#include <cstdint>

// What the backend does for the clubs; the rest is their server's (SFSClub).
Request& CallGetClubSeasonData();             // into ClubModel. ServerUpdateSeasonInfo, whatever the answer
bool TryUpdateSeasonInfo();                   // asks at most every three minutes. False: it didn't ask
Request& CallCollectMessage(std::int64_t id); // the reward that a message in the chat brings. ServerCollectActivityMessage
