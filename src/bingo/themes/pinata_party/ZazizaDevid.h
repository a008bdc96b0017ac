#pragma once
#include "bingo/engine/BingoMachine.h"
#include "bingo/engine/BonusSpinEvent.h"

// Piñata Party, with a band, hats and a paper donkey. It asks the server for each hit on the donkey.
class ZazizaDevid final : public BingoMachine {
public:
    bool CallBonusSpin(int power); // power: 1 to 3. False: an answer is still missing

    void Awake() override;

private:
    void onHit(const events::BonusSpinDataEvent&) { Answered(); }
};
