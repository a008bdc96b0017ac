#include "Rounds.h"
#include "engine/Json.h"
#include "engine/Random.h"
#include "practice/bingo/TestBingoPlayer.h"
#include <filesystem>
#include <memory>
#include <numeric>

namespace {

// Presses and picks that a spin asks for.
void PlayBonusGames(practice::MachineGame& table, const slots::Machine& machine, const Value& reply)
{
    constexpr int Presses = 6;
    if (reply["tipoBonus"].Int()) // the penguins, of which some get away
        for (int press = 0; press < Presses; ++press) table.Answer("solicitaregistra", {});
    if (reply["triggered"].Bool() && machine.id == 89) table.Answer("choose_bonus", Table{{"buff_id", 1}});
    if (reply.Has("boxes"))
        for (int box = 0; box < Presses; ++box) table.Answer("open_box", {});
    if (reply.Has("locks")) table.Answer("open_lock", {}); // the first one is free
}

std::function<void()> Spins(practice::MachineGame& table, const slots::Machine& machine, int bet, int open)
{
    const std::size_t all = machine.lines.size();
    std::vector<int> lines(open && machine.chosenLines ? std::min(std::size_t(open), all) : all);
    std::iota(lines.begin(), lines.end(), 1);
    char bits[20]; // one for each line, with a 1 in front
    std::snprintf(bits, sizeof bits, "%lx", ((2ul << lines.size()) - 1) << (all - lines.size()));
    Value ask = Table{{"aposta", bet}, {"linhas", bits}, {"lines", Value::ArrayOf(lines)}};
    const char* end = machine.dialect == slots::Machine::Dialect::V3 ? "finalizajogada" : "executado";
    return [&table, &machine, ask, end] {
        PlayBonusGames(table, machine, table.Answer("solicitajogada", ask).back().keys);
        table.Answer("bonus_over", {});
        table.Answer(end, {});
    };
}

std::function<void()> Digits(practice::MachineGame& table, const lotto::Machine& machine, int bet)
{
    return [&table, &machine, bet, random = Random(5)]() mutable {
        std::vector<int> digits(std::size_t(machine.cards * machine.Places()));
        for (int& digit : digits) digit = int(random.Below(10));
        table.Answer("solicitajogada", Table{{"aposta", bet}, {"selected_card_nums", Value::ArrayOf(digits)}});
        table.Answer("executado", {});
    };
}

}

std::vector<PokerCardInfo> PlayHand(practice::MachineGame& table, int bet, int deals)
{
    std::vector<PokerCardInfo> hand;
    std::vector<int> held;
    for (int deal = 1; deal <= deals; ++deal) {
        Value cards = table.Answer("solicitajogada", Table{{"aposta", bet}, {"locked_cards", Value::ArrayOf(held)}}).back().keys["poker"];
        hand.clear();
        for (std::size_t i = 0; i < cards.Size(); ++i)
            hand.push_back(PokerCardInfo::FromServer(cards[i]["icon"].Int(), cards[i]["flower"].Int()));
        held = CheckHoldPokerType(hand).m_AutoLockPokerIndex;
        if (held.empty() || held.size() == hand.size()) break;
    }
    return hand;
}

AllRules::AllRules(const Files& files)
    : bingo(bingo::ReadMachines(files)), slots(slots::ReadMachines(files)), poker(poker::ReadMachines(files)),
      lotto(lotto::ReadMachines(files))
{
    for (const char* kind : {"bingo", "slots", "poker", "lotto"})
        for (const std::string& file : files.data.List(std::string(kind) + "/machines"))
            if (auto data = ReadJson(files.data.Read(file).value_or("")); data && (*data)["id"])
                names[(*data)["id"].Int()] = std::filesystem::path(file).stem().string();
}

std::function<void()> RoundsAt(const AllRules& rules, int game, practice::MachineGame& table, int bet, bool buysBalls, int open)
{
    if (auto found = rules.bingo.find(game); found != rules.bingo.end()) {
        const int cards = open ? std::min(open, found->second.cards) : found->second.cards;
        auto player = std::make_shared<practice::TestBingoPlayer>(found->second, table, bet, cards, buysBalls);
        return [player] { player->Play(1); };
    }
    if (auto found = rules.slots.find(game); found != rules.slots.end()) return Spins(table, found->second, bet, open);
    if (rules.poker.contains(game))
        return [&table, bet, deals = open ? open : 3] {
            PlayHand(table, bet, deals);
            table.Answer("executado", {});
        };
    return Digits(table, rules.lotto.at(game), bet);
}

double SecondsARound(const AllRules& rules, int game)
{
    static const std::map<int, double> slow{{46, 7.2}, {51, 8}, {52, 7.7}, {56, 8}, {57, 11.1}, {60, 8.9}, {64, 7.6}, {77, 4.7}, {81, 6.6},
        {89, 4.7}, {91, 6}, {92, 5.2}, {95, 4.6}, {98, 4.7}};
    auto found = slow.find(game);
    return found != slow.end() ? found->second : rules.slots.contains(game) ? 3.6 : 6;
}
