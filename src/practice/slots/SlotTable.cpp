#include "practice/slots/SlotTable.h"
#include "engine/Files.h"
#include "practice/Machines.h"
#include "practice/slots/CanaryCageTable.h"
#include "practice/slots/DeepTreasureTable.h"
#include "practice/slots/DragonFortuneTable.h"
#include "practice/slots/GoldenGoalTable.h"
#include "practice/slots/LanternKingdomTable.h"
#include "practice/slots/LittleDevilTable.h"
#include "practice/slots/OlympusTable.h"
#include "practice/slots/PenguinPopTable.h"
#include "practice/slots/TreasureDealTable.h"
#include "practice/slots/WildForestTable.h"
#include <algorithm>
#include <cmath>

namespace practice {

namespace {

// How V3 writes the lines: a bit for each, the first one highest, in hexadecimal with a 1 in front.
std::optional<std::vector<int>> LinesInText(const std::string& text, int count)
{
    if (text.empty() || text.size() > 8 || text.find_first_not_of("0123456789abcdefABCDEF") != text.npos) return {};
    auto bits = std::strtoull(text.c_str(), nullptr, 16);
    if (bits >> count != 1) return {};
    std::vector<int> lines;
    for (int line = 1; line <= count; ++line)
        if (bits >> (count - line) & 1) lines.push_back(line);
    return lines;
}

template<class Row, class Take> Value Ints(const std::vector<Row>& rows, Take take)
{
    std::vector<std::int32_t> numbers;
    for (const Row& row : rows) numbers.push_back(std::int32_t(std::invoke(take, row)));
    return Value::ArrayOf(numbers);
}

List ByPattern(const slots::Machine& machine, std::string_view key, const std::function<Value(const slots::Jackpot&)>& value)
{
    List rows;
    for (const slots::Jackpot& jackpot : machine.jackpots)
        rows.push_back(Table{{"pattern", jackpot.name}, {std::string(key), value(jackpot)}});
    return rows;
}

using OpenSlotTable = std::unique_ptr<MachineGame> (*)(const slots::Machine& machine, Player& player, std::uint64_t seed);

template<class T> std::unique_ptr<MachineGame> OpensSlotTable(const slots::Machine& machine, Player& player, std::uint64_t seed)
{
    return std::make_unique<T>(machine, player, seed);
}

List ByFactor(const std::vector<slots::FreeSpinsLeft::Group>& groups)
{
    List rows;
    for (const auto& group : groups) rows.push_back(Table{{"multi", group.factor}, {"amount", group.spins}});
    return rows;
}

bool HasPatternPots(const slots::Machine& machine) { return std::ranges::any_of(machine.jackpots, &slots::Jackpot::inBets); }

Table JackpotKeys(const slots::Machine& machine, const std::function<double(std::string_view)>& in)
{
    if (HasPatternPots(machine))
        return {{"jackpot_per_pattern", ByPattern(machine, "pool", [&](const auto& jackpot) { return Value(in(jackpot.name)); })}};
    Table keys{{"acumulado", in("large")}};
    if (machine.FindJackpot("small")) keys.Set("smallerJackpot", in("small"));
    return keys;
}

}

SlotTable::SlotTable(const slots::Machine& machine, Player& player, std::uint64_t seed)
    : m_Machine(machine),
      m_Stakes{machine.id, machine.minBet, machine.maxBet, machine.jackpots.empty() ? 1 : machine.jackpots.front().minBet,
          !machine.jackpots.empty() && machine.jackpots.front().whole},
      m_Player(player), m_Random(seed)
{}

Value SlotTable::LoginKeys()
{
    Table keys = LoginReply(m_Player, m_Stakes);
    keys.Set("plays_by_file", true); // so the game may tell prizes that no message names
    Table pots = JackpotKeys(m_Machine, [this](std::string_view pot) { return m_Player.Jackpot(pot); });
    if (HasPatternPots(m_Machine)) keys.Erase("acumulado"); // there is no single one
    for (const auto& [key, value] : pots) keys.Set(key, value);
    if (m_Machine.dialect == slots::Machine::Dialect::V3) {
        keys.Set("acumulado1", std::to_string(std::int64_t(m_Player.Jackpot("large"))));
        keys.Set("premiosPagos", Value::ArrayOf(std::vector<double>()));
    } else {
        List patterns, lines;
        for (std::size_t i = 0; i < m_Machine.pays.size(); ++i)
            patterns.push_back(Table{{"id", int(i)}, {"pattern", m_Machine.pays[i].name}, {"value", m_Machine.pays[i].prize}});
        for (const auto& line : m_Machine.lines) lines.push_back(Ints(line, std::identity()));
        keys.Set("patterns", std::move(patterns));
        keys.Set("line_position", std::move(lines));
        keys.Set("bet_rate", m_Machine.betRate);
        if (HasPatternPots(m_Machine)) {
            keys.Set(
                "jackpot_min_bet_by_pattern", ByPattern(m_Machine, "min_bet", [](const auto& jackpot) { return Value(jackpot.minBet); }));
            keys.Set(
                "jackpot_ratio_by_pattern", ByPattern(m_Machine, "ratio", [](const auto& jackpot) { return Value(jackpot.perSecond); }));
            keys.Set("max_jackpot_by_pattern", ByPattern(m_Machine, "max", [](const auto& jackpot) { return Value(jackpot.most); }));
        }
    }
    OnLogin(keys);
    return keys;
}

std::vector<Message> SlotTable::Answer(std::string_view command, const Value& keys)
{
    if (command == "solicitajogada" || command == "free_spin") return Spin(keys);
    if (command == "bonus_over") {
        m_PlaysBonus = false;
        return {{"bonus_over", Table()}};
    }
    if (command == "executado" || command == "finalizajogada") return m_PlaysBonus ? Refuse("the bonus game isn't over") : EndRound();
    if (command == "open_lock") return {OpenLock()};
    return {};
}

void SlotTable::Leave()
{
    if (double win = OpenWin(); win > 0) m_Player.KeepUnclaimedWin(win);
    m_Round.reset();
    m_FreeSpins = {};
}

double SlotTable::OpenWin() const { return (m_Round ? m_Round->win + m_Round->bonusWin + m_Round->jackpotWin : 0) + FreeSpinsToCome(); }

// Plays them with a copy of the random numbers that come next, so that the answer stays the same until the player spins.
double SlotTable::FreeSpinsToCome() const
{
    Random random = m_Random;
    double win = 0;
    for (auto left = m_FreeSpins; left.Count() > 0;) {
        int factor = left.Take();
        auto icons = m_Machine.Spin(random);
        slots::CellSet wild = 0;
        for (const auto& part : m_Machine.parts) {
            part->Change(m_Machine, icons, random);
            for (int cell : part->Cover(m_Machine, icons, random)) wild |= 1u << cell;
            win += std::floor(part->Brings(random) * m_FreeBet);
        }
        for (const slots::LineWin& won : m_Machine.Wins(icons, m_FreeLines, wild)) win += m_Machine.Coins(won, m_FreeBet) * factor;
        if (const auto* game = m_Machine.OpenedBy(icons); game && game->chips.empty())
            win += std::floor(double(game->Draw(random).points) * game->factor * m_FreeBet);
        left.Add(factor, m_Machine.FreeSpinsIn(icons));
    }
    return win;
}

// Spins

std::optional<std::vector<int>> SlotTable::LinesOf(const Value& keys) const
{
    int count = int(m_Machine.lines.size());
    if (!m_Machine.chosenLines) return m_Machine.AllLines();
    if (m_Machine.dialect == slots::Machine::Dialect::V3) return LinesInText(keys["linhas"].Text(), count);
    auto lines = keys["lines"].As<std::vector<int>>();
    if (!lines) return {};
    std::ranges::sort(*lines);
    bool exist = std::ranges::adjacent_find(*lines) == lines->end() &&
        std::ranges::all_of(*lines, [&](int line) { return line >= 1 && line <= count; });
    return exist ? lines : std::nullopt;
}

std::vector<Message> SlotTable::Spin(const Value& keys)
{
    if (m_Round) return Refuse("a round is running");
    Round round{.bet = keys["aposta"].As<int>().value_or(0), .factor = m_FreeSpins.Count() > 0 ? m_FreeSpins.Factor() : 0};
    if (round.factor) round.bet = m_FreeBet;
    using enum slots::Machine::Spins;
    if (m_Machine.tellsLines >= (round.factor ? All : Paid) && !keys["lines"].IsList()) return Refuse("a spin without lines");
    auto lines = round.factor ? std::optional(m_FreeLines) : LinesOf(keys);
    if (!std::ranges::count(Bets(m_Player, m_Stakes), round.bet)) return Refuse("no such bet");
    if (!lines || (lines->empty() && !m_Machine.ways)) return Refuse("no such lines");
    round.lines = std::move(*lines);
    round.spent = double(round.bet) * m_Machine.PricedLines(int(round.lines.size()));
    if (round.factor || TakeFreeSpin(m_Player, m_Stakes, round.bet)) round.spent = 0;
    if (m_Player.Coins() < round.spent) return Refuse("not enough coins");

    m_Player.AddCoins(-round.spent);
    m_Player.AddExperience(round.spent);
    round.icons = Icons(round.lines);
    OnIcons(round);
    Pay(round);
    WinFreeSpins(round);
    m_Script = {};
    m_Round = std::move(round);

    bool v3 = m_Machine.dialect == slots::Machine::Dialect::V3;
    Table reply = v3 ? V3Reply(*m_Round) : BaseReply(*m_Round);
    m_Locks = {};
    OfferLocks(*m_Round, reply);
    OnSpin(*m_Round, reply);
    return {{v3 ? "respostajogada" : "jogada", std::move(reply)}};
}

void SlotTable::WinFreeSpins(Round& round)
{
    if (round.factor) m_FreeSpins.Take();
    if (!m_Machine.freeSpins) return;
    const auto& factors = m_Machine.freeSpins->factors;
    if (const Value& told = Scripted("free spins"); told.IsList())
        for (std::size_t i = 0; i < told.Size(); ++i) round.newFreeSpins.push_back({told[i][0].Int(), told[i][1].Int()});
    else if (int more = told ? told.Int() : m_Machine.FreeSpinsIn(round.icons); more > 0)
        round.newFreeSpins.push_back({factors.empty() ? 1 : slots::PickFrom(factors, m_Random), more});
    for (const auto& group : round.newFreeSpins) m_FreeSpins.Add(group.factor, group.spins);
    if (m_Machine.dialect == slots::Machine::Dialect::Base) m_FreeSpins.HighestFirst();
    m_FreeBet = round.bet;
    m_FreeLines = round.lines;
}

void SlotTable::OfferLocks(const Round& round, Table& reply)
{
    for (const slots::BonusGame& game : m_Machine.bonuses) {
        bool opens = game.icon ? round.bonus == &game : !round.factor && !round.newFreeSpins.empty();
        if (game.chips.empty() || !opens) continue;
        m_Locks = {.prices = game.chips, .coins = !game.spins};
        for (std::size_t i = 0; i < game.chips.size(); ++i) {
            int value = slots::PickFrom(game.stages[0], m_Random);
            m_Locks.inside.push_back(m_Locks.coins ? int(Worth(round, value)) : value);
        }
        reply.Set("next_lock_price", game.chips.front());
    }
}

Message SlotTable::OpenLock()
{
    if (!m_Round || m_Locks.inside.empty() || m_Locks.prices.empty()) return Refusal("no more locks");
    int price = m_Locks.prices.front(), inside = m_Locks.inside.back();
    if (m_Player.Chips() < price) return Refusal("not enough chips");
    m_Player.AddChips(-price);
    m_Locks.prices.erase(m_Locks.prices.begin());
    m_Locks.inside.pop_back();
    if (m_Locks.coins) m_Round->bonusWin += inside;
    else {
        m_FreeSpins.Add(1, inside);
        m_FreeBet = m_Round->bet;
        m_FreeLines = m_Round->lines;
    }
    bool more = !m_Locks.prices.empty() && !m_Locks.inside.empty();
    Table reply = Balances(m_Player);
    reply.Set("xp", m_Player.Experience());
    reply.Set("current_lock", inside);
    reply.Set("continue_open_next_lock", more);
    reply.Set("next_lock_price", more ? m_Locks.prices.front() : 0);
    return {"open_lock", std::move(reply)};
}

void SlotTable::WinJackpot()
{
    if (!m_Round || m_Machine.jackpots.empty()) return;
    WinJackpot(*m_Round, m_Machine.jackpots.front());
}

void SlotTable::WinJackpot(Round& round, const slots::Jackpot& jackpot)
{
    if (round.bet < jackpot.minBet || !round.jackpot.empty()) return;
    double in = m_Player.Jackpot(jackpot.name);
    round.jackpot = jackpot.name;
    double part = jackpot.inBets ? round.bet : jackpot.whole ? 1 : JackpotRate(m_Stakes, round.bet);
    round.jackpotWin = std::floor(in * part);
    m_Player.AddToJackpot(jackpot.inBets ? -in : -round.jackpotWin, jackpot.name);
}

double SlotTable::Worth(const Round& round, double points) const
{
    return round.bonus ? std::floor(points * round.bonus->factor * round.bet * round.opened) : 0;
}

// The pay that a script asks for.
const slots::Pay* SlotTable::ScriptedPay() const
{
    std::string bonus = m_Script["bonus"].Text(), jackpot = m_Script["jackpot"].Text();
    auto asked = [&](const slots::Pay& pay) {
        return (!bonus.empty() && pay.bonus == bonus) || (!jackpot.empty() && pay.jackpot == jackpot);
    };
    auto found = std::find_if(m_Machine.pays.rbegin(), m_Machine.pays.rend(), asked); // the last one has the smallest prize
    return found == m_Machine.pays.rend() ? nullptr : &*found;
}

std::vector<int> SlotTable::Icons(const std::vector<int>& lines)
{
    if (auto icons = m_Script["icons"].As<std::vector<int>>(); icons && int(icons->size()) == m_Machine.CellCount() &&
        std::ranges::all_of(*icons, [&](int icon) { return icon >= 0 && icon < int(m_Machine.icons.size()); }))
        return *icons;
    std::vector<int> icons = m_Machine.Spin(m_Random);
    if (const auto* game = m_Machine.Bonus(m_Script["bonus"].Text()); game && game->icon) {
        for (int reel = 0; reel < slots::BonusGame::Openers; ++reel) icons[std::size_t(reel)] = game->icon;
        return icons;
    }
    const slots::Pay* pay = ScriptedPay();
    if (!pay) return icons;
    std::vector<int> cells; // in ways: the first row
    if (m_Machine.ways)
        for (int reel = 0; reel < m_Machine.Reels(); ++reel) cells.push_back(reel);
    else cells = m_Machine.lines[std::size_t(lines.front() - 1)];
    constexpr int MostTries = 1000;
    for (int tries = 0; tries < MostTries; ++tries) { // until the icons win nothing else
        icons = m_Machine.Spin(m_Random);
        for (std::size_t i = 0; i < cells.size(); ++i)
            if (pay->length ? int(i) < pay->length : i < pay->icons.size())
                icons[std::size_t(cells[i])] = pay->length ? pay->icon : pay->icons[i];
        if (m_Machine.Wins(icons, lines).size() == 1) break;
    }
    return icons;
}

void SlotTable::Pay(Round& round)
{
    round.wins = m_Machine.Wins(round.icons, round.lines, round.wild);
    for (const slots::LineWin& won : round.wins) {
        const slots::Pay& pay = m_Machine.pays[std::size_t(won.pay)];
        round.win += m_Machine.Coins(won, round.bet) * std::max(1, round.factor) * round.lift;
        if (!round.bonus) round.bonus = m_Machine.Bonus(pay.bonus);
        round.opened += round.bonus && pay.bonus == round.bonus->name;
        if (const slots::Jackpot* jackpot = m_Machine.FindJackpot(pay.jackpot)) WinJackpot(round, *jackpot);
    }
    if (const auto* game = m_Machine.OpenedBy(round.icons); game && !round.bonus) {
        round.bonus = game;
        round.opened = 1;
    }
    if (!round.bonus || !round.bonus->chips.empty()) return;
    if (auto steps = m_Script["steps"].As<std::vector<int>>()) round.drawn = round.bonus->Follow(*steps);
    if (round.drawn.steps.empty()) round.drawn = round.bonus->Draw(m_Random);
    round.bonusWin = Worth(round, double(round.drawn.points));
}

// Replies

Table SlotTable::BaseReply(const Round& round) const
{
    Table reply = Balances(m_Player);
    reply.Set("xp", m_Player.Experience());
    reply.Set("ganho", round.win + round.bonusWin);
    reply.Set("icons", Value::ArrayOf(round.icons));
    reply.Set("won_patterns_index", Ints(round.wins, &slots::LineWin::pay));
    List byLine;
    for (const slots::LineWin& won : round.wins) byLine.push_back(Table{{"line", won.line}, {"pattern_id", won.pay}});
    reply.Set("won_pattern_index_bye_line", std::move(byLine));
    if (m_Machine.freeSpins && m_Machine.freeSpins->factors.empty()) reply.Set("left_free_spin_amount", m_FreeSpins.Count());
    else if (!round.newFreeSpins.empty()) reply.Set("new_free_spin", ByFactor(round.newFreeSpins));
    return reply;
}

Table SlotTable::V3Reply(const Round& round) const
{
    const auto* bonus = round.bonus;
    const auto& steps = round.drawn.steps;
    std::vector<double> prizes; // what each tap shows, in coins
    if (bonus && bonus->InCoins())
        for (int step : steps) prizes.push_back(Worth(round, step));

    Table reply = Balances(m_Player);
    reply.Set("xp", m_Player.Experience());
    reply.Set("ganho", round.win);
    reply.Set("aposta", double(round.bet));
    reply.Set("figuras", Value::ArrayOf(round.icons));
    reply.Set("linhasPremiadas", Ints(round.wins, &slots::LineWin::line));
    reply.Set("figurasPremiadas", Ints(round.wins, [&](const slots::LineWin& won) { return m_Machine.pays[std::size_t(won.pay)].icon; }));
    reply.Set("premiosPagos", Value::ArrayOf(std::vector<double>()));
    reply.Set("tipoBonus", bonus ? bonus->type : 0);
    reply.Set("ganhoBonus", round.bonusWin);
    reply.Set("posicoesArrayBonus", Value::ArrayOf(bonus && !bonus->InCoins() ? steps : std::vector<int>()));
    reply.Set("premiosPagosBonus", Value::ArrayOf(prizes));
    for (const char* unused : {"opcoesDobra", "dobraSorteio", "opcoesBonus"})
        reply.Set(unused, Value::ArrayOf(std::vector<std::int32_t>()));
    reply.Set("linhasHexa", "");
    reply.Set("ganhoDobra", 0.0);
    if (!round.newFreeSpins.empty()) {
        reply.Set("noOfSpins", round.newFreeSpins.front().spins);
        reply.Set("multiplier", round.newFreeSpins.front().factor);
    }
    return reply;
}

std::vector<Message> SlotTable::EndRound()
{
    if (!m_Round) return Refuse("no round is running");
    const Round& round = *m_Round;
    bool v3 = m_Machine.dialect == slots::Machine::Dialect::V3;
    std::vector<Message> messages;
    if (!round.jackpot.empty()) {
        messages.push_back(PayJackpot(m_Player, round.jackpotWin, round.jackpot));
        if (round.jackpot == "small")
            messages.back() = {"smallerJackpotWin", Table{{"user_id", m_Player.Id()}, {"jackpot", int(round.jackpotWin)}}};
    }
    Table reply =
        PayRound(m_Player, {.game = m_Machine.id, .bet = double(round.bet), .spent = round.spent, .won = round.win + round.bonusWin});
    if (v3) {
        reply.Set("ganho", round.win);
        reply.Set("ganhoBonus", round.bonusWin);
    }
    if (!v3 && m_Machine.freeSpins && !m_Machine.freeSpins->factors.empty()) reply.Set("left_free_spin", ByFactor(m_FreeSpins.Groups()));
    OnRoundOver(round, reply);
    messages.push_back({v3 ? "respostafinaliza" : "jogadafinalizada", std::move(reply)});
    m_Round.reset();
    return messages;
}

void AddSlotTables(Machines& machines, const Files& files)
{
    const std::map<int, OpenSlotTable> tables{
        // machines with rules of their own, by the game's id
        {77, OpensSlotTable<LanternKingdomTable>},
        {78, OpensSlotTable<TreasureDealTable>},
        {79, OpensSlotTable<WildForestTable>},
        {80, OpensSlotTable<GoldenGoalTable>},
        {81, OpensSlotTable<CanaryCageTable>},
        {82, OpensSlotTable<PenguinPopTable>},
        {84, OpensSlotTable<LittleDevilTable>},
        {89, OpensSlotTable<DeepTreasureTable>},
        {91, OpensSlotTable<DragonFortuneTable>},
        {98, OpensSlotTable<OlympusTable>},
    };
    for (auto& [id, machine] : slots::ReadMachines(files)) {
        auto rules = std::make_shared<const slots::Machine>(std::move(machine));
        std::vector<Pot> pots;
        for (const slots::Jackpot& jackpot : rules->jackpots)
            pots.push_back({jackpot.name, jackpot.start, jackpot.perSecond, jackpot.most, jackpot.inBets ? double(rules->maxBet) : 1.0});
        if (pots.empty()) pots.emplace_back();
        auto own = tables.find(id);
        OpenSlotTable open = own == tables.end() ? OpensSlotTable<SlotTable> : own->second;
        machines[id] = {rules->dialect == slots::Machine::Dialect::V3 ? "slots V3" : "slots", Machine::Slots, rules->minBet, rules->maxBet,
            std::move(pots), [rules, open](Player& player, std::uint64_t seed) { return open(*rules, player, seed); },
            [rules](const auto& in) { return JackpotKeys(*rules, in); }, double(rules->PricedLines(int(rules->lines.size())))};
    }
}

}
