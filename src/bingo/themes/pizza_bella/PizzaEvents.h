#pragma once
#include "core/Events.h"
#include "rules/bingo/KitchenGame.h"
#include <optional>

namespace events {

// What the server says in the kitchen: one of these at a time.
struct RuziMiniGameOnServerResponseEvent : GameEvent {
    using Toppings = std::array<int, bingo::KitchenGame::Toppings>;
    std::optional<int> maxPlateAmount;               // the kitchen opens, and the player may turn this many plates
    Toppings targetValues{}, rewards{};              // how much of each topping the pizza takes, and what that pays
    std::optional<bingo::KitchenGame::Find> toolID;  // what lay on the plate
    std::vector<bingo::KitchenGame::Find> boxValues; // what lay in each box of the row
    std::optional<double> bonusWon;                  // the kitchen closes
};

}
