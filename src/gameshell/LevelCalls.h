#pragma once
#include "backend/Request.h"

bool IsLevelReached(); // the player has the experience for his next level, which isn't claimed yet

// Claims the player's next level. While one is being claimed, a second call gets the request of the first. ServerLevelUpUpdateEvent.
Request& CallLevelUp();
Request& CallGetMachineBetSteps(int lastest_bet); // the bets of the open game. SocialMachineBetStepsUpdate
