#include "practice/others/OtherServer.h"
#include "practice/others/OtherBingo.h"
#include "practice/others/OtherSlot.h"
#include "rules/bingo/Machine.h"
#include <algorithm>

namespace practice {

namespace {

// What only this server tells. The oldest machines have it all in one text.
struct Extra {
    std::string_view command;
    std::vector<std::string_view> keys;
};
const Extra Extras[] = {
    {"respostainiciar", {"betConfig", "amount_by_bet"}},
    {"respostalogin", {"betConfig", "creditos", "numeros", "qtd", "cartela", "acumulado"}},
    {"magic_ball", {"creditos", "hard_currency", "xp", "triggered"}},
    {"select_num_handler", {"hard_currency", "isMegaBall"}},
    {"buffHandler", {"creditos"}},
    {"lock_poker_card", {"creditos", "hard_currency"}},
};
constexpr std::string_view Unanswered[] = {"bonus_over", "mister_champion"};

// The joker has another number, there are more cards than places, and nothing is told that is nothing.
void ChangeHand(Table& keys)
{
    List cards;
    for (std::size_t i = 0; i < keys["poker"].Size(); ++i) {
        Table card = *keys["poker"][i].AsTable();
        if (card["flower"].Int() == 5) card.Set("icon", 0);
        cards.push_back(std::move(card));
    }
    cards.push_back(Table{{"icon", 1}, {"flower", 1}});
    keys.Set("poker", std::move(cards));
    for (const char* key : {"ganho", "triggered", "lock_card_price"})
        if (keys[key].Number() == 0 && !keys[key].Bool()) keys.Erase(key);
    keys.Erase("won_patterns_index");
}

}

// Machines

void SpeakOtherwise(Machines& machines, const Files& files)
{
    std::map<int, std::shared_ptr<const slots::Machine>> slots;
    for (auto& [id, rules] : slots::ReadMachines(files)) slots[id] = std::make_shared<const slots::Machine>(std::move(rules));
    const auto bingo = bingo::ReadMachines(files);
    for (auto& [id, machine] : machines) {
        const bool isBingo = bingo.contains(id);
        auto rules = slots.contains(id) ? slots[id] : nullptr;
        machine.open = [rules, isBingo, open = std::move(machine.open)](
                           Player& player, std::uint64_t seed) -> std::unique_ptr<MachineGame> {
            if (rules) return std::make_unique<OtherSlot>(rules, open(player, seed));
            if (isBingo) return std::make_unique<OtherBingo>(open(player, seed));
            return std::make_unique<OtherMachine>(open(player, seed));
        };
    }
}

Value OtherMachine::LoginKeys()
{
    Table keys = *m_Game->LoginKeys().AsTable();
    Change(keys["resposta"] ? "respostalogin" : "respostainiciar", keys);
    return keys;
}

std::vector<Message> OtherMachine::Answer(std::string_view command, const Value& keys)
{
    auto messages = m_Game->Answer(command, keys);
    std::erase_if(messages, [](const Message& message) { return std::ranges::count(Unanswered, message.command) > 0; });
    for (Message& message : messages) {
        Table told = *message.keys.AsTable();
        Change(message.command, told);
        message.keys = std::move(told);
    }
    std::ranges::stable_partition(messages, [](const Message& message) { return message.command != "jackpotWin"; }); // after the round
    return messages;
}

void OtherMachine::Change(std::string_view command, Table& keys)
{
    for (const Extra& extra : Extras)
        for (std::string_view key : extra.keys)
            if (extra.command == command) keys.Erase(key);
    if (keys["poker"]) ChangeHand(keys);
}

// Rooms. The player's variables tell of a purchase of cards, and a power-up needn't say where it was used. The room where the player was
// last may be gone. More is sold than this game knows, and news come of people and cards that aren't there. A club's room doesn't say
// which club it is, and its chat tells of games and emotions that are newer than this program.

namespace {

void SellMore(Table& keys)
{
    if (List levels = keys["card_price_by_group"].IsList() ? *keys["card_price_by_group"].AsList() : List();
        !levels.empty() && !keys["award_by_group"]) {
        levels.push_back(levels.back()); // a fifth one, and a fifth card
        for (Value& level : levels) {
            List prices = *level.AsList();
            prices.push_back(prices.back());
            level = std::move(prices);
        }
        keys.Set("card_price_by_group", std::move(levels));
    }
    if (!keys["available_features"].IsList()) return;
    List wares = *keys["available_features"].AsList();
    wares.insert(wares.begin(), Table{{"name", "umbrella"}, {"coinsType", "coins"}, {"price", 7}});
    keys.Set("available_features", std::move(wares));
}

void TellMoreOfClubs(Table& keys)
{
    if (auto days = keys["create_club_guard_days_collections"].As<std::vector<int>>()) {
        days->insert(days->end(), {60, 90, 180});
        keys.Set("create_club_guard_days_collections", Value::ArrayOf(*days));
    }
    if (!keys["club_members"]) return;
    List news = keys["messages"].IsList() ? *keys["messages"].AsList() : List();
    news.push_back(Table{{"id", 900001}, {"content_type", 4}, {"game_id", "999"}, {"goal_number", "22"},
        {"en_message", "[game_name]--The [goal_number] goal!"}, {"already_collected_bonus_users", List()}});
    news.push_back(Table{{"id", 900002}, {"content_type", 6}, {"from_user_id", "somebody"},
        {"message", R"({"id":"999","key":"[@#Emotion]"})"}, {"already_collected_bonus_users", List()}});
    news.push_back(Table{{"id", 900003}, {"content_type", 10}, {"level", "11"}, {"max_members", "100"},
        {"en_message", "Level [level]!--[max_number] of us"}, {"already_collected_bonus_users", List()}});
    news.push_back(Table{{"id", 900004}, {"content_type", 99}, {"en_message", "newer than the game"}});
    keys.Set("messages", std::move(news));
}

}

void SpeakOtherwise(std::vector<Message>& messages)
{
    std::erase_if(messages, [](const Message& message) { return message.command == "buyCard"; });
    if (std::ranges::count(messages, "numberSelect", &Message::command)) {
        messages.push_back({"numberSelect", Table{{"uuid", "somebody's"}, {"numberIdx", 99}, {"energy", 0.5}, {"userId", "somebody"}}});
        messages.push_back({"bingo", Table{{"id", 987654}, {"userId", "somebody"}, {"uuid", "somebody's"}, {"pattern", "spiral"}}});
        messages.push_back({"resume", Table()});
    }
    for (Message& message : messages) {
        constexpr std::string_view Changed[] = {"afterJoinZone", "afterJoinRoom", "triggerPowerUp", "onJoinZone", "on_user_join_club"};
        if (!std::ranges::count(Changed, message.command)) continue;
        Table keys = *message.keys.AsTable();
        keys.Erase("club_id");
        SellMore(keys);
        TellMoreOfClubs(keys);
        if (message.command == "afterJoinZone" && !keys.Find("last_joined_room_id")) keys.Set("last_joined_room_id", "Closed since");
        const std::string type = keys["powerUpType"].Text();
        if (type == "manualMark")
            for (const char* key : {"uuid", "powerup_id", "numberIdx"}) keys.Erase(key);
        if (type == "jellyFish" || type == "pearl") keys.Erase("numberIdx");
        message.keys = std::move(keys);
    }
}

}
