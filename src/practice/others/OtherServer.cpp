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
// Entries that follow others with the same first key.
const Table Newer[] = {
    {{"data", "1"}, {"type", "moon_dust"}},
    {{"step_desc", "moon_walk"}, {"step_id", "900"}, {"trigger_level", "1"}, {"trigger_scenes", "lobby"}},
    {{"referenceID", "MoonBingo"}, {"id", "999"}, {"height", "1"}, {"width", "1"}, {"icon_scale", "1"}, {"fav", "-1"},
        {"unlock_level", "-1"}},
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

// The backend may tell any number as a text, but for the coins of wheels. It knows presents, offers, lessons and games that are newer than
// the program.
Value SpokenOtherwise(const Value& reply)
{
    if (reply.IsNumber()) return reply.Text();
    if (const Table* table = reply.AsTable()) {
        Table told;
        for (const auto& [key, value] : *table) told.Set(key, key == "coins" && value.IsList() ? value : SpokenOtherwise(value));
        return told;
    }
    if (!reply.IsList()) return reply;
    List told;
    for (std::size_t i = 0; i < reply.Size(); ++i) told.push_back(SpokenOtherwise(reply[i]));
    for (const Table& newer : Newer)
        if (const std::string& key = newer.begin()->first; reply[0].Has(key)) told.push_back(newer);
    return told;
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
        machine.open = [rules, isBingo, open = std::move(machine.open)](Player& player, std::uint64_t seed) -> std::unique_ptr<MachineGame> {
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
// last may be gone.

void SpeakOtherwise(std::vector<Message>& messages)
{
    std::erase_if(messages, [](const Message& message) { return message.command == "buyCard"; });
    for (Message& message : messages) {
        if (message.command != "afterJoinZone" && message.command != "triggerPowerUp") continue;
        Table keys = *message.keys.AsTable();
        if (message.command == "afterJoinZone" && !keys.Find("last_joined_room_id")) keys.Set("last_joined_room_id", "Closed since");
        const std::string type = keys["powerUpType"].Text();
        if (type == "manualMark")
            for (const char* key : {"uuid", "powerup_id", "numberIdx"}) keys.Erase(key);
        if (type == "jellyFish" || type == "pearl") keys.Erase("numberIdx");
        message.keys = std::move(keys);
    }
}

}
