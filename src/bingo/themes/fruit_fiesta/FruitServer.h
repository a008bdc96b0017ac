#pragma once
#include "bingo/engine/SFSBingoV2Impl.h"

// The line of Fruit Fiesta. Besides the rounds its server tells where the reels stop.
class FruitServer final : public SFSBingoV2Impl {
public:
    explicit FruitServer(int gameID) : SFSBingoV2Impl(gameID) { On("bonusGame", &FruitServer::onReels); }

private:
    void onReels(const Value& reply);
};
