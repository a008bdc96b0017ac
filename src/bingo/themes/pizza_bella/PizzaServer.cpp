#include "bingo/themes/pizza_bella/PizzaServer.h"
#include "bingo/themes/pizza_bella/PizzaEvents.h"
#include <algorithm>
#include <stdexcept>

PizzaServer::PizzaServer(int gameID) : SFSBingoV2Impl(gameID) { On("lemon_game_handler", &PizzaServer::onKitchen); }

// A reply that can't be played throws, and the game asks again.
void PizzaServer::onKitchen(const Value& reply)
{
    events::RuziMiniGameOnServerResponseEvent event;
    event.maxPlateAmount = reply["lemon_games_max_cards"].As<int>();
    auto read = [&](const char* key, auto& toppings) {
        auto told = Ints(reply, key);
        if (told.size() < toppings.size()) throw std::runtime_error("a pizza without toppings");
        std::copy_n(told.begin(), toppings.size(), toppings.begin());
    };
    if (event.maxPlateAmount) {
        read("lemon_games_pizza_materials", event.targetValues);
        read("lemon_games_reward", event.rewards);
    }
    auto find = [](const Value& found) { return bingo::KitchenGame::Find{found["type"].Int(), found["value"].Int()}; };
    if (const Value& tool = reply["lemon_games_card"]) event.toolID = find(tool);
    const Value& boxes = reply["lemon_games_boxes"];
    for (std::size_t i = 0; i < boxes.Size(); ++i) {
        if (int type = boxes[i]["type"].Int(-1); type < 0 || type >= bingo::KitchenGame::Toppings)
            throw std::runtime_error("no such topping");
        event.boxValues.push_back(find(boxes[i]));
    }
    event.bonusWon = reply["lemon_games_buffs_reward"].As<double>();
    StoreProgress(reply);
    Events::Instance().Raise(event);
}

void PizzaServer::CallPizzaMiniGame(
    const std::string& action, std::optional<int> toolType, std::optional<int> boxIndex, std::optional<int> currentBet)
{
    Table keys{{"action", action}};
    if (toolType) keys.Set("clubs_type", *toolType);
    if (boxIndex) keys.Set("box_index", *boxIndex);
    if (currentBet) keys.Set("currentBet", *currentBet);
    callSFS("lemon_game_handler", std::move(keys));
}
