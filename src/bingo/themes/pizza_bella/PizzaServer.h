#pragma once
#include "bingo/engine/SFSBingoV2Impl.h"

// The line of Pizza Bella. Besides the rounds its server plays the game in the kitchen.
class PizzaServer final : public SFSBingoV2Impl {
public:
    explicit PizzaServer(int gameID);

    // Actions: "join" with the bet; "select_cards" turns the next plate; "open_box" with a tool; "over"
    void CallPizzaMiniGame(
        const std::string& action, std::optional<int> toolType = {}, std::optional<int> boxIndex = {}, std::optional<int> currentBet = {});

private:
    void onKitchen(const Value& reply);
};
