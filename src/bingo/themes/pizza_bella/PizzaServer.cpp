#include "bingo/themes/pizza_bella/PizzaServer.h"
#include "core/events/Bingo.h"
#include "rules/bingo/KitchenGame.h"
#include <stdexcept>

PizzaServer::PizzaServer(int gameID) : SFSBingoV2Impl(gameID) { On("lemon_game_handler", &PizzaServer::onKitchen); }

// What can't be played throws, and is asked for again.
void PizzaServer::onKitchen(const Value& reply)
{
    static constexpr ReplyKey keys[] = {
        {"lemon_games_max_cards", "maxPlateAmount", Kind::Int},
        {"lemon_games_reward", "rewards", Kind::Ints},
        {"lemon_games_pizza_materials", "targetValues", Kind::Ints},
        {"lemon_games_card", "toolID"},
        {"lemon_games_boxes", "boxValues"},
        {"lemon_games_buffs_reward", "bonusWon", Kind::Long},
    };
    Table event;
    CopyReply(reply, keys, event);
    constexpr std::size_t toppings = bingo::KitchenGame::Toppings;
    Value told = event;
    if (told["maxPlateAmount"] && (told["rewards"].Size() < toppings || told["targetValues"].Size() < toppings))
        throw std::runtime_error("a pizza without toppings");
    for (std::size_t i = 0; i < told["boxValues"].Size(); ++i)
        if (told["boxValues"][i]["type"].Int(-1) < 0 || told["boxValues"][i]["type"].Int() >= int(toppings))
            throw std::runtime_error("no such topping");
    StoreBalances(reply);
    Events::Instance().Raise(events::RuziMiniGameOnServerResponseEvent(std::move(event)));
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
