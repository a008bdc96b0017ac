#pragma once
#include "bingo/engine/SFSBingoV2Impl.h"

// What Pizza Bella's server tells besides the rounds: the kitchen.
class PizzaServer final : public SFSBingoV2Impl {
public:
    explicit PizzaServer(int gameID);

    // join, for this bet; select_cards: the next plate; open_box, with a tool; over
    void CallPizzaMiniGame(
        const std::string& action, std::optional<int> toolType = {}, std::optional<int> boxIndex = {}, std::optional<int> currentBet = {});

private:
    void onKitchen(const Value& reply);
};
