#include "practice/others/OtherServer.h"
#include "practice/others/OtherSlot.h"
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
    {"buffHandler", {"creditos"}},
    {"lock_poker_card", {"creditos", "hard_currency"}},
};
constexpr std::string_view Unanswered[] = {"bonus_over", "mister_champion"};
constexpr std::string_view Games[] = {"bonus", "hat_bonus", "music_bonus", "wheel"};

// That text is "CT...CA<coins>AC<jackpot>" or "...CA<coins>SP<savings>". Here the jackpot comes before the coins, and the savings have
// one mark less.
std::string Turned(std::string text)
{
    constexpr std::size_t JackpotSize = 13;
    const std::size_t coins = text.find("CA"), jackpot = text.find("AC"), mark = text.find('S');
    if (jackpot != text.npos)
        return text.substr(0, coins) + text.substr(jackpot, JackpotSize) + text.substr(coins, jackpot - coins) +
            text.substr(jackpot + JackpotSize);
    return mark == text.npos ? text : text.erase(mark, 1);
}

}

// Machines

void SpeakOtherwise(Machines& machines, const Files& files)
{
    std::map<int, std::shared_ptr<const slots::Machine>> slots;
    for (auto& [id, rules] : slots::ReadMachines(files)) slots[id] = std::make_shared<const slots::Machine>(std::move(rules));
    for (auto& [id, machine] : machines) {
        auto rules = slots.contains(id) ? slots[id] : nullptr;
        machine.open = [rules, open = std::move(machine.open)](Player& player, std::uint64_t seed) -> std::unique_ptr<MachineGame> {
            if (rules) return std::make_unique<OtherSlot>(rules, open(player, seed));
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
    if (keys["bolas"] && command == "jogada") m_Opened.clear();
    for (std::string_view game : Games) { // each is told once
        if (!keys[game]) continue;
        if (std::ranges::count(m_Opened, game)) keys.Erase(game);
        else m_Opened.push_back(game);
    }
    if (auto numbers = keys["numeros"].As<std::vector<std::int8_t>>()) {
        numbers->insert(numbers->end(), {7, 9}); // more than the cards have
        keys.Set("numeros", Value::ArrayOf(std::move(*numbers)));
    }
    if (keys["resposta"]) keys.Set("resposta", Turned(keys["resposta"].Text()));
}

// Rooms. The player's variables tell of a purchase of cards, and a power-up needn't say where it was used. The room where the player was
// last may be gone. More is sold than this game knows, and news come of people and cards that aren't there.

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
        if (message.command != "afterJoinZone" && message.command != "afterJoinRoom" && message.command != "triggerPowerUp") continue;
        Table keys = *message.keys.AsTable();
        SellMore(keys);
        if (message.command == "afterJoinZone" && !keys.Find("last_joined_room_id")) keys.Set("last_joined_room_id", "Closed since");
        const std::string type = keys["powerUpType"].Text();
        if (type == "manualMark")
            for (const char* key : {"uuid", "powerup_id", "numberIdx"}) keys.Erase(key);
        if (type == "jellyFish" || type == "pearl") keys.Erase("numberIdx");
        message.keys = std::move(keys);
    }
}

}
