#pragma once
#include "core/Storage.h"
#include "shop/OfferContents.h"

// The player's piggy bank. A beginner's first one is free once it is full; later ones are on sale.
struct PigBankState {
    static PigBankState Now();

    bool exists = false, free = false;
    double coins = 0, most = 0;
    std::shared_ptr<PigBankVO> onSale;
    float Fraction() const; // how full it is, from 0 to 1
    bool IsFull() const { return Fraction() >= 1; }
};

Request& CallCollectNewUserPigbank(); // breaks a beginner's free one; "free_bonus" of the reply has its coins
