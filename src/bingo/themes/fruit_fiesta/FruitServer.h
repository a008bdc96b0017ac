#pragma once
#include "bingo/engine/SFSBingoV2Impl.h"

// What Fruit Fiesta's server tells besides the rounds: where the reels stop.
class FruitServer final : public SFSBingoV2Impl {
public:
    explicit FruitServer(int gameID) : SFSBingoV2Impl(gameID) { On("bonusGame", &FruitServer::onReels); }

private:
    void onReels(const Value& reply);
};
