#pragma once
#include "core/Storage.h"
#include <vector>

// The player's balances and level as the machines read them: a window on the login data, always as they are now.
struct SFSBingoUserVO {
    double coins() const { return Storage::Instance().Coins; }
    double chips() const { return Storage::Instance().Chips; }
    double xp() const { return Storage::Instance().Experience; }
    int level() const { return Storage::Instance().Level; }
    bool LowBalance(double price) const { return coins() < price; }
    bool LowChips(double price) const { return chips() < price; }
    std::vector<int> BetStepsList() const; // open at this level; empty when the login data tell no limits
};
