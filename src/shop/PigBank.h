#pragma once
#include "core/Storage.h"
#include "shop/OfferContents.h"

// The player's piggy bank: a beginner's first one, which he breaks for nothing once it is full, else the one on sale.
struct PigBankState {
    static PigBankState Now();

    bool exists = false, free = false;
    double coins = 0, most = 0;
    std::shared_ptr<PigBankVO> onSale;
    float Fraction() const; // how full it is
    bool IsFull() const { return Fraction() >= 1; }
};

Request& CallCollectNewUserPigbank(); // breaks a beginner's first one; its reply tells the coins under "free_bonus"
