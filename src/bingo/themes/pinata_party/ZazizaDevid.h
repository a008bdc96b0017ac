#pragma once
#include "bingo/engine/BingoMachine.h"
#include "bingo/engine/BonusSpinEvent.h"

// Piñata Party: a band, hats and a paper donkey. Only the donkey has something to ask the server for: each hit.
class ZazizaDevid final : public BingoMachine {
public:
    bool CallBonusSpin(int power); // 1 to 3. False: another answer is still to come

    void Awake() override;

private:
    void onHit(const events::BonusSpinDataEvent&) { Answered(); }
};
